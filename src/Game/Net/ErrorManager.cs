namespace Game.Net;

/// <summary>The errors that the start can't get over by itself.</summary>
public enum ErrorType
{
    AssetsVerDataLoadError = 1,
    AssetsDownLoadError,
    AssetsFullDiskError,
    AssetsDecompressError,
    AssetIOError,
    SeverListError,
    ApplicationDownLoadError,
}

/// <summary>Shows the player a dialog for each error that any thread reports.</summary>
public sealed class ErrorManager
{
    static volatile int _round;

    Action<string, Action?>? _dialog;

    /// <summary>
    /// Opens a dialog with a text and a button that runs the action, or ends the game when there is none.
    /// </summary>
    public static Action<string, Action?>? ShowErrorTipsAndQuit
    {
        get => Lifetime.Get<ErrorManager>()._dialog;
        set => Lifetime.Get<ErrorManager>()._dialog = value;
    }

    /// <summary>From here on every error in the log reaches the device report, when the build's settings ask for it.</summary>
    public static void Setup()
    {
        Log.Written -= Collect;
        if (GameSetting.IsCollectDebugInformation)
            Log.Written += Collect;
    }

    /// <summary>Adds an error to the device report that its finder has dealt with.</summary>
    public static void Debug_Exception(Exception e) => Lifetime.Get<GameDebugCollector>().CollectExceptionInfo(e.Message, e.StackTrace);

    /// <summary>May be called from any thread; the dialog opens in the next frame.</summary>
    /// <param name="errorMessage">For the log.</param>
    /// <param name="callBackFunction">Goes on from the error when the player has confirmed it; without one the game ends.</param>
    public static void LogError(ErrorType errorType, string errorMessage, Action? callBackFunction = null)
    {
        Log.Error($"ErrorManager.LogError type={errorType}, message={errorMessage}");
        var round = _round;
        GameLoop.Current.Post(() =>
        {
            if (round != _round)
                return;
            if (TextOf(errorType) is { Length: > 0 } text)
                ShowErrorTipsAndQuit?.Invoke(text, callBackFunction);
        });
    }

    /// <summary>Drops what was reported and not yet shown.</summary>
    public static void ResetForRelogin() => _round++;

    static void Collect(LogEntry entry)
    {
        if (entry.Kind == LogKind.Error)
            Lifetime.Find<GameDebugCollector>()?.CollectExceptionInfo(entry.Text, entry.Stack);
    }

    /// <summary>What the player is told; "" for an error that only the log gets.</summary>
    public static string TextOf(ErrorType type) => type switch
    {
        ErrorType.AssetsVerDataLoadError or ErrorType.AssetsDownLoadError => I18nMessagesManager.gettext("文件加载错误, 请检查网络状态"),
        ErrorType.AssetsFullDiskError => I18nMessagesManager.gettext("游戏可使用空间不足，请检查手机存储空间"),
        ErrorType.AssetsDecompressError => I18nMessagesManager.gettext("文件加载错误, 请重装来修复此错误"),
        ErrorType.AssetIOError => I18nMessagesManager.gettext("文件读写错误。。。"),
        ErrorType.SeverListError => I18nMessagesManager.gettext("服务器列表获取失败， 将重新链接获取"),
        ErrorType.ApplicationDownLoadError => I18nMessagesManager.gettext("应用程序包加载错误"),
        _ => "",
    };
}
