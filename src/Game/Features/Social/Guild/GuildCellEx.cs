/*
 * Adds a button for joining to a row of the ranking. ShowState draws it from the row's record and
 * the player's own state, and runs after SetData, when the player's guild changes and when a
 * request has gone through. A request that succeeds is written into the record's approvalPlayers,
 * where isApproval looks, so the row shows it without a new list.
 */
using Game.Model;
using Game.Net;

namespace Game.Features.Social;

/// <summary>A guild in the ranking for those who may want to join one.</summary>
public sealed class GuildCellEx : GuildCell
{
    [FromFile] public Button btn;
    [FromFile] public Label btnlbl;
    [FromFile] public Sprite btnBg;

    public override void SetData(GuildDto dto)
    {
        base.SetData(dto);
        ShowState();
    }

    protected override void OnCreated()
    {
        base.OnCreated();
        PlayerModel.Instance.GuildChanged += ShowState;
    }

    protected override void OnDestroyed()
    {
        PlayerModel.Instance.GuildChanged -= ShowState;
        base.OnDestroyed();
    }

    public bool isApproval() => _dto.approvalPlayers?.Exists(static asking => asking.playerId == PlayerModel.Instance.GetPlayerId()) == true;

    void ShowState()
    {
        // GuildChanged may be raised after OnCreated but before the first SetData, when there is
        // no record yet.
        if (_dto is null)
            return;
        btn.Node.Active = !PlayerModel.Instance.hasGuild();
        var hasAsked = isApproval();
        I18nMessagesManager.SetRuntimeLabelText(btnlbl, hasAsked ? "已申请" : "申请");
        btnBg.SpriteName = hasAsked ? "A_9" : "A_8";
        btn.TakesClicks = !hasAsked;
    }

    void OnApplyJoinBtn()
    {
        // Kept so that the player is entered in the guild he asked, even if the row was refilled
        // before the answer.
        var guild = _dto;
        ServiceRequestAction.requestServer(GuildService.applyJoin(guild.guildId), I18nMessagesManager.gettext("申请加入帮会"), _ =>
        {
            TipManager.AddGreenTip(Texts.toText(I18nMessagesManager.gettext("您成功申请加入{},请等待审批结果"), guild.guildName));
            (guild.approvalPlayers ??= []).Add(new GuildApprovalPlayerDto { playerId = PlayerModel.Instance.GetPlayerId() });
            // The row may show another guild by now.
            if (!IsDestroyed)
                ShowState();
        });
    }
}
