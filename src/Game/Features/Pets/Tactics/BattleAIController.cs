/*
 * Lets the player pick an AI for each pet and sends the picks as pairs of pet and AI id, such as
 * "12:3,15:1". Init makes the cells, loads both lines and gives BattleManager the settings as they
 * stand; ViewWillAppear then fills and places the cells, so it relies on Init. Saving reads each
 * cell's selected name and turns it back into an id through mCachedGameAis, leaving out cells
 * without a pet or with an unlisted name. isBattle is asked anew each time and decides which
 * line-up, which current AI and which request apply.
 */
using System.Numerics;
using Game.Assets;
using Game.Battle;
using Game.Model;
using Game.UI;

namespace Game.Features.Pets;

/// <summary>How the pets are to fight when they choose for themselves: all who stand in the line-up, or those in the running battle.</summary>
public sealed class BattleAIController : UIViewController
{
    const string LineupCellPrefabPath = "Prefabs/Module/BattleAIPrefab/BattleAIPetLineupCell";
    const int EmptyWidth = 244, margin = 24;

    /// <summary>
    /// Each index matches the same index in the line's elements. An entry is null if its prefab
    /// could not be spawned, so readers must check.
    /// </summary>
    readonly BattleAIPetLineupCell?[] firstView = new BattleAIPetLineupCell[LineupEntries.Room], benchView = new BattleAIPetLineupCell[LineupEntries.Room];

    /// <summary>What players may choose, by name.</summary>
    Dictionary<string, GameAi> mCachedGameAis = [];

    /// <summary>
    /// Used only when saving during a battle; an empty string is sent if it was not set.
    /// </summary>
    string? gameVideoId;

    /// <summary>Where each line's first pet stands.</summary>
    [FromFile] public Vector3 firstPoint;

    [FromFile] public Vector3 benchPoint;
    [FromFile] public SceneObject firstParent;
    [FromFile] public SceneObject benchParent;

    /// <summary>Under which all lists open.</summary>
    [FromFile] public SceneObject dropdownPanel;

    public PetLineupModel mFirst { get; private set; } = PetLineupModel.Of(null);

    public PetLineupModel mBench { get; private set; } = PetLineupModel.Of(null);

    static bool isBattle => BattleManager.IsBattlePlaying();

    static PetCageModel Cage => PetCageModel.Instance;

    /// <summary>
    /// In battle the battle's own list comes first; if that is null, the player's saved line-up is
    /// used.
    /// </summary>
    static List<LineupPetDto>? lineupFirst => (isBattle ? BattleChangeModel.instance.firstLineUpList : null) ?? PlayerModel.Instance.getLineupDto()?.first;

    static List<LineupPetDto>? lineupBench => isBattle ? BattleChangeModel.instance.secondLineUpList : PlayerModel.Instance.getLineupDto()?.bench;

    public void SetGameVideoId(string? gameVideoId) => this.gameVideoId = gameVideoId;

    protected override void Init()
    {
        base.Init();
        var rows = DataCache.getDicByCls<GameAi>()?.Values.Where(static ai => ai.petAiable).OrderBy(static ai => ai.id) ?? Enumerable.Empty<GameAi>();
        // The names become keys, and ToDictionary throws on a duplicate, so DistinctBy has to come
        // first. As the rows are sorted by id, the lowest id wins when two share a name.
        mCachedGameAis = rows.DistinctBy(BattleManager.NameOf).ToDictionary(BattleManager.NameOf);
        List<string> options = [.. mCachedGameAis.Keys];
        for (var i = 0; i < LineupEntries.Room; i++)
        {
            firstView[i] = Make(firstParent, options, isFirst: true);
            benchView[i] = Make(benchParent, options, isFirst: false);
        }
        (mFirst, mBench) = (PetLineupModel.Of(lineupFirst), PetLineupModel.Of(lineupBench));
        // Has to follow the loading of mFirst and mBench, which GetOriginalAIString walks through.
        if (isBattle)
            BattleManager.Instance.SetAIOriginalStringForBattle(GetOriginalAIString());
        else
            BattleManager.Instance.SetAIOriginalStringForPetTeam(GetOriginalAIString());
    }

