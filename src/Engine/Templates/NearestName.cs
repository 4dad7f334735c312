namespace Engine;

/// <summary>Finds what a misspelt name was meant to be.</summary>
static class NearestName
{
    /// <returns>"; nearest is X", or nothing when no name comes close.</returns>
    public static string Hint(string name, IEnumerable<string> known)
    {
        var nearest = known.Distinct().Select(candidate => (candidate, distance: Distance(name, candidate)))
            .OrderBy(pair => pair.distance).ThenBy(pair => pair.candidate, StringComparer.Ordinal).FirstOrDefault();
        return nearest.candidate is { } found && nearest.distance <= Math.Max(2, name.Length / 2) ? $"; nearest is \"{found}\"" : "";
    }

    static int Distance(string a, string b)
    {
        var row = Enumerable.Range(0, b.Length + 1).ToArray();
        for (var i = 1; i <= a.Length; i++)
        {
            var corner = row[0];
            row[0] = i;
            for (var j = 1; j <= b.Length; j++)
            {
                var change = corner + (char.ToLowerInvariant(a[i - 1]) == char.ToLowerInvariant(b[j - 1]) ? 0 : 1);
                corner = row[j];
                row[j] = Math.Min(change, Math.Min(row[j], row[j - 1]) + 1);
            }
        }
        return row[b.Length];
    }
}
