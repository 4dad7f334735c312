namespace com.zevazozadu.qv.services;

/// <summary>What pets wear, and all that can be done to it.</summary>
[Service]
public static partial class PetEquipmentService
{
    public static partial GeneralRequest wear(string playerPetId, string index); // index: "slot_part"
    public static partial GeneralRequest takeoff(string playerPetId, string playerEquipmentIds); // ids joined by ","
    public static partial GeneralRequest identify(string playerEquipmentId, bool cash);
    public static partial GeneralRequest compose(string itemIds); // ids joined by ","
    public static partial GeneralRequest autoCompose(string itemIds); // ids joined by ","
    public static partial GeneralRequest embedGem(string playerEquipmentId, int index, int position);
    public static partial GeneralRequest moveGem(string playerEquipmentId, int fromPosition, int toPosition);
    public static partial GeneralRequest pickGem(string playerEquipmentId, int position);
    public static partial GeneralRequest refresh(string playerEquipmentId, string propertyId, string effects, bool cash, string time);
    public static partial GeneralRequest decompose(string playerEquipmentId);
    public static partial GeneralRequest star(string playerEquipmentId, bool cash);
    public static partial GeneralRequest moveStar(string srcEquipmentId, string assistEquipmentId, bool cash);

    // The server offers these too; this client never asks.
    public static partial GeneralRequest mixGem(int itemId);
}
