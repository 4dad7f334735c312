using Game.App;

namespace Game.Features.Pets;

/// <summary>The screens about pets.</summary>
sealed class PetFeature : IFeature
{
    public void GameStarts() => Surroundings.Current.OpenLingxiBeidou = ProxyLingxiBeidouModule.Open;

    public void PlayerEnters()
    {
        IllustrationManager.Instance.SetUp();
        PetLineupSkillUIInfoModel.Instance.Start();
        LingxiBeidouManager.Instance.Setup();
    }
}
