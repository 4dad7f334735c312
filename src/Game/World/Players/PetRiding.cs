using Game.Model;
using Game.Net;

namespace Game.World;

/// <summary>Mounting and dismounting, of the hero and of other players.</summary>
public static class PetRiding
{
    const int Mounts = 1;
    const int Dismounts = 2;

    static PetRidingModel Model => PetRidingModel.Instance;

    static PlayerView? Hero => WorldManager.Instance.GetHeroView()?.Get<PlayerView>();

    public static void SetRidingPetDataToService(int petID)
    {
        if (!Model.isPetRiding(petID))
            ServiceRequestAction.requestServer(
                MountService.rideOn(petID), I18nMessagesManager.gettext("骑乘妖灵"), _ => Mount(petID), refused: TipManager.ShowError);
    }

    public static void SetRideOffPetDateToService()
    {
        if (Model.isRiding)
            ServiceRequestAction.requestServer(MountService.rideOff(), I18nMessagesManager.gettext("下坐骑"), static _ => Dismount(), refused: TipManager.ShowError);
    }

    /// <summary>A player has come into view: he rides if his record says so.</summary>
    public static void InitAllPetRideWhenGameStart(SimpleQVPlayerDto dto, PlayerView player)
    {
        if (dto.mountDto is not { ridingPetId: not 0 and var petId })
            return;
        player.SwitchToRidingState(petId);
        if (dto.id == PlayerModel.Instance.GetPlayerId())
            Model.AddRideBuff();
        else
            PetFollowers.Instance.RemoveFollowPet(dto.id);
    }

    /// <summary>A player may have mounted or dismounted while the link was lost, the hero by a request whose answer was lost with it.</summary>
    public static void Renew(SimpleQVPlayerDto dto)
    {
        var petId = dto.mountDto?.ridingPetId ?? 0;
        if (dto.id != PlayerModel.Instance.GetPlayerId())
            SetPlayerRidingPet(dto.id, petId, petId == 0 ? Dismounts : Mounts);
        else if (Model.isPetRiding(petId))
            Show(petId);
        else if (petId == 0)
            Dismount();
        else
            Mount(petId);
    }

    /// <summary>The mount is out of sight while a dialogue shows the hero.</summary>
    public static void HideRidingPet()
    {
        if (Model.isRiding)
            Hero?.HideRidingPet();
    }

    public static void ShowRidingPet()
    {
        if (Model.isRiding)
            Hero?.ShowRidingPet();
    }

    /// <summary>Another player mounts or dismounts.</summary>
    public static void SetPlayerRidingPet(string playerId, int petRideId, int rideState)
    {
        if (playerId == PlayerModel.Instance.GetPlayerId()
            || PlayerModel.Instance.InScene(playerId) is not { } player)
            return;
        Note(ref player.mountDto, rideState == Dismounts ? 0 : petRideId);
        if (WorldManager.Instance.worldView?.GetPlayerObject(playerId)?.Get<PlayerView>() is not { } view)
            return;
        if (rideState == Mounts)
        {
            view.SwitchToRidingState(petRideId);
            PetFollowers.Instance.RemoveFollowPet(playerId);
        }
        else if (rideState == Dismounts)
        {
            view.SwitchToPlayerState();
            PetFollowers.Instance.InitFollowPet(playerId, player.followPetId);
        }
    }

    static void Mount(int petId)
    {
        NoteOwn(petId);
        Show(petId);
        Model.Mount(petId);
    }

    static void Dismount()
    {
        NoteOwn(0);
        Show(0);
        Model.Dismount();
    }

    static void Show(int petId)
    {
        if (petId == 0)
            Hero?.SwitchToPlayerState();
        else
            Hero?.SwitchToRidingState(petId);
    }

    /// <summary>The next scene's record may have been made before the server heard of it, and there is no figure between two scenes.</summary>
    static void NoteOwn(int petId)
    {
        var player = PlayerModel.Instance;
        Note(ref player.GetPlayer().mountDto, petId);
        if (player.InScene(player.GetPlayerId()) is { } shown)
            Note(ref shown.mountDto, petId);
    }

    static void Note(ref PlayerMountDto? mounts, int petId) => (mounts ??= new PlayerMountDto { riddenPetIds = [] }).ridingPetId = petId;
}

/// <summary>A player mounts or dismounts.</summary>
sealed class MountNotifyListener() : PushAction<MountNotify>(static record =>
    PetRiding.SetPlayerRidingPet(record.playerId, record.ridingPetId, record.opType));
