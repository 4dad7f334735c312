using System.Numerics;

namespace Engine;

/// <summary>Places children in cells of one size: the first at the node's place, the others to the right, then down.</summary>
[InFile("grid")]
public sealed class Grid : ChildLayout
{
    [InFile("cell"), Length]
    public Vector2 CellSize { get; set; } = new(200, 200);

    /// <summary>0 for any number.</summary>
    [InFile("columns")]
    public int CellsPerLine { get; set; }

    protected override void Place(List<SceneObject> children)
    {
        var columns = CellsPerLine > 0 ? CellsPerLine : int.MaxValue;
        for (var i = 0; i < children.Count; i++)
            children[i].LocalPosition = new Vector3(i % columns * CellSize.X, -(i / columns) * CellSize.Y, children[i].LocalPosition.Z);
    }
}
