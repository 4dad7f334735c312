/*
 * Fills three places with pet cells: the player's pet from its own data, and its two parents as
 * new pets built from their species. Each place is emptied before its cell goes in, so Open can be
 * called again for another pet.
 */
using Game.Goods;

namespace Game.Features.Pets;

/// <summary>Shows a pet of the player between the two that it was made of.</summary>
public sealed class FormulaController : Component
{
    [FromFile] public SceneObject currCell;
    [FromFile] public SceneObject yinCell;
    [FromFile] public SceneObject yanCell;

    public void Open(PetDto petDto)
    {
        if (petDto.pet is { } species)
            addPet(petDto, species, currCell);
        // Anything but exactly two parent ids, null included, leaves both parent places untouched.
        if (petDto.parentPetId is not [var first, var second])
            return;
        AddParent(first, yinCell);
        AddParent(second, yanCell);
    }

    static void AddParent(int petId, SceneObject place)
    {
        if (DataCache.getDtoByCls<Pet>(petId) is { } species)
            addPet(PetMixRule.createPetDto(species), species, place);
    }

    static void addPet(PetDto dto, Pet species, SceneObject place)
    {
        place.DestroyChildren();
        PetTextureCell.Make(place)?.setData(dto, null, I18nMessagesManager.gettext(species.name));
    }

    public void OnClose() => ProxyFormulaModule.Close();
}
