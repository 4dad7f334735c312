using System.Numerics;

namespace Game.UI;

/// <content>Shows and hides the pieces of the main screen.</content>
public sealed partial class UIManager
{
    const float StoryGroundHeight = 30, OneButtonWidth = 105, TwoButtonsWidth = 214;

    bool _isBossShown;

    /// <summary>The main screen is back, with all that stands on it.</summary>
    public event Action? MainScreenShown;

    public void ShowMainUI()
    {
        ShowHud(true);
        ActivityGroupRepositio();
        MainScreenShown?.Invoke();
    }

    public void HideMainUI() => ShowHud(false);

    public void ShowChatView() => Show(_bottomRightAnchor, true);

    public void HideChatView() => Show(_bottomRightAnchor, false);

    public void ShowGuidAssistant() => Show(_guidAssistantAnchor, true);

    public void HideGuideAssistant() => Show(_guidAssistantAnchor, false);

    public void ShowOrHideGuideAnchor(bool show) => Show(_guideAnchor, show);

    public void ShowOrHideWorldLayer(bool active) => Show(_worldLayer, active);

    public void ShowJoystick()
    {
        if (!_joystickAnchor.IsAlive() || WorldHold.Current.IsHeroBound?.Invoke() is true)
            return;
        ShowAll(_joystickAnchor.Children, true);
        if (_joystickAnchor.GetBelow<IWorldJoystick>() is { isControlByJoystick: true } stick)
            stick.EnableJoystick = true;
    }

    public void HideJoystick()
    {
        if (!_joystickAnchor.IsAlive())
            return;
        if (_joystickAnchor.GetBelow<IWorldJoystick>() is { } stick)
            stick.EnableJoystick = false;
        ShowAll(_joystickAnchor.Children, false);
    }

    /// <param name="withReplay">Beside the button that ends the story stands one that begins it anew.</param>
    public void ShowStoryExitButton(bool withReplay)
    {
        Show(_storyReplayButton, withReplay);
        if (_storyUnderSprite.IsAlive())
            _storyUnderSprite.LocalScale = new Vector3(withReplay ? TwoButtonsWidth : OneButtonWidth, StoryGroundHeight, 1);
        Show(_storyAnchor, true);
    }

    public void HideStoryExitButton() => Show(_storyAnchor, false);

    public void ShowMissionMark() => ShowAll(Surroundings.Current.MissionMarks?.Invoke(), true);

    public void HideMissionMark() => ShowAll(Surroundings.Current.MissionMarks?.Invoke(), false);

    public void ShowNpcName() => ShowAll(Surroundings.Current.NpcNames?.Invoke(), true);

    public void HideNpcName() => ShowAll(Surroundings.Current.NpcNames?.Invoke(), false);

    public void ShowNpcDialogueBubble() => ShowAll(Surroundings.Current.NpcBubbles?.Invoke(), true);

    public void HideNpcDialogueBubble() => ShowAll(Surroundings.Current.NpcBubbles?.Invoke(), false);

    public void ShowChatPanelEntrance() => ChatCornerFreed?.Invoke(true);

    public void HideChatPanelEntrance() => ChatCornerFreed?.Invoke(false);

    /// <summary>Shows the buttons for the boss and the hunt as far as they are open, or hides both.</summary>
    public void ShowOrHideAutoHangUpAnchor(bool show)
    {
        UpdateBossBtnState(!show);
        UpdateAutoHangUpFunctionPermission(!show);
    }

    public void UpdateBossBtnState(bool forceHide) => Show(_bossBtnSprite, _isBossShown && !forceHide);

    public void UpdateAutoHangUpFunctionPermission(bool forceHide)
    {
        Show(_runButton, FunctionPermissionConst.autoHangUp(false) && !forceHide);
        ResetTopRightFuncGrid();
    }

    /// <param name="normal">False in a dungeon, where the boss's button can be seen.</param>
    public void ChangeAutoHangUpAnchorPosition(bool normal)
    {
        _isBossShown = !normal && Surroundings.Current.IsBossActive?.Invoke() is true;
        ShowOrHideAutoHangUpAnchor(true);
    }

    /// <summary>In a maze nobody goes by himself.</summary>
    public void ChangeMazeAnchorPosition()
    {
        _isBossShown = Surroundings.Current.IsBossActive?.Invoke() is true;
        UpdateBossBtnState(false);
        UpdateAutoHangUpFunctionPermission(true);
    }

    public void ResetTopRightFuncGrid()
    {
        if (_topRightFuncGrid.IsAlive())
            _topRightFuncGrid.IsFlagged = true;
    }

    public void ActivityGroupRepositio()
    {
        if (_mainUIObject.IsAlive())
            _mainUIObject.FindBelow("ActivityGroup")?.Get<ChildLayout>()?.LayOut();
    }

    void ShowHud(bool isShown)
    {
        Show(_mainUIObject, isShown);
        Show(_guideUIAnchor, isShown);
        Show(_guidAssistantAnchor, isShown);
    }
}

/// <summary>The stick with which the player moves his hero.</summary>
interface IWorldJoystick
{
    /// <summary>He prefers it to taps.</summary>
    bool isControlByJoystick { get; }

    bool EnableJoystick { set; }
}
