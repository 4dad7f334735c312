namespace Game.UI;

/// <summary>
/// What the main screen shows of areas that it does not know. Each of them keeps its own part up to date, also while the
/// screen is hidden or not there yet.
/// </summary>
public sealed class HudNews : IPlayerState
{
    public static HudNews Current => Lifetime.Get<HudNews>();

    /// <summary>Something here is new, or a story has ended and may have opened functions.</summary>
    public event Action? Changed;

    /// <summary>Something waits in the hub of activities.</summary>
    public bool IsHubMarked { get; set => Take(ref field, value); }

    /// <summary>A pet of the line-up can learn something.</summary>
    public bool IsPetMarked { get; set => Take(ref field, value); }

    public bool IsPetDrawMarked { get; set => Take(ref field, value); }

    public bool IsDailyMarked { get; set => Take(ref field, value); }

    public bool HasActivityTips { get; set => Take(ref field, value); }

    /// <summary>Null outside the time of a guild battle.</summary>
    public GuildBattleForecast? GuildBattle { get; set => Take(ref field, value); }

    public bool IsGuildBattleRanked { get; set => Take(ref field, value); }

    /// <summary>Where the world's boss can be fought now; 0 while it sleeps.</summary>
    public int BossScene { get; set => Take(ref field, value); }

    /// <summary>The hero has won the copy in which he is.</summary>
    public bool IsCopyPassed { get; set => Take(ref field, value); }

    public void TellOfStory() => Changed?.Invoke();

    void Take<T>(ref T field, T value)
    {
        if (EqualityComparer<T>.Default.Equals(field, value))
            return;
        field = value;
        Changed?.Invoke();
    }
}
