namespace com.zevazozadu.qv.modules.journal.dto;

/// <summary>The pages of the journal that the player may read.</summary>
[Message(727, BaseField = 2)]
public partial class JournalDto : GeneralResponse
{
    [Field(1)] public List<int> journals;
}

/// <summary>New pages in the journal.</summary>
[Message(729)]
public partial class JournalNotify
{
    [Field(1)] public List<int> journalId;
}
