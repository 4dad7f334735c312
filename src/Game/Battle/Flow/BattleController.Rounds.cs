namespace Game.Battle;

/// <content>What happens when a round has been played.</content>
public sealed partial class BattleController
{
    readonly List<int> _diedMonsters = [];
    BattleCommand.Command _result = BattleCommand.Command.BATTLE_DRAW;
    string _gameVideoTips = "";

    /// <summary>The enemies who have come to take the place of fallen ones, row by row.</summary>
    int _currentSeat;

    /// <summary>The last action that was there has been played.</summary>
    public void CheckGameState()
    {
        GameDebuger.Log("CheckGameState " + battleState);
        if (isGameOver && battleState != BattleSceneStat.GAME_OVER)
        {
            EndGame();
            return;
        }
        BackupPetComingOut();
        if (!battleSwitchPetEffect.IsRunning)
            CheckNextRound();
    }

    /// <summary>The next round that is there, or the next commands.</summary>
    public void CheckNextRound()
    {
        UpdateBuffState();
        GameDebuger.Log("CheckNextRound");
        battleNetworkHandler?.instController?.CheckNextRound();
    }

    public void AddDieMonster(MonsterController mc)
    {
        if (_diedMonsters.Contains(mc.GetMonsterId()))
            return;
        _diedMonsters.Add(mc.GetMonsterId());
        PetHealthControl.ControllerBar(mc, this, 0, 0);
    }

    /// <summary>What the battle's place has to say now.</summary>
    public void JudgePveTollgate()
    {
        foreach (var told in BattleManager.TollgateOf(gameVideo)?.tollgateEvents?.pveEvents ?? [])
            if (told.condId switch
            {
                TollgateEvent.CondType_GameReady => battleRound == 0,
                TollgateEvent.CondType_GameRound => told.condRound == battleRound,
                TollgateEvent.CondType_GameSoldierDead => _diedMonsters.Contains(told.condMonsterId),
                TollgateEvent.CondType_GameEnd => isGameOver,
                _ => false,
            })
                Tell(told);
        _diedMonsters.Clear();
    }

    /// <summary>Brings those into the field whom the coming actions name.</summary>
    /// <returns>True when somebody had to come.</returns>
    public bool CheckBattleMonsterIds(List<string> ids)
    {
        return Bring(Own) | Bring(Enemy);

        bool Bring(MonsterController.MonsterSide side)
        {
            var named = ids.FindAll(id => GetMonsterFromSoldierID(id)?.side == side);
            if (named.TrueForAll(id => GetMonsterFromSoldierID(id)!.isStriker))
                return false;
            SwitchPet(side, named, [.. GetMonsterList(side, true).Select(static unit => unit.GetSoldierID()).Except(named)]);
            return true;
        }
    }

    /// <returns>True when others stand in the enemy's field than these.</returns>
    public bool CheckEnemyBattleMonsterIds(List<string> enemyFirst) =>
        GetMonsterList(true, Enemy, true) is var strikers
        && (strikers.Count != enemyFirst.Count || strikers.Exists(unit => !enemyFirst.Contains(unit.GetSoldierID())));

    void EndGame()
    {
        GameDebuger.Log("Game Over");
        SetBattleStat(BattleSceneStat.GAME_OVER);
        ResetPetState();
        _result = string.IsNullOrEmpty(winId) ? BattleCommand.Command.BATTLE_DRAW
            : winId == PlayerModel.Instance.GetPlayerId() ? BattleCommand.Command.BATTLE_WIN
            : BattleCommand.Command.BATTLE_LOST;
        if (_result == BattleCommand.Command.BATTLE_WIN)
            GetMonsterList(true, Own, false).ForEach(static unit => unit.PlayWinAnimation());
        else if (_result == BattleCommand.Command.BATTLE_LOST)
            heroPortrait?.PlayCrouchAnimation();
        battleCommand.AddCommand(_result);
        if (_result != BattleCommand.Command.BATTLE_DRAW)
        {
            ShowMonsterSide(Enemy, false);
            SwitchCamera(GetWinCamera(), null);
        }
        if (BattleManager.TollgateOf(gameVideo) is { } place && _result != BattleCommand.Command.BATTLE_DRAW)
            UmengAnalyticsHelper.onEvent(I18nMessagesManager.gettext(_result == BattleCommand.Command.BATTLE_WIN ? "关卡胜利_" : "关卡失败_") + place.id);
        HideAllPanel(false, false, false, false);
        JudgePveTollgate();
    }

