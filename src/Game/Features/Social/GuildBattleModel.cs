namespace Game.Features.Social;

/// <summary>The battle of the guilds, as far as the main screen tells of it.</summary>
public sealed class GuildBattleModel
{
    public static GuildBattleModel Instance => Lifetime.Get<GuildBattleModel>();

    /// <summary>Asks whether a battle is announced, and shows the last one's ranking when there is none.</summary>
    public void SetUpGuildBattleInfo() => Ask(forecast =>
    {
        if (forecast is null)
            PlayerModel.Instance.upDateGuildBattleRank();
    });

    /// <summary>The same for a player who has just joined a guild.</summary>
    public void upDateGuildBattleInfo() => Ask(null);

    public void setGuildBattleInfo(GuildBattleForecast? forecast) => HudNews.Current.GuildBattle = forecast;

    /// <summary>The battle is over; its ranking can be seen for a while.</summary>
    public void End() => (HudNews.Current.GuildBattle, HudNews.Current.IsGuildBattleRanked) = (null, true);

    public void Clean() => HudNews.Current.IsGuildBattleRanked = false;

    void Ask(Action<GuildBattleForecast?>? then) => ServiceRequestAction.requestServer(GuildBattleService.hasActivity(), onSuccess: reply =>
    {
        setGuildBattleInfo(reply as GuildBattleForecast);
        then?.Invoke(reply as GuildBattleForecast);
    });
}
