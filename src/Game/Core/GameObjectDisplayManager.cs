namespace Game.Core;

/// <summary>Lets only so many units of a kind show their models at a time; the others wait their turn.</summary>
public sealed class GameObjectDisplayManager
{
    /// <summary>Units of this kind never wait.</summary>
    public const string CHECKERTYPE_NOLIMIT = "nolimit";

    const int Most = 10, MostInLittleMemory = 3;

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
            kind.Waiting.Add(checker);
    }

    /// <summary>Hides a unit, which makes room for the one that has waited longest.</summary>
    public void DeleteShowCommandItem(ShowChecker checker, string checkerType)
    {
        if (!_kinds.TryGetValue(checkerType, out var kind))
            return;
        kind.Waiting.Remove(checker);
        if (!kind.Shown.Remove(checker))
            return;
        checker.HideObj();
        if (kind.Waiting is not [var next, ..])
            return;
        kind.Waiting.RemoveAt(0);
        AddShowCommandItem(next, checkerType);
    }

    sealed class Kind
    {
        public readonly HashSet<ShowChecker> Shown = [];
        public readonly List<ShowChecker> Waiting = [];
    }
}
