/*
 * Supplies the handbook's pages with the species of the current race, whose count and ids come
 * from IllustrationManager.
 */
namespace Game.Features.Pets;

/// <summary>The species of one race, thirty to a page.</summary>
public sealed class PetPageController : PetIconPages<PetHandBookItem>
{
    public const int MaxItemsPerPage = 30;

    int mCurrentRaceId;

    protected override int PageSize => MaxItemsPerPage;

    protected override string ItemTemplate => "Prefabs/Module/MainView/TabView/TabPetHandBookContent/PetHandBookInfoContent/PetHandBookItem";

    protected override int mTotalCount => IllustrationManager.Instance.PetCount(mCurrentRaceId);

    public void ShowRace(int raceId)
    {
        mCurrentRaceId = raceId;
        // The handbook has already cleared its details before it calls this, so no reset is
        // reported.
        OpenPage(1, sendResetNotify: false);
    }

    protected override void Show(PetHandBookItem item, int index) => item.Show(mCurrentRaceId, IllustrationManager.Instance.GetPetId(mCurrentRaceId, index));

    /// <summary>
    /// The first species on the page that the player has met, or null if he has met none.
    /// </summary>
    protected override PetHandBookItem? FirstChoice(List<PetHandBookItem> shown) => shown.Find(static item => item.HasMet);
}
