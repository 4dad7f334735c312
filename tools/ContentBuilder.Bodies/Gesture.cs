using System.Numerics;
using ContentBuilder.Shapes;

namespace ContentBuilder.Bodies;

/// <summary>What a move changes: degrees around an axis, metres along one, or the height, which makes the body wider or narrower.</summary>
enum By { TurnX, TurnY, TurnZ, MoveX, MoveY, MoveZ, Height }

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

    /// <summary>
    /// The clip for one figure. Each clip has keys for whatever any of the figure's clips moves, as bones that a clip
    /// leaves out would keep the pose of the one before.
    /// </summary>
    public Clip For(Figure figure)
    {
        var skeleton = figure.Skeleton;
        var all = figure.Gestures.SelectMany(static gesture => gesture.Moves).ToLookup(static move => move.Bone);
        var tracks = new List<Track>();
        foreach (var bone in skeleton.Moving)
        {
            var track = new Track(bone);
            var moves = Moves.Where(move => move.Bone == bone).ToArray();
            var rest = figure.Stance?.TurnOf(skeleton, bone, TakesArms) ?? Quaternion.Identity;
            var stride = bone.EndsWith("Leg", StringComparison.Ordinal) ? figure.Stance?.Stride ?? 1 : 1;
            var frames = moves.Length == 0 ? 0 : (int)MathF.Ceiling(Milliseconds * FramesPerSecond / 1000);
            for (var frame = 0; frame <= frames; frame++)
            {
                var at = frames == 0 ? 0 : Milliseconds * (float)frame / frames;
                track.Turns[at / 1000] = Angles.Turn(new Vector3(Sum(By.TurnX), Sum(By.TurnY), Sum(By.TurnZ)) * stride) * rest;
                if (all[bone].Any(static move => move.By is By.MoveX or By.MoveY or By.MoveZ))
                    track.Moves[at / 1000] = new Vector3(Sum(By.MoveX), Sum(By.MoveY), Sum(By.MoveZ));
                if (all[bone].Any(static move => move.By == By.Height))
                    track.Sizes[at / 1000] = Squash(Sum(By.Height));

                float Sum(By by) => moves.Where(move => move.By == by).Sum(move => move.ValueAt(at));
            }
            tracks.Add(track);
        }
        return new Clip(Name, Wrap, tracks);
    }

    /// <summary>What gets lower gets wider. Without a height it is as it was made.</summary>
    static Vector3 Squash(float height)
    {
        height = height == 0 ? 1 : height;
        var width = 1 / MathF.Sqrt(height);
        return new Vector3(width, height, width);
    }
}
