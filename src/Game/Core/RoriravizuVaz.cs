namespace Game.Core;

/// <summary>What the game asks of the machine that it runs on. Sizes are in KB.</summary>
public static class RoriravizuVaz
{
    const string DeviceKey = "DeviceId";

    /// <summary>As the last garbage collection has seen it.</summary>
    public static long getFreeMemory()
    {
        var memory = GC.GetGCMemoryInfo();
        return Math.Max(0, memory.TotalAvailableMemoryBytes - memory.MemoryLoadBytes) / 1024;
    }

    public static long getTotalMemory() => GC.GetGCMemoryInfo().TotalAvailableMemoryBytes / 1024;

    /// <summary>Free space where the game keeps its data; 0 when it can't be told.</summary>
    public static long getExternalStorageAvailable() => FreeSpace() ?? 0;

    /// <summary>"1|", for an id that no phone has given, and a random one, which stays with the player's settings.</summary>
    public static string getUUID()
    {
        if (!Preferences.Has(DeviceKey))
            Preferences.Set(DeviceKey, Guid.NewGuid().ToString("N"));
        return "1|" + Preferences.GetText(DeviceKey);
    }

    static long? FreeSpace()
    {
        try
        {
            return new DriveInfo(Folders.Persistent).AvailableFreeSpace / 1024;
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException or ArgumentException)
        {
            Log.Error("获取存储空间失败: " + error.Message);
            return null;
        }
    }
}
