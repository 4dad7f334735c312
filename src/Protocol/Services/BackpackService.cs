namespace com.zevazozadu.qv.services;

/// <summary>Items of the backpack, by slot.</summary>
[Service]
public static partial class BackpackService
{
    public static partial Request<BackpackDto> getBackpack();
    [Deed] public static partial Request<GeneralResponse> sold(int itemIndex, int amount);
    [Deed] public static partial Request<GeneralResponse> expandCapability(int size);
    [Deed] public static partial Request<GeneralResponse> apply(int itemIndex, int count); // answers a PetDto with the choice, if there is one to make
    [Deed] public static partial Request<GeneralResponse> applyNew(int itemIndex, int count, int getItemId); // getItemId: the one chosen
    [Deed] public static partial Request<GeneralResponse> autoMaxBackpack();
    [Deed] public static partial Request<GeneralResponse> applyToPet(int itemIndex, int count, string petId); // answers its PetDto

    // The server offers these too; this client never asks.
    [Deed] public static partial Request<GeneralResponse> drop(int itemIndex, int amount);
    [Deed] public static partial Request<GeneralResponse> move(int itemIndex, int toIndex);
    [Deed] public static partial Request<GeneralResponse> split(int itemIndex, int splitCount);
    public static partial Request<GeneralResponse> sort();
}
