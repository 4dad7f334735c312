using System.Numerics;

namespace Game.Fx;

/// <summary>Emits petals that look where they fly, and spin about that way.</summary>
public sealed class MeshEmitterFacing : MeshPetals
{
    /// <summary>The size at birth, in the middle of life and at its end.</summary>
    public float _sclStart = 1, _sclMiddle = 1, _sclEnd = 1;

    /// <summary>In degrees, and degrees a second.</summary>
    public float _minRot, _maxRot, _minRotSpeed, _maxRotSpeed;

    /// <summary>The turn that brings one direction to another, the short way.</summary>
    public static Matrix4x4 buildRotFromTo(Vector3 from, Vector3 to) => Matrix4x4.CreateFromQuaternion(Turn(from, to));

    protected override Petal Create()
    {
        var petal = Begin();
        petal.scl = new Vector3(_sclStart);
        petal.rot.Z = Between(_minRot, _maxRot);
        petal.rotSpd.Z = Between(_minRotSpeed, _maxRotSpeed);
        return petal;
    }

    protected override void Change(ref Petal petal, float delta)
    {
        var (isPastMiddle, share) = Advance(ref petal, delta);
        petal.scl = new Vector3(isPastMiddle ? float.Lerp(_sclMiddle, _sclEnd, share) : float.Lerp(_sclStart, _sclMiddle, share));
    }

    protected override Matrix4x4 PlaceOf(in Petal petal) =>
        Place(petal, Turn(Vector3.UnitZ, petal.spd + petal.spd2) * SceneObject.FromAngles(petal.rot));

    static Quaternion Turn(Vector3 from, Vector3 to)
    {
        var lengths = from.Length() * to.Length();
        if (lengths <= 1e-5f)
            return Quaternion.Identity;
        var axis = Vector3.Cross(from, to);
        var cosine = Vector3.Dot(from, to) / lengths;
        if (axis.Length() <= 1e-5f * lengths)
        {
            // Any axis across will do to look the other way.
            axis = Vector3.Cross(from, MathF.Abs(from.Y) < MathF.Abs(from.X) ? Vector3.UnitY : Vector3.UnitX);
        }
        return Quaternion.CreateFromAxisAngle(Vector3.Normalize(axis), MathF.Acos(Math.Clamp(cosine, -1, 1)));
    }
}
