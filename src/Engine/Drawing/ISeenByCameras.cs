namespace Engine;

/// <summary>Steps that a component may have besides the usual ones. They run without a window too.</summary>
public interface ISeenByCameras
{
    /// <summary>A camera sees the node, and none did in the frame before.</summary>
    void OnBecameVisible() { }

    /// <summary>No camera sees the node any more.</summary>
    void OnBecameInvisible() { }

    /// <summary>In every frame, for each camera that is about to draw the node.</summary>
    void OnAboutToBeDrawn(Camera camera) { }
}
