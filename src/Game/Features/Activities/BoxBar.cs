namespace Game.Features.Activities;

/// <summary>A bar on which boxes stand: it fills evenly from one to the next, whatever they cost.</summary>
static class BoxBar
{
    /// <param name="costs">What opens the boxes, one after the other.</param>
    /// <param name="places">Where they stand, as shares of the bar.</param>
    /// <returns>The share that is full.</returns>
    public static float Reach(int value, IEnumerable<int> costs, IEnumerable<float> places)
    {
        var (last, start) = (0, 0f);
        foreach (var (cost, place) in costs.Zip(places))
        {
            if (value <= cost && cost > last)
                return start + (value - last) / (float)(cost - last) * (place - start);
            (last, start) = (cost, place);
        }
        return 1;
    }
}
