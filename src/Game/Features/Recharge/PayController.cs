/*
 * Offers packages of gold and starts the payment for the one tapped. Open fills the cells and
 * remembers the largest package; it needs the list that OnCreated makes. A tap goes from
 * PayItemCell back to pay, and the button for the largest package takes the same way. There the
 * frame moves to the package before its price and id go to ServiceProviderManager, whose result is
 * not awaited here.
 */
using System.Globalization;
using Game.Platform;
using Game.UI;

namespace Game.Features.Recharge;

/// <summary>Gold for money: up to six packages, and the largest once more for those who know what they want.</summary>
public sealed class PayController : Component
{
    const int MostPackages = 6;

    CellList<PayItemCell> _cellList = null!;

    PayItemVO? _maxPayItemVO;

    [FromFile] public Label adContentlbl;
    [FromFile] public Label floorContentlbl;
    [FromFile] public Grid payItemCellGroup;

    /// <summary>Names the largest package.</summary>
    [FromFile] public Label maxLbl;

    [FromFile] public Label returnRatelbl;

    /// <summary>Opens the screen from which the player has come; none when that was the main one.</summary>
    public Action? Back { get; set; }

    public void Open(PayInfoVO vo)
    {
        (adContentlbl.Text, floorContentlbl.Text) = (I18nMessagesManager.gettext(vo.adContent), I18nMessagesManager.gettext(vo.floorContent));
        returnRatelbl.Text = vo.returnRate.ToString(CultureInfo.InvariantCulture) + "%";
        List<PayItemVO> packages = [.. vo.GetBodys().Take(MostPackages)];
        // Looks only at the packages shown, so a larger seventh one does not count. Of equal sums
        // the first wins, and an empty list gives null.
        _maxPayItemVO = packages.MaxBy(static package => package.gold);
        // The publisher may recommend another one.
        var framed = packages.Find(static package => package.isDefault) ?? _maxPayItemVO;
        // At most one recommendation counts: if two packages are marked as default, the first gets
        // the frame.
        _cellList.Fill(packages, (cell, package) => cell.SetData(package, this, package == framed));
        if (_maxPayItemVO is not null)
            maxLbl.Text = Texts.toText(I18nMessagesManager.gettext("充值{}元宝"), AppUtils.SumText(_maxPayItemVO.gold));
    }

    public void pay(PayItemVO package)
    {
        // Goes through all cells, so that the frame leaves the former package as it reaches the
        // new one.
        foreach (var cell in _cellList.Shown)
            cell.setSelect(cell.GetData() == package);
        Charge(package);
    }

    protected override void OnCreated() => _cellList = new(payItemCellGroup, "Prefabs/Module/PayModule/PayItemCell");

    /// <summary>The gold comes by itself once it is paid for.</summary>
    static void Charge(PayItemVO package) => ServiceProviderManager.Charge(package.rmb, package.commodityId ?? "", false);

    void OnPayMax()
    {
        if (_maxPayItemVO is not null)
            pay(_maxPayItemVO);
    }

    void OnClose()
    {
        // Closes this screen first, so that the earlier one opens after it has gone.
        ProxyPayModule.Close();
        Back?.Invoke();
    }
}

/// <summary>One package of gold.</summary>
public sealed class PayItemCell : Component
{
    PayController _view = null!;
    PayItemVO _vo = null!;

    /// <summary>The gold on top.</summary>
    [FromFile] public Label giftlbl;

    [FromFile] public SceneObject giftSprite;
    [FromFile] public Label goldlbl;
    [FromFile] public Label rmblbl;
    [FromFile] public SceneObject hotSprite;
    [FromFile] public Sprite iconSprite;
    [FromFile] public SceneObject selectSprite;

    /// <summary>
    /// Sets each mark both on and off, so a cell filled again keeps nothing of its former package.
    /// </summary>
    public void SetData(PayItemVO package, PayController view, bool isChosen)
    {
        (_vo, _view) = (package, view);
        goldlbl.Text = AppUtils.SumText(package.gold);
        rmblbl.Text = package.rmb.ToString(CultureInfo.InvariantCulture);
        giftSprite.Active = package.goldAddition != 0;
        giftlbl.Text = package.goldAddition == 0 ? "" : AppUtils.SumText(package.goldAddition) + I18nMessagesManager.gettext("元宝", "sum");
        hotSprite.Active = package.isHot;
        iconSprite.SpriteName = package.iconPath;
        // Has to follow the sprite's name, since the size is taken from the picture set at that
        // time.
        iconSprite.MakePixelPerfect();
        setSelect(isChosen);
    }

    public PayItemVO GetData() => _vo;

    public void setSelect(bool isSelected) => selectSprite.Active = isSelected;

    void OnClick() => _view.pay(_vo);
}
