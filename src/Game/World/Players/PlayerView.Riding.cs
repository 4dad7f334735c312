/*
 * Puts a player's figure on the model of a mount and takes him off again. SwitchToRidingState
 * drops the previous mount, records the new one and asks the pool for its model; TakeMount, called
 * with the answer, attaches it, seats the rider and hands the animation over to the mount.
 * _curRidingPetMount is therefore set before _petModelObject, and speed and head height change
 * only once the model is there. SwitchToPlayerState undoes all of this, while HideRidingPet and
 * ShowRidingPet only part the two for a time.
 */
using System.Numerics;
using Game.Assets;
using Game.Fx;
using Game.UI;

namespace Game.World;

/// <content>Rides a pet: it runs, and he sits on it.</content>
public partial class PlayerView
{
    const float WholeScale = 10000;

    /// <summary>How much lower the head of somebody is who sits.</summary>
    const float SeatDepth = 0.4f;

    PetMount? _curRidingPetMount;
    SceneObject? _petModelObject;
    bool _isMountLoaded;

    public float Stoop => _petModelObject is not null && _curRidingPetMount?.rideAction is 2 or 3 ? SeatDepth : 0;

    /// <summary>
    /// A rideSpeed of 2500 gives 1 + 2500 / 10000 = 1.25 times the speed on foot.
    /// </summary>
    float RidingFactor => _petModelObject is null ? 1 : 1 + (_curRidingPetMount?.rideSpeed ?? 0) / WholeScale;

    public void SwitchToRidingState(int petId)
    {
        if (heroModelObject is null || _curRidingPetMount?.id == petId)
            return;
        // Must come before the new mount is recorded, because it clears _curRidingPetMount.
        SwitchToPlayerState();
        _isMountLoaded = false;
        if (DataCache.getDtoByCls<PetMount>(petId) is not { } mount || DataCache.getDtoByCls<Pet>(petId) is not { } pet)
        {
            Log.Error("pet or petMount is null");
            _isMountLoaded = true;
            return;
        }
        _curRidingPetMount = mount;
        ResourcePoolManager.Instance.Spawn(
            ModelPaths.GetCharacterPrefabPath(pet.style), asset => TakeMount(asset as SceneObject, pet, mount), ResourcePoolManager.PoolType.DESTROY_NO_REFERENCE);
    }

    public void SwitchToPlayerState()
    {
        if (_curRidingPetMount is null)
            return;
        // Comes first because SetSpeed and Place read the two fields it clears: with both null the
        // riding factor is 1 and the stoop 0.
        DropMount();
        Animate(_playerAnimation);
        Play("idle");
        SetSpeed();
        Node.Get<PlayerNameAndTitle>()?.Place();
    }

    /// <summary>He stands on his own feet while the mount is out of sight.</summary>
    public void HideRidingPet()
    {
        if (_petModelObject is null)
            return;
        // Both fields stay set, so his riding speed is kept and ShowRidingPet needs no new load.
        _petModelObject.Active = false;
        Dismount();
        AppUtils.PlayAnimation(_playerAnimation, "idle");
    }

    public void ShowRidingPet()
    {
        if (_petModelObject is null)
            return;
        _petModelObject.Active = true;
        Sit();
    }

    void TakeMount(SceneObject? model, Pet pet, PetMount mount)
    {
        // The answer may come late: if he has dismounted, changed mounts or already has a model,
        // this one goes back to the pool.
        if (_curRidingPetMount != mount || heroModelObject is null || _petModelObject is not null || !Utility.AddPoolChild(Node, model))
        {
            ResourcePoolManager.Instance.Despawn(model);
            // A failed load of the current mount counts as finished; an answer for a replaced one
            // leaves the flag to the newer request.
            _isMountLoaded |= _curRidingPetMount == mount;
            return;
        }
        (_petModelObject, _isMountLoaded) = (model!, true);
        AppUtils.SetMountLook(_petModelObject, pet, mount);
        Utility.SetPetShadow(_petModelObject, (0.3f + 0.15f * pet.population) * mount.rideScale / WholeScale);
        Animate(AppUtils.AnimationOf(_petModelObject));
        Play("idle");
        Sit();
        SetSpeed();
        Node.Get<PlayerNameAndTitle>()?.Place();
    }

    void Sit()
    {
        if (heroModelObject is { } rider && _petModelObject?.FindBelow("Mount_Riding") is { } seat)
        {
            // At once, since his name is put over his head now.
            rider.Position = seat.Position;
            rider.GetOrAdd<PlayerRidingPosControl>().Setup(rider, seat);
            // The mount's own is enough, and his would lie below the seat.
            rider.GetBelow<BlobShadow>()?.Enabled = false;
        }
        else
            Log.Error("this Pet hasn't Mount_Riding");
        AppUtils.PlayAnimation(_playerAnimation, AppUtils.PoseOn(_curRidingPetMount!));
    }

    void DropMount()
    {
        ResourcePoolManager.Instance.Despawn(_petModelObject);
        (_petModelObject, _curRidingPetMount) = (null, null);
        Dismount();
    }

    void Dismount()
    {
        if (heroModelObject is not { } rider)
            return;
        rider.Get<PlayerRidingPosControl>()?.Remove();
        rider.GetBelow<BlobShadow>()?.Enabled = true;
        (rider.LocalPosition, rider.LocalRotation) = (Vector3.Zero, Quaternion.Identity);
    }
}
