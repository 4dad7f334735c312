/*
 * Checks the formats in which the client keeps its data: merged packages, byte buffers, archives,
 * the resource index, JSON records, ref ids and zlib blocks. Most tests write something with the
 * game's own writer, read it back, and then cut or change it to see it refused. How a refusal
 * looks depends on the reader: null, false, or an InvalidDataException. The tests share no data
 * among themselves.
 */
using System.IO.Compression;
using System.Text;
using Protocol.Gateway;

namespace Game.Tests.Assets;

public class FormatTests : GameTest
{
    [Fact]
    public void A_merged_package_gives_only_the_entries_that_it_holds()
    {
        var file = ReleasePacker.Merge([[1, 2], [], [3]]);
        var package = new MergeAssetParser(file);
        Assert.Equal([1, 2], package.GetAssetBuffs(0));
        Assert.Equal([3], package.GetAssetBuffs(2));
        // An empty entry, one past the end and a negative one all give null.
        Assert.True(package.GetAssetBuffs(1) is null && package.GetAssetBuffs(3) is null && package.GetAssetBuffs(-1) is null);
        // The missing byte is that of the last entry.
        Assert.Null(new MergeAssetParser(file[..^1]).GetAssetBuffs(2));
        // Whatever the result, no cut may throw, not even one inside the header.
        for (var length = 0; length < file.Length; length++)
            _ = new MergeAssetParser(file[..length]).GetAssetBuffs(2);
        // Cutting has told lines of its own, and only the two below are compared.
        Lines.Clear();
        // The header begins with the length of a name and its six letters, seven bytes in all, for
        // which a shorter name is put in.
        Assert.False(new MergeAssetParser([5, .. "ONDRI"u8, .. file[7..]]).isCorrect);
        // The lowest byte of the mark follows the name. One more makes it 9133, so 9132 is the
        // right one.
        file[7]++;
        Assert.False(new MergeAssetParser(file).isCorrect);
        Assert.Equal([" 文件头错误 : ONDRI", " 文件头标记错误 : 9133"], Lines);
        TakeErrors();
    }

    /// <summary>
    /// Up to three neighbours on each side are told, as far as they exist. For entry 5 of 20 these
    /// are 2 to 8; for entry 1 of 3 the range of -2 to 4 shrinks to 0 to 2.
    /// </summary>
    [Theory]
    [InlineData(1, 3, 0, 2)]
    [InlineData(5, 20, 2, 8)]
    public void An_entry_without_bytes_is_told_with_its_neighbours(int empty, int count, int first, int last)
    {
        var package = ReleasePacker.Merge([.. Enumerable.Range(0, count).Select(entry => entry == empty ? Array.Empty<byte>() : [1])]);
        Assert.Null(new MergeAssetParser(package).GetAssetBuffs(empty));
        Assert.StartsWith($"无效条目: pos={empty}, begin=", Assert.Single(TakeErrors()));
        // What stands before the first colon names the entry.
        var told = Lines.Where(static line => line.StartsWith("条目")).Select(static line => line.Split(':')[0]);
        Assert.Equal(Enumerable.Range(first, last - first + 1).Select(static entry => $"条目[{entry}]"), told);
    }

    /// <summary>
    /// Numbers have their lowest byte first, except the one of 24 bits, which has its highest
    /// first. What is too large loses its upper bits: 0x51234 is written as 0x1234. The tiny text
    /// has one byte for its length, so 300 becomes 44, though all 300 bytes follow.
    /// </summary>
    [Fact]
    public void Numbers_and_texts_are_written_as_packages_have_them()
    {
        (byte[] Expected, Action<AssetByteArray> Write)[] cases =
        [
            ([0x34, 0x12], static file => file.WriteShort(0x51234)),
            ([1, 2, 3], static file => file.WriteUInt24(0x010203)),
            ([2, 0, 0, 0, 0, 0, 0, 0], static file => file.WriteLong(2)),
            ([0, 0, 128, 63], static file => file.WriteFloat(1)),
            ([0, 0, 0, 0, 0, 0, 0xF0, 63], static file => file.WriteDouble(1)),
            ([3, 0xE5, 0xA6, 0x96], static file => file.WriteUTFTiny("妖")),
            ([44, .. new byte[300]], static file => file.WriteUTFTiny(new string('\0', 300))),
            ([1, 0, (byte)'a'], static file => file.WriteUTFShort("a")),
            ([1, 0, 0, 0, (byte)'a'], static file => file.WriteUTFLong("a")),
            ([7, 2, 0], static file =>
            {
                file.WriteData(new AssetByteArray([1, 2]));
                file.WriteNull();
                // The buffer holds 1, 2, 0. Writing at the start replaces the 1 and adds nothing,
                // which leaves two bytes after the position.
                file.Position = 0;
                file.WriteByte(7);
                Assert.Equal(2, file.BytesAvailable);
            }),
            ([2, 0, 0, 0, 7, 1], static file =>
            {
                var part = new AssetByteArray();
                part.WriteByte(0x107);
                part.WriteBoolean(true);
                // The length of the part goes before it in four bytes. Of 0x107 only the 7 was
                // kept.
                file.WriteDataObject(part);
            }),
        ];
        foreach (var (expected, write) in cases)
        {
            var file = new AssetByteArray();
            write(file);
            Assert.Equal(expected, file.ToArray());
        }
        // A buffer made from given bytes cannot grow, and a number of four bytes does not fit into
        // three.
        Assert.Throws<NotSupportedException>(static () => new AssetByteArray(new byte[3]).WriteInt(1));
    }

