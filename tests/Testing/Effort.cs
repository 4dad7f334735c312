namespace Testing;

/// <summary>Whether something stays possible with very much to do, on a machine of any speed and however busy it is.</summary>
public static class Effort
{
    /// <summary>Ten times the work takes ten times as long, and a hundred times when each piece looks at all others.</summary>
    public static void AssertGrowsWithWork(int amount, Action<int> work)
    {
        const int more = 10, most = 50;
        var (little, much) = (Least(() => work(amount / more)), Least(() => work(amount)));
        Assert.True(much < little * most, $"{amount / more} take {little.TotalMilliseconds:0.0} ms and {amount} take {much.TotalMilliseconds:0.0} ms");
    }

    /// <summary>Of the processor's time, so that waiting for other programs doesn't count.</summary>
    static TimeSpan Least(Action work)
    {
        const int tries = 5;
        return Enumerable.Range(0, tries).Min(_ =>
        {
            var begin = Environment.CpuUsage.TotalTime;
            work();
            return Environment.CpuUsage.TotalTime - begin;
        });
    }
}
