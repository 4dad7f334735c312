namespace Protocol.Stories;

/// <summary>Something that somebody does in a story.</summary>
[Part(7)]
public class NpcStoryInst : BaseStoryInst
{
    /// <summary>The player's own hero.</summary>
    public const int PLAYER_ID = 1;

    [Field(1)] public int npcId;
    [Field(2)] public int npcExtendID; // tells several of the same kind apart

    public override string ToString() => $"{base.ToString()}_npc({npcId})_extendID({npcExtendID})";
}

[Part(3)]
public sealed class NpcActionInst : NpcStoryInst
{
    public const string TYPE = "NpcAction";

    [Field(1)] public string? action; // the clip
    [Field(2)] public int delay;

    public NpcActionInst() => type = TYPE;
}

/// <summary>A line in the box below the scene.</summary>
[Part(4)]
public sealed class NpcDialogueInst : NpcStoryInst
{
    public const string TYPE = "NpcDialogue";

    [Field(1)] public string? msg;
    [Field(2)] public float time; // seconds; at 0 the story waits for a tap, below 0 it goes on meanwhile
    [Field(3)] public int avatarPos; // 0 left, 1 right, else no face
    [Field(4)] public int expression = 1;

    public NpcDialogueInst() => type = TYPE;
}

[Part(5)]
public sealed class NpcDisappearInst : NpcStoryInst
{
    public const string TYPE = "NpcDisappear";

    public NpcDisappearInst() => type = TYPE;
}

[Part(6)]
public class NpcLocateInst : NpcStoryInst
{
    public const string TYPE = "NpcLocate";

    [Field(1)] public float x;
    [Field(2)] public float y;
    [Field(3)] public float z;
    [Field(4)] public float rotateY;

    public NpcLocateInst() => type = TYPE;
}

[Part(5)]
public sealed class NpcMoveInst : NpcLocateInst
{
    public new const string TYPE = "NpcMove";

    [Field(1)] public int moveSpeed; // metres a second
    [Field(2)] public bool isCloseToTerrain = true;
    [Field(3)] public int moveActionType; // 0 runs, 2 only turns, else walks

    public NpcMoveInst() => type = TYPE;
}

[Part(6)]
public sealed class NpcAppearInst : NpcLocateInst
{
    public new const string TYPE = "NpcAppear";

    [Field(1)] public string defaultAnimatioin = "";
    [Field(2)] public float scale = 1;
    [Field(3)] public bool isCloseTerrain = true;

    public NpcAppearInst() => type = TYPE;
}

/// <summary>A few words over somebody's head.</summary>
[Part(7)]
public sealed class NpcTalkInst : NpcStoryInst
{
    public const string TYPE = "NpcTalk";

    [Field(1)] public string? msg;

    public NpcTalkInst() => type = TYPE;
}
