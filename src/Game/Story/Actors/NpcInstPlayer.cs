/*
 * Carries out one movement order: NpcMoveTo starts the clip, turns him towards the goal and moves
 * him by a tween, whose end brings idle and the ordered facing. An order that only turns skips the
 * walk.
 */
using System.Numerics;
using Protocol.Stories;

namespace Game.Story;

/// <summary>Lets somebody in a story walk, run and turn.</summary>
public sealed class NpcInstPlayer : Component
{
    const float TurnTime = 0.5f, SkyHeight = 50, SkyDepth = 100;
    const int Runs = 0, OnlyTurns = 2;

    AnimationManager? Animation => Node.Get<AnimationManager>();

    public void NpcMoveTo(NpcMoveInst moveInst)
    {
        var (from, to) = (Node.Position, new Vector3(moveInst.x, moveInst.y, moveInst.z));
        var distance = Vector3.Distance(from, to);
        if (moveInst.moveActionType == OnlyTurns)
        {
            Animation?.PlayActoin(AnimationType.ANIM_IDLE, 1);
            TurnTo(moveInst.rotateY);
            return;
        }
        Animation?.PlayActoin(moveInst.moveActionType == Runs ? AnimationType.ANIM_RUN : AnimationType.ANIM_WALK, 1);
        var way = new Vector2(to.X - from.X, to.Z - from.Z);
        // Zero degrees looks along +Z, so a way of (1, 0) gives 90. Without a level distance he
        // keeps his facing.
        if (way != default)
            TurnTo(MathF.Atan2(way.X, way.Y) * 180 / MathF.PI);
        // Who has no speed is there at once.
        var walk = FactorTween.Begin(Node, moveInst.moveSpeed > 0 ? distance / moveInst.moveSpeed : 0, share =>
        {
            Node.Position = Vector3.Lerp(from, to, share);
            if (moveInst.isCloseToTerrain)
                UpdateHeigh();
        });
        walk.InGameTime = true;
        // A walk without duration may be over already, and then nothing would call WhenFinished.
        if (walk.Enabled)
            walk.WhenFinished = Arrive;
        else
            Arrive();

        void Arrive()
        {
            Animation?.PlayActoin(AnimationType.ANIM_IDLE, 1);
            TurnTo(moveInst.rotateY);
        }
    }

    /// <summary>Puts him on the ground, if there is any.</summary>
    public void UpdateHeigh()
    {
        // Starts at height 50 and reaches down to -50; ground outside that range isn't found.
        var down = new Ray(Node.Position with { Y = SkyHeight }, -Vector3.UnitY);
        if (Physics.Raycast(down, SkyDepth, Layers.Mask("Terrain"), out var ground))
            Node.Position = ground.Point;
    }

    /// <summary>The short way round.</summary>
    void TurnTo(float angle)
    {
        var now = Node.LocalAngles.Y;
        // From 350 to 10 the remainder of -340 is 20, so he turns on to 370 instead of back
        // through 340 degrees.
        RotationTween.Begin(Node, TurnTime, new Vector3(0, now + MathF.IEEERemainder(angle - now, 360), 0)).InGameTime = true;
    }
}
