using Game.UI;
using Game.World;

namespace Game.Features.Activities;

/// <summary>A mission in the player's lists, or somebody who has one for him.</summary>
/// <param name="Title">With its kind and count.</param>
/// <param name="Text">What it asks for.</param>
/// <param name="Place">Where it is given; "" for one that the player has.</param>
/// <param name="Record">Null where only the giver knows which mission it is.</param>
/// <param name="Giver">Null for one that the player has.</param>
/// <param name="Chain">The kind of what only the giver knows. He may be somebody who sends the player on.</param>
sealed record MissionEntry(string Title, string Text, string Place, PlayerMissionDto? Record, Npc? Giver, int Chain = 0);

/// <summary>Missions on the left, and on the right all about the chosen one.</summary>
public abstract class MissionListPane : BaseTabContentView
{
    CellList<PlayerAcceptedItem> _rows = null!;

    [FromFile] public Grid Rows;
    [FromFile] public ScrollView List;
    [FromFile] public MissionSheet Sheet;

    /// <summary>What can be done with the chosen one.</summary>
    [FromFile] public SceneObject Actions;

    /// <summary>Says why there are none.</summary>
    [FromFile] public Label tipLbl;

    /// <summary>What else stands there then.</summary>
    [FromFile] public SceneObject Empty;

    private protected MissionEntry? Chosen { get; private set; }

    private protected static MissionModel Model => MissionManager.Instance.model;

    /// <summary>As the list shows them, in their order.</summary>
    private protected abstract IEnumerable<MissionEntry> Entries();

    protected abstract string WhyEmpty();

    protected override void OnCreated()
    {
        _rows = new(Rows, "Prefabs/Module/MainView/TabView/TabDailyContent/MissionTask/PlayerAcceptedItem");
        Model.callMissionListUpdate += Refresh;
        Model.callMissionAdd += Refresh;
        Model.callMissionRemove += Refresh;
        Model.callMissionUpdate += Refresh;
        Refresh(null);
    }

    protected override void OnDestroyed()
    {
        Model.callMissionListUpdate -= Refresh;
        Model.callMissionAdd -= Refresh;
        Model.callMissionRemove -= Refresh;
        Model.callMissionUpdate -= Refresh;
    }

    void Refresh(PlayerMissionDto? changed)
    {
        var entries = Entries().ToList();
        tipLbl.Text = entries.Count > 0 ? "" : WhyEmpty();
        Empty.Active = entries.Count == 0;
        _rows.Fill(entries, (row, entry) => row.Show(entry, Choose));
        var chosen = entries.Find(IsChosen);
        if (chosen is null)
            List.Reset();
        Choose(chosen ?? entries.FirstOrDefault());
    }

    /// <summary>The server may have sent a new record of the mission.</summary>
    bool IsChosen(MissionEntry entry) => Chosen is { } chosen && entry.Record?.missionId == chosen.Record?.missionId && entry.Giver?.id == chosen.Giver?.id;

    private protected virtual void Choose(MissionEntry? entry)
    {
        Chosen = entry;
        // A second press on what has taken the mission away would fall on the next one.
        Actions.Means(entry is null ? null : (entry.Record?.missionId, entry.Giver?.id));
        foreach (var row in _rows.Shown)
            row.SetSelect(row.Entry == entry);
        Sheet.Node.Active = Actions.Active = entry is not null;
        if (entry is not null)
            Sheet.Show(entry);
    }
}

/// <summary>A row of the player's missions.</summary>
public sealed class PlayerAcceptedItem : Component
{
    Action<MissionEntry> _chosen = null!;

    [FromFile] public Label mainLbl;

    /// <summary>Where the mission is given, or that it can be handed in.</summary>
    [FromFile] public Label State;

    [FromFile] public SceneObject Chosen;

    internal MissionEntry? Entry { get; private set; }

    internal void Show(MissionEntry entry, Action<MissionEntry> chosen)
    {
        (Entry, _chosen) = (entry, chosen);
        mainLbl.Text = entry.Title;
        State.Text = entry.Place != "" ? entry.Place
            : entry.Record?.status == PlayerMissionDto.PlayerMissionStatus_Submitable ? I18nMessagesManager.gettext("[2aff00]可提交[-]")
            : I18nMessagesManager.gettext("进行中");
    }

    public void SetSelect(bool b) => Chosen.Active = b;

    void OnClick() => _chosen(Entry!);
}
