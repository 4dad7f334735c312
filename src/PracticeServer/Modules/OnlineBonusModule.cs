/*
 * Pays a fixed sum of silver once a player's wait is over, with one Present for each player, made
 * when first asked for, so that his first minute starts then.
 */
namespace PracticeServer.Modules;

/// <summary>Silver for staying; each present takes a minute longer than the one before.</summary>
sealed class OnlineBonusModule : Module
{
    const int Silver = 500;

    public PlayerOnlineBonusDto onlineBonus(Player player) => new PlayerOnlineBonusDto { remainTime = Wait(player) };

    public PlayerOnlineBonusDto receive(Player player)
    {
        if (Wait(player) > 0)
            throw new Refusal("时间未到");
        var next = Next(player);
        // Raised before Due is set, so the wait after the first present is 2 minutes, counted from
        // the claim and not from the old Due.
        next.Minutes++;
        next.Due = Server.Time.GetUtcNow().AddMinutes(next.Minutes);
        Server.Module<PlayerModule>().Gain(player, QVVirtualItem.VirtualItemEnum_SLIVER, Silver, Trace.Present);
        return onlineBonus(player);
    }

    int Wait(Player player) => GameServer.Seconds(Server.TimeTo(Next(player).Due, TimeSpan.FromMinutes(Next(player).Minutes)));

    Present Next(Player player) => player.Part(() => new Present { Due = Server.Time.GetUtcNow().AddMinutes(1) });

    sealed class Present
    {
        public int Minutes = 1;
        public DateTimeOffset Due;
    }
}
