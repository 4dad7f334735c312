namespace Engine;

/// <summary>
/// A number of each particle: fixed, changing over its life, or somewhere between two of either. Files write it as
/// "0.5", "0:0 1:1", "0.5..2" or "0:0 1:1 .. 0:1 1:2".
/// </summary>
public sealed record Amount(Curve Low, Curve? High = null)
{
    static Amount() => Values.Register(Parse);

    /// <summary>Applied to every value: what makes an effect larger or faster as a whole.</summary>
    public float Factor { get; init; } = 1;

    public static implicit operator Amount(float value) => new(Curve.Constant(value));

    /// <param name="time">The particle's age as a share of its life.</param>
    /// <param name="lot">The particle's own place between both curves.</param>
    public float At(float time, float lot)
    {
        var low = Low.At(time);
        return (High is null ? low : low + (High.At(time) - low) * lot) * Factor;
    }

    public Amount Times(float factor) => this with { Factor = Factor * factor };

    public static Amount Parse(string text) => text.Split("..") switch
    {
        [var only] => new Amount(Curve.Parse(only)),
        [var low, var high] => new Amount(Curve.Parse(low), Curve.Parse(high)),
        _ => throw new FormatException(),
    };
}
