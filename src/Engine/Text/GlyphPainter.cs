namespace Engine;

/// <summary>Paints single glyphs with their outline, a clear pixel around them.</summary>
sealed class GlyphPainter
{
    const int Margin = 1;

    readonly List<(int X, int Y, float Share)> _brush = [];
    int _brushOutline = -1;
    byte[] _single = [], _covered = [], _outlined = [], _pixels = [];

    /// <summary>The pixels that a glyph takes on the page, from its place on the baseline; y down.</summary>
    public PixelBox Measure(FontFace face, int glyph, GlyphLook look)
    {
        var left = face.BoxOf(glyph, look.Height, ShiftOf(look, -1));
        if (left.IsEmpty)
            return default;
        var right = face.BoxOf(glyph, look.Height, ShiftOf(look, 1));
        var room = Margin + (look.Outline + GlyphLook.Parts - 1) / GlyphLook.Parts;
        return new PixelBox(left.X - room, left.Y - room, right.X + right.Width - left.X + 2 * room, left.Height + 2 * room);
    }

    /// <returns>Four bytes a pixel, good until the next glyph is painted.</returns>
    public ReadOnlySpan<byte> Paint(FontFace face, int glyph, GlyphLook look, in PixelBox box)
    {
        var size = box.Width * box.Height;
        Clear(ref _covered, size);
        Cover(face, glyph, look.Height, ShiftOf(look, -1), box);
        if (look.Doubling > 0)
            Cover(face, glyph, look.Height, ShiftOf(look, 1), box);
        if (look.Outline > 0)
            DrawOutline(look.Outline, box);
        Clear(ref _pixels, 4 * size);
        for (var i = 0; i < size; i++)
        {
            _pixels[4 * i] = _covered[i];
            _pixels[4 * i + 3] = look.Outline > 0 ? _outlined[i] : _covered[i];
        }
        return _pixels.AsSpan(0, 4 * size);
    }

    /// <param name="side">-1 for the left one of two copies, 1 for the right one.</param>
    static float ShiftOf(GlyphLook look, int side) => (look.Shift + side * look.Doubling / 2f) / GlyphLook.Parts;

    /// <summary>Adds one copy of the glyph to what is covered.</summary>
    void Cover(FontFace face, int glyph, int height, float shift, in PixelBox box)
    {
        var own = face.BoxOf(glyph, height, shift);
        Clear(ref _single, own.Width * own.Height);
        face.Paint(glyph, height, shift, own, _single);
        for (var y = 0; y < own.Height; y++)
        {
            var target = (own.Y - box.Y + y) * box.Width + own.X - box.X;
            for (var x = 0; x < own.Width; x++)
                _covered[target + x] = (byte)(255 - (255 - _covered[target + x]) * (255 - _single[y * own.Width + x]) / 255);
        }
    }

    /// <summary>Draws over the glyph with a round brush as wide as the outline.</summary>
    void DrawOutline(int outline, in PixelBox box)
    {
        TakeBrush(outline);
        Clear(ref _outlined, box.Width * box.Height);
        for (var y = 0; y < box.Height; y++)
            for (var x = 0; x < box.Width; x++)
            {
                var covered = _covered[y * box.Width + x];
                if (covered == 0)
                    continue;
                foreach (var (right, down, share) in _brush)
                {
                    ref var pixel = ref _outlined[(y + down) * box.Width + x + right];
                    pixel = Math.Max(pixel, (byte)(covered * share));
                }
            }
    }

    void TakeBrush(int outline)
    {
        if (_brushOutline == outline)
            return;
        _brushOutline = outline;
        _brush.Clear();
        var radius = (float)outline / GlyphLook.Parts;
        var reach = (int)MathF.Ceiling(radius);
        for (var y = -reach; y <= reach; y++)
            for (var x = -reach; x <= reach; x++)
                if (Math.Min(1, radius + 0.5f - MathF.Sqrt(x * x + y * y)) is > 0 and var share)
                    _brush.Add((x, y, share));
    }

    static void Clear(ref byte[] bytes, int length)
    {
        if (bytes.Length < length)
            bytes = new byte[2 * length];
        else
            bytes.AsSpan(0, length).Clear();
    }
}
