using System.Numerics;
using ContentBuilder.Shapes;

namespace ContentBuilder.Bodies;

/// <summary>
/// What a move changes: degrees around an axis, metres along one, the height, which makes the body wider or narrower, or the length alone,
/// as of cloth that is gathered up.
/// </summary>
enum By { TurnX, TurnY, TurnZ, MoveX, MoveY, MoveZ, Height, Length }

/// <summary>One bone's share in a gesture: values at milliseconds, eased between them.</summary>
record Move(string Bone, By By, params (int At, float Value)[] Keys)
{
    public float ValueAt(float milliseconds)
    {
        var next = Array.FindIndex(Keys, key => key.At > milliseconds);
        if (next <= 0)
            return next < 0 ? Keys[^1].Value : Keys[0].Value;
        var (from, to) = (Keys[next - 1], Keys[next]);
        var share = (milliseconds - from.At) / (to.At - from.At);
        return from.Value + (to.Value - from.Value) * share * share * (3 - 2 * share);
    }
}

/// <summary>An action as a few moves; a new one is a few lines of keys.</summary>
/// <param name="Wrap">What comes after its end: loop, once or clamp.</param>
record Gesture(string Name, int Milliseconds, string Wrap, params Move[] Moves)
{
    const float FramesPerSecond = 30;

    /// <summary>Arms leave what they were doing, such as resting on a belt.</summary>
    public bool TakesArms { get; init; }

    /// <summary>Degrees that the held thing leans from how it is held at rest, wherever the arm goes. Without them it turns with the hand.</summary>
    public Vector3? Lean { get; init; }

    /// <summary>By how much legs and shins turn in a long gown, as a share of what is said here.</summary>
    public (float Legs, float Shins) InGown { get; init; } = (0.55f, 1);

    /// <summary>
    /// The clip for one figure. Each clip has keys for whatever any of the figure's clips moves, as bones that a clip
    /// leaves out would keep the pose of the one before.
    /// </summary>
    public Clip For(Figure figure)
    {
        var skeleton = figure.Skeleton;
        var all = figure.Gestures.SelectMany(static gesture => gesture.Moves).ToLookup(static move => move.Bone);
        var hands = figure.Stance is null || TakesArms ? null : new HandRoom(figure, this);
        var tracks = new List<Track>();
        foreach (var bone in skeleton.Moving)
        {
            var track = new Track(bone);
            var moves = Moves.Where(move => move.Bone == bone).ToArray();
            var rest = figure.Stance?.TurnOf(skeleton, bone, TakesArms) ?? Quaternion.Identity;
            var room = moves.Length == 0 ? 1 : hands?.ShareOf(bone) ?? 1;
            if (figure.Stance is { HasGown: true })
                room *= bone is "LeftLeg" or "RightLeg" ? InGown.Legs : bone is "LeftShin" or "RightShin" ? InGown.Shins : 1;
            var lean = bone == "Held" ? Lean + figure.Stance?.Held : null;
            var frames = moves.Length == 0 && lean is null ? 0 : Frames;
            for (var frame = 0; frame <= frames; frame++)
            {
                var at = frames == 0 ? 0 : Milliseconds * (float)frame / frames;
                track.Turns[at / 1000] = lean is { } held ? Quaternion.Inverse(HandAt(at)) * Angles.Turn(held) : Angles.Turn(TurnsAt(bone, at) * room) * rest;
                if (all[bone].Any(static move => move.By is By.MoveX or By.MoveY or By.MoveZ))
                    track.Moves[at / 1000] = new Vector3(Sum(bone, By.MoveX, at), Sum(bone, By.MoveY, at), Sum(bone, By.MoveZ, at));
                if (all[bone].Any(static move => move.By is By.Height or By.Length))
                    track.Sizes[at / 1000] = Squash(Sum(bone, By.Height, at)) * new Vector3(1, Whole(Sum(bone, By.Length, at)), 1);
            }
            tracks.Add(track);
        }
        return new Clip(Name, Wrap, tracks);

        Quaternion HandAt(float at) => TurnOf("RightArm", at) * TurnOf("RightHand", at);

        Quaternion TurnOf(string bone, float at) => Angles.Turn(TurnsAt(bone, at)) * figure.Stance!.TurnOf(skeleton, bone, TakesArms);
    }

    public int Frames => (int)MathF.Ceiling(Milliseconds * FramesPerSecond / 1000);

    /// <summary>Degrees around each axis, added to how somebody holds himself.</summary>
    public Vector3 TurnsAt(string bone, float milliseconds) =>
        new(Sum(bone, By.TurnX, milliseconds), Sum(bone, By.TurnY, milliseconds), Sum(bone, By.TurnZ, milliseconds));

    float Sum(string bone, By by, float milliseconds) => Moves.Where(move => move.Bone == bone && move.By == by).Sum(move => move.ValueAt(milliseconds));

    /// <summary>What gets lower gets wider.</summary>
    static Vector3 Squash(float height)
    {
        height = Whole(height);
        var width = 1 / MathF.Sqrt(height);
        return new Vector3(width, height, width);
    }

    /// <summary>Where nothing is said it is as it was made.</summary>
    static float Whole(float size) => size == 0 ? 1 : size;
}
