/*
 * Checks how data tables are kept in files: saved and read again after a kill or damage, loaded
 * without a server, and unpacked from a package. TableSaver makes tables that carry their edition
 * inside, so a test can tell from the content how old a file is. For the installer, Package builds
 * the bytes of a package and Install writes them to a file and unpacks it into the "data" folder.
 * The versions file matters most, as the other tables count for nothing without it.
 */
using System.IO.Compression;
using System.Security.Cryptography;
using Protocol.Data;

namespace Game.Tests.Net;

public class TableFileTests : GameTest
{
    static readonly string Versions = TablePackage.FileOf(typeof(DataListVersion).FullName!);
    static readonly string Pets = TablePackage.FileOf(typeof(Pet).FullName!);

    [Fact]
    public void Killed_at_any_moment_a_save_never_leaves_an_old_table_that_passes_as_new()
    {
        // The seed repeats the delays, but where in a save the kill lands still depends on the
        // machine.
        var random = new Random(1);
        // The highest edition found so far. Each round starts above it, so that new files replace
        // older ones and the two can be told apart.
        var edition = 0;
        for (var kill = 0; kill < 8; kill++)
        {
            using (var saver = TableSaver.Start(Folder, edition + 1))
            {
                // Waits for the first "saved", so that one complete set exists before the kill.
                // The delay of 0 to 39 ms then lets it land somewhere in the saves that follow.
                saver.StandardOutput.ReadLine();
                Thread.Sleep(random.Next(40));
                saver.Kill();
                saver.WaitForExit();
            }
            var files = TableFiles.Read(Folder);
            // One less than the services, as TableSaver.Save makes no table for the first of them.
            // No kill may lose a table.
            Assert.Equal(DataCacheMap.services().Count - 1, files.Tables.Count);
            foreach (var version in files.Versions!.items.Cast<DataListVersion>())
            {
                // A version holds the short name of its type, the key the full one. With the dot,
                // "Pet" can't match a longer name that merely ends in it.
                var table = files.Tables.Single(table => table.Key.EndsWith("." + version.type, StringComparison.Ordinal)).Value;
                // A table may be newer than its version says, but not older: edition 5 under
                // version 4 passes, edition 4 under version 5 would be taken for new and fails.
                Assert.InRange(TableSaver.EditionOf(table), int.Parse(version.ver), int.MaxValue);
                edition = Math.Max(edition, TableSaver.EditionOf(table));
            }
        }
        TableSaver.Save(Folder, edition + 1);
        // The tables, the versions and one file more; anything a killed save left lying about
        // would raise the count.
        Assert.Equal(DataCacheMap.services().Count + 1, Directory.GetFiles(Folder).Length);
    }

