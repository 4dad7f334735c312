/*
 * Builds a tab for the backpack and one for each pet in the lineup, all from the same list prefab.
 * The tab's type string carries the pet's id, and OnSubTabEnter reads it back to tell the list
 * whose equipment to show. The list's commit button calls OnIntensifyEquipmentSelect and closes
 * this window.
 */
using Game.Goods;
using Game.Model;
using Game.UI;

namespace Game.Features.Forging;

/// <summary>Lets the player choose a piece for the forge: one tab for the backpack, and one for each pet of his lineup.</summary>
public sealed class IntensifyItemSelectController : UIViewController
{
    const string Tab_Intensify_Equip = "Tab_Intensify_Equip", Tab_Intensify_Pet = "Tab_Intensify_Pet";
    const string ListPath = "Prefabs/Module/MainView/TabView/TabIntensifyContent/IntensifyContainer";

    [FromFile] public UITabBar _tabBar;
    [FromFile] public SceneObject _tabContentTrans;

    public Action<ForgedPiece>? OnIntensifyEquipmentSelect { get; set; }

    protected override void ViewWillAppear(bool animated)
    {
        var panes = new TabPanes(_tabBar, _tabContentTrans, OnSubTabEnter);
        panes.Add(Tab_Intensify_Equip, "背包", ListPath);
        foreach (var pet in PetsInBattleLine())
            panes.Add($"{Tab_Intensify_Pet}_{pet.id}", I18nMessagesManager.gettext(pet.name)!, ListPath);
        panes.ShowFirst();
    }

    /// <summary>Those who fight, then those who wait.</summary>
    static IEnumerable<PetDto> PetsInBattleLine()
    {
        var lineup = PlayerModel.Instance.getLineupDto();
        // Each group is sorted by itself, so a bench pet at position 1 still follows a fighter at
        // position 3. Entries without a pet are dropped, and with no lineup only the backpack tab
        // remains.
        return (lineup?.first ?? []).OrderBy(static entry => entry.position).Concat((lineup?.bench ?? []).OrderBy(static entry => entry.position))
            .Select(static entry => entry.Pet).OfType<PetDto>();
    }

    void OnSubTabEnter(string subTabType_, BaseTabContentView content)
    {
        if (content.Node.Get<IntensifyItemController>() is not { } list)
            return;
        list.parentsController = this;
        // Skips the prefix and its underscore, 18 characters: "Tab_Intensify_Pet_42" gives "42".
        // For the backpack petId stays unset, which the list takes as backpack mode.
        if (subTabType_ != Tab_Intensify_Equip)
            list.petId = subTabType_[(Tab_Intensify_Pet.Length + 1)..];
    }

    void OnCloseButtonClicked() => ProxyIntensifyItemSelectModule.Close();
}
