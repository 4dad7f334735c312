namespace Game.UI;

/// <summary>A text that goes after a time or when it is tapped.</summary>
public sealed class Tooltip : Component
{
    /// <summary>In seconds; it stays until it is tapped while this is not above 0.</summary>
    float _showDuration = -1;

    [FromFile] public Label label;

    public void SetText(string str, float showTime)
    {
        label.Text = str;
        _showDuration = showTime;
    }

    public void Hide() => Node.Destroy();

    protected override void OnUpdate()
    {
        if (_showDuration > 0 && (_showDuration -= Clock.Delta) <= 0)
            Hide();
    }

    void OnClick() => Hide();
}
