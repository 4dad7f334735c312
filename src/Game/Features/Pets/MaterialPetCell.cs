/*
 * Shows one candidate pet and turns clicks on it into picks or removals in the MaterialChosePanel
 * above it. The panel's list is what counts; the tick here mirrors it, read anew in setData and
 * flipped after each accepted click.
 */
using System.Globalization;
using Game.Goods;

namespace Game.Features.Pets;

/// <summary>A pet that may be picked as material, ticked when it is.</summary>
public sealed class MaterialPetCell : Component
{
    public const string Template = "Prefabs/Module/PetChosePrefab/MaterialPetCellPrefab";

    [FromFile] public SceneObject SelectSprite;

    /// <summary>Null when the cell's file is missing.</summary>
    public PetTextureCell? mPetTextureCell { get; private set; }

    public int maxCount { get; private set; }

    MaterialChosePanel parentsView => Node.GetAbove<MaterialChosePanel>()!;

    public void setData(PetDto dto, int maxPetCount)
    {
        maxCount = maxPetCount;
        Node.Active = true;
        // The cell may have shown another pet before, so the tick comes from the panel's list and
        // not from its last state.
        SelectSprite.Active = parentsView.HasPet(dto);
        mPetTextureCell?.setData(dto, OnPetClick, false, false);
    }

    public void clear()
    {
        SelectSprite.Active = Node.Active = false;
        mPetTextureCell?.clear();
    }

    protected override void OnCreated()
    {
        mPetTextureCell = PetTextureCell.Make(Node);
        SelectSprite.Active = false;
    }

    void OnPetClick(PetDto? dto)
    {
        if (dto is null)
            return;
        // Asked first, so that a ticked pet can be taken back even when the limit is reached.
        if (SelectSprite.Active)
            parentsView.RemovePetSelect(dto);
        else if (parentsView.PetSelectCount() >= maxCount)
        {
            TipManager.AddRedTip(I18nMessagesManager.gettext("最多只能选择{0}个材料").Replace("{0}", maxCount.ToString(CultureInfo.InvariantCulture)));
            return;
        }
        else if (dto.equipmentDtos is [_, ..])
        {
            TipManager.AddRedTip(I18nMessagesManager.gettext("不能选择有装备的宠物"));
            return;
        }
        else
            parentsView.AddPetSelect(dto);
        // Refused clicks have returned above, so the tick changes only together with the panel's
        // list.
        SelectSprite.Active = !SelectSprite.Active;
    }
}
