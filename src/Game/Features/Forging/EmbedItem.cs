using Game.Goods;

namespace Game.Features.Forging;

/// <summary>A place for a gem in a piece. It is covered until the piece has that many holes.</summary>
public sealed class EmbedItem : Component
{
    [FromFile] public Sprite _foreground;
    [FromFile] public NoxStorageSlot Slot;

    public void SetEnable(bool enabled)
    {
        _foreground.Node.Active = !enabled;
        Slot.Enabled = Node.Get<BoxCollider>()!.Enabled = enabled;
    }
}
