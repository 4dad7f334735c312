namespace Game.UI;

/// <summary>The journal of what the player has lived through.</summary>
public static class ProxyJournalModule
{
    const string NAME = "Prefabs/Module/Journal/JournalPrefab";

    public static void Open() => Surroundings.Current.LoadJournal?.Invoke(static () => Screens.OpenFull(NAME));

    public static void Close() => Screens.CloseFull(NAME);
}
