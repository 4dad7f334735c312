using Game.Model;
using Phase = Game.Battle.BattleController.BattleSceneStat;
using Side = Game.Battle.MonsterController.MonsterSide;

namespace Game.Battle;

/// <summary>Who stands in the field and who behind it: by the player's wish, by the enemy's, and when a row has fallen.</summary>
public sealed class BattleLineups : BattlePart
{
    const int LeastSwitchTime = 3;

    /// <summary>The enemies who have come to take the place of fallen ones, row by row.</summary>
    int _currentSeat;

    /// <summary>Somebody is still on his way.</summary>
    public bool AreChanging => Effect.IsRunning;

    BattleSwitchPetEffect Effect => field ??= Node.Get<BattleSwitchPetEffect>()!;

    public void ReplacePet()
    {
        if (!Battle.IsChoosing)
            return;
        if (Panels.Countdown is { Node.Active: true } countdown && countdown.GetSeconds() <= LeastSwitchTime)
            TipManager.AddRedTip(I18nMessagesManager.gettext("回合剩余时间不足，不能换宠"));
        else
        {
            BattleAnalytics.TellDeed("点击换宠");
            BattleManager.Instance.TellExchangeWanted();
        }
    }

    /// <summary>
    /// Whether one of the player's pets in the field and one behind it have room in each other's rows. Nothing in this client
    /// asks: the player places all of them at once.
    /// </summary>
    public bool CanSwitchPet(MonsterController? mc1, MonsterController? mc2)
    {
        if (mc1 is not { side: Side.Player } || mc2 is not { side: Side.Player } || mc1.isStriker == mc2.isStriker)
            return false;
        var growth = mc1.isStriker ? mc2.GetUnit() - mc1.GetUnit() : mc1.GetUnit() - mc2.GetUnit();
        return HasRoom(isStriker: true, growth) && HasRoom(isStriker: false, -growth);

        bool HasRoom(bool isStriker, int growth) =>
            Units.GetMonsterList(isStriker, Side.Player, true).Sum(static unit => unit.GetUnit()) + growth <= BattlePositionCalculator.MaxBattleUnit;
    }

    /// <summary>The player has chosen who is to stand in front; nothing is sent when they do already.</summary>
    public void SendSwitchPetRequest(List<LineupPetDto> first, List<LineupPetDto> second, string commands)
    {
        if (!Battle.IsChoosing || Stand(first, isStriker: true) && Stand(second, isStriker: false))
            return;
        Battle.SetBattleStat(Phase.ON_PET_SWITCH);
        Battle.battleNetworkHandler?.RequestReplacePet(first, second, commands);
    }

    /// <summary>The server allows the change.</summary>
    public void OnSwitchPetSuccess() => SwitchPet(Side.Player, BattleChangeModel.instance.firstPetIdList, BattleChangeModel.instance.benchPetIdList);

    /// <summary>Shows how a player has placed his pets, as the server tells it, unless they stand there already.</summary>
    public void Follow(ShortContingentDto change) => Follow(change.playerId, IdsOf(change.first), IdsOf(change.benchs.FirstOrDefault()));

    /// <inheritdoc cref="Follow(ShortContingentDto)"/>
    public void Follow(string player, List<string> first, List<string> bench)
    {
        var side = player == Battle.gameVideo.AContingent?.playerId ? Side.Player : Side.Enemy;
        if (!CheckEnemyBattleMonsterIds(first, side))
            return;
        if (player == PlayerModel.Instance.GetPlayerId())
            BattleChangeModel.instance.SetRows(first, bench);
        if (Battle.IsChoosing)
            Battle.SetBattleStat(Phase.ON_PET_SWITCH);
        SwitchPet(side, first, bench);
    }

    /// <summary>Some of a side go to the front, and some behind it.</summary>
    public void SwitchPet(Side side, List<string> first, List<string> bench)
    {
        Units.PassThreat(side, first);
        var vanish = Units.GetMonsterList(true, side, true);
        var display = Place(first, bench);
        Battle.Orders.ResetPetState();
        Effect.Run(display, vanish, side, OnSwitchPetEffectFinish);
        if (side == Side.Enemy)
            Panels.ShowEnemies();
    }

    /// <summary>Brings those into the field whom the coming actions name.</summary>
    public void CheckBattleMonsterIds(List<string> ids)
    {
        foreach (var side in (ReadOnlySpan<Side>)[Side.Player, Side.Enemy])
        {
            var named = ids.FindAll(id => Units.GetMonsterFromSoldierID(id)?.side == side);
            if (named.Exists(id => !Units.GetMonsterFromSoldierID(id)!.isStriker))
                SwitchPet(side, named, [.. Units.GetMonsterList(side, true).Select(static unit => unit.GetSoldierID()).Except(named)]);
        }
    }

