namespace Engine;

public enum ButtonEvent { Click, Press, Release }

/// <summary>
/// Calls an operation by name when its node is clicked, pressed or released. A node may carry several, which call in
/// order; all may be changed at any time, also by the operation that is being called.
/// </summary>
public class ButtonMessage : Component
{
    /// <summary>Without one nothing is called.</summary>
    public SceneObject? Target { get; set; }

    public string Operation { get; set; } = "";

    public ButtonEvent When { get; set; }

    /// <summary>Passed in place of the clicked node.</summary>
    public object? Argument { get; set; }

    internal static void Add(SceneObject node, Call call, ButtonEvent when)
    {
        // The click itself is called so, on all components of the node: it would never end.
        if (call.Target == node && call.Operation is nameof(OnClick) or nameof(OnPress))
            throw new ArgumentException($"{call.Operation} of {node.Path} would call itself");
        node.Add(new ButtonMessage { Target = call.Target, Operation = call.Operation, Argument = call.Argument, When = when });
    }

    void OnClick() => CallOn(ButtonEvent.Click);

    void OnPress(bool isDown) => CallOn(isDown ? ButtonEvent.Press : ButtonEvent.Release);

    void CallOn(ButtonEvent happened)
    {
        if (happened == When && Enabled && Target.IsAlive() && Operation != "")
            Target.Send(Operation, Argument ?? Node);
    }
}
