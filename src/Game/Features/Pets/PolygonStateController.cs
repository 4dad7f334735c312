using System.Globalization;

namespace Game.Features.Pets;

/// <summary>The shape of a pet's five attributes, with their names and numbers around it.</summary>
public sealed class PolygonStateController : Component
{
    [FromFile] public PolygonState? _polyonState;
    [FromFile] public Label? _intelligenceLabel;
    [FromFile] public Label? _agilityLabel;
    [FromFile] public Label? _powerLabel;
    [FromFile] public Label? _enduranceLabel;
    [FromFile] public Label? _spiritLabel;

    public int Intelligence { get => _polyonState?.Intelligence ?? 0; set => _polyonState?.Intelligence = value; }

    public int Agility { get => _polyonState?.Agility ?? 0; set => _polyonState?.Agility = value; }

    public int Power { get => _polyonState?.Power ?? 0; set => _polyonState?.Power = value; }

    public int Endurance { get => _polyonState?.Endurance ?? 0; set => _polyonState?.Endurance = value; }

    public int Spirit { get => _polyonState?.Spirit ?? 0; set => _polyonState?.Spirit = value; }

    /// <summary>To be called once after the numbers have been set.</summary>
    public void UpdateView()
    {
        if (_polyonState is null)
        {
            Log.Error("_polyonState == null");
            return;
        }
        _polyonState.UpdateView();
        Show(_agilityLabel, "敏捷 ", Agility);
        Show(_intelligenceLabel, "智力 ", Intelligence);
        Show(_spiritLabel, "精神 ", Spirit);
        Show(_enduranceLabel, "耐力 ", Endurance);
        Show(_powerLabel, "力量 ", Power);
    }

    static void Show(Label? label, string name, int value) => label?.Text = I18nMessagesManager.gettext(name) + value.ToString(CultureInfo.InvariantCulture);
}
