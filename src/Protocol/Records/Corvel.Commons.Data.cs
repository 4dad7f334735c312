namespace cn.corvel.commons.data;

/// <summary>A rule of the game that the server can change; <see cref="QVStaticConfigs"/> names the rows.</summary>
[Message(106)]
public partial class StaticConfig
{
    [Field(1)] public int id;
    [Field(2)] public string code;
    [Field(3)] public string value;
    [Field(4)] public string name;
}

/// <summary>Why money, items or experience came or went.</summary>
[Message(107)]
public partial class TraceType
{
    [Field(1)] public int id;
    [Field(2)] public string code;
    [Field(3)] public string name;
    [Field(4)] public int opt; // 0: a gain of this kind may raise the player's level
    [Field(5)] public bool tip; // gains and losses of this kind are shown as tips
}
