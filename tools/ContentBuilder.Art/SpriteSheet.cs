namespace ContentBuilder.Art;

/// <summary>Finds places for sprites on one sheet: rows of falling height, on the width that wastes least.</summary>
static class SpriteSheet
{
    /// <summary>Places stay on a grid, so that neighbours do not mix in the first two smaller copies of the texture.</summary>
    const int Grid = 4;
    const int LargestSide = 4096;

    public static (int Width, int Height, (int X, int Y)[] Places) Arrange(IReadOnlyList<(int Width, int Height)> sizes, int margin)
    {
        var cells = sizes.Select(size => (Width: Cell(size.Width, margin), Height: Cell(size.Height, margin))).ToArray();
        var order = Enumerable.Range(0, cells.Length).OrderByDescending(i => cells[i].Height).ThenByDescending(i => cells[i].Width).ToArray();
        var widest = cells.Max(cell => cell.Width);
        var best = Enumerable.Range(1, LargestSide / 64).Select(step => step * 64)
            .Where(width => width >= widest)
            .Select(width => (Width: width, Height: Rows(cells, order, width, null)))
            .Where(sheet => sheet.Height <= LargestSide)
            .OrderBy(sheet => sheet.Width * sheet.Height + Math.Abs(sheet.Width - sheet.Height) * 64)
            .FirstOrDefault();
        if (best.Width == 0)
            throw new InvalidDataException($"the sprites do not fit on a sheet of {LargestSide} x {LargestSide}");

        var places = new (int X, int Y)[cells.Length];
        Rows(cells, order, best.Width, places);
        for (var i = 0; i < places.Length; i++)
            places[i] = (places[i].X + margin, places[i].Y + margin);
        return (best.Width, best.Height, places);
    }

    static int Cell(int side, int margin) => (side + 2 * margin + Grid - 1) / Grid * Grid;

    /// <returns>The height that the rows need.</returns>
    static int Rows((int Width, int Height)[] cells, int[] order, int width, (int X, int Y)[]? places)
    {
        int x = 0, y = 0, rowHeight = 0;
        foreach (var i in order)
        {
            if (x + cells[i].Width > width)
            {
                (x, y) = (0, y + rowHeight);
                rowHeight = 0;
            }
            if (places is not null)
                places[i] = (x, y);
            x += cells[i].Width;
            rowHeight = Math.Max(rowHeight, cells[i].Height);
        }
        return y + rowHeight;
    }
}
