using System.Globalization;
using System.Numerics;
using Game.Assets;
using Game.Features.Activities;
using Game.Features.Pets;
using Game.Features.Welfare;
using Game.Model;
using Game.UI;
using Game.World;

namespace Game.Features.Guides;

/// <summary>The little helper: tips for the hero's level, one after the other. It counts on this device how often the player has seen which.</summary>
public sealed class GuideAssistantManager
{
    const string assistPrefabPath = "Prefabs/Guide/", ShowTimes = "AssistantShowTime";

    /// <summary>How many levels the tips of a login may be old. What they announce has come by then.</summary>
    const int LevelsBack = 4;

    internal static readonly Vector3 Place = new(100, 120, 5);

    readonly Queue<LittleHelper> displayQueue = [];
    readonly Dictionary<int, int> showtimeDic = [];
    SceneObject? m_curGO;

    public static GuideAssistantManager Instance => Lifetime.Get<GuideAssistantManager>();

    /// <summary>The player has a tip before him.</summary>
    public bool IsSpeaking => m_curGO.IsAlive() && m_curGO.Get<BaseGuideAssistant>() is { UIFrame.ActiveInHierarchy: true };

    static GuideManager Guides => GuideManager.Instance;

    /// <summary>The player has come into the world.</summary>
    public void Setup()
    {
        CleanPlayQueue();
        LoadLocalShowTimePrefs();
        var player = PlayerModel.Instance;
        player.OnPlayerUpgrade -= OnHeroLevelUp;
        player.OnPlayerUpgrade += OnHeroLevelUp;
        UpdateInfo(player.GetPlayerGrade());
    }

    /// <summary>What waited for him while he was away can lift him over several levels. He hears of all that they have opened.</summary>
    public void OnHeroLevelUp(QVPlayerDto dto, int oldGrade)
    {
        var rows = Enumerable.Range(1, dto.grade).Skip(oldGrade).SelectMany(GetHelperWithLevel)
            .Where(row => row.grade == dto.grade || row.type != LittleHelper.LittleHelperType_ComingSoon).ToList();
        if (rows.Count > 0)
            AddListToPlayer(rows, onlyTip: false);
        else if (m_curGO.IsAlive() && m_curGO.Get<BaseGuideAssistant>() is { IsOutlook: true } tip && tip.Grade < dto.grade - LevelsBack)
            CleanPlayQueue();
    }

    /// <summary>Of older tips, only what is coming soon is still of use.</summary>
    public void UpdateInfo(int level)
    {
        for (var grade = level; grade >= Math.Max(1, level - LevelsBack); grade--)
            if (GetHelperWithLevel(grade) is [_, ..] rows)
            {
                AddListToPlayer(rows, onlyTip: grade < level);
                return;
            }
    }

    /// <summary>The player has read a tip, and perhaps wants to be shown what it is about.</summary>
    public void ProcessAssistantMessage(LittleHelper row, bool needGuide)
    {
        m_curGO = null;
        if (needGuide && row.type == LittleHelper.LittleHelperType_Illustrations)
            ProxyPetHandbookModule.Open();
        else if (needGuide && row.type is LittleHelper.LittleHelperType_Function or LittleHelper.LittleHelperType_Play)
            GuideGameAction(row.id);
        PlayNextAssistant();
    }

    static List<LittleHelper> GetHelperWithLevel(int level) => DataCache.getArrayByCls<LittleHelper>()?.FindAll(row => row.grade == level) ?? [];

    void AddListToPlayer(List<LittleHelper> rows, bool onlyTip)
    {
        CleanPlayQueue();
        foreach (var row in rows.OrderBy(static row => row.type))
            if ((!onlyTip || row.type == LittleHelper.LittleHelperType_ComingSoon) && (row.times == 0 || showtimeDic.GetValueOrDefault(row.id) < row.times))
                displayQueue.Enqueue(row);
        PlayNextAssistant();
    }

    void CleanPlayQueue()
    {
        if (m_curGO.IsAlive())
            m_curGO.Destroy();
        m_curGO = null;
        displayQueue.Clear();
    }

    void PlayNextAssistant()
    {
        while (!m_curGO.IsAlive() && displayQueue.TryDequeue(out var row))
            if (IsOpen(row.id))
                AddGuideAssistant(row);
    }

    /// <summary>After the first days the aims are gone, and the bowl isn't for sale any more.</summary>
    static bool IsOpen(int id) => id switch
    {
        23 => !PlayerModel.Instance.IsCornucopiaOverdue,
        24 => ProxyNewBiePanel.sevenDayTabToggle,
        _ => true,
    };

    void AddGuideAssistant(LittleHelper row)
    {
        var file = row.type == LittleHelper.LittleHelperType_ComingSoon ? "GuideAssistantNotice" : "GuideAssistantGeneric";
        if (UIManager.Instance.GetGuidAssistantAnchor() is not { IsDestroyed: false } anchor
            || ResourcePoolManager.Instance.SpawnUIPrefab(assistPrefabPath + file) is not { } template)
            return;
        m_curGO = anchor.AddChild(template);
        m_curGO.LocalPosition = Place;
        m_curGO.Get<BaseGuideAssistant>()?.Init(row);
    }

    /// <summary>The player sees it now. One that was still waiting when he left comes again.</summary>
    internal void AddHelperShowTime(LittleHelper row)
    {
        if (row.times == 0)
            return;
        showtimeDic[row.id] = showtimeDic.GetValueOrDefault(row.id) + 1;
        PlayerPreferences.SaveLocalString(ShowTimes, string.Join(';', showtimeDic.Select(static shown => string.Create(CultureInfo.InvariantCulture, $"{shown.Key},{shown.Value}"))));
    }

    void LoadLocalShowTimePrefs()
    {
        showtimeDic.Clear();
        foreach (var entry in PlayerPreferences.LoadLocalString(ShowTimes).Split(';'))
            if (entry.Split(',') is [var id, var count] && int.TryParse(id, out var tip) && int.TryParse(count, out var times))
                showtimeDic[tip] = times;
    }

    static void GuideGameAction(int id)
    {
        switch (id)
        {
            case 2: Guides.ActiveGuideOpenPetMix(); break;
            case 3 or 9 or 14 or 16: ProxySingleDailyMissionContent.OpenDailyContent(ProxySingleDailyMissionContent.type_dailyMission); break;
            case 5: Guides.ActiveGuideLingXiBeiDou(); break;
            case 8: Guides.ActiveGuideOpenRefine(); break;
            case 19: MissionGuidePathFinder.Instance.FindNpcWithId(GameRules.GetStaticConfigValue(QVStaticConfigs.GUILD_ADMIN_NPC, 0)); break;
            case 20: ProxySingleDailyMissionContent.OpenDailyContent(ProxySingleDailyMissionContent.type_bossList); break;
            case 21: Guides.ActiveGuideAutoHangUp(leads: true); break;
            case 22: Guides.ActiveGuideNewGuy(); break;
            case 23: Guides.ActiveGuideJuBaoPot(); break;
            case 24: Guides.ActiveGuideNewGuySevenDay(); break;
            case 25: Guides.ActiveGuideGodAltarModule(); break;
            case 36: Guides.ActiveGuideOpenPetDraw(); break;
        }
    }
}
