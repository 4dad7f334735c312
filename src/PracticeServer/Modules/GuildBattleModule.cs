/*
 * Runs the guild battle as a clock with five states: none, forecast, ready, in progress and end.
 * Rise starts a timer that calls Pass each second; Pass counts _left down and at zero moves to the
 * next state, sets its length and tells everybody. Prepare clears the field as the entrance opens,
 * Work runs during the battle, and Reward pays the guilds and sends people home. Players come in
 * through Welcome, which gives them a record in _fighters, and the rank lists are read from that
 * and from _guilds.
 */
namespace PracticeServer.Modules;

/// <summary>The battle of the guilds: it is announced, the guilds gather, dig for ore and fight for the places, and the best are told.</summary>
sealed partial class GuildBattleModule : Module
{
    const int Beat = 1, NoBattle = -1;

    /// <summary>Seconds.</summary>
    const int Peace = 600, Notice = 120, Length = 600, Fame = 300;

    readonly Dictionary<string, GuildBattleInfoDto> _guilds = [];
    /// <summary>
    /// Like _guilds, it outlives the battle, so ranks can be looked at until the next Prepare.
    /// </summary>
    readonly Dictionary<Player, PlayerGuildBattleInfoDto> _fighters = [];
    /// <summary>
    /// Starts with Notice instead of Peace, so the first forecast comes 120 seconds after Rise.
    /// Later rounds take 600 + 120 + 600 + 300 = 1620 seconds plus the ready time from the table.
    /// </summary>
    int _state = NoBattle, _left = Notice;

    int Scene => Tables.Setting(QVStaticConfigs.GUILD_BATTLE_SCENE_ID);

    /// <summary>From now on a battle comes every half hour, also to those who have no player.</summary>
    /// <param name="people">Who joins in.</param>
    public void Rise(IEnumerable<Player> people)
    {
        _people = [.. people];
        Server.Every(TimeSpan.FromSeconds(Beat), Pass);
    }

    /// <summary>Nothing when no battle is near.</summary>
    public GeneralResponse hasActivity(Player player) => Forecast() is { } forecast ? forecast : new SuccessResponse();

    public DataList guildRankList(Player player) => new DataList { items = [.. Ranked()] };

    /// <summary>
    /// Shows the best 20, and the asking player behind them if he fought but isn't among them.
    /// Ranks are written into the records first, so someone in 25th place still sees 25.
    /// </summary>
    public DataList playerRankList(Player player)
    {
        var ranks = _fighters.Values.OrderByDescending(static fighter => fighter.winTimes).ToList();
        for (var i = 0; i < ranks.Count; i++)
            ranks[i].rank = i + 1;
        var shown = ranks.Take(20).ToList<object>();
        if (_fighters.GetValueOrDefault(player) is { } own && !shown.Contains(own))
            shown.Add(own);
        return new DataList { items = shown };
    }

    public void quit(Player player)
    {
        Forget(player);
        Server.Push(Server.Module<SceneModule>().BringBack(player), player);
    }

    /// <summary>Only guilds come in, and only while it is open.</summary>
    public SceneDto Welcome(Player player)
    {
        // Has to come before RecordOf, which takes a guild for granted.
        if (Server.Module<GuildModule>().GuildOf(player) is null)
            throw new Refusal("您还没有加入帮会");
        if (_state is not (GuildBattleSceneDto.GuildBattleStateEnum_READY or GuildBattleSceneDto.GuildBattleStateEnum_IN_PROGRESS))
            throw new Refusal("帮战入口尚未开放");
        return new GuildBattleSceneDto { state = _state, remainTime = _left, playerInfo = RecordOf(player) };
    }

    protected internal override void Left(Player player) => Forget(player);

    IEnumerable<GuildBattleInfoDto> Ranked() => _guilds.Values.OrderByDescending(static guild => guild.totalRes);

    /// <summary>
    /// The time left counts down to the opening, so it is 0 once people can come in. Null in the
    /// two other states.
    /// </summary>
    GuildBattleForecast? Forecast() => _state is GuildBattleSceneDto.GuildBattleStateEnum_FORECAST or GuildBattleSceneDto.GuildBattleStateEnum_READY
        or GuildBattleSceneDto.GuildBattleStateEnum_IN_PROGRESS
        ? new() { remainTime = _state == GuildBattleSceneDto.GuildBattleStateEnum_FORECAST ? _left : 0, sceneId = Scene }
        : null;

    /// <summary>A second of the battle.</summary>
    void Pass()
    {
        // Works before the countdown, so the last second still counts.
        if (_state == GuildBattleSceneDto.GuildBattleStateEnum_IN_PROGRESS)
            Work();
        if (--_left > 0)
            return;
        switch (_state)
        {
            // The state is set before the push, as Forecast gives null while there is no battle.
            case NoBattle:
                (_state, _left) = (GuildBattleSceneDto.GuildBattleStateEnum_FORECAST, Notice);
                Server.Push(Forecast()!);
                break;
            case GuildBattleSceneDto.GuildBattleStateEnum_FORECAST:
                (_state, _left) = (GuildBattleSceneDto.GuildBattleStateEnum_READY, Tables.Setting(QVStaticConfigs.GUILD_BATTLE_READY_TIME));
                Prepare();
                Server.Push(new GuildBattleEnterNotify { remainTime = _left });
                break;
            case GuildBattleSceneDto.GuildBattleStateEnum_READY:
                (_state, _left) = (GuildBattleSceneDto.GuildBattleStateEnum_IN_PROGRESS, Length);
                Server.Push(new GuildBattleBeginNotify { remainTime = _left });
                break;
            case GuildBattleSceneDto.GuildBattleStateEnum_IN_PROGRESS:
                (_state, _left) = (GuildBattleSceneDto.GuildBattleStateEnum_END, Fame);
                Server.Push(new GuildBattleEndNotify());
                Reward();
                break;
            default:
                (_state, _left) = (NoBattle, Peace);
                Server.Push(new GuildBattleCleanNotify());
                break;
        }
    }

    /// <summary>All guilds get money for their ore, and everybody goes home.</summary>
    void Reward()
    {
        // A guild that no longer exists is passed over.
        foreach (var info in Ranked())
            if (Server.Module<GuildModule>().Guilds.FirstOrDefault(guild => guild.Id == info.guildId) is { } guild)
                guild.Record.assets = Purse.Add(guild.Record.assets, info.totalMoney);
        foreach (var player in _fighters.Keys.Where(player => player.Record.sceneId == Scene))
            quit(player);
    }

    /// <summary>
    /// The guild's id is renewed on each call, but the names stay as they were at the first one.
    /// The player must have a guild, and its id must be a number.
    /// </summary>
    PlayerGuildBattleInfoDto RecordOf(Player player)
    {
        if (!_fighters.TryGetValue(player, out var record))
            _fighters[player] = record = new() { playerId = player.Id, nickname = player.Record.nickname, guildName = player.Record.guildName };
        record.guildId = long.Parse(Server.Module<GuildModule>().GuildOf(player)!.Id, CultureInfo.InvariantCulture);
        return record;
    }

    /// <summary>
    /// Only Dig calls this, so a guild enters the ranking once one of its people is at a seat
    /// during a round of digging.
    /// </summary>
    GuildBattleInfoDto InfoOf(Guild guild)
    {
        if (!_guilds.TryGetValue(guild.Id, out var info))
            _guilds[guild.Id] = info = new() { guildId = guild.Id, guildName = guild.Record.guildName };
        return info;
    }
}
