namespace com.zevazozadu.qv.modules;

/// <summary>The rows of a static table, each of a class of its own.</summary>
[Message(119)]
public partial class DataList : GeneralResponse
{
    [Field(2)] public List<object> items;
}

/// <summary>Which edition of a static table the server has.</summary>
[Message(120)]
public partial class DataListVersion
{
    [Field(1)] public int id;
    [Field(2)] public string type; // the simple name of the table's class
    [Field(3)] public string ver;
    [Field(4)] public string service;
}
