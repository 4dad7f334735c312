using Game.Goods;
using Game.Model;

namespace Game.Features.Forging;

/// <summary>Base of the panes that work on one piece.</summary>
public abstract class AnvilPane : IntensifyBaseController
{
    [FromFile] public Anvil Anvil;

    /// <summary>What has been found of the properties that the piece hides.</summary>
    protected List<ExtraPropertyDto> KnownProperties =>
        equipmentDto?.equipmentExtraDto?.extraPropertyList.FindAll(static property => property.property is not null) ?? [];

    /// <summary>The same, and null for each one that is still hidden.</summary>
    protected List<ExtraPropertyDto?> AllProperties
    {
        get
        {
            List<ExtraPropertyDto?> properties = [.. KnownProperties];
            while (properties.Count < equipmentDto?.equipment?.extraCount)
                properties.Add(null);
            return properties;
        }
    }

    protected static string ChooseCaption => I18nMessagesManager.gettext("选择\n装备");

    protected static string ChangeCaption => I18nMessagesManager.gettext("更换\n装备");

    protected override void Init()
    {
        base.Init();
        Purse.Tell(this, ShowCosts);
    }

    protected sealed override void ViewWillAppear(bool animated)
    {
        Anvil.Tapped = OpenPicker;
        SetEquipmentInfo();
    }

    protected override void Renew() => SetEquipmentInfo();

    /// <summary>Shows the piece from scratch, or that there is none.</summary>
    protected virtual void SetEquipmentInfo() => Anvil.Show(this);

    /// <summary>Tells what the next blow takes; again whenever the player has more or less, which may be after the reply.</summary>
    protected virtual void ShowCosts()
    {
    }

    protected void OpenPicker() => ProxyIntensifyItemSelectModule.Open(OnSelectItem);

    void OnSelectItem(ForgedPiece chosen)
    {
        if (IsDestroyed)
            return;
        // The list may be older than the last answer of the server.
        piece = chosen.Renewed();
        SetEquipmentInfo();
    }
}
