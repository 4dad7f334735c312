/*
 * Blends the tracks of several clips into one place for each node. A step calls Clear, then Add
 * for each running clip, then Apply, which alone touches the nodes. Add binds a clip's tracks to
 * bones the first time it sees the clip; later steps reuse them. Clips that move the same node
 * share its bone, where their shares meet.
 */
using System.Numerics;

namespace Engine;

/// <summary>The nodes that a player's clips move, and the blended places that one step gives them.</summary>
sealed class Pose(SceneObject root)
{
    readonly List<Bone> _bones = [];
    /// <summary>
    /// Compared by identity, as a record would otherwise be hashed and compared by its members in
    /// every step.
    /// </summary>
    readonly Dictionary<AnimationClip, (NodeTrack Track, Bone Bone)[]> _bound = new(ReferenceEqualityComparer.Instance);

    /// <summary>
    /// The old places may stay: the first share above 0 gets part 1 and replaces them.
    /// </summary>
    public void Clear()
    {
        foreach (var bone in _bones)
            bone.Weight = Vector3.Zero;
    }

    /// <summary>Mixes a clip's pose in; shares of several clips need not add up to 1.</summary>
    public void Add(AnimationClip clip, float time, float weight)
    {
        foreach (var (track, bone) in Bind(clip))
            bone.Mix(track, time, weight);
    }

    public void Apply()
    {
        foreach (var bone in _bones)
            bone.Apply();
    }

    (NodeTrack, Bone)[] Bind(AnimationClip clip)
    {
        if (_bound.TryGetValue(clip, out var bound))
            return bound;
        // Tracks without a node are dropped, and the result is kept, so a node added later isn't
        // found for this clip.
        bound = [.. from track in clip.Tracks let bone = BoneOf(track.Node) where bone is not null select (track, bone)];
        _bound.Add(clip, bound);
        return bound;
    }

    Bone? BoneOf(string name)
    {
        var bone = _bones.Find(known => known.Node.Name == name);
        if (bone is null && root.FindBelow(name) is { } node)
            _bones.Add(bone = new Bone(node));
        return bone;
    }

    sealed class Bone(SceneObject node)
    {
        Vector3 _position, _scale;
        Quaternion _rotation;

        public SceneObject Node => node;

        /// <summary>What has been mixed in so far for position, rotation and scale.</summary>
        public Vector3 Weight;

        public void Mix(NodeTrack track, float time, float weight)
        {
            if (track.Position is { } positions)
            {
                var (before, after, share) = positions.Around(time);
                _position = Vector3.Lerp(_position, Vector3.Lerp(before, after, share), Part(ref Weight.X, weight));
            }
            if (track.Rotation is { } rotations)
            {
                var (before, after, share) = rotations.Around(time);
                var turn = Quaternion.Lerp(before, after, share);
                var part = Part(ref Weight.Y, weight);
                // Lerp normalizes, so a first clip of weight 0 can turn an empty rotation into
                // NaN. Part 1 therefore takes the new turn outright instead of mixing from the old
                // one.
                _rotation = part >= 1 ? turn : Quaternion.Lerp(_rotation, turn, part);
            }
            if (track.Scale is { } scales)
            {
                var (before, after, share) = scales.Around(time);
                _scale = Vector3.Lerp(_scale, Vector3.Lerp(before, after, share), Part(ref Weight.Z, weight));
            }
        }

        public void Apply()
        {
            // A part that got no share keeps what the node has.
            if (Weight.X > 0)
                node.LocalPosition = _position;
            if (Weight.Y > 0)
                node.LocalRotation = _rotation;
            if (Weight.Z > 0)
                node.LocalScale = _scale;
        }

        static float Part(ref float sum, float weight)
        {
            // Makes a running average: weights 1, 1 and 2 give parts 1, 1/2 and 1/2, so the clips
            // count 1/4, 1/4 and 1/2. A sum of 0 would divide 0 by 0.
            sum += weight;
            return sum > 0 ? weight / sum : 0;
        }
    }
}
