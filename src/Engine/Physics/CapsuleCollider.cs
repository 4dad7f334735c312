using System.Numerics;

namespace Engine;

/// <summary>An upright capsule, however its node is turned. Trigger boxes report when it enters and leaves them.</summary>
public sealed class CapsuleCollider : Collider
{
    /// <summary>In the node's own space, like the sizes.</summary>
    public Vector3 Centre { get; set; }

    public float Radius { get; set; } = 0.5f;

    /// <summary>With both round ends.</summary>
    public float Height { get; set; } = 2;

    /// <summary>The trigger boxes it stands in.</summary>
    internal List<BoxCollider> Inside { get; private set; } = [];

    public bool Touches(in TurnedBox box)
    {
        var (middle, half, radius) = Shape;
        if (Vector3.Distance(middle, box.Centre) > half + radius + box.Extents.Length())
            return false;
        var low = box.ToLocal(middle - new Vector3(0, half, 0));
        var way = box.ToLocal(middle + new Vector3(0, half, 0)) - low;
        // The distance from the box falls, then rises along the capsule's axis: close in on the turning point.
        float from = 0, to = 1;
        for (var i = 0; i < 16; i++)
        {
            var at = (from + to) / 2;
            if (Vector3.Dot(Outside(low + way * at, box.Extents), way) > 0)
                to = at;
            else
                from = at;
        }
        return Outside(low + way * from, box.Extents).LengthSquared() <= radius * radius;

        static Vector3 Outside(Vector3 point, Vector3 extents) => point - Vector3.Clamp(point, -extents, extents);
    }

    public override bool Raycast(in Ray ray, ref float distance)
    {
        var (middle, half, radius) = Shape;
        var start = ray.Start - middle;
        if ((start - new Vector3(0, Math.Clamp(start.Y, -half, half), 0)).LengthSquared() <= radius * radius)
            return false;
        var enter = EntryOfSide(start, ray.Direction, half, radius);
        enter = MathF.Min(enter, EntryOfEnd(start - new Vector3(0, half, 0), ray.Direction, radius));
        enter = MathF.Min(enter, EntryOfEnd(start + new Vector3(0, half, 0), ray.Direction, radius));
        if (enter > distance)
            return false;
        distance = enter;
        return true;
    }

    protected internal override void OnEnabled()
    {
        base.OnEnabled();
        GameLoop.Current.Get<TriggerSystem>().Add(this);
    }

    protected internal override void OnDisabled()
    {
        base.OnDisabled();
        Inside.Clear();
    }

    protected internal override void OnCopied() => Inside = [];

    /// <summary>Its middle, half the length of its straight part, and its radius in the world.</summary>
    (Vector3 Middle, float Half, float Radius) Shape
    {
        get
        {
            var scale = Vector3.Abs(Node.WorldScale);
            var radius = Radius * MathF.Max(scale.X, scale.Z);
            return (Node.ToWorld(Centre), MathF.Max(0, Height * scale.Y / 2 - radius), radius);
        }
    }

    static float EntryOfSide(Vector3 start, Vector3 direction, float half, float radius)
    {
        var enter = Entry(new Vector2(start.X, start.Z), new Vector2(direction.X, direction.Z), radius);
        return MathF.Abs(start.Y + direction.Y * enter) <= half ? enter : float.PositiveInfinity;

        static float Entry(Vector2 start, Vector2 direction, float radius) =>
            Root(direction.LengthSquared(), Vector2.Dot(start, direction), start.LengthSquared() - radius * radius);
    }

    static float EntryOfEnd(Vector3 start, Vector3 direction, float radius) =>
        Root(1, Vector3.Dot(start, direction), start.LengthSquared() - radius * radius);

    /// <summary>The smaller solution of a t² + 2 b t + c = 0 that lies ahead, endless when there is none.</summary>
    static float Root(float a, float b, float c)
    {
        var under = b * b - a * c;
        if (a < 1e-12f || under < 0)
            return float.PositiveInfinity;
        var root = (-b - MathF.Sqrt(under)) / a;
        return root >= 0 ? root : float.PositiveInfinity;
    }
}
