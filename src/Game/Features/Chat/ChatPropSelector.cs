using System.Globalization;
using Game.Assets;
using Game.Model;

namespace Game.Features.Chat;

/// <summary>Lets the player choose what he shows of his backpack.</summary>
public sealed class ChatPropSelector : Component
{
    [FromFile] public Grid parentGridObject;

    /// <summary>Gets the id of the kind of item, or of this very piece of equipment; and whether it is an item.</summary>
    public Action<string, bool>? onSelect { get; set; }

    public Action? onCancel { get; set; }

    public void RaiseSelect(string playerItemid, bool isProp) => onSelect?.Invoke(playerItemid, isProp);

    public void RaiseCancel() => onCancel?.Invoke();

    protected override void OnStart()
    {
        if (ResourcePoolManager.Instance.SpawnUIPrefab(PropCell.Template) is not { } template)
            return;
        foreach (var stack in PacketModel.Instance.getData() ?? [])
            if (stack.item is not (null or Props { showable: false }))
                parentGridObject.Node.AddChild(template).Get<PropCell>()?.SetData(stack, OnItemChosen);
        parentGridObject.IsFlagged = true;
    }

    void OnItemChosen(PackItemDto stack)
    {
        if (stack.extra is EquipmentDto)
            RaiseSelect(stack.uniqueId, false);
        else
            RaiseSelect(stack.itemId.ToString(CultureInfo.InvariantCulture), true);
    }
}
