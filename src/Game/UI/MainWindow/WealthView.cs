/*
 * Counts both labels from the amounts shown last to the new ones, and listens for changes only
 * while enabled.
 */
using Game.Model;

namespace Game.UI;

/// <summary>Shows how much silver and gold the player has.</summary>
public sealed class WealthView : Component
{
    /// <summary>
    /// Null until something has been shown since the last fresh start.
    /// </summary>
    WealthNotify? _shown;

    [FromFile] public Label Silver;
    [FromFile] public Label Gold;

    protected override void OnEnabled()
    {
        PlayerModel.Instance.OnWealthChanged += Show;
        I18nMessagesManager.LanguageChanged += ShowAgain;
        ShowAgain("");
    }

    protected override void OnDisabled()
    {
        PlayerModel.Instance.OnWealthChanged -= Show;
        I18nMessagesManager.LanguageChanged -= ShowAgain;
    }

    void ShowAgain(string language)
    {
        // Without old amounts, Show starts at the current ones: 500 silver goes from 500 to 500,
        // so nothing seems earned.
        _shown = null;
        Show(PlayerModel.Instance.GetWealth());
    }

    void Show(WealthNotify wealth)
    {
        var before = _shown ?? wealth;
        AppUtils.CountTo(Silver, before.silver, wealth.silver);
        AppUtils.CountTo(Gold, before.gold, wealth.gold);
        _shown = wealth;
    }
}
