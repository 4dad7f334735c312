using System.Globalization;

namespace Game.Features.Players;

/// <summary>A talent in the list, one of which is chosen.</summary>
public sealed class TalentItem : Component
{
    /// <summary>A skill for each talent, by its number; the first for all further ones.</summary>
    static readonly int[] Pictures = [4005, 4005, 4018, 4008, 4019, 4020, 4007, 4015, 4006];

    [FromFile] public Label _label;
    [FromFile] public Sprite _picture;

    public int talentId
    {
        get;
        set
        {
            field = value;
            _picture.SpriteName = Pictures[value < Pictures.Length ? value : 0].ToString(CultureInfo.InvariantCulture);
        }
    }

    /// <summary>Gets the talent, and whether it has been chosen or left.</summary>
    public Action<int, bool>? OnTalentItemActive { get; set; }

    public void setContent(string text) => _label.Text = text;

    void OnItemActive(bool isChecked) => OnTalentItemActive?.Invoke(talentId, isChecked);
}
