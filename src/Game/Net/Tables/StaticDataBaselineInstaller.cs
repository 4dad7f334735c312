using Protocol.Data;

namespace Game.Net;

/// <summary>
/// Unpacks the static tables that were packaged with the game, so that the first login fetches only what has changed since.
/// </summary>
static class StaticDataBaselineInstaller
{
    /// <summary>Whatever fails is only logged: the tables then come from the server.</summary>
    /// <param name="package">Null when the game brings none.</param>
    public static void Install(string? package, string folder)
    {
        if (package is null)
        {
            Log.Info("APK未携带静态数据基线，保持原网络下载流程");
            return;
        }
        try
        {
            using var file = File.OpenRead(package);
            Log.Info("APK静态数据基线安装完成：count=" + Unpack(file, folder));
        }
        catch (Exception error) when (error is IOException or InvalidDataException or UnauthorizedAccessException or FormatException or ArgumentException)
        {
            Log.Warning("APK静态数据基线安装失败，继续使用网络流程：" + error);
        }
    }

    /// <summary>The versions are written last, as the mark that all tables are there.</summary>
    static int Unpack(Stream package, string folder)
    {
        var (written, sums) = (0, new TableSums(folder));
        (string Path, byte[] Data)? versions = null;
        foreach (var (name, data) in TablePackage.Read(package))
        {
            var path = Path.Combine(folder, name);
            sums.Add(path, data);
            if (name.StartsWith(typeof(DataListVersion).FullName!, StringComparison.Ordinal))
                versions = (path, data);
            else
            {
                SafeFile.Replace(path, data);
                written++;
            }
        }
        var last = versions ?? throw new InvalidDataException("静态数据基线缺少DataListVersion版本表");
        sums.Settle();
        SafeFile.Replace(last.Path, last.Data);
        return written + 1;
    }
}
