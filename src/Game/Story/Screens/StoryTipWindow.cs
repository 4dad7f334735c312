/*
 * Opens a window with a title and a text, and keeps the story's callback until the close button is
 * pressed.
 */
using Game.Model;
using Game.UI;
using Protocol.Stories;

namespace Game.Story;

/// <summary>Something to read, for which the story waits.</summary>
public sealed class StoryTipWindow : Component
{
    static readonly Screen<StoryTipWindow> Window = new("Prefabs/window/StoryTipWindow");

    Action? _dialogueFinishFunc;

    [FromFile] public Label titleLabel;
    [FromFile] public Label contentLabel;
    [FromFile] public ScrollBar scrollBar;

    /// <param name="onFinish">Called when the player has closed it.</param>
    public static void ShowTip(TipsInst inst, Action onFinish)
    {
        // With no window there is no button to press, so the callback runs at once and the story
        // is not held up.
        if (Window.Open(LayerManager.Layer_MovieModeScreen) is { } window)
            window.Show(inst, onFinish);
        else
            onFinish();
    }

    public static void DestroyIt() => Window.Close();

    public void OnCloseButton()
    {
        DestroyIt();
        var finish = _dialogueFinishFunc;
        // Cleared before the call, since the callback may show another tip and store its own here,
        // which clearing afterwards would lose.
        _dialogueFinishFunc = null;
        finish?.Invoke();
    }

    void Show(TipsInst inst, Action onFinish)
    {
        I18nMessagesManager.SetPlayerRuntimeLabelText(titleLabel, inst.title);
        I18nMessagesManager.SetPlayerRuntimeLabelText(contentLabel, PlayerModel.HandlerTalkMsg(inst.msg));
        scrollBar.Value = 0;
        _dialogueFinishFunc = onFinish;
    }
}
