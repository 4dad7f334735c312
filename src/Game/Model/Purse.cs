namespace Game.Model;

/// <summary>What the player pays with: his money and what he has in the bag.</summary>
public static class Purse
{
    /// <summary>A screen shows its prices anew whenever he has more or less, as long as it is there.</summary>
    public static void Tell(Component screen, Action show)
    {
        PlayerModel.Instance.OnWealthChanged += OnWealthChanged;
        PacketModel.Instance.OnPacketItemUpDate += Show;

        void OnWealthChanged(WealthNotify wealth) => Show();

        void Show()
        {
            if (!screen.IsDestroyed)
            {
                show();
                return;
            }
            PlayerModel.Instance.OnWealthChanged -= OnWealthChanged;
            PacketModel.Instance.OnPacketItemUpDate -= Show;
        }
    }
}
