/*
 * Shows the pact figure of the player's wealth over its maximum, as "12/50", once at the start and
 * again whenever OnWealthChanged fires, until the component is destroyed.
 */
using Game.Model;

namespace Game.Battle;

/// <summary>How much pact power the player has for catching.</summary>
public sealed class BattlePactController : Component
{
    [FromFile] public Label pactLabel;

    public void UpdatePact(int current, int max) => pactLabel.Text = $"{current}/{max}";

    protected override void OnStart()
    {
        PlayerModel.Instance.OnWealthChanged += OnWealthChanged;
        // The event brings only later changes, so the first figure is fetched here.
        OnWealthChanged(PlayerModel.Instance.GetWealth());
    }

    protected override void OnDestroyed() => PlayerModel.Instance.OnWealthChanged -= OnWealthChanged;

    void OnWealthChanged(WealthNotify notify) => UpdatePact(notify.pact, PlayerModel.Instance.MostPact);
}
