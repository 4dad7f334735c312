namespace com.zevazozadu.qv.modules.cornucopia.data;

/// <summary>Gold put in once that comes back day by day; the lists run in step.</summary>
[Message(691)]
public partial class Cornucopia
{
    [Field(1)] public int id;
    [Field(2)] public int putGold;
    [Field(3)] public int rate;
    [Field(4)] public int extraGold;
    [Field(5)] public List<int> days;
    [Field(6)] public List<int> takeGold;
    [Field(7)] public List<int> daysID;
}
