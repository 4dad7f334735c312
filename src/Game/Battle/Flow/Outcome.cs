namespace Game.Battle;

/// <summary>How a battle has ended for the player.</summary>
public enum Outcome
{
    Drawn,
    Won,

    /// <summary>Also for one who has fled.</summary>
    Lost,

    /// <summary>The player only looked on.</summary>
    Watched,
}
