using Game.Model;

namespace Game.Features.Forging;

/// <summary>A line of text with a picture before it.</summary>
public class TextImageItem : Component
{
    [FromFile] public Label _label;
    [FromFile] public Sprite _sprite;

    /// <summary>Shows a hidden property of a piece, once it is known.</summary>
    /// <returns>False when it isn't.</returns>
    public bool Show(Equipment? equip, ExtraPropertyDto? extra, int nimbus)
    {
        if (equip is null || extra?.property is not { } property)
        {
            _label.Text = I18nMessagesManager.gettext("[7E7E7E]未鉴定[-]");
            return false;
        }
        var colour = "FFFFFF";
        var value = EquipmentValues.getAdditionValueString(equip, extra, nimbus, ref colour, out var max);
        _label.Text = ForgeText.Fill("[{0}]{1}+{2}  (最高{3})[-]", colour, I18nMessagesManager.gettext(property.name), value, max);
        return true;
    }
}
