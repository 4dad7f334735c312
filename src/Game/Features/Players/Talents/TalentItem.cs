namespace Game.Features.Players;

/// <summary>A talent in the list, one of which is chosen.</summary>
public sealed class TalentItem : Component
{
    [FromFile] public Label _label;

    public int talentId { get; set; }

    /// <summary>Gets the talent, and whether it has been chosen or left.</summary>
    public Action<int, bool>? OnTalentItemActive { get; set; }

    public void setContent(string text) => _label.Text = text;

    void OnItemActive(bool isChecked) => OnTalentItemActive?.Invoke(talentId, isChecked);
}
