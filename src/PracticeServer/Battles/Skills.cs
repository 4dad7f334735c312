namespace PracticeServer.Battles;

/// <summary>Reads the rows of skills and tricks.</summary>
static class Skills
{
    /// <summary>Whom a skill can be used on.</summary>
    public const int Mates = 1, None = 3;

    /// <summary>The category of skills that hit one enemy several times.</summary>
    public const int Combo = 10;

    public static bool IsMagic(Skill skill) => skill.vocationType == Skill.VocationType_Master;

    /// <summary>Numbers stand in these rows as text, as some are formulas elsewhere.</summary>
    public static double Number(string? text) => string.IsNullOrEmpty(text) ? 0 : double.Parse(text, CultureInfo.InvariantCulture);
}
