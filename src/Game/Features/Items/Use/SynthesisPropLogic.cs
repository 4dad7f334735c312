/*
 * Uses an item only when the backpack holds the materials listed in its parameters.
 * multiUseProByPos asks HasMaterials, which pairs ids and counts by position and refuses with a
 * tip at the first shortage; otherwise Apply sends the request.
 */
using Game.Model;

namespace Game.Features.Items;

/// <summary>Becomes something else together with other materials from the backpack.</summary>
sealed class SynthesisPropLogic : PropUseLogic
{
    public override void multiUseProByPos(PackItemDto stack, Props item, int count)
    {
        if (HasMaterials(item, count))
            Apply(stack, item, count);
    }

    static bool HasMaterials(Props item, int count)
    {
        (List<int> items, List<int> counts) = item.propsParam switch
        {
            PropsParam_40 needs => (needs.needItemId, needs.needItemCount),
            PropsParam_43 needs => (needs.needItemId, needs.needItemCount),
            _ => ([], []),
        };
        // Lists of unequal length cannot be paired, so nothing is checked here and the answer is
        // left to the server.
        if (items.Count != counts.Count)
            return true;
        for (var i = 0; i < items.Count; i++)
        {
            // The listed counts are for one use: 3 uses at 2 each need 6, so holding 5 is refused.
            var need = count * counts[i];
            var held = PacketModel.Instance.getPropNumByID(items[i]);
            if (held < need)
                return Refuse(string.Format(I18nMessagesManager.gettext("材料不足：需要 {0} x{1}，当前拥有 {2}"), NameOf(items[i]), need, held));
        }
        return true;
    }

    static string NameOf(int itemId) =>
        DataCache.getDtoByCls<GeneralItem>(itemId) is QVItem { name.Length: > 0 } item ? I18nMessagesManager.gettext(item.name) : itemId.ToString();
}
