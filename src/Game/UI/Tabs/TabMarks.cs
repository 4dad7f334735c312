namespace Game.UI;

/// <summary>The red marks of tabs: whoever knows that a tab calls for the player sets the mark by the tab's key.</summary>
public sealed class TabMarks : IPlayerState
{
    readonly HashSet<string> _marked = [];
    Action<string>? _changed;

    static TabMarks Current => Lifetime.Get<TabMarks>();

    /// <summary>Tells the key of the tab.</summary>
    public static event Action<string>? Changed
    {
        add => Current._changed += value;
        remove => Current._changed -= value;
    }

    public static bool IsSet(string tabType) => Current._marked.Contains(tabType);

    public static void Set(string tabType, bool isMarked)
    {
        if (isMarked ? Current._marked.Add(tabType) : Current._marked.Remove(tabType))
            Current._changed?.Invoke(tabType);
    }
}
