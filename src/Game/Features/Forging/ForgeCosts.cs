using Game.Model;
using Game.UI;

namespace Game.Features.Forging;

/// <summary>What the next blow takes.</summary>
/// <param name="Silver">On top of the items.</param>
public readonly record struct ForgeNeed(int ItemId, int Count, int Silver)
{
    public QVItem? Item => DataCache.getDtoByCls<GeneralItem>(ItemId) as QVItem;

    public string Name => I18nMessagesManager.gettext(DataCache.getDtoByCls<GeneralItem>(ItemId)?.name) ?? "";

    /// <summary>The price of the items.</summary>
    public int Gold => (Item?.buyPrice ?? 0) * Count;
}

/// <summary>Tells what the work costs. The player may pay with gold in place of the items.</summary>
public sealed class ForgeCosts : Component
{
    [FromFile] public CheckBox _useCrashCheckbox;
    [FromFile] public Label _itemLabel;
    [FromFile] public Label _silverLabel;
    [FromFile] public Label _goldLabel;

    /// <summary>Of the items.</summary>
    [FromFile] public Sprite Icon;

    public bool isUseCrash => _useCrashCheckbox.IsTicked;

    public ForgeNeed Need { get; set; }

    /// <summary>Whether the player has all of it; he is told what he lacks.</summary>
    /// <param name="tell">Says that items are missing, and gets how many.</param>
    public bool IsCovered(Func<int, string> tell)
    {
        var missing = Need.Count - PacketModel.Instance.getPropNumByID(Need.ItemId);
        if (!isUseCrash && missing > 0)
        {
            TipManager.AddRedTip(tell(missing));
            return false;
        }
        return AppUtils.CheckSilverPass(Need.Silver) && GoldCheck.Covers(isUseCrash ? Need.Gold : 0, I18nMessagesManager.gettext("元宝不足，请先充值"));
    }

    /// <summary>How many of the items the player has, and needs.</summary>
    public string Stock => AppUtils.StockText(PacketModel.Instance.getPropNumByID(Need.ItemId), Need.Count);

    public string Silver => AppUtils.PriceText(Need.Silver, PlayerModel.Instance.GetWealth().silver);

    public string Gold => AppUtils.PriceText(Need.Gold, PlayerModel.Instance.GetWealth().gold);

    /// <summary>With the usual words for the money.</summary>
    public void Show(string item) => Show(
        item, ForgeText.Fill("[549686]需铜贝:[-] {0}", Silver), isUseCrash ? ForgeText.Fill("[549686]需元宝:[-] {0}", Gold) : "");

    /// <summary>What is "" takes no row.</summary>
    public void Show(string item, string silver, string gold)
    {
        Icon.Node.GetOrAdd<IconAtlasSprite>().UpdateIcon(Need.Item?.icon);
        Show(_itemLabel, item);
        Show(_silverLabel, silver);
        Show(_goldLabel, gold);
    }

    static void Show(Label label, string text)
    {
        label.Text = text;
        label.Node.Parent!.Active = text != "";
    }
}
