using Game.Model;
using Game.UI;

namespace Game.Features.Pets;

/// <summary>The handbook of all species.</summary>
public static class ProxyPetHandbookModule
{
    static readonly Screen<PetHandBookController> Window =
        new("Prefabs/Module/MainView/TabView/TabPetHandBookContent/PetHandBookInfoContent/PetHandBookContainer");

    public static void Open()
    {
        if (PlayerModel.Instance.CheckAutoHangUp() || !FunctionPermissionConst.handBook(true))
            return;
        Window.OpenFull();
    }

    public static void Close()
    {
        Window.Close();
        // The same book may be open for a developer.
        ProxyHandBookModule.Close();
    }
}
