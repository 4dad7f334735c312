namespace com.zevazozadu.qv.services;

/// <summary>What pets wear, and all that can be done to it.</summary>
[Service]
public static partial class PetEquipmentService
{
    [Deed] public static partial Request<PetDto> wear(string playerPetId, string index); // index: "slot_part"
    [Deed] public static partial Request<PetDto> takeoff(string playerPetId, string playerEquipmentIds); // ids joined by ","
    [Deed] public static partial Request<EquipmentDto> identify(string playerEquipmentId, bool cash);
    [Deed] public static partial Request<GemMixResultDto> compose(string itemIds); // ids joined by ","
    [Deed] public static partial Request<GemAutoMixResultDto> autoCompose(string itemIds); // ids joined by ","
    [Deed] public static partial Request<GeneralResponse> embedGem(string playerEquipmentId, int index, int position);
    [Deed] public static partial Request<GeneralResponse> moveGem(string playerEquipmentId, int fromPosition, int toPosition);
    [Deed] public static partial Request<GeneralResponse> pickGem(string playerEquipmentId, int position);
    [Deed] public static partial Request<EquipmentDto> refresh(string playerEquipmentId, string propertyId, string effects, bool cash, string time);
    [Deed] public static partial Request<GeneralResponse> decompose(string playerEquipmentId);
    [Deed] public static partial Request<EquipmentDto> star(string playerEquipmentId, bool cash);
    [Deed] public static partial Request<EquipmentDto> moveStar(string srcEquipmentId, string assistEquipmentId, bool cash);

    // The server offers these too; this client never asks.
    [Deed] public static partial Request<GeneralResponse> mixGem(int itemId);
}
