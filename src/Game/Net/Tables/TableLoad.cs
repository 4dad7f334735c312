namespace Game.Net;

/// <summary>One load of the static tables, which are requested one after the other.</summary>
sealed class TableLoad(TableFiles files, Task<CachedTables> cached, Action<string, int> progress, Action finished, Action failed)
{
    /// <summary>Stands for a table that has to be fetched at the next login, whatever the server says.</summary>
    const string Outdated = "1.0.1";

    const double Limit = 120;

    static readonly TimeSpan Second = TimeSpan.FromSeconds(1);

    readonly List<(Type Table, Func<GeneralRequest> Request)> _wanted = [];
    readonly Dictionary<string, byte[]> _arrived = [];
    readonly Dictionary<string, byte[]> _tables = [];
    Dictionary<string, string> _editions = [];
    ITimer? _limit;
    DataList? _versions;
    int _next;
    bool _isOver;

    /// <summary>The tables that are asked for.</summary>
    static IEnumerable<KeyValuePair<Type, Func<GeneralRequest>>> Services => DataCacheMap.services().Where(static table => table.Key != typeof(DataListVersion));

    /// <summary>Files that could not be read count as none: then everything is fetched, and nobody waits for them.</summary>
    CachedTables Old => cached.IsCompletedSuccessfully ? cached.Result : new(null, []);

    public void Start()
    {
        var loop = GameLoop.Current;
        var end = loop.Clock.AwakeNow + Limit;
        _limit = loop.Clock.CreateTimer(_ =>
        {
            if (loop.Clock.AwakeNow >= end)
                Finish();
        }, null, Second, Second);
        progress(I18nMessagesManager.gettext("数据初始化，请稍后。。。"), -1);
        // Whatever answers, the login goes on.
        var versions = new Request<GeneralResponse>(StaticDataService.dataTableVersions());
        ServiceRequestAction.requestServer(versions, "GetDataVersion", reply => GoOn(reply as DataList), refused: _ => GoOn(null));

        // The files are needed even when the server has no versions to compare them with.
        void GoOn(DataList? known)
        {
            if (cached.IsCompleted)
                Compare(known);
            else
                cached.ContinueWith(_ => loop.Post(() => Compare(known)), TaskScheduler.Default);
        }
    }

    public void Cancel()
    {
        if (End())
            Save();
    }

    /// <summary>The server has another edition of a table than it had then. One that it doesn't name is the same.</summary>
    public bool IsOutdated(DataList versions)
    {
        var current = Editions(versions);
        return Services.Any(table => _editions.TryGetValue(table.Key.Name, out var edition) && current.GetValueOrDefault(table.Key.Name, edition) != edition);
    }

    void Compare(DataList? versions)
    {
        if (_isOver)
            return;
        _versions = versions;
        if (versions is null)
        {
            Finish();
            return;
        }
        var old = Editions(Old.Versions);
        _editions = Editions(versions);
        foreach (var (table, request) in Services)
            if (_editions.TryGetValue(table.Name, out var edition) && edition != Outdated
                && old.GetValueOrDefault(table.Name) == edition
                && Old.Tables.TryGetValue(table.FullName!, out var block))
                _tables.Add(table.FullName!, block);
            else
                _wanted.Add((table, request));
        GameDebuger.Log("CheckDataVersion needLoadDataCount=" + _wanted.Count);
        Next();
    }

    void Next()
    {
        if (_isOver)
            return;
        var percent = _wanted.Count == 0 ? 100 : _next * 100 / _wanted.Count;
        progress(percent + I18nMessagesManager.gettext("％"), percent);
        if (_next == _wanted.Count)
        {
            Finish();
            return;
        }
        var (table, request) = _wanted[_next++];
        ServiceRequestAction.requestTable(request(), block =>
        {
            if (!_isOver && TableReply.IsWhole(block))
                _tables[table.FullName!] = _arrived[table.FullName!] = block;
            Next();
        }, Next);
    }

    /// <summary>Goes on with what there is: a table that did not come is taken as it was at an earlier login.</summary>
    void Finish()
    {
        if (!End())
            return;
        Save();
        foreach (var (table, block) in Old.Tables)
            _tables.TryAdd(table, block);
        if (_tables.Count == 0)
        {
            failed();
            return;
        }
        DataCache.setup([]);
        DataCache.setup2(_tables);
        finished();
    }

    bool End()
    {
        _limit?.Dispose();
        return !_isOver && (_isOver = true);
    }

    void Save()
    {
        if (_versions is null || _arrived.Count == 0)
            return;
        var missing = _wanted.Where(wanted => !_arrived.ContainsKey(wanted.Table.FullName!)).Select(static wanted => wanted.Table.Name).ToHashSet();
        foreach (var version in _versions.items.OfType<DataListVersion>())
            if (missing.Contains(version.type))
                version.ver = Outdated;
        files.Save(_arrived, _versions);
    }

    /// <summary>By the tables' names. The first one counts where a server names several.</summary>
    static Dictionary<string, string> Editions(DataList? versions) =>
        (versions?.items.OfType<DataListVersion>() ?? []).DistinctBy(static version => version.type).ToDictionary(static version => version.type, static version => version.ver);
}
