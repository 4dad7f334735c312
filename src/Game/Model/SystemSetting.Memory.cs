namespace Game.Model;

/// <content>What saves memory.</content>
public sealed partial class SystemSetting
{
    bool _savesMemory, _usesPool;

    /// <summary>Fewer figures are shown and scenes are not kept. Computers have the memory, so it is off until somebody sets it.</summary>
    public static bool LowMemory { get => Current._savesMemory; set => Current._savesMemory = value; }

    /// <summary>Figures of the map that have gone wait to be used again. No screen offers it.</summary>
    public static bool UsePool { get => Current._usesPool; set => Current._usesPool = value; }

    /// <summary>Limits the figures in a scene by the memory that there is.</summary>
    public static void CheckMemoryMode() => GameObjectDisplayManager.Instance.Setup(LowMemory);
}
