/*
 * Builds a painting and a title under a given parent, then refits the painting in each frame so
 * that it follows changes of the window's size.
 */
using System.Numerics;

namespace Game.App;

/// <summary>The first thing that a player sees: a painting that fills the window at any size, and the game's name.</summary>
sealed class StartPicture : Component
{
    TextureWidget? _painting;

    public static void Show(SceneObject parent)
    {
        var node = parent.AddChild("StartPicture");
        var picture = node.Add<StartPicture>();
        picture._painting = node.AddChild("Painting").Add<TextureWidget>();
        picture._painting.Texture = Resources.Load<Texture>("Textures/Login/title");
        var title = node.AddChild("Title").Add<Label>();
        title.Node.LocalPosition = new Vector3(-420, 250, -1);
        (title.Text, title.TextHeight, title.Colour) = (GameInfo.GameName, 150, Colour.Parse("2b2530"));
        // Sizes the painting at once, without waiting for the first update.
        picture.Fit();
    }

    protected override void OnUpdate() => Fit();

    void Fit()
    {
        if (_painting?.Texture is not { } texture)
            return;
        var screen = GameLoop.Current.Screen.Size * InterfaceRoot.UnitsPerPixelAt(Node);
        // The larger ratio fills both directions and keeps the proportions: a 1000x1000 texture on
        // a 1600x900 screen becomes 1600x1600, and the surplus height lies outside.
        _painting.Size = texture.Size * Math.Max(screen.X / texture.Size.X, screen.Y / texture.Size.Y);
    }
}
