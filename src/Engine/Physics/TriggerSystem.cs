namespace Engine;

/// <summary>
/// A component that hears when a capsule and a trigger box meet and part. It sits on either node and is given the other
/// one's collider. A box that goes away around the capsule reports nothing.
/// </summary>
public interface ITriggerListener
{
    void OnTriggerEnter(Collider other) { }

    void OnTriggerLeave(Collider other) { }
}

/// <summary>Finds out once a frame which capsules stand in which trigger boxes.</summary>
sealed class TriggerSystem : ComponentSystem<CapsuleCollider>
{
    readonly List<(CapsuleCollider Capsule, BoxCollider Box, bool Enters)> _changes = [];

    public override FramePhase Phase => FramePhase.Triggers;

    protected internal override void Step()
    {
        base.Step();
        // Listeners may do anything, also to the colliders that are still to be told of.
        for (var i = 0; i < _changes.Count; i++)
        {
            var (capsule, box, enters) = _changes[i];
            if (capsule.IsAlive() && box.IsAlive())
                Tell(capsule, box, enters);
            if (capsule.IsAlive() && box.IsAlive())
                Tell(box, capsule, enters);
        }
        _changes.Clear();
    }

    protected override void Step(CapsuleCollider capsule)
    {
        var inside = capsule.Inside;
        inside.RemoveAll(static box => !IsTrigger(box));
        foreach (var collider in Collider.Standing)
        {
            if (collider is not BoxCollider box || !IsTrigger(box))
                continue;
            var touches = box.Node != capsule.Node && capsule.Touches(box.Box);
            if (touches == inside.Contains(box))
                continue;
            if (touches)
                inside.Add(box);
            else
                inside.Remove(box);
            _changes.Add((capsule, box, touches));
        }
    }

    static bool IsTrigger(BoxCollider box) => box is { IsTrigger: true, IsActive: true };

    static void Tell(Collider one, Collider other, bool enters)
    {
        foreach (var component in one.Node.Components)
        {
            if (component is not ITriggerListener listener || component.IsDestroyed)
                continue;
            try
            {
                if (enters)
                    listener.OnTriggerEnter(other);
                else
                    listener.OnTriggerLeave(other);
            }
            catch (Exception error)
            {
                component.LogFailure(enters ? nameof(listener.OnTriggerEnter) : nameof(listener.OnTriggerLeave), error);
            }
        }
    }
}
