namespace com.zevazozadu.qv.services;

/// <summary>The hero's way through the world.</summary>
[Service]
public static partial class SceneService
{
    public static partial Request<SceneDto> enter(int sceneId);
    public static partial Request<SceneDto> plot(int plotId);
    public static partial Request<GeneralResponse> planWalk(int sceneId, float targetX, float targetY); // where he is heading
    public static partial Request<GeneralResponse> verifyWalk(int sceneId, float toX, float toY, int shotId); // where he has arrived
    public static partial Request<NpcTalkDto> talk(int npcId);
    public static partial Request<SceneDto> deliver(int sceneId); // through a gate
    [Deed(DeedKind.Repeatable)] public static partial Request<GeneralResponse> advancedRelive();
    [MovesHero] public static partial Request<GeneralResponse> relive(); // answers a SceneDto if the hero gets up elsewhere
    public static partial Request<AreaMapDto> areaMap(int areaMapId);
    public static partial Request<GeneralResponse> transmit(int sceneId); // by the map
    public static partial Request<GeneralResponse> collect(int npcCollectionId); // answers a GameVideo if somebody guards it
    public static partial Request<DataList> sceneBossInfo(); // items: SceneBossDto

    // The server offers these too; this client never asks.
    public static partial Request<GeneralResponse> exit();
    public static partial Request<GeneralResponse> move(int npcMazeId);
    public static partial Request<GeneralResponse> worldMap();
    public static partial Request<GeneralResponse> clearTransmitCd();
}
