/*
 * Builds a release in memory for the tests. Add gives an asset its ref id, enters it in the index
 * and keeps its bundle twice: compressed in a merged package for a server, and plain for a full
 * package or a zip. Publish, Index, StartupIndex and Zip write out what has been added so far, so
 * calls to Add and AddArea must come first.
 */
using System.IO.Compression;
using Protocol.Gateway;

namespace Game.Tests.Assets;

/// <summary>Packs assets into bundles, merged packages and the index of a release, as an asset server has them.</summary>
sealed class ReleasePacker(long version)
{
    readonly ResourcesVersionData _index = new() { version = version };
    readonly AssetPathReferenceList _paths = new();
    readonly MapAreasData _areas = new();
    readonly Dictionary<string, List<byte[]>> _packages = [];
    readonly Dictionary<string, byte[]> _bundles = [];
    readonly Dictionary<string, string> _scenes = [];

    /// <summary>The bundles by their place in a full package.</summary>
    public IReadOnlyDictionary<string, byte[]> Bundles => _bundles;

    public static byte[] Bundle(string name, string text)
    {
        var writer = new BundleWriter();
        writer.Add(name.ToLowerInvariant() + ".txt", System.Text.Encoding.UTF8.GetBytes(text));
        return writer.ToArray();
    }

    /// <param name="path">With "GameResources/".</param>
    /// <returns>The ref id.</returns>
    public string Add(string path, byte[] bundle, string package = "main", long version = 1, bool isScene = false, bool isCommon = false, byte isEp = 0)
    {
        var slash = path.LastIndexOf('/') + 1;
        // Folder and asset name are numbered apart, each from 1: "GameResources/UI/a1" added after
        // "GameResources/UI/a0" becomes "1:2". The same name in another folder keeps its asset
        // number.
        var refId = $"{Number(_paths.folderRefDict, path[..slash])}:{Number(_paths.assetRefDict, path[slash..])}";
        if (!_packages.TryGetValue(package, out var entries))
            _packages.Add(package, entries = []);
        (isScene ? _index.scenes : isCommon ? _index.commonObjs : _index.assetPrefabs).Add(refId, new AssetPrefab
        {
            version = version,
            package = package,
            packageNum = 1,
            packagePos = entries.Count,
            size = (uint)bundle.Length,
            isEp = isEp,
        });
        // Only the merged package holds compressed data; the size in the index is that of the
        // plain bundle.
        entries.Add(Zlib.Compress(bundle));
        _bundles[path.ToLowerInvariant() + ".bundle"] = bundle;
        if (isScene)
            _scenes.Add(path[slash..], path);
        return refId;
    }

    public string Add(string path, string text, string package = "main", long version = 1) =>
        Add(path, Bundle(path, text), package, version);

    /// <summary>
    /// Groups the ids by folder number, so "1:2" and "1:5" become "1" with "2" and "5".
    /// </summary>
    public void AddArea(int section, string scene, params string[] refIds) => _areas.areas.Add(new MapAreasData.Area
    {
        section = section,
        scenes = [scene],
        assets = refIds.GroupBy(refId => refId.Split(':')[0]).ToDictionary(folder => folder.Key, folder => folder.Select(refId => refId.Split(':')[1]).ToList()),
    });

    public void Publish(FileServer server)
    {
        server.Files["version/ResourceData.bytes"] = Index();
        // The byte order mark and the line end are part of the test: a reader has to cope with
        // both to get the number.
        server.Files["version/ResourceDataVersion.txt"] = System.Text.Encoding.UTF8.GetBytes($"\uFEFF{version}\r\n");
        foreach (var (name, entries) in _packages)
            server.Files[$"packages/{name}/1.ondrix"] = Merge(entries);
    }

    /// <summary>The index with its tables.</summary>
    public byte[] Index() => Join(AssetJson.Pack(_index));

    /// <summary>The finished local index that a full package may bring.</summary>
    public byte[] StartupIndex()
    {
        var local = new LocalAssetsVersionData { version = version, scenes = _scenes };
        // Keys lose the ".bundle" ending, and the version entered is 1 whatever version was given
        // to Add.
        foreach (var path in _bundles.Keys)
            local.localAssetDic.Add(path[..^".bundle".Length], new LocalAssetPrefab(1, false, false));
        return Join(AssetJson.Pack(local));
    }

    /// <summary>The bundles of one folder as an experience package.</summary>
    public byte[] Zip(string folder)
    {
        var file = new MemoryStream();
        // The archive must be disposed before the bytes are taken, because the zip directory is
        // written only then. Entry names are relative to the folder.
        using (var archive = new ZipArchive(file, ZipArchiveMode.Create))
            foreach (var (path, bundle) in _bundles.Where(bundle => bundle.Key.StartsWith(folder, StringComparison.OrdinalIgnoreCase)))
                using (var entry = archive.CreateEntry(path[folder.Length..]).Open())
                    entry.Write(bundle);
        return file.ToArray();
    }

    public static byte[] Merge(IReadOnlyList<byte[]> entries)
    {
        var file = new AssetByteArray();
        file.WriteUTFTiny("ONDRIX");
        file.WriteUnsignedInt(MergeAssetParser.Mark);
        file.WriteInt(entries.Count);
        // Entries start after the header and a table of 8 bytes each, offset and length. With a
        // header of H bytes and entries of 5 and 7 bytes, the offsets are H + 16 and H + 21.
        var begin = (int)file.Length + entries.Count * 8;
        foreach (var entry in entries)
        {
            file.WriteInt(begin);
            file.WriteInt(entry.Length);
            begin += entry.Length;
        }
        foreach (var entry in entries)
            file.WriteBytes(entry);
        return file.ToArray();
    }

    /// <summary>
    /// Returns the number a name already has, or the next one, counting from 1. Numbers stay unique
    /// because names are never removed.
    /// </summary>
    static int Number(Dictionary<string, int> table, string name)
    {
        if (!table.TryGetValue(name, out var number))
            table.Add(name, number = table.Count + 1);
        return number;
    }

    byte[] Join(byte[] index) => new ResourceData(index, AssetJson.Pack(_paths), AssetJson.Pack(_areas)).Assemble();
}
