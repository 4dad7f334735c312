namespace Game.App;

/// <summary>Makes its picture as large as the window needs, whatever the window's shape; what is too much is cut off.</summary>
public sealed class FillScreen : Component
{
    protected override void OnCreated() => Fit();

    protected override void OnLateUpdate() => Fit();

    void Fit()
    {
        if (Node.Get<TextureWidget>() is not { Texture: { } texture } picture)
            return;
        var screen = GameLoop.Current.Screen.Size * InterfaceRoot.UnitsPerPixelAt(Node);
        picture.Size = texture.Size * Math.Max(screen.X / texture.Size.X, screen.Y / texture.Size.Y);
    }
}
