/*
 * Shows one growth tool as a list entry: picture, description, multiplier, quality sprite and VIP
 * mark. SetData fills all of it from a PetGrowthTool and keeps that tool in mPetGrowthTool for
 * whoever reads the entry later.
 */
using System.Globalization;
using Game.Assets;
using Game.UI;

namespace Game.Features.Pets;

/// <summary>A thing that helps a pet to grow, one of several to choose from.</summary>
public sealed class PetGrowthToolItem : Component
{
    /// <summary>
    /// rateMulit counts in ten-thousandths, so this is a multiplier of one.
    /// </summary>
    const int Whole = 10000;

    [FromFile] public TextureWidget toolView;
    [FromFile] public Sprite checkSprite;
    [FromFile] public SceneObject vipSprite;
    [FromFile] public Label label;
    [FromFile] public Label multipleLabel;

    public PetGrowthTool? mPetGrowthTool { get; private set; }

    public void SetData(PetGrowthTool tool)
    {
        mPetGrowthTool = tool;
        toolView.Texture = ReadToolTexture(tool.id);
        label.Text = I18nMessagesManager.gettext(tool.desc);
        label.Colour = multipleLabel.Colour = ColourOf(tool.id);
        // Whole multiples are shown without a decimal, others with one: 20000 gives 2倍, 15000
        // gives 1.5倍.
        multipleLabel.Text = tool.rateMulit % Whole == 0
            ? I18nMessagesManager.gettext("{0}倍").Replace("{0}", (tool.rateMulit / Whole).ToString(CultureInfo.InvariantCulture))
            : I18nMessagesManager.gettext("{0:F1}倍").Replace("{0:F1}", ((float)tool.rateMulit / Whole).ToString("F1", CultureInfo.InvariantCulture));
        checkSprite.SpriteName = "ItemQuality_" + AppUtils.GetPetGrowQualityByIndex(tool.id - 1).ToString(CultureInfo.InvariantCulture);
        vipSprite.Active = tool.vip;
    }

    /// <summary>
    /// Tool ids count from 1 while the helper takes an index from 0, hence the step back by one.
    /// </summary>
    public static Colour ColourOf(int toolId) => AppUtils.GetPetGrowItemColorByIndex(toolId - 1);

    static Texture? ReadToolTexture(int toolId) => ResourceLoader.Load<Texture>("ArtResources/Images/PetGrowthTool/" + toolId.ToString(CultureInfo.InvariantCulture));
}
