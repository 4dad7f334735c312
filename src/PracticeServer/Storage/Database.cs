using System.Data;
using System.Text.Json;
using Microsoft.Data.Sqlite;

namespace PracticeServer.Storage;

/// <summary>The file in which the world outlives the server. What is saved together is there together, or not at all.</summary>
public sealed class Database : IDisposable
{
    /// <summary>Of the tables in the file. Whoever changes them counts it up.</summary>
    const int Form = 1;

    // What SQLite says of files that hold no world: other tables, damage, something else altogether.
    const int Foreign = 1, Corrupt = 11, NoDatabase = 26;

    /// <summary>Begins the name of an owner who could not be read; no account begins with it.</summary>
    const string AsideMark = "\n";

    /// <summary>Another server has it.</summary>
    const int Busy = 5, Locked = 6;

    /// <summary>The disk has no room left.</summary>
    const int Full = 13;

    /// <summary>Stands between that mark and the name.</summary>
    const string AsideTime = "yyyy-MM-dd HH:mm:ss ";

    readonly SqliteConnection _connection;

    /// <summary>The names under which players are kept who could not be read.</summary>
    readonly List<string> _aside = [];

    bool _isPrepared;

    Database(string file, Action<string> tell)
    {
        _connection = new(new SqliteConnectionStringBuilder { DataSource = file, Pooling = false, DefaultTimeout = 5 }.ToString());
        try
        {
            Connect();
            if (Ask("PRAGMA quick_check(1)") is not "ok" and var damage)
                throw new InvalidDataException($"it is damaged: {damage}");
            var form = (long)Ask("PRAGMA user_version")!;
            if (form > Form)
                throw new NewerWorldException($"The world has form {form}, and this server knows {Form}: a newer version of the game has played in it.");
            try
            {
                Prepare(isNew: form == 0);
            }
            catch (SqliteException error) when (error.SqliteErrorCode == Full && form == 0)
            {
                // There may be room when there is something to save.
            }
            Shelves = _isPrepared ? Read() : [];
            foreach (var shelf in Shelves.Where(static shelf => shelf.Owner != "").ToList())
                LeaveOutUnreadable(shelf, tell);
        }
        catch
        {
            _connection.Dispose();
            throw;
        }
    }

    /// <summary>The world of a folder. One that is damaged is put aside, and a new one begins.</summary>
    /// <param name="isFresh">Puts it aside in any case.</param>
    /// <param name="tell">Hears what became of an old world.</param>
    /// <exception cref="SqliteException">Another server has it, or nothing can be written there.</exception>
    /// <exception cref="NewerWorldException">It stays as it is, for the version that can read it.</exception>
    public static Database Open(string folder, bool isFresh, Action<string> tell)
    {
        var file = Path.Combine(Directory.CreateDirectory(folder).FullName, "world.db");
        var (isOld, isDamaged, reason) = (File.Exists(file), false, "as was asked for");
        try
        {
            var database = new Database(file, tell);
            if (!isFresh || !isOld)
                return database;
            database.Dispose();
        }
        catch (NewerWorldException) when (isFresh)
        {
        }
        catch (Exception error) when (error is InvalidDataException or SqliteException { SqliteErrorCode: Foreign or Corrupt or NoDatabase })
        {
            (isDamaged, reason) = (!isFresh, error.Message);
        }
        var aside = PutAside(file);
        tell($"A new world begins, and the old one is now {aside}: {reason}");
        return new Database(file, tell) { Damaged = isDamaged ? aside : null };
    }

    /// <returns>The new name. What has not found its way into the file yet lies beside it, and goes along.</returns>
    static string PutAside(string file)
    {
        var aside = Enumerable.Range(1, int.MaxValue).Select(number => Path.ChangeExtension(file, $"old{number}.db")).First(static name => !File.Exists(name));
        foreach (var part in (ReadOnlySpan<string>)["-wal", ""])
            if (File.Exists(file + part))
                File.Move(file + part, aside + part);
        return aside;
    }

    /// <summary>Another server plays in the world.</summary>
    public static bool IsTaken(Exception error) => error is SqliteException { SqliteErrorCode: Busy or Locked };

    /// <summary>The file of the old world, where that was damaged and a new one has begun.</summary>
    public string? Damaged { get; private init; }

    /// <summary>What was there when it was opened.</summary>
    internal List<Shelf> Shelves { get; }

    /// <summary>Somebody of that name could not be read, now or at an earlier start.</summary>
    internal bool IsPutAside(string owner) =>
        _aside.Exists(aside => aside.Length == AsideMark.Length + AsideTime.Length + owner.Length && aside.EndsWith(owner, StringComparison.Ordinal));

