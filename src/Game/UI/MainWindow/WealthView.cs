using Game.Model;

namespace Game.UI;

/// <summary>Shows how much silver and gold the player has.</summary>
public sealed class WealthView : Component
{
    [FromFile] public Label Silver;
    [FromFile] public Label Gold;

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
        Silver.Text = AppUtils.SumText(wealth.silver);
        Gold.Text = AppUtils.SumText(wealth.gold);
    }
}
