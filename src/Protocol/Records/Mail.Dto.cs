/*
 * Carries a player's mails with what is attached to them, and a short notice that one has come.
 */
namespace com.zevazozadu.qv.modules.mail.dto;

[Message(213)]
public partial class MailAttachmentDto
{
    [Field(1)] public int itemId; // a currency too
    [Field(2)] public int count;

    /// <summary>
    /// Found through itemId; its type is the general one, so currencies fit as well.
    /// </summary>
    [Row] public partial GeneralItem? item { get; set; }
}

[Message(214)]
public partial class MailDto
{
    public const int MailType_Unknown = 0;
    public const int MailType_System = 1;
    public const int MailType_Player = 2;
    public const int MailType_Invite = 3;

    /// <summary>
    /// Also the default of an int, so a mail whose status was never set counts as unread.
    /// </summary>
    public const int MailReadStatus_Unread = 0;
    public const int MailReadStatus_Read = 1;

    [Field(1)] public string id;
    [Field(2)] public string subject;
    [Field(3)] public string body;
    [Field(4)] public string fromId;
    [Field(5)] public string fromName;
    [Field(6)] public int type;
    [Field(7)] public int readStatus;
    [Field(8)] public long createTime;
    [Field(9)] public List<MailAttachmentDto> attachment;
}

/// <summary>A mail has arrived.</summary>
[Message(215)]
public partial class MailNotify
{
    /// <summary>
    /// No id or text comes along, so the mail itself has to be had as a MailDto.
    /// </summary>
    [Field(1)] public int type; // what kind of mail
}
