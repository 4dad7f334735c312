using System.Security.Cryptography;
using System.Text;

namespace Game.Net;

/// <summary>
/// What the files of the static tables should hold, in one file beside them: a table can be damaged, or be another one, and
/// still look whole. Each line has a sum and a file's name, as "sha256sum" reads them.
/// </summary>
sealed class TableSums
{
    const string Between = "  ";

    readonly string _path;
    readonly Dictionary<string, List<string>> _sums = [];

    public TableSums(string folder)
    {
        _path = Path.Combine(folder, "sha256.txt");
        if (!File.Exists(_path) || Utility.GetFileBytes(_path) is not { } file)
            return;
        foreach (var line in Encoding.UTF8.GetString(file).Split('\n'))
            if (line.Split(Between) is [var sum, var name])
                Add(name, sum);
    }

    /// <summary>The file holds what was written; false also when nobody has noted what that was.</summary>
    public bool Match(string path, byte[] content) => _sums.TryGetValue(Path.GetFileName(path), out var sums) && sums.Contains(SumOf(content));

    /// <summary>Notes what a file is about to hold. Until <see cref="Settle"/> it may still be what it was before.</summary>
    public void Add(string path, byte[] content) => Add(Path.GetFileName(path), SumOf(content));

    /// <summary>All files have been written.</summary>
    public void Settle()
    {
        foreach (var sums in _sums.Values)
            sums.RemoveRange(0, sums.Count - 1);
        Save();
    }

    public void Save() => SafeFile.Replace(_path, Encoding.UTF8.GetBytes(
        string.Concat(_sums.SelectMany(static file => file.Value.Select(sum => sum + Between + file.Key + '\n')))));

    void Add(string name, string sum)
    {
        if (!_sums.TryGetValue(name, out var sums))
            _sums.Add(name, sums = []);
        sums.Add(sum);
    }

    static string SumOf(byte[] content) => Convert.ToHexStringLower(SHA256.HashData(content));
}
