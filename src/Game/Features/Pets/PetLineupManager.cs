using Game.Model;
using Game.Net;

namespace Game.Features.Pets;

/// <summary>
/// Sends the line-up to the server as one text and takes it into the player's record when the server agrees: two lines
/// with the pets' ids at their places, "a:b:c,d:e:f".
/// </summary>
public sealed class PetLineupManager : IPlayerState
{
    const char BetweenLines = ',', BetweenPlaces = ':';

    /// <summary>The line-up that the server has yet to answer; the player's record follows with the answer.</summary>
    string? _underway;

    public static PetLineupManager Instance => Lifetime.Get<PetLineupManager>();

    public event Action? onPetLineupUpdateSuccessed;

    public bool IsWaiting => _underway is not null;

    static LineupDto Record
    {
        get
        {
            if (PlayerModel.Instance.getLineupDto() is null)
                PlayerModel.Instance.ResetPlayerLineupDto(new LineupDto { first = [], bench = [] });
            return PlayerModel.Instance.getLineupDto()!;
        }
    }

    public static string TextOf(PetLineupModel first, PetLineupModel bench) => $"{first}{BetweenLines}{bench}";

    /// <param name="lockRequest">The player waits for the answer.</param>
    /// <returns>False when there is nothing to send.</returns>
    public bool RequestLineupUpdate(string lineupInfo, bool lockRequest) => Send(lineupInfo, lockRequest, tells: true);

    /// <summary>The same without telling anybody how it went.</summary>
    public bool RequestLineupUpdateWithoutCallback(string lineupInfo, bool lockRequest) => Send(lineupInfo, lockRequest, tells: false);

    public bool LineupIsChanged(string newLineup)
    {
        var known = _underway ?? TextOf(Record);
        return known != newLineup;
    }

    bool Send(string lineup, bool locks, bool tells)
    {
        if (!LineupIsChanged(lineup))
            return false;
        _underway = lineup;
        ServiceRequestAction.requestServer(
            PetService.lineupUpdate(lineup), locks ? "request ... " : "",
            done: _ =>
            {
                End(lineup);
                Take(lineup);
                if (tells)
                    onPetLineupUpdateSuccessed?.Invoke();
            },
            ended: () => End(lineup),
            refused: static error =>
            {
                if (error is not NoAnswer)
                    TipManager.ShowError(error);
            });
        return true;
    }

    void End(string lineup)
    {
        if (_underway == lineup)
            _underway = null;
    }

    /// <summary>Pets that have left the cage meanwhile are left out.</summary>
    static void Take(string lineup)
    {
        var lines = lineup.Split(BetweenLines);
        PlayerModel.Instance.ResetPlayerLineupDto(new LineupDto { first = PetsIn(lines[0]), bench = PetsIn(lines[1]) });

        static List<LineupPetDto> PetsIn(string line) =>
        [
            .. from place in line.Split(BetweenPlaces).Index()
               let pet = PetCageModel.Instance.GetPetDto(place.Item)
               where pet is not null
               select new LineupPetDto { position = place.Index, petDto = pet },
        ];
    }

    static string TextOf(LineupDto lineup) => TextOf(lineup.first) + BetweenLines + TextOf(lineup.bench);

    static string TextOf(List<LineupPetDto> line)
    {
        var ids = new string[LineupEntries.Room];
        foreach (var entry in line)
            if (entry.position >= 0 && entry.position < ids.Length)
                ids[entry.position] = entry.petDto?.id ?? "";
        return string.Join(BetweenPlaces, ids);
    }
}
