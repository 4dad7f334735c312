using System.Diagnostics.CodeAnalysis;

namespace Engine;

/// <summary>Something that can be destroyed while others still hold it.</summary>
public interface ILiving
{
    bool IsDestroyed { get; }
}

public static class Living
{
    /// <summary>The test for every kept reference to a node or component: false for null and for destroyed ones.</summary>
    public static bool IsAlive([NotNullWhen(true)] this ILiving? thing) => thing is { IsDestroyed: false };
}
