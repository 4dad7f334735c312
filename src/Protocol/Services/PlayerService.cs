namespace com.zevazozadu.qv.services;

/// <summary>Logging in, the hero's making, his name, titles and VIP level.</summary>
[Service]
public static partial class PlayerService
{
    public static partial Request<PlayerNickNameDto> random(int gender); // a name to begin with
    public static partial Request<GeneralResponse> newLogin(string token, string ip); // answers a QVPlayerDto, or a LoginQueuePlayerDto while the server is full
    public static partial Request<GeneralResponse> alter(string nickname, int gender, int heroId, int index); // index: the first pet
    public static partial Request<GeneralResponse> isNickNameAvailable(string nickname);
    [Deed(DeedKind.Repeatable)] public static partial Request<GeneralResponse> modify(string nickname);
    public static partial Request<GeneralResponse> logon(); // the world stands; pushes may come
    public static partial Request<GeneralResponse> selectTitle(int titleId);
    public static partial Request<GeneralResponse> hideTitle();
    public static partial Request<PlayerIdDto> convertPlayerId(string nickname);
    public static partial Request<GeneralResponse> logout();
    public static partial Request<GeneralResponse> relogin(string token, string ip); // answers the SceneDto where he stands, or he has to log in anew
    [Deed] public static partial Request<GeneralResponse> buyPoint(); // stamina
    public static partial Request<GeneralResponse> removeBuff(int buffId);
    public static partial Request<GeneralResponse> uidLogin(string token, int uid, string ip); // answers like newLogin
    [Deed] public static partial Request<GeneralResponse> receiveFreeExp();
    [Deed] public static partial Request<GeneralResponse> receiveFree3Exp();

    // The server offers these too; this client never asks.
    public static partial Request<GeneralResponse> info(string playerId);
    public static partial Request<GeneralResponse> vip();
    public static partial Request<GeneralResponse> boughtVip();
    public static partial Request<GeneralResponse> checkConsume();
}
