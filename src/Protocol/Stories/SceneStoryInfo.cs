namespace Protocol.Stories;

/// <summary>A scene that plays by itself, as its file holds it: what happens in which second.</summary>
public sealed class SceneStoryInfo
{
    [Field(1)] public int id; // the plot
    [Field(2)] public int sceneId; // the map on which it plays
    [Field(3)] public int totalTime; // seconds
    [Field(4)] public List<BaseStoryInst> insts = [];
    [Field(5)] public bool isOverPassWeather; // the sky is clear meanwhile
    [Field(6)] public bool movieMode; // between bars, like a film
}

/// <summary>
/// Something that happens in a story. What isn't given has the value that the constructor sets; only the rest stands in
/// the file.
/// </summary>
public class BaseStoryInst
{
    [Field(1)] public int id;
    [Field(2)] public string? type; // the TYPE of its class; who plays it is chosen by this
    [Field(3)] public int startTime; // the second

    public override string ToString() => $"{type}_{startTime}s";
}

/// <summary>The screen is covered for a while, with words on it.</summary>
[Part(4)]
public sealed class BlackScreenInst : BaseStoryInst
{
    public const string TYPE = "BlackScreen";

    [Field(1)] public int inTime = 2;
    [Field(2)] public int stayTime;
    [Field(3)] public int outTIme = 2;
    [Field(4)] public uint color; // 0xRRGGBB
    [Field(5)] public float alpha = 1;
    [Field(6)] public string? msg;

    public BlackScreenInst() => type = TYPE;
}

/// <summary>The world is seen from elsewhere.</summary>
[Part(5)]
public sealed class CameraInst : BaseStoryInst
{
    public const string TYPE = "Camera";

    [Field(1)] public float x; // what it looks at
    [Field(2)] public float y;
    [Field(3)] public float z;
    [Field(4)] public float panAngle = 180;
    [Field(5)] public float tiltAngle = 50;
    [Field(6)] public float distance = 300;
    [Field(7)] public int movieFrameTime; // seconds of the way there; 0 for a cut
    [Field(8)] public bool follow = true;

    public CameraInst() => type = TYPE;
}

[Part(6)]
public sealed class EffectInst : BaseStoryInst
{
    public const string TYPE = "Effect";

    [Field(1)] public string? name;
    [Field(2)] public int effType = 1; // 1 of scenes, 2 of skills, 3 for all
    [Field(3)] public int target = 1; // 1 at a place, else on somebody
    [Field(4)] public int bindNpcID = -1;
    [Field(5)] public int bindNpcExtendID;
    [Field(6)] public string bindNpcBipName = "";
    [Field(7)] public int delayTime; // seconds of one loop
    [Field(8)] public bool loop;
    [Field(9)] public int loopCount = 1;
    [Field(10)] public float scale = 1;
    [Field(11)] public float x;
    [Field(12)] public float y;
    [Field(13)] public float z;
    [Field(14)] public float rotX;
    [Field(15)] public float rotY;
    [Field(16)] public float rotZ;

    public EffectInst() => type = TYPE;
}

[Part(8)]
public sealed class ScreenShakeInst : BaseStoryInst
{
    public const string TYPE = "ScreenShake";

    [Field(1)] public int delay; // milliseconds
    [Field(2)] public int intensity = 1;

    public ScreenShakeInst() => type = TYPE;
}

[Part(9)]
public sealed class SoundInst : BaseStoryInst
{
    public const string TYPE = "Sound";

    [Field(1)] public int soundType; // 0 for music
    [Field(2)] public string? sound;
    [Field(3)] public float volume = 100;
    [Field(4)] public float stayTime;
    [Field(5)] public float fadeInTime = 1;
    [Field(6)] public float fadeOutTime = 1;
    [Field(7)] public bool isLoop;

    public SoundInst() => type = TYPE;
}

/// <summary>A sheet with something to read.</summary>
[Part(10)]
public sealed class TipsInst : BaseStoryInst
{
    public const string TYPE = "Tips";

    [Field(1)] public string? title;
    [Field(2)] public string? msg;

    public TipsInst() => type = TYPE;
}
