namespace PracticeServer.Modules;

/// <content>Who takes the places of pets that have left the line-up for good.</content>
sealed partial class PetModule
{
    /// <summary>
    /// The best of the bench and the newcomer fight, and the best of the others wait. Where nobody is missed only the newcomer looks
    /// for a place.
    /// </summary>
    /// <param name="gone">They are no longer in the cage.</param>
    /// <param name="heir">The one of them that the newcomer still is, if any: it stays where that one stood.</param>
    /// <returns>Who has a new place.</returns>
    List<SimpleLineupPetDto> TakePlaces(Player player, PetDto[] gone, PetDto? heir, PetDto newcomer)
    {
        var lineup = player.Record.lineupDto!;
        var before = PlacesOf(lineup);
        if (!Array.Exists(gone, pet => before.ContainsKey(pet.id)))
            return PutInLineup(player, newcomer);
        foreach (var line in (ReadOnlySpan<List<LineupPetDto>>)[lineup.first, lineup.bench])
        {
            if (line.Find(place => place.petDto!.id == heir?.id) is { } own)
                (own.petDto, own.aiId) = (newcomer, newcomer.aiId);
            line.RemoveAll(place => Array.Exists(gone, pet => pet.id == place.petDto!.id));
        }
        foreach (var waiting in BestOf(lineup.bench.Select(static place => place.petDto!).Append(newcomer)))
            if (!lineup.first.Exists(place => place.petDto == waiting) && Units(lineup.first) + SizeOf(waiting) <= LineLength)
            {
                lineup.bench.RemoveAll(place => place.petDto == waiting);
                PutInLineup(player, waiting);
            }
        if (!PlacesOf(lineup).ContainsKey(newcomer.id) && PutInLineup(player, newcomer).Count == 0
            && PowerOf(newcomer) > lineup.bench.Sum(place => PowerOf(place.petDto!)))
        {
            lineup.bench.Clear();
            PutInLineup(player, newcomer);
        }
        foreach (var idle in BestOf(Cage(player).pets))
            if (!PlacesOf(lineup).ContainsKey(idle.id))
                PutInLineup(player, idle);

        var now = PlacesOf(lineup);
        return [.. now.Where(place => !before.Contains(place)).Select(place => new SimpleLineupPetDto
        {
            id = place.Key,
            position = place.Value.Position,
            aiId = Find(player, place.Key).aiId,
            first = place.Value.IsFirst,
        })];
    }

    static Dictionary<string, (int Position, bool IsFirst)> PlacesOf(LineupDto lineup) =>
        lineup.first.Select(static place => (place, IsFirst: true)).Concat(lineup.bench.Select(static place => (place, IsFirst: false)))
            .ToDictionary(static entry => entry.place.petDto!.id, static entry => (entry.place.position, entry.IsFirst));
}
