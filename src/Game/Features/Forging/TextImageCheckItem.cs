namespace Game.Features.Forging;

/// <summary>A property of a piece that a tap locks, so that washing leaves it alone.</summary>
public sealed class TextImageCheckItem : TextImageItem
{
    Equipment? mEquipment;
    int nimbus;

    [FromFile] public Sprite _lockSprite;

    /// <summary>Sprites of the same atlas.</summary>
    public string _unlockedSpriteName = "unlocked", _lockedSpriteName = "locked";

    public event Action<TextImageCheckItem>? onTextImageCheckStatusChanged;

    /// <summary>Null while it is unknown.</summary>
    public ExtraPropertyDto? Extra { get; private set; }

    public bool isUnlocked
    {
        get;
        set
        {
            if (field == value)
                return;
            field = value;
            Refresh();
            onTextImageCheckStatusChanged?.Invoke(this);
        }
    } = true;

    public void SetData(Equipment? equip, ExtraPropertyDto? extra, int nimbus)
    {
        mEquipment = equip;
        Extra = extra;
        this.nimbus = nimbus;
        Refresh();
    }

    public void Refresh()
    {
        var isKnown = Show(mEquipment, Extra, nimbus);
        _lockSprite.Alpha = isKnown ? 1 : 0;
        _lockSprite.SpriteName = isUnlocked ? _unlockedSpriteName : _lockedSpriteName;
    }

    void OnClick()
    {
        if (Extra?.property is not null)
            isUnlocked = !isUnlocked;
    }
}
