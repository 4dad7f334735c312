using System.Globalization;
using Game.Net;
using Game.UI;

namespace Game.Features.Social;

/// <summary>The tab with the guild's allies; some ranks can find more and answer guilds that want to be one.</summary>
public sealed class GuildDiplomacyContent : BaseTabContentView
{
    const string CellPath = "Prefabs/Module/MainView/TabView/TabGuildContent/Cell/AllyGuildCell";

    CellList<AllyGuildCell> _allies = null!;

    [FromFile] public Grid allyGroup;
    [FromFile] public FindAllyGuildContent findAllyGuildPanel;
    [FromFile] public ApprovalAlliancesContent approvalAlliancesPanel;
    [FromFile] public Button approvalAlliancesButton;
    [FromFile] public Button findAllyGuildButton;

    /// <summary>Counts the guilds that wait for an answer.</summary>
    [FromFile] public SceneObject approvalAlliancesTipsGroup;

    [FromFile] public Label countLabel;

    static GuildModel Model => GuildModel.Instance;

    public override void InitView(string tabType)
    {
        Model.OnAddAlliance += OnAddAlliance;
        Model.OnRemoveAlliance += OnRemoveAlliance;
        Model.OnAddApprovalAlliance += ShowRequests;
        Model.OnRemvoeApprovalAlliance += OnRemvoeApprovalAlliance;
        Model.Inquiry.Tell(this, SetGuildDiplomacyInfo);
        // Nobody tells of an ally's new level.
        Model.upDateGuildInfo(null);
        SetGuildDiplomacyInfo();
    }

    protected override void OnCreated() => _allies = new(allyGroup, CellPath);

    protected override void OnDestroyed()
    {
        Model.OnAddAlliance -= OnAddAlliance;
        Model.OnRemoveAlliance -= OnRemoveAlliance;
        Model.OnAddApprovalAlliance -= ShowRequests;
        Model.OnRemvoeApprovalAlliance -= OnRemvoeApprovalAlliance;
    }

    /// <summary>Shows how many guilds wait, and whether there is room for another ally.</summary>
    internal void SetApprovalAlliancesTipsGroup()
    {
        var count = Model.getMyGuildInfo()?.approvalAlliances?.Count ?? 0;
        approvalAlliancesTipsGroup.Active = count > 0 && Model.CanAlly();
        countLabel.Text = count.ToString(CultureInfo.InvariantCulture);
        findAllyGuildButton.IsUsable = !Model.isAllianceFull();
    }

    void SetGuildDiplomacyInfo()
    {
        approvalAlliancesButton.Node.Active = findAllyGuildButton.Node.Active = Model.CanAlly();
        _allies.Fill(Model.getMyGuildInfo()?.alliances ?? [], static (cell, ally) => cell.SetData(ally), static ally => ally.guildId);
        ShowRequests();
    }

    void OnAddAlliance(SimpleGuildDto dto) => SetGuildDiplomacyInfo();

    void OnRemoveAlliance(string guildId) => SetGuildDiplomacyInfo();

    void OnRemvoeApprovalAlliance(string guildId) => ShowRequests();

    /// <summary>They can be accepted as long as there is room for an ally.</summary>
    void ShowRequests()
    {
        SetApprovalAlliancesTipsGroup();
        if (approvalAlliancesPanel.Node.Active)
            approvalAlliancesPanel.Fill();
    }

    void OnFindAllyGuild() => findAllyGuildPanel.Show();

    void OnApprovalAlliances() => approvalAlliancesPanel.Show(this);
}

/// <summary>An ally, who can be left.</summary>
public sealed class AllyGuildCell : Component
{
    SimpleGuildDto _dto = null!;

    [FromFile] public Label namelbl;

    /// <summary>Ends the alliance.</summary>
    [FromFile] public SceneObject End;

    /// <summary>How a guild is called here.</summary>
    public static string Caption(SimpleGuildDto guild) => Texts.toText(
        I18nMessagesManager.gettext("[549686]{}[-] [FFFFFF]({}级[-])"), guild.guildName, guild.grade.ToString(CultureInfo.InvariantCulture));

    public void SetData(SimpleGuildDto dto)
    {
        _dto = dto;
        namelbl.Text = Caption(dto);
        End.Active = GuildModel.Instance.CanAlly();
    }

    public SimpleGuildDto GetData() => _dto;

    void OnBtn()
    {
        // The row may show another guild when he says yes.
        var guild = _dto;
        WindowManager.openConfirmWindowUserDefault(
            Texts.toText(I18nMessagesManager.gettext("确认和{}解除同盟关系"), guild.guildName), I18nMessagesManager.gettext("解除"), () =>
                ServiceRequestAction.requestServer(GuildService.dismissAlliance(guild.guildId), "解除",
                    static _ => TipManager.AddGreenTip(I18nMessagesManager.gettext("解除成功"))));
    }
}
