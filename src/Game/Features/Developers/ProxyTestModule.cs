namespace Game.Features.Developers;

/// <summary>The developers' console; it keeps its texts while it is closed.</summary>
public static class ProxyTestModule
{
    static readonly Screen<TestWinController> Console = new("Prefabs/Module/TestModule/TestModulePrefab");

    /// <summary>Only builds of no publishing channel have it.</summary>
    public static bool IsForHere => !ServiceProviderManager.HasSP();

    public static TestWinController? Open() => IsForHere ? Console.OpenFull() : null;

    /// <summary>Prepares the command that gives a pet experience.</summary>
    public static void OpenPetUpdate(string petId) => Open()?.OpenPetUpdate(petId);

    /// <summary>Prepares the command that makes a pet fonder of its master.</summary>
    public static void OpenPetIntimate(string petId) => Open()?.OpenPetIntimate(petId);

    public static void Close() => Console.HideFull();
}
