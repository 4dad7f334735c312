namespace com.zevazozadu.qv.services;

/// <summary>Dungeons.</summary>
[Service]
public static partial class CopyService
{
    public static partial Request<PlayerCopyListDto> copys(); // all of them with the player's progress
    public static partial Request<PlayerCopyDto> openCopy(int copyId);
    public static partial Request<SceneDto> challenge(int copyId, int copyType);
    public static partial Request<GameVideo> test(int copyId, int copyType);
    [MovesHero] public static partial Request<GeneralResponse> quitCopySchedule(); // answers a SceneDto if the hero was inside
    [MovesHero] public static partial Request<GeneralResponse> pauseCopy(); // answers a SceneDto if the hero was inside

    // The server offers these too; this client never asks.
    [Deed] public static partial Request<PlayerCopyDto> vipBuy(int copyId);
}
