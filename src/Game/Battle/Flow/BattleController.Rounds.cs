using Game.Assets;
using Game.Net;
using Side = Game.Battle.MonsterController.MonsterSide;

namespace Game.Battle;

/// <content>A round, from the moment when it is asked for to the next one or the end.</content>
public sealed partial class BattleController
{
    /// <summary>Real seconds for which a round waits for the clips of its fighters.</summary>
    const double PreloadPatience = 6;

    /// <summary>
    /// Seconds without a round after which the server is asked for it again. That is longer than an opponent may think: the
    /// battle may have ended while the link was cut, and then the server says so.
    /// </summary>
    const float RoundPatience = 40;

    /// <summary>Seconds after which the player reads again for whom he waits: an opponent whose link is lost has time to come back.</summary>
    const float WordPatience = 5;

    /// <summary>What nearly every fighter does in a round.</summary>
    static readonly string[] BattleStartPreloadActions = ["pant", "run", "hit", "dodge", "die", "attack_01", "attack_02", "skill_01", "skill_02", "win"];

    /// <summary>When the server told of the round that is shown, in real seconds, and when it began to be shown, in those of the game.</summary>
    (double Told, double Begun)? _round;

    /// <summary>For so many seconds the server waits for the next commands already: it doesn't know how slowly this device loads and shows everything.</summary>
    double Lateness => Clock.RealNow - (_round is var (told, begun) ? told + (Clock.Now - begun) : battleNetworkHandler?.LastNews ?? Clock.RealNow);

    /// <summary>Asks for the next round, when the clips for it are there.</summary>
    public void StartBattle()
    {
        Orders.CloseStartTip();
        if (battleState is BattleSceneStat.GAME_OVER or BattleSceneStat.START_ROUND)
            return;
        SetBattleStat(BattleSceneStat.START_ROUND);
        StartRoutine(PreloadAndStart());
    }

    /// <summary>A round begins to be played.</summary>
    public void BeginRound(GameVideoRound round)
    {
        SetBattleStat(BattleSceneStat.ON_PROGRESS);
        // Whoever comes back sees the last round before he may choose.
        Panels.ShowTurn();
        _round = (battleNetworkHandler?.LastNews ?? Clock.RealNow, Clock.Now);
        ShowRound(round.count);
        (_winId, _isLastRound) = (round.winId ?? "", round.over);
    }

    /// <summary>The last action of a round has been played.</summary>
    public void CheckGameState()
    {
        GameDebuger.Log("CheckGameState " + battleState);
        if (_isLastRound)
        {
            EndGame();
            return;
        }
        // Those who come out now have yet to fight with their buffs.
        UpdateBuffState();
        Lineups.BackupPetComingOut();
        battleNetworkHandler?.instController?.CheckNextRound();
    }

    /// <summary>All that is there has been shown. Whoever has not chosen yet may do so now, or his pets do.</summary>
    public void AwaitCommands()
    {
        switch (battleState)
        {
            case BattleSceneStat.ON_PROGRESS when IsLeftToPets:
                Words.JudgePveTollgate();
                StartBattle();
                break;
            case BattleSceneStat.ON_PROGRESS:
                SetReadyState();
                break;
            case BattleSceneStat.ON_PET_SWITCH when IsLeftToPets:
                FightByItself();
                break;
            case BattleSceneStat.ON_PET_SWITCH:
                ResetBattleStat();
                break;
        }
    }

    void AskAgain()
    {
        CallLater(AskAgain, RoundPatience);
        if (battleNetworkHandler is { IsAsking: false } link)
            link.RequestBattleStart();
    }

    void TellWaiting()
    {
        CallLater(TellWaiting, WordPatience);
        if (XSocket.IsOnLink)
            BattleNetworkHandler.TellWaiting();
    }

    IEnumerator<Wait?> PreloadAndStart()
    {
        var (waiting, total) = (0, 0);
        foreach (var unit in Units.GetMonsterList(true, Side.None, false))
            foreach (var action in BattleStartPreloadActions)
            {
                waiting++;
                total++;
                unit.PreloadBattleAnimationClip(action, _ => waiting--);
            }
        var end = Clock.RealNow + PreloadPatience;
        while (waiting > 0 && Clock.RealNow < end)
            yield return null;
        GameDebuger.Log($"Battle animation preload finish total={total}, finish={total - waiting}, timeout={waiting > 0}");
        // A round may have come without being asked for.
        if (battleState != BattleSceneStat.START_ROUND)
            yield break;
        battleNetworkHandler?.RequestBattleStart();
        Panels.StopCountdown();
    }

    /// <summary>A round of every buff is over.</summary>
    void UpdateBuffState()
    {
        foreach (var unit in Units.GetMonsterList(true, Side.None, true))
        {
            unit.UpdateBuffState();
            Panels.HidePetBuff(unit);
            if (unit.side == Side.Player)
                PetHealthControl.ControllerBar(unit, this, 0, 0);
        }
    }

    void EndGame()
    {
        SetBattleStat(BattleSceneStat.GAME_OVER);
        Ending.Decide(_winId);
        // Whatever goes wrong with the picture, the player has to get out.
        Guard.Run(nameof(ShowEnd), ShowEnd);
        Ending.Announce();
    }

    void ShowEnd()
    {
        Orders.ResetPetState();
        if (Ending.Outcome == Outcome.Won)
        {
            AudioManager.Instance.PlayTune(Tunes.Victory);
            heroPortrait?.Rejoice();
            Units.GetHero(Side.Player)?.Rejoice();
            foreach (var (turn, unit) in Units.GetMonsterList(true, Side.Player, false).Index())
            {
                // Their faces are free.
                unit.RemoveAllBuff();
                // One cries after another, and the first leads.
                unit.PlayWinAnimation(voice => voice with { delayTime = voice.delayTime + turn * 0.25f, volume = turn == 0 ? 1 : 0.5f });
            }
        }
        else if (Ending.Outcome == Outcome.Lost)
        {
            AudioManager.Instance.PlayTune(Tunes.Defeat);
            heroPortrait?.PlayCrouchAnimation();
        }
        if (Ending.Outcome != Outcome.Drawn)
        {
            Units.ShowMonsterSide(Side.Enemy, false);
            Cameras.ShowWinners();
        }
        BattleAnalytics.TellEnd(gameVideo, Ending.Outcome);
        Panels.HideAllPanel();
        Panels.HideStates();
        Words.JudgePveTollgate();
    }
}
