/*
 * Pages through the guilds that ask for an alliance and sends the player's answer to each. Show
 * opens the panel on page 1 and must come first, since it sets the parent that
 * removeApprovalAlliance calls. Fill reads the requests anew from GuildModel, whether a page was
 * turned, an answer came or the parent saw a change. A cell sends the answer to the server and,
 * when that is done, hands the guild back to be taken from the model.
 */
using Game.Net;
using Game.UI;

namespace Game.Features.Social;

/// <summary>The guilds that ask for an alliance.</summary>
public sealed class ApprovalAlliancesContent : Component
{
    const string CellPath = "Prefabs/Module/MainView/TabView/TabGuildContent/Cell/GuildApprovalAllianceCell";
    const int PAGE_COUNT = 20;

    PageRows<GuildApprovalAllianceCell> _rows = null!;
    GuildDiplomacyContent _parents = null!;
    int _currPage;

    [FromFile] public ScrollView draggablePanel;
    [FromFile] public Grid guildGroup;
    [FromFile] public Label pagelbl;
    [FromFile] public Button Back;
    [FromFile] public Button On;

    static List<SimpleGuildDto> Asking => GuildModel.Instance.getMyGuildInfo()?.approvalAlliances ?? [];

    /// <summary>
    /// At least 1, so an empty list reads "1/1" and TurnTo(1) still passes its range check.
    /// </summary>
    int PageCount => Math.Max(1, _rows.PageCountOf(Asking.Count));

    public void Show(GuildDiplomacyContent parents)
    {
        Node.Active = true;
        _parents = parents;
        TurnTo(1);
    }

    /// <summary>Shows who asks now, on the page that is open.</summary>
    internal void Fill()
    {
        // The list may have shrunk since the page was opened: with 21 requests the last stands on
        // page 2, and once one is answered only page 1 is left.
        _currPage = Math.Min(_currPage, PageCount);
        pagelbl.Text = $"{_currPage}/{PageCount}";
        (Back.IsUsable, On.IsUsable) = (_currPage > 1, _currPage < PageCount);
        _rows.Fill(Asking.Skip(PAGE_COUNT * (_currPage - 1)), (cell, guild) => cell.SetData(guild, this), static guild => guild.guildId);
    }

    /// <summary>The guild has got its answer.</summary>
    internal void removeApprovalAlliance(SimpleGuildDto dto)
    {
        // The model has to learn of the answer even when the panel is gone; only the drawing after
        // it depends on the panel.
        GuildModel.Instance.remvoeApprovalAlliance(dto);
        if (IsDestroyed)
            return;
        if (Node.Active)
            Fill();
        _parents.SetApprovalAlliancesTipsGroup();
    }

    protected override void OnCreated() => _rows = new(guildGroup, CellPath, PAGE_COUNT);

    void TurnTo(int page)
    {
        if (page < 1 || page > PageCount)
            return;
        _currPage = page;
        Fill();
        draggablePanel.Reset();
    }

    void OnPreBtn() => TurnTo(_currPage - 1);

    void OnNextBtn() => TurnTo(_currPage + 1);

    void OnClose() => Node.Active = false;
}

/// <summary>One of those guilds.</summary>
public sealed class GuildApprovalAllianceCell : Component
{
    SimpleGuildDto _dto = null!;
    ApprovalAlliancesContent _parents = null!;

    [FromFile] public Label nameLbl;
    [FromFile] public Button okBtn;

    public void SetData(SimpleGuildDto dto, ApprovalAlliancesContent parents)
    {
        (_dto, _parents) = (dto, parents);
        nameLbl.Text = AllyGuildCell.Caption(dto);
        okBtn.Node.Active = !GuildModel.Instance.isAllianceFull();
    }

    void OnAgreeBtn() => Answer(true, "同意", "和{}结盟成功");

    void OnRefuseBtn() => Answer(false, "拒绝", "拒绝{}的结盟申请");

    void Answer(bool accept, string wait, string outcome)
    {
        // The row may be filled with another guild before the answer comes, so the guild that was
        // asked about is kept here.
        var guild = _dto;
        ServiceRequestAction.requestServer(GuildService.approvalAlliance(accept, guild.guildId), wait, _ =>
        {
            TipManager.AddGreenTip(Texts.toText(I18nMessagesManager.gettext(outcome), guild.guildName));
            _parents.removeApprovalAlliance(guild);
        });
    }
}
