using System.Numerics;

namespace Engine;

/// <summary>How a camera lays the world on its pixels, for widgets that want to stand exactly on them.</summary>
sealed class WidgetView(Camera camera)
{
    static int _lastStamp;

    Vector2 _centre, _half;
    Matrix4x4 _view;

    /// <summary>Changes when texts that were drawn for this view need other pixels.</summary>
    public int Stamp { get; private set; }

    /// <summary>Looks straight at the interface: right is x and up is y at the same scale everywhere.</summary>
    public bool IsStraight { get; private set; }

    public float PixelsPerMetre { get; private set; }

    /// <summary>Looks where the camera is now.</summary>
    public void Refresh()
    {
        var turn = camera.Node.Rotation;
        var place = camera.Node.Position;
        var pixels = camera.PixelRect;
        var straight = camera.Orthographic && MathF.Abs(turn.X) + MathF.Abs(turn.Y) + MathF.Abs(turn.Z) < 1e-6f;
        var scale = camera.Orthographic ? pixels.Height / (2 * camera.Size) : pixels.Height / (2 * MathF.Tan(camera.FieldOfView * MathF.PI / 360));
        var centre = new Vector2(place.X, place.Y);
        var half = new Vector2(pixels.Width, pixels.Height) / 2;
        if (Stamp == 0 || straight != IsStraight || scale != PixelsPerMetre || (straight && (centre != _centre || half != _half)))
            Stamp = ++_lastStamp;
        IsStraight = straight;
        PixelsPerMetre = scale;
        _centre = centre;
        _half = half;
        _view = camera.View;
    }

    /// <summary>In front of the camera, in metres.</summary>
    public float DepthOf(Vector3 point) =>
        point.X * _view.M13 + point.Y * _view.M23 + point.Z * _view.M33 + _view.M43;

    /// <summary>How many pixels a metre has at a point.</summary>
    public float ScaleAt(Vector3 point) =>
        camera.Orthographic ? PixelsPerMetre : PixelsPerMetre / Math.Max(0.01f, DepthOf(point));

    /// <summary>Only for straight views; whole numbers are the borders between pixels, y up.</summary>
    public Vector2 ToPixels(Vector2 point) => (point - _centre) * PixelsPerMetre + _half;

    public Vector2 FromPixels(Vector2 pixels) => (pixels - _half) / PixelsPerMetre + _centre;

    /// <summary>The part of the view that an upright box of the world covers, in shares of the view from its lower left corner.</summary>
    public Rect ToView(in Bounds bounds)
    {
        if (IsStraight)
        {
            var corner = ToPixels(new Vector2(bounds.Min.X, bounds.Min.Y)) / (2 * _half);
            var size = new Vector2(bounds.Size.X, bounds.Size.Y) * PixelsPerMetre / (2 * _half);
            return new Rect(corner.X, corner.Y, size.X, size.Y);
        }
        var low = camera.ToViewport(bounds.Min);
        var high = camera.ToViewport(bounds.Max);
        return new Rect(Math.Min(low.X, high.X), Math.Min(low.Y, high.Y), MathF.Abs(high.X - low.X), MathF.Abs(high.Y - low.Y));
    }
}
