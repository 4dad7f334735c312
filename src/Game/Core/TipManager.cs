namespace Game.Core;

/// <summary>How much a message matters to the player.</summary>
public enum MessageRank
{
    /// <summary>He has not caused it: it waits until he has closed what he is reading.</summary>
    News,

    /// <summary>What has come of something that he did.</summary>
    Outcome,

    /// <summary>What that has cost him.</summary>
    Loss,

    /// <summary>What he has to do now. It may be said nowhere else, so it stays as long as a refusal.</summary>
    Advice,

    /// <summary>Why something that he pressed does nothing.</summary>
    Refusal,
}

/// <summary>Short notices to the player, whoever has one. The interface shows them for a moment, with their text as it is given.</summary>
public sealed class TipManager
{
    static readonly Colour Yellow = Colour.Parse("ffeb04");

    public static TipManager Current => Lifetime.Get<TipManager>();

    /// <summary>The player is told something: the text, how much it matters, and its colour if it has one of its own.</summary>
    public event Action<string, MessageRank, Colour?>? Told;

    /// <summary>What a text has told is no longer so.</summary>
    public event Action<string>? Withdrawn;

    public static void AddColorTip(string? tip, Colour color) => Add(tip, MessageRank.Outcome, color);

    /// <param name="colorStr">"RRGGBB"; anything else is white.</param>
    public static void AddColorTip(string? tip, string? colorStr)
    {
        Colour.TryParse(colorStr, out var colour);
        AddColorTip(tip, colour);
    }

    /// <summary>For refusals and errors.</summary>
    public static void AddRedTip(string? tip) => Add(tip, MessageRank.Refusal);

    public static void AddWhiteTip(string? tip) => AddColorTip(tip, Colour.White);

    public static void AddYellowTip(string? tip) => AddColorTip(tip, Yellow);

    /// <summary>For success and gains.</summary>
    public static void AddGreenTip(string tip) => AddGreenBgTip(tip);

    public static void AddGreenBgTip(string tips) => Current.Told?.Invoke(tips, MessageRank.Outcome, null);

    public static void AddLoss(string tip) => Current.Told?.Invoke(tip, MessageRank.Loss, null);

    /// <summary>For what a mission asks of the player who sets out on it.</summary>
    public static void AddAdvice(string tip) => Current.Told?.Invoke(tip, MessageRank.Advice, null);

    /// <summary>For what others have done or what the hour has brought: it does not disturb a player who reads.</summary>
    public static void AddNews(string tip) => Current.Told?.Invoke(tip, MessageRank.News, null);

    /// <summary>Takes back what the player still reads, or has yet to read.</summary>
    public static void Withdraw(string tip) => Current.Withdrawn?.Invoke(tip);

    static void Add(string? tip, MessageRank rank, Colour? colour = null)
    {
        if (!string.IsNullOrEmpty(tip))
            Current.Told?.Invoke(tip, rank, colour);
    }
}
