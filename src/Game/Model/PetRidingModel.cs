namespace Game.Model;

/// <summary>The pets that the player can ride, and what riding gives.</summary>
public sealed class PetRidingModel : IPlayerState
{
    HashSet<int> _riddenPetIDSet = [];
    List<PetMount>? _petMountList;

    public static PetRidingModel Instance => Lifetime.Get<PetRidingModel>();

    /// <summary>The best mount that the player has paid for already, or can pay for without spending more than this.</summary>
    public PetMount? BestRidable(int budget) => GetPetMountList().FindLast(mount => IllustrationModel.Instance.hasPet(mount.id)
        && (isOwnedMount(mount.id) || mount.ridePrice <= Math.Min(budget, PlayerModel.Instance.GetWealth().gold)));

    /// <summary>The pet that he rides, by its species; 0 on foot.</summary>
    public int CurRidingPetID { get; private set; }

    /// <summary>What riding adds, in words; "" on foot.</summary>
    public string CurRidingPetBuffTips => GetMountPropertyTips(CurRidingPetID);

    /// <summary>The server has let him mount or dismount.</summary>
    public event Action? onSuccessRequest;

    public event Action? onRidingBuff;

    public event Action? onRideOffBuff;

    public bool isRiding => CurRidingPetID != 0;

    /// <summary>Takes what the player's record says.</summary>
    /// <param name="mountList">The pets that he has ridden before, which cost nothing any more.</param>
    public void InitPetRidingModel(List<int>? mountList, int ridingPetId)
    {
        _riddenPetIDSet = [.. mountList ?? []];
        if (CurRidingPetID != ridingPetId)
            Ride(ridingPetId);
    }

    public void Mount(int petId)
    {
        _riddenPetIDSet.Add(petId);
        Ride(petId);
        TipManager.AddGreenTip($"{I18nMessagesManager.gettext("获得骑乘效果，移动速度增加")}{(GetCurPetInfo()?.rideSpeed ?? 0) / 100f}%");
    }

    public void Dismount() => Ride(0);

    public void AddRideBuff() => onRidingBuff?.Invoke();

    void Ride(int petId)
    {
        CurRidingPetID = petId;
        onSuccessRequest?.Invoke();
        if (isRiding)
            AddRideBuff();
        else
            onRideOffBuff?.Invoke();
    }

    /// <summary>All mounts, the lowest and cheapest first.</summary>
    public List<PetMount> GetPetMountList() => _petMountList ??= SortedMounts();

    public int GetPetMountId(int index) => GetPetMountList() is [_, ..] mounts ? mounts[index].id : 0;

    /// <summary>The place of the pet that he rides, 0 on foot.</summary>
    public int GetCurPetRidingIndex() => Math.Max(0, GetPetMountList().FindIndex(mount => mount.id == CurRidingPetID));

    public int GetLastOwnedMountIndex() => Math.Max(0, GetPetMountList().FindLastIndex(mount => IllustrationModel.Instance.hasPet(mount.id)));

    public bool isPetRiding(int petID) => petID == CurRidingPetID;

    /// <summary>He has ridden it before.</summary>
    public bool isOwnedMount(int petID) => _riddenPetIDSet.Contains(petID);

    public Pet? GetCurPetInfo() => DataCache.getDtoByCls<Pet>(CurRidingPetID);

    public PetMount? GetCurPetMountInfo() => DataCache.getDtoByCls<PetMount>(CurRidingPetID);

    /// <summary>What riding a pet adds to all others, line by line.</summary>
    public string GetMountPropertyTips(int petMountID)
    {
        if (DataCache.getDtoByCls<PetMount>(petMountID) is not { } mount)
            return "";
        var tips = Texts.createColorText(I18nMessagesManager.gettext("所有妖灵\n"), "FFFFFF");
        for (var i = 0; i < mount.mainPropertyId.Count; i++)
            if (DataCache.getDtoByCls<QVProperty>(mount.mainPropertyId[i]) is { } property)
            {
                var value = PetPropertyUtils.MountOrDressProperty(mount.mainPropertyValue[i], mount.factor1[i], mount.factor2[i]);
                tips += Texts.toText(I18nMessagesManager.gettext("[FFFFFF]{}[-][31FF21]+{}[-]\n"), I18nMessagesManager.gettext(property.name), $"{value}");
            }
        return tips;
    }

    static List<PetMount> SortedMounts()
    {
        var mounts = DataCache.getArrayByCls<PetMount>() ?? [];
        return [.. from mount in mounts
                   let pet = DataCache.getDtoByCls<Pet>(mount.id)
                   where pet is not null
                   orderby pet.level, mount.ridePrice
                   select mount];
    }
}
