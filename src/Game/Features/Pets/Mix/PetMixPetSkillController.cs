/*
 * Explains skills in a popup: a row of icons joined by arrows, with the text of the selected one
 * below. Both Show overloads start with Open, which builds the chain once and wipes what the last
 * call left. They then fill the chain, with a whole series or with one trick in its first place,
 * and select the first item. Select is also handed to the items as their callback, so the first
 * choice and later ones take the same path.
 */
using System.Globalization;
using System.Numerics;

namespace Game.Features.Pets;

/// <summary>A popup that explains the skills of a series, or one trick.</summary>
public sealed class PetMixPetSkillController : Component
{
    /// <summary>The chain has five skills to a row, closer together than elsewhere.</summary>
    const int Pitch = 88;

    const float ItemScale = 0.8f, NameWidth = 104;

    /// <summary>
    /// The negative width mirrors the arrow, for the second row runs from right to left.
    /// </summary>
    static readonly Vector3 ArrowSize = new(24, 20, 1), ArrowBackSize = new(-24, 20, 1);

    SkillChain? _chain;
    SkillItemInfo? oldSkillItemInfo;

    [FromFile] public SceneObject skillItemTable;
    [FromFile] public SceneObject skillArrowTable;
    [FromFile] public Label skillName;
    [FromFile] public Label skillDescribeLbl;
    [FromFile] public Label needSkillPointLbl;

    public void Show(SkillSeriesDto dto)
    {
        var chain = Open();
        skillName.Text = I18nMessagesManager.gettext(dto.skillSeries?.name) ?? "";
        // Nothing is selected when the chain shows no items, and the texts stay as empty as Open
        // left them.
        if (chain.Show(dto, Select, showsAllKnown: true) is [var first, ..])
            Select(first);
    }

    public void Show(int trickId, string trickName, string trickDescription, string icon)
    {
        var chain = Open();
        skillName.Text = trickName;
        if (chain[0] is not { } item)
            return;
        item.Node.Active = true;
        item.SetData(icon, trickName, trickDescription, Select);
        item.JudgeHowToShowTheItem(true);
        Select(item);
    }

    public void Close() => Node.Active = false;

    SkillChain Open()
    {
        Node.Active = true;
        if (_chain is null)
        {
            _chain = new(skillItemTable, skillArrowTable, PlaceOf, ArrowAfter, ItemScale);
            // The chain has no count here; the loop ends at the first index that yields null.
            for (var i = 0; _chain[i] is { } item; i++)
                item.skillNameLbl.LineWidth = NameWidth;
        }
        _chain.Hide();
        // Forgotten along with the hidden items, so that the next Select has no earlier item to
        // unmark.
        oldSkillItemInfo = null;
        skillDescribeLbl.Text = needSkillPointLbl.Text = "";
        return _chain;
    }

    /// <summary>To the right, then back below.</summary>
    static Vector3 PlaceOf(int i) => i < 5 ? new(Pitch * i + 44, -24, 0) : new(396 - Pitch * (i - 5), -118, 0);

    /// <summary>
    /// Index i is the arrow that leaves item i. Arrows 0 to 3 stand at x 89, 177, 265 and 353;
    /// arrow 4 is turned by 270 degrees to lead down to the second row, where item 5 lies under
    /// item 4 at x 396; arrow 5 starts at 352 and later ones step left by 88.
    /// </summary>
    static ArrowPlace ArrowAfter(int i) => i switch
    {
        < 4 => new(new(Pitch * i + 89, 62, 0), 0, ArrowSize),
        4 => new(new(392.5f, 11.2f, 0), 270, ArrowSize),
        _ => new(new(352 - Pitch * (i - 5), -27, 0), 0, ArrowBackSize),
    };

    void Select(SkillItemInfo item)
    {
        // The old item is unmarked before the new one is marked, so selecting the same item twice
        // leaves it marked.
        oldSkillItemInfo?.SetSelected(false);
        oldSkillItemInfo = item;
        item.SetSelected(true);
        if (item.skill is not { } skill)
            return;
        skillDescribeLbl.Text = I18nMessagesManager.gettext(skill.description);
        // The conditional covers the whole sum: a trick shows neither caption nor points.
        needSkillPointLbl.Text = item.isTrick ? "" : I18nMessagesManager.gettext("所需技能点： ")
            + Texts.createColorText(item.skillPoint.ToString(CultureInfo.InvariantCulture), "1eff38");
    }
}
