using Game.Model;
using Game.Net;

namespace Game.World;

/// <summary>The pets that walk beside the players of the scene, one for each player.</summary>
public sealed class PetFollowers : IPlayerState
{
    readonly Dictionary<string, PetFollowInfo> _followers = [];

    public static PetFollowers Instance => Lifetime.Get<PetFollowers>();

    /// <summary>From now on a player of the scene is seen to be in a battle.</summary>
    public event Action<string>? OnBattleGameStart;

    public event Action<string>? OnBattleGameFinish;

    static WorldModel? Scene => WorldManager.Instance.worldModel;

    static bool IsAllowedHere => SystemSetting.ShowFollowPet && Scene?.sceneDto is not (BossActivitySceneDto or GuildBattleSceneDto);

    public void CheckBattleGameStart(string playerId) => OnBattleGameStart?.Invoke(playerId);

    public void CheckBattleGameFinish(string playerId) => OnBattleGameFinish?.Invoke(playerId);

    /// <summary>Gives a player the pet he wants, where pets may follow.</summary>
    public void InitFollowPet(string playerId, int petId)
    {
        if (WorldManager.Instance.worldView?.GetPlayerObject(playerId) is not { } owner
            || owner.Get<PlayerView>() is not { heroModelObject: not null }
            || DataCache.getDtoByCls<Pet>(petId) is not { } pet
            || !IsAllowedHere
            || Scene?.GetSimpleQVPlayerDto(playerId) is { } player && RidesOutOfReach(player)
            || Find(playerId)?.Pet == pet)
            return;
        RemoveFollowPet(playerId);
        var holder = new SceneObject($"{playerId} FollowPet: {petId}", owner.Parent) { Active = false };
        _followers[playerId] = (PetFollowInfo)holder.Add(new PetFollowInfo { Owner = owner, Pet = pet });
        holder.Active = IsSeen(playerId);
    }

    public void RemoveFollowPet(string playerId)
    {
        if (_followers.Remove(playerId, out var follower) && follower.IsAlive())
            follower.Leave();
    }

    /// <summary>A player has come into view.</summary>
    public void InitAllFollowWhenGameStart(SimpleQVPlayerDto dto)
    {
        if (dto.followPetId < 1)
            RemoveFollowPet(dto.id);
        else
            InitFollowPet(dto.id, dto.followPetId);
    }

    /// <summary>Another pet follows a player from now on, or none.</summary>
    public void SetShowOrHidePetFollow(PetFollowNotify notify)
    {
        if (notify.pet is null)
            RemoveFollowPet(notify.playerId);
        else
            InitFollowPet(notify.playerId, notify.petId);
    }

    /// <summary>Writes the pet that follows a player into his record of the scene.</summary>
    public void SetPlayerFollowPetId(string playerId, int petId)
    {
        if (PlayerModel.Instance.InScene(playerId) is { } player)
            (player.followPetId, player.followPet) = (petId, DataCache.getDtoByCls<Pet>(petId));
    }

    /// <summary>Follows the settings, and the dialogue that hides all but the hero.</summary>
    public void CheckShowOrHideAllFollowPet()
    {
        foreach (var (playerId, follower) in _followers)
            if (follower.IsAlive())
                follower.Node.Active = IsSeen(playerId);
        if (WorldView.ShowOtherPlayer)
            ShowOrHideAllFollowPet(SystemSetting.ShowFollowPet);
    }

    public void ShowOrHideAllFollowPet(bool b)
    {
        if (b)
            foreach (var player in Scene?.sceneDto?.playerDtos ?? [])
                InitFollowPet(player.id, player.followPetId);
        else
            foreach (var playerId in _followers.Keys.ToList())
                RemoveFollowPet(playerId);
    }

    /// <summary>The world has put a player somewhere else; his pet comes along.</summary>
    public void ResetFolloPetPosition(string playerId) => Find(playerId)?.MoveBeside();

    /// <summary>A pet is expected beside a player, so the scene is not complete without it.</summary>
    public bool ShouldWaitFollowPetVisual(SimpleQVPlayerDto dto) => dto.followPet is not null && IsAllowedHere && !RidesOutOfReach(dto);

    public bool IsFollowPetVisualReady(string playerId) => Find(playerId) is { IsReady: true };

    /// <summary>Another pet follows the hero from now on; 0 for none.</summary>
    public void ChangeOwn(int petId)
    {
        var playerId = PlayerModel.Instance.GetPlayerId();
        SetPlayerFollowPetId(playerId, petId);
        if (petId == 0)
            RemoveFollowPet(playerId);
        else
            InitFollowPet(playerId, petId);
    }

    /// <summary>Where other players are hidden, so are their pets.</summary>
    static bool IsSeen(string playerId) => playerId == PlayerModel.Instance.GetPlayerId() ? WorldView.ShowOtherPlayer : WorldView.ShowsOthers;

    /// <summary>A rider's pet stays away, but the player always sees his own.</summary>
    static bool RidesOutOfReach(SimpleQVPlayerDto player) =>
        player.mountDto is { ridingPetId: not 0 } && player.id != PlayerModel.Instance.GetPlayerId();

    PetFollowInfo? Find(string playerId) => _followers.GetValueOrDefault(playerId) is { } follower && follower.IsAlive() ? follower : null;
}

/// <summary>Another pet walks beside a player.</summary>
sealed class PetFollowNotifyListener : PushListener<PetFollowNotify>
{
    protected override void process(PetFollowNotify record)
    {
        PetFollowers.Instance.SetPlayerFollowPetId(record.playerId, record.petId);
        PetFollowers.Instance.SetShowOrHidePetFollow(record);
    }
}
