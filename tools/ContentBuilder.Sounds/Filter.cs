/*
 * Runs a second-order recursive filter over a sound, one sample at a time. A factory method turns
 * a pitch in Hz into weights, and Next combines them with the two latest inputs and outputs, so
 * samples must come in order and each channel needs its own instance.
 */
namespace ContentBuilder.Sounds;

/// <summary>Lets some pitches through and holds others back; one for each run of samples.</summary>
sealed class Filter
{
    readonly double _b0, _b1, _b2, _a1, _a2;
    double _x1, _x2, _y1, _y2;

    /// <summary>
    /// Dividing by a0 up front spares Next a division for each sample.
    /// </summary>
    Filter(double b0, double b1, double b2, double a0, double a1, double a2)
    {
        _b0 = b0 / a0;
        _b1 = b1 / a0;
        _b2 = b2 / a0;
        _a1 = a1 / a0;
        _a2 = a2 / a0;
    }

    public static Filter LowPass(double pitch, double steepness = 0.7)
    {
        var k = Turn(pitch);
        return new(k * k, 2 * k * k, k * k, 1 + k / steepness + k * k, 2 * (k * k - 1), 1 - k / steepness + k * k);
    }

    public static Filter HighPass(double pitch, double steepness = 0.7)
    {
        var k = Turn(pitch);
        // The first three weights sum to 0, so a constant offset dies away.
        return new(1, -2, 1, 1 + k / steepness + k * k, 2 * (k * k - 1), 1 - k / steepness + k * k);
    }

    /// <summary>What rings at a pitch, the longer the narrower it is.</summary>
    public static Filter Band(double pitch, double narrowness)
    {
        var k = Turn(pitch);
        return new(k / narrowness, 0, -k / narrowness, 1 + k / narrowness + k * k, 2 * (k * k - 1), 1 - k / narrowness + k * k);
    }

    /// <summary>
    /// Low pitches keep their strength, high ones are multiplied by high: 4 decibels give about
    /// 1.58.
    /// </summary>
    public static Filter HighShelf(double pitch, double decibels, double steepness)
    {
        var (k, high) = (Turn(pitch), Math.Pow(10, decibels / 20));
        var middle = Math.Pow(high, 0.4997);
        return new(high + middle * k / steepness + k * k, 2 * (k * k - high), high - middle * k / steepness + k * k,
            1 + k / steepness + k * k, 2 * (k * k - 1), 1 - k / steepness + k * k);
    }

    public double Next(double x)
    {
        var y = _b0 * x + _b1 * _x1 + _b2 * _x2 - _a1 * _y1 - _a2 * _y2;
        // The older value must move before the newer one is overwritten.
        _x2 = _x1;
        _x1 = x;
        _y2 = _y1;
        _y1 = y;
        return y;
    }

    public float Next(float x) => (float)Next((double)x);

    /// <summary>
    /// The tangent runs to infinity at half the sample rate and is negative beyond; the cap keeps
    /// it below about 6.4.
    /// </summary>
    static double Turn(double pitch) => Math.Tan(Math.PI * Math.Min(pitch, Recording.Rate * 0.45) / Recording.Rate);
}
