using System.Numerics;

namespace Game.Battle;

/// <summary>
/// Where everybody stands on the battle's stage: the player's pets in a row before its centre, the enemies in a row behind
/// it, and the larger they are, the farther apart.
/// </summary>
public static class BattlePositionCalculator
{
    /// <summary>How large the pets of one row may be together.</summary>
    public const int MaxBattleUnit = 6;

    const int Small = 1, Medium = 2, Large = 3;

    /// <summary>Metres of a step in which distances are given.</summary>
    const float UnitScale = 0.07f;

    /// <summary>The outer pets of three stand back a little.</summary>
    const float Outer = 7 * UnitScale;

    /// <summary>Where a large pet keeps the rows this far apart, and the camera far away, small ones are so much larger.</summary>
    const float Far = 5, LargerFarAway = 1.3f;

    /// <summary>How far from the centre each row stands.</summary>
    public static float CalculateMonsterDistance(int playerMaxUnit, int enemyMaxUnit, int playerMaxDistance, int enemyMaxDistance)
    {
        var gap = (playerMaxUnit, enemyMaxUnit) switch
        {
            (Small, Small) => 30,
            (Medium, not Large) or (not Large, Medium) => 40,
            (Large, not Large) or (not Large, Large) => 80,
            _ => 90,
        };
        return (playerMaxDistance + enemyMaxDistance + gap) * UnitScale;
    }

    /// <summary>The size of the largest pet that a side has in the field, 1 when it has none.</summary>
    public static int GetMaxStrikerMonsterShape(BattleUnits units, MonsterController.MonsterSide side) =>
        Math.Max(Small, Strikers(units, side).Select(static unit => unit.GetUnit()).DefaultIfEmpty().Max());

    public static int GetMaxDistance(BattleUnits units, MonsterController.MonsterSide side) =>
        Strikers(units, side).Select(static unit => unit.monsterData.pet?.distance ?? 0).DefaultIfEmpty().Max();

    public static float GetStageDistance(BattleUnits units) => CalculateMonsterDistance(
        GetMaxStrikerMonsterShape(units, MonsterController.MonsterSide.Player), GetMaxStrikerMonsterShape(units, MonsterController.MonsterSide.Enemy),
        GetMaxDistance(units, MonsterController.MonsterSide.Player), GetMaxDistance(units, MonsterController.MonsterSide.Enemy));

    /// <summary>The middle of a side's row, for effects that cover all of it.</summary>
    public static Vector3 GetZonePosition(MonsterController.MonsterSide side, BattleUnits units) => new(0, 0, Depth(side, GetStageDistance(units)));

    /// <summary>Puts the pets that a side has in the field into their row.</summary>
    public static void SetMonstersPosition(MonsterController.MonsterSide side, float distance, BattleUnits units)
    {
        var strikers = Strikers(units, side);
        // The player looks along the rows. The first enemy is the one whom the fight is about: unless he would hide the others, he stands in front.
        if (side == MonsterController.MonsterSide.Enemy && strikers is [var first, .., var last] && first.GetUnit() <= last.GetUnit())
            strikers.Reverse();
        var places = PlacesOf([.. strikers.Select(static unit => unit.GetUnit())]);
        for (var i = 0; i < strikers.Count; i++)
        {
            var back = strikers.Count == 3 && i != 1 ? Outer : 0;
            strikers[i].Node.LocalScale = new Vector3(distance > Far && strikers[i].GetUnit() == Small ? LargerFarAway : 1);
            strikers[i].Node.Position = strikers[i].originPosition = new Vector3(places[i], 0, Depth(side, distance + back));
        }
    }

    /// <summary>Puts the players themselves behind their pets, unless they ride.</summary>
    public static void SetHeroesPosition(float distance, BattleUnits units)
    {
        foreach (var side in (ReadOnlySpan<MonsterController.MonsterSide>)[MonsterController.MonsterSide.Player, MonsterController.MonsterSide.Enemy])
            if (units.GetHero(side) is { Rides: false } hero)
                hero.Node.Position = GetMaxStrikerMonsterShape(units, side) == Small
                    ? new Vector3(0, 1, Depth(side, distance + 1))
                    : new Vector3(0, 4, Depth(side, distance + 3.5f));
    }

    /// <summary>From left to right, each next to the other and all of them around the middle.</summary>
    internal static float[] PlacesOf(int[] units)
    {
        var places = new float[units.Length];
        for (var i = 1; i < units.Length; i++)
            places[i] = places[i - 1] + (WidthOf(units[i - 1]) + WidthOf(units[i])) / 2;
        var middle = places is [.., var last] ? last / 2 : 0;
        return Array.ConvertAll(places, place => place - middle);
    }

    static List<MonsterController> Strikers(BattleUnits units, MonsterController.MonsterSide side) => units.GetMonsterList(true, side, true);

    static float Depth(MonsterController.MonsterSide side, float distance) => side == MonsterController.MonsterSide.Player ? -distance : distance;

    static float WidthOf(int unit) => unit switch { Medium => 4.2f, Large => 8.4f, _ => 2.1f };
}
