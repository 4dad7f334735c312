/*
 * Fills a popup with the facts of one pet, from its face and race to its skills and the attribute
 * pentagon. Show activates the node, creates the face cell on first need, then writes the labels
 * through Line and List, which put a coloured value after its caption. Close only hides the node,
 * so the face cell is kept for the next Show.
 */
using System.Globalization;
using Game.Goods;
using Game.UI;

namespace Game.Features.Pets;

/// <summary>A popup that tells what a pet is and how good it is.</summary>
public sealed class PetMixPetInfoController : Component
{
    PetTextureCell? petFace;

    [FromFile] public SceneObject petCellPos;
    [FromFile] public Label petRaceLal;
    [FromFile] public Label petType;
    [FromFile] public Label petPopulationLal;
    [FromFile] public Label petLevelLal;
    [FromFile] public Label petSkillLabel;
    [FromFile] public Label petTrickLabel;
    [FromFile] public PolygonStateController pentagonDraw;

    /// <param name="isBorn">It has its own attributes already; else those that its kind can have are shown.</param>
    public void Show(PetDto dto, bool isBorn)
    {
        Node.Active = true;
        // Made once and reused; when Make gives null the field stays null, so the next Show tries
        // again.
        petFace ??= PetTextureCell.Make(petCellPos);
        if (petFace is null || dto.pet is not { } pet)
            return;
        petFace.ShowWhole();
        petFace.setData(dto, null);
        petRaceLal.Text = Line("种族：", I18nMessagesManager.gettext(dto.race?.name ?? pet.race?.name ?? ""));
        // Any type other than PetType_Magic is shown as physical.
        petType.Text = Line("类型：", I18nMessagesManager.gettext(pet.type == Pet.PetType_Magic ? "法术系" : "物理系"));
        petPopulationLal.Text = Line("体型：", AppUtils.getPopulation(pet.population));
        petLevelLal.Text = Line("品阶：", dto.level.ToString(CultureInfo.InvariantCulture));
        // An id without a row in the cache has no name to show; List leaves out names that are
        // null.
        petSkillLabel.Text = List("天生技能: ", pet.skillSeriesId.Select(static id => I18nMessagesManager.gettext(DataCache.getDtoByCls<SkillSeries>(id)?.name)), "无技能");
        petTrickLabel.Text = List("特技: ", pet.trickId.Select(static id => I18nMessagesManager.gettext(DataCache.getDtoByCls<Trick>(id)?.name)), "无特技");
        if (isBorn)
            pentagonDraw.Show(dto);
        else
            pentagonDraw.Show(pet);
    }

    public void Close() => Node.Active = false;

    /// <summary>
    /// Only the caption is looked up here; the caller passes a value that is already translated.
    /// </summary>
    static string Line(string caption, string? value) => AppUtils.Term(caption) + Texts.createColorText(value, "FEF9AD");

    static string List(string caption, IEnumerable<string?> names, string none)
    {
        // Nulls go before the join, so one known name out of two stands without a separator. If
        // none is left, the join gives "" and the text for none is shown.
        var known = string.Join(',' + I18nMessagesManager.WordGap, names.Where(static name => name is not null));
        return I18nMessagesManager.gettext(caption) + Texts.createColorText(known == "" ? I18nMessagesManager.gettext(none) : known, "FFFFFF");
    }
}
