/*
 * Lists guilds page by page, leaving out the player's own, and lets him ask one for an alliance.
 * TurnTo only requests a page from GuildModel; OnGetAllGuild draws it when it arrives and takes
 * the page number and page count from the answer. Each cell finds out in Obstacle whether its
 * guild can be asked, and Show turns the result into the button's text and state.
 */
using System.Globalization;
using Game.Model;
using Game.Net;
using Game.UI;

namespace Game.Features.Social;

/// <summary>All guilds, each with the way to an alliance or what stands in it.</summary>
public sealed class FindAllyGuildContent : Component
{
    const string CellPath = "Prefabs/Module/MainView/TabView/TabGuildContent/Cell/GuildDiplomacyCell";

    PageRows<GuildDiplomacyCell> _rows = null!;

    /// <summary>The page shown.</summary>
    int _currPage;

    [FromFile] public ScrollView draggablePanel;
    [FromFile] public Grid guildGroup;
    [FromFile] public Label pagelbl;
    [FromFile] public Button Back;
    [FromFile] public Button On;

    public void Show()
    {
        Node.Active = true;
        // Both stay off until the first page arrives, because only OnGetAllGuild knows the page
        // count.
        Back.IsUsable = On.IsUsable = false;
        TurnTo(1);
    }

    protected override void OnCreated() => _rows = new(guildGroup, CellPath, GuildModel._pageSize);

    void OnGetAllGuild(GuildListDto dto)
    {
        _currPage = dto.pageIndex;
        // The player's own guild is dropped from a page already cut, so the page that holds it
        // shows one row fewer.
        _rows.Fill(dto.list.Where(static guild => guild.guildId != PlayerModel.Instance.getGuildId()),
            static (cell, guild) => cell.SetData(guild), static guild => guild.guildId);
        pagelbl.Text = $"{dto.pageIndex}/{dto.pageCount}";
        (Back.IsUsable, On.IsUsable) = (dto.pageIndex > 1, dto.pageIndex < dto.pageCount);
    }

    void TurnTo(int page)
    {
        draggablePanel.Reset();
        GuildModel.Instance.GetAllGuild(page, OnGetAllGuild, this);
    }

    void OnPreBtn()
    {
        if (_currPage > 1)
            TurnTo(_currPage - 1);
    }

    void OnNextBtn()
    {
        if (_currPage < GuildModel.Instance.GetPageCount())
            TurnTo(_currPage + 1);
    }

    void OnClose() => Node.Active = false;
}

/// <summary>A guild that may become an ally.</summary>
public sealed class GuildDiplomacyCell : Component
{
    GuildDto _dto = null!;

    [FromFile] public Label rankLbl;
    [FromFile] public Label nameLbl;
    [FromFile] public Label lvLbl;
    [FromFile] public Label countlbl;
    [FromFile] public Button btn;

    public void SetData(GuildDto dto)
    {
        _dto = dto;
        rankLbl.Text = dto.rank.ToString(CultureInfo.InvariantCulture);
        nameLbl.Text = dto.guildName;
        lvLbl.Text = dto.grade.ToString(CultureInfo.InvariantCulture);
        countlbl.Text = GuildCell.Members(dto);
        Show(Obstacle(dto));
    }

    /// <summary>Why the guild can't be asked; null when it can.</summary>
    static string? Obstacle(GuildDto guild)
    {
        var own = GuildModel.Instance.getMyGuildInfo()?.guildId;
        // The first match wins, so the order matters: when the player's own guild has no room,
        // that is shown on every row, and a guild that is already an ally reads as such even if
        // its own list is full. A null list stops nothing, since null >= MostAlliances is false
        // and Holds takes null for empty.
        return GuildModel.Instance.isAllianceFull() ? "达上限"
            : Holds(guild.alliances) ? "已结盟"
            : guild.alliances?.Count >= GuildModel.MostAlliances ? "已有盟友"
            : Holds(guild.approvalAlliances) ? "已申请"
            : null;

        bool Holds(List<SimpleGuildDto>? guilds) => guilds?.Exists(other => other.guildId == own) == true;
    }

    void Show(string? obstacle)
    {
        I18nMessagesManager.SetRuntimeLabelText(btn.Caption!, obstacle ?? "请求结盟");
        btn.IsUsable = obstacle is null;
    }

    void OnBtn()
    {
        var guild = _dto;
        ServiceRequestAction.requestServer(GuildService.ally(guild.guildId), "解除", _ =>
        {
            TipManager.AddGreenTip(I18nMessagesManager.gettext("成功发送出结盟申请"));
            // Only a row that still shows the guild asked is marked; one refilled meanwhile keeps
            // the state that SetData gave it.
            if (!IsDestroyed && _dto == guild)
                Show("已申请");
        });
    }
}
