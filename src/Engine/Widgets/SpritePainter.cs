using System.Numerics;

namespace Engine;

/// <summary>Cuts a sprite's picture into the quads that its kind needs.</summary>
/// <param name="rect">What the sprite covers in its node's space.</param>
/// <param name="size">The same in pixels of the picture.</param>
readonly ref struct SpritePainter(WidgetQuads quads, AtlasSprite picture, Rect rect, Matrix4x4 world, Vector2 size, Tint colour)
{
    const int MostTiles = 4096;

    /// <summary>Shares of a sprite that differ by less come from rounding.</summary>
    const float Nothing = 1e-4f;

    Vector2 TextureSize => picture.Atlas.Texture.Size;

    public void Stretch() => Add(Vector2.Zero, Vector2.One, Vector2.Zero, Vector2.One);

    public void Slice() => Slice(Vector2.Zero, Vector2.One);

    public void Tile()
    {
        var tiles = size / new Vector2(picture.Area.Width, picture.Area.Height);
        if (!(tiles.X > 0 && tiles.Y > 0 && tiles.X * tiles.Y < MostTiles))
            return;
        for (var y = 0; y < tiles.Y; y++)
            for (var x = 0; x < tiles.X; x++)
            {
                var part = Vector2.Min(Vector2.One, tiles - new Vector2(x, y));
                Add(new Vector2(x, y) / tiles, (new Vector2(x, y) + part) / tiles, Vector2.Zero, part);
            }
    }

    public void Fill(float amount, FillWay way, bool inverted)
    {
        if (amount <= 0)
            return;
        if (way == FillWay.Ring)
        {
            FillRing(amount, inverted);
            return;
        }
        var along = way == FillWay.Horizontal ? Vector2.UnitX : Vector2.UnitY;
        var low = inverted ? along * (1 - amount) : Vector2.Zero;
        var high = inverted ? Vector2.One : Vector2.One - along * (1 - amount);
        // A bar with round ends keeps them.
        if (picture.Border != default)
            Slice(low, high);
        else
            Add(low, high, low, high);
    }

    /// <summary>Draws the picture with its borders into a part of the sprite.</summary>
    void Slice(Vector2 low, Vector2 high)
    {
        var part = size * (high - low);
        var border = picture.Border;
        Span<float> x = stackalloc float[4], y = stackalloc float[4], u = stackalloc float[4], v = stackalloc float[4];
        Cut(border.Left, border.Right, picture.Area.Width, part.X, low.X, high.X, x, u);
        Cut(border.Bottom, border.Top, picture.Area.Height, part.Y, low.Y, high.Y, y, v);
        for (var row = 0; row < 3; row++)
            for (var column = 0; column < 3; column++)
                if (x[column + 1] - x[column] > Nothing && y[row + 1] - y[row] > Nothing)
                    Add(new Vector2(x[column], y[row]), new Vector2(x[column + 1], y[row + 1]), new Vector2(u[column], v[row]),
                        new Vector2(EndOf(column, x, u, size.X / picture.Area.Width), EndOf(row, y, v, size.Y / picture.Area.Height)));
    }

    /// <summary>Between borders, a middle that is smaller than the picture's shows a part of it: pressed together it would blur.</summary>
    /// <param name="scale">How many pictures long the sprite is.</param>
    static float EndOf(int piece, ReadOnlySpan<float> place, ReadOnlySpan<float> texel, float scale) =>
        piece == 1 && texel[1] > 0 && texel[2] < 1 ? Math.Min(texel[2], texel[1] + (place[2] - place[1]) * scale) : texel[piece + 1];

    /// <summary>The four cuts along one side: in shares of the sprite, and of the picture.</summary>
    static void Cut(float first, float last, float pictureSize, float size, float low, float high, Span<float> place, Span<float> texel)
    {
        // Borders that find no room share what there is.
        var fits = first + last > size ? size / (first + last) : 1;
        var unit = size > 0 ? (high - low) / size * fits : 0;
        place[0] = low;
        place[1] = low + first * unit;
        place[2] = high - last * unit;
        place[3] = high;
        texel[0] = 0;
        texel[1] = first / pictureSize;
        texel[2] = 1 - last / pictureSize;
        texel[3] = 1;
    }

    /// <summary>Quarter by quarter around the middle; each is a quad, whole or cut by the ray that ends the ring.</summary>
    void FillRing(float amount, bool inverted)
    {
        Span<Vector2> corners = stackalloc Vector2[4];
        for (var quarter = 0; quarter < 4 && amount * 4 > quarter; quarter++)
        {
            var angle = Math.Min(1, amount * 4 - quarter) * MathF.PI / 2;
            // From the start of the quarter to its corner, and from there to its end.
            var toCorner = angle >= MathF.PI / 4 ? 1 : MathF.Tan(angle);
            var toEnd = angle <= MathF.PI / 4 ? 1 : 1 / MathF.Tan(angle);
            corners[0] = Vector2.Zero;
            corners[1] = new Vector2(0, 1);
            corners[2] = new Vector2(toCorner, 1);
            corners[3] = new Vector2(toCorner, toEnd);
            for (var i = 0; i < 4; i++)
            {
                var corner = corners[i];
                for (var turn = 0; turn < quarter; turn++)
                    corner = new Vector2(corner.Y, -corner.X);
                if (inverted)
                    corner.X = -corner.X;
                corners[i] = (corner + Vector2.One) / 2;
            }
            quads.Add(corners, rect, TexelsOf(Vector2.Zero, Vector2.One), world, colour);
        }
    }

    /// <param name="low">The lower left corner in shares of the sprite.</param>
    /// <param name="from">The same in shares of the picture, y up.</param>
    void Add(Vector2 low, Vector2 high, Vector2 from, Vector2 to) =>
        quads.Add(new Rect(rect.X + low.X * rect.Width, rect.Y + low.Y * rect.Height, (high.X - low.X) * rect.Width, (high.Y - low.Y) * rect.Height),
            TexelsOf(from, to), world, colour);

    Rect TexelsOf(Vector2 from, Vector2 to)
    {
        var area = picture.Area;
        return new Rect(
            (area.X + from.X * area.Width) / TextureSize.X,
            (area.Y + (1 - to.Y) * area.Height) / TextureSize.Y,
            (to.X - from.X) * area.Width / TextureSize.X,
            (to.Y - from.Y) * area.Height / TextureSize.Y);
    }
}
