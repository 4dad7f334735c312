namespace Game.UI;

/// <summary>Small helpers for pets, goods and figures that every screen calls.</summary>
public static partial class AppUtils
{
    /// <summary>The names of values have it on dark sheets.</summary>
    public const string TermColour = "549686";

    /// <summary>The name of a value.</summary>
    public static string Term(string name, string colour = TermColour) => Texts.createColorText(I18nMessagesManager.gettext(name), colour);

    /// <summary>What a player is in his guild, as his title.</summary>
    public static string GuildTitle(string? guild, string? position)
    {
        var title = I18nMessagesManager.gettext(position ?? "");
        if (guild is [.., <= '\x7F'])
            return $"{guild} {title}";
        // Guild and rank may bring the word between them.
        return I18nMessagesManager.WordGap == ""
            ? string.Format(I18nMessagesManager.gettext("{0}帮{1}"), guild?.TrimEnd('帮'), title.TrimStart('帮'))
            : string.Format(I18nMessagesManager.gettext("{0}帮{1}"), guild, title);
    }

    public static string getPetType(int type) => I18nMessagesManager.gettext(type == 0 ? "物理系" : "法系");

    public static string getPetNature(int nature) => I18nMessagesManager.gettext(nature switch
    {
        0 => "混元",
        1 => "阳",
        2 => "阴",
        _ => "随机",
    });

    public static string getPopulation(int population) => I18nMessagesManager.gettext(population switch
    {
        1 => "小",
        2 => "中",
        3 => "大",
        _ => "未知",
    });

    public static string getShapeType(int shape) => I18nMessagesManager.gettext(shape switch
    {
        1 => "人型",
        2 => "兽类",
        3 => "飞禽",
        4 => "异类",
        _ => "未知",
    });
}
