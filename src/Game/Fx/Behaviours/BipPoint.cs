namespace Game.Fx;

/// <summary>Holds a model by one of its points to a point of another model, as a rider to his saddle.</summary>
public sealed class BipPoint : Component
{
    /// <summary>Where the model can be held.</summary>
    public SceneObject? wingPoint, riderPoint;

    /// <summary>What holds it there; a rider's place goes before a wing's.</summary>
    public SceneObject? wingBindTrans, riderBindTrans;

    protected override void OnUpdate()
    {
        Bind(wingPoint, wingBindTrans);
        Bind(riderPoint, riderBindTrans);
    }

    void Bind(SceneObject? point, SceneObject? holder)
    {
        if (!holder.IsAlive() || !point.IsAlive())
            return;
        Node.Rotation = holder.Rotation;
        Node.Position += holder.Position - point.Position;
    }
}
