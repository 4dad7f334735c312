/*
 * Groups an animation's channels by the node they move, builds one track per node, and adds what
 * the extras say. Position and rotation keys pass through a mirror on the way, scale keys don't.
 * Anything the clip can't play, such as keys that aren't linear, ends the reading with an
 * exception instead of being left out.
 */
using System.Text.Json.Nodes;
using SharpGLTF.Schema2;

namespace Engine;

/// <summary>Turns a glTF animation into a clip. Its extras tell what happens at the end and what is called on the way.</summary>
static class ClipReader
{
    /// <param name="current">The node that is being read, for messages.</param>
    public static AnimationClip Read(Animation animation, ref string current)
    {
        var tracks = new List<NodeTrack>();
        foreach (var channels in animation.Channels.Where(static channel => channel.TargetNode is not null).GroupBy(static channel => channel.TargetNode))
        {
            // Set before the track is read, so that when ReadTrack throws, the caller still holds
            // the name of the node at fault.
            current = channels.Key.Name;
            tracks.Add(ReadTrack(current, channels));
        }
        current = "";
        // Extras that are missing or no JSON object become null, which gives Wrap.Once, no events
        // and no fields.
        var extras = animation.Extras as JsonObject;
        return new AnimationClip(animation.Name, animation.Duration, ReadWrap(extras), tracks) { Events = ReadEvents(extras), Fields = ReadFields(extras) };
    }

    static NodeTrack ReadTrack(string node, IEnumerable<AnimationChannel> channels)
    {
        // A part that no channel moves stays null; of two channels for the same part the later one
        // wins.
        var track = new NodeTrack(node, null, null, null);
        foreach (var channel in channels)
            track = channel.TargetNodePath switch
            {
                PropertyPath.translation => track with { Position = ReadKeys(channel.GetTranslationSampler(), Mirror.Point) },
                PropertyPath.rotation => track with { Rotation = ReadKeys(channel.GetRotationSampler(), Mirror.Turn) },
                PropertyPath.scale => track with { Scale = ReadKeys(channel.GetScaleSampler(), static scale => scale) },
                var other => throw new NotSupportedException($"a clip can't move its {other}"),
            };
        return track;
    }

    static Keys<T> ReadKeys<T>(IAnimationSampler<T> sampler, Func<T, T> mirror)
    {
        if (sampler.InterpolationMode != AnimationInterpolationMode.LINEAR)
            throw new NotSupportedException($"{sampler.InterpolationMode} keys instead of linear ones");
        var keys = sampler.GetLinearKeys().ToArray();
        // Times and values are parallel arrays: the value at an index belongs to the time at the
        // same index.
        return new Keys<T>([.. keys.Select(static key => key.Item1)], [.. keys.Select(key => mirror(key.Item2))]);
    }

    static Wrap ReadWrap(JsonObject? extras) =>
        (string?)extras?["wrap"] is { } wrap ? Enum.Parse<Wrap>(wrap, ignoreCase: true) : Wrap.Once;

    /// <summary>
    /// Sorted by time, whatever the order in the file: 0.5, 0.2 becomes 0.2, 0.5. Equal times keep
    /// the file's order.
    /// </summary>
    static ClipEvent[] ReadEvents(JsonObject? extras) =>
        [.. from entry in extras?["events"]?.AsArray() ?? []
            let time = (float)entry["time"]!
            orderby time
            select new ClipEvent(time, (string)entry["call"]!, (string?)entry["argument"])];

    /// <summary>As in <c>{"node":"Lamp/Glow","component":"ParticleSystem","field":"Rate","keys":"0:0 0.5:20"}</c>.</summary>
    static FieldTrack[] ReadFields(JsonObject? extras) =>
        [.. from entry in extras?["fields"]?.AsArray() ?? []
            select new FieldTrack((string?)entry["node"] ?? "", (string)entry["component"]!, (string)entry["field"]!, Curve.Parse((string)entry["keys"]!))];
}
