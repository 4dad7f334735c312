/*
 * Rebuilds the mesh for a camera from the live particles, with corners in world space. Axes gives
 * half the width and height of each quad as vectors, which Prepare then lengthens and narrows.
 * WorldBounds reads that same mesh, so it tells of the last Prepare.
 */
using System.Numerics;

namespace Engine;

public sealed partial class ParticleSystem
{
    Mesh _mesh = new("particles");

    public override Mesh Mesh => _mesh;

    public override Bounds WorldBounds => _mesh.Bounds;

    public override ReadOnlySpan<Vector4> Rows => WorldRows;

    float Scale => MathF.Abs(Node.WorldScale.X);

    /// <summary>
    /// One quad for each particle, turned as <see cref="Facing"/> says: as high as the particle's size, and as wide as
    /// its picture asks. On a node that is turned over from left to right, pictures and what moves in the view are too.
    /// </summary>
    internal override void Prepare(Camera camera)
    {
        _mesh.Clear();
        // Emit has already scaled the sizes of particles in the world; scaling here again would
        // count the node twice.
        var scale = InWorld ? 1 : Scale;
        var slimness = Picture is { } picture ? picture.Area.Width / picture.Area.Height : 1;
        var (centre, turn) = (Node.Position, InView ? camera.Node.Rotation : Node.Rotation);
        var near = new Nearness(camera, centre, Ahead * Scale);
        var side = Node.WorldScale.X < 0 ? -1 : 1;
        foreach (ref readonly var particle in Particles)
        {
            var place = InWorld ? particle.Position
                : InView ? centre + Vector3.Transform(particle.Position * new Vector3(side, 1, 1) * scale, turn)
                : Node.ToWorld(particle.Position);
            var size = particle.Size * Growth.At(particle.Share) * scale / 2;
            var (across, along) = Axes(particle, camera, turn, size, side);
            if (Facing == ParticleFacing.Flight && Length != 1)
            {
                // Moves the middle ahead so that the rear end stays: with Length 3 it goes 2
                // halves forward, and 3 halves back from there is the old end at -1.
                place += along * (Length - 1);
                along *= Length;
            }
            across *= slimness;
            Tint colour = Colours.At(particle.Share) * Tint;
            var first = _mesh.Add(near.Of(place - across - along), new Vector2(0, 1), colour);
            _mesh.Add(near.Of(place + across - along), new Vector2(1, 1), colour);
            _mesh.Add(near.Of(place + across + along), new Vector2(1, 0), colour);
            _mesh.Add(near.Of(place - across + along), new Vector2(0, 0), colour);
            _mesh.AddQuad(first, first + 1, first + 2, first + 3);
        }
    }

    (Vector3 Across, Vector3 Along) Axes(in Particle particle, Camera camera, Quaternion turn, float size, int side)
    {
        if (Facing == ParticleFacing.Flight)
        {
            // Takes out the scale that Emit put into the velocity, so that Stretch lengthens alike
            // on large and small nodes.
            var velocity = InWorld ? particle.Velocity / Scale : Vector3.Transform(particle.Velocity, turn);
            var speed = velocity.Length();
            if (speed > 1e-6f)
            {
                var along = velocity / speed;
                var across = Vector3.Cross(along, camera.Node.Forward);
                // Flying straight at the eye leaves no across; the lower limit then gives a width
                // of 0 instead of a division by 0.
                return (across / Math.Max(across.Length(), 1e-6f) * size, along * size * (1 + speed * Stretch));
            }
        }
        // Particles that face their flight but hardly move come here too, and turn to the camera.
        var (sine, cosine) = MathF.SinCos(particle.Turn * MathF.PI / 180);
        var (right, up) = Facing == ParticleFacing.Ground ? (Vector3.UnitX, Vector3.UnitZ) : (camera.Node.Right * side, camera.Node.Up);
        return ((right * cosine + up * sine) * size, (up * cosine - right * sine) * size);
    }
}
