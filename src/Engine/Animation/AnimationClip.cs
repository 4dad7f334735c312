using System.Numerics;

namespace Engine;

/// <summary>What happens when a clip has come to its end.</summary>
public enum Wrap { Once, Loop, Clamp }

/// <summary>A movement of named nodes, shared by all models whose nodes have these names.</summary>
/// <param name="Length">In seconds.</param>
public sealed record AnimationClip(string Name, float Length, Wrap Wrap, IReadOnlyList<NodeTrack> Tracks)
{
    /// <summary>Operations called by name on the components of the model's root, in order of time.</summary>
    public IReadOnlyList<ClipEvent> Events { get; init; } = [];

    /// <summary>Numbers of components that change with the movement.</summary>
    public IReadOnlyList<FieldTrack> Fields { get; init; } = [];
}

/// <param name="Argument">Passed to the operation when it takes one.</param>
public readonly record struct ClipEvent(float Time, string Operation, string? Argument = null);

/// <param name="Node">The path below the model's root, empty for the root itself.</param>
public sealed record FieldTrack(string Node, string Component, string Field, Curve Curve);

/// <summary>The keys of one node; a part of its place that has none stays as it is.</summary>
public sealed record NodeTrack(string Node, Keys<Vector3>? Position, Keys<Quaternion>? Rotation, Keys<Vector3>? Scale);

/// <summary>Values at ascending times, at least one.</summary>
public sealed class Keys<T>(float[] times, T[] values)
{
    /// <summary>The two keys around a time and how far it is from the first to the second.</summary>
    public (T Before, T After, float Share) Around(float time)
    {
        if (time <= times[0])
            return (values[0], values[0], 0);
        var last = times.Length - 1;
        if (time >= times[last])
            return (values[last], values[last], 0);
        var index = Array.BinarySearch(times, time);
        if (index >= 0)
            return (values[index], values[index], 0);
        index = ~index;
        return (values[index - 1], values[index], (time - times[index - 1]) / (times[index] - times[index - 1]));
    }
}
