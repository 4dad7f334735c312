using System.Text.Json;

namespace Engine;

/// <summary>Tells which other bundles each bundle needs.</summary>
public sealed class BundleManifest(IReadOnlyDictionary<string, string[]> needs)
{
    /// <summary>All that a bundle needs, also through others, in an order in which they can be opened.</summary>
    public string[] AllNeedsOf(string bundle)
    {
        var found = new List<string>();
        var seen = new HashSet<string> { bundle };
        // The way down to the bundle that is looked at, each with the next of its needs. Who has no more of them is done and leaves it;
        // the first one is the bundle that was asked for, and no need of its own.
        var open = new Stack<(string Name, int Next)>([(bundle, 0)]);
        while (open.TryPop(out var current))
        {
            var own = needs.GetValueOrDefault(current.Name) ?? [];
            if (current.Next < own.Length)
            {
                open.Push((current.Name, current.Next + 1));
                if (seen.Add(own[current.Next]))
                    open.Push((own[current.Next], 0));
            }
            else if (open.Count > 0)
            {
                found.Add(current.Name);
            }
        }
        return [.. found];
    }

    public byte[] ToBytes() => JsonSerializer.SerializeToUtf8Bytes(needs);

    sealed class Loader : IAssetLoader
    {
        public IReadOnlyList<string> Extensions => [".manifest"];

        public object Load(AssetFile file)
        {
            var needs = JsonSerializer.Deserialize<Dictionary<string, string[]>>(file.Bytes);
            if (needs is null || needs.Values.Any(names => names is null || names.Contains(null!)))
                throw new InvalidDataException("A list of names is missing");
            return new BundleManifest(needs);
        }
    }
}
