namespace Game.UI;

/// <summary>
/// Opens modal dialogs and closes them. Every opener gives the dialog's handle, or 0 when none has opened. A button
/// closes its dialog first and calls back then.
/// </summary>
public static class WindowManager
{
    static DialogStack Stack => Lifetime.Get<DialogStack>();

    static string OkText => I18nMessagesManager.gettext("确定");

    static string CancelText => I18nMessagesManager.gettext("取消");

    /// <inheritdoc cref="DialogStack.Covers"/>
    public static bool Covers(SceneObject node) => Stack.Covers(node);

    /// <summary>Asks a question with two buttons.</summary>
    /// <param name="isThreeBtnCount">The dialog has a close button too.</param>
    /// <param name="callBackClose">Runs when that one is used.</param>
    public static int openConfirmWindowUserDefault(
        string title, string msg, string? btnOKLabel, Action? callBack, string? btnCancelLabel = null, SecondButton callBackCanel = default,
        WINDOW_LEVEL level = WINDOW_LEVEL.NORMAL_LEVEL, bool isThreeBtnCount = false, Action? callBackClose = null) =>
        OpenQuestion(isThreeBtnCount ? "WindowPrefabThreeBtn" : "WindowPrefab",
            title, msg, btnOKLabel ?? OkText, callBack, btnCancelLabel ?? CancelText, callBackCanel, level, callBackClose);

    /// <inheritdoc cref="openConfirmWindowUserDefault(string, string, string?, Action?, string?, SecondButton, WINDOW_LEVEL, bool, Action?)"/>
    public static int openConfirmWindowUserDefault(
        string msg, string? btnOKLabel = null, Action? callBack = null, string? btnCancelLabel = null, SecondButton callBackCanel = default,
        WINDOW_LEVEL level = WINDOW_LEVEL.NORMAL_LEVEL, bool isThreeBtnCount = false, Action? callBackClose = null) =>
        openConfirmWindowUserDefault("", msg, btnOKLabel, callBack, btnCancelLabel, callBackCanel, level, isThreeBtnCount, callBackClose);

    /// <summary>The same for a long text.</summary>
    public static int openConfirmWindowScrollView(
        string title, string msg, string? btnOKLabel = null, Action? callBack = null, string? btnCancelLabel = null, SecondButton callBackCanel = default,
        WINDOW_LEVEL level = WINDOW_LEVEL.NORMAL_LEVEL, Action? callBackClose = null) =>
        OpenQuestion("WindowPrefabScrollView", title, msg, btnOKLabel ?? OkText, callBack, btnCancelLabel ?? CancelText, callBackCanel, level, callBackClose);

    /// <summary>A question whose buttons are called as in the file.</summary>
    public static int openConfirmWindow(
        string title, string msg, Action? callBack = null, SecondButton callBackCanel = default, WINDOW_LEVEL level = WINDOW_LEVEL.NORMAL_LEVEL) =>
        OpenQuestion("WindowPrefab", title, msg, null, callBack, null, callBackCanel, level, null);

    /// <param name="checkboxLabel">Without one there is no check box.</param>
    /// <param name="callBackIsChecked">
    /// Gets the state of the box just before <paramref name="callBack"/> runs. Where the second button is a choice, too, it gets
    /// each new state at once, and the first one when the dialog opens.
    /// </param>
    public static int openConfirmCheckBoxWindowUserDefault(
        string title, string msg, string? btnOKLabel, Action? callBack, string? btnCancelLabel, SecondButton callBackCanel,
        string? checkboxLabel, Action<bool>? callBackIsChecked, WINDOW_LEVEL level = WINDOW_LEVEL.NORMAL_LEVEL) =>
        Open<WindowCheckBoxView>("WindowCheckBoxPrefab", level, view =>
        {
            view.Open(msg, callBack, callBackCanel, callBackIsChecked, CloserOf(view));
            view.SetTexts(title, btnOKLabel ?? OkText, btnCancelLabel ?? CancelText);
            view.checkbox.Node.Active = !string.IsNullOrEmpty(checkboxLabel);
            view.checkboxLabel.Text = checkboxLabel ?? "";
        });

