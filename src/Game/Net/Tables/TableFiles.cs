using Protocol.Data;
using ProtobufUtilsNet = com.zevazozadu.qv.proto.ProtobufUtilsNet;

namespace Game.Net;

/// <param name="Versions">Which edition each of the tables is; null when there are none.</param>
/// <param name="Tables">The blocks of the tables by the full names of their classes.</param>
sealed record CachedTables(DataList? Versions, Dictionary<string, byte[]> Tables);

/// <summary>
/// The static tables as files in the player's data, each with just the block that the server has sent. All work on them
/// happens beside the game, one piece after the other.
/// </summary>
sealed class TableFiles
{
    static readonly string VersionsName = typeof(DataListVersion).FullName!;

    Task _last = Task.CompletedTask;

    static string Folder => Path.Combine(Folders.Persistent, "data");

    public static string PathOf(string folder, string table) => Path.Combine(folder, TablePackage.FileOf(table));

    public Task<CachedTables> Read()
    {
        var (folder, package) = (Folder, Folders.FindPackaged(TablePackage.PackageRelativePath));
        return Run(() =>
        {
            if (File.Exists(PathOf(folder, VersionsName)))
                Log.Info("persistent静态数据已存在，跳过APK基线");
            else
                StaticDataBaselineInstaller.Install(package, folder);
            return Read(folder);
        });
    }

    /// <summary>The same without the packaged ones.</summary>
    public Task<CachedTables> ReadStored()
    {
        var folder = Folder;
        return Run(() => Read(folder));
    }

    public Task Save(Dictionary<string, byte[]> tables, DataList versions)
    {
        var folder = Folder;
        return Run(() => Save(folder, tables, versions));
    }

    public Task Delete()
    {
        var folder = Folder;
        return Run(() =>
        {
            if (Directory.Exists(folder))
                Directory.Delete(folder, recursive: true);
            return true;
        });
    }

    /// <summary>A file that is not whole counts as none, so that its table is fetched again.</summary>
    public static CachedTables Read(string folder)
    {
        var (sums, tables) = (new TableSums(folder), new Dictionary<string, byte[]>());
        foreach (var type in DataCacheMap.services().Keys)
            if (ReadFile(PathOf(folder, type.FullName!), sums) is { } block && TableReply.IsWhole(block))
                tables.Add(type.FullName!, block);
        tables.Remove(VersionsName, out var versions);
        return new CachedTables(versions is null ? null : ProtobufUtilsNet.parseTypedMessageFrom(versions) as DataList, tables);
    }

    /// <summary>The rows of a table as the game brings them, whatever servers have sent since.</summary>
    public static List<T> Packaged<T>()
    {
        if (Folders.FindPackaged(TablePackage.PackageRelativePath) is not { } package)
            return [];
        try
        {
            using var file = File.OpenRead(package);
            var block = TablePackage.Read(file).FirstOrDefault(static table => table.Name == TablePackage.FileOf(typeof(T).FullName!)).Data;
            return block is not null && ProtobufUtilsNet.parseTypedMessageFrom(block) is DataList list ? [.. list.items.OfType<T>()] : [];
        }
        catch (Exception error) when (error is IOException or InvalidDataException or UnauthorizedAccessException)
        {
            Log.Warning($"The packaged tables can't be read: {error.Message}");
            return [];
        }
    }

    /// <summary>
    /// The versions come last: whenever the program ends before that, the old ones say that the new tables are outdated.
    /// </summary>
    public static bool Save(string folder, Dictionary<string, byte[]> tables, DataList versions)
    {
        try
        {
            Directory.CreateDirectory(folder);
            SafeFile.RemoveLeftovers(folder);
            List<(string Path, byte[] Block)> files =
                [.. tables.Select(table => (PathOf(folder, table.Key), table.Value)), (PathOf(folder, VersionsName), ProtobufUtilsNet.packIntoData(versions)!)];
            var sums = new TableSums(folder);
            files.ForEach(file => sums.Add(file.Path, file.Block));
            sums.Save();
            files.ForEach(static file => SafeFile.Replace(file.Path, file.Block));
            sums.Settle();
            return true;
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            Log.Warning($"The static tables can't be saved and will be fetched again: {error.Message}");
            return false;
        }
    }

    /// <summary>What was written; null when that is no longer there.</summary>
    static byte[]? ReadFile(string path, TableSums sums)
    {
        if (!File.Exists(path) || Utility.GetFileBytes(path) is not { } file)
            return null;
        if (sums.Match(path, file))
            return file;
        Log.Warning($"{Path.GetFileName(path)} is damaged and will be fetched again");
        return null;
    }

    Task<T> Run<T>(Func<T> work)
    {
        var next = _last.ContinueWith(_ => work(), GameLoop.Current.Background);
        _last = next;
        return next;
    }
}
