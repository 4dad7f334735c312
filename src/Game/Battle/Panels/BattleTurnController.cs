using System.Globalization;

namespace Game.Battle;

/// <summary>The number of the round.</summary>
public sealed class BattleTurnController : Component
{
    int _turn = 1;

    [FromFile] public Label turnLabel;

    /// <summary>It never goes back: a pet that is caught bears the number of the round before.</summary>
    public void UpdateTurn(int currentTurn, int maxTurn)
    {
        _turn = Math.Max(_turn, currentTurn);
        turnLabel.Text = Texts.toText(I18nMessagesManager.gettext("第 {} 回合"), _turn.ToString(CultureInfo.InvariantCulture));
    }
}
