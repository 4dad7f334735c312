namespace Engine;

/// <summary>
/// An operation to call by name on a node's components, as screen files write it. Code may change the target, the
/// name and the argument at any time; without a target or an operation nothing happens.
/// </summary>
public sealed class Call : IComponentPart
{
    public Call()
    {
    }

    public Call(SceneObject? target, string operation, object? argument = null)
    {
        Target = target;
        Operation = operation;
        Argument = argument;
    }

    public SceneObject? Target { get; set; }

    public string Operation { get; set; } = "";

    /// <summary>Passed in place of what the caller would pass.</summary>
    public object? Argument { get; set; }

    public void Run(object? argument = null)
    {
        if (Target.IsAlive() && Operation != "")
            Target.Send(Operation, Argument ?? argument);
    }
}
