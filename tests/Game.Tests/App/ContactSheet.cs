/*
 * Lays pictures out in a grid of four columns on one black sheet and writes that to a file. The
 * first picture sets the cell height for all, and no pictures means no file.
 */
using Raylib_cs;

namespace Game.Tests.App;

/// <summary>Many pictures at a glance, each with its name below.</summary>
static class ContactSheet
{
    const int Across = 4, Width = 480, CaptionHeight = 22;

    /// <summary>Needs an open window, whose letters it borrows.</summary>
    public static void Save(IReadOnlyList<string> pictures, string path)
    {
        if (pictures.Count == 0)
            return;
        var first = Raylib.LoadImage(pictures[0]);
        // 1920 by 1080 gives 1080 * 480 / 1920 = 270. Pictures of another shape are stretched to
        // it.
        var height = first.Height * Width / first.Width;
        Raylib.UnloadImage(first);
        // Rounds up, so five pictures get two rows.
        var rows = (pictures.Count + Across - 1) / Across;
        var sheet = Raylib.GenImageColor(Across * Width, rows * (height + CaptionHeight), Color.Black);
        for (var i = 0; i < pictures.Count; i++)
        {
            var (x, y) = (i % Across * Width, i / Across * (height + CaptionHeight));
            var picture = Raylib.LoadImage(pictures[i]);
            Raylib.ImageDraw(ref sheet, picture, new Rectangle(0, 0, picture.Width, picture.Height), new Rectangle(x, y, Width - 4, height - 2), Color.White);
            Raylib.UnloadImage(picture);
            Raylib.ImageDrawText(ref sheet, Path.GetFileNameWithoutExtension(pictures[i]), x + 6, y + height, 20, Color.White);
        }
        // The result waits until the sheet is unloaded, so that a failure doesn't leak it.
        var isSaved = Raylib.ExportImage(sheet, path);
        Raylib.UnloadImage(sheet);
        if (!isSaved)
            throw new IOException($"{path}: the contact sheet could not be written");
    }
}
