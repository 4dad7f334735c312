using System.Numerics;

namespace Engine;

/// <summary>A box that turns with its node and grows with its scale.</summary>
public sealed class BoxCollider : Collider
{
    TurnedBox _box;
    int _moveCount = -1;

    /// <summary>In the node's own space, like <see cref="Size"/>.</summary>
    public Vector3 Centre { get; set { field = value; _moveCount = -1; } }

    public Vector3 Size { get; set { field = value; _moveCount = -1; } } = Vector3.One;

    /// <summary>Reports when the hero enters and leaves; rays hit it all the same.</summary>
    public bool IsTrigger { get; set; }

    /// <summary>The box as it stands in the world.</summary>
    public TurnedBox Box
    {
        get
        {
            var world = Node.World;
            if (_moveCount != Node.MoveCount)
            {
                _box = new TurnedBox(Vector3.Transform(Centre, world), Node.Rotation, Vector3.Abs(Size * Node.WorldScale) / 2);
                _moveCount = Node.MoveCount;
            }
            return _box;
        }
    }

    public bool Contains(Vector3 point) => Box.Contains(point);

    public override bool Raycast(in Ray ray, ref float distance) => Box.Raycast(ray, ref distance);

    protected internal override void OnCopied() => _moveCount = -1;
}
