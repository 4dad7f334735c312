using Game.Model;

namespace Game.Battle;

/// <summary>The line-up in force in the current battle.</summary>
public sealed class BattleChangeModel
{
    public static BattleChangeModel instance => Lifetime.Get<BattleChangeModel>();

    /// <summary>The pets in the field; null while nobody has looked for them.</summary>
    public List<LineupPetDto>? firstLineUpList { get; set; }

    /// <summary>Those who wait behind.</summary>
    public List<LineupPetDto>? secondLineUpList { get; set; }

    /// <summary>The pets of the last exchange that the server has accepted.</summary>
    public List<string> firstPetIdList { get; private set; } = [];

    public List<string> benchPetIdList { get; private set; } = [];

    /// <param name="first">The ids of the pets in the field.</param>
    /// <param name="bench">Of those behind it, where a row that has fallen comes last.</param>
    public void SetRows(IEnumerable<string> first, IEnumerable<string> bench)
    {
        var (field, behind, room) = (LineupOf(first), LineupOf(bench), LineupEntries.Room);
        // Beside a fallen row there may be no room for those of the next one who had fallen before it came out: they are counted to it.
        var left = behind.FindLastIndex(pet => (room -= pet.Volume) < 0) + 1;
        (firstLineUpList, secondLineUpList) = (Number([.. field, .. behind[..left]]), Number(behind[left..]));
    }

    public void Clear() => firstLineUpList = secondLineUpList = null;

    /// <param name="lineupInfo">Both rows, joined by ",", their pets by ":"; an empty place has no pet.</param>
    public void SetLineupInfoToList(string lineupInfo)
    {
        var rows = lineupInfo.Split(',');
        firstPetIdList = PetsOf(rows[0]);
        benchPetIdList = rows.Length > 1 ? PetsOf(rows[1]) : [];
    }

    static List<LineupPetDto> LineupOf(IEnumerable<string> row) => [.. row.Select(PlayerModel.Instance.GetLineupPetDto).OfType<LineupPetDto>()];

    static List<LineupPetDto> Number(List<LineupPetDto> row) =>
        [.. row.Select(static (pet, position) => new LineupPetDto { petDto = pet.Pet, aiId = pet.Ai, position = position })];

    static List<string> PetsOf(string row) => [.. row.Split(':', StringSplitOptions.RemoveEmptyEntries)];
}
