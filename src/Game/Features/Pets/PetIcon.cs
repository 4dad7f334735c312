using System.Globalization;

namespace Game.Features.Pets;

/// <summary>A species in a page of them. What the player doesn't know is a shape in ink, and can't be clicked.</summary>
public abstract class PetIcon : Component
{
    const string Missing = "face_nothing";

    /// <summary>For a face that the player knows but can't use yet.</summary>
    protected static readonly Colour Pale = new(.62f, .62f, .62f);

    static readonly Colour Ink = new(.17f, .15f, .19f);

    [FromFile] public Sprite _petIconSprite;
    [FromFile] public Sprite _qualitySprite;
    [FromFile] public SceneObject Chosen;

    public int PetId { get; set; }

    public Action<PetIcon>? onPetItemSelected { get; set; }

    /// <summary>The player looks at it, or no longer.</summary>
    public virtual void SetChosen(bool isChosen) => Chosen.Active = isChosen;

    public abstract void UpdateView();

    protected void ShowIcon(bool isKnown, Colour tint, int quality)
    {
        var icon = PetId.ToString(CultureInfo.InvariantCulture);
        var isDrawn = _petIconSprite.Atlas?.Holds(icon) is true;
        if (isKnown && !isDrawn)
            Log.Error($"Pet {icon} has no icon");
        _petIconSprite.SpriteName = isDrawn ? icon : Missing;
        _petIconSprite.Colour = isKnown ? tint : isDrawn ? Ink : Colour.White;
        _qualitySprite.Node.Active = isKnown;
        _qualitySprite.SpriteName = "ItemQuality_" + quality.ToString(CultureInfo.InvariantCulture);
        Node.Get<BoxCollider>()?.Enabled = isKnown;
    }

    /// <summary>The frame for the tier of an ordinary pet.</summary>
    protected static int QualityOf(int level) => level switch { < 2 => 1, < 5 => 2, 5 => 3, 6 => 4, < 9 => 5, _ => 6 };

    void OnClick() => onPetItemSelected?.Invoke(this);
}
