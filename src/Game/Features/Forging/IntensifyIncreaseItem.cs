namespace Game.Features.Forging;

/// <summary>A value now and after the work.</summary>
public sealed class IntensifyIncreaseItem : Component
{
    [FromFile] public Label _curLabel;
    [FromFile] public Sprite _arrowSprite;
    [FromFile] public Label _newLabel;
    [FromFile] public Sprite _increaseArrowSprite;

    /// <param name="newString">Empty when nothing changes.</param>
    public void UpdateView(string oldString, string newString)
    {
        _curLabel.Text = oldString;
        _newLabel.Text = newString;
        _arrowSprite.Node.Active = _newLabel.Node.Active = _increaseArrowSprite.Node.Active = newString != "";
    }
}
