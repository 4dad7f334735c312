namespace Game.Model;

/// <content>The pets that go into battle: those who fight first and those on the bench.</content>
public sealed partial class PlayerModel
{
    public LineupDto? getLineupDto() => GetPlayer().lineupDto;

    public void ResetPlayerLineupDto(LineupDto lineDto)
    {
        GetPlayer().lineupDto = lineDto;
        OnLineupUpdate?.Invoke();
    }

    /// <summary>Shows a pet where the server has put it, be it new in the line-up or not.</summary>
    public void addLineupPet(SimpleLineupPetDto dto)
    {
        RemovePetInfo(dto.id);
        (dto.first ? Lineup.first : Lineup.bench).Add(new LineupPetDto { petDto = new PetDto { id = dto.id }, position = dto.position, aiId = dto.aiId });
        OnLineupUpdate?.Invoke();
    }

    /// <summary>The cage has come anew: pets that it doesn't hold are left out, and the others may have grown.</summary>
    public void DropLostPets()
    {
        Lineup.first.RemoveAll(IsLost);
        Lineup.bench.RemoveAll(IsLost);
        OnLineupUpdate?.Invoke();

        bool IsLost(LineupPetDto entry) => entry.petDto is not { } pet || GetPetDto(pet.id) is null;
    }

    public void RemovePetInfo(string petId)
    {
        if (!Remove(Lineup.first, petId))
            Remove(Lineup.bench, petId);
    }

    public PetDto? GetPetDto(string petId) => PetCageModel.Instance.GetPetDto(petId);

    public PetDto? GetPetDtoInBattleLine(string petId) => GetLineupPetDto(petId)?.Pet;

    public LineupPetDto? GetLineupPetDto(string petId) => Find(Lineup.first, petId) ?? Find(Lineup.bench, petId);

    public bool isPetInBattleLine(string petId) => GetLineupPetDto(petId) is not null;

    public bool isPetInBattleLineFirst(string petId) => Find(Lineup.first, petId) is not null;

    public bool isPetInBattleLineBench(string petId) => Find(Lineup.bench, petId) is not null;

    /// <summary>Experience is of no use to any pet in the first row: their bars are full.</summary>
    public bool HasFullGrownRow => Lineup.first.TrueForAll(static entry => entry.Pet is { } pet && PetExperience.GetPetRoom(pet) == 0);

    /// <summary>Shares the experience of a battle: the bench gets a part of it.</summary>
    /// <param name="addPetIds">Pets that have had theirs already.</param>
    public void AddPetExp(int exp, List<string>? addPetIds = null)
    {
        var share = GameRules.GetStaticConfigValue(QVStaticConfigs.BENCH_PET_EXP_FACTOR, 0) / 10000f;
        Feed(Lineup.first, exp);
        Feed(Lineup.bench, (int)(share * exp));

        void Feed(List<LineupPetDto> line, int amount)
        {
            foreach (var entry in line)
                if (entry.petDto is { } pet && addPetIds?.Contains(pet.id) is not true)
                    PetCageModel.Instance.AddPetExp(pet.id, amount);
        }
    }

    LineupDto Lineup => GetPlayer().lineupDto ??= new LineupDto { first = [], bench = [] };

    static LineupPetDto? Find(List<LineupPetDto> line, string petId)
    {
        foreach (var entry in line)
            if (entry.petDto?.id == petId)
                return entry;
        return null;
    }

    static bool Remove(List<LineupPetDto> line, string petId) => Find(line, petId) is { } entry && line.Remove(entry);
}
