namespace com.zevazozadu.qv.services;

/// <summary>Logging in, the hero's making, his name, titles and VIP level.</summary>
[Service]
public static partial class PlayerService
{
    public static partial GeneralRequest random(int gender); // a name to begin with
    public static partial GeneralRequest newLogin(string token, string ip);
    public static partial GeneralRequest alter(string nickname, int gender, int heroId, int index); // index: the first pet
    public static partial GeneralRequest isNickNameAvailable(string nickname);
    public static partial GeneralRequest modify(string nickname);
    public static partial GeneralRequest logon(); // the world stands; pushes may come
    public static partial GeneralRequest selectTitle(int titleId);
    public static partial GeneralRequest hideTitle();
    public static partial GeneralRequest convertPlayerId(string nickname);
    public static partial GeneralRequest logout();
    public static partial GeneralRequest relogin(string token, string ip);
    public static partial GeneralRequest buyPoint(); // stamina
    public static partial GeneralRequest removeBuff(int buffId);
    public static partial GeneralRequest uidLogin(string token, int uid, string ip);
    public static partial GeneralRequest receiveFreeExp();
    public static partial GeneralRequest receiveFree3Exp();

    // The server offers these too; this client never asks.
    public static partial GeneralRequest info(string playerId);
    public static partial GeneralRequest vip();
    public static partial GeneralRequest boughtVip();
    public static partial GeneralRequest checkConsume();
}
