/*
 * Works out where a figure's bones are at one moment of a gesture and keeps one matrix for each
 * moving bone. The constructor builds the gesture's clip and chains its first or last keys from
 * parent to child. PlaceOf and Move then only read the matrices, to carry points and skinned
 * corners out of the rest pose.
 */
using System.Numerics;
using ContentBuilder.Shapes;

namespace ContentBuilder.Bodies;

/// <summary>Where a figure's body is at the beginning or at the end of a gesture, for those who are painted without bones.</summary>
class Posed
{
    readonly Skeleton _skeleton;
    readonly Matrix4x4[] _bones;

    public Posed(Figure figure, Gesture gesture, bool atEnd)
    {
        _skeleton = figure.Skeleton;
        var tracks = gesture.For(figure).Tracks.ToDictionary(static track => track.Bone);
        var places = new Dictionary<string, Matrix4x4>();
        foreach (var bone in _skeleton.Bones.Where(static bone => !bone.IsMount))
        {
            var track = tracks[bone.Name];
            var place = Matrix4x4.CreateScale(Key(track.Sizes, Vector3.One)) * Matrix4x4.CreateFromQuaternion(Key(track.Turns, Quaternion.Identity))
                * Matrix4x4.CreateTranslation(_skeleton.Offset(bone) + Key(track.Moves, Vector3.Zero));
            // Vectors are rows, so the bone's own place stands left of its parent's. A parent
            // listed after its child would make this lookup throw.
            places.Add(bone.Name, bone.Parent is null ? place : place * places[bone.Parent]);
        }
        // Brings the bone's rest place to the origin first, so that turns and sizes work around
        // the joint.
        _bones = [.. _skeleton.Moving.Select(name => Matrix4x4.CreateTranslation(-_skeleton.At(name)) * places[name])];

        T Key<T>(Dictionary<float, T> keys, T rest) => keys.Count == 0 ? rest : keys[atEnd ? keys.Keys.Max() : keys.Keys.Min()];
    }

    /// <summary>A point that a bone carries.</summary>
    public Vector3 PlaceOf(string bone, Vector3 point) => Vector3.Transform(point, _bones[_skeleton[bone]]);

    public Corner Move(in Corner corner)
    {
        // FirstShare weighs the first bone: at 1 the second has no say, at 0.5 both count alike.
        var (first, second, share) = (_bones[corner.Bones.First], _bones[corner.Bones.Second], corner.Bones.FirstShare);
        return corner with
        {
            Position = Vector3.Lerp(Vector3.Transform(corner.Position, second), Vector3.Transform(corner.Position, first), share),
            Normal = Vector3.Normalize(Vector3.Lerp(Vector3.TransformNormal(corner.Normal, second), Vector3.TransformNormal(corner.Normal, first), share)),
        };
    }
}
