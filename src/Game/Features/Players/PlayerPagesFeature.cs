using Game.Model;
using Game.Net;
using Game.UI;

namespace Game.Features.Players;

/// <summary>The pages about the hero himself.</summary>
sealed class PlayerPagesFeature : IFeature
{
    public void GameStarts()
    {
        UIManager.Instance.RoomNeeded += ProxyVipModule.Close;
        UIManager.Instance.RoomNeeded += ProxyPlayerChangeName.Close;
    }

    public void PlayerEnters() => PlayerModel.Instance.OnPlayerDtoInit += static _ => UITalentManger.Instance.HandlePlayerGradeUpdate();

    public void Load() => UITalentManger.Instance.Setup();
}
