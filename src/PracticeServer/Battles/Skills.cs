namespace PracticeServer.Battles;

/// <summary>Reads the rows of skills and tricks.</summary>
static class Skills
{
    /// <summary>Whom a skill can be used on.</summary>
    public const int Mates = 1, None = 3;

    /// <summary>The plain blow, one or all close by, and several hits on one.</summary>
    static readonly int[] CloseCategories = [1, 6, 7, 10];

    /// <summary>Whoever uses it comes within reach of those whom it hits.</summary>
    public static bool IsClose(Skill skill) => CloseCategories.Contains(skill.category);

    /// <summary>Numbers stand in these rows as text, as some are formulas elsewhere.</summary>
    public static double Number(string? text) => string.IsNullOrEmpty(text) ? 0 : double.Parse(text, CultureInfo.InvariantCulture);
}
