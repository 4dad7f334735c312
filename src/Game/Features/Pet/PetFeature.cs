/*
 * Starts the shared illustration, lineup skill and Lingxi Beidou objects when a player enters.
 */
using Game.App;

namespace Game.Features.Pets;

/// <summary>The screens about pets.</summary>
sealed class PetFeature : IFeature
{
    public void PlayerEnters()
    {
        IllustrationManager.Instance.SetUp();
        PetLineupSkillUIInfoModel.Instance.Start();
        LingxiBeidouManager.Instance.Setup();
    }
}
