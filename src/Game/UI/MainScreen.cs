namespace Game.UI;

/// <summary>What stands on the screen from a login to the logout; <see cref="UIManager"/> shows and hides it.</summary>
public sealed class MainScreen : Component
{
    [FromFile] public SceneObject MainUIObject;
    [FromFile] public SceneObject JoystickAnchor;
    [FromFile] public SceneObject VirtualJoystick;

    /// <summary>The chat's corner.</summary>
    [FromFile] public SceneObject BottomRightAnchor;

    /// <summary>The tutorial's icons, its pointer and the little helper.</summary>
    [FromFile] public SceneObject GuideUIAnchor;

    /// <inheritdoc cref="GuideUIAnchor"/>
    [FromFile] public SceneObject GuideAnchor;

    /// <inheritdoc cref="GuideUIAnchor"/>
    [FromFile] public SceneObject GuidAssistantAnchor;

    protected override void OnCreated() => UIManager.Instance.Screen = this;
}
