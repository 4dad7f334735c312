using System.Numerics;
using Game.Assets;
using Game.Goods;
using Game.Model;
using Game.UI;

namespace Game.Features.Forging;

/// <summary>The piece that is being forged, on its card. A tap on it chooses another one.</summary>
public sealed class Anvil : Component
{
    const string ResultEffect = "Prefabs/Module/MainView/TabView/TabIntensifyContent/Eff_UI_intensify_004_1";

    static readonly Vector3 EffectPlace = new(0, 0, -3);

    ItemCell? mItemCell;
    SceneObject? mResultParticleInstance;

    [FromFile] public Label _equipmentNameLabel;
    [FromFile] public SceneObject _equipmentItemPos;

    /// <summary>Asks for a piece.</summary>
    [FromFile] public SceneObject _addItemSprite;

    /// <summary>Light on the metal, while there is something to do.</summary>
    [FromFile] public SceneObject Glow;

    public Action? Tapped { get; set; }

    /// <summary>Shows the piece of a pane, or that there is none.</summary>
    public void Show(IntensifyBaseController pane)
    {
        var item = PackItemUtils.getPackitemDto(pane.equipmentDto);
        _addItemSprite.Active = item is null;
        mItemCell?.setData(item, _ => Tapped?.Invoke());
        _equipmentNameLabel.Node.Parent!.Active = item is not null;
        if (item?.item is not { } row)
            return;
        _equipmentNameLabel.Text = $"{pane.EquipmentTypeName} - {I18nMessagesManager.gettext(row.name)}";
        _equipmentNameLabel.Colour = PackItemUtils.GetColorByItemQuality(row.quality);
    }

    /// <summary>Lets the sparks of a blow fly.</summary>
    public void ShowResultParticle(bool hasFailed = false)
    {
        AudioManager.Instance.PlayTune(hasFailed ? Tunes.Cracked : Tunes.Forged);
        if (mResultParticleInstance is not null)
            AppUtils.PlayShurikenParticle(mResultParticleInstance);
        else if (ResourcePoolManager.Instance.SpawnUIPrefab(ResultEffect) is { } template)
        {
            mResultParticleInstance = _equipmentItemPos.AddChild(template);
            mResultParticleInstance.LocalPosition = EffectPlace;
        }
    }

    protected override void OnCreated() => mItemCell = ItemCell.Make(_equipmentItemPos);
}
