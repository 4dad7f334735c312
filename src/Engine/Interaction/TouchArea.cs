using System.Numerics;

namespace Engine;

/// <summary>Gives its node a box collider; files write touch="fit" or touch="700,420".</summary>
public sealed class TouchArea : Component
{
    (Vector3, Vector3) _fitted;

    [InFile("touch")]
    public TouchSize Touch { get; set; }

    protected internal override void OnCreated() => Fit();

    /// <summary>Texts have been filled in since, but a box that code has set stays.</summary>
    protected internal override void OnStart()
    {
        if (Touch.Size is null && Node.Get<BoxCollider>() is { } box && (box.Centre, box.Size) == _fitted)
            Fit();
    }

    void Fit()
    {
        var box = Node.FitBox();
        if (Touch.Size is { } size)
        {
            var scale = Node.LocalScale;
            box.Centre = Vector3.Zero;
            box.Size = new Vector3(scale.X == 0 ? 0 : size.X / scale.X, scale.Y == 0 ? 0 : size.Y / scale.Y, 0);
        }
        _fitted = (box.Centre, box.Size);
    }
}

/// <summary>How large a touch area is, in the parent's units; null for as large as what is to be seen.</summary>
public readonly record struct TouchSize(Vector2? Size)
{
    static TouchSize() => Values.Register(text => new TouchSize(text == "fit" ? null : (Vector2)Values.Read(text, typeof(Vector2))));
}

public static class TouchAreas
{
    /// <summary>Fits the node's box collider, which is added when missing, to the widgets on and below the node.</summary>
    public static BoxCollider FitBox(this SceneObject node)
    {
        var box = node.GetOrAdd<BoxCollider>();
        var bounds = node.BoundsOfWidgets();
        (box.Centre, box.Size) = (bounds.Centre, bounds.Size);
        return box;
    }
}
