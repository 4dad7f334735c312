/*
 * Serves files from a dictionary in memory and records which ones are read.
 */
using System.Text;

namespace Testing;

/// <summary>Packaged files that a test makes up.</summary>
public sealed class MemorySource : Dictionary<string, byte[]>, IResourceSource
{
    public List<string> Log { get; } = [];

    public IEnumerable<string> Files => Keys;

    public void Add(string file, string text) => Add(file, Encoding.UTF8.GetBytes(text));

    public byte[] Read(string file)
    {
        // Logged before the lookup, so a missing file is listed too, ahead of the
        // KeyNotFoundException.
        Log.Add(file);
        return this[file];
    }
}
