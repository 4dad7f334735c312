namespace Game.Core;

/// <summary>Lets only so many units of a kind show their models at a time: those that matter most. The others wait their turn.</summary>
public sealed class GameObjectDisplayManager
{
    /// <summary>Units of this kind never wait.</summary>
    public const string CHECKERTYPE_NOLIMIT = "nolimit";

    const int Most = 10, MostInLittleMemory = 3;

    /// <summary>Or two who walk side by side would take turns.</summary>
    const float ClearlyMore = 3;

    readonly Dictionary<string, Kind> _kinds = [];

    public static GameObjectDisplayManager Instance => Lifetime.Get<GameObjectDisplayManager>();

    public int MAX_SHOW_NUMBER { get; private set; } = Most;

    public void Setup(bool lowMemory) => MAX_SHOW_NUMBER = lowMemory ? MostInLittleMemory : Most;

    public void AddShowCommandItem(ShowChecker checker, string checkerType)
    {
        if (!_kinds.TryGetValue(checkerType, out var kind))
            _kinds.Add(checkerType, kind = new Kind());
        if (kind.Shown.Contains(checker) || kind.Waiting.Contains(checker))
            return;
        if (kind.Shown.Count < MAX_SHOW_NUMBER || checkerType == CHECKERTYPE_NOLIMIT)
        {
            kind.Shown.Add(checker);
            checker.ShowObj();
        }
        else
        {
            kind.Waiting.Add(checker);
            Reconsider(checkerType);
        }
    }

    /// <summary>Who matters clearly more than one that is shown takes its place.</summary>
    public void Reconsider(string checkerType)
    {
        if (!_kinds.TryGetValue(checkerType, out var kind) || kind.Waiting.MinBy(static checker => checker.Rank) is not { } next
            || kind.Shown.MaxBy(static checker => checker.Rank) is not { } last || last.Rank - next.Rank < ClearlyMore)
            return;
        kind.Shown.Remove(last);
        kind.Waiting.Remove(next);
        kind.Waiting.Add(last);
        last.HideObj();
        kind.Shown.Add(next);
        next.ShowObj();
    }

    /// <summary>Hides a unit, which makes room for the next one: of equals it is the one that has waited longest.</summary>
    public void DeleteShowCommandItem(ShowChecker checker, string checkerType)
    {
        if (!_kinds.TryGetValue(checkerType, out var kind))
            return;
        kind.Waiting.Remove(checker);
        if (!kind.Shown.Remove(checker))
            return;
        checker.HideObj();
        if (kind.Waiting.MinBy(static waiting => waiting.Rank) is not { } next)
            return;
        kind.Waiting.Remove(next);
        AddShowCommandItem(next, checkerType);
    }

    sealed class Kind
    {
        public readonly HashSet<ShowChecker> Shown = [];
        public readonly List<ShowChecker> Waiting = [];
    }
}
