/*
 * Turns a share of time into a share of change. At splits the enum's number into a shape and a
 * direction; In holds the curve of each shape, and the Out and InOut forms are mirrored from it.
 * So the order of the enum matters: after Linear, each shape takes three places, in the order of
 * the cases in In.
 */
namespace Engine;

/// <summary>How a change spreads over its time.</summary>
public enum Easing
{
    Linear,
    SineIn, SineOut, SineInOut,
    QuadIn, QuadOut, QuadInOut,
    CubicIn, CubicOut, CubicInOut,
    ExpoIn, ExpoOut, ExpoInOut,
    BackIn, BackOut, BackInOut,
    BounceIn, BounceOut, BounceInOut,
    ElasticIn, ElasticOut, ElasticInOut,
}

public static class EasingCurves
{
    /// <summary>The share of the change that is done after a share of the time; 0 and 1 stay themselves.</summary>
    public static float At(this Easing easing, float time)
    {
        if (easing == Easing.Linear || time <= 0 || time >= 1)
            return Math.Clamp(time, 0, 1);
        // CubicOut is 8: 7 / 3 gives shape 2, and 7 % 3 gives 1, the mirrored form.
        var shape = (int)(easing - 1) / 3;
        return ((int)(easing - 1) % 3) switch
        {
            0 => In(shape, time),
            1 => 1 - In(shape, 1 - time),
            _ => time < 0.5f ? In(shape, 2 * time) / 2 : 1 - In(shape, 2 - 2 * time) / 2,
        };
    }

    /// <summary>
    /// Shape 4 dips below 0 at first, so results can leave the range 0 to 1. Shape 3 starts near
    /// 0.001, which is why At answers for both ends itself.
    /// </summary>
    static float In(int shape, float t) => shape switch
    {
        0 => 1 - MathF.Cos(t * MathF.PI / 2),
        1 => t * t,
        2 => t * t * t,
        3 => MathF.Pow(2, 10 * (t - 1)),
        4 => t * t * (2.70158f * t - 1.70158f),
        5 => BounceIn(t),
        _ => -MathF.Pow(2, 10 * (t - 1)) * MathF.Sin((t - 1.075f) * 2 * MathF.PI / 0.3f),
    };

    /// <summary>Ever higher arcs up to the goal.</summary>
    static float BounceIn(float t)
    {
        const float steep = 7.5625f;
        var left = 1 - t;
        // For t = 0.5, left is 0.5 and falls in the second arc: height is 0.765625, the result
        // 0.234375.
        var height = left switch
        {
            < 1 / 2.75f => steep * left * left,
            < 2 / 2.75f => steep * Square(left - 1.5f / 2.75f) + 0.75f,
            < 2.5f / 2.75f => steep * Square(left - 2.25f / 2.75f) + 0.9375f,
            _ => steep * Square(left - 2.625f / 2.75f) + 0.984375f,
        };
        return 1 - height;

        static float Square(float x) => x * x;
    }
}
