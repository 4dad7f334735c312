using System.Numerics;
using System.Runtime.InteropServices;

namespace Engine;

/// <summary>A corner of a mesh, laid out as the graphics device reads it.</summary>
[StructLayout(LayoutKind.Sequential, Pack = 4)]
public struct Vertex
{
    public Vector3 Position;
    public Vector3 Normal;

    /// <summary>The way in which the ink line lies outside: a normal averaged over hard edges.</summary>
    public Vector3 Outward;

    /// <summary>The place in the texture, y down.</summary>
    public Vector2 Place;

    /// <summary>The place in the light map.</summary>
    public Vector2 LightPlace;

    public Tint Colour;
    public byte Bone0, Bone1, Weight0, Weight1;

    public Vertex(Vector3 position, Vector2 place, Tint colour)
    {
        Position = position;
        Place = place;
        Colour = colour;
        Weight0 = 255;
    }
}

/// <summary>A colour in four bytes, as meshes hold it.</summary>
[StructLayout(LayoutKind.Sequential)]
public readonly record struct Tint(byte R, byte G, byte B, byte A)
{
    public static readonly Tint White = new(255, 255, 255, 255);

    public static implicit operator Tint(Colour colour)
    {
        var bytes = Vector4.Clamp(colour, Vector4.Zero, Vector4.One) * 255 + new Vector4(0.5f);
        return new Tint((byte)bytes.X, (byte)bytes.Y, (byte)bytes.Z, (byte)bytes.W);
    }
}
