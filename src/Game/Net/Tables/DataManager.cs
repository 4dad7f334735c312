namespace Game.Net;

/// <summary>
/// Fills the static tables at each login: those that have not changed from files of an earlier one, the others from the
/// server.
/// </summary>
public sealed class DataManager
{
    readonly TableFiles _files = new();
    Task<CachedTables>? _cached;
    TableLoad? _load;

    public static DataManager Instance => Lifetime.Get<DataManager>();

    /// <summary>Reads the files beside the game, so that they are there when the server has told what has changed.</summary>
    public Task PreLoadDataCache() => _cached ??= _files.Read();

    /// <summary>Begins a load; one of the last two callbacks ends it, unless it is cancelled.</summary>
    /// <param name="progress">A text for the player with its percentage, -1 before anything is known.</param>
    public void Initialize(Action<string, int> progress, Action finished, Action failed)
    {
        Cancel();
        _load = new TableLoad(_files, _cached ?? _files.Read(), progress, finished, failed);
        _cached = null;
        _load.Start();
    }

    /// <summary>
    /// Fills the tables without a server, from the files alone; there are none without their versions. Nothing in this client plays
    /// without one.
    /// </summary>
    /// <param name="finishCallBack">Called once, whatever was there.</param>
    public void LoadLocalData(Action finishCallBack)
    {
        var loop = GameLoop.Current;
        _files.ReadStored().ContinueWith(stored => loop.Post(() =>
        {
            DataCache.setup([]);
            DataCache.setup2(stored is { IsCompletedSuccessfully: true, Result: { Versions: not null, Tables: var tables } } ? tables : []);
            finishCallBack();
        }), TaskScheduler.Default);
    }

    /// <summary>Asks whether the server has other tables by now than at the login. One that doesn't answer has the same.</summary>
    public void AskForChanges(Action changed) => ServiceRequestAction.AskOnce(StaticDataService.dataTableVersions(), "", versions =>
    {
        if (_load?.IsOutdated(versions) == true)
            changed();
    }, refused: static _ => { });

    /// <summary>Ends a load without its callbacks; what has arrived is kept for the next one.</summary>
    public void Cancel() => _load?.Cancel();

    /// <summary>Deletes the files; the next login fetches all tables again.</summary>
    public Task CleanData()
    {
        _cached = null;
        return _files.Delete();
    }
}
