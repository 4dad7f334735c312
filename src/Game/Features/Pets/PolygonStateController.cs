namespace Game.Features.Pets;

/// <summary>The shape of a pet's five attributes, with their names and numbers around it.</summary>
public sealed class PolygonStateController : Component
{
    /// <summary>Before the best values of a species: hardly any pet has them all.</summary>
    public const string AtMost = "≤";

    [FromFile] public PolygonState? _polyonState;
    [FromFile] public Label? _intelligenceLabel;
    [FromFile] public Label? _agilityLabel;
    [FromFile] public Label? _powerLabel;
    [FromFile] public Label? _enduranceLabel;
    [FromFile] public Label? _spiritLabel;

    /// <summary>Shows what a pet was born with.</summary>
    public void Show(PetDto pet) => Show(pet.initIntelligence, pet.initAgility, pet.initPower, pet.initEndurance, pet.initSpirit);

    /// <summary>Shows the most that a species can be born with.</summary>
    public void Show(Pet kind) => Show(kind.maxIntelligence, kind.maxAgility, kind.maxPower, kind.maxEndurance, kind.maxSpirit, AtMost);

    /// <param name="bound">Stands before each number.</param>
    public void Show(int intelligence, int agility, int power, int endurance, int spirit, string bound = "")
    {
        if (_polyonState is not { } shape)
        {
            Log.Error("_polyonState == null");
            return;
        }
        shape.Intelligence = intelligence;
        shape.Agility = agility;
        shape.Power = power;
        shape.Endurance = endurance;
        shape.Spirit = spirit;
        shape.UpdateView();
        Show(_agilityLabel, "敏捷 ", agility);
        Show(_intelligenceLabel, "智力 ", intelligence);
        Show(_spiritLabel, "精神 ", spirit);
        Show(_enduranceLabel, "耐力 ", endurance);
        Show(_powerLabel, "力量 ", power);

        void Show(Label? label, string name, int value) => label?.Text = I18nMessagesManager.gettext(name) + bound + Texts.Number(value);
    }
}
