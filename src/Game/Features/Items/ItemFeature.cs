using Game.Features.MainWindow;
using Game.Net;

namespace Game.Features.Items;

/// <summary>The backpack and the use of what lies in it.</summary>
sealed class ItemFeature : IFeature, IMainTabs
{
    /// <summary>The backpack's tabs, among those of all windows.</summary>
    const int PacketTabs = 1;

    /// <summary>The server says how goods are sorted, and with which tab the backpack opens.</summary>
    public IEnumerable<MainTab> Tabs
    {
        get
        {
            List<Tab> rows = [.. (DataCache.getArrayByClsWithoutSort<Tab>() ?? []).Where(static row => row.type == PacketTabs).OrderBy(static row => row.order)];
            var first = rows.FindLast(static row => row.order == 1);
            return rows.Select(row => PageOf(row) with { Leads = row == first });
        }
    }

    static MainTab PageOf(Tab row) => new(UITabViewController.FUN_PACKET, row.key, I18nMessagesManager.gettext(row.name),
        "TabPacketContent/PacketNavigatorContentPane");
}
