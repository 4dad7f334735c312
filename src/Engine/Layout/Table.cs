using System.Numerics;

namespace Engine;

/// <summary>
/// Places children by the room that their widgets take: each column is as wide as its widest child and each row as high as
/// its highest. Children stand at the left of their column and in the middle of their row.
/// </summary>
[InFile("table")]
public sealed class Table : ChildLayout
{
    /// <summary>0 for all children side by side.</summary>
    public int Columns { get; set; } = 1;

    /// <summary>On each side of a child.</summary>
    [Length]
    public Vector2 Padding { get; set; }

    protected override void Place(List<SceneObject> children)
    {
        var columns = Columns > 0 ? Columns : Math.Max(1, children.Count);
        var bounds = children.ConvertAll(child => child.BoundsOfWidgets(Node));
        var widths = new float[columns];
        for (var i = 0; i < bounds.Count; i++)
            widths[i % columns] = Math.Max(widths[i % columns], bounds[i].Size.X);
        float top = 0;
        for (var first = 0; first < children.Count; first += columns)
        {
            var row = bounds.GetRange(first, Math.Min(columns, children.Count - first));
            var height = row.Max(static cell => cell.Size.Y);
            float left = 0;
            for (var column = 0; column < row.Count; column++)
            {
                var child = children[first + column];
                var place = child.LocalPosition;
                var cell = row[column].IsEmpty ? new Bounds(place, place) : row[column];
                child.LocalPosition = new Vector3(
                    place.X + left + Padding.X - cell.Min.X,
                    place.Y + top - Padding.Y - height / 2 - cell.Centre.Y,
                    place.Z);
                left += widths[column] + 2 * Padding.X;
            }
            top -= height + 2 * Padding.Y;
        }
    }
}
