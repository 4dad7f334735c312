using System.Numerics;
using Game.Model;
using Game.UI;
using Game.World;

namespace Game.Features.Guides;

/// <summary>
/// The tutorial. It has no plan and hardly a memory: the game tells it what has just happened to the player, and it shows
/// what can be done about that.
/// </summary>
public sealed partial class GuideManager
{
    public const string ActiveType_AcceptMission = "ActiveType_AcceptMission";
    public const string ActiveType_SubmitMission = "ActiveType_SubmitMission";
    public const string ActiveType_Battle = "ActiveType_Battle";

    const int IconsInColumn = 5;
    const float IconPitch = 60, ColumnPitch = 65, IconDepth = 10;

    /// <summary>Where the player catches his first pet.</summary>
    const int FirstCatch = Known.Tollgate.FirstCatch;

    /// <summary>Each kind of icon has a place of its own, also while it is gone: nobody opens another one by habit.</summary>
    readonly Dictionary<Type, int> _places = [];

    SceneObject? _guideRoot, _iconStack;

    public static GuideManager Instance => Lifetime.Get<GuideManager>();

    /// <summary>The little helper would stand where the pointer speaks.</summary>
    internal bool IsLeadingToMission => Find<GuideMissionPathFinder>() is not null;

    internal SceneObject? IconStack => _iconStack.IsAlive() ? _iconStack : null;

    /// <summary>Takes the places of the main screen that has just been made.</summary>
    public void Setup()
    {
        _guideRoot = SceneObject.Find("GuideManager");
        _iconStack = UIManager.Instance.Screen?.GuideUIAnchor;
        _places.Clear();
        _explained.Clear();
        _waitingMail = null;
        PlayerModel.Instance.OnPlayerUpgrade -= OnHeroLevelUp;
        PlayerModel.Instance.OnPlayerUpgrade += OnHeroLevelUp;
    }

    public void OnBattleResult(GameVideo? gameVideo, bool win)
    {
        if (gameVideo is not PveGameVideo { npcMonster: NpcMonster { tollgateId: FirstCatch } }
            || PetCageModel.Instance.getPets() is not [var pet, ..] || !PetUpgradeNotifyListener.GetPetCanLearnSkillNeedPoint(pet))
            return;
        MissionGuidePathFinder.Instance.ClearNpcPath();
        ActivePetLearnSkillGuide(true, true);
    }

    /// <summary>Something covers the main screen.</summary>
    public void HideGuide() => PointToGameObject.Instance?.HideGuide();

    /// <summary>The main screen is back.</summary>
    public void CheckGuide() => PointToGameObject.Instance?.CheckGuide();

    /// <summary>Guides that the player has left on their first steps begin anew.</summary>
    public void CheckRemineGuide()
    {
        foreach (var guide in All<BaseGuideAction>())
            if (guide.NeedReExcute)
                guide.Remind();
    }

    public void CleanGuideIcon()
    {
        foreach (var icon in All<BaseGuideIconTipAction>())
            icon.DestroyIt();
    }

    /// <summary>Whatever the player has left of them, the next battle begins anew.</summary>
    public void EndBattleGuides()
    {
        foreach (var guide in All<BaseBattleGuide>())
            guide.Finish();
    }

    internal int PlaceOf(BaseGuideIconTipAction icon)
    {
        _places.TryAdd(icon.GetType(), _places.Count);
        return _places[icon.GetType()];
    }

    /// <summary>The player comes back from a battle or a story: the icons close up.</summary>
    public void UpdateGuideIconPosition()
    {
        _places.Clear();
        foreach (var guide in All<BaseGuideIconTipAction>().Where(static guide => guide.Place is not null).OrderBy(static guide => guide.Place).ToList())
            guide.MoveTo(PlaceOf(guide));
    }

    internal static Vector3 PositionOf(int place) => new(-ColumnPitch * (place / IconsInColumn), IconPitch * (place % IconsInColumn), IconDepth);

    void OnHeroLevelUp(QVPlayerDto player, int oldGrade) => ActiveHeroLevelUp(player.grade, oldGrade);

    List<T> All<T>() where T : BaseGuideAction => _guideRoot.IsAlive() ? [.. _guideRoot.Components.OfType<T>()] : [];

    T? Find<T>() where T : BaseGuideAction => _guideRoot.IsAlive() ? _guideRoot.Get<T>() : null;

    /// <summary>Begins a guide, unless it is on already.</summary>
    /// <returns>The new one.</returns>
    T? Start<T>() where T : BaseGuideAction, new()
    {
        if (!_guideRoot.IsAlive() || _guideRoot.Get<T>() is not null)
            return null;
        var guide = _guideRoot.Add<T>();
        guide.Excute();
        return guide;
    }

    T? StartOrEnd<T>(bool active) where T : BaseGuideIconTipAction, new()
    {
        if (active)
            return Start<T>();
        Find<T>()?.DestroyIt();
        return null;
    }
}
