using System.Numerics;
using ContentBuilder.Shapes;

namespace ContentBuilder.Bodies;

/// <summary>Keeps hands out of heads while somebody moves: some hold them high from the start, and some have large heads.</summary>
class HandRoom(Figure figure, Gesture gesture)
{
    /// <summary>From the middle of a hand to the skull when it is laid to the cheek.</summary>
    const float Least = 0.045f;

    const int Steps = 20;

    readonly Skeleton _skeleton = figure.Skeleton;
    readonly Part? _skull = figure.Parts.Select(static part => part.Part).FirstOrDefault(static part => part.IsHead);
    readonly Dictionary<string, float> _shares = [];

    /// <summary>How much a bone may do of what the gesture asks for. Only arms have to hold back.</summary>
    public float ShareOf(string bone)
    {
        if (_skull is null || bone is not ("LeftArm" or "LeftHand" or "RightArm" or "RightHand"))
            return 1;
        var side = bone.StartsWith("Left", StringComparison.Ordinal) ? "Left" : "Right";
        if (!_shares.TryGetValue(side, out var share))
            _shares.Add(side, share = Enumerable.Range(0, Steps).Select(static step => 1 - (float)step / Steps).FirstOrDefault(share => IsClear(side, share)));
        return share;
    }

    bool IsClear(string side, float share)
    {
        Vector3 shoulder = _skeleton.At(side + "Arm"), elbow = _skeleton.At(side + "Hand"), neck = _skeleton.At("Head"), hand = _skeleton.At("Held");
        if (side == "Left")
            hand.X = -hand.X;
        Matrix4x4.Invert(figure.Stretch("Head"), out var unstretched);
        var (upper, lower, head) = (RestOf(side + "Arm"), RestOf(side + "Hand"), RestOf("Head"));
        for (var frame = 0; frame < gesture.Frames; frame++)
        {
            var at = (float)gesture.Milliseconds * frame / gesture.Frames;
            // All of it as the chest sees it, which carries both.
            var place = elbow - shoulder + Vector3.Transform(hand - elbow, TurnOf(side + "Hand", lower, share));
            place = shoulder + Vector3.Transform(place, TurnOf(side + "Arm", upper, share));
            place = neck + Vector3.Transform(place - neck, Quaternion.Inverse(TurnOf("Head", head, 1)));
            if (_skull!.Distance(Vector3.Transform(place, unstretched)) < Least)
                return false;

            Quaternion TurnOf(string bone, Quaternion rest, float share) => Angles.Turn(gesture.TurnsAt(bone, at) * share) * rest;
        }
        return true;

        Quaternion RestOf(string bone) => figure.Stance!.TurnOf(_skeleton, bone, gesture.TakesArms);
    }
}
