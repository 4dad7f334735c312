using PracticeServer.Battles;
using PracticeServer.Modules;
using PracticeServer.Storage;
using Protocol.Gateway;

namespace PracticeServer;

/// <summary>
/// A small game server. Clients come in over any link, modules answer what they ask. One request is handled at a
/// time, and what an action pushes goes out after its reply.
/// </summary>
public sealed partial class GameServer
{
    const int LongestAccount = 64;

    readonly Lock _world = new();
    readonly List<Module> _modules = [.. ModuleActions.Modules()];
    readonly Dictionary<Type, Module> _modulesByClass;
    readonly Dictionary<string, ModuleAction> _actions = [];
    readonly Dictionary<string, (Answer Answer, int Times)> _script = [];
    readonly Dictionary<string, Player> _players = [];
    readonly List<ITimer> _timers = [];
    Player[] _listed = [];
    DateOnly _day;
    List<(Player To, byte[] Push)>? _afterReply;

    /// <param name="database">Where the world is kept; without one it ends with the server.</param>
    public GameServer(Tables tables, TimeProvider time, Database? database = null)
    {
        Tables = tables;
        Time = time;
        _database = database;
        _modulesByClass = _modules.ToDictionary(static module => module.GetType());
        foreach (var module in _modules)
        {
            module.Server = this;
            var segment = ModuleActions.Segment(module);
            foreach (var (name, action) in module.Actions())
                _actions.Add($"/{segment}/{name}", action);
        }
        if (database is not null)
            Restore(database);
        _modules.ForEach(module => module.Start());
        Every(TimeSpan.FromSeconds(5), BeginDay);
    }

    public Tables Tables { get; }

    public TimeProvider Time { get; private set; }

    internal DateOnly Today => DayOf(Time.GetUtcNow());

    /// <summary>The day that it was here.</summary>
    internal DateOnly DayOf(DateTimeOffset time) => DateOnly.FromDateTime(TimeZoneInfo.ConvertTime(time, Time.LocalTimeZone).DateTime);

    /// <summary>
    /// What is left until a time that was kept. A clock that ran ahead has written one that lies further off than the wait is
    /// long: that wait is over.
    /// </summary>
    internal TimeSpan TimeTo(DateTimeOffset end, TimeSpan wait)
    {
        var left = end - Time.GetUtcNow();
        return left > TimeSpan.Zero && left <= wait ? left : TimeSpan.Zero;
    }

    /// <summary>What is left, as clients are told: rounded up, or they would come a moment too early.</summary>
    internal static int Seconds(TimeSpan left) => (int)Math.Ceiling(Math.Max(0, left.TotalSeconds));

    /// <summary>When something began that is kept. If the clock was wrong then, it begins now.</summary>
    internal DateTimeOffset Since(DateTimeOffset begin)
    {
        var now = Time.GetUtcNow();
        return begin >= WorldClock.Earliest && begin <= now ? begin : now;
    }

    /// <summary>
    /// Whether a new day has begun since the last one that was kept. A clock that is set back over midnight begins none anew; one
    /// that ran ahead has written a day that lies further off than tomorrow.
    /// </summary>
    internal static bool IsNewDay(DateOnly today, DateOnly last) => today > last || last > today.AddDays(1);

    /// <summary>The day on which its week began.</summary>
    internal static DateOnly MondayOf(DateOnly day) => day.AddDays(-(((int)day.DayOfWeek + 6) % 7));

    /// <summary>Players have a hero from the start and come straight into the world.</summary>
    public bool MakesHeroes { get; init; }

    /// <summary>The players of its own have English names, and speak and write English.</summary>
    public bool IsEnglish { get; set; }

    /// <summary>Somebody has played in this world before the server began.</summary>
    internal bool HasPast { get; private set; }

    /// <summary>Decides what is left to luck; a test that needs the same luck each time brings its own.</summary>
    public Random Dice { get; set; } = Random.Shared;

    /// <summary>Everybody who has ever logged in or was asked for by a test.</summary>
    public IReadOnlyList<Player> Players
    {
        get
        {
            lock (_world)
            {
                // Nobody is ever forgotten.
                if (_listed.Length != _players.Count)
                    _listed = [.. _players.Values];
                return _listed;
            }
        }
    }

    /// <summary>Hears of every request before it is answered, scripted or not.</summary>
    public Action<GeneralRequest>? Asked { get; set; }

    /// <summary>Takes the faults of modules; whoever asked gets an error.</summary>
    public Action<Exception> Faulted { get; set; } = Terminal.Complain;

    public void Accept(ILink link)
    {
        lock (_world)
            new Client(link, Handle, Ended).Begin();
    }

    /// <summary>Somebody can have an account of that name.</summary>
    internal static bool IsAccount(string token) => token.Length is > 0 and <= LongestAccount;

    /// <summary>The player who logs in with this token, made when he is first asked for.</summary>
    public Player Player(string token)
    {
        if (token.Equals(Collector.EnglishAccount, StringComparison.OrdinalIgnoreCase))
            token = Collector.Account;
        lock (_world)
        {
            if (_players.TryGetValue(token, out var known))
                return known;
            var player = _players[token] = Module<PlayerModule>().New(token);
            player.HasLostThings = _database?.IsPutAside(token) ?? false;
            if (MakesHeroes || token == Collector.Account)
                Module<PlayerModule>().MakeHero(player);
            BeginDay(player);
            return player;
        }
    }

    /// <summary>Sends a record that nobody asked for, to one player or to all who are there.</summary>
    public void Push(object record, Player? to = null)
    {
        lock (_world)
            Push(record, to is null ? _players.Values : (IEnumerable<Player>)[to]);
    }

