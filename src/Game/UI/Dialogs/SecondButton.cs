namespace Game.UI;

/// <summary>What the second button of a question does, beside closing it. Without more it only leaves.</summary>
public readonly record struct SecondButton
{
    /// <summary>It is a choice like the first one, and so Escape doesn't press it.</summary>
    public bool IsChoice { get; private init; }

    /// <summary>It is the red one in place of the first.</summary>
    public bool StandsOut { get; private init; }

    public Action? Run { get; private init; }

    /// <summary>The player turns down what he is asked; Escape does the same.</summary>
    public static SecondButton Leaves(Action run) => new() { Run = run };

    /// <summary>The player is to decide between two things, and can't overlook the question.</summary>
    public static SecondButton Acts(Action run) => new() { Run = run, IsChoice = true };

    /// <summary>The same, and this is what most players want to do now.</summary>
    public static SecondButton Leads(Action run) => new() { Run = run, IsChoice = true, StandsOut = true };
}
