using System.Numerics;
using Game.UI;

namespace Game.Battle;

/// <summary>
/// The command buttons. What a battle does not offer is always hidden; the others come and go with the command phase.
/// </summary>
public sealed class PopupScript : Component
{
    const float FadeSpeed = 2, Dim = 0.78f, Large = 1.2f, BlinkTime = 0.25f;

    Routine? _startBlink, _endBlink;
    int _direction;
    bool _isClosed, _isReady;

    /// <summary>Also for the picture on the button that changes it: whether the pets choose for themselves.</summary>
    public enum ConsigmentButtonState { CBS_ACTIVE, CBS_DEACTIVE }

    public bool AlwaysHideRunBtn { get; set; }

    public bool AlwaysHideSwitchPetBtn { get; set; }

    public bool AlwaysHideTacticsButton { get; set; }

    public bool AlwaysHideTrusteeshipButton { get; set; }

    public bool AlwaysHideBattleEndBtn { get; set; } = true;

    public bool AlwaysHideCatchPetButton { get; set; }

    public bool AlwaysHideEndButton { get; set; }

    public bool AlwaysHideWacthEndButton { get; set; } = true;

    /// <summary>Begins the round.</summary>
    [FromFile] public SceneObject? BattleButton;
    [FromFile] public SceneObject? SwitchPetButton;
    [FromFile] public SceneObject? EscapeButton;

    /// <summary>Skips what is left to be played.</summary>
    [FromFile] public SceneObject? BattleEndButton;
    [FromFile] public SceneObject? CatchPetButton;

    /// <summary>Lets the pets choose for themselves.</summary>
    [FromFile] public SceneObject? Trusteeship_btn;
    [FromFile] public SceneObject? TacticsButton;

    /// <summary>Back from choosing a target.</summary>
    [FromFile] public SceneObject? ReturnButton;

    /// <summary>Has the battle fought to its end at once.</summary>
    [FromFile] public SceneObject? EndButton;

    /// <summary>Stops looking on.</summary>
    [FromFile] public SceneObject? WacthEndBtn;

    /// <summary>Lies under the button that begins the round.</summary>
    [FromFile] public SceneObject? Circle;

    /// <summary>Its alpha is how far the buttons have come in.</summary>
    [FromFile] public Sprite? circleSprite;

    /// <summary>Those that come in and go together.</summary>
    ReadOnlySpan<SceneObject?> Fading => new[] { SwitchPetButton, BattleButton, EscapeButton, CatchPetButton };

    /// <summary>The command phase opens.</summary>
    public void ShowUP()
    {
        Fade(1);
        ShowUnless(AlwaysHideRunBtn, EscapeButton);
        ShowUnless(AlwaysHideBattleEndBtn, BattleEndButton);
        ShowUnless(AlwaysHideCatchPetButton, CatchPetButton);
        ShowUnless(AlwaysHideWacthEndButton, WacthEndBtn);
        Show(SwitchPetButton, !AlwaysHideSwitchPetBtn);
        ShowConsignmentButton(true);
        ShowTacticsButton(true);
        ShowEndButton(true);
    }

    public void HideAndMove()
    {
        StopButtonEffect();
        StopEndButtonEffect();
        Fade(-1);
    }

    public void ShowConsignmentButton(bool active) => Show(Trusteeship_btn, active && !AlwaysHideTrusteeshipButton);

    public void ShowTacticsButton(bool active) => Show(TacticsButton, active && !AlwaysHideTacticsButton);

    public void ShowEndButton(bool active) => Show(EndButton, active && !AlwaysHideEndButton);

    public void ShowCatchPetButton(bool active) => Show(CatchPetButton, active && !AlwaysHideCatchPetButton);

    public void ShowWatchBtn(bool active) => Show(WacthEndBtn, active && !AlwaysHideWacthEndButton);

    public void ShowReturnButton(bool active) => Show(ReturnButton, active);

    public void ShowBattleEndButton(bool active)
    {
        active &= !AlwaysHideBattleEndBtn;
        if (BattleEndButton is not { } button || button.Active == active)
            return;
        button.Active = active;
        if (active)
            StartEndButtonEffect();
        else
            StopEndButtonEffect();
    }

