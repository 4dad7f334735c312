using System.Collections.Concurrent;
using System.Numerics;
using ContentBuilder.Land;
using ContentBuilder.Shapes;

namespace ContentBuilder.Tests;

/// <summary>What stands on a map, as cameras see it.</summary>
sealed class Scenery(MapFile map)
{
    /// <summary>Whoever lives there is small, or gets out of the way.</summary>
    readonly List<Thing> _things = [.. from thing in Placed.All(map) where thing.Kind.Room == 0 select new Thing(thing)];

    /// <summary>Where a camera is that looks at a place, by its angles in degrees and its distance.</summary>
    public static Vector3 Eye(Vector3 at, float pan, float tilt, float distance)
    {
        var (sin, cos) = MathF.SinCos(float.DegreesToRadians(pan));
        var (up, back) = MathF.SinCos(float.DegreesToRadians(tilt));
        return at + distance * new Vector3(back * sin, up, back * cos);
    }

    /// <summary>How much of somebody it covers, from 0 to 1, while the hero stands at another place.</summary>
    /// <param name="lies">It is a ring on the ground, as gates are.</param>
    public float Covers(Vector3 somebody, bool lies, Vector3 hero)
    {
        // As in the game's CameraController.
        const float ahead = 2.5f, chest = 0.8f;
        var eye = Eye(hero, map.Camera[0], map.Camera[1], map.Camera[2]) - ahead * Eye(default, map.Camera[0], 0, 1);
        return Covers(somebody, lies, eye, hero + chest * Vector3.UnitY);
    }

    /// <summary>How much of somebody it covers for a camera anywhere.</summary>
    /// <param name="focus">Whom the player has to see; without, nothing is let through.</param>
    public float Covers(Vector3 somebody, bool lies, Vector3 eye, Vector3? focus)
    {
        const int columns = 8, rows = 6;
        var back = Vector3.Normalize(Flat(eye - somebody));
        var right = new Vector3(back.Z, 0, -back.X);
        var (width, height, foot) = lies ? (1.5f * right, -1.5f * back, somebody + 0.75f * back + 0.1f * Vector3.UnitY) : (0.8f * right, 1.2f * Vector3.UnitY, somebody);
        var near = _things.FindAll(thing => thing.IsNear(eye, somebody));
        var spots = from row in Enumerable.Range(0, rows)
                    from column in Enumerable.Range(0, columns)
                    select foot + (row + 0.5f) / rows * height + ((column + 0.5f) / columns - 0.5f) * width;
        return spots.Average(spot => near.Exists(thing => thing.Hides(spot, eye, focus)) ? 1f : 0);
    }

    static float Distance(Vector3 point, Vector3 from, Vector3 way) =>
        Vector3.Distance(point, from + Math.Clamp(Vector3.Dot(point - from, way) / way.LengthSquared(), 0, 1) * way);

    static Vector3 Flat(Vector3 way) => way with { Y = 0 };

    sealed class Thing
    {
        /// <summary>Nothing near which people come is larger.</summary>
        const float Reach = 6;

        readonly Placed _placed;
        readonly Matrix4x4 _place, _back;

        public Thing(Placed placed)
        {
            _placed = placed;
            // x runs the other way in models.
            _place = placed.Place * Matrix4x4.CreateScale(-1, 1, 1);
            Matrix4x4.Invert(_place, out _back);
        }

        public bool IsNear(Vector3 eye, Vector3 somebody) => Distance(Flat(_place.Translation), Flat(eye), Flat(somebody - eye)) < Reach * _placed.Size;

        public bool Hides(Vector3 spot, Vector3 eye, Vector3? focus)
        {
            var shape = Shape.Of(_placed);
            var from = Vector3.Transform(eye, _back);
            var way = Vector3.Transform(spot, _back) - from;
            return Distance(shape.Middle, from, way) < shape.Radius
                && Array.Exists(shape.Faces, face => face.Meets(from, way) is { } share && !(face.Opens && focus is { } hero && IsLetThrough(face, share, hero)));

            // What is right before the eye isn't drawn, as letThrough in the game's opening.glsl has it. Its hole around the hero is too small to show others.
            bool IsLetThrough(Face face, float share, Vector3 hero) => face.Crown is { } middle
                ? Flat(Vector3.Transform(middle, _place) - eye).Length() < 0.38f * Flat(hero - eye).Length()
                : share * Vector3.Distance(spot, eye) < 0.4f * Vector3.Distance(hero, eye);
        }
    }

    /// <summary>The surface that all things of a kind and variant have.</summary>
    sealed class Shape
    {
        static readonly ConcurrentDictionary<(string, int), Shape> All = [];

        Shape(Model model)
        {
            var corners = model.Parts.Values.SelectMany(static part => part.Corners).Select(static corner => corner.Position).ToList();
            Middle = corners.Aggregate(Vector3.Add) / corners.Count;
            Radius = corners.Max(corner => Vector3.Distance(corner, Middle));
            Faces = [.. from part in model.Parts
                        from face in part.Value.Indices.Select(index => part.Value.Corners[index]).Chunk(3)
                        select new Face(face[0].Position, face[1].Position, face[2].Position, face[0].Middle, part.Key.Shader == Paint.Scenery.Shader || part.Key == Paints.Leaves)];
        }

        public Vector3 Middle { get; }

        public float Radius { get; }

        public Face[] Faces { get; }

        public static Shape Of(Placed thing) => All.GetOrAdd((thing.Name, thing.Variant), _ => new(thing.Kind.Build!(new Random(thing.Variant))));
    }

    /// <param name="Crown">The middle of the crown to which it belongs, if any.</param>
    /// <param name="Opens">Its shader lets through whom the player has to see.</param>
    readonly record struct Face(Vector3 A, Vector3 B, Vector3 C, Vector3? Crown, bool Opens)
    {
        /// <summary>At which share of a way it is met, if it is.</summary>
        public float? Meets(Vector3 from, Vector3 way)
        {
            var (ab, ac, there) = (B - A, C - A, from - A);
            var (across, aside) = (Vector3.Cross(way, ac), Vector3.Cross(there, ab));
            var size = Vector3.Dot(ab, across);
            var (u, v, share) = (Vector3.Dot(there, across) / size, Vector3.Dot(way, aside) / size, Vector3.Dot(ac, aside) / size);
            return u >= 0 && v >= 0 && u + v <= 1 && share is > 0 and < 1 ? share : null;
        }
    }
}
