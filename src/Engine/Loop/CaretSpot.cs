namespace Engine;

/// <summary>Where the caret of a text stands, in pixels of the window from its upper left corner.</summary>
readonly record struct CaretSpot(WrittenText Text, int X, int Top, int Bottom)
{
    /// <summary>In the text that the player is writing.</summary>
    public static CaretSpot? Current
    {
        get
        {
            if (InterfaceInput.Current.Text is not { } text)
                return null;
            if (!text.Caret.IsAlive() || text.Caret.Node.InterfaceCamera() is not { } camera)
                return new CaretSpot(text, 0, 0, 0);
            var caret = text.Caret.WorldBounds;
            var (from, to, height) = (camera.ToScreen(caret.Min), camera.ToScreen(caret.Max), GameLoop.Current.Screen.Height);
            return new CaretSpot(text, (int)from.X, height - (int)to.Y, height - (int)from.Y);
        }
    }
}