    public void ShowCircleGameObject(bool active) => Show(Circle, active);

    public void SetConsigmentButtonState(ConsigmentButtonState state)
    {
        if (Trusteeship_btn?.FindBelow("Trusteeship")?.Get<Sprite>() is not { } picture)
            return;
        picture.SpriteName = state == ConsigmentButtonState.CBS_ACTIVE ? "ConsignmentActive" : "ConsignmentDeactive";
        picture.MakePixelPerfect();
    }

    /// <summary>
    /// While the server answers to a command it takes no other: the buttons stay where they are, and turn grey.
    /// </summary>
    public void ShowClosed(bool isClosed)
    {
        _isClosed = isClosed;
        foreach (var button in Fading)
            button?.Get<Button>()?.LooksUsable = !isClosed;
        if (isClosed)
            StopButtonEffect();
        else
            ShowBattleStartButtonStatus(_isReady);
    }

    /// <param name="ready">Some pet has its command.</param>
    public void ShowBattleStartButtonStatus(bool ready)
    {
        _isReady = ready;
        if (_isClosed || FaceOf(BattleButton) is not { } face)
            return;
        (face.SpriteName, face.Node.LocalScale) = ready ? ("BattleStart1", new Vector3(148, 52, 0)) : ("BattleStart2", new Vector3(126, 40, 0));
    }

    /// <summary>All pets have their commands: the button that begins the round blinks.</summary>
    public void StartButtonEffect()
    {
        StopButtonEffect();
        _startBlink = StartRoutine(Blink(BattleButton));
    }

    public void StopButtonEffect() => Stop(ref _startBlink, BattleButton);

    public void StartEndButtonEffect()
    {
        StopEndButtonEffect();
        _endBlink = StartRoutine(Blink(BattleEndButton));
    }

    public void StopEndButtonEffect() => Stop(ref _endBlink, BattleEndButton);

    protected override void OnCreated()
    {
        Show(SwitchPetButton, FunctionPermissionConst.petTeam());
        ShowFade();
    }

    protected override void OnUpdate()
    {
        if (_direction == 0 || circleSprite is not { } level)
            return;
        level.Alpha = Math.Clamp(level.Alpha + _direction * FadeSpeed * Clock.Delta, 0, 1);
        if (level.Alpha is 0 or 1)
            _direction = 0;
        ShowFade();
    }

    static void Show(SceneObject? button, bool isShown)
    {
        if (button is not null)
            button.Active = isShown;
    }

    static void ShowUnless(bool isHidden, SceneObject? button)
    {
        if (!isHidden)
            Show(button, true);
    }

    static Sprite? FaceOf(SceneObject? button) => button?.GetBelow<Sprite>(withInactive: false) ?? button?.GetBelow<Sprite>();

    static IEnumerator<Wait?> Blink(SceneObject? button)
    {
        for (var isLit = false; ; isLit = !isLit)
        {
            Light(button, isLit ? 1 : Dim, isLit ? Large : 1);
            yield return Wait.Seconds(BlinkTime);
        }
    }

    static void Light(SceneObject? button, float alpha, float size)
    {
        if (FaceOf(button) is not { } face)
            return;
        face.Alpha = alpha;
        if (face.Node.GetAbove<Panel>() is { } panel)
            panel.Node.LocalScale = new Vector3(size, size, 1);
    }

    void Stop(ref Routine? blink, SceneObject? button)
    {
        if (blink is null)
            return;
        StopRoutine(blink);
        blink = null;
        Light(button, 1, 1);
    }

    /// <summary>Buttons that go take no more clicks.</summary>
    void Fade(int direction)
    {
        _direction = direction;
        foreach (var button in Fading)
            if (button?.Get<BoxCollider>() is { } box)
                box.Enabled = direction > 0;
    }

    void ShowFade()
    {
        foreach (var button in Fading)
            if (button?.GetBelow<Panel>() is { } panel)
                panel.Alpha = circleSprite?.Alpha ?? 1;
    }
}
