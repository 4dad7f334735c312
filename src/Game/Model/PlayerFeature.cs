using Game.Net;

namespace Game.Model;

/// <summary>The player's own records: his purse, his goods, his pets.</summary>
sealed class PlayerFeature : IFeature
{
    public IEnumerable<BaseDtoListener> Listeners =>
    [
        new SystemTimeDtoListener(),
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
        new PetNotUpgradeNotifyListener(),
        new PetIllustrationNotifyListener(),
        new PetDtoNotifyListener(),
        new SimplePetDtoListener(),
        new ShortPetDtoListener(),
        new PetIntimateNotifyListener(),
        new PlayerLineupDtoListener(),
        new DayNightNotifyListener(),
        new CharmUpdateNotifyListener(),
    ];

    public void GameStarts() => LoginManager.Instance.sceneReturned += static _ => Load();

    public void PlayerEnters()
    {
        Load();
        PlayerGoodsModel.Instance.Setup();
    }

    /// <summary>Also after a lost link: what was bought, won or given away last may have been told to nobody.</summary>
    static void Load()
    {
        PetCageModel.Instance.UpDate();
        PacketModel.Instance.update();
    }
}
