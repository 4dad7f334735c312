/*
 * Shows one piece with its description and up to three buttons. UpdateView refills the window for
 * each piece and replaces the callbacks of the one before. Taking off and changing are handed to
 * the opener, while intensifying is handled here, by opening the forging window for the pet.
 */
using System.Numerics;
using Game.Features.MainWindow;
using Game.Goods;
using Game.UI;

namespace Game.Features.Pets;

/// <summary>Explains one piece of equipment or clothing. Whoever opened it does what its buttons ask for.</summary>
public sealed class PetEquipmentExplain : Component
{
    /// <summary>
    /// The change button's own position, taken in OnCreated before UpdateView can move the button.
    /// </summary>
    Vector3 _changePlace;
    PackItemDto? mPackItemDto;
    PetDto? _petDto;
    ItemCell? _itemCell;
    Action<PackItemDto>? mTakeOffCallBack, mChangeCallBack;
    Action? mCloseViewCallBack;
    bool mTakeOffRequesting;

    [FromFile] public Label _explainLbl;
    [FromFile] public ScrollView _explainView;
    [FromFile] public Label _takeOffLbl;
    [FromFile] public Label _changeBtnLbl;
    [FromFile] public SceneObject _intensifyBtn;
    [FromFile] public SceneObject _itemCellPanel;

    /// <summary>
    /// The button is found as the parent of its label, so the label must stay a direct child of it
    /// in the layout.
    /// </summary>
    SceneObject TakeOffButton => _takeOffLbl.Node.Parent!;

    SceneObject ChangeButton => _changeBtnLbl.Node.Parent!;

    public void UpdateView(
        PackItemDto packItemDto_, Action<PackItemDto>? takeoffCallBack_, Action<PackItemDto>? changeCallBack_, Action<PackItemDto>? intentfiyCallBack_,
        Action? closeViewCallBack_, string? takeoffStr_, string? changeStr_, PetDto? petDto_, bool hideAllBtn_)
    {
        // The same window can serve another piece, whose take-off button must work again.
        mTakeOffRequesting = false;
        (mPackItemDto, _petDto) = (packItemDto_, petDto_);
        mTakeOffCallBack = takeoffCallBack_;
        mChangeCallBack = changeCallBack_;
        mCloseViewCallBack = closeViewCallBack_;
        _takeOffLbl.Text = takeoffStr_ ?? I18nMessagesManager.gettext("脱掉");
        _changeBtnLbl.Text = changeStr_ ?? I18nMessagesManager.gettext("更换");
        var isClothing = packItemDto_.item is DressProp;
        TakeOffButton.Active = ChangeButton.Active = !hideAllBtn_;
        // Clothes can't be forged.
        _intensifyBtn.Active = !hideAllBtn_ && !isClothing;
        // For clothes the change button fills the gap left by the hidden intensify button. For
        // other pieces its own position is restored, since an earlier piece may have moved it.
        ChangeButton.LocalPosition = isClothing ? _intensifyBtn.LocalPosition : _changePlace;
        // The cell is made once and then reused. If none could be made, the description is still
        // shown.
        _itemCell ??= ItemCell.Make(_itemCellPanel);
        _itemCell?.setData(packItemDto_);
        ItemTipManager.Instance.showItem(packItemDto_, _explainLbl, petDto_);
        _explainView.Reset();
    }

    protected override void OnCreated() => _changePlace = ChangeButton.LocalPosition;

    void OnClikcTakeOff()
    {
        if (mTakeOffRequesting || mTakeOffCallBack is null || mPackItemDto is null)
            return;
        // Set before the callback, so a second click can't ask for the same piece twice.
        mTakeOffRequesting = true;
        mTakeOffCallBack(mPackItemDto);
        ProxyEquipmentExpainPanel.CloseExplainPanel();
    }

    /// <summary>The window stays open until the opener has changed the piece.</summary>
    void OnClickChange()
    {
        if (mPackItemDto is not null)
            mChangeCallBack?.Invoke(mPackItemDto);
    }

    void OnIntensifyButtonClicked()
    {
        // When the function isn't open yet, the player only gets the tip and the window stays as
        // it is.
        if (!FunctionPermissionConst.intensify(false))
        {
            TipManager.AddRedTip(I18nMessagesManager.gettext("等级不够,不能进行强化"));
            return;
        }
        if (_petDto is not { } pet)
            return;
        ProxyEquipmentExpainPanel.CloseExplainPanel();
        ProxyMainModule.OpenIntensifyEquip(new(pet, mPackItemDto?.extra as EquipmentDto));
    }

    void OnClickCloseEQ()
    {
        ProxyEquipmentExpainPanel.CloseExplainPanel();
        // Only this way out runs the callback; taking off and intensifying close the window
        // without it.
        mCloseViewCallBack?.Invoke();
    }
}
