using System.Numerics;
using Side = Game.Battle.MonsterController.MonsterSide;

namespace Game.Battle;

/// <summary>Everybody on a battle's stage: the fighters of both sides, and the players behind them.</summary>
public sealed class BattleUnits(BattleController battle)
{
    const float Row = 2.8f, BenchStep = 4.2f, SmallStage = 0.6f;

    /// <summary>A side is badly hurt when this share of its health is left.</summary>
    const double Serious = 0.2;

    readonly List<MonsterController> _monsters = [];
    readonly List<BattleHero> _heroes = [];

    /// <summary>From the middle of the stage to each row.</summary>
    float _distance;

    /// <summary>Puts one side on the stage. When all who should stand in front are dead, those behind them do.</summary>
    public void CreateMonsters(List<SoldierDto> strikers, List<SoldierDto> backups, Side side, float distance)
    {
        if (strikers.Count == 0)
            return;
        _distance = distance;
        var (angle, z) = side == Side.Enemy ? (180f, Row) : (0f, -Row);
        if (strikers.TrueForAll(static soldier => soldier.dead) && backups.Count > 0)
            (strikers, backups) = (backups, strikers);
        foreach (var soldier in strikers)
            CreateMonster(soldier, angle, Vector3.Zero, side, isStriker: true);
        BattlePositionCalculator.SetMonstersPosition(side, distance, this);
        UpdateBattleHero(side);
        for (var i = 0; i < backups.Count; i++)
            CreateMonster(backups[i], angle, new Vector3(0, 0, 2 * (z - i * BenchStep)), side, isStriker: false);
    }

    /// <summary>A player rides on a great pet that fights alone. Behind any others only the opponent is seen.</summary>
    public void UpdateBattleHero(Side side)
    {
        var mount = GetMonsterList(true, side, true) is [var only] && only.GetUnit() == 3 ? only : null;
        if (side == Side.Player && mount is null)
        {
            if (GetHero(side) is { } near)
            {
                _heroes.Remove(near);
                near.DestroyMe();
            }
            return;
        }
        // He comes with his mount, whose model may still be loading.
        if (mount is { petModelObject: null } || (GetHero(side) ?? CreateHero(side)) is not { } hero)
            return;
        if (mount is null)
        {
            hero.EnableFollowing(false);
            BattlePositionCalculator.SetHeroesPosition(_distance, this);
        }
        else if (mount.GetMountHUD() is { } seat)
        {
            hero.SetFollowTarget(seat);
            hero.EnableFollowing(true);
        }
    }

    /// <summary>Whoever comes up for a pet that is to be struck takes the blow, as at the server.</summary>
    /// <param name="first">Who is to stand in front.</param>
    public void PassThreat(Side side, List<string> first)
    {
        if (GetMonsterList(side, false).Find(unit => unit.buffStateMaps.ContainsKey(Known.Buffer.Threatened) && !first.Contains(unit.GetSoldierID())) is not { } threatened)
            return;
        var row = first.ConvertAll(GetMonsterFromSoldierID).FindAll(static unit => unit is not null && !unit.IsDead());
        if ((row.Find(static unit => !unit!.isStriker) ?? row.FirstOrDefault()) is not { } next)
            return;
        var threat = threatened.buffStateMaps[Known.Buffer.Threatened];
        threatened.RemoveBuff(threat.buffId);
        next.AddBuffState(threat, tip: false);
    }

    /// <summary>A stage for small pets only is smaller.</summary>
    public void ReScaleStage()
    {
        if (Math.Max(BattlePositionCalculator.GetMaxStrikerMonsterShape(this, Side.Player), BattlePositionCalculator.GetMaxStrikerMonsterShape(this, Side.Enemy)) == 1
            && SceneObject.Find("Stage") is { } stage)
            stage.LocalScale = new Vector3(SmallStage);
    }

    /// <summary>Closes the row of a side.</summary>
    public void ResetMonsterPosition(Side side) =>
        BattlePositionCalculator.SetMonstersPosition(side, _distance = BattlePositionCalculator.GetStageDistance(this), this);

    /// <summary>Those of a side, or of both for None, in the order in which they came.</summary>
    public List<MonsterController> GetMonsterList(bool isStriker, Side side, bool includeDead) =>
        _monsters.FindAll(unit => unit.isStriker == isStriker && Counts(unit, side, includeDead));

    /// <inheritdoc cref="GetMonsterList(bool, Side, bool)"/>
    public List<MonsterController> GetMonsterList(Side side, bool includeDead) => _monsters.FindAll(unit => Counts(unit, side, includeDead));

    public MonsterController? GetMonsterFromSoldierID(string? id) => _monsters.Find(unit => unit.IsAlive() && unit.GetSoldierID() == id);

    public BattleHero? GetHero(Side side) => _heroes.Find(hero => hero.IsAlive() && hero.side == side);

    public bool IsTeamSeriousDamage(Side side)
    {
        var strikers = GetMonsterList(true, side, true);
        return strikers.Sum(static unit => (double)unit.GetMaxHP()) is > 0 and var full && strikers.Sum(static unit => (double)unit.GetHP()) / full < Serious;
    }

    public void ShowMonsterSide(Side side, bool visible) => ShowMonsterExcept(side, null, visible);

    /// <summary>Players come and go with their pets, but for the one whose pet is the exception: he may ride it.</summary>
    public void ShowMonsterExcept(Side side, MonsterController? exception, bool visible)
    {
        foreach (var unit in GetMonsterList(true, side, true))
            if (unit != exception)
                unit.ShowObject(visible);
        foreach (var hero in _heroes)
            if (hero.IsAlive() && (side == Side.None || hero.side == side) && hero.side != exception?.side)
                hero.Node.Active = visible;
    }

    /// <summary>Everybody is seen as he is.</summary>
    public void OpaqueAllMonsters() => GetMonsterList(true, Side.None, true).ForEach(static unit => unit.ResetorePetRenderStat());

    /// <summary>What has risen over everybody in the last action counts no more.</summary>
    public void ResetPetMessageState() => _monsters.ForEach(static unit => unit.ClearMessageEffect());

    /// <summary>Nobody stands there any more.</summary>
    public void Clear()
    {
        foreach (var unit in _monsters)
            if (unit.IsAlive())
                unit.DestroyMe();
        foreach (var hero in _heroes)
            if (hero.IsAlive())
                hero.DestroyMe();
        _monsters.Clear();
        _heroes.Clear();
    }

    static bool Counts(MonsterController unit, Side side, bool includeDead) =>
        unit.IsAlive() && (side == Side.None || unit.side == side) && (includeDead || !unit.IsDead());

    void CreateMonster(SoldierDto soldier, float angle, Vector3 place, Side side, bool isStriker)
    {
        var node = battle.Node.AddChild("Monster");
        (node.LocalAngles, node.LocalPosition) = (new Vector3(0, angle, 0), place);
        var unit = node.Add<MonsterController>();
        _monsters.Add(unit);
        unit.InitMonster(soldier, side, isStriker, battle);
    }

    BattleHero? CreateHero(Side side)
    {
        if ((side == Side.Player ? battle.gameVideo.AContingent : battle.gameVideo.BContingent)?.style is not { Length: > 0 } style)
            return null;
        var node = battle.Node.AddChild("BattleHero_" + style);
        node.LocalAngles = new Vector3(0, side == Side.Enemy ? 180 : 0, 0);
        var hero = node.Add<BattleHero>();
        _heroes.Add(hero);
        hero.InitHero(style, side);
        return hero;
    }
}
