/*
 * Rebuilds the mesh at each Draw with two corners per point, one on either side of the path, and a
 * quad between neighbouring pairs; fewer than two points leave it empty.
 */
using System.Numerics;

namespace Game.Battle;

/// <summary>A band that lies flat over the ground, with its picture once from end to end.</summary>
public sealed class BattleArrow : Component
{
    public WorldMesh Band => Node.GetOrAdd<WorldMesh>();

    public void Draw(ReadOnlySpan<Vector3> points, float width)
    {
        var mesh = Band.Mesh;
        mesh.Clear();
        if (points.Length < 2)
            return;
        for (var i = 0; i < points.Length; i++)
        {
            var way = i == 0 ? points[1] - points[0] : points[i] - points[i - 1];
            var side = Vector3.Cross(Vector3.UnitY, way);
            // Half the width goes to either side. The lower bound keeps two equal points from
            // causing a division by zero; the band has no width there.
            side *= width / 2 / Math.Max(side.Length(), 1e-6f);
            var along = i / (points.Length - 1f);
            mesh.Add(points[i] - side, new Vector2(along, 0), Tint.White);
            mesh.Add(points[i] + side, new Vector2(along, 1), Tint.White);
            if (i > 0)
                mesh.AddQuad(2 * i - 2, 2 * i - 1, 2 * i + 1, 2 * i);
        }
        mesh.RecalculateBounds();
    }
}
