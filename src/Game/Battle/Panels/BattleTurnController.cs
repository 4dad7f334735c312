using System.Globalization;

namespace Game.Battle;

/// <summary>The number of the round.</summary>
public sealed class BattleTurnController : Component
{
    [FromFile] public Label turnLabel;

    public void UpdateTurn(int currentTurn, int maxTurn) =>
        turnLabel.Text = Texts.toText(I18nMessagesManager.gettext("第 {} 回合"), Math.Max(1, currentTurn).ToString(CultureInfo.InvariantCulture));
}
