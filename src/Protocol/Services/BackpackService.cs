namespace com.zevazozadu.qv.services;

/// <summary>Items of the backpack, by slot.</summary>
[Service]
public static partial class BackpackService
{
    public static partial GeneralRequest getBackpack();
    public static partial GeneralRequest sold(int itemIndex, int amount);
    public static partial GeneralRequest expandCapability(int size);
    public static partial GeneralRequest apply(int itemIndex, int count);
    public static partial GeneralRequest applyNew(int itemIndex, int count, int getItemId); // getItemId: the one chosen
    public static partial GeneralRequest autoMaxBackpack();
    public static partial GeneralRequest applyToPet(int itemIndex, int count, string petId);

    // The server offers these too; this client never asks.
    public static partial GeneralRequest drop(int itemIndex, int amount);
    public static partial GeneralRequest move(int itemIndex, int toIndex);
    public static partial GeneralRequest split(int itemIndex, int splitCount);
    public static partial GeneralRequest sort();
}
