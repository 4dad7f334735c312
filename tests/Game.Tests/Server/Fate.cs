namespace Game.Tests.Server;

/// <summary>Dice that always fall the same way: 0 lets everything happen that can.</summary>
sealed class Fate(double fall) : Random
{
    public override double NextDouble() => fall;

    public override int Next(int maxValue) => (int)(fall * maxValue);

    public override int Next(int minValue, int maxValue) => minValue + Next(maxValue - minValue);
}
