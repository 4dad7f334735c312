namespace Engine;

/// <summary>Where a window stands, in pixels of the desktop.</summary>
public readonly record struct WindowPlace(int X, int Y, int Width, int Height)
{
    /// <summary>The window can be moved by what lies above its picture.</summary>
    const int TitleBar = 36;

    const string Keys = "Window.";

    static readonly string[] Names = ["X", "Y", "Width", "Height"];

    /// <summary>Where it stood when the game ended; null at the first start.</summary>
    public static WindowPlace? Kept => Array.ConvertAll(Names, static name => Preferences.GetInt(Keys + name)) is [var x, var y, > 0 and var width, > 0 and var height]
        ? new(x, y, width, height)
        : null;

    public void Keep()
    {
        foreach (var (name, value) in Names.Zip((int[])[X, Y, Width, Height]))
            Preferences.Set(Keys + name, value);
    }

    /// <summary>
    /// The same place if all of it can be seen, its title bar too, else the nearest on the screen that shows most of it. A
    /// screen may have gone or shrunk.
    /// </summary>
    /// <param name="screens">The first one is the player's main screen.</param>
    public WindowPlace Within(IReadOnlyList<WindowPlace> screens)
    {
        var place = this;
        var screen = screens.MaxBy(screen => screen.Shared(place)).BelowTitleBar;
        var (width, height) = (Math.Min(Width, screen.Width), Math.Min(Height, screen.Height));
        return new(Math.Clamp(X, screen.X, screen.X + screen.Width - width), Math.Clamp(Y, screen.Y, screen.Y + screen.Height - height), width, height);
    }

    /// <summary>Larger by a factor around the same middle, as far as its screen has room for all of it.</summary>
    public WindowPlace Grown(float factor, IReadOnlyList<WindowPlace> screens)
    {
        var place = this;
        var screen = screens.MaxBy(screen => screen.Shared(place)).BelowTitleBar;
        var growth = Math.Min(factor, Math.Min((float)screen.Width / Width, (float)screen.Height / Height));
        if (growth <= 1)
            return this;
        var (width, height) = ((int)(Width * growth), (int)(Height * growth));
        return new(X + (Width - width) / 2, Y + (Height - height) / 2, width, height);
    }

    WindowPlace BelowTitleBar => new(X, Y + TitleBar, Width, Height - TitleBar);

    /// <summary>How many pixels lie in both.</summary>
    long Shared(WindowPlace other) =>
        (long)Math.Max(0, Math.Min(X + Width, other.X + other.Width) - Math.Max(X, other.X)) * Math.Max(0,
            Math.Min(Y + Height, other.Y + other.Height) - Math.Max(Y, other.Y));
}
