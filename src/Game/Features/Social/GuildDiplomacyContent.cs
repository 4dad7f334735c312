/*
 * Keeps the list of allied guilds, the badge that counts waiting requests and the button for
 * finding more allies in step with GuildModel. InitView subscribes to the model's events and then
 * draws what is known already; after that, changes arrive by event, and each of them refreshes the
 * badge as well. The template spawned in OnCreated has to exist before InitView runs, or no ally
 * gets a cell. A cell only asks the server to end an alliance and doesn't remove itself.
 */
using System.Globalization;
using Game.Assets;
using Game.Net;
using Game.UI;

namespace Game.Features.Social;

/// <summary>The tab with the guild's allies; some ranks can find more and answer guilds that want to be one.</summary>
public sealed class GuildDiplomacyContent : BaseTabContentView
{
    const string CellPath = "Prefabs/Module/MainView/TabView/TabGuildContent/Cell/AllyGuildCell";

    readonly List<AllyGuildCell> _cells = [];
    SceneObject? _template;

    [FromFile] public Grid allyGroup;
    [FromFile] public FindAllyGuildContent findAllyGuildPanel;
    [FromFile] public ApprovalAlliancesContent approvalAlliancesPanel;
    [FromFile] public Button approvalAlliancesButton;
    [FromFile] public Button findAllyGuildButton;

    /// <summary>Counts the guilds that wait for an answer.</summary>
    [FromFile] public SceneObject approvalAlliancesTipsGroup;

    [FromFile] public Label countLabel;

    static GuildModel Model => GuildModel.Instance;

    /// <summary>
    /// Meant to run once for each view: a second call would subscribe the handlers again and add a
    /// second cell for each ally, as nothing here empties the list first.
    /// </summary>
    public override void InitView(string tabType)
    {
        Model.OnAddAlliance += OnAddAlliance;
        Model.OnRemoveAlliance += OnRemoveAlliance;
        Model.OnAddApprovalAlliance += ShowRequests;
        Model.OnRemvoeApprovalAlliance += OnRemvoeApprovalAlliance;
        SetGuildDiplomacyInfo();
    }

    protected override void OnCreated() => _template = ResourcePoolManager.Instance.SpawnUIPrefab(CellPath);

    /// <summary>
    /// The model holds references to these handlers, so without this it would go on calling a view
    /// that is destroyed. Removing a handler that was never added does no harm, so this also works
    /// when InitView hasn't run.
    /// </summary>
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
        // No guild, or a guild without a list of requests, counts as 0 and hides the badge.
        var count = Model.getMyGuildInfo()?.approvalAlliances?.Count ?? 0;
        approvalAlliancesTipsGroup.Active = count > 0 && Model.CanAlly();
        countLabel.Text = count.ToString(CultureInfo.InvariantCulture);
        findAllyGuildButton.IsUsable = !Model.isAllianceFull();
    }

    void SetGuildDiplomacyInfo()
    {
        approvalAlliancesButton.Node.Active = findAllyGuildButton.Node.Active = Model.CanAlly();
        Model.getMyGuildInfo()?.alliances?.ForEach(AddAllyGuild);
        SetApprovalAlliancesTipsGroup();
    }

    void AddAllyGuild(SimpleGuildDto dto)
    {
        if (_template is null)
            return;
        // Each cell is a child made from the one template, which is spawned once per view.
        var cell = allyGroup.Node.AddChild(_template).Get<AllyGuildCell>()!;
        cell.SetData(dto);
        _cells.Add(cell);
        allyGroup.IsFlagged = true;
    }

    void OnAddAlliance(SimpleGuildDto dto)
    {
        AddAllyGuild(dto);
        // A new ally may take the last free place, so the button, the badge and an open panel of
        // requests are all refreshed.
        ShowRequests();
    }

    void OnRemoveAlliance(string guildId)
    {
        // Comes before the search, because the method returns early when the guild has no cell,
        // and the free place must be shown even then.
        ShowRequests();
        if (_cells.Find(cell => cell.GetData().guildId == guildId) is not { } gone)
            return;
        _cells.Remove(gone);
        gone.Node.Destroy();
        allyGroup.IsFlagged = true;
    }

    void OnRemvoeApprovalAlliance(string guildId) => ShowRequests();

    /// <summary>They can be accepted as long as there is room for an ally.</summary>
    void ShowRequests()
    {
        SetApprovalAlliancesTipsGroup();
        // Show is also what opens the panel from its button, so without this check any event would
        // open it unasked.
        if (approvalAlliancesPanel.Node.Active)
            approvalAlliancesPanel.Show(this);
    }

    void OnFindAllyGuild() => findAllyGuildPanel.Show();

    void OnApprovalAlliances() => approvalAlliancesPanel.Show(this);
}

/// <summary>An ally, who can be left.</summary>
public sealed class AllyGuildCell : Component
{
    /// <summary>
    /// Empty until SetData. AddAllyGuild calls that before it stores the cell, so the search by
    /// guildId in OnRemoveAlliance finds a record in each cell.
    /// </summary>
    SimpleGuildDto _dto = null!;

    [FromFile] public Label namelbl;

    /// <summary>How a guild is called here.</summary>
    public static string Caption(SimpleGuildDto guild) => Texts.toText(
        I18nMessagesManager.gettext("[549686]{}[-] [FFFFFF]({}级[-])"), guild.guildName, guild.grade.ToString(CultureInfo.InvariantCulture));

    public void SetData(SimpleGuildDto dto)
    {
        _dto = dto;
        namelbl.Text = Caption(dto);
    }

    public SimpleGuildDto GetData() => _dto;

    /// <summary>
    /// Success only brings a tip here; the cell goes when the model raises OnRemoveAlliance.
    /// </summary>
    void OnBtn() => WindowManager.openConfirmWindowUserDefault(
        Texts.toText(I18nMessagesManager.gettext("确认和{}解除同盟关系"), _dto.guildName), I18nMessagesManager.gettext("解除"), () =>
            ServiceRequestAction.requestServer(GuildService.dismissAlliance(_dto.guildId), "解除",
                static _ => TipManager.AddGreenTip(I18nMessagesManager.gettext("解除成功"))));
}
