using System.Numerics;

namespace Game.App.Gallery;

/// <summary>Turns the pages of the gallery, by keys, wheel or by itself while it takes pictures.</summary>
sealed class GalleryScreen : Component
{
    IReadOnlyList<IGalleryPage> _pages = [];
    EditedScreens? _screens;
    SceneObject? _page;

    /// <summary>The text that the page itself has chosen: nobody writes in it yet.</summary>
    SceneObject? _shownText;

    Label? _title;
    int _index;

    public static GalleryScreen Show(SceneObject parent)
    {
        var node = parent.AddChild("Gallery");
        new SceneObject("Backdrop camera").Add(new Camera { Background = Colour.Parse("33405c"), LayerMask = 0, Order = -1 });
        var title = node.AddChild("Title");
        title.LocalPosition = new Vector3(0, -455, -20);
        var label = title.Add<Label>();
        label.TextHeight = 26;
        label.Outline = 2.4f;
        label.OutlineColour = Colour.Parse("141b2c");
        var screen = node.Add<GalleryScreen>();
        screen._title = label;
        screen._screens = EditedScreens.Watch();
        screen._pages = Engine.Gallery.PagesOf(typeof(GalleryScreen).Assembly);
        screen.Turn(0);
        return screen;
    }

    /// <summary>Keeps a picture of each page in a folder.</summary>
    public void SavePictures(GameWindow window, string folder)
    {
        Directory.CreateDirectory(folder);
        for (var i = 0; i < _pages.Count; i++)
        {
            Turn(i);
            for (var frame = 0; frame < _pages[i].FramesUnseen; frame++)
                window.Step(draws: false);
            // Pictures within the picture are there one frame later.
            if (Camera.Active.Any(static camera => camera.Target is not null))
                window.Step();
            window.Step();
            var file = Path.Combine(folder, $"{i + 1:00} {_pages[i].Name}.png");
            window.SaveScreenshot(file);
            Log.Info("Saved " + file);
        }
    }

    protected override void OnUpdate()
    {
        if (_screens is not null && _screens.TakeChange())
            Turn(_index);
        var input = GameLoop.Current.Input;
        // Who writes moves among his letters by the arrows.
        var isWriting = InterfaceInput.Current is { Text: not null, Selected: var text } && text != _shownText;
        if ((input.WentDown(Key.Right) && !isWriting) || input.WentDown(Key.PageDown))
            Turn(_index + 1);
        else if ((input.WentDown(Key.Left) && !isWriting) || input.WentDown(Key.PageUp))
            Turn(_index - 1);
        else if (input.WentDown(Key.Escape))
            GameLoop.Current.Host.AskToClose();
    }

    protected override void OnDestroyed() => _screens?.Dispose();

    void Turn(int index)
    {
        _index = (index + _pages.Count) % _pages.Count;
        _page?.Destroy();
        _page = Node.AddChild("Page");
        _pages[_index].Build(_page);
        _shownText = InterfaceInput.Current.Selected;
        _title!.Node.Active = !_pages[_index].FillsScreen;
        // The window's own frame shows it beside every page.
        _title.Text = GameLoop.Current.Host.Title = $"◀  {_pages[_index].Name}  {_index + 1}/{_pages.Count}  ▶";
    }
}
