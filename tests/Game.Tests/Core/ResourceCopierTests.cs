/*
 * Copies files from the packaged GameResources folder to the one in persistent storage and notes
 * each callback in _told, so that one list shows both results and order. The copying goes on while
 * the loop is stepped, so tests wait with StepUntil before they look at the files.
 */
using Game.Tests.Assets;

namespace Game.Tests.Core;

public sealed class ResourceCopierTests : AssetTest
{
    readonly List<string> _told = [];
    readonly SpecificResourceCopier _copier;

    public ResourceCopierTests()
    {
        // "../secret" is written beside GameResources. It exists, yet the copier must report it as
        // missing.
        foreach (var (path, text) in ((string, string)[])[("a/b.JSON", "{}"), ("c.bytes", "1"), ("packs/d.zip", "zip"), ("../secret", "s")])
        {
            var file = Path.Combine(Folders.Packaged, "GameResources", path);
            Directory.CreateDirectory(Path.GetDirectoryName(file)!);
            File.WriteAllText(file, text);
        }
        _copier = new SceneObject("Copier").Add<SpecificResourceCopier>();
        _copier.onProgress = share => _told.Add($"{share:0.00}");
        // Only the words before the first space are kept, followed by the path.
        _copier.onError = (error, path) => _told.Add($"{error.Split(' ')[0]} {path}");
        _copier.onComplete = () => _told.Add("end");
    }

    static string Copied(string path) => Path.Combine(Folders.Persistent, "GameResources", path);

    [Fact]
    public void A_list_goes_on_after_a_file_that_is_missing()
    {
        _copier.CopySpecificResourcesAsync(["\\a\\b.JSON", "missing", "c.bytes", "../secret", "/"]);
        StepUntil(() => _told.Contains("end"));
        // The share counts copied files only: two of five make 0.40, and failures don't raise it.
        // "/" is empty once its slash is gone.
        Assert.Equal(["0.00", "0.20", "源文件不存在: missing", "0.20", "0.40", "源文件不存在: ../secret", "0.40", "资源路径为空 /", "end"], _told);
        Assert.Equal(("{}", "1"), (File.ReadAllText(Copied("a/b.JSON")), File.ReadAllText(Copied("c.bytes"))));
        Assert.True(SpecificResourceCopier.CheckResourceCopied("/a/b.JSON"));
        Assert.False(SpecificResourceCopier.CheckResourceCopied("missing"));
        _copier.CopySpecificResourcesAsync([]);
        // An empty list is refused at once, without a step of the loop.
        Assert.Equal("未指定需要复制的资源路径 ", _told[^1]);
    }

    [Fact]
    public void A_scene_tells_its_place_and_an_archive_its_folder()
    {
        _copier.CopySceneAsync("c.bytes", (path, error) => _told.Add($"{path == Copied("c.bytes")} {error}"));
        _copier.CopyAndUnzipFileAsync("packs/d.zip", (path, error) => _told.Add($"{path} {error}"));
        _copier.CopyAndUnzipFileAsync("packs/d.zip", (path, error) => _told.Add($"{path}{error![..4]}"), "../out");
        StepUntil(() => _told.Count == 3);
        // The three may finish in any order, so their notes are sorted before comparing.
        Assert.Equal(["True ", "packs/d ", "解压失败"], _told.Order(StringComparer.Ordinal));
        Assert.True(Directory.Exists(Copied("packs/d")));
    }
}
