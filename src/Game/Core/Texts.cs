using System.Globalization;
using System.Text.RegularExpressions;

namespace Game.Core;

/// <summary>Fills in, colours and shortens texts.</summary>
public static partial class Texts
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

    /// <summary>In a colour and a size of its own. Nothing in this client writes so.</summary>
    /// <param name="hexColor">0xRRGGBB.</param>
    public static string createColorAndSizeText(string text, int hexColor, int fontSize) => $"<color=#{hexColor:X6}><size={fontSize}>{text}</size></color>";

    /// <summary>What players write, for a label whose tags count: their own brackets are printed.</summary>
    public static string Plain(string? text) => (text ?? "").Replace("[", "[[]").Replace("<", "<[]");

    public static string Number(long value) => value.ToString(CultureInfo.InvariantCulture);

    public static string Number(float value) => value.ToString("G7", CultureInfo.InvariantCulture);

    public static string valueStrWithSign(float value) => value >= 0 ? "+" + value : value.ToString();

    /// <summary>The name without its server's suffix, shortened to fit narrow lists.</summary>
    public static string PlayerNameProcessor(string nickName) =>
        SubString(nickName.LastIndexOf('_') is >= 0 and var suffix ? nickName[..suffix] : nickName, ShortNameWidth);

    /// <summary>As much of a text as fits into so many display cells.</summary>
    public static string SubString(string? inputStr, int length)
    {
        var (text, width) = (inputStr ?? "", 0);
        for (var i = 0; i < text.Length; i++)
            if ((width += text[i] is > '\0' and < 'ÿ' ? 1 : 2) > length)
                return text[..i];
        return text;
    }

    /// <summary>Less than a whole and more than nothing, in either direction.</summary>
    public static bool isPercent(float val) => val is > -1 and < 1 and not 0;

    /// <summary>12, 12. and -3.50 are numbers; .5 and +1 are none. Nothing in this client asks.</summary>
    public static bool IsNumeric(string str) => Numeric.IsMatch(str);

    public static bool IsHasChZN(string InputText) => InputText.AsSpan().ContainsAnyInRange('一', '龥');

    [GeneratedRegex(@"^-?\d+\.?\d*\z")]
    private static partial Regex Numeric { get; }
}
