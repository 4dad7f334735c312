/*
 * Holds the wording of the server's mails, with the same three texts that MailDto carries to the
 * player: the sender's name, the subject and the body.
 */
namespace com.zevazozadu.qv.modules.mail.data;

/// <summary>What a mail from the server says.</summary>
[Message(212)]
public partial class MailTemeplate
{
    /// <summary>
    /// The class has no field for a type, so id is the only number here that these constants can be
    /// compared with.
    /// </summary>
    public const int MailTemeplateType_Unknown = 0;
    public const int MailTemeplateType_EquipmentStarFail = 1;
    public const int MailTemeplateType_FriendInviteRequest = 2;
    public const int MailTemeplateType_BossFirstKillBonus = 3;
    public const int MailTemeplateType_FriendInviteAgree = 4;
    public const int MailTemeplateType_SpreadMail = 5;
    public const int MailTemeplateType_WorldBossActivityBonus = 6;
    public const int MailTemeplateType_WorldBossActivityKillBossBonus = 7;
    public const int MailTemeplateType_WorldBossActivityFirstAttackBonus = 8;
    /// <summary>
    /// 9 and 10 are a pair, one text for each side of a server merge.
    /// </summary>
    public const int MailTemeplateType_MeregeServerOld = 9;
    public const int MailTemeplateType_MeregeServerNew = 10;
    /// <summary>
    /// 11 and 12 are a pair too, with and without a bonus.
    /// </summary>
    public const int MailTemeplateType_CrossPvpBonus = 11;
    public const int MailTemeplateType_CrossPvpNoBonus = 12;
    public const int MailTemeplateType_OpenServerDeposit = 13;
    public const int MailTemeplateType_Cross_Reward = 14;
    public const int MailTemeplateType_GuildBattleBonus = 15;
    public const int MailTemeplateType_ApplyAlliance = 16;
    public const int MailTemeplateType_AllianceSuccess = 17;
    public const int MailTemeplateType_DismissAlliance = 18;
    public const int MailTemeplateType_GuildBattleTopKiller = 19;

    [Field(1)] public int id;
    [Field(2)] public string fromName;
    [Field(3)] public string subject;
    [Field(4)] public string body;
}
