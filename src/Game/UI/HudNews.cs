namespace Game.UI;

/// <summary>The buttons of the main screen that bear marks for activities. The gate where pets are drawn lies in the hub too.</summary>
public enum HudPlace
{
    Hub,
    PetDraw,
    Daily,
}

/// <summary>
/// What the main screen shows of areas that it does not know. Each of them keeps its own part up to date, also while the
/// screen is hidden or not there yet.
/// </summary>
public sealed class HudNews : IPlayerState
{
    readonly HashSet<(HudPlace Place, object Activity)> _marks = [];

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

    /// <summary>Something waits for the player in an activity, or no longer does.</summary>
    public void Mark(HudPlace place, object activity, bool isMarked)
    {
        if (isMarked)
            _marks.Add((place, activity));
        else
            _marks.Remove((place, activity));
        IsDailyMarked = IsMarked(HudPlace.Daily);
        IsPetDrawMarked = IsMarked(HudPlace.PetDraw);
        IsHubMarked = IsPetDrawMarked || IsMarked(HudPlace.Hub);
    }

    /// <summary>Has the main screen look again at what others keep.</summary>
    public void Tell() => Changed?.Invoke();

    bool IsMarked(HudPlace place) => _marks.Any(mark => mark.Place == place);

    void Take<T>(ref T field, T value)
    {
        if (EqualityComparer<T>.Default.Equals(field, value))
            return;
        field = value;
        Changed?.Invoke();
    }
}
