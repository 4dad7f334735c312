using Game.UI;

namespace Game.Features.Pets;

/// <summary>An ancestor of a species, who stays unknown for now.</summary>
public sealed class PedigreeItem : Component
{
    [FromFile] public Label petName;
    [FromFile] public Sprite petIconSprite;
    [FromFile] public Sprite petUnknowIconSprite;

    public Pet? mPet { get; private set; }

    /// <param name="childGot">The player owns the species below, which makes its parents known.</param>
    public void SetData(Pet? pet, bool childGot)
    {
        mPet = pet;
        if (pet is not null)
        {
            petName.Text = $"[ffc947]{I18nMessagesManager.gettext(pet.name)}[-]";
            petIconSprite.Node.GetOrAdd<IconAtlasSprite>().UpdateIcon($"{pet.id}");
        }
        var isKnown = pet is not null && childGot;
        petIconSprite.Colour = Colour.White;
        petName.Alpha = petIconSprite.Alpha = isKnown ? 1 : 0;
        petUnknowIconSprite.Alpha = isKnown ? 0 : 1;
    }
}
