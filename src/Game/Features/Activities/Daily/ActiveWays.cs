/*
 * Turns the logicId of an activity into a hint, a window, a map or a walk to a person. Go works in
 * two steps. The first switch handles what can't be guided, or not from the present scene: it
 * gives at most a hint and returns, and the daily window stays open. Whatever passes it closes
 * that window, and the second switch starts the way. ActiveItem asks Leads whether to show an
 * arrow and calls Go on a touch.
 */
using Game.Features.MainWindow;
using Game.Features.Maps;
using Game.Features.Pets;
using Game.Model;
using Game.World;

namespace Game.Features.Activities;

/// <summary>Takes the player to where activity points are earned.</summary>
static class ActiveWays
{
    /// <summary>
    /// These are values of ActiveEvent.logicId and have to agree with the game's data.
    /// </summary>
    const int Identify = 1, Nowhere = 2, Wash = 3, Tower = 4, Arena = 5, RaiseStars = 6, Wild = 7, Person = 8, Mix = 9, Dungeon = 10, Escort = 11, Rob = 12,
        Maze = 13, GuildMission = 15, GuildTree = 16, SecondPerson = 17, OtherServers = 18, ThirdPerson = 19;

    const int WorldMap = 1, AreaMap = 2;

    /// <summary>
    /// Unknown while any link down to the scene is missing. It then equals none of the scenes
    /// tested in Go, so robbing is refused and guild tasks begin with the walk to the guild.
    /// </summary>
    static int SceneType => WorldManager.Instance.worldModel?.sceneDto?.sceneMap?.sceneType ?? SceneMap.SceneType_Unknown;

    /// <summary>
    /// Looks at the row alone. Wild and Maze show an arrow too, though Go only gives a hint for
    /// them.
    /// </summary>
    public static bool Leads(ActiveEvent row) => row.logicId != Nowhere;

    public static void Go(ActiveEvent row)
    {
        switch (row.logicId)
        {
            case Nowhere:
                return;
            case Wild:
                Tell("在西山昆仑、犬丘等野外场景进行随机怪战斗");
                return;
            case Maze:
                Tell("在【镐京-沈问平】处进行问途可以获得迷宫卷轴");
                return;
            // Applies only in these two scenes; elsewhere the case doesn't match and Dungeon goes
            // on to the second switch.
            case Dungeon when SceneType is SceneMap.SceneType_Escort or SceneMap.SceneType_Duplication:
                Tell("当前场景无法进行遁地");
                return;
            case Rob when SceneType != SceneMap.SceneType_Escort:
                Tell("需要在西山昆仑才能进行引导");
                return;
        }
        // Comes after the refusals, so that a player who is only told something keeps his list.
        ProxySingleDailyMissionContent.Close();
        switch (row.logicId)
        {
            case Identify:
                Forge("选择一件装备进行鉴定");
                break;
            case Wash:
                Forge("选择一件装备进行洗炼");
                break;
            case RaiseStars:
                Forge("选择一件装备进行强化");
                break;
            case Tower:
                TowerModel.Instance.OnClickTowerBtn();
                break;
            case Arena:
                ProxyChallengeModule.Open();
                break;
            case Mix:
                ProxyPetMixModule.Open();
                break;
            case OtherServers:
                ProxyCrossPvPModuel.Open();
                break;
            case Dungeon:
                // The map doesn't mark the gates, so the tip names them before the map opens.
                TipManager.AddGreenTip($"{I18nMessagesManager.gettext("选择一个副本遁地前往")} {string.Join(' ', Gates())}");
                OpenMap(WorldMap);
                break;
            case Rob:
                Tell("选择一个运镖玩家进行盗途");
                OpenMap(AreaMap);
                break;
            case Escort:
                Tell("正在寻找【镐京-沈问平】");
                WalkTo(row);
                break;
            // Outside the guild's scene the way leads to the guild's administrator first. Once
            // inside, the guard fails and the same id falls to the shared case below, which walks
            // to the person in the row. A second touch is therefore needed after arriving.
            case GuildMission when SceneType != SceneMap.SceneType_Guild:
                Tell("帮会任务在领地内领取");
                WalkToGuild();
                break;
            case GuildTree when SceneType != SceneMap.SceneType_Guild:
                WalkToGuild();
                break;
            case Person or SecondPerson or ThirdPerson or GuildMission or GuildTree:
                WalkTo(row);
                break;
        }
    }

    /// <summary>The scenes from which dungeons lead that the player may enter. The map doesn't show them.</summary>
    static IEnumerable<string> Gates() =>
        from copy in DataCache.getArrayByCls<Copy>() ?? []
        where copy.minGrade <= PlayerModel.Instance.GetPlayerGrade()
        let scene = DataCache.getDtoByCls<SceneMap>(copy.toSceneId)
        where scene is not null
        group copy by scene.name into gate
        select $"【{I18nMessagesManager.gettext(gate.Key)}】";

    static void Forge(string hint)
    {
        Tell(hint);
        ProxyMainModule.OpenIntensifyEquip();
    }

    static void OpenMap(int page)
    {
        // The page is chosen first, so that the map has it when it opens.
        ProxyMapAndScenesModule.CurrTabType = page;
        ProxyMapAndScenesModule.Open();
    }

    /// <summary>
    /// Looks the text up itself; callers pass the plain key, not a translated text.
    /// </summary>
    static void Tell(string text) => TipManager.AddGreenTip(I18nMessagesManager.gettext(text));

    static void WalkTo(ActiveEvent row)
    {
        // Matches a list of exactly one id. With null, none or several nobody is looked for and
        // the row is logged, as the data doesn't say whom to visit.
        if (row.param is [var npc])
            MissionGuidePathFinder.Instance.FindNpcWithId(npc);
        else
            Log.Error($"Event {row.id} should name one person to walk to");
    }

    /// <summary>
    /// The administrator's id comes from the static configuration, not from the row, whose person
    /// is met inside the guild's scene.
    /// </summary>
    static void WalkToGuild() => MissionGuidePathFinder.Instance.FindNpcWithId(GameRules.GetStaticConfigValue(QVStaticConfigs.GUILD_ADMIN_NPC, 0));
}
