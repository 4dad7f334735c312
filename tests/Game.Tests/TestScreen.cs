namespace Game.Tests;

/// <summary>A main screen of the pieces that a test has put into the scene.</summary>
static class TestScreen
{
    public static void Gather() => new SceneObject("MainScreen").Add(new MainScreen
    {
        MainUIObject = SceneObject.Find("MainUIObject")!,
        JoystickAnchor = SceneObject.Find("JoystickAnchor")!,
        VirtualJoystick = SceneObject.Find("VirtualJoystick")!,
        BottomRightAnchor = SceneObject.Find("BottomRightAnchor")!,
        GuideUIAnchor = SceneObject.Find("GuideUIAnchor")!,
        GuideAnchor = SceneObject.Find("GuideAnchor")!,
        GuidAssistantAnchor = SceneObject.Find("GuidAssistantAnchor")!,
    });
}
