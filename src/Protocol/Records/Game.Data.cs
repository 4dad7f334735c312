namespace com.zevazozadu.qv.modules.game.data;

/// <summary>How a pet that fights by itself chooses what to do.</summary>
[Message(154)]
public partial class GameActionSelect
{
    [Field(1)] public int id;
    [Field(2)] public string description;
}

/// <summary>A way for a pet to fight by itself.</summary>
[Message(155)]
public partial class GameAi
{
    [Field(1)] public int id;
    [Field(2)] public string name;
    [Field(3)] public string description;
    [Field(4)] public int actionSelectId;
    [Field(5)] public int targetSelectId;
    [Field(6)] public bool petAiable; // players may choose it
}

[Message(450)]
public partial class GameFactor
{
    [Field(1)] public int id;
    [Field(2)] public int factor1;
    [Field(3)] public int factor2;
}

/// <summary>The ground of a battle.</summary>
[Message(156)]
public partial class GameMap
{
    [Field(1)] public int id;
    [Field(2)] public string description;
}

/// <summary>How a pet that fights by itself chooses whom to hit.</summary>
[Message(157)]
public partial class GameTargetSelect
{
    [Field(1)] public int id;
    [Field(2)] public string description;
}

/// <summary>A step of the battle's speed button.</summary>
[Message(802)]
public partial class GameUIUp
{
    [Field(1)] public int id;
    [Field(2)] public int grade; // the player's level that unlocks it
    [Field(3)] public float showMulti;
    [Field(4)] public float actualMulti; // how fast time really runs
}
