using Game.Features.Social;

namespace Game.App;

/// <summary>What a hero's name may hold: Chinese characters, which count twice, letters and digits, eight at most.</summary>
static class NameRule
{
    /// <summary>Why a character can't be added to a name; null when it can.</summary>
    public static string? Fault(string name, char next) =>
        !WritableText.IsChinese(next) && !char.IsAsciiLetterOrDigit(next) ? "请输入简体中文,字母,数字"
        : WritableText.WeightOf(name + next) > WritableText.LongestName ? "只能是4-8个字符"
        : null;
}
