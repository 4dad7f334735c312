using Game.Model;
using Game.Net;
using Game.World;

namespace Game.Features.Pets;

/// <summary>The screens about pets.</summary>
sealed class PetFeature : IFeature
{
    public void GameStarts() => MissionManager.Instance.PetEarned += ProxyPetGetModule.OpenAndStart;

    public void PlayerEnters()
    {
        PetCageModel.Instance.PetWon += static pet => ProxyPetGetModule.OpenAndStart(pet, null);
        IllustrationManager.Instance.SetUp();
        PetLineupSkillUIInfoModel.Instance.Start();
        LingxiBeidouManager.Instance.Setup();
    }
}
