using System.Numerics;
using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;

namespace Engine;

/// <summary>What every shader knows of the scene and the camera; "scene.glsl" names the same fields in the same order.</summary>
[StructLayout(LayoutKind.Sequential)]
struct SceneUniforms
{
    public const int MostLamps = 8;

    public Matrix4x4 ViewProjection;
    public Matrix4x4 SunView;

    /// <summary>Its place and the time in seconds.</summary>
    public Vector4 Eye;

    public Vector4 ViewDirection;

    /// <summary>Towards the sun; the last part tells how much of what is drawn shows, from 0 to 1.</summary>
    public Vector4 Sun;

    /// <summary>Colours; the shade's last part tells how much lanterns shine.</summary>
    public Vector4 Light, Shade, Fog, Haze, Ink, WaterShallow, WaterDeep;

    /// <summary>Where haze begins and is complete, then the same for fog.</summary>
    public Vector4 Distances;

    /// <summary>
    /// The picture's width and height in pixels, how many of them make one of a picture with 720 lines, and the number
    /// of lamps.
    /// </summary>
    public Vector4 Picture;

    /// <summary>Places and how far they reach.</summary>
    public Lamps LampPlaces;

    public Lamps LampColours;

    /// <summary>Scale and offset from x and z in the world to the picture of <see cref="Engine.StillLand"/>.</summary>
    public Vector4 StillLand;

    /// <summary>A place that the player has to see, and how far it is from the eye; 0 when nothing is in its way.</summary>
    public Vector4 Focus;

    /// <summary>
    /// How much snow lies, how much it rains, and what a shadow leaves of the sun, from 0 to 1; then whether the land is
    /// being painted for many frames.
    /// </summary>
    public Vector4 Air;

    [InlineArray(MostLamps)]
    public struct Lamps
    {
        Vector4 _first;
    }
}
