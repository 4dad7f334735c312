namespace Game.UI;

/// <summary>The developers' console; it keeps its texts while it is closed.</summary>
public static class ProxyTestModule
{
    const string NAME = "Prefabs/Module/TestModule/TestModulePrefab";

    /// <summary>Only builds of no publishing channel have it.</summary>
    public static bool IsForHere => !ServiceProviderManager.HasSP();

    public static SceneObject? Open() => IsForHere ? Screens.OpenFull(NAME) : null;

    /// <summary>Prepares the command that gives a pet experience.</summary>
    public static void OpenPetUpdate(string petId) => Open()?.GetBelow<ITestWinController>()?.OpenPetUpdate(petId);

    /// <summary>Prepares the command that makes a pet fonder of its master.</summary>
    public static void OpenPetIntimate(string petId) => Open()?.GetBelow<ITestWinController>()?.OpenPetIntimate(petId);

    public static void Close() => ModuleManager.Instance.HideFunModule(NAME);
}

interface ITestWinController
{
    void OpenPetUpdate(string petId);

    void OpenPetIntimate(string petId);
}
