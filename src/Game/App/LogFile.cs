using System.Globalization;
using System.Runtime.InteropServices;

namespace Game.App;

/// <summary>
/// What this run and the last one have logged, in the data folder: a game that was started by a double click has no terminal. Where
/// nothing can be written it goes on without.
/// </summary>
sealed class LogFile : IDisposable
{
    /// <summary>What a flood of errors began with is worth more than its end.</summary>
    const int MostBytes = 8 << 20;

    readonly Lock _lock = new();
    StreamWriter? _writer;

    public LogFile(string folder)
    {
        try
        {
            var file = Path.Combine(Directory.CreateDirectory(folder).FullName, "log.txt");
            if (File.Exists(file))
            {
                // Fails while another client writes to it.
                File.Open(file, FileMode.Open, FileAccess.ReadWrite, FileShare.None).Dispose();
                File.Move(file, Path.ChangeExtension(file, "old.txt"), overwrite: true);
            }
            _writer = new(new FileStream(file, FileMode.CreateNew, FileAccess.Write, FileShare.Read, bufferSize: 0)) { AutoFlush = true };
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            return;
        }
        Write($"{Core.Version.GetShowVersion()} {RuntimeInformation.RuntimeIdentifier} {RuntimeInformation.OSDescription}");
        Log.Written += Write;
    }

    public void Dispose()
    {
        Log.Written -= Write;
        lock (_lock)
            End();
    }

    void Write(LogEntry entry) => Write(entry.ToString());

    void Write(string text)
    {
        lock (_lock)
            try
            {
                _writer?.WriteLine(string.Create(CultureInfo.InvariantCulture, $"{TimeProvider.System.GetLocalNow():MM-dd HH:mm:ss} {text}"));
                if (_writer?.BaseStream.Position >= MostBytes)
                    End();
            }
            catch (IOException)
            {
                // The disk is full.
                End();
            }
    }

    void End()
    {
        _writer?.Dispose();
        _writer = null;
    }
}
