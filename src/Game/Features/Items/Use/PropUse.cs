namespace Game.Features.Items;

/// <summary>Uses what lies in the backpack. Each item says by the id of its logic what happens then.</summary>
public sealed class PropUse : IPlayerState
{
    readonly PropUseLogic _defPropUseLogic = new PackItemUserLogicDef();

    readonly Dictionary<int, PropUseLogic> _useLogics = new()
    {
        [22] = new PlayerbuffPropLogic(),
        [31] = new TreasurePropLogic(),
        [33] = new PlayerbuffPropLogic(),
        [35] = new HelpBookPropLogic(),
        [40] = new SynthesisPropLogic(),
        [43] = new SynthesisPropLogic(),
    };

    public static PropUse Instance => Lifetime.Get<PropUse>();

    /// <summary>The player uses up an item; the server has yet to agree.</summary>
    public event Action<Props>? Used;

    public void useProp(PackItemDto packItem)
    {
        if (packItem.item is Props item)
            LogicOf(item).usePropByPos(packItem, item);
    }

    /// <summary>Uses several of a stack at once.</summary>
    public void multiDoPropUse(PackItemDto packItem, int num)
    {
        if (packItem.item is Props item)
            LogicOf(item).multiUseProByPos(packItem, item, num);
    }

    internal void TellUsed(Props item) => Used?.Invoke(item);

    PropUseLogic LogicOf(Props item) => _useLogics.GetValueOrDefault(item.logicId, _defPropUseLogic);
}
