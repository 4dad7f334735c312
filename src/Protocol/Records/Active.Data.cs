namespace com.zevazozadu.qv.modules.active.data;

/// <summary>Something to do every day, for activity points.</summary>
[Message(122)]
public partial class ActiveEvent
{
    [Field(1)] public int id;
    [Field(2)] public int orderNo;
    [Field(3)] public string name;
    [Field(4)] public int minGrade;
    [Field(5)] public int count; // how often it counts
    [Field(6)] public int point;
    [Field(7)] public List<int> param;
    [Field(8)] public int logicId;
    [Field(9)] public int maxGrade;
}

/// <summary>A reward box on the bar of activity points.</summary>
[Message(123)]
public partial class ActiveProcess
{
    [Field(1)] public int id;
    [Field(2)] public int needPoint;
    [Field(3)] public int itemConfigId;
}

/// <summary>A level of the blessed land, where gold lies about.</summary>
[Message(817)]
public partial class Fairyland
{
    [Field(1)] public int id;
    [Field(2)] public string desc;
    [Field(3)] public int minVIPGrade;
    [Field(4)] public int gold;
    [Field(5)] public int minGold;
    [Field(6)] public int maxGold;
    [Field(7)] public int itemRate;
    [Field(8)] public int fallItemId;
}

/// <summary>A reward for gold that was paid or spent.</summary>
[Message(818)]
public partial class GoldWelfare
{
    public const int WelfareLogicType_Unknow = 0;
    public const int WelfareLogicType_Pay = 1;
    public const int WelfareLogicType_Consume = 2;

    [Field(1)] public int id;
    [Field(2)] public int logic;
    [Field(3)] public int gradeId;
    [Field(4)] public int minLimit; // from how much gold on
    [Field(5)] public int mark;
    [Field(6)] public List<int> pondId; // the pools that it draws from
}

/// <summary>Which players get which gold rewards.</summary>
[Message(819)]
public partial class WelfareGrade
{
    [Field(1)] public int id;
    [Field(2)] public int minGrade;
    [Field(3)] public int maxGrade;
    [Field(4)] public int maxActivity;
}

/// <summary>A pool of rewards; its lists run in step.</summary>
[Message(820)]
public partial class WelfarePond
{
    [Field(1)] public int id;
    [Field(2)] public List<int> itemId;
    [Field(3)] public List<int> itemCount;
    [Field(4)] public List<int> rate;
}
