using System.Reflection;
using Microsoft.Data.Sqlite;
using PracticeServer.Modules;
using PracticeServer.Storage;

namespace PracticeServer;

/// <content>What outlives the server, if it has a database.</content>
public sealed partial class GameServer
{
    /// <summary>Only one failure in this many is told of: one a minute.</summary>
    const int Patience = 12;

    /// <summary>Where the world's shelf has the time of the last change.</summary>
    const string LastTime = "time";

    static readonly TimeSpan Pause = TimeSpan.FromSeconds(5);

    readonly Lock _saving = new();
    Database? _database;
    Shelf _shelf = new(owner: "");
    int _failures;

    IEnumerable<(string Name, Module Module, FieldInfo Field)> KeptFields =>
        from module in _modules
        from kept in module.GetType().GetFields(BindingFlags.Instance | BindingFlags.NonPublic)
        where kept.IsDefined(typeof(KeptAttribute))
        select ($"{module.GetType().Name}.{kept.Name}", module, kept);

    /// <summary>Saves every few seconds from now on.</summary>
    public void KeepSaving() => _timers.Add(Time.CreateTimer(_ => Save(), null, Pause, Pause));

    /// <summary>Saves what has changed, all as it is at this moment.</summary>
    public void Save()
    {
        lock (_saving)
        {
            List<Change> changes;
            lock (_world)
            {
                foreach (var player in _players.Values.Where(static player => player.HasLostThings))
                    Attempt(() => Module<MailModule>().TellLoss(player));
                changes = [.. _shelf.Changes(KeptFields.Select(static kept => (kept.Name, kept.Field.GetValue(kept.Module)!)), Faulted)];
                changes.AddRange(_players.Values.SelectMany(player => player.Changes(Faulted)));
                if (changes.Count > 0)
                    changes.AddRange(_shelf.Changes([(LastTime, Time.GetUtcNow())], Faulted));
            }
            try
            {
                // The disk may take its time, and nobody has to wait for it.
                _database?.Write(changes);
            }
            catch (Exception error) when (error is SqliteException or IOException or UnauthorizedAccessException)
            {
                Faulted(error);
                // It is tried again and again. Whoever ends the game before has played for nothing, and should know.
                if (_failures++ % Patience == 0)
                    Push(new TextNotify { content = "游戏进度无法保存，请检查磁盘空间" });
                return;
            }
            _failures = 0;
            lock (_world)
                changes.ForEach(static change => change.Shelf.Put(change.Name, change.Packed));
        }
    }

    /// <summary>Time stands still, everybody has to go, and the last moments are saved.</summary>
    public void Close()
    {
        _timers.ForEach(static timer => timer.Dispose());
        lock (_world)
            foreach (var player in _players.Values)
                Disconnect(player);
        Save();
        lock (_saving)
        {
            _database?.Dispose();
            _database = null;
        }
    }

    void Restore(Database database)
    {
        _shelf = database.Shelves.Find(static shelf => shelf.Owner == "") ?? _shelf;
        if (_shelf.Take(LastTime, typeof(DateTimeOffset)) is DateTimeOffset last)
            Time = new WorldClock(Time, last);
        foreach (var player in database.Shelves.Where(shelf => shelf != _shelf).Select(static shelf => new Player(shelf)).OrderBy(static player => player.Record.uid))
            _players.Add(player.Token, player);
        HasPast = _players.Count > 0;
        foreach (var (name, module, field) in KeptFields)
            if (_shelf.Take(name, field.FieldType) is { } value)
                field.SetValue(module, value);
        foreach (var player in _players.Values)
            _modules.ForEach(module => Attempt(() => module.Restored(player)));
        _modules.ForEach(module => Attempt(module.Restored));
    }
}
