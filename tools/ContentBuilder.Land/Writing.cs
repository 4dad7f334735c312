using SkiaSharp;

namespace ContentBuilder.Land;

/// <summary>What is written in the land: the names over gates, and the verses on a stone.</summary>
static class Writing
{
    public const int Width = 1024, Height = 512;

    const int SignWidth = 256, SignHeight = 64, InARow = Width / SignWidth, ColumnsOfVerses = 5;

    /// <summary>By the word that maps say before "sign". A new place is a line here.</summary>
    public static readonly (string Place, string Name)[] Signs =
    [
        ("village", "青溪村"), ("peach", "桃花坞"), ("springs", "百泉谷"), ("deer", "鹿仙台"), ("cliff", "苍翼崖"), ("relics", "圣物窟"), ("moon", "月白湖"),
        ("haven", "桃源乡"), ("north", "朔北道"), ("west", "昆仑"), ("tower", "镇灵塔"), ("gloom", "岁阴"), ("guild", "帮会"),
        ("road", "通衢"), ("bounties", "悬赏榜"),
    ];

    /// <summary>What the gate of a great road has on its board.</summary>
    public static int Road => NumberOf("road");

    /// <summary>And the board where people ask for help.</summary>
    public static int Bounties => NumberOf("bounties");

    const string Verses = "松间一片风石上几行字行人莫问名且听山中事月来影自长云去声如寄万灵若有知千年守此地";

    static readonly SKRect VersesArea = SKRect.Create(0, 256, 150, 256);

    public static Cell VersesCell => CellOf(VersesArea);

    static int NumberOf(string place) => Array.FindIndex(Signs, sign => sign.Place == place);

    public static Cell SignCell(int sign) => CellOf(SignArea(sign));

    public static void Draw(SKCanvas canvas, string? fontFile)
    {
        using var typeface = fontFile is null ? SKTypeface.Default : SKTypeface.FromFile(fontFile);
        using var paint = new SKPaint { IsAntialias = true };
        using var font = new SKFont(typeface, 48);
        for (var i = 0; i < Signs.Length; i++)
        {
            var area = SignArea(i);
            Fill(area, "d6a24a");
            Fill(SKRect.Inflate(area, -7, -7), "2f3440");
            Write(Signs[i].Name, new SKPoint(area.MidX, area.MidY), Signs[i].Name.Length > 2 ? 68 : 92, 0, "f3e2b4");
        }
        // From the top down, and the columns from right to left.
        Fill(SKRect.Inflate(VersesArea, 4, 4), "d3cab8");
        var length = Verses.Length / ColumnsOfVerses;
        font.Size = 27;
        for (var column = 0; column < ColumnsOfVerses; column++)
            Write(Verses.Substring(column * length, length), new SKPoint(VersesArea.Right - (column + 0.5f) * VersesArea.Width / ColumnsOfVerses, VersesArea.MidY), 0, 30.5f, "4c4650");

        void Fill(SKRect area, string colour)
        {
            paint.Color = SKColor.Parse(colour);
            canvas.DrawRect(area, paint);
        }

        // Around a middle, each character so far to the right of the last or below it.
        void Write(string text, SKPoint middle, float right, float down, string colour)
        {
            paint.Color = SKColor.Parse(colour);
            for (var i = 0; i < text.Length; i++)
            {
                var place = i - (text.Length - 1) / 2f;
                canvas.DrawText(text.Substring(i, 1), middle.X + place * right, middle.Y + place * down + font.Size * 0.36f, SKTextAlign.Center, font, paint);
            }
        }
    }

    static SKRect SignArea(int sign) => SKRect.Create(sign % InARow * SignWidth, sign / InARow * SignHeight, SignWidth, SignHeight);

    static Cell CellOf(SKRect area) => new(area.Left / Width, area.Top / Height, area.Right / Width, area.Bottom / Height);
}
