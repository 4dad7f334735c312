/*
 * Shows a species, its two parents and up to four grandparents, each bright or unknown by what the
 * player owns. ProxyPedigreeModule opens the window and sets the species at once, because OnStart
 * reads it only one time; OnCreated has by then made the cell for the species itself. PedigreeItem
 * draws each ancestor and is only told whether the one below it is owned.
 */
using Game.Goods;
using Game.UI;

namespace Game.Features.Pets;

/// <summary>The two generations above a species. The player gets to know the parents of what he owns.</summary>
public sealed class PedigreeController : Component
{
    PetTextureCell? mPetTextureCell;

    /// <summary>To be set before the view's first frame.</summary>
    public Pet? pet { get; set; }

    [FromFile] public SceneObject childParent;
    [FromFile] public PedigreeItem parentItem1;
    [FromFile] public PedigreeItem parentItem2;

    /// <summary>Hidden where there is nobody.</summary>
    [FromFile] public SceneObject grandParents1;

    /// <summary>
    /// Follows ancestry3 alone, as grandParents1 follows ancestry1.
    /// </summary>
    [FromFile] public SceneObject grandParents2;
    [FromFile] public PedigreeItem grandParentItem1_1;
    [FromFile] public PedigreeItem grandParentItem1_2;
    [FromFile] public PedigreeItem grandParentItem2_1;
    [FromFile] public PedigreeItem grandParentItem2_2;

    protected override void OnCreated() => mPetTextureCell = PetTextureCell.Make(childParent);

    protected override void OnStart()
    {
        if (pet is null)
            return;
        mPetTextureCell?.setDataIgnoreIntimate(PetMixRule.createPetDto(pet));
        // A species without a genealogy shows only itself, and the ancestor items are never
        // filled.
        if (DataCache.getDtoByCls<PetGenealogy>(pet.id) is not { } family)
            return;
        var isOwned = Owns(pet);
        // Knowledge goes down one line at a time: a grandparent is known only if both the species
        // and the parent between them are owned. With the species and father1 owned but not
        // father2, both parents and the first pair of grandparents are shown, while the second
        // pair stays unknown.
        var (first, second) = (isOwned && Owns(family.father1), isOwned && Owns(family.father2));
        (grandParents1.Active, grandParents2.Active) = (family.ancestry1 is not null, family.ancestry3 is not null);
        parentItem1.SetData(family.father1, isOwned);
        parentItem2.SetData(family.father2, isOwned);
        grandParentItem1_1.SetData(family.ancestry1, first);
        grandParentItem1_2.SetData(family.ancestry2, first);
        grandParentItem2_1.SetData(family.ancestry3, second);
        grandParentItem2_2.SetData(family.ancestry4, second);
    }

    static bool Owns(Pet? species) => species is not null && IllustrationManager.Instance.GetIllustrationModel().hasPet(species.id);

    void OnCloseButtonClicked() => ProxyPedigreeModule.Close();
}

/// <summary>Opens the pedigree of a species.</summary>
public static class ProxyPedigreeModule
{
    static readonly Screen<PedigreeController> Window =
        new("Prefabs/Module/MainView/TabView/TabPetHandBookContent/PetHandBookInfoContent/Pedigree/PedigreeContainer");

    public static void Open(Pet pet) => Window.Open(LayerManager.Layer_ThreeModule, givesRoom: true)?.pet = pet;

    public static void Close() => Window.Close();
}
