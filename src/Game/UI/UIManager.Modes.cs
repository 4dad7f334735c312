namespace Game.UI;

/// <content>How the interface turns from the world to a battle or a story, and back.</content>
public sealed partial class UIManager
{
    static bool IsInOpening => Surroundings.Current.IsInOpening?.Invoke() is true;

    public void EnterBattleMode()
    {
        ShowWorldPieces(false);
        // The battle of the opening story has a guide of its own.
        if (!IsInOpening)
            ShowOrHideGuideAnchor(false);
        UIMode = UI_MODES.BATTLE;
        ChatCornerFreed?.Invoke(true);
        Leave();
        Surroundings.Current.ShowWeather?.Invoke();
    }

    /// <param name="needStartWorld">False when another scene follows.</param>
    public void ExitBattleMode(bool needStartWorld) => Return(needStartWorld);

    public void EnterStoryMode()
    {
        ShowWorldPieces(false);
        ShowOrHideGuideAnchor(false);
        UIMode = UI_MODES.STORY;
        Leave();
        HideChatView();
    }

    public void ExitStoryMode()
    {
        HideStoryExitButton();
        Return(needStartWorld: true);
        if (!IsInOpening)
            ShowChatView();
    }

    /// <summary>The scene lives again; the stick is there only when the hero doesn't go by himself.</summary>
    public void StartWorldTrigger()
    {
        Surroundings.Current.RunWorld?.Invoke(true);
        if (!PlayerModel.Instance.IsAutoHangUp())
            ShowJoystick();
    }

    public void StopWorldTrigger()
    {
        Surroundings.Current.RunWorld?.Invoke(false);
        HideJoystick();
    }

    /// <summary>Closes whatever stands in the way of a battle, a story or another scene.</summary>
    public void CloseOtherModule()
    {
        Guard.Run(nameof(RoomNeeded), RoomNeeded);
        ProxyJournalModule.Close();
        Surroundings.Current.CloseNpcDialogue?.Invoke();
        ProxyChallengeModule.Close();
        ProxyCopyModule.Close();
        WindowManager.CloseAllTheConfirmViewExceptTopLevel();
        ProxyTowerModule.CloseEntryView();
        ProxyTowerModule.CloseChallengeViewName();
        ProxyMainModule.Close();
        ProxyNewBiePanel.Close();
        ProxyCrossPvPModuel.Close(needOpenMainModule: true);
    }

    void Leave()
    {
        Surroundings.Current.ShowBubbles?.Invoke(false);
        ProxyJournalModule.Close();
        StopWorldTrigger();
    }

    void Return(bool needStartWorld)
    {
        ShowWorldPieces(true);
        ShowOrHideGuideAnchor(true);
        UIMode = UI_MODES.WORLD;
        WorldHold.Current.CheckGuide?.Invoke();
        Surroundings.Current.ShowBubbles?.Invoke(true);
        if (needStartWorld)
            StartWorldTrigger();
        ProxyOperatingActivitiesModule.OpenNotice();
        Surroundings.Current.PlaySceneMusic?.Invoke();
        MainScreenShown?.Invoke();
    }

    /// <summary>The camera is needed in all modes.</summary>
    void ShowWorldPieces(bool isShown)
    {
        Show(_camPrivot, true);
        Show(_mainUIObject, isShown);
        ShowOrHideWorldLayer(isShown);
        Show(_guideUIAnchor, isShown);
        Show(_guidAssistantAnchor, isShown);
    }
}
