using Game.Model;
using Game.Net;
using Game.UI;
using Game.World;

namespace Game.Features.Social;

/// <summary>The battle of the guilds: whether one is near, and how it stands on the battlefield where the player is or is going.</summary>
public sealed class GuildBattleModel : IPlayerState
{
    /// <summary>No battle is near.</summary>
    const int None = -1;

    IDisposable? _bound;

    public static GuildBattleModel Instance => Lifetime.Get<GuildBattleModel>();

    /// <summary>Of the GuildBattleStateEnum_, or -1.</summary>
    public int state { get => Battlefield?.state ?? None; private set => Battlefield?.state = value; }

    /// <summary>Seconds that are left of the phase.</summary>
    public int remainTime { get => Battlefield?.remainTime ?? 0; set => Battlefield?.remainTime = value; }

    /// <summary>What the player has won there, and how long he has to rest.</summary>
    public PlayerGuildBattleInfoDto? playerInfo { get => Battlefield?.playerInfo; set => Battlefield?.playerInfo = value; }

    public Inquiry RankInquiry { get; } = new();

    /// <summary>What the guilds have won in the last battle, the best first.</summary>
    public IReadOnlyList<GuildBattleInfoDto> Ranks { get; private set; } = [];

    static GuildBattleSceneDto? Battlefield => PlayerModel.Instance.Scene as GuildBattleSceneDto;

    public bool IsGuildBattleReadyState() => state == GuildBattleSceneDto.GuildBattleStateEnum_READY;

    public bool IsPlayerReliveCdState() => playerInfo is { reliveCd: > 0 };

    /// <summary>Asks whether a battle is announced, and shows the last one's ranking when there is none.</summary>
    public void SetUpGuildBattleInfo() => Ask(forecast =>
    {
        // What is shown already may be out of date.
        if (forecast is null || HudNews.Current.IsGuildBattleRanked)
            upDateGuildBattleRank();
    });

    /// <summary>The same for a player who has just joined a guild.</summary>
    public void upDateGuildBattleInfo() => Ask(null);

    /// <summary>The main screen has a button for the ranking while there is one.</summary>
    public void upDateGuildBattleRank(string awaited = "") => RankInquiry.Ask(GuildBattleService.guildRankList(), guilds =>
    {
        Ranks = [.. guilds.items.OfType<GuildBattleInfoDto>()];
        HudNews.Current.IsGuildBattleRanked = Ranks.Count > 0;
    }, awaited);

    /// <summary>A battle has been announced, or none is.</summary>
    public void setGuildBattleInfo(GuildBattleForecast? forecast) => HudNews.Current.GuildBattle = forecast;

    /// <summary>What the player does there: one of the Type_ constants of its posts.</summary>
    public int Deed => SceneNews.DeedOf(Battlefield, PlayerModel.Instance.GetPlayerId());

    /// <summary>Takes what has become of a post there, and who is at it.</summary>
    public void Note(object news)
    {
        if (Battlefield is not { } field)
            return;
        SceneNews.Note(field, news);
        ProxyGuildModule.RenewGuildBattleOpts();
        GuildBattleRightController.Shown?.ShowActionBtn();
    }

    /// <summary>A post as it is now: after a lost link there is a new record of it.</summary>
    public static T Latest<T>(T post) where T : NpcStateDto => SceneNews.StatesOf(Battlefield).OfType<T>().FirstOrDefault(other => other.npcId == post.npcId) ?? post;

    /// <summary>Who does something stays where he is.</summary>
    public void SetInAction(bool b)
    {
        _bound?.Dispose();
        _bound = b ? UIManager.Instance.HeroBound.Take(nameof(GuildBattleModel)) : null;
    }

    public void Announce(GuildBattleForecast forecast)
    {
        setGuildBattleInfo(forecast);
        state = GuildBattleSceneDto.GuildBattleStateEnum_FORECAST;
    }

    /// <summary>The guilds gather.</summary>
    public void Open() => state = GuildBattleSceneDto.GuildBattleStateEnum_READY;

    public void Begin(int seconds) => (remainTime, state) = (seconds, GuildBattleSceneDto.GuildBattleStateEnum_IN_PROGRESS);

    /// <summary>Its ranking can be seen for a while.</summary>
    public void End()
    {
        state = GuildBattleSceneDto.GuildBattleStateEnum_END;
        (HudNews.Current.GuildBattle, HudNews.Current.IsGuildBattleRanked) = (null, true);
    }

    public void Clean()
    {
        state = None;
        HudNews.Current.IsGuildBattleRanked = false;
    }

    void Ask(Action<GuildBattleForecast?>? then) => ServiceRequestAction.requestReadOnly(GuildBattleService.hasActivity(), done: reply =>
    {
        setGuildBattleInfo(reply as GuildBattleForecast);
        then?.Invoke(reply as GuildBattleForecast);
    }, refused: static _ => { });
}
