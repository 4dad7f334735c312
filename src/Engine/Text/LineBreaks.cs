namespace Engine;

/// <summary>
/// Where a line may end: Latin words and numbers stay whole, Chinese breaks anywhere but before closing marks, after opening ones
/// and between a thing and how many there are of it.
/// </summary>
public static class LineBreaks
{
    const string NeverFirst = "，。、；：？！）】》〉」』〕〗”’…—～·％℃,.;:?!)]}%>x×";
    const string NeverLast = "（【《〈「『〔〖“‘([{<￥$#";

    public static bool IsBlank(int character) => character is ' ' or '\t' or '\u3000' or '\r';

    public static bool IsAllowedBetween(int before, int after)
    {
        if (IsBlank(after))
            return false;
        if (IsBlank(before))
            return true;
        if (Holds(NeverFirst, after) || Holds(NeverLast, before))
            return false;
        return IsWide(before) || IsWide(after);
    }

    static bool IsWide(int character) => character is >= 0x2E80 or >= 0x2014 and <= 0x2027;

    static bool Holds(string marks, int character) => character <= char.MaxValue && marks.Contains((char)character);
}
