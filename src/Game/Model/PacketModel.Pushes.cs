using Game.Net;

namespace Game.Model;

/// <content>How the backpack follows the server.</content>
public sealed partial class PacketModel : IDtoListenerExcute
{
    /// <summary>Reasons for a gain that show their own picture of it.</summary>
    static readonly HashSet<int> SilentTraces = [501, 502, 604, Known.TraceType.Moved, 1001, 1902, 2303];

    BaseDtoExcuteListener? _items, _capability;

    public event Action? OnPacketItemUpDate;

    public event Action? OnPacketCapabillityUpDate;

    /// <summary>A stack has come or changed.</summary>
    public event Action<PackItemDto>? StackChanged;

    /// <summary>A gain has brought equipment that a pet might wear.</summary>
    public event Action<PackItemDto>? EquipmentGained;

    /// <summary>Says after each change whether there is hardly any room.</summary>
    public event Action<bool>? RoomChecked;

    /// <summary>Comes before the backpack takes the change in.</summary>
    public event Action<PackItemNotify>? onPacketItemUpdateNotify;

    public Inquiry Inquiry { get; } = new();

    /// <summary>Asks for the backpack, and hears of its changes from then on.</summary>
    public void update()
    {
        ListenTo(ref _items, typeof(PackItemNotify));
        ListenTo(ref _capability, typeof(BackpackCapabillityNotify));
        Inquiry.Ask(BackpackService.getBackpack(), setDto);
    }

    public void setDto(BackpackDto dto)
    {
        _dto = dto;
        Sort(dto);
        OnPacketItemUpDate?.Invoke();
        CheckPacketFull();
    }

    public void ExcuteDto(object dto)
    {
        if (dto is PackItemNotify notify)
        {
            onPacketItemUpdateNotify?.Invoke(notify);
            updateItem(notify);
        }
        else if (dto is BackpackCapabillityNotify { newCapability: var capability } && _dto is not null)
        {
            _dto.capability = capability;
            OnPacketCapabillityUpDate?.Invoke();
            CheckPacketFull();
        }
    }

    public void updateItem(PackItemNotify notify)
    {
        if (_dto is null)
            return;
        var gains = new List<string>();
        var sum = 0;
        foreach (var stack in notify.updateItems)
        {
            var gain = Put(_dto.dtos, stack);
            sum += gain;
            gains.Add(NameOf(stack) + I18nMessagesManager.Times(gain));
            StackChanged?.Invoke(stack);
        }
        Sort(_dto);
        if (sum > 0)
            Announce(notify, gains);
        foreach (var slot in notify.deleteItems)
            if (_dto.dtos.FindIndex(stack => stack.index == slot) is >= 0 and var place)
                _dto.dtos.RemoveAt(place);
        OnPacketItemUpDate?.Invoke();
        CheckPacketFull();
    }

    void CheckPacketFull() => RoomChecked?.Invoke(FreeSlots <= FewSlots);

    void Announce(PackItemNotify notify, List<string> gains)
    {
        if (notify.traceTypeId != Known.TraceType.Moved && notify.updateItems.Find(stack => stack.item is Equipment) is { } equipment)
            EquipmentGained?.Invoke(equipment);
        if (!SilentTraces.Contains(notify.traceTypeId))
            TipManager.AddGreenTip(I18nMessagesManager.gettext("获得物品: ") + I18nMessagesManager.List(gains));
    }

    /// <returns>How many more there are now.</returns>
    static int Put(List<PackItemDto> stacks, PackItemDto stack)
    {
        var place = stacks.FindIndex(old => old.index == stack.index);
        if (place < 0)
        {
            stacks.Add(stack);
            return stack.count;
        }
        var gain = stack.count - stacks[place].count;
        stacks[place] = stack;
        return gain;
    }

    static string NameOf(PackItemDto stack) => stack.item is { } item
        ? Texts.createColorText(I18nMessagesManager.gettext(item.name), PackItemUtils.getNameColorStr(item))
        : stack.itemId.ToString();

    static void Sort(BackpackDto backpack) => backpack.dtos.Sort((left, right) => (left.itemId, left.index).CompareTo((right.itemId, right.index)));

    /// <summary>A new login begins without any listeners, a repeated one still has them.</summary>
    void ListenTo(ref BaseDtoExcuteListener? listener, Type push)
    {
        if (listener is not null)
            SocketManager.removeMessageProcessor(listener);
        listener = ListenerRegister.regDtoExcuter(push, this);
    }
}
