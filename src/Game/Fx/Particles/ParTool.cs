namespace Game.Fx;

/// <summary>Stretches a beam of particles between two nodes; it goes when one of them is gone.</summary>
public sealed class ParTool : Component
{
    public List<ParticleSystem> goList = [];
    public SceneObject? from, to;

    /// <summary>The distance for which the beam was drawn.</summary>
    public float oldLength = 1;

    public void setLen(float length)
    {
        foreach (var beam in goList)
            beam.Length = length;
    }

    protected override void OnUpdate()
    {
        if (!from.IsAlive() || !to.IsAlive())
        {
            Node.Destroy();
            return;
        }
        var way = to.Position - from.Position;
        var length = way.Length();
        Node.Position = from.Position;
        // Without a length there is no direction, and nothing to measure the next one by.
        if (length <= 1e-5f)
            return;
        foreach (var beam in goList)
            beam.Length *= length / oldLength;
        oldLength = length;
        Node.LookAt(to.Position);
    }
}
