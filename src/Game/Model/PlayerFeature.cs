/*
 * Gathers the listeners for the player's data and the refreshes that fill his models. Load
 * refreshes the pet cage and the packet, while LoadNews refreshes activities, waiting gifts and
 * other offers. The methods only pass the work on to the models, which keep the results.
 */
using Game.Net;

namespace Game.Model;

/// <summary>The player's own records: his purse, his goods, his pets.</summary>
sealed class PlayerFeature : IFeature
{
    /// <summary>
    /// Each read creates new listeners, so a caller that needs the same instances again must keep
    /// them.
    /// </summary>
    public IEnumerable<BaseDtoListener> Listeners =>
    [
        new SystemTimeDtoListener(),
        new PlayerListener(),
        new WealthNotifyListener(),
        new VipNotifyListener(),
        new PlayerBuffNotifyListener(),
        new PlayerExpNotifyListener(),
        new DepositNotifyListener(),
        new PlayerTitleNotifyListener(),
        new PlayerUpdateNicknameNotifyListener(),
        new PlayerGoodsExpiredNotifyListener(),
        new PlayerGoodsDtoListener(),
        new PetAddNotifyListener(),
        new PetUpgradeNotifyListener(),
        new PetIllustrationNotifyListener(),
        new PetDtoNotifyListener(),
        new SimplePetDtoListener(),
        new ShortPetDtoListener(),
        new PetIntimateNotifyListener(),
        new PlayerLineupDtoListener(),
        new DayNightNotifyListener(),
        new CharmUpdateNotifyListener(),
    ];

    public void PlayerEnters() => CurrencyIcons.Complete();

    public void Load()
    {
        PetCageModel.Instance.UpDate();
        PacketModel.Instance.update();
    }

    public void LoadNews()
    {
        var player = PlayerModel.Instance;
        player.upDateActivity();
        player.upDateNewGuy();
        // Called without isAwaited, so it shows no waiting text and ignores a refusal.
        player.UpdateCornucopia();
        PlayerGoodsModel.Instance.GetList();
        player.UpdateDongtianFd();
    }
}
