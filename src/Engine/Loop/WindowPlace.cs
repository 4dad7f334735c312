namespace Engine;

/// <summary>Where a window stands, in pixels of the desktop.</summary>
public readonly record struct WindowPlace(int X, int Y, int Width, int Height)
{
    /// <summary>The window can be moved by what lies above its picture. It grows with all that the system draws.</summary>
    const int TitleBar = 36;

    /// <summary>In a smaller window nobody could read anything.</summary>
    public const int LeastWidth = 640, LeastHeight = 360;

    const string Keys = "Window.";

    static readonly string[] Names = ["X", "Y", "Width", "Height"];

    /// <summary>Where it stood when the game ended; null at the first start.</summary>
    public static WindowPlace? Kept => Array.ConvertAll(Names, static name => Preferences.GetInt(Keys + name)) is [var x, var y, >= LeastWidth and var width, >= LeastHeight and var height]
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
    /// <param name="screens">What is free of them. The first one is the player's main screen.</param>
    /// <param name="scale">How much larger than usual the system draws.</param>
    public WindowPlace Within(IReadOnlyList<WindowPlace> screens, float scale)
    {
        var screen = On(screens, scale);
        var (width, height) = (Math.Min(Width, screen.Width), Math.Min(Height, screen.Height));
        return new(Math.Clamp(X, screen.X, screen.X + screen.Width - width), Math.Clamp(Y, screen.Y, screen.Y + screen.Height - height), width, height);
    }

    /// <summary>As much larger around the same middle as the system draws, as far as its screen has room for all of it.</summary>
    public WindowPlace Grown(IReadOnlyList<WindowPlace> screens, float scale)
    {
        var screen = On(screens, scale);
        var growth = Math.Min(scale, Math.Min((float)screen.Width / Width, (float)screen.Height / Height));
        if (growth <= 1)
            return this;
        var (width, height) = ((int)(Width * growth), (int)(Height * growth));
        return new(X + (Width - width) / 2, Y + (Height - height) / 2, width, height);
    }

    long Area => (long)Width * Height;

    /// <summary>What lies in both; without size where nothing does.</summary>
    public WindowPlace Shared(WindowPlace other)
    {
        var (x, y) = (Math.Max(X, other.X), Math.Max(Y, other.Y));
        return new(x, y, Math.Max(0, Math.Min(X + Width, other.X + other.Width) - x), Math.Max(0, Math.Min(Y + Height, other.Y + other.Height) - y));
    }

    /// <summary>Where a picture can stand on the screen that shows most of this one.</summary>
    WindowPlace On(IReadOnlyList<WindowPlace> screens, float scale)
    {
        var place = this;
        var screen = screens.MaxBy(screen => screen.Shared(place).Area);
        var titleBar = (int)(TitleBar * scale);
        return screen with { Y = screen.Y + titleBar, Height = screen.Height - titleBar };
    }
}
