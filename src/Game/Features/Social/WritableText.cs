namespace Game.Features.Social;

/// <summary>What players may write to each other: whatever all of them can read.</summary>
static class WritableText
{
    /// <summary>What the name of a hero or a guild weighs.</summary>
    public const int ShortestName = 4, LongestName = 8;

    /// <summary>Weighs Chinese characters double, as they take twice the room.</summary>
    public static int WeightOf(string text) => text.Sum(static character => IsChinese(character) ? 2 : 1);

    public static bool IsChinese(char character) => Texts.IsHasChZN(character.ToString());

    /// <summary>The character, or 0 when the input's font can't show it.</summary>
    public static char Filter(TextInput input, char next)
    {
        if (next == '\n' || (input.Label?.Font ?? Font.Default)?.Has(next) != false)
            return next;
        Refuse();
        return '\0';
    }

    /// <summary>The sheet is full.</summary>
    public static void TellFull() => TipManager.AddRedTip(I18nMessagesManager.gettext("纸上写不下了"));

    public static void Refuse() => TipManager.AddRedTip(I18nMessagesManager.gettext("请输入简体中文,字母,数字"));
}
