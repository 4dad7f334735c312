namespace Game.UI;

/// <summary>
/// Colours a button by four numbers, which a clip can change as it can't a widget's own colour. Only the gallery shows one.
/// </summary>
public sealed class LoginButtonColorAnimation : Component
{
    public float red = 1, green = 1, blue = 1, alpha = 1;

    Sprite? _sliceSprite, _uiSprite;

    protected override void OnCreated()
    {
        var sprites = Node.GetAllBelow<Sprite>();
        _sliceSprite = sprites.Find(static sprite => sprite.Kind == SpriteKind.Sliced);
        _uiSprite = sprites.Find(static sprite => sprite.Kind != SpriteKind.Sliced);
    }

    protected override void OnLateUpdate()
    {
        var colour = new Colour(red, green, blue, alpha);
        _sliceSprite?.Colour = colour;
        _uiSprite?.Colour = colour;
    }
}
