namespace Game.Core;

/// <summary>
/// Copies files out of the program's package into the player's data, where they may be changed. A file keeps its path below
/// the folder of resources on either side. The work is done beside the game, one file after the other. Nothing in this client asks for it.
/// </summary>
public sealed class SpecificResourceCopier : Component
{
    const string RESOURCE_ROOT = "GameResources";

    static readonly string[] TextEndings =
        [".txt", ".json", ".xml", ".csv", ".htm", ".html", ".shader", ".cg", ".cs", ".js", ".ini"];

    /// <summary>How much of a list is done, from 0 to 1, before each of its files.</summary>
    public Action<float>? onProgress;

    /// <summary>A list has ended, whatever failed.</summary>
    public Action? onComplete;

    /// <summary>What has failed, and with which file; null when it concerns the whole list.</summary>
    public Action<string, string?>? onError;

    static string targetPersistentPath => Path.Combine(Folders.Persistent, RESOURCE_ROOT);

    public Routine CopySpecificResourcesAsync(IReadOnlyList<string>? resourcePaths) => StartRoutine(CopyAll(resourcePaths ?? []));

    /// <param name="onComplete">Gets the copy's place, or null and what has failed.</param>
    public Routine CopySceneAsync(string sceneRelativePath, Action<string?, string?> onComplete) =>
        StartRoutine(CopyOne(sceneRelativePath, error =>
            onComplete(error is null ? Path.Combine(targetPersistentPath, Normalise(sceneRelativePath)) : null, error)));

    /// <summary>Copies an archive and makes the folder for what is in it.</summary>
    /// <param name="onComplete">Gets the folder's path below the resources, or null and what has failed.</param>
    /// <param name="extractRelativePath">The folder, unless it is to be named like the archive.</param>
    public Routine CopyAndUnzipFileAsync(string zipRelativePath, Action<string?, string?> onComplete, string? extractRelativePath = null) =>
        StartRoutine(CopyOne(zipRelativePath, error =>
        {
            var folder = extractRelativePath ?? Path.ChangeExtension(Normalise(zipRelativePath), null);
            error ??= Make(Folders.Inside(targetPersistentPath, folder), "解压失败: ");
            onComplete(error is null ? folder : null, error);
        }));

    public static bool CheckResourceCopied(string relativePath) =>
        Folders.Inside(targetPersistentPath, Normalise(relativePath)) is { } copy && File.Exists(copy);

    static string Normalise(string path) => path.Replace('\\', '/').TrimStart('/');

    /// <returns>What has failed, or null.</returns>
    static string? Copy(string relativePath)
    {
        var path = Normalise(relativePath);
        if (path == "")
            return "资源路径为空";
        if (Folders.Inside(targetPersistentPath, path) is not { } target || Folders.FindPackaged($"{RESOURCE_ROOT}/{path}") is not { } source)
            return "源文件不存在: " + Path.Combine(Folders.Packaged, RESOURCE_ROOT, path);
        if (Make(Path.GetDirectoryName(target), "创建目录失败: ") is { } error)
            return error;
        var isText = TextEndings.Contains(Path.GetExtension(source).ToLowerInvariant());
        var step = isText ? "复制文本文件失败: " : "下载文件失败: ";
        try
        {
            var content = File.ReadAllBytes(source);
            step = isText ? step : "写入文件失败: ";
            SafeFile.Replace(target, content);
            return null;
        }
        catch (Exception failure) when (failure is IOException or UnauthorizedAccessException)
        {
            return step + failure.Message;
        }
    }

    static string? Make(string? folder, string failed)
    {
        try
        {
            Directory.CreateDirectory(folder ?? throw new IOException("The folder lies outside the resources"));
            return null;
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            return failed + error.Message;
        }
    }

    static IEnumerator<Wait?> CopyOne(string path, Action<string?> end)
    {
        var copy = Task.Run(() => Copy(path));
        yield return Wait.Until(() => copy.IsCompleted);
        end(copy.Result);
    }

    IEnumerator<Wait?> CopyAll(IReadOnlyList<string> paths)
    {
        var error = paths.Count == 0 ? "未指定需要复制的资源路径" : Make(targetPersistentPath, "创建目标目录失败: ");
        if (error is not null)
        {
            onError?.Invoke(error, null);
            yield break;
        }
        Log.Info($"开始复制 {paths.Count} 个指定资源到持久化目录");
        var copied = 0;
        foreach (var path in paths)
        {
            onProgress?.Invoke((float)copied / paths.Count);
            yield return Wait.For(StartRoutine(CopyOne(path, Count)));

            void Count(string? failure)
            {
                if (failure is null)
                    Log.Info($"已复制: {path} ({++copied}/{paths.Count})");
                else
                    onError?.Invoke(failure, path);
            }
        }
        onComplete?.Invoke();
        Log.Info("所有指定资源复制完成，目标路径: " + targetPersistentPath);
    }
}
