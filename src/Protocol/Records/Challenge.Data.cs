namespace com.zevazozadu.qv.modules.challenge.data;

/// <summary>What an arena battle earns: fought by hand or by itself, won or lost.</summary>
[Message(626)]
public partial class ChallengeBonus
{
    public const int CHALLENGER_ID = 1;

    public const int PASSIVE_ID = 2;

    [Field(1)] public int id;
    [Field(2)] public int manualWinPlayerExp;
    [Field(3)] public int manualWinPetExp;
    [Field(4)] public int manualLosePlayerExp;
    [Field(5)] public int manualLosePetExp;
    [Field(6)] public int autoWinPlayerExp;
    [Field(7)] public int autoWinPetExp;
    [Field(8)] public int autoLosePlayerExp;
    [Field(9)] public int autoLosePetExp;
    [Field(10)] public int manualWinCopper;
    [Field(11)] public int manualLoseCopper;
    [Field(12)] public int autoWinCopper;
    [Field(13)] public int autoLoseCopper;
}

/// <summary>How far apart the opponents offered at this rank stand.</summary>
[Message(131)]
public partial class ChallengeRankInterval
{
    [Field(1)] public int id;
    [Field(2)] public string description;
    [Field(3)] public int maxRank;
    [Field(4)] public int interval;
}
