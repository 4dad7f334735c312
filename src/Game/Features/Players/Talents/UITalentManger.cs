using Game.Model;
using Game.Net;
using Game.UI;

namespace Game.Features.Players;

/// <summary>The player's talents. Each one is a chain of grades, and every point leads one grade further.</summary>
public sealed class UITalentManger : IPlayerState
{
    /// <summary>At this level the tutorial shows talents for the first time, later only to those who leave points lying.</summary>
    const int GuideGrade = 10, ManyPoints = 2;

    Dictionary<int, PlayerTalentBodyDto>? mPlayerTalentDtoDict;
    Dictionary<int, int> mMaxGradeDict = [];

    /// <summary>He has learned one more grade.</summary>
    public event Action<PlayerTalentBodyDto>? OnTalentInfoUpdate;

    /// <summary>He has forgotten all.</summary>
    public event Action? OnTalentInfoReset;

    /// <summary>He has points left that he should spend.</summary>
    public event Action? PointsLeft;

    /// <summary>He looks at his talents.</summary>
    public event Action? Opened;

    public static UITalentManger Instance => Lifetime.Get<UITalentManger>();

    public Inquiry Inquiry { get; } = new();

    /// <summary>Talents are there once the player has reached the last of their levels.</summary>
    public static bool CanShowTalentTab() =>
        FunctionPermissionConst.talent()
        && DataCache.getDicByCls<Talent>() is { } talents
        && PlayerModel.Instance.GetPlayerGrade() >= talents.Values.Select(static talent => talent.playerGarde).DefaultIfEmpty().Max();

    /// <summary>The server has told what the player has learned.</summary>
    public bool HasData => mPlayerTalentDtoDict is not null;

    /// <summary>How often he has forgotten all.</summary>
    public int ResetCount { get; private set; }

    public int UsedTalentPoints { get; private set; }

    /// <summary>All points of the player's level.</summary>
    public static int TotalPoints => PlayerModel.Instance.GetPlayer().expGrade?.talentPoint ?? 0;

    public int FreePoints => TotalPoints - UsedTalentPoints;

    /// <summary>The grades of a talent from the first one on. A row that is missing, or leads back, ends them.</summary>
    public static IEnumerable<TalentGrade> ChainOf(Talent? talent)
    {
        HashSet<int> seen = [];
        for (var id = talent?.gradeId ?? 0; id != 0 && seen.Add(id);)
        {
            if (DataCache.getDtoByCls<TalentGrade>(id) is not { } row)
            {
                Log.Error($"gradeId={id} is failed!");
                yield break;
            }
            yield return row;
            id = row.nextId;
        }
    }

    /// <summary>Asks what the player has learned.</summary>
    public void Setup()
    {
        mMaxGradeDict = (DataCache.getDicByCls<Talent>() ?? []).Values.ToDictionary(static talent => talent.id, static talent => ChainOf(talent).LastOrDefault()?.grade ?? 0);
        Inquiry.Ask(TalentService.enter(), OnEntered);
    }

    /// <summary>The player has gained experience.</summary>
    public void HandlePlayerGradeUpdate()
    {
        var grade = PlayerModel.Instance.GetPlayerGrade();
        if (FreePoints > (grade == GuideGrade ? 0 : ManyPoints) && grade >= GuideGrade)
            PointsLeft?.Invoke();
    }

    /// <summary>An open page has more points now. Who leaps over the level of the tutorial sees it all the same.</summary>
    public void OnPlayerUpgrade(QVPlayerDto player, int oldGrade)
    {
        Inquiry.Renew();
        if (oldGrade < GuideGrade && player.grade > GuideGrade && FreePoints > 0)
            PointsLeft?.Invoke();
    }

    public void TellOpened() => Opened?.Invoke();

    public void RequestTalentUpdate(int talentId) =>
        ServiceRequestAction.requestServer(TalentService.upgrade(talentId), "upgrading,please wait...", learned =>
        {
            mPlayerTalentDtoDict?[learned.id] = learned;
            CountPoints();
            OnTalentInfoUpdate?.Invoke(learned);
        });

    public void RequestTalentReset() =>
        ServiceRequestAction.requestServer(TalentService.reset(), "reseting,please wait...", _ =>
        {
            ResetCount++;
            mPlayerTalentDtoDict?.Clear();
            CountPoints();
            OnTalentInfoReset?.Invoke();
        });

    public PlayerTalentBodyDto? GetTalentBodyByTalentId(int id) => mPlayerTalentDtoDict?.GetValueOrDefault(id);

    public int GetCurrentGradeByTalentId(int id) => GetTalentBodyByTalentId(id)?.grade?.grade ?? 0;

    public int GetMaxGradeByTalentId(int id) => mMaxGradeDict.GetValueOrDefault(id);

    public bool CanUpgrade(int id) => GetTalentBodyByTalentId(id) is not { } learned || learned.grade is { nextId: not 0 };

    /// <summary>A talent with the grade that the player has, and the highest one.</summary>
    public string GetTalentNameWithGrade(int id) =>
        $"{I18nMessagesManager.gettext(DataCache.getDtoByCls<Talent>(id)?.name)} ({GetCurrentGradeByTalentId(id)}/{GetMaxGradeByTalentId(id)})";

    void OnEntered(PlayerTalentDto talents)
    {
        mPlayerTalentDtoDict = talents.talents.ToDictionary(static learned => learned.id);
        ResetCount = talents.count;
        CountPoints();
        HandlePlayerGradeUpdate();
    }

    void CountPoints() => UsedTalentPoints = mPlayerTalentDtoDict?.Values.Sum(PointsOf) ?? 0;

    /// <summary>What has led to the grade is told by the one before it.</summary>
    static int PointsOf(PlayerTalentBodyDto learned) =>
        ChainOf(learned.talent).TakeWhile(row => row.id != learned.gradeId).LastOrDefault()?.needPoint ?? 0;
}
