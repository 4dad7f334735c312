namespace Testing;

/// <summary>Whether something stays possible with very much to do, on a machine of any speed and however busy it is.</summary>
public static class Effort
{
    /// <summary>Ten times the work takes ten times as long, and a hundred times when each piece looks at all others.</summary>
    public static void AssertGrowsWithWork(int amount, Action<int> work)
    {
        const int more = 10, most = 50, fewestTries = 5, mostTries = 40;
        var (little, much) = (TimeSpan.MaxValue, TimeSpan.MaxValue);
        // On a busy machine it takes some more until both have had an undisturbed one.
        for (var i = 0; i < fewestTries || i < mostTries && much / most >= little; i++)
        {
            little = Least(little, amount / more);
            much = Least(much, amount);
        }
        Assert.True(much / most < little, $"{amount / more} take {little.TotalMilliseconds:0.0} ms and {amount} take {much.TotalMilliseconds:0.0} ms");

        // Of the processor's time, so that waiting for other programs doesn't count.
        TimeSpan Least(TimeSpan before, int share)
        {
            var begin = Environment.CpuUsage.TotalTime;
            work(share);
            var taken = Environment.CpuUsage.TotalTime - begin;
            return taken < before ? taken : before;
        }
    }
}
