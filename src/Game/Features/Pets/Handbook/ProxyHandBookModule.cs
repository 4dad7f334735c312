using Game.UI;

namespace Game.Features.Pets;

/// <summary>The handbook for developers: it opens whatever the player has reached, and the world goes on behind it.</summary>
public static class ProxyHandBookModule
{
    static readonly Screen<PetHandBookController> Book =
        new("Prefabs/Module/MainView/TabView/TabPetHandBookContent/PetHandBookInfoContent/PetHandBookInfoContent");

    public static void Open() => Book.Open(givesRoom: true);

    public static void Close() => Book.Hide();
}
