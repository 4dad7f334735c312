using System.Numerics;

namespace Engine;

public enum CameraClear { Colour, DepthOnly }

/// <summary>Looks along its node's forward axis and draws the layers of its mask.</summary>
public sealed class Camera : Component
{
    static readonly List<Camera> All = [];

    /// <summary>Back to front.</summary>
    public float Order { get; set; }

    public bool Orthographic { get; set; }

    /// <summary>Vertical field of view in degrees.</summary>
    public float FieldOfView { get; set; } = 45;

    /// <summary>Half the height of an orthographic view in metres.</summary>
    public float Size { get; set; } = 1;

    public float Near { get; set; } = 0.3f;

    public float Far { get; set; } = 1000;

    public int LayerMask { get; set; } = Layers.Everything;

    /// <summary>The part of the picture that the camera fills: left, bottom, width and height from 0 to 1.</summary>
    public Rect Viewport { get; set; } = new(0, 0, 1, 1);

    public CameraClear Clear { get; set; } = CameraClear.Colour;

    /// <summary>What is seen where nothing stands: the colour of the fog until it is set.</summary>
    public Colour? Background { get; set; }

    /// <summary>The light in which the camera sees things that have nothing to do with the scene; null for the scene's own.</summary>
    public SceneLook? Look { get; set; }

    /// <summary>
    /// Widgets and the meshes among them are drawn in one order, by their z; without it the camera paints a scene.
    /// </summary>
    public bool DrawsInterface { get; set; }

    /// <summary>Where the camera draws to; null for the window.</summary>
    public RenderTarget? Target { get; set; }

    /// <summary>The world's last picture stays, whichever cameras have painted it: for a window that covers most of it.</summary>
    public bool KeepsPicture { get; set; }

    /// <summary>What the player has to see: scenery before it lets him through. Null when nothing is as important.</summary>
    public Vector3? Focus { get; set; }

    /// <summary>Only a few figures are in the picture, but near: the light painting gives them every pixel of the screen.</summary>
    public bool IsCloseUp { get; set; }

    /// <summary>Moves the picture only, so that a shake never disturbs the pose that code reads and writes.</summary>
    public Vector3 ViewOffset { get; set; }

    /// <summary>Turns the picture only, in degrees.</summary>
    public Vector3 ViewAngles { get; set; }

    /// <summary>The enabled cameras on active nodes, back to front.</summary>
    public static IReadOnlyList<Camera> Active
    {
        get
        {
            All.Sort(static (a, b) => a.Order != b.Order ? a.Order.CompareTo(b.Order) : a.Sequence.CompareTo(b.Sequence));
            return All;
        }
    }

    /// <summary>Together these cameras make the picture of the world that lies under the interface.</summary>
    internal bool PaintsWorld => Target is null && !DrawsInterface && Clear == CameraClear.Colour;

    Vector2 TargetSize => Target is null ? GameLoop.Current.Screen.Size : new Vector2(Target.Width, Target.Height);

    /// <summary>The viewport in pixels, from the lower left corner.</summary>
    public Rect PixelRect
    {
        get
        {
            var size = TargetSize;
            return new Rect(Viewport.X * size.X, Viewport.Y * size.Y, Viewport.Width * size.X, Viewport.Height * size.Y);
        }
    }

    public float Aspect => PixelRect is { Height: > 0 } pixels ? pixels.Width / pixels.Height : 1;

    /// <summary>From the world to the camera's own space; scale is left out, as the camera has none.</summary>
    public Matrix4x4 View => ViewFrom(Node.Rotation, Node.Position);

    /// <summary>The same with the offset that only the picture has.</summary>
    public Matrix4x4 DrawnView
    {
        get
        {
            var turn = Node.Rotation * SceneObject.FromAngles(ViewAngles);
            return ViewFrom(turn, Node.Position + Vector3.Transform(ViewOffset, Node.Rotation));
        }
    }

    /// <summary>Left-handed, with depth from 0 to 1.</summary>
    public Matrix4x4 Projection => Orthographic
        ? Matrix4x4.CreateOrthographicLeftHanded(2 * Size * Aspect, 2 * Size, Near, Far)
        : Matrix4x4.CreatePerspectiveFieldOfViewLeftHanded(FieldOfView * MathF.PI / 180, Aspect, Near, Far);

    /// <summary>A point of the world in pixels from the lower left corner; z is its depth, negative behind the camera.</summary>
    public Vector3 ToScreen(Vector3 point)
    {
        var seen = ToViewport(point);
        var pixels = PixelRect;
        return new Vector3(pixels.X + seen.X * pixels.Width, pixels.Y + seen.Y * pixels.Height, seen.Z);
    }

    /// <summary>The same in shares of the viewport.</summary>
    public Vector3 ToViewport(Vector3 point)
    {
        var local = Vector3.Transform(point, View);
        var half = HalfExtentAt(local.Z);
        return new Vector3(0.5f + Share(local.X, half.X), 0.5f + Share(local.Y, half.Y), local.Z);

        static float Share(float value, float half) => half == 0 ? 0 : value / half / 2;
    }

    /// <summary>The point of the world that lies under a pixel at a depth.</summary>
    public Vector3 ToWorld(Vector3 screenPoint)
    {
        var pixels = PixelRect;
        var half = HalfExtentAt(screenPoint.Z);
        var local = new Vector3(
            ((screenPoint.X - pixels.X) / pixels.Width * 2 - 1) * half.X,
            ((screenPoint.Y - pixels.Y) / pixels.Height * 2 - 1) * half.Y,
            screenPoint.Z);
        return Node.Position + Vector3.Transform(local, Node.Rotation);
    }

    /// <summary>From the camera into the world, through a pixel.</summary>
    public Ray RayThrough(Vector2 pixel)
    {
        var start = ToWorld(new Vector3(pixel, Near));
        return new Ray(start, Vector3.Normalize(ToWorld(new Vector3(pixel, Near + 1)) - start));
    }

    /// <summary>Whether a sphere touches what the camera sees.</summary>
    public bool Sees(Vector3 centre, float radius)
    {
        var local = Vector3.Transform(centre, View);
        if (local.Z + radius < Near || local.Z - radius > Far)
            return false;
        if (Orthographic)
            return MathF.Abs(local.X) - radius <= Size * Aspect && MathF.Abs(local.Y) - radius <= Size;
        var tangent = MathF.Tan(FieldOfView * MathF.PI / 360);
        return Inside(local.X, tangent * Aspect) && Inside(local.Y, tangent);

        // Distance to the slanted side of the view.
        bool Inside(float across, float slope) => MathF.Abs(across) - slope * local.Z <= radius * MathF.Sqrt(1 + slope * slope);
    }

    protected internal override void OnEnabled()
    {
        All.Add(this);
        GameLoop.Current.Get<InterfaceInput>();
    }

    protected internal override void OnDisabled() => All.Remove(this);

    static Matrix4x4 ViewFrom(Quaternion rotation, Vector3 position) =>
        Matrix4x4.CreateTranslation(-position) * Matrix4x4.CreateFromQuaternion(Quaternion.Conjugate(rotation));

    /// <summary>Half the width and height of the view at a depth; the signs behind a perspective camera turn with it.</summary>
    Vector2 HalfExtentAt(float depth)
    {
        var height = Orthographic ? Size : MathF.Abs(depth) * MathF.Tan(FieldOfView * MathF.PI / 360);
        return new Vector2(height * Aspect, height);
    }
}