    protected override void ViewWillAppear(bool animated)
    {
        base.ViewWillAppear(animated);
        LayOut(mFirst, firstView, firstPoint);
        LayOut(mBench, benchView, benchPoint);
    }

    public void OnSaveSettingButtonClicked()
    {
        if (isBattle)
            BattleManager.Instance.RequestBattlePetAi(gameVideoId ?? "", GetCurrentAiString());
        else
            BattleManager.Instance.RequestTeamPetAi(GetCurrentAiString());
        ProxyBattleAIModule.Close();
    }

    public void OnCloseButtonClicked() => ProxyBattleAIModule.Close();

    /// <summary>What the pets follow now, as the server reads it.</summary>
    public string GetOriginalAIString() => string.Join(',',
        from element in mFirst.elements.Concat(mBench.elements)
        let pet = PetOf(element)
        where pet is not null
        select $"{pet.id}:{AiOf(pet)}");

    /// <summary>What the player has chosen, as the server reads it.</summary>
    public string GetCurrentAiString() => string.Join(',',
        from cell in firstView.Concat(benchView)
        let pet = cell?.petDto
        where pet is not null && mCachedGameAis.ContainsKey(cell.GetSelection())
        select $"{pet.id}:{mCachedGameAis[cell.GetSelection()].id}");

    /// <summary>In another battle, or for a single pet, the same may be a change.</summary>
    protected override void OnDestroyed()
    {
        base.OnDestroyed();
        BattleManager.Instance.SetAIOriginalStringForBattle("");
    }

    /// <summary>
    /// During a battle the AI in force comes from BattleManager; otherwise it is the one in the
    /// pet's record.
    /// </summary>
    static int AiOf(PetDto pet) => isBattle ? BattleManager.Instance.GetPetAiByPetId(pet.id) : pet.aiId;

    static PetDto? PetOf(PetLineupElement element) => element.petId is { } id ? Cage.GetPetDto(id) : null;

    BattleAIPetLineupCell? Make(SceneObject parent, List<string> options, bool isFirst)
    {
        if (ResourcePoolManager.Instance.SpawnUIPrefab(LineupCellPrefabPath) is not { } template)
        {
            Log.Error("mCellPrefab == null");
            return null;
        }
        var cell = parent.AddChild(template).Get<BattleAIPetLineupCell>()!;
        cell.SetData(null);
        cell.SetOptions(options, dropdownPanel, opensAbove: !isFirst);
        return cell;
    }

    static void LayOut(PetLineupModel line, BattleAIPetLineupCell?[] views, Vector3 anchor)
    {
        // Counts slots of 268 (EmptyWidth 244 + margin 24), not cells: after a pet of volume 2 the
        // next one stands two slots further on.
        var place = 0;
        for (var i = 0; i < views.Length; i++)
        {
            // The line must have an element for each view, or this index runs out of range.
            var element = line.elements[i];
            if (views[i] is not { } view)
                continue;
            view.Node.Active = element.HoldsPet;
            view.SetData(PetOf(element));
            if (!element.HoldsPet)
                continue;
            // No selection is made here if the cage lacks the pet or its AI has no row, but the
            // cell still takes up its place in the line.
            if (PetOf(element) is { } pet && DataCache.getDtoByCls<GameAi>(AiOf(pet)) is { } chosen)
                view.SetSelection(BattleManager.NameOf(chosen));
            // Moves a wide cell by half its extra width, which keeps its left edge in line with a
            // narrow one's if cells are placed by their middle. A cell 512 wide is moved by (512 -
            // 244) / 2 = 134; in slot 1 it stands at anchor.X + 268 + 134, and with volume 2 the
            // next pet takes slot 3.
            var middle = element.volume > 1 ? (view.bounds.Size.X - EmptyWidth) / 2 : 0;
            view.Node.LocalPosition = new(anchor.X + place * (EmptyWidth + margin) + middle, anchor.Y, -1);
            place += element.volume;
        }
    }
}
