using Side = Game.Battle.MonsterController.MonsterSide;

namespace Game.Battle;

/// <summary>What a battle's place has to say in its course.</summary>
public sealed class PlaceWords(BattleController battle)
{
    readonly List<int> _fallen = [];

    /// <summary>Kept for the report.</summary>
    public string ForReport { get; private set; } = "";

    public void AddDieMonster(int monster) => _fallen.Add(monster);

    /// <summary>Says what fits the moment.</summary>
    public void JudgePveTollgate()
    {
        // It is for who fights.
        if (BattleManager.Instance.isWatchMode())
            return;
        var isOver = battle.battleState == BattleController.BattleSceneStat.GAME_OVER;
        foreach (var told in BattleManager.TollgateOf(battle.gameVideo)?.tollgateEvents?.pveEvents ?? [])
            if (told.condId switch
            {
                // Advice is of no use when no round comes any more, nor is news of those who are left.
                TollgateEvent.CondType_GameReady => battle.battleRound == 0 && !isOver,
                TollgateEvent.CondType_GameRound => told.condRound == battle.battleRound && !isOver && IsThere(told.condMonsterId),
                TollgateEvent.CondType_GameSoldierDead => _fallen.Contains(told.condMonsterId) && !isOver,
                TollgateEvent.CondType_GameEnd => isOver,
                _ => false,
            })
                Tell(told);
        _fallen.Clear();
    }

    /// <summary>Nobody has to beware of an enemy who has fallen, or who has come along. 0 is none of them.</summary>
    bool IsThere(int monster) => monster == 0 || battle.Units.GetMonsterList(Side.Enemy, includeDead: false).Exists(unit => unit.GetMonsterId() == monster);

    void Tell(TollgateEvent told)
    {
        if (string.IsNullOrEmpty(told.strParam))
            return;
        if (told.evtId == TollgateEvent.EventType_Tips)
            battle.Panels.Describing?.SetText(told.strParam, battle.IsLeftToPets);
        else if (told.condId != TollgateEvent.CondType_GameEnd)
            TipManager.AddGreenTip(I18nMessagesManager.gettext(told.strParam));
        else if (told.evtId switch
        {
            TollgateEvent.EventType_GameFailOut => battle.Ending.Outcome == Outcome.Lost,
            TollgateEvent.EventType_GameWinBuffGold or TollgateEvent.EventType_GameWinBuffMoveSpeed => battle.Ending.Outcome == Outcome.Won,
            _ => true,
        })
            ForReport = I18nMessagesManager.gettext(told.strParam);
    }
}
