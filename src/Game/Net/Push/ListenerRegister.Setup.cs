/*
 * Hands SocketManager one fixed set of listeners, through which records that the server sends
 * unasked reach the game. Each listener names a single record class and handles its records in
 * process, so this list decides which classes are covered from the start. Screens that need
 * records only while they are open add and remove their own through MultipleNotifyListener
 * instead.
 */
namespace Game.Net;

public static partial class ListenerRegister
{
    /// <summary>Registers everybody who listens from the first frame of the game on; called once for each login.</summary>
    public static void Setup()
    {
        // A listener gets records of just the class it names, so a derived record class needs an
        // entry of its own. DuplicateLoginNotifyListener is also added by LoginManager.start
        // before the link is opened; it only sets a flag to true, so taking the same record twice
        // changes nothing.
        BaseDtoListener[] listeners =
        [
            new SystemTimeDtoListener(),
            new WealthNotifyListener(),
            new VipNotifyListener(),
            new PlayerBuffNotifyListener(),
            new PlayerExpNotifyListener(),
            new DuplicateLoginNotifyListener(),
            new DepositNotifyListener(),
            new PlayerTitleNotifyListener(),
            new PlayerUpdateNicknameNotifyListener(),
            new PlayerDressUpdateNotifyListener(),
            new PlayerGoodsExpiredNotifyListener(),
            new PlayerGoodsDtoListener(),
            new ChannelTalkNotifyListener(),
            new ChannelShowPetNotifyListener(),
            new ChannelShowPropNotifyListener(),
            new ChannelShowEquipmentNotifyListener(),
            new ChannelMessageListener(),
            new PetAddNotifyListener(),
            new PetUpgradeNotifyListener(),
            new PetNotUpgradeNotifyListener(),
            new PetIllustrationNotifyListener(),
            new PetDtoNotifyListener(),
            new SimplePetDtoListener(),
            new ShortPetDtoListener(),
            new PetFollowNotifyListener(),
            new MountNotifyListener(),
            new PetIntimateNotifyListener(),
            new PlayerMissionDtoListener(),
            new CycleMissionProgressNotifyListener(),
            new PlayerLineupDtoListener(),
            new DayNightNotifyListener(),
            new CharmUpdateNotifyListener(),
            new GameOnHookTimesUpdNotifyListener(),
            new GameStartForcueNotifyListener(),
            new GameFinishFocusNotifyListener(),
            new PvpInviteResultDtoListener(),
            new GuildBattlePvpGameVideoListener(),
            new ChallengeGameVideoListener(),
            new PvpInviteGameVideoListener(),
            new EscortRobPvpGameVideoListener(),
            new LogonPvpGameVideoListener(),
            new CrossPvpGameVideoListener(),
            new GameDestroyNotifyListener(),
            new PveGameVideoListener(),
        ];
        // The instances are new on each call and no reference is kept, so nothing here can pass
        // them to removeMessageProcessor later.
        foreach (var listener in listeners)
            SocketManager.addMessageProcessor(listener);
    }
}
