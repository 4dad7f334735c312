/*
 * Sets up a demo battle from the monsters in the data cache. OnStart fills the offered list; a
 * click selects an entry there, an add handler puts that monster into one of four rows if it fits,
 * and a delete handler takes out the entry selected in its row. Each list is a Line holding the
 * selected label and, for the four rows, the monsters, while a Grid shows the labels.
 * OnClickBattle sends the rows as two sides, and the video that comes back is played as a demo.
 */
using System.Globalization;
using Game.Assets;
using Game.Battle;
using Game.Net;

namespace Game.Features.Battles;

/// <summary>For people who work on the game: puts any monsters against each other and lets them fight.</summary>
public sealed class BattleReadyController : Component
{
    const string Entry = "Prefabs/Module/BattleReady/BattleReadyLabel";
    /// <summary>
    /// RowSize is measured in population, not in heads: a monster of 2 and one of 1 fill a row.
    /// LastOffered is the highest monster id that is listed, itself included.
    /// </summary>
    const int RowSize = 3, LastOffered = 3999;

    /// <summary>
    /// The two bench lines are the rows of the opposing side, not reserves of the player's own.
    /// </summary>
    readonly Line _offered = new(), _myFirst = new(), _mySecond = new(), _benchFirst = new(), _benchSecond = new();
    /// <summary>
    /// True while a battle request is under way, so that further clicks send nothing; the ended
    /// callback clears it.
    /// </summary>
    bool isClick;

    [FromFile] public Grid allDataPanel;
    [FromFile] public Grid myFirstPanel;
    [FromFile] public Grid mySecondPanel;
    [FromFile] public Grid benchFirstPanel;
    [FromFile] public Grid benchScondPanel;

    public void OnClickBattleReady(BattleReadyLabel entry) => _offered.Select(entry);

    public void OnClickMyFirstBattleReady(BattleReadyLabel entry) => _myFirst.Select(entry);

    public void OnClickMyScondBattleReady(BattleReadyLabel entry) => _mySecond.Select(entry);

    public void OnClickBenchFirstBattleReady(BattleReadyLabel entry) => _benchFirst.Select(entry);

    public void OnClickBenchSecondBattleReady(BattleReadyLabel entry) => _benchSecond.Select(entry);

    /// <summary>
    /// The handler passed along is bound to the new label, so later clicks on it select within this
    /// row. The other three add methods work alike.
    /// </summary>
    public void OnClcikMyFirst() => Add(_myFirst, myFirstPanel, OnClickMyFirstBattleReady);

    public void OnClcikMySecond() => Add(_mySecond, mySecondPanel, OnClickMyScondBattleReady);

    public void OnClcikBenchFirst() => Add(_benchFirst, benchFirstPanel, OnClickBenchFirstBattleReady);

    public void OnClickBenchSecond() => Add(_benchSecond, benchScondPanel, OnClickBenchSecondBattleReady);

    public void OnClickDeleteMyFist() => _myFirst.RemoveSelected(myFirstPanel);

    public void OnClickDeleteMySecond() => _mySecond.RemoveSelected(mySecondPanel);

    public void OnClickDeleteBenchFist() => _benchFirst.RemoveSelected(benchFirstPanel);

    public void OnClickDeleteBenchSecond() => _benchSecond.RemoveSelected(benchScondPanel);

    public void OnClickCloseButton() => ProxyBattleReady.Close();

    public void OnClickBattle()
    {
        if (isClick)
            return;
        // Only the first row of each side is checked here; a second row may still be null and is
        // then sent as an empty part.
        if (_myFirst.Monsters is null || _benchFirst.Monsters is null)
        {
            TipManager.AddRedTip(I18nMessagesManager.gettext(_myFirst.Monsters is null ? "我方首发不能是空" : "敌方先发不能是空"));
            return;
        }
        isClick = true;
        ServiceRequestAction.requestServer(
            DemoService.ready(GetBattleSide(_myFirst.Monsters, _mySecond.Monsters), GetBattleSide(_benchFirst.Monsters, _benchSecond.Monsters)),
            "battle ready", OnGameReadyResponse, ended: () => isClick = false);
    }

    /// <summary>The room that a row takes.</summary>
    public static int IsEnoughPopulation(List<Monster>? list) => list?.Sum(static monster => monster.pet?.population ?? 0) ?? 0;

    /// <summary>Both rows of a side as the server reads them: "101:102,103".</summary>
    public static string GetBattleSide(List<Monster>? strikers, List<Monster>? supporters)
    {
        // The comma stays even without supporters: strikers 101 and 102 alone give "101:102,".
        return Row(strikers) + "," + Row(supporters);

        // The pet is taken for granted, because Add lets only monsters with a pet into a row.
        static string Row(List<Monster>? row) => string.Join(':', (row ?? []).Select(static monster => monster.pet!.id));
    }

    protected override void OnStart()
    {
        I18nMessagesManager.LocalizeStableLabels(Node);
        // A monster without a pet is logged and passed over; one with too high an id or without a
        // prefab is left out silently.
        foreach (var monster in DataCache.getArrayByCls<Monster>() ?? [])
            if (monster.pet is not { } pet)
                Log.Error("monster.pet is null id=" + monster.id.ToString(CultureInfo.InvariantCulture));
            else if (monster.id <= LastOffered && ResourceLoader.IsAssetExist(ModelPaths.GetPetPrefabPath(pet.style)))
                Show(monster, allDataPanel, OnClickBattleReady);
        allDataPanel.LayOut();
    }

    static void OnGameReadyResponse(GameVideo battle)
    {
        ProxyBattleReady.Close();
        BattleManager.Instance.PlayBattle(battle, isDemo: true);
    }

    /// <summary>Puts the monster that is chosen on the left into a row that has room for it.</summary>
    void Add(Line line, Grid panel, Action<BattleReadyLabel> clicked)
    {
        // Adds up what the row holds before the newcomer: with 2 taken, a population of 1 still
        // fits and 2 does not. The selection stays, so the same monster can be added again.
        if (_offered.Selected?.monster is not { pet: { } pet } monster || pet.population + IsEnoughPopulation(line.Monsters) > RowSize)
            return;
        Show(monster, panel, clicked);
        panel.LayOut();
        (line.Monsters ??= []).Add(monster);
    }

    static void Show(Monster monster, Grid panel, Action<BattleReadyLabel> clicked)
    {
        if (ResourcePoolManager.Instance.SpawnUIPrefab(Entry) is { } template)
            panel.Node.AddChild(template).Get<BattleReadyLabel>()!.SetData(clicked, monster);
    }

    /// <summary>One of the five lists.</summary>
    sealed class Line
    {
        /// <summary>Null until somebody has been put there.</summary>
        public List<Monster>? Monsters;

        public BattleReadyLabel? Selected { get; private set; }

        public void Select(BattleReadyLabel entry)
        {
            // The old entry turns white before the new one turns red, so clicking the same entry
            // twice leaves it red.
            Selected?.nameLbl.Colour = Colour.White;
            Selected = entry;
            entry.nameLbl.Colour = new Colour(1, 0, 0);
        }

        public void RemoveSelected(Grid panel)
        {
            if (Selected is null)
                return;
            // Remove takes out one match only, so a monster that was added twice is still there
            // once.
            Monsters?.Remove(Selected.monster);
            Selected.Node.DestroyNow();
            // Forgotten because its label is destroyed; otherwise the next Select would recolour a
            // label that is gone.
            Selected = null;
            panel.LayOut();
        }
    }
}
