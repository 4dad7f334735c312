/*
 * Shows a pet's tricks and explains the selected one. SetPet empties the places, fills them in the
 * order of TricksOf and selects the first if it holds a trick. Later choices come to SetTrickItem,
 * which moves the selection and changes the text.
 */
using Game.Features.Pets;
using Game.Goods;
using Game.UI;

namespace Game.Features.Chat;

/// <summary>The tricks of a shown pet.</summary>
public sealed class ChatShowPetTrickContent : BaseTabContentView
{
    PetTextureCell? textureCell;
    TrickItem? trickItem;

    [FromFile] public List<TrickItem> TrickItemArray;
    [FromFile] public SceneObject PetFaceTarget;
    [FromFile] public Label petNameLbl;
    [FromFile] public Label petLVLbl;
    [FromFile] public Label trickNameLbl;
    [FromFile] public Label trickExplainLal;

    public void SetPet(PetDto petDto)
    {
        textureCell ??= PetTextureCell.Make(PetFaceTarget);
        textureCell?.ShowWhole();
        textureCell?.setData(petDto);
        petNameLbl.Text = Texts.createColorText(I18nMessagesManager.gettext(petDto.name), AppUtils.GetColorByPetQuality(petDto));
        petLVLbl.Text = $"Lv {petDto.grade}";
        // Selection and text are dropped first, as a pet without tricks selects nothing and would
        // keep the text of the one before.
        trickItem = null;
        SetTrickExplainLbl(null, 0);
        // Zip stops at the shorter list: with two tricks only two places are visited, and the
        // others would go on showing the former pet's.
        TrickItemArray.ForEach(static place => place.SetTrickNull());
        foreach (var (place, (trick, grade)) in TrickItemArray.Zip(PetTrickContent.TricksOf(petDto)))
            if (trick is not null)
            {
                place.SetSprite(trick, grade, SetTrickItem);
                place.Node.FitBox();
            }
        if (TrickItemArray is [var first, ..] && first.GetTrick() is not null)
            SetTrickItem(first);
    }

    void SetTrickItem(TrickItem item)
    {
        // Deselecting comes first, so that choosing the selected place again leaves it selected.
        trickItem?.SetSelect(false);
        trickItem = item;
        item.SetSelect(true);
        SetTrickExplainLbl(item.GetTrick(), item.GetGrade());
    }

    void SetTrickExplainLbl(Trick? trick, int trickGrade)
    {
        // A grade of 0 or less is left out, and only the name stands there.
        trickNameLbl.Text = trick is null ? "" : $"{Texts.createColorText(I18nMessagesManager.gettext(trick.name), "f8c460")} {(trickGrade > 0 ? AppUtils.LevelOf(trickGrade) : "")}";
        trickExplainLal.Text = I18nMessagesManager.gettext(trick?.description) ?? "";
    }
}
