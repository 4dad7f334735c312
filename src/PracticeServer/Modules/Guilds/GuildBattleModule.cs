namespace PracticeServer.Modules;

/// <summary>The battle of the guilds: it is announced, the guilds gather, dig for ore and fight for the places, and the best are told.</summary>
sealed partial class GuildBattleModule : Module
{
    const int NoBattle = -1;

    /// <summary>What the winners find in their letter; the packages of the second, the third and all others follow.</summary>
    const int FirstPrize = 131, Prizes = 4;

    /// <summary>Seconds.</summary>
    const int Peace = 600, Notice = 120, Length = 600, Fame = 300;

    readonly Dictionary<string, GuildBattleInfoDto> _guilds = [];
    readonly Dictionary<Player, PlayerGuildBattleInfoDto> _fighters = [];

    /// <summary>What each has dug up. Whoever has only looked on is not among them.</summary>
    readonly Dictionary<Player, int> _stones = [];

    int _state = NoBattle, _left = Notice;

    int Scene => Tables.Setting(QVStaticConfigs.GUILD_BATTLE_SCENE_ID);

    bool IsOn => _state == GuildBattleSceneDto.GuildBattleStateEnum_IN_PROGRESS;

    /// <summary>From now on a battle comes every half hour, also to those who have no player.</summary>
    /// <param name="people">Who joins in.</param>
    public void Rise(IEnumerable<Player> people)
    {
        _people = [.. people];
        Server.EverySecond(Pass);
    }

    /// <summary>Nothing when no battle is near.</summary>
    public GeneralResponse hasActivity(Player player) => Forecast() is { } forecast ? forecast : new SuccessResponse();

    public DataList guildRankList(Player player) => new DataList { items = [.. Ranked()] };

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

    public void quit(Player player) => Server.Push(Server.Module<SceneModule>().BringBack(player), player);

    /// <summary>Only guilds come in, and only while it is open.</summary>
    public SceneDto Welcome(Player player)
    {
        if (Server.Module<GuildModule>().GuildOf(player) is null)
            throw new Refusal("您还没有加入帮会");
        if (_state is not (GuildBattleSceneDto.GuildBattleStateEnum_READY or GuildBattleSceneDto.GuildBattleStateEnum_IN_PROGRESS))
            throw new Refusal("帮战入口尚未开放");
        return new GuildBattleSceneDto { state = _state, remainTime = _left, playerInfo = RecordOf(player) };
    }

    /// <summary>Whether the player is on the battlefield.</summary>
    bool IsHere(Player player) => player.Record.sceneId == Scene && Server.Module<SceneModule>().IsInWorld(player);

    IEnumerable<GuildBattleInfoDto> Ranked() => _guilds.Values.OrderByDescending(static guild => guild.totalRes);

    GuildBattleForecast? Forecast() => _state is GuildBattleSceneDto.GuildBattleStateEnum_FORECAST or GuildBattleSceneDto.GuildBattleStateEnum_READY
        or GuildBattleSceneDto.GuildBattleStateEnum_IN_PROGRESS
        ? new() { remainTime = _state == GuildBattleSceneDto.GuildBattleStateEnum_FORECAST ? _left : 0, sceneId = Scene }
        : null;

    void Pass(int seconds)
    {
        if (IsOn)
            Work();
        if ((_left -= seconds) > 0)
            return;
        switch (_state)
        {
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
                // Who comes later would still be shown the ranking that all others have lost.
                _guilds.Clear();
                _fighters.Clear();
                Server.Push(new GuildBattleCleanNotify());
                break;
        }
    }

    /// <summary>All guilds get money for their ore, and everybody goes home, where a letter tells him how it ended.</summary>
    void Reward()
    {
        var ranked = Ranked().ToList();
        foreach (var info in ranked)
            if (Server.Module<GuildModule>().Guilds.FirstOrDefault(guild => guild.Id == info.guildId) is { } guild)
                Server.Module<GuildModule>().Earn(guild, info.totalMoney);
        // The server's own people have seen it, unless somebody plays them.
        foreach (var (player, stones) in _stones.Where(own => own.Key.Client is not null || !_people.Contains(own.Key)))
            if (ranked.FindIndex(info => info.guildId == player.Record.guildId) is >= 0 and var place)
                Server.Module<MailModule>().Deliver(player, Result(ranked, place, stones));
        foreach (var player in _fighters.Keys.Where(player => player.Record.sceneId == Scene))
            if (Server.Module<SceneModule>().IsInWorld(player))
                quit(player);
            else
                // Whose link is lost finds himself outside when it is back.
                Server.Module<SceneModule>().ComeOut(player);
    }

    PlayerGuildBattleInfoDto RecordOf(Player player)
    {
        if (!_fighters.TryGetValue(player, out var record))
            _fighters[player] = record = new() { playerId = player.Id, nickname = player.Record.nickname, guildName = player.Record.guildName };
        // He may have left his guild while he fought.
        if (Server.Module<GuildModule>().GuildOf(player) is { } guild)
            record.guildId = long.Parse(guild.Id, CultureInfo.InvariantCulture);
        return record;
    }

    /// <param name="place">Of the player's guild, from 0.</param>
    MailDto Result(List<GuildBattleInfoDto> ranked, int place, int stones) => new()
    {
        type = MailDto.MailType_System,
        fromName = "渡口守卫铁山",
        subject = "帮战结果",
        body = string.Join('\n', "钟响了，石头都有了主人。", "", "得胜的帮会：" + ranked[0].guildName, $"您帮会的名次：{place + 1}", $"您帮会的秋明石：{ranked[place].totalRes}",
            $"您亲手挖到的：{stones}", "", "辛苦了，收好奖励，一起吃饭去吧。"),
        attachment = [.. Tables.ItemsOf(FirstPrize + Math.Min(place, Prizes - 1)).Select(static prize => new MailAttachmentDto { itemId = prize.itemId, count = prize.itemCount })],
    };

    GuildBattleInfoDto InfoOf(Guild guild)
    {
        if (!_guilds.TryGetValue(guild.Id, out var info))
            _guilds[guild.Id] = info = new() { guildId = guild.Id, guildName = guild.Record.guildName };
        return info;
    }
}
