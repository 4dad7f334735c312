using System.Collections.Frozen;

namespace Game.Net;

/// <summary>What was under way when the link broke. Nobody knows how it ended, so the player is told when he is back.</summary>
sealed class LostRequests : IPlayerState
{
    /// <summary>They cost something too, but may be sent again at any time.</summary>
    static readonly FrozenSet<string> Payments = FrozenSet.Create(
        "/bossActivity/inspire", "/bossActivity/relive",
        "/challenge/bought", "/challenge/speedup",
        "/escort/refershTools", "/escort/startEscort",
        "/fairyland/fairyland",
        "/guild/createNewGuild", "/guild/holyTreeGrowth",
        "/maze/delay", "/maze/directDeliver",
        "/mount/rideOn",
        "/pet/call",
        "/player/modify",
        "/scene/advancedRelive",
        "/talent/reset");

    static readonly FrozenSet<string> Words = FrozenSet.Create("/chat/talk", "/chat/channelShow");

    bool _hasDeeds, _hasWords;

    static LostRequests Current => Lifetime.Get<LostRequests>();

    /// <param name="changesGoods">It was not to be sent again while it was under way.</param>
    public static void Add(GeneralRequest request, bool changesGoods)
    {
        var lost = Current;
        lost._hasDeeds |= changesGoods || Payments.Contains(request.action);
        lost._hasWords |= Words.Contains(request.action);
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
