namespace Engine;

/// <summary>Fades the node's panel with all it holds, or else the first widget on or below the node.</summary>
[InFile("alphaTween")]
public sealed class AlphaTween : ValueTween<float>
{
    protected override float Current
    {
        get => Node.Get<Panel>()?.Alpha ?? Node.GetBelow<Widget>()?.Alpha ?? 1;
        set
        {
            if (Node.Get<Panel>() is { } panel)
                panel.Alpha = value;
            else if (Node.GetBelow<Widget>() is { } widget)
                widget.Alpha = value;
        }
    }

    public static AlphaTween Begin(SceneObject node, float duration, float to) => BeginTo<AlphaTween>(node, duration, to);

    protected override void Apply(float factor, bool isFinished) => Current = float.Lerp(From, To, factor);
}