    /// <param name="side">The player's own one when he only looks on.</param>
    /// <returns>True when others stand in the enemy's field than these.</returns>
    public bool CheckEnemyBattleMonsterIds(List<string> enemyFirst, Side side)
    {
        var strikers = Units.GetMonsterList(true, side, true);
        return strikers.Count != enemyFirst.Count || strikers.Exists(unit => !enemyFirst.Contains(unit.GetSoldierID()));
    }

    /// <summary>Where a row has fallen, those behind it come out; otherwise the rows close up.</summary>
    public void BackupPetComingOut()
    {
        if (HasFallen(Side.Player))
            MakeSwitchPetEffect(Side.Player);
        else
            Units.ResetMonsterPosition(Side.Player);
        if (HasFallen(Side.Enemy))
        {
            MakeSwitchPetEffect(Side.Enemy);
            Panels.ShowEnemies();
        }
        else
            Units.ResetMonsterPosition(Side.Enemy);
    }

    /// <summary>Lets actions take effect without showing them: who has fallen lies there, and who has come out for him stands.</summary>
    public void Skip(List<GameVideoAction> actions, BattleStateHandler states)
    {
        Side[] sides = [Side.Player, Side.Enemy];
        var before = Array.ConvertAll(sides, side => Units.GetMonsterList(true, side, true));
        foreach (var action in actions)
        {
            foreach (var side in sides)
                if (HasFallen(side) && Units.GetMonsterList(false, side, false).Count > 0)
                    FillRow(side);
            if (action is GameVideoLineupAction { shortContingent: { } change })
                Place(IdsOf(change.first), IdsOf(change.benchs.FirstOrDefault()));
            if (action is GameVideoGeneralAction skill)
                BattleInfoOutput.Write(skill, Battle);
            states.Settle(action.allTargetState);
        }
        foreach (var (side, old) in sides.Zip(before))
        {
            var row = Units.GetMonsterList(true, side, true);
            if (!row.SequenceEqual(old))
                Effect.RunAtOnce(row, old, side);
            foreach (var unit in row)
            {
                PetHealthControl.ControllerBar(unit, Battle, 0, 0);
                unit.Rest();
            }
        }
        Panels.ShowEnemies();
    }

    bool HasFallen(Side side) => Units.GetMonsterList(true, side, false).Count == 0;

    void MakeSwitchPetEffect(Side side)
    {
        var (coming, strikers) = FillRow(side);
        Effect.Run(coming, strikers, side, OnSwitchPetEffectFinish);
    }

    /// <returns>Those in front.</returns>
    List<MonsterController> Place(List<string> first, List<string> bench)
    {
        foreach (var unit in Units.GetMonsterList(Side.None, true))
            unit.isStriker = first.Contains(unit.GetSoldierID()) || unit.isStriker && !bench.Contains(unit.GetSoldierID());
        return Units.GetMonsterList(Side.None, true).FindAll(unit => first.Contains(unit.GetSoldierID()));
    }

    /// <summary>Those behind a row are the row now.</summary>
    (List<MonsterController> Coming, List<MonsterController> Leaving) FillRow(Side side)
    {
        if (side == Side.Enemy)
            _currentSeat++;
        var (strikers, bench) = (Units.GetMonsterList(true, side, true), Units.GetMonsterList(false, side, true));
        var coming = bench.FindAll(unit => side == Side.Enemy && unit.monsterData.seat == _currentSeat || unit.monsterData.seat == 0 && !unit.IsDead());
        foreach (var unit in coming)
            unit.isStriker = true;
        foreach (var unit in strikers)
            unit.isStriker = false;
        if (side == Side.Player)
            BattleChangeModel.instance.SetRows(IdsOf(coming), IdsOf([.. bench.Except(coming), .. strikers]));
        return (coming, strikers);

        static IEnumerable<string> IdsOf(List<MonsterController> row) => row.Select(static unit => unit.GetSoldierID());
    }

    void OnSwitchPetEffectFinish(Side side)
    {
        Units.UpdateBattleHero(side);
        if (side == Side.Player && !Battle.IsAuto)
            foreach (var unit in Units.GetMonsterList(true, Side.Player, true))
            {
                unit.DestroyTargetPrefab();
                if (unit.CanChoose())
                    unit.AddTargetPrefab();
            }
        Battle.battleNetworkHandler?.instController?.CheckNextRound();
    }

    static List<string> IdsOf(ShortRoundSoldierDto? row) => [.. (row?.soldiers ?? []).Select(static soldier => soldier.id)];

    /// <summary>Where the fallen lie makes no difference.</summary>
    bool Stand(List<LineupPetDto> row, bool isStriker) =>
        row.TrueForAll(pet => Units.GetMonsterFromSoldierID(pet.petDto?.id) is { side: Side.Player } unit && (unit.isStriker == isStriker || unit.IsDead()));
}
