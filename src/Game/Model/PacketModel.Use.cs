namespace Game.Model;

/// <content>Each item says by the id of its logic what happens when it is used.</content>
public sealed partial class PacketModel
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

    PropUseLogic LogicOf(Props item) => _useLogics.GetValueOrDefault(item.logicId, _defPropUseLogic);
}
