namespace PracticeServer.Battles;

/// <summary>The buffs that the rules of battles know: rows of the table Buffer.</summary>
static class Buff
{
    public const int Poison = 1;
    public const int Confusion = 3;
    public const int Sleep = 26;
    public const int Slow = 31;
    public const int Haste = 32;
    public const int Strength = 33;
    public const int Spirit = 34;
    public const int Guard = 35;
    public const int Ward = 36;
    public const int Broken = 37;
}