    /// <inheritdoc cref="openConfirmCheckBoxWindowUserDefault(string, string, string?, Action?, string?, SecondButton, string?, Action{bool}?, WINDOW_LEVEL)"/>
    public static int openConfirmCheckBoxWindowUserDefault(
        string msg, string? btnOKLabel, Action? callBack, string? btnCancelLabel, SecondButton callBackCanel,
        string? checkboxLabel, Action<bool>? callBackIsChecked, WINDOW_LEVEL level = WINDOW_LEVEL.NORMAL_LEVEL) =>
        openConfirmCheckBoxWindowUserDefault("", msg, btnOKLabel, callBack, btnCancelLabel, callBackCanel, checkboxLabel, callBackIsChecked, level);

    /// <summary>Its button calls back only; the caller closes the dialog when his work is done.</summary>
    public static int OpenConfirmWithTwoCheckBoxWindowUserDefault(
        string title_, string content_, string? sureBtnStr_, Action? callBack,
        string checkBox_1, Action<bool>? callBackIsChecked, string checkBox_2, Action<bool>? callBackIsChecked_2,
        WINDOW_LEVEL level = WINDOW_LEVEL.NORMAL_LEVEL) =>
        Open<WindowWithTwoCheckBoxView>("WindowWithTwoCheckBoxPrefab", level, view => view.SetData(
            title_, content_, sureBtnStr_ ?? OkText, callBack, checkBox_1, callBackIsChecked, checkBox_2, callBackIsChecked_2, CloserOf(view)));

    /// <summary>Tells something, with one button.</summary>
    public static int openRoundWindowUserDefault(
        string title, string msg, Action? callBack = null, string? btnOKLabel = null, bool isShowCloseBtn = true,
        WINDOW_LEVEL level = WINDOW_LEVEL.NORMAL_LEVEL, bool isShowOkBtn = true) =>
        Open<RoundWindowView>("RoundWindowPrefab", level, view =>
        {
            view.Open(title, msg, callBack, CloserOf(view), isShowCloseBtn, isShowOkBtn);
            view.okLabel.Text = btnOKLabel ?? OkText;
        });

    /// <inheritdoc cref="openRoundWindowUserDefault"/>
    public static int showMessageBox(
        string msg, Action? callBack = null, bool isShowCloseBtn = true, WINDOW_LEVEL level = WINDOW_LEVEL.NORMAL_LEVEL) =>
        openRoundWindowUserDefault(I18nMessagesManager.gettext("系统提示"), msg, callBack, null, isShowCloseBtn, level);

    /// <summary>Counts down while it asks. It stays when the time is over.</summary>
    /// <param name="time">In seconds.</param>
    /// <param name="callBack">Gets the seconds that were left.</param>
    /// <param name="callBackCanel">The same.</param>
    public static int openTimerWindowUserDefault(
        int time, string msg, string timeCompleteMsg, string? btnOKLabel = null, Action<int>? callBack = null,
        string? btnCancelLabel = null, Action<int>? callBackCanel = null, WINDOW_LEVEL level = WINDOW_LEVEL.NORMAL_LEVEL) =>
        Open<WindowTimerView>("WindowTimerPrefab", level, view =>
        {
            view.Open(time, msg, timeCompleteMsg, callBack, callBackCanel, CloserOf(view));
            view.okLabel.Text = btnOKLabel ?? OkText;
            view.cancelLabel.Text = btnCancelLabel ?? CancelText;
        });

    /// <summary>Two ways to pay; each callback gets its price.</summary>
    public static int openGoldWindow(
        string msg, string btnOKLabel, int btnOKCost, Action<int>? callBack, string btnCancelLabel, int btnCancelCost, Action<int>? callBackCanel,
        WINDOW_LEVEL level = WINDOW_LEVEL.NORMAL_LEVEL) =>
        Open<WindowGoldView>("WindowGoldPrefab", level, view =>
            view.Open(msg, btnOKLabel, btnOKCost, callBack, btnCancelLabel, btnCancelCost, callBackCanel, CloserOf(view)));

