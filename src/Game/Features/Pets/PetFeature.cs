using Game.Model;
using Game.Net;
using Game.UI;
using Game.World;

namespace Game.Features.Pets;

/// <summary>The screens about pets.</summary>
sealed class PetFeature : IFeature
{
    public void GameStarts()
    {
        MissionManager.Instance.PetEarned += ProxyPetGetModule.OpenAndStart;
        // A battle can't be fought behind them.
        var main = UIManager.Instance;
        main.RoomNeeded += ProxyPetPropertyResetModule.GiveRoom;
        main.RoomNeeded += ProxyPetMixModule.Close;
        main.RoomNeeded += ProxyPetDrawModule.CloseWhenPay;
        main.RoomNeeded += ProxyGodAltarModule.Close;
        main.RoomNeeded += ProxyPetHandbookModule.Close;
        main.RoomNeeded += ProxyLingxiBeidouModule.Close;
    }

    public void PlayerEnters()
    {
        PetCageModel.Instance.PetWon += static pet => ProxyPetGetModule.OpenAndStart(pet, null);
        PetLineupSkillUIInfoModel.Instance.Start();
        LingxiBeidouManager.Instance.Setup();
    }

    public void Load()
    {
        IllustrationManager.Instance.SetUp();
        LingxiBeidouManager.Instance.AskForHoles();
    }
}
