namespace Engine;

/// <summary>
/// Leads a number of a component along a curve, as in <c>field="fillAmount" curve="0:0 0.3:1"</c>. It is the first
/// component on or below the node that has such a number.
/// </summary>
[InFile("change")]
public sealed class NumberTween : Tween
{
    Component? _target;

    public string Field { get; set; } = "";

    public Curve Curve { get; set; } = Curve.Constant(0);

    protected internal override void OnCopied() => _target = null;

    protected override void Apply(float factor, bool isFinished) =>
        AnimatedField.Set(_target ??= FindTarget(), Field, Curve.At(factor));

    Component FindTarget() =>
        Node.GetAllBelow<Component>().Find(component => component is not Tween && Member.Of(component.GetType()).ContainsKey(Field))
        ?? throw new InvalidOperationException($"Nothing here has a number \"{Field}\"");
}
