namespace Protocol.Stories;

/// <summary>The field of the base class's message that holds what a class adds to it.</summary>
[AttributeUsage(AttributeTargets.Class, Inherited = false)]
public sealed class PartAttribute(int number) : Attribute
{
    public int Number { get; } = number;
}
