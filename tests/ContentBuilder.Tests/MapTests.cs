using System.Numerics;
using ContentBuilder.Land;
using ContentBuilder.Shapes;

namespace ContentBuilder.Tests;

public class MapTests
{
    static readonly float[][] River = [[0, -20, 1.8f], [0, 20, 1.8f]];

    [Fact]
    public void People_cross_the_river_by_the_bridge_and_walk_around_houses()
    {
        var ground = WalkAmong(new() { ["bridge"] = [[0, 0]], ["house"] = [[8, 0]] });

        Assert.Equal(1, CountParts(ground));
        Assert.True(HeightAt(ground, 0, 0) > 0.5f);
        Assert.Equal(0, HeightAt(ground, 4, 0));
        Assert.Null(HeightAt(ground, 0, 5));
        Assert.Null(HeightAt(ground, 8, 0));
        Assert.Equal(2, CountParts(WalkAmong([])));
    }

    [Theory]
    [InlineData("""{ "thigns": {} }""", "thigns")]
    [InlineData("""{ "water": [[[1, 2]]] }""", "[1, 2] is not a point of water")]
    [InlineData("""{ "things": { "castle": [[1, 2]] } }""", "\"castle\" is nothing that maps can place")]
    [InlineData("""{ "things": { "pine": [[1, 2], [3]] } }""", "\"pine\", row 2")]
    [InlineData("""{ "things": { "bridge": [[0, 0]] }, "walkable": [[-9, -9], [-5, -9], [-5, 9]] }""", "bridge at 0, 0 ends where nobody can stand")]
    public void A_wrong_map_tells_what_is_wrong(string json, string message)
    {
        var file = Path.GetTempFileName();
        try
        {
            File.WriteAllText(file, json);
            Assert.Contains(message, Assert.Throws<InvalidDataException>(() => Walk(MapFile.Read(file))).Message);
        }
        finally
        {
            File.Delete(file);
        }
    }

    static SolidMesh WalkAmong(Dictionary<string, float[][]> things) =>
        Walk(new MapFile { Size = 40, Water = [River], Walkable = [[-12, -12], [12, -12], [12, 12], [-12, 12]], Things = things });

    static SolidMesh Walk(MapFile map) => Walkable.Of(map, new Terrain(map, []), Placed.All(map));

    /// <summary>Parts that have no corner in common.</summary>
    static int CountParts(SolidMesh ground)
    {
        var part = Enumerable.Range(0, ground.Corners.Count).ToArray();
        foreach (var triangle in ground.Indices.Chunk(3))
            foreach (var corner in triangle)
                part[Root(corner)] = Root(triangle[0]);
        return part.Where((root, corner) => root == corner).Count();

        int Root(int corner) => part[corner] == corner ? corner : part[corner] = Root(part[corner]);
    }

    /// <summary>x runs the other way in models.</summary>
    static float? HeightAt(SolidMesh ground, float x, float z)
    {
        var point = new Vector2(-x, z);
        foreach (var triangle in ground.Indices.Chunk(3))
        {
            var corners = triangle.Select(index => ground.Corners[index].Position).ToArray();
            var sides = Enumerable.Range(0, 3).Select(i => Side(point, corners[i], corners[(i + 1) % 3])).ToArray();
            if (sides.All(side => side <= 0))
                return (sides[1] * corners[0].Y + sides[2] * corners[1].Y + sides[0] * corners[2].Y) / sides.Sum();
        }
        return null;

        static float Side(Vector2 point, Vector3 from, Vector3 to) =>
            (to.X - from.X) * (point.Y - from.Z) - (to.Z - from.Z) * (point.X - from.X);
    }
}