    /// <summary>Where a row has fallen, those behind it come out; otherwise the rows close up.</summary>
    void BackupPetComingOut()
    {
        if (IsAllStrikersDead(Own))
            MakeSwitchPetEffect(Own);
        else
            ResetMonsterPosition(Own);
        if (IsAllStrikersDead(Enemy))
        {
            _currentSeat++;
            MakeSwitchPetEffect(Enemy);
            EnemyPets?.setData(GetMonsterList(true, Enemy, true));
        }
        else
            ResetMonsterPosition(Enemy);
    }

    void MakeSwitchPetEffect(MonsterController.MonsterSide side)
    {
        var (strikers, bench) = (GetMonsterList(true, side, true), GetMonsterList(false, side, true));
        var coming = bench.FindAll(unit => side == Enemy && unit.monsterData.seat == _currentSeat || unit.monsterData.seat == 0 && !unit.IsDead());
        foreach (var unit in coming)
            unit.isStriker = true;
        foreach (var unit in strikers)
            unit.isStriker = false;
        if (side == Own)
            SwapLineups(strikers, bench);
        battleSwitchPetEffect.Run(coming, strikers, side, finished =>
        {
            OnSwitchPetEffectFinish(finished);
            // Both rows may have fallen at once.
            if (!battleSwitchPetEffect.IsRunning)
                CheckNextRound();
        });
    }

    static void SwapLineups(List<MonsterController> strikers, List<MonsterController> bench)
    {
        var lineup = BattleChangeModel.instance;
        (lineup.firstLineUpList, lineup.secondLineUpList) = lineup.firstLineUpList is null
            ? (PetsOf(bench), PetsOf(strikers))
            : (lineup.secondLineUpList, lineup.firstLineUpList);

        static List<LineupPetDto> PetsOf(List<MonsterController> units) =>
            [.. units.Select(static unit => PlayerModel.Instance.GetLineupPetDto(unit.GetSoldierID())).OfType<LineupPetDto>()];
    }

    internal void ResetMonsterPosition(MonsterController.MonsterSide side) =>
        BattlePositionCalculator.SetMonstersPosition(side, _monsterDistance = BattlePositionCalculator.GetStageDistance(this), this);

    /// <summary>A round of every buff is over.</summary>
    void UpdateBuffState()
    {
        foreach (var unit in GetMonsterList(Own, true))
            unit.battleTargetSelector = null;
        foreach (var unit in GetMonsterList(true, Both, true))
        {
            unit.UpdateBuffState();
            EnemyPets?.HidePetBuff(unit);
            if (unit.side == Own)
                PetHealthControl.ControllerBar(unit, this, 0, 0);
        }
    }

    void Tell(TollgateEvent told)
    {
        if (string.IsNullOrEmpty(told.strParam))
            return;
        if (told.evtId == TollgateEvent.EventType_Tips)
            Describing?.SetText(told.strParam, isAIManagement);
        else if (told.condId != TollgateEvent.CondType_GameEnd)
            TipManager.AddGreenTip(told.strParam);
        else if (told.evtId switch
        {
            TollgateEvent.EventType_GameFailOut => _result == BattleCommand.Command.BATTLE_LOST,
            TollgateEvent.EventType_GameWinBuffGold or TollgateEvent.EventType_GameWinBuffMoveSpeed => _result == BattleCommand.Command.BATTLE_WIN,
            _ => true,
        })
            _gameVideoTips = told.strParam;
    }
}
