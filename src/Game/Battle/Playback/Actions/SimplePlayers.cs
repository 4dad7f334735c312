using Game.Model;
using Game.UI;

namespace Game.Battle;

/// <summary>Shows what an action has done to its targets, without a skill's animation.</summary>
/// <param name="heading">Begins its line in the log.</param>
/// <param name="time">Seconds for the player to see it.</param>
sealed class GameVideoActionPlayer(string heading, float time = 0.5f) : BaseBattleInstPlayer
{
    protected override void DoExcute()
    {
        BattleInfoOutput.Write(heading, Action, Battle);
        States.ApplyAll();
        DelayFinish(time);
    }

    public override void ForceCleanup()
    {
        base.ForceCleanup();
        States.ApplyRest();
        Rest();
    }
}

/// <summary>Has nothing to show but a moment's rest.</summary>
sealed class PausePlayer(float time) : BaseBattleInstPlayer
{
    protected override void DoExcute() => DelayFinish(time);
}

/// <summary>A pet is caught, or gets away.</summary>
sealed class CatchPetResultPlayer : BaseBattleInstPlayer
{
    const float ThrowTime = 4.2f;

    bool _success;

    protected override void DoExcute()
    {
        var throwing = (CheckCatchPetResultAction)Action;
        _success = throwing.result is not null;
        Battle.Catching.SetCatchPetResult(throwing.result);
        Battle.Units.GetMonsterFromSoldierID(throwing.catchSoldierId)?.ShowCatchEffect(_success);
        DelayFinish(ThrowTime);
    }

    protected override void Finish()
    {
        TipManager.AddGreenTip(I18nMessagesManager.gettext(_success ? "捕捉成功" : "捕捉失败"));
        base.Finish();
    }
}

/// <summary>Everybody is at once as the skipped part of the battle leaves him.</summary>
sealed class SkippedActionsPlayer : BaseBattleInstPlayer
{
    protected override void DoExcute()
    {
        Battle.Lineups.Skip(((SkippedActions)Action).Actions, States);
        Finish();
    }
}

/// <summary>Brings those into the field about whom the next actions are.</summary>
sealed class CheckBattleMonsterActionPlayer : BaseBattleInstPlayer
{
    protected override void DoExcute()
    {
        Battle.Lineups.CheckBattleMonsterIds(((CheckBattleMonsterAction)Action).battleIds);
        Finish();
    }
}

/// <summary>A player sends different pets to the front. Whoever has done so himself has seen it, unless he was away.</summary>
sealed class GameVideoLineupActionPlayer : BaseBattleInstPlayer
{
    protected override void DoExcute()
    {
        if (((GameVideoLineupAction)Action).shortContingent is { } change)
            Battle.Lineups.Follow(change);
        Finish();
    }
}

/// <summary>The battle is over: the player gets what he has won.</summary>
sealed class GameReportPlayer : BaseBattleInstPlayer
{
    protected override void DoExcute()
    {
        var report = (GameReport)Action;
        Battle.Ending.SetGameReport(report);
        foreach (var own in report.reports)
            if (own.playerDto?.id == PlayerModel.Instance.GetPlayerId())
                AppUtils.GetItemDtos(own.items, false, own.playerPetIds);
        DelayFinish(1);
    }
}

/// <summary>A prize draw follows the battle.</summary>
sealed class GameDrawPlayer : BaseBattleInstPlayer
{
    protected override void DoExcute()
    {
        Battle.Ending.SetGameDrawAction((DrawAction)Action);
        Finish();
    }
}
