/*
 * Feeds the paged grid of mounts from the riding model. InitView picks the page to open, Show
 * fills one item from its index in the mount list, and FirstChoice names the item to select among
 * those shown.
 */
using Game.Model;

namespace Game.Features.Pets;

/// <summary>All mounts, sixteen to a page.</summary>
public sealed class PetMountPageController : PetIconPages<PetMountItem>
{
    /// <summary>
    /// Also turns an index into a page, counted from 1: index 15 is on page 1, index 16 on page 2.
    /// </summary>
    public const int MaxItemsPerPage = 16;

    protected override int PageSize => MaxItemsPerPage;

    protected override string NoPage => "0/0";

    protected override string ItemTemplate => "Prefabs/Module/PetMountPrefab/PetMountItem";

    protected override int mTotalCount => Riding.GetPetMountList().Count;

    static PetRidingModel Riding => PetRidingModel.Instance;

    /// <summary>Opens the page of the mount that the player rides, else of the last one that he owns.</summary>
    public void InitView() =>
        OpenPage((Riding.isRiding ? Riding.GetCurPetRidingIndex() : Riding.GetLastOwnedMountIndex()) / MaxItemsPerPage + 1, sendResetNotify: true);

    protected override void Show(PetMountItem item, int index)
    {
        item.PetId = Riding.GetPetMountId(index);
        // Owning the pet is read from the illustrations, having mounted it from the riding model.
        item.HasOwned = IllustrationManager.Instance.GetIllustrationModel().hasPet(item.PetId);
        (item.HasMounted, item.isRiding) = (Riding.isOwnedMount(item.PetId), Riding.isPetRiding(item.PetId));
        item.UpdateView();
    }

    /// <summary>
    /// Null when the player owns none of the pets shown.
    /// </summary>
    protected override PetMountItem? FirstChoice(List<PetMountItem> shown) =>
        shown.Find(static item => item is { HasOwned: true, isRiding: true }) ?? shown.FindLast(static item => item.HasOwned);
}
