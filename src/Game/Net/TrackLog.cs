using System.Globalization;

namespace Game.Net;

/// <summary>
/// What developers read about the link: a file in the data folder for each player, beginning with his login. A file that can't be written
/// ends there, and only the newest ones are kept.
/// </summary>
sealed class TrackLog(string tracker, string file)
{
    const int MostLines = 10_000, MostFiles = 10;

    string _player = "";
    string? _path;
    int _lines;

    /// <summary>Nobody's lines are dropped.</summary>
    public void Write(string line)
    {
        var player = PlayerPreferences.LocalPlayerId;
        if (player == "")
            return;
        Log.Info($"{tracker} {line}");
        try
        {
            if (player != _player || _lines == MostLines)
                Begin(player);
            if (_path is null)
                return;
            File.AppendAllLines(_path, [line]);
            _lines++;
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            _path = null;
            Log.Warning($"{tracker}: {error.Message}");
        }
    }

    void Begin(string player)
    {
        (_player, _path, _lines) = (player, null, 0);
        foreach (var old in Directory.GetFiles(Folders.Persistent, file + "_*.txt").OrderByDescending(File.GetLastWriteTimeUtc).Skip(MostFiles - 1))
            File.Delete(old);
        // The server's word for a player leads to no other folder.
        var name = string.Concat(player.Where(char.IsAsciiLetterOrDigit));
        _path = Path.Combine(Folders.Persistent, string.Create(CultureInfo.InvariantCulture, $"{file}_{name}_{GameLoop.Current.Clock.GetLocalNow():yyyy-MM-dd_HH-mm-ss}.txt"));
    }
}
