using System.Numerics;
using Clipper2Lib;
using ContentBuilder.Shapes;

namespace ContentBuilder.Land;

/// <summary>The ground of a map: flat on each level, with banks that run below the water, and the water's surface.</summary>
static class Ground
{
    public static SolidMesh Land(Terrain terrain)
    {
        var flat = Contours.Above(terrain.Size, point => terrain.Water.Distance(point) - Terrain.BankTop);
        var dry = Contours.Above(terrain.Size, point => terrain.Water.Distance(point) - Terrain.BankFoot);
        // Their corners lie on one edge or the other, but never quite: on the upper one they have to meet the flat ground.
        var banks = new Sheet(terrain, point =>
            terrain.Water.Distance(point) > (Terrain.BankTop + Terrain.BankFoot) / 2 ? terrain.Terraces.HeightAt(point) : terrain.BedHeight(point));
        banks.Fill(Clipper.Difference(dry, flat, FillRule.NonZero, 4));
        var land = banks.Solid;
        foreach (var (height, area) in terrain.Terraces.Split(flat))
        {
            var level = new Sheet(terrain, _ => height);
            level.Fill(area);
            land.Add(level.Solid);
        }
        return land;
    }

    public static SolidMesh Water(Terrain terrain)
    {
        var sheet = new Sheet(terrain, static _ => Terrain.WaterLevel);
        sheet.Fill(Contours.Above(terrain.Size, point => Terrain.BankTop - terrain.Water.Distance(point)));
        return sheet.Solid;
    }

    /// <summary>A cylinder around everything, seen from inside, with the mountains four times on it.</summary>
    public static SolidMesh Sky(float size)
    {
        // Wide land keeps them behind its mist.
        var radius = MathF.Max(60, 0.7f * size);
        float foot = -0.1f * radius, height = 0.49f * radius;
        var sky = new SolidMesh();
        sky.Sheet(48, 1, (u, v) =>
        {
            var (sin, cos) = MathF.SinCos(u * MathF.Tau);
            return new Vector3(sin * radius, foot + v * height, cos * radius);
        }, static (u, v) => new Vector2(u * 4, 0.995f - 0.99f * v), static (_, _) => Vector4.One, inside: true);
        return sky;
    }

    /// <summary>Triangles that share their corners and know their place in the map's picture.</summary>
    class Sheet(Terrain terrain, Func<Vector2, float> height)
    {
        readonly Dictionary<PointD, int> _corners = [];

        public SolidMesh Solid { get; } = new();

        public void Fill(PathsD area)
        {
            foreach (var triangle in Contours.Triangles(area))
                // Seen from above x runs to the other side in the model's space.
                Solid.Triangle(Corner(triangle[0]), Corner(triangle[1]), Corner(triangle[2]));
        }

        int Corner(PointD point)
        {
            if (_corners.TryGetValue(point, out var known))
                return known;
            var place = new Vector2((float)point.x, (float)point.y);
            var corner = Solid.Add(new Vector3(-place.X, height(place), place.Y), Vector3.UnitY, Vector4.One, place / terrain.Size + new Vector2(0.5f));
            _corners.Add(point, corner);
            return corner;
        }
    }
}
