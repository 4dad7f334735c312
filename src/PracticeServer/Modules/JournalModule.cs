namespace PracticeServer.Modules;

/// <summary>The game manual, whose entries open with levels and with stories that the player has seen.</summary>
sealed class JournalModule : Module
{
    [Passing]
    sealed class Reader
    {
        /// <summary>The entries that his client knows of; null before it has asked.</summary>
        public List<int>? Known;
    }

    public JournalDto getJournals(Player player)
    {
        var known = player.Part(static () => new Reader()).Known = [.. Open(player)];
        return new JournalDto { journals = known };
    }

    protected internal override void Start() => Server.Every(TimeSpan.FromSeconds(5), () =>
    {
        foreach (var player in Server.Players.Where(static player => player.Client is not null))
            if (player.Part(static () => new Reader()).Known is { } known && Open(player).Except(known).ToList() is [_, ..] found)
            {
                known.AddRange(found);
                Server.Push(new JournalNotify { journalId = found }, player);
            }
    });

    IEnumerable<int> Open(Player player) => Tables.All<Journal>().Where(entry => entry.type switch
    {
        Journal.JournalTypesEnum_Grade => player.Record.grade >= entry.param,
        Journal.JournalTypesEnum_Plot => player.Record.playerPlots.Contains(entry.param),
        _ => false,
    }).Select(static entry => entry.id);
}