    /// <param name="callBack">Gets the price.</param>
    public static int openSingleGoldWindow(
        string msg, string btnOKLabel, int btnOKCost, Action<int>? callBack, string btnCancelLabel, Action? callBackCanel = null,
        WINDOW_LEVEL level = WINDOW_LEVEL.NORMAL_LEVEL) =>
        Open<WindowSingleGoldView>("WindowSingleGoldPrefab", level, view =>
            view.Open(msg, btnOKLabel, btnOKCost, callBack, btnCancelLabel, callBackCanel, CloserOf(view)));

    /// <param name="offsetX">How far right of the middle it stands.</param>
    /// <param name="title">In place of "help".</param>
    public static int showHelpBox(string msg, int offsetX = 0, WINDOW_LEVEL level = WINDOW_LEVEL.NORMAL_LEVEL, string title = "") =>
        Open<WindowHelpView>("WindowHelpPrefab", level, view =>
        {
            MoveTo(view, offsetX);
            view.Open(msg, CloserOf(view));
            if (title != "")
                view.Title.Text = title;
        });

    /// <summary>Closes the top dialog, and only that one.</summary>
    public static void ClostAllTheConfirmView() => Stack.CloseTop();

    /// <summary>Closes all dialogs but those that must not be overlooked.</summary>
    public static void CloseAllTheConfirmViewExceptTopLevel() => Stack.CloseBelow(WINDOW_LEVEL.TOP_LEVEL);

    /// <summary>Closes one dialog wherever it stands; 0 and old handles close nothing.</summary>
    public static void CloseViewByWindowHandleID(int handleId) => Stack.CloseByHandle(handleId);

    public static void CleanAllView() => Stack.CloseAll();

    /// <summary>For a question that goes by what the player has done today: it closes when the next day begins.</summary>
    public static void CloseWithDay(int handleId) => Stack.CloseWithDay(handleId);

    /// <summary>Lets go of something when a dialog closes, however that happens; at once when none has opened.</summary>
    public static void HoldWhileOpen(int handleId, IDisposable hold)
    {
        if (Stack.Find(handleId) is { } dialog)
            ScreenHold.Keep(dialog, hold);
        else
            hold.Dispose();
    }

    static int OpenQuestion(
        string name, string title, string msg, string? okText, Action? callBack, string? cancelText, SecondButton callBackCanel,
        WINDOW_LEVEL level, Action? callBackClose)
    {
        Stack.TellAsked(msg, callBack);
        return Open<WindowView>(name, level, view =>
        {
            view.Open(msg, callBack, callBackCanel, CloserOf(view, callBackClose));
            view.SetTexts(title, okText, cancelText);
        });
    }

    /// <summary>Opens a dialog of a kind that somebody else brings along.</summary>
    /// <param name="fill">Gives it <see cref="CloserOf"/> to be closed with.</param>
    internal static int Open<TView>(string name, WINDOW_LEVEL level, Action<TView> fill) where TView : DialogView
    {
        if (Stack.Open("Prefabs/window/" + name, level) is not { } dialog)
            return 0;
        fill(dialog.Get<TView>()!);
        Stack.ShowTop();
        return dialog.Id;
    }

    /// <summary>What a dialog runs to be closed, be it below another one by then.</summary>
    /// <param name="whenOnlyClosed">Runs, once, when neither of the buttons that answer was used.</param>
    internal static Action<bool> CloserOf(DialogView view, Action? whenOnlyClosed = null)
    {
        var handle = view.Node.Id;
        return onlyClosed =>
        {
            Stack.CloseByHandle(handle);
            if (!onlyClosed)
                return;
            var callBack = whenOnlyClosed;
            whenOnlyClosed = null;
            callBack?.Invoke();
        };
    }

    static void MoveTo(DialogView view, int x) => view.Node.LocalPosition = view.Node.LocalPosition with { X = x };
}
