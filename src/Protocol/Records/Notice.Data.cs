/*
 * Describes notices as data rows, while the SystemNoticeNotify messages report single events. One
 * type gives a kind of notice its text, channel and parameters; the other holds hints for the
 * chat. The ids 1 to 32 run parallel to the numbered SystemNoticeNotify classes, so a new kind
 * needs the same number on both sides.
 */
namespace com.zevazozadu.qv.modules.notice.data;

/// <summary>How a kind of notice is shown.</summary>
[Message(493)]
public partial class SystemNotice
{
    /// <summary>
    /// Zero means no notice and is also the default of an int, so the numbered kinds start at 1.
    /// </summary>
    public const int SystemNoticeIdEnum_NONE = 0;
    public const int SystemNoticeIdEnum_SystemNotice_1 = 1;
    public const int SystemNoticeIdEnum_SystemNotice_2 = 2;
    public const int SystemNoticeIdEnum_SystemNotice_3 = 3;
    public const int SystemNoticeIdEnum_SystemNotice_4 = 4;
    public const int SystemNoticeIdEnum_SystemNotice_5 = 5;
    public const int SystemNoticeIdEnum_SystemNotice_6 = 6;
    public const int SystemNoticeIdEnum_SystemNotice_7 = 7;
    public const int SystemNoticeIdEnum_SystemNotice_8 = 8;
    /// <summary>
    /// The value follows the suffix of the notify class and not its message number: 9 pairs with
    /// SystemNoticeNotify_9, whose message number is 542.
    /// </summary>
    public const int SystemNoticeIdEnum_SystemNotice_9 = 9;
    public const int SystemNoticeIdEnum_SystemNotice_10 = 10;
    public const int SystemNoticeIdEnum_SystemNotice_11 = 11;
    public const int SystemNoticeIdEnum_SystemNotice_12 = 12;
    public const int SystemNoticeIdEnum_SystemNotice_13 = 13;
    public const int SystemNoticeIdEnum_SystemNotice_14 = 14;
    public const int SystemNoticeIdEnum_SystemNotice_15 = 15;
    public const int SystemNoticeIdEnum_SystemNotice_16 = 16;
    public const int SystemNoticeIdEnum_SystemNotice_17 = 17;
    public const int SystemNoticeIdEnum_SystemNotice_18 = 18;
    public const int SystemNoticeIdEnum_SystemNotice_19 = 19;
    public const int SystemNoticeIdEnum_SystemNotice_20 = 20;
    public const int SystemNoticeIdEnum_SystemNotice_21 = 21;
    public const int SystemNoticeIdEnum_SystemNotice_22 = 22;
    public const int SystemNoticeIdEnum_SystemNotice_23 = 23;
    public const int SystemNoticeIdEnum_SystemNotice_24 = 24;
    public const int SystemNoticeIdEnum_SystemNotice_25 = 25;
    public const int SystemNoticeIdEnum_SystemNotice_26 = 26;
    public const int SystemNoticeIdEnum_SystemNotice_27 = 27;
    public const int SystemNoticeIdEnum_SystemNotice_28 = 28;
    public const int SystemNoticeIdEnum_SystemNotice_29 = 29;
    public const int SystemNoticeIdEnum_SystemNotice_30 = 30;
    public const int SystemNoticeIdEnum_SystemNotice_31 = 31;
    public const int SystemNoticeIdEnum_SystemNotice_32 = 32;

    /// <summary>
    /// Numbered apart from the ids above, so the same value differs in meaning: 1 is TOP here but
    /// SystemNotice_1 there.
    /// </summary>
    public const int SystemNoticeType_NULL = 0;
    public const int SystemNoticeType_TOP = 1;
    public const int SystemNoticeType_UNDER = 2;

    [Field(1)] public int id;
    [Field(2)] public string desc;
    [Field(3)] public int channelType;
    [Field(4)] public string showContent;
    [Field(5)] public string remark;
    [Field(6)] public List<int> param;
}

/// <summary>A hint that the chat shows from time to time.</summary>
[Message(624)]
public partial class TimingSystemNotice
{
    [Field(1)] public int id;
    /// <summary>
    /// The hint has just this text beside its id, with no channel or parameters as in SystemNotice.
    /// </summary>
    [Field(2)] public string desc;
}
