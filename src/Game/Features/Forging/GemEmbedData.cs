namespace Game.Features.Forging;

/// <summary>Where a gem is that the player moves about: in a stack of the backpack or in a hole.</summary>
sealed class GemEmbedData(int gemId) : IForgeGood
{
    const int Nowhere = -1;

    public int ItemId => gemId;

    /// <summary>The stack; null for a gem that is in a hole.</summary>
    public PackItemDto? Stack { get; private set; }

    /// <summary>The hole; -1 for a gem in the backpack.</summary>
    public int position { get; private set; } = Nowhere;

    public bool isInPackback => Stack is not null;

    public bool isInGemSlot => position != Nowhere;

    public GemEmbedData InPackback(PackItemDto stack)
    {
        (Stack, position) = (stack, Nowhere);
        return this;
    }

    public GemEmbedData InGemSlot(int hole)
    {
        (Stack, position) = (null, hole);
        return this;
    }

    public GemEmbedData Copy() => (GemEmbedData)MemberwiseClone();
}