    [Fact]
    public void A_folder_comes_out_of_its_archive_as_it_went_in()
    {
        var (from, to, zip) = (Path.Combine(Folder, "from"), Path.Combine(Folder, "to"), Path.Combine(Folder, "all.zip"));
        SafeFile.Replace(Path.Combine(from, "a/b.txt"), [1, 2]);
        SafeFile.Replace(Path.Combine(from, "c.txt"), [3]);
        ZipLibUtils.ZipFileDirectory(from, zip);
        // This file is there before the archive is opened, so it shows whether overWrite is
        // obeyed.
        SafeFile.Replace(Path.Combine(to, "c.txt"), [4]);
        ZipLibUtils.UnZip(zip, to, overWrite: false);
        Assert.Equal([1, 2], File.ReadAllBytes(Path.Combine(to, "a/b.txt")));
        Assert.Equal([4], File.ReadAllBytes(Path.Combine(to, "c.txt")));
        ZipLibUtils.UnZip(zip, to, overWrite: true);
        Assert.Equal([3], File.ReadAllBytes(Path.Combine(to, "c.txt")));

        // Unpacked by its name, this entry would land beside the target folder, so it must be left
        // out.
        using (var archive = ZipFile.Open(zip, ZipArchiveMode.Update))
            archive.CreateEntry("../out.txt");
        ZipLibUtils.UnZip(zip, to, overWrite: true);
        Assert.False(File.Exists(Path.Combine(Folder, "out.txt")));

        Assert.True(ZipLibUtils.CompressFile(zip, zip + ".z") && ZipLibUtils.UnCompressFile(zip + ".z", zip + ".back"));
        Assert.Equal(MD5.Md5_hash(zip), MD5.Md5_hash(zip + ".back"));
        // An archive is not what CompressFile writes, so it is refused with false, while a missing
        // source throws.
        Assert.False(ZipLibUtils.UnCompressFile(zip, to + "/no"));
        Assert.Throws<FileNotFoundException>(() => ZipLibUtils.ZipFile(from + "/no", zip));
        TakeErrors();
    }

    [Fact]
    public void A_resource_index_is_whole_or_refused()
    {
        var packer = new ReleasePacker(3);
        packer.Add("GameResources/a", "a");
        var file = packer.Index();
        // Bytes after the end of the index do no harm.
        Assert.Equal(3, AssetJson.Unpack<ResourcesVersionData>(ResourceData.Read([.. file, 1, 2])!.Index).version);
        for (var length = 0; length < file.Length; length++)
            Assert.Null(ResourceData.Read(file[..length]));
        foreach (var place in (int[])[0, 4, 7, 11, 15, file.Length - 4])
        {
            var damaged = file.ToArray();
            // Turns the highest bit over, so the byte is certain to differ.
            damaged[place] ^= 0x80;
            Assert.Null(ResourceData.Read(damaged));
        }
        TakeErrors();
    }

    /// <summary>
    /// Whole numbers that are too large keep their lower bits: 4294967297 is 2^32 + 1 and 257 is
    /// 256 + 1, so both become 1. Unknown keys are skipped, and entries that are no objects are
    /// dropped. Fractions, texts or null for a number, a number for a truth value, a wrong
    /// outermost value and a broken end are refused.
    /// </summary>
    [Theory]
    [InlineData("""{"missingAssets":{"1:2":{"packageNum":4294967297,"isEp":257,"size":5}}}""", true)]
    [InlineData("""{"missingAssets":{"1:2":{"packageNum":1,"isEp":1,"size":5,"new":[1]},"1:3":7,"1:4":null}}""", true)]
    [InlineData("""{"missingAssets":{"1:2":{"packageNum":1.5}}}""", false)]
    [InlineData("""{"missingAssets":{"1:2":{"packageNum":"1"}}}""", false)]
    [InlineData("""{"missingAssets":{"1:2":{"needDecompress":1}}}""", false)]
    [InlineData("""{"totalGameResNumber":null}""", false)]
    [InlineData("[]", false)]
    [InlineData("{", false)]
    public void Records_keep_what_fits_and_refuse_wrong_numbers(string json, bool isRead)
    {
        if (isRead)
            Assert.Equal(new AssetPrefab { packageNum = 1, isEp = 1, size = 5 }, Assert.Single(AssetJson.Read<ResourcesMissingMessage>(Encoding.UTF8.GetBytes(json)).missingAssets).Value);
        else
            Assert.Throws<InvalidDataException>(() => AssetJson.Read<ResourcesMissingMessage>(Encoding.UTF8.GetBytes(json)));
    }

