using Game.Assets;

namespace Game.Battle;

/// <summary>Says who somebody of the player's own is: his face, his name and his power.</summary>
public sealed class BattleUnitCard : Component
{
    [FromFile] public TextureWidget face;
    [FromFile] public Sprite ring;
    [FromFile] public Label nameLabel;
    [FromFile] public Label mpLabel;

    public void Show(MonsterController unit)
    {
        PetFaceIcon2Loader.LoadToUITexture(face, unit.GetPetID(), unit.GetUnit());
        nameLabel.Text = unit.GetPetName();
        mpLabel.Text = $"{I18nMessagesManager.gettext("法力")} [5b98d6]{unit.GetMP()}[-]/{unit.GetMaxMP()}";
        if (unit.Quality is var (frame, colour))
            (ring.SpriteName, nameLabel.Colour) = (frame, colour);
    }
}
