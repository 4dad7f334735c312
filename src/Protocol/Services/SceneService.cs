namespace com.zevazozadu.qv.services;

/// <summary>The hero's way through the world.</summary>
[Service]
public static partial class SceneService
{
    public static partial GeneralRequest enter(int sceneId);
    public static partial GeneralRequest plot(int plotId);
    public static partial GeneralRequest planWalk(int sceneId, float targetX, float targetY); // where he is heading
    public static partial GeneralRequest verifyWalk(int sceneId, float toX, float toY, int shotId); // where he has arrived
    public static partial GeneralRequest talk(int npcId);
    public static partial GeneralRequest deliver(int sceneId); // through a gate
    public static partial GeneralRequest advancedRelive();
    public static partial GeneralRequest relive();
    public static partial GeneralRequest areaMap(int areaMapId);
    public static partial GeneralRequest transmit(int sceneId); // by the map
    public static partial GeneralRequest collect(int npcCollectionId);
    public static partial GeneralRequest sceneBossInfo();

    // The server offers these too; this client never asks.
    public static partial GeneralRequest exit();
    public static partial GeneralRequest move(int npcMazeId);
    public static partial GeneralRequest worldMap();
    public static partial GeneralRequest clearTransmitCd();
}