    [Fact]
    public void A_file_that_is_cut_or_overwritten_counts_as_missing()
    {
        TableSaver.Save(Folder, 1);
        var path = Path.Combine(Folder, Pets);
        var whole = File.ReadAllBytes(path);
        var changed = whole.ToArray();
        changed[whole.Length / 2]++;
        var powerCut = whole.ToArray();
        // Clears the last quarter but keeps the length, so the size alone can't give it away.
        powerCut.AsSpan(whole.Length * 3 / 4).Clear();
        // The file holds the packed table and nothing else, so what tells a damaged one apart is
        // kept elsewhere.
        Assert.Equal(TableSaver.Table(1), whole);
        var another = TableSaver.Table(2);
        // Makes these bytes a valid table of Npc. In the file of Pet they must still be refused,
        // so a sum has to belong to its own file.
        TableFiles.Save(Folder, new() { [typeof(Npc).FullName!] = another }, new DataList { items = [] });
        foreach (var broken in (byte[][])[[], whole[..^1], whole[..3], [.. whole, 0], new byte[whole.Length], changed, powerCut, another])
        {
            File.WriteAllBytes(path, broken);
            Assert.DoesNotContain(typeof(Pet).FullName!, TableFiles.Read(Folder).Tables.Keys);
        }
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void The_files_do_without_a_server_if_they_have_their_versions(bool hasVersions)
    {
        var folder = Path.Combine(Folders.Persistent, "data");
        TableSaver.Save(folder, 5);
        if (!hasVersions)
            File.Delete(Path.Combine(folder, Versions));
        var calls = 0;
        DataManager.Instance.LoadLocalData(() => calls++);
        // Loading is waited for in real time, up to a minute, while frames go on.
        Assert.True(SpinWait.SpinUntil(() =>
        {
            Step();
            return calls > 0;
        }, TimeSpan.FromMinutes(1)));
        // Three more frames would show a second callback. It has to come once in both cases, but
        // the table of edition 5 is there only with its versions.
        Step(3);
        Assert.Equal((1, hasVersions), (calls, DataCache.getDtoByCls<StaticConfig>(5) is not null));
    }

    [Fact]
    public void A_table_is_known_as_a_reply_without_being_decoded()
    {
        // The serial is given only for a DataList that has one. An ErrorResponse with the same
        // serial gives null, as does a list without.
        Assert.Equal(5, TableReply.SerialOf(TableSaver.Pack(new DataList { serial = 5, items = [new Pet()] })));
        Assert.Null(TableReply.SerialOf(TableSaver.Pack(new DataList { items = [new Pet()] })));
        Assert.Null(TableReply.SerialOf(TableSaver.Pack(new ErrorResponse { serial = 5 })));
    }

    [Fact]
    public void The_packaged_tables_are_unpacked_with_their_versions_last()
    {
        // The contents are no real tables, so the installer has to copy them without decoding. The
        // sums are read back from the folder, as later reads depend on them.
        Install(Package([(Versions, [1]), (Pets, [2, 3])]));
        var sums = new TableSums(Path.Combine(Folder, "data"));
        foreach (var (name, data) in ((string, byte[])[])[(Pets, [2, 3]), (Versions, [1])])
        {
            Assert.Equal(data, File.ReadAllBytes(Path.Combine(Folder, "data", name)));
            Assert.True(sums.Match(name, data));
        }
    }

    /// <summary>
    /// Each entry spoils one thing of a package, and its text names the fault if the test fails.
    /// For "cut", 5000 random bytes hardly shrink, so the 3000 taken off the end lie within the
    /// versions, after the pets have arrived whole.
    /// </summary>
    public static TheoryData<string, byte[]> BadPackages => new()
    {
        { "format", Package([(Versions, [1])], format: 2) },
        { "another client's", Package([(Versions, [1])], dataVer: "V1") },
        { "empty", Package([]) },
        { "no versions", Package([(Pets, [1])]) },
        { "leads out of the folder", Package([("../" + Pets, [1]), (Versions, [1])]) },
        { "wrong sum", Package([(Pets, [1]), (Versions, [1])], sum: new byte[32]) },
        { "cut", Package([(Pets, [1]), (Versions, RandomNumberGenerator.GetBytes(5000))])[..^3000] },
        { "no package", [1, 2, 3] },
    };

    [Theory]
    [MemberData(nameof(BadPackages))]
    public void A_bad_package_leaves_no_versions_and_so_everything_is_fetched(string fault, byte[] package)
    {
        Install(package);
        Assert.False(File.Exists(Path.Combine(Folder, "data", Versions)), fault);
        // Looks at the upper folder alone, which is where a name beginning with "../" would lead
        // from "data".
        Assert.Empty(Directory.GetFiles(Folder, "*" + TablePackage.Ending));
        Assert.Contains(Lines, line => line.StartsWith("APK静态数据基线安装失败"));
    }

    void Install(byte[] package)
    {
        var path = Path.Combine(Folder, "package");
        File.WriteAllBytes(path, package);
        StaticDataBaselineInstaller.Install(path, Path.Combine(Folder, "data"));
    }

    /// <summary>
    /// With its defaults this makes a package that is accepted. A given sum replaces the right one
    /// in every entry.
    /// </summary>
    static byte[] Package((string Name, byte[] Data)[] entries, int format = 1, string dataVer = TablePackage.DataVer, byte[]? sum = null)
    {
        var result = new MemoryStream();
        // The writer has to be closed before the bytes are taken, as GZipStream writes its end
        // only then. ToArray still works on the closed stream.
        using (var writer = new BinaryWriter(new GZipStream(result, CompressionLevel.Fastest)))
        {
            writer.Write("NYREL_STATIC_DATA_BASELINE");
            writer.Write(format);
            writer.Write(dataVer);
            writer.Write(entries.Length);
            foreach (var (name, data) in entries)
            {
                writer.Write(name);
                writer.Write(data.Length);
                writer.Write(sum ?? SHA256.HashData(data));
                writer.Write(data);
            }
        }
        return result.ToArray();
    }
}
