/*
 * Opens and closes the handbook screen; it opens only when the auto hang-up check is false and the
 * handbook permission check passes.
 */
namespace Game.Features.Pets;

/// <summary>The handbook of all species.</summary>
public static class ProxyPetHandbookModule
{
    const string NAME = "Prefabs/Module/MainView/TabView/TabPetHandBookContent/PetHandBookInfoContent/PetHandBookContainer";

    public static void Open()
    {
        if (!PlayerModel.Instance.CheckAutoHangUp() && FunctionPermissionConst.handBook(true))
            Screens.OpenFull(NAME);
    }

    public static void Close() => Screens.CloseFull(NAME);
}
