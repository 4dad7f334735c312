using System.Numerics;
using Game.Fx;

namespace Game.Battle;

/// <content>Its ways over the stage.</content>
public abstract partial class PetController
{
    const float AtHome = 1e-10f, ReturnTime = 0.3f;

    /// <summary>Goes to somebody, and stops before him.</summary>
    /// <param name="target">Where he stands and looks.</param>
    /// <param name="turn">How the body leans on the way, in degrees; where it looks stays.</param>
    public void MoveTo((Vector3 Place, Vector3 Forward) target, float distance, string animation, float time, Vector3 turn)
    {
        Node.LookAt(target.Place);
        Node.LocalAngles = turn with { Y = Node.LocalAngles.Y };
        PlayAnimation(animation);
        Go(target.Place + target.Forward * distance, time).WhenFinished = () =>
        {
            Node.Rotation = SceneObject.FromAngles(originRotation);
            // Who strikes one of his own side turns round to him.
            if (distance > 0 && Vector3.Dot(Node.Forward, target.Forward) > 0)
                Node.LookAt(target.Place);
            PlayAnimation("idle");
            actionEnd?.Invoke("move");
        };
    }

    /// <summary>Goes back to its place.</summary>
    public void GoBack(float time, Vector3 turn, string animation, bool isStep)
    {
        PlayAnimation(animation);
        Node.Rotation = SceneObject.FromAngles(originRotation + turn);
        Go(originPosition, time).WhenFinished = () =>
        {
            if (isStep)
                actionEnd?.Invoke("moveback");
        };
    }

    public void ReturnToOrigin()
    {
        if ((Node.Position - originPosition).LengthSquared() >= AtHome)
            GoBack(ReturnTime, Vector3.Zero, "run", isStep: false);
    }

    /// <summary>It stands at its place at once, and whatever it was about is over.</summary>
    public void ResetPlace()
    {
        CancelCalls(nameof(EndStep));
        CancelCalls(nameof(PlayIdleAnimation));
        Node.StopMotions();
        // A ribbon that is still being drawn would follow it home, across the stage.
        foreach (var ribbon in Node.GetAllBelow<MeleeWeaponTrail>())
            ribbon.StopTrail();
        _shadows?.StopGenerate();
        (Node.Position, Node.Rotation) = (originPosition, SceneObject.FromAngles(originRotation));
    }

    /// <param name="direction">0 up, 1 down, 2 forward, 3 back.</param>
    protected void BodyShift(float distance, float time, int direction)
    {
        var way = direction switch { 0 => Node.Up, 1 => -Node.Up, 2 => Node.Forward, 3 => -Node.Forward, _ => Vector3.Zero } * distance;
        if (time <= 0)
            Node.Position += way;
        else if (way != Vector3.Zero)
            Go(Node.Position + way, time);
    }

    MoveMotion Go(Vector3 goal, float time)
    {
        var motion = Node.MoveTo(goal, time);
        motion.Easing = Easing.Linear;
        return motion;
    }
}
