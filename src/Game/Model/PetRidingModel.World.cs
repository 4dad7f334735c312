/*
 * Connects riding to the server and to the player views in the world. For the hero, a request goes
 * out first, and Mount or Dismount runs only in its success callback, changing the view,
 * CurRidingPetID and the buff text before raising the events. Other players have no such state
 * here: their mount is kept in their scene record, and their view follows it. A rider has no pet
 * walking beside him, so mounting another player removes his follower and dismounting brings it
 * back.
 */
namespace Game.Model;

/// <content>Mounting and dismounting, of the hero and of other players.</content>
public sealed partial class PetRidingModel
{
    const int Mounts = 1;
    const int Dismounts = 2;

    static PlayerView? Hero => WorldManager.Instance.GetHeroView()?.Get<PlayerView>();

    public void SetRidingPetDataToService(int petID)
    {
        if (!isPetRiding(petID))
            ServiceRequestAction.requestServer(
                MountService.rideOn(petID), I18nMessagesManager.gettext("骑乘妖灵"), _ => Mount(petID), refused: TipManager.ShowError);
    }

    public void SetRideOffPetDateToService()
    {
        if (isRiding)
            ServiceRequestAction.requestServer(MountService.rideOff(), I18nMessagesManager.gettext("下坐骑"), _ => Dismount(), refused: TipManager.ShowError);
    }

    /// <summary>A player has come into view: he rides if his record says so.</summary>
    public void InitAllPetRideWhenGameStart(SimpleQVPlayerDto dto, PlayerView player)
    {
        // A missing mount record and a ridingPetId of 0 both mean on foot, so the view stays as it
        // is.
        if (dto.mountDto is not { ridingPetId: not 0 and var petId })
            return;
        player.SwitchToRidingState(petId);
        // The hero's buff text is built from CurRidingPetID, not from this record, so that id must
        // be set beforehand.
        if (dto.id == PlayerModel.Instance.GetPlayerId())
            AddRideBuff();
        else
            PetFollowModel.Instance.RemoveFollowPet(dto.id);
    }

    /// <summary>The mount is out of sight while a dialogue shows the hero.</summary>
    public void HideRidingPet()
    {
        if (isRiding)
            Hero?.HideRidingPet();
    }

    public void ShowRidingPet()
    {
        if (isRiding)
            Hero?.ShowRidingPet();
    }

    /// <summary>Another player mounts or dismounts.</summary>
    public void SetPlayerRidingPet(string playerId, int petRideId, int rideState)
    {
        // The hero is skipped because his own request callbacks handle him.
        if (playerId == PlayerModel.Instance.GetPlayerId()
            || WorldManager.Instance.worldModel?.GetSimpleQVPlayerDto(playerId) is not { } player)
            return;
        (player.mountDto ??= new PlayerMountDto { riddenPetIds = [] }).ridingPetId = rideState == Dismounts ? 0 : petRideId;
        // The record is already updated here, so a player without a view still keeps the right
        // mount.
        if (WorldManager.Instance.worldView?.GetPlayerObject(playerId)?.Get<PlayerView>() is not { } view)
            return;
        if (rideState == Mounts)
        {
            view.SwitchToRidingState(petRideId);
            PetFollowModel.Instance.RemoveFollowPet(playerId);
        }
        else if (rideState == Dismounts)
        {
            view.SwitchToPlayerState();
            PetFollowModel.Instance.InitFollowPet(playerId, player.followPetId);
        }
    }

    void Mount(int petId)
    {
        if (Hero is not { } hero)
        {
            Log.Error("playerView is null");
            return;
        }
        // The id comes before the events and the tip, since isRiding and GetCurPetInfo read it; a
        // rideSpeed of 2500 shows as 25%.
        CurRidingPetID = petId;
        hero.SwitchToRidingState(petId);
        _riddenPetIDSet.Add(petId);
        onSuccessRequest?.Invoke();
        TipManager.AddGreenTip($"{I18nMessagesManager.gettext("获得骑乘效果，移动速度增加")}{(GetCurPetInfo()?.rideSpeed ?? 0) / 100f}%");
        AddRideBuff();
    }

    void Dismount()
    {
        if (Hero is not { } hero)
        {
            Log.Error("playerView is null");
            return;
        }
        hero.SwitchToPlayerState();
        // Listeners of onSuccessRequest already see isRiding as false, but the buff text is
        // cleared only after them, just before onRideOffBuff.
        CurRidingPetID = 0;
        onSuccessRequest?.Invoke();
        CurRidingPetBuffTips = "";
        onRideOffBuff?.Invoke();
    }

    void AddRideBuff()
    {
        CurRidingPetBuffTips = GetMountPropertyTips(CurRidingPetID);
        onRidingBuff?.Invoke();
    }
}
