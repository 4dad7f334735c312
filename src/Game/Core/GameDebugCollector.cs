using System.Globalization;
using System.Text;

namespace Game.Core;

/// <summary>
/// Keeps the last lines of the log and the first errors of a run in files of the data folder, for the report that follows a
/// run with errors. Any thread may call it.
/// </summary>
public sealed class GameDebugCollector : IDisposable
{
    const int MAX_DEBUG_LOG_NUMBER = 1000, MAX_ERROR_EXCEPTION_NUMBER = 25;

    /// <summary>More of one file is more than anybody reads.</summary>
    const int MAX_BYTE_LEN = 1 << 20;

    /// <summary>Which of the two files of lines was begun last.</summary>
    const string file_debug_turn = "DEBUG_FILE_TURN";

    readonly Lock _lock = new();
    readonly HashSet<string> _exceptions = [];
    StreamWriter? _debugWriter, _exceptionWriter;
    bool _collects;
    int _lines, _turn;
    volatile bool _hasErrors;

    /// <summary>Something has gone wrong since the run began.</summary>
    public bool HasErrors => _hasErrors;

    static string ExceptionFile => Path.Combine(Folders.Persistent, "Exception");

    internal static string Now => TimeProvider.System.GetLocalNow().ToString("HH-mm-ss", CultureInfo.InvariantCulture);

    /// <summary>Begins a run with empty files.</summary>
    public void Begin()
    {
        lock (_lock)
        {
            Close();
            foreach (var file in (string[])[ExceptionFile, DebugFile(0), DebugFile(1)])
                Delete(file);
            _exceptions.Clear();
            _lines = 0;
            _collects = true;
            _hasErrors = false;
        }
    }

    public void CollectDebugInfo(string condition)
    {
        lock (_lock)
        {
            if (!_collects)
                return;
            if (_lines == MAX_DEBUG_LOG_NUMBER)
            {
                _debugWriter?.Dispose();
                _debugWriter = null;
                _lines = 0;
                _turn = 1 - _turn;
            }
            if (_debugWriter is null)
            {
                var turn = _turn;
                GameLoop.Current.Post(() => Preferences.Set(file_debug_turn, turn));
                _debugWriter = Open(DebugFile(turn));
            }
            _lines++;
            Write(ref _debugWriter, $"{Now} : {condition}");
        }
    }

    /// <summary>An error that comes again is written once.</summary>
    public void CollectExceptionInfo(string condition, string? stackTrace)
    {
        _hasErrors = true;
        lock (_lock)
        {
            if (!_collects || _exceptions.Count == MAX_ERROR_EXCEPTION_NUMBER || !_exceptions.Add(condition + (stackTrace?.Length ?? 0)))
                return;
            _exceptionWriter ??= Open(ExceptionFile);
            Write(ref _exceptionWriter, $"{condition}{Environment.NewLine}{Now} : {stackTrace}");
        }
    }

    /// <summary>Ends the run and gives what the files hold, the older lines first.</summary>
    public string GetDebugJsonInfo()
    {
        lock (_lock)
        {
            Close();
            var last = Preferences.Has(file_debug_turn) ? Preferences.GetInt(file_debug_turn) : _turn;
            return string.Join(Environment.NewLine, "", " =========Debug=========", Read(DebugFile(1 - last)) + Read(DebugFile(last)),
                " =========Exception/Error=========", Read(ExceptionFile));
        }
    }

    public void Dispose()
    {
        lock (_lock)
            Close();
    }

    static string DebugFile(int turn) => Path.Combine(Folders.Persistent, "Debug_" + turn);

    /// <summary>A file that can't be opened swallows what is meant for it. That is no error, which would be collected too.</summary>
    static StreamWriter Open(string path)
    {
        try
        {
            return new StreamWriter(path) { AutoFlush = true };
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            Log.Warning("GameDebugCollector - FileWriter init error :" + error.Message);
            return StreamWriter.Null;
        }
    }

    /// <summary>A full disk ends the file, not the game.</summary>
    static void Write(ref StreamWriter writer, string line)
    {
        try
        {
            writer.WriteLine(line);
        }
        catch (IOException error)
        {
            Log.Warning("GameDebugCollector: " + error.Message);
            writer = StreamWriter.Null;
        }
    }

    static string Read(string path)
    {
        if (!File.Exists(path))
            return "";
        try
        {
            using var reader = new StreamReader(path, Encoding.UTF8);
            var text = new char[Math.Min(MAX_BYTE_LEN, new FileInfo(path).Length)];
            return new string(text, 0, reader.ReadBlock(text));
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            Log.Warning("GameDebugCollector - FileReader init error :" + error.Message);
            return "";
        }
    }

    static void Delete(string path)
    {
        try
        {
            File.Delete(path);
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            Log.Warning("GameDebugCollector: " + error.Message);
        }
    }

    void Close()
    {
        _collects = false;
        _debugWriter?.Dispose();
        _exceptionWriter?.Dispose();
        _debugWriter = _exceptionWriter = null;
    }
}
