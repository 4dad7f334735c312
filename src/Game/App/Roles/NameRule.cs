namespace Game.App;

/// <summary>What a hero's name may hold: Chinese characters, which count twice, letters and digits, eight at most.</summary>
static class NameRule
{
    const int Most = 8;

    /// <summary>Why a character can't be added to a name; null when it can.</summary>
    public static string? Fault(string name, char next) =>
        !Texts.IsHasChZN(next.ToString()) && !char.IsAsciiLetterOrDigit(next) ? "请输入简体中文,字母,数字"
        : name.Append(next).Sum(Weight) > Most ? "只能是4-8个字符"
        : null;

    static int Weight(char letter) => Texts.IsHasChZN(letter.ToString()) ? 2 : 1;
}
