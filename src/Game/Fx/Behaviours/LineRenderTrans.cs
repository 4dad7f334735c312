namespace Game.Fx;

/// <summary>Stretches lines from one node to another. The lines count their points from their own node.</summary>
public sealed class LineRenderTrans : Component
{
    public List<Line> lrList = [];
    public SceneObject? p1, p2;

    protected override void OnUpdate()
    {
        if (!p1.IsAlive() || !p2.IsAlive())
            return;
        Node.Position = p1.Position;
        foreach (var line in lrList)
        {
            if (line.PointCount < 2)
                line.PointCount = 2;
            line.SetPoint(1, p2.Position - p1.Position);
        }
    }
}