    [Fact]
    public void The_local_index_knows_names_in_any_case_but_once()
    {
        // An empty list stands for no scenes, the number among the names is dropped, and
        // firstDownLoadFinish is true when nothing is said of it.
        var index = AssetJson.Read<LocalAssetsVersionData>("""{"localAssetDic":{"GameResources/A":{"version":4}},"scenes":[],"commonObjs":["x",1]}"""u8);
        Assert.Equal(4, index.localAssetDic["gameresources/a"].version);
        Assert.True(index is { scenes.Count: 0, commonObjs: ["x"], firstDownLoadFinish: true });
        // Names must still be found in any case after packing and unpacking.
        index = AssetJson.Unpack<LocalAssetsVersionData>(AssetJson.Pack(index));
        Assert.Equal(4, index.localAssetDic["GAMERESOURCES/A"].version);
        // The scene only points to the asset, whose version it then has.
        index.scenes["Village"] = "GameResources/A";
        AssetsConfig.Current.Index = index;
        var bundles = AssetbundleManager.Instance;
        // The folder GameResources may be left out. A name asked for as the wrong kind gives 0.
        Assert.Equal((4, 4, 0, 0), (bundles.GetAssetVersion("a", isScene: false), bundles.GetAssetVersion("village", isScene: true),
            bundles.GetAssetVersion("village", isScene: false), bundles.GetAssetVersion("a", isScene: true)));
        Assert.Equal(["GameResources/A"], bundles.SearchAssets("GameR"));
        // Searching, unlike looking up, heeds upper and lower case.
        Assert.Empty(bundles.SearchAssets("gamer"));
        // Both names would be the same key, so the index is refused and neither wins.
        Assert.Throws<InvalidDataException>(() => AssetJson.Read<LocalAssetsVersionData>("""{"localAssetDic":{"a":{},"A":{}}}"""u8));
    }

    /// <summary>
    /// A ref id is the number of the folder, a colon and the number of the asset. Blanks around
    /// them are ignored; an unknown number or any other count of parts gives null.
    /// </summary>
    [Theory]
    [InlineData("2:1", "GameResources/ui/box")]
    [InlineData(" 2 : 1 ", "GameResources/ui/box")]
    [InlineData("2:9", null)]
    [InlineData("2", null)]
    [InlineData("2:1:1", null)]
    [InlineData("x:1", null)]
    public void Ref_ids_and_paths_lead_to_each_other(string refId, string? path)
    {
        var paths = AssetPathReferenceManager.Instance;
        // The folder is given with backslashes, but paths come out, and are asked for, with
        // slashes.
        paths.Setup(new AssetPathReferenceList { folderRefDict = new() { ["GameResources\\ui\\"] = 2 }, assetRefDict = new() { ["box"] = 1 } });
        Assert.Equal(path, paths.GetAssetPath(refId));
        Assert.Equal("2:1", paths.GetAssetPathRefId("gameresources/UI/Box"));
        Assert.Null(paths.GetAssetPathRefId("ui/box"));
        // Names go by the asset's number alone. 2 is the number of a folder, so it gives an empty
        // text and not null.
        Assert.Equal(("box", "", ""), (paths.GetAssetNameFormRefId("1"), paths.GetAssetNameFormRefId("2"), paths.GetAssetNameFormRefId("x")));
    }

    [Fact]
    public void Inflating_gives_the_whole_block_or_fails()
    {
        foreach (var size in (int[])[0, 1, 100_000])
        {
            var block = new byte[size];
            new Random(size).NextBytes(block);
            var packed = Zlib.Compress(block);
            Assert.Equal(block, Zlib.Inflate([.. packed, 1, 2, 3]));
            // Small blocks are cut at every length, the large one at about fifty places.
            for (var length = 0; length < packed.Length; length += 1 + packed.Length / 50)
                Assert.Throws<InvalidDataException>(() => Zlib.Inflate(packed[..length]));
            // The last byte belongs to the checksum, so the data still inflates and only the
            // comparison fails.
            packed[^1]++;
            Assert.Throws<InvalidDataException>(() => Zlib.Inflate(packed));
        }
        // A valid zlib header, since 0x78BB is divisible by 31, but one that calls for a preset
        // dictionary.
        Assert.Throws<InvalidDataException>(() => Zlib.Inflate([0x78, 0xBB, 0, 0, 0, 0, 1, 2]));
        // One byte more than the limit is enough to fail; the result is not cut short.
        Assert.Throws<InvalidDataException>(() => Zlib.Inflate(Zlib.Compress(new byte[1000]), limit: 999));
    }
}
