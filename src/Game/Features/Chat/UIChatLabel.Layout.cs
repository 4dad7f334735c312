using System.Numerics;

namespace Game.Features.Chat;

/// <content>Puts texts and pictures side by side, and below each other where a row is full.</content>
public sealed partial class UIChatLabel
{
    const float BadgeGap = 5, BadgeRise = 1.5f;

    /// <summary>The sum of many widths is never exact.</summary>
    const float Tolerance = 0.01f;

    float _x, _y;

    /// <summary>Writes a text; what doesn't fit into the row goes on in the next one, between two words or Chinese characters.</summary>
    /// <param name="pieces">Gets the labels that were made.</param>
    /// <returns>False when there was no room for all of it.</returns>
    bool Print(string? text, Colour colour, List<Label>? pieces = null)
    {
        text ??= "";
        var (start, width) = (0, 0f);
        var (word, widthBefore) = (0, 0f);
        for (var at = 0; at < text.Length;)
        {
            var length = at + 1 < text.Length && char.IsSurrogatePair(text[at], text[at + 1]) ? 2 : 1;
            var advance = WidthOf(text.Substring(at, length));
            if (!Count(advance))
            {
                Put(text[start..at], width, colour, pieces);
                return false;
            }
            if (at > 0 && LineBreaks.IsAllowedBetween(text[at - 1], text[at]))
                (word, widthBefore) = (at, width);
            // Even a very narrow row holds one character.
            while (!hasNoMaxWidthLimit && !LineBreaks.IsBlank(text[at]) && _x + width + advance > maxWidth + Tolerance && _x + width > 0)
            {
                // A word that is longer than a row is cut.
                if (word == start && _x == 0)
                    (word, widthBefore) = (at, width);
                Put(text[start..word], widthBefore, colour, pieces);
                BreakRow();
                start = word;
                width -= widthBefore;
                widthBefore = 0;
            }
            width += advance;
            at += length;
        }
        Put(text[start..], width, colour, pieces);
        return true;
    }

    void Put(string text, float width, Colour colour, List<Label>? pieces)
    {
        if (text == "")
            return;
        // Translated before it was measured: another translation would run over its neighbours.
        var label = Add<Label>("label", new Vector2(_x, _y));
        label.IsVerbatim = true;
        label.Font = font;
        label.MostLines = 1;
        // Nobody may colour his words, or fake a line of somebody else's.
        label.ReadsTags = false;
        label.Text = string.Create(text.Length, text, static (line, source) =>
        {
            for (var i = 0; i < source.Length; i++)
                line[i] = char.IsControl(source[i]) ? ' ' : source[i];
        });
        label.Colour = colour;
        label.Outline = 1;
        label.TextHeight = fontSize;
        pieces?.Add(label);
        _x += width;
    }

    /// <summary>Small emoji stand on the ground of the row.</summary>
    bool PrintEmoji(string? name)
    {
        if (atlas?.Find(name ?? "") is not { } picture)
            return true;
        var height = MathF.Round(picture.Area.Height);
        var size = new Vector2(Math.Min(MathF.Round(picture.Area.Width), fontSize), Math.Min(height, fontSize));
        if (!Count(size.X))
            return false;
        var drop = Math.Max(0, fontSize - height);
        if (!hasNoMaxWidthLimit && _x + size.X > maxWidth + Tolerance)
        {
            BreakRow();
            drop = 0;
        }
        Show(picture, size, new Vector2(_x, _y - drop));
        _x += size.X;
        return true;
    }

    /// <summary>Says what somebody is, before his name.</summary>
    bool PrintBadge(bool isGm, bool isGuide, int vip)
    {
        var (name, size) = isGm ? ("gm_on", new Vector2(28, 15)) : isGuide ? ("instructor", new Vector2(65, 20)) : ("vip" + vip, new Vector2(38, 15));
        if (!isGm && !isGuide && vip == 0)
            return true;
        if (chatAtlasVip is null)
            return true;
        if (chatAtlasVip.Find(name) is not { } picture)
        {
            Log.Error($"{chatAtlasVip.Name} has no {name}");
            return true;
        }
        if (!Count(size.X))
            return false;
        var rise = 0f;
        if (!hasNoMaxWidthLimit && _x + size.X + BadgeGap > maxWidth + Tolerance)
        {
            BreakRow();
            rise = BadgeRise;
        }
        Show(picture, size, new Vector2(_x, _y + rise));
        _x += size.X + BadgeGap;
        return true;
    }

    void Show(AtlasSprite picture, Vector2 size, Vector2 place)
    {
        var sprite = Add<Sprite>(picture.Name, place);
        sprite.Picture = picture;
        sprite.Size = size;
    }

    T Add<T>(string name, Vector2 place) where T : Widget, new()
    {
        var node = Node.AddChild(name);
        node.LocalPosition = new Vector3(place, 0);
        var widget = node.Add<T>();
        widget.Pivot = Pivot.TopLeft;
        return widget;
    }

    void BreakRow() => (_x, _y) = (0, _y - fontSize);

    bool Count(float width)
    {
        if (maxWidthInPixel <= 0)
            return true;
        if (_counted + width > maxWidthInPixel)
            return false;
        _counted += width;
        return true;
    }
}
