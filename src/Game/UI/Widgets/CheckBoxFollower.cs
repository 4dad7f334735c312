namespace Game.UI;

/// <summary>Base of what changes with the check box on its node. No screen of this client has one.</summary>
public abstract class CheckBoxFollower : Component
{
    /// <summary>Takes the box as ticked when it is not.</summary>
    public bool inverse;

    protected override void OnCreated()
    {
        if (Node.Get<CheckBox>() is { } box)
            box.Changed += Follow;
    }

    protected abstract void Show(bool isOn);

    void Follow(bool isTicked)
    {
        if (Enabled)
            Show(isTicked != inverse);
    }
}

/// <summary>Names the picture of a sprite by the box's state.</summary>
public sealed class UICheckboxControlledSprite : CheckBoxFollower
{
    [FromFile] public Sprite target;
    public string activeSpriteName = "";
    public string deactiveSpriteName = "";

    protected override void Show(bool isOn) => target.SpriteName = isOn ? activeSpriteName : deactiveSpriteName;
}

/// <summary>Lets a widget be seen only while the box is ticked.</summary>
public sealed class UICheckboxControlledWidget : CheckBoxFollower
{
    [FromFile] public Widget target;

    protected override void Show(bool isOn) => target.Alpha = isOn ? 1 : 0;
}

/// <summary>Colours a widget by the box's state.</summary>
public sealed class UICheckboxControlledWidgetColor : CheckBoxFollower
{
    [FromFile] public Widget target;
    public Colour activeColor = Colour.White;
    public Colour deactiveColor = Colour.White;

    protected override void Show(bool isOn) => target.Colour = isOn ? activeColor : deactiveColor;
}