    List<Shelf> Read()
    {
        List<Shelf> shelves = [];
        using var command = _connection.CreateCommand();
        command.CommandText = "SELECT owner, name, value FROM kept ORDER BY owner";
        using var rows = command.ExecuteReader();
        while (rows.Read())
        {
            if (rows.GetString(0).StartsWith(AsideMark, StringComparison.Ordinal))
            {
                _aside.Add(rows.GetString(0));
                continue;
            }
            if (shelves is not [.., var shelf] || shelf.Owner != rows.GetString(0))
                shelves.Add(shelf = new(rows.GetString(0)));
            shelf.Put(rows.GetString(1), rows.GetFieldValue<byte[]>(2));
        }
        return shelves;
    }

    /// <summary>A player whose own record can't be read begins anew; everything that is known of him stays in the file under another name.</summary>
    void LeaveOutUnreadable(Shelf shelf, Action<string> tell)
    {
        try
        {
            shelf.Unpack(Player.Himself, typeof(QVPlayerDto));
        }
        catch (JsonException error)
        {
            Shelves.Remove(shelf);
            using var command = _connection.CreateCommand();
            command.CommandText = "UPDATE OR REPLACE kept SET owner = $aside WHERE owner = $owner";
            var time = DateTime.UtcNow.ToString(AsideTime, CultureInfo.InvariantCulture);
            var aside = $"{AsideMark}{time}{shelf.Owner}";
            _aside.Add(aside);
            command.Parameters.AddWithValue("$owner", shelf.Owner);
            command.Parameters.AddWithValue("$aside", aside);
            command.ExecuteNonQuery();
            tell($"A player can't be read and begins anew; what is known of him is kept aside as of {time.TrimEnd()}: {error.Message}");
        }
    }

    internal void Write(IEnumerable<Change> changes)
    {
        if (!File.Exists(_connection.DataSource))
            PutBack();
        if (_connection.State == ConnectionState.Closed)
            Connect();
        if (!_isPrepared)
            Prepare(isNew: true);
        using var transaction = _connection.BeginTransaction();
        using var command = _connection.CreateCommand();
        command.CommandText = "REPLACE INTO kept VALUES ($owner, $name, $value)";
        var (owner, name, value) = (command.Parameters.Add("$owner", SqliteType.Text), command.Parameters.Add("$name", SqliteType.Text), command.Parameters.Add("$value", SqliteType.Blob));
        foreach (var change in changes)
        {
            owner.Value = change.Shelf.Owner;
            name.Value = change.Name;
            value.Value = change.Packed;
            command.ExecuteNonQuery();
        }
        transaction.Commit();
    }

    public void Dispose() => _connection.Dispose();

    void Connect()
    {
        _connection.Open();
        // One server has the world to itself, until its process ends.
        Run("PRAGMA locking_mode = EXCLUSIVE; PRAGMA synchronous = NORMAL;");
    }

    /// <summary>Somebody has removed the file. As long as it is open, the system keeps all that it holds.</summary>
    void PutBack()
    {
        var file = _connection.DataSource;
        Directory.CreateDirectory(Path.GetDirectoryName(file)!);
        var copy = file + ".tmp";
        File.Delete(copy);
        try
        {
            using (var write = _connection.CreateCommand())
            {
                write.CommandText = "VACUUM INTO $copy";
                write.Parameters.AddWithValue("$copy", copy);
                write.ExecuteNonQuery();
            }
            // What still lies there belongs to the old one.
            File.Delete(file + "-wal");
            File.Move(copy, file);
        }
        finally
        {
            File.Delete(copy);
        }
        _connection.Close();
        _isPrepared = false;
    }

    void Prepare(bool isNew)
    {
        Run("PRAGMA journal_mode = WAL;");
        if (isNew)
            Run($"""
                CREATE TABLE IF NOT EXISTS kept (owner TEXT NOT NULL, name TEXT NOT NULL, value BLOB NOT NULL, PRIMARY KEY (owner, name)) WITHOUT ROWID;
                PRAGMA user_version = {Form};
                """);
        _isPrepared = true;
    }

    void Run(string command)
    {
        using var run = _connection.CreateCommand();
        run.CommandText = command;
        run.ExecuteNonQuery();
    }

    object? Ask(string question)
    {
        using var ask = _connection.CreateCommand();
        ask.CommandText = question;
        return ask.ExecuteScalar();
    }
}
