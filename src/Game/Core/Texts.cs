using System.Globalization;

namespace Game.Core;

/// <summary>Fills in, colours and shortens texts.</summary>
public static class Texts
{
    /// <summary>Display cells of a player's name in narrow lists; a Chinese character takes two.</summary>
    const int ShortNameWidth = 8;

    /// <summary>Puts each argument in place of the first "{}" that is left, so a "{}" in an argument takes the next one.</summary>
    public static string toText(string text, params ReadOnlySpan<string> additionalArgs)
    {
        foreach (var argument in additionalArgs)
            if (text.IndexOf("{}", StringComparison.Ordinal) is >= 0 and var place)
                text = string.Concat(text.AsSpan(0, place), argument, text.AsSpan(place + 2));
        return text;
    }

    /// <param name="color">"RRGGBB".</param>
    public static string createColorText(string? txt, string color) => $"[{color}]{txt}[-]";

    /// <param name="color">0xRRGGBB.</param>
    public static string createColorText(string? txt, int color) => createColorText(txt, color.ToString("X6"));

    /// <summary>What players write, for a label whose tags count: their own brackets are printed.</summary>
    public static string Plain(string? text) => (text ?? "").Replace("[", "[[]").Replace("<", "<[]");

    public static string Number(long value) => value.ToString(CultureInfo.InvariantCulture);

    public static string Number(float value) => value.ToString("G7", CultureInfo.InvariantCulture);

    public static string valueStrWithSign(float value) => value >= 0 ? "+" + value : value.ToString();

    /// <summary>The name without its server's suffix, shortened to fit narrow lists.</summary>
    public static string PlayerNameProcessor(string nickName)
    {
        var name = nickName.AsSpan();
        if (name.LastIndexOf('_') is >= 0 and var suffix)
            name = name[..suffix];
        var width = 0;
        for (var i = 0; i < name.Length; i++)
            if ((width += name[i] is > '\0' and < 'ÿ' ? 1 : 2) > ShortNameWidth)
                return name[..i].ToString();
        return name.ToString();
    }

    public static bool IsHasChZN(string InputText) => InputText.AsSpan().ContainsAnyInRange('一', '龥');
}
