using System.Globalization;

namespace Game.UI;

/// <summary>Shows how much silver and gold the player has.</summary>
public sealed class WealthView : Component
{
    /// <summary>Above this, silver is counted in ten thousands.</summary>
    const int MostInFull = 1_000_000, TenThousand = 10_000;

    [FromFile] public Label Silver;
    [FromFile] public Label Gold;

    public static string SilverText(int silver) => silver > MostInFull
        ? silver / TenThousand + I18nMessagesManager.gettext("万")
        : silver.ToString("N0", CultureInfo.InvariantCulture);

    protected override void OnEnabled()
    {
        PlayerModel.Instance.OnWealthChanged += Show;
        I18nMessagesManager.LanguageChanged += ShowAgain;
        Show(PlayerModel.Instance.GetWealth());
    }

    protected override void OnDisabled()
    {
        PlayerModel.Instance.OnWealthChanged -= Show;
        I18nMessagesManager.LanguageChanged -= ShowAgain;
    }

    void ShowAgain(string language) => Show(PlayerModel.Instance.GetWealth());

    void Show(WealthNotify wealth)
    {
        Silver.Text = SilverText(wealth.silver);
        Gold.Text = wealth.gold.ToString("N0", CultureInfo.InvariantCulture);
    }
}
