using System.Numerics;

namespace Game.Battle;

/// <summary>Shows the hero of the battle's stage on the texture widget of its node, as sharp as the window allows.</summary>
public sealed class CharacterPicture : Component
{
    /// <summary>Twice the pixels make smooth edges.</summary>
    const float Smooth = 2;

    CharacterPortrait? _portrait;

    /// <summary>Under his feet.</summary>
    [FromFile] public SceneObject Shadow;

    protected override void OnLateUpdate()
    {
        if (!_portrait.IsAlive())
            _portrait = SceneObject.FindAny<CharacterPortrait>();
        if (Node.Get<TextureWidget>() is not { } widget)
            return;
        var scale = Node.Parent!.WorldScale * (Smooth * GameLoop.Current.Screen.Height / 2f);
        var pixels = widget.Size * new Vector2(scale.X, scale.Y);
        widget.Texture = _portrait?.GetPicture(Math.Max(1, (int)pixels.X), Math.Max(1, (int)pixels.Y));
        Shadow.Active = widget.Texture is not null;
    }
}
