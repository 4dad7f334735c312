using System.Numerics;

namespace Engine;

/// <summary>Draws things nearer to the eye than they are, so that a body doesn't hide them. The picture stays the same.</summary>
readonly struct Nearness
{
    readonly Vector3 _eye;
    readonly float _share;

    /// <param name="metres">How much nearer.</param>
    public Nearness(Camera camera, Vector3 place, float metres)
    {
        _eye = camera.Node.Position;
        var distance = Vector3.Distance(place, _eye);
        _share = camera.Orthographic || metres == 0 ? 1 : Math.Max(camera.Near, distance - metres) / Math.Max(camera.Near, distance);
    }

    public Vector3 Of(Vector3 place) => _eye + (place - _eye) * _share;
}
