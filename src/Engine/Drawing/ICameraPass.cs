namespace Engine;

/// <summary>One kind of thing that cameras draw, such as the scene's meshes or the widgets.</summary>
public interface ICameraPass
{
    /// <summary>Finds and sorts what the camera sees. Runs without a window too, so that tests can read the list.</summary>
    void Collect(Camera camera);

    /// <summary>
    /// Draws what was collected; only called with a window. The camera's target is bound, its viewport set and cleared,
    /// and Rlgl's matrices are the camera's. Depth test and culling are off, blending is by straight alpha: leave it so.
    /// </summary>
    void Draw(Camera camera);
}
