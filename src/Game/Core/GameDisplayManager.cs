/*
 * Keeps the chosen display level in memory for callers to ask for; setting it notifies nobody.
 */
namespace Game.Core;

public enum DisplayLevel { LOW, MID, HIGH }

/// <summary>How much the player wants to see.</summary>
public sealed class GameDisplayManager
{
    /// <summary>
    /// LOW, the enum's zero value, until a level is set.
    /// </summary>
    DisplayLevel _currentLevel;

    public static GameDisplayManager Instance => Lifetime.Get<GameDisplayManager>();

    public void SetDisplayLevel(DisplayLevel level) => _currentLevel = level;

    public DisplayLevel GetDisplayLevel() => _currentLevel;
}
