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

    /// <summary>How many letters are wrong, missing, too many or have changed places with their neighbour.</summary>
    static int Distance(string a, string b)
    {
        var steps = new int[a.Length + 1, b.Length + 1];
        for (var i = 0; i <= a.Length; i++)
            for (var j = 0; j <= b.Length; j++)
            {
                if (i == 0 || j == 0)
                {
                    steps[i, j] = i + j;
                    continue;
                }
                var fewest = Math.Min(steps[i - 1, j], steps[i, j - 1]) + 1;
                fewest = Math.Min(fewest, steps[i - 1, j - 1] + (Same(i - 1, j - 1) ? 0 : 1));
                if (i > 1 && j > 1 && Same(i - 1, j - 2) && Same(i - 2, j - 1))
                    fewest = Math.Min(fewest, steps[i - 2, j - 2] + 1);
                steps[i, j] = fewest;
            }
        return steps[a.Length, b.Length];

        bool Same(int i, int j) => char.ToLowerInvariant(a[i]) == char.ToLowerInvariant(b[j]);
    }
}