    /// <summary>The same to several players.</summary>
    internal void Push(object record, IEnumerable<Player> to)
    {
        lock (_world)
        {
            byte[]? push = null;
            foreach (var player in to)
            {
                if (player.Client is not { } client)
                    continue;
                push ??= Client.PackPush(record);
                if (_afterReply is null)
                    client.Push(push);
                else
                    _afterReply.Add((player, push));
            }
        }
    }

    /// <summary>Sends what has been pushed so far ahead of the reply, for screens that listen only as long as they wait.</summary>
    public void PushNow()
    {
        lock (_world)
        {
            foreach (var (player, push) in _afterReply ?? [])
                player.Client?.Push(push);
            _afterReply?.Clear();
        }
    }

    /// <summary>Has the next requests of an action, such as "/pet/drop", answered in a test's own way.</summary>
    public void Script(string action, Answer answer, int times = 1)
    {
        lock (_world)
            _script[action] = (answer, times);
    }

    /// <summary>Somebody logs in with the player's account on another machine.</summary>
    public void LogInElsewhere(Player player)
    {
        lock (_world)
        {
            if (player.Client is not { } client)
                return;
            client.Push(Client.PackPush(new DuplicateLoginNotify()));
            Disconnect(player);
            client.Dismiss("duplicate login");
        }
    }

    /// <summary>Does something between requests.</summary>
    internal void Do(Action work)
    {
        lock (_world)
            work();
    }

    /// <summary>Does something again and again, between requests.</summary>
    internal void Every(TimeSpan period, Action work) => _timers.Add(Time.CreateTimer(_ =>
    {
        lock (_world)
            Attempt(work);
    }, null, period, period));

    /// <summary>The same for what counts seconds: it hears how many have passed, which are many when the machine has slept.</summary>
    internal void EverySecond(Action<int> pass)
    {
        var last = Time.GetUtcNow();
        Every(TimeSpan.FromSeconds(1), () =>
        {
            var now = Time.GetUtcNow();
            var seconds = (now - last).TotalSeconds;
            last = now;
            // The clock may have been set back.
            pass(seconds < 0 ? 1 : (int)Math.Round(seconds));
        });
    }

    /// <summary>Does what nobody waits for. A fault in it may come again with each start, and must neither end the world nor a player's link.</summary>
    /// <returns>Whether it went well.</returns>
    bool Attempt(Action work)
    {
        try
        {
            work();
            return true;
        }
        catch (Exception fault)
        {
            Faulted(fault);
            return false;
        }
    }

    internal Arena Arena => field ??= new Arena(this);

    internal bool Answers(string action) => _actions.ContainsKey(action);

    internal T Module<T>() where T : Module => (T)_modulesByClass[typeof(T)];

    internal bool Knows(string token) => _players.ContainsKey(token);

    internal Player Named(string nickname) =>
        _players.Values.FirstOrDefault(player => player.Record.nickname == nickname) ?? throw new Refusal("找不到这位玩家");

    internal bool IsKnown(string id) => _players.Values.Any(player => player.Id == id);

    internal Player WithId(string id) =>
        _players.Values.FirstOrDefault(player => player.Id == id) ?? throw new Refusal("找不到这位玩家");

    /// <summary>The player plays with this client from now on; one that he used before has to go.</summary>
    internal void Connect(Player player, Client client)
    {
        if (player.Client != client)
            LogInElsewhere(player);
        (player.Client, client.Player) = (client, player);
    }

    internal void Disconnect(Player player)
    {
        if (player.Client is not { } client)
            return;
        (client.Player, player.Client) = (null, null);
        _modules.ForEach(module => Attempt(() => module.Left(player)));
    }

    void Handle(Client client, GeneralRequest request)
    {
        lock (_world)
        {
            Asked?.Invoke(request);
            BeginDay();
            if (_script.Remove(request.action, out var scripted))
            {
                if (scripted.Times > 1)
                    _script[request.action] = (scripted.Answer, scripted.Times - 1);
                scripted.Answer(client, request);
                return;
            }
            List<(Player To, byte[] Push)> pushes = [];
            _afterReply = pushes;
            var reply = Answer(client, request);
            if (client.Player is { } player)
                Attempt(() => Module<MissionModule>().Follow(player));
            _afterReply = null;
            if (!Attempt(() => client.Reply(request, reply)))
                client.Reply(request, Broken());
            foreach (var (to, push) in pushes)
                to.Client?.Push(push);
        }
    }

    GeneralResponse Answer(Client client, GeneralRequest request)
    {
        try
        {
            return _actions.TryGetValue(request.action, out var action)
                ? action(client, request.xparams)
                : throw new Refusal("此功能尚未开放");
        }
        catch (Refusal refusal)
        {
            return new ErrorResponse { errorCode = refusal.Code, message = refusal.Message };
        }
        catch (Exception fault)
        {
            Faulted(fault);
            return Broken();
        }
    }

    static ErrorResponse Broken() => new() { errorCode = 2, message = "服务器内部错误" };

    /// <summary>Midnight has passed: the new day begins for everybody.</summary>
    void BeginDay()
    {
        if (_day == Today)
            return;
        _day = Today;
        foreach (var player in _players.Values.ToList())
            BeginDay(player);
    }

    void BeginDay(Player player)
    {
        if (!IsNewDay(Today, player.Day))
            return;
        var last = player.Day;
        player.Day = Today;
        _modules.ForEach(module => Attempt(() => module.NewDay(player, last)));
        Module<PlayerModule>().TellAll(player);
    }

    void Ended(Client client)
    {
        lock (_world)
            if (client.Player is { } player)
                Disconnect(player);
    }
}
