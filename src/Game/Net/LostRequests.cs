namespace Game.Net;

/// <summary>What was under way when the link broke. Nobody knows how it ended, so the player is told when he is back.</summary>
sealed class LostRequests : IPlayerState
{
    bool _hasDeeds, _hasWords;

    static LostRequests Current => Lifetime.Get<LostRequests>();

    public static void Add(DeedKind deed)
    {
        var lost = Current;
        lost._hasDeeds |= deed is DeedKind.Once or DeedKind.Repeatable;
        lost._hasWords |= deed == DeedKind.Speech;
    }

    /// <summary>The player is back, and looks before he pays again.</summary>
    public static void Tell()
    {
        var lost = Current;
        if (lost._hasDeeds)
            TipManager.AddYellowTip(I18nMessagesManager.gettext("断线时您正在办的事可能已经办成了，请先看看再重来"));
        if (lost._hasWords)
            TellUnheard();
        lost._hasDeeds = lost._hasWords = false;
    }

    /// <summary>Said again, it may be heard twice.</summary>
    public static void TellUnheard() => TipManager.AddRedTip(I18nMessagesManager.gettext("刚才的话可能没有人听到"));
}
