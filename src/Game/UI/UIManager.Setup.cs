/*
 * Looks up the named pieces of the scene once and keeps them in fields that the mode and HUD
 * methods of this class switch on and off. Setup has to run first: until then the fields are null
 * and those methods pass over them. It ends by handing WorldHold the delegates through which other
 * areas hide the stick or pause the hunt. Show and ShowAll are where pieces get switched, so the
 * check for a missing or destroyed one sits there.
 */
namespace Game.UI;

/// <content>The fixed pieces of the game's scene; what a scene does not have stays empty and is passed over.</content>
public sealed partial class UIManager
{
    SceneObject? _mainUIObject, _camPrivot, _worldLayer, _joystickAnchor, _virtualJoystick;
    SceneObject? _storyAnchor, _storyReplayButton, _storyUnderSprite;
    SceneObject? _guideUIAnchor, _guideAnchor, _guidAssistantAnchor, _bottomRightAnchor;
    SceneObject? _runButton, _bossBtnSprite;
    Grid? _topRightFuncGrid;

    /// <summary>Finds them, which only works while they are active.</summary>
    public void Setup()
    {
        _mainUIObject = SceneObject.Find("MainUIObject");
        _camPrivot = SceneObject.Find("CamPrivot");
        _worldLayer = SceneObject.Find("WorldLayer");
        _joystickAnchor = SceneObject.Find("JoystickAnchor");
        _virtualJoystick = SceneObject.Find("VirtualJoystick");
        _storyAnchor = SceneObject.Find("StoryAnchor");
        _storyReplayButton = _storyAnchor?.FindChild("StoryReplayButton");
        _storyUnderSprite = _storyAnchor?.FindChild("UnderSprite");
        _guideUIAnchor = SceneObject.Find("GuideUIAnchor");
        _guideAnchor = SceneObject.Find("GuideAnchor");
        _guidAssistantAnchor = SceneObject.Find("GuidAssistantAnchor");
        _bottomRightAnchor = SceneObject.Find("BottomRightAnchor");
        _topRightFuncGrid = SceneObject.Find("TopRightFuncBtnGrid")?.Get<Grid>();
        _runButton = SceneObject.Find("runButton");
        _bossBtnSprite = SceneObject.Find("BossBtnSprite");
        // Comes after the lookups because it deactivates StoryAnchor, which could not be found any
        // more once inactive.
        HideStoryExitButton();
        HookIn();
    }

    public SceneObject? GetVirtualJoystick() => _virtualJoystick;

    public SceneObject? GetMainUIObj() => _mainUIObject;

    public SceneObject? GetGuidAssistantAnchor() => _guidAssistantAnchor;

    /// <summary>Does what other areas ask of the interface.</summary>
    void HookIn()
    {
        // The delegates are assigned, not added, so a second Setup replaces them instead of making
        // each run twice.
        var hold = WorldHold.Current;
        (hold.HideJoystick, hold.ShowJoystick) = (HideJoystick, ShowJoystick);
        hold.PauseAutoHangUp = static () => PlayerModel.Instance.PauseAutoHangUp();
        // Passes the present flag back to its setter, read at the time of the call and not of the
        // hookup.
        hold.ResumeAutoHangUp = static () => PlayerModel.Instance.SetAutoHangUp(PlayerModel.Instance.IsAutoHangUp());
    }

    /// <summary>The player takes his hero by the hand again, or lets him hunt by himself.</summary>
    internal void GuideHero(bool isGuided)
    {
        // Letting go works in every mode, but taking over does nothing in a battle or story; there
        // Return checks the guide later, once UIMode is WORLD again.
        var hold = WorldHold.Current;
        if (!isGuided)
        {
            hold.HideGuide?.Invoke();
            HideJoystick();
        }
        else if (UIMode == UI_MODES.WORLD)
        {
            ShowJoystick();
            hold.EnableTriggers?.Invoke(true);
            hold.CheckGuide?.Invoke();
        }
    }

    static void Show(SceneObject? piece, bool isShown)
    {
        if (piece.IsAlive())
            piece.Active = isShown;
    }

    /// <summary>
    /// Null counts as an empty list, as when a hook such as MissionMarks is not set.
    /// </summary>
    static void ShowAll(IEnumerable<SceneObject>? pieces, bool isShown)
    {
        foreach (var piece in pieces ?? [])
            Show(piece, isShown);
    }
}
