namespace Game.Features.Forging;

/// <summary>Where a gem is that the player moves about: in a stack of the backpack or in a hole.</summary>
sealed class GemEmbedData(int gemId) : IForgeGood
{
    const int Nowhere = -1;

    public int ItemId => gemId;

    /// <summary>The stack's slot; -1 for a gem that is in a hole.</summary>
    public int packbackIndex { get; private set; } = Nowhere;

    /// <summary>The hole; -1 for a gem in the backpack.</summary>
    public int position { get; private set; } = Nowhere;

    public bool isInPackback => packbackIndex != Nowhere;

    public bool isInGemSlot => position != Nowhere;

    public GemEmbedData InPackback(int index)
    {
        (packbackIndex, position) = (index, Nowhere);
        return this;
    }

    public GemEmbedData InGemSlot(int hole)
    {
        (packbackIndex, position) = (Nowhere, hole);
        return this;
    }

    public GemEmbedData Copy() => (GemEmbedData)MemberwiseClone();
}
