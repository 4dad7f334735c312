using System.Globalization;
using Game.UI;

namespace Game.Goods;

/// <summary>One of the things that can be won, in a row of them.</summary>
public sealed class ShowItemPrefabController : Component
{
    /// <summary>Of the chosen one, and the seconds that it takes to get there.</summary>
    const float ChosenSize = 138f / 140, ChosenLight = 143f / 255, SelectTime = 0.3f;

    Action<ShowItemPrefabController>? _callBackSelectItem;
    Action? _callBackHideTipPanel;

    [FromFile] public Sprite icon;

    [FromFile] public Sprite quailty;

    [FromFile] public Label countLbl;

    public GeneralItem? generalItem { get; private set; }

    /// <param name="itemCount">Below 1 no number is shown.</param>
    /// <param name="callBackSelectItem">Called when it is tapped.</param>
    /// <param name="callBackHideTipPanel">Called when the row is dragged.</param>
    public void SetData(int itemId, int itemCount, Action<ShowItemPrefabController>? callBackSelectItem, Action? callBackHideTipPanel)
    {
        if (DataCache.getDtoByCls<GeneralItem>(itemId) is not { } item)
            return;
        generalItem = item;
        _callBackSelectItem = callBackSelectItem;
        _callBackHideTipPanel = callBackHideTipPanel;
        icon.Node.GetOrAdd<IconAtlasSprite>().UpdateIcon(item.icon);
        quailty.SpriteName = AppUtils.GetIconQualityName((item as QVItem)?.quality ?? 0);
        countLbl.Text = itemCount < 1 ? "" : itemCount.ToString(CultureInfo.InvariantCulture);
    }

    void OnClick() => _callBackSelectItem?.Invoke(this);

    void OnSelect(bool isChosen)
    {
        var (size, light) = isChosen ? (ChosenSize, ChosenLight) : (1, 1);
        ScaleTween.Begin(Node, isChosen ? SelectTime : 0, new(size, size, 1));
        icon.Colour = new(light, light, light);
    }

    void OnDrag(System.Numerics.Vector2 way)
    {
        InterfaceInput.Current.Selected = null;
        _callBackHideTipPanel?.Invoke();
    }
}
