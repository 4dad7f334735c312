/*
 * Pushes one fighter's figures into its health bar and turns a tap on the bar into an order about
 * that fighter. Nothing here polls the unit: the bar keeps its old figures until SetBarValue is
 * called again.
 */
namespace Game.Battle;

/// <summary>The life and the power of one of the player's fighters, with its states.</summary>
public sealed class PetBloodCell : Component
{
    const float Low = 0.3f;

    MonsterController? _unit;

    [FromFile] public Label NameLabel;
    [FromFile] public Label HPLabel;
    [FromFile] public Sprite HPFilledSprite;
    [FromFile] public Label MPLabel;
    [FromFile] public Sprite MPFilledSprite;

    /// <summary>Where its states are shown; bars without it show none.</summary>
    [FromFile] public BuffIcons? buffGroup;

    public void SetBarValue(MonsterController unit)
    {
        _unit = unit;
        NameLabel.Text = unit.GetPetName();
        if (unit.Quality is var (_, colour))
            NameLabel.Colour = colour;
        HPLabel.Text = $"{unit.GetHP()}/{unit.GetMaxHP()}";
        MPLabel.Text = $"{unit.GetMP()}/{unit.GetMaxMP()}";
        HPFilledSprite.FillAmount = Share(unit.GetHP(), unit.GetMaxHP());
        MPFilledSprite.FillAmount = Share(unit.GetMP(), unit.GetMaxMP());
        HPFilledSprite.SpriteName = HPFilledSprite.FillAmount < Low ? "fill_low_long" : "fill_hp_long";
        // At zero life the icons get an empty list, even if the unit still holds states.
        buffGroup?.Show(unit.GetHP() == 0 ? [] : unit.buffStateMaps.Values);
    }

    void OnClick()
    {
        if (_unit.IsAlive())
            BattleController.Current?.Orders.TakeTapOnCard(_unit);
    }

    /// <summary>
    /// Dividing 1f first keeps the fraction, which whole numbers would lose: 25 of 100 gives 0.25.
    /// A maximum of zero gives an empty bar.
    /// </summary>
    static float Share(long value, long most) => most > 0 ? 1f / most * value : 0;
}
