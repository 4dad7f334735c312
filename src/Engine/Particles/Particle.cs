using System.Numerics;

namespace Engine;

/// <summary>One live particle, in its system's space or in the world's.</summary>
public struct Particle
{
    public Vector3 Position;
    public Vector3 Velocity;
    public float Age;
    public float Life;
    public float Size;
    public float Turn;

    /// <summary>The particle's own place from 0 to 1 between two limits.</summary>
    public float Lot;

    public readonly float Share => Age / Life;
}
