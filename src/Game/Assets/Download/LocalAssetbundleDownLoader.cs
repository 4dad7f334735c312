using System.Globalization;
using System.Text;

namespace Game.Assets;

/// <summary>
/// Copies the bundles of a full package into the download folder while the player logs in and plays. Until a bundle has
/// its copy, it is read from beside the program.
/// </summary>
public sealed class LocalAssetbundleDownLoader
{
    const string Marker = "local_background_copy.ok", Progress = "local_background_copy.progress";

    /// <summary>Real seconds between two copies: three sevenths of the time that the last one took, within these limits.</summary>
    const double ShortestPause = 0.025, LongestPause = 0.25;

    /// <summary>Real seconds for which the end is shown.</summary>
    const double ShowsEnd = 3;

    readonly Queue<AssetPackage> _waiting = new();
    bool _isAllowed, _isPaused, _isRunning, _isScanning;
    int _total, _failed;
    long _version;
    double _end = double.NegativeInfinity;

    static LocalAssetbundleDownLoader Current => Lifetime.Get<LocalAssetbundleDownLoader>();

    /// <summary>The version of the packaged index follows it, then the time.</summary>
    static ReadOnlySpan<byte> MarkerText => "version="u8;

    static string Now => TimeProvider.System.GetLocalNow().ToString("yyyy-MM-dd HH:mm:ss", CultureInfo.InvariantCulture);

    static string MarkerFile => Path.Combine(Folders.Persistent, Marker);

    /// <summary>The login road has its scene: copying may begin.</summary>
    public static void StartDeferredBackgroundCopyDuringSdkLogin() => Current.Start();

    /// <summary>The login has succeeded: the first world scene needs the disk now.</summary>
    public static void PauseBackgroundCopyForWorldScene() => Current._isPaused = true;

    /// <summary>The player sees the world: copying goes on.</summary>
    public static void StartDeferredBackgroundCopyAfterFirstMap()
    {
        Current._isPaused = false;
        Current.Start();
    }

    /// <summary>Forgets what the last login allowed, unless copies are under way.</summary>
    public static void ResetForRelogin()
    {
        if (!Current._isRunning)
            Lifetime.Drop<LocalAssetbundleDownLoader>();
    }

    /// <summary>The download folder has a finished copy of some full package.</summary>
    public static bool HasBackgroundCopyCompleteMarker() => CopiedVersion() >= 0;

    /// <summary>The download folder has a finished copy of this version of the full package.</summary>
    internal static bool IsCopied(long version) => CopiedVersion() == version;

    /// <summary>A line for the lower left corner of the screen; "" when there is nothing to tell.</summary>
    public static string GetBackgroundCopyProgressText() => Current.ProgressText;

    internal static void DeleteMarker() => File.Delete(MarkerFile);

    /// <summary>Notes what there is to copy, if anything. It waits for the login road.</summary>
    internal static void Prepare(LocalAssetsVersionData index)
    {
        var copy = Current;
        if (!GameSetting.IsLoadLocalBundleAssets || copy._isRunning || IsCopied(index.version))
            return;
        copy._waiting.Clear();
        foreach (var (path, asset) in index.localAssetDic)
            if (asset.isLocalPack)
                copy._waiting.Enqueue(new AssetPackage("", path, new AssetPrefab { needDecompress = asset.needDecompress }));
        (copy._version, copy._failed) = (index.version, 0);
        copy._isScanning = copy._waiting.Count > 0;
        if (copy._isAllowed)
            copy.Start();
    }

    string ProgressText
    {
        get
        {
            if (_isScanning)
                return I18nMessagesManager.gettext("资源准备中... 检查中");
            if (_waiting.Count > 0 || _isRunning)
                return I18nMessagesManager.gettext("资源准备中... ") + Math.Clamp((_total - _waiting.Count) * 100L / _total, 0, 99) + "%";
            if (GameLoop.Current.Clock.RealNow > _end + ShowsEnd)
                return "";
            return _failed > 0 ? I18nMessagesManager.gettext("资源准备中... 完成 失败") + I18nMessagesManager.WordGap + _failed : I18nMessagesManager.gettext("资源准备中... 100%");
        }
    }

    void Start()
    {
        _isAllowed = true;
        if (_isRunning || _waiting.Count == 0)
            return;
        _isRunning = true;
        AssetbundleManager.Instance.Host.StartRoutine(Copy());
    }

    IEnumerator<Wait?> Copy()
    {
        _total = _waiting.Count;
        var all = _waiting.ToArray();
        var scan = Task.Run(() => Array.FindAll(all, static asset => !BundleFiles.IsDownloaded(asset.Path)));
        yield return Wait.Until(() => scan.IsCompleted);
        _waiting.Clear();
        foreach (var asset in scan.Result)
            _waiting.Enqueue(asset);
        _isScanning = false;

        while (_waiting.TryPeek(out var next))
        {
            if (_isPaused)
                yield return Wait.Until(() => !_isPaused);
            var began = GameLoop.Current.Clock.RealNow;
            var copy = Task.Run(() => PackageInstaller.Install(new PackagedFiles([next]), []));
            yield return Wait.Until(() => copy.IsCompleted);
            _waiting.Dequeue();
            if (copy.Result.Error is not null)
            {
                _failed++;
                Log.Warning("完整包后台复制失败，运行时将继续从APK读取: " + next.Path);
            }
            SaveProgress();
            var pause = (GameLoop.Current.Clock.RealNow - began) * 3 / 7;
            yield return Wait.RealSeconds(Math.Clamp(pause, ShortestPause, LongestPause));
        }
        _isRunning = false;
        _end = GameLoop.Current.Clock.RealNow;
        if (_failed == 0)
            Utility.SaveFile(MarkerFile, [.. MarkerText, .. Encoding.UTF8.GetBytes(FormattableString.Invariant($"{_version}, time={Now}"))]);
    }

    /// <summary>For people who look into the folder of a client that is slow to finish.</summary>
    void SaveProgress() => Utility.SaveFile(Path.Combine(Folders.Persistent, Progress), Encoding.UTF8.GetBytes(
        FormattableString.Invariant($"{_total - _waiting.Count}/{_total}, failed={_failed}, time={Now}")));

    /// <summary>-1 without a marker that can be read.</summary>
    static long CopiedVersion()
    {
        if (!File.Exists(MarkerFile) || Utility.GetFileBytes(MarkerFile) is not { } bytes)
            return -1;
        var text = bytes.AsSpan().Trim(" \r\n\t"u8);
        if (!text.StartsWith(MarkerText))
            return -1;
        var number = text[MarkerText.Length..];
        var end = number.IndexOfAny(",\r\n"u8);
        return long.TryParse(end < 0 ? number : number[..end], NumberStyles.Integer, CultureInfo.InvariantCulture, out var version) ? version : -1;
    }
}
