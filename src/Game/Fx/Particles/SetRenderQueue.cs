namespace Game.Fx;

/// <summary>Draws an effect earlier or later than its shaders ask for.</summary>
public sealed class SetRenderQueue : Component
{
    public int mRendererQueue;

    List<Renderer> _renderers = [];

    protected override void OnStart() => _renderers = Node.GetAllBelow<Renderer>(withInactive: false);

    protected override void OnUpdate()
    {
        foreach (var renderer in _renderers)
            if (renderer.IsAlive())
                foreach (var material in renderer.Materials)
                    material.RenderQueue = material.Shader.Queue + mRendererQueue;
    }
}
