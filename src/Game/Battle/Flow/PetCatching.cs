using Game.Model;
using Side = Game.Battle.MonsterController.MonsterSide;

namespace Game.Battle;

/// <summary>The player catches one of the enemies. Each attempt that fails alarms them all.</summary>
public sealed class PetCatching : BattlePart
{
    const int Alarmed = 10000;
    const float ChanceTime = 10;

    int _currentAlertRate;

    /// <summary>Why the player can catch nobody now; null when he can.</summary>
    public static string? Obstacle
    {
        get
        {
            var price = GameRules.GetStaticConfigValue(QVStaticConfigs.CATCH_PET_FACTOR_PACT, 0);
            return PlayerModel.Instance.GetWealth().pact < price ? I18nMessagesManager.gettext("契印力不足{0}点，不能捕捉").Replace("{0}", price.ToString())
                : PetCageModel.Instance.isFull() ? I18nMessagesManager.gettext("妖笼已满无法捕捉")
                : null;
        }
    }

    /// <summary>Who was caught, and how; null while nobody is.</summary>
    public CatchPetResult? Caught { get; private set; }

    /// <summary>The player is to choose whom.</summary>
    public void OnCatchPet()
    {
        if (!Battle.IsChoosing)
            return;
        if (Obstacle is { } obstacle)
        {
            TipManager.AddRedTip(obstacle);
            return;
        }
        Panels.HideAllPanel();
        Units.ShowMonsterSide(Side.Player, false);
        if (!BattleManager.IsLesson(Battle.gameVideo))
            Panels.Commands?.ShowReturnButton(true);
        Battle.SetBattleStat(BattleController.BattleSceneStat.ON_CAPTURE);
        Cameras.ZoomIn(Side.Enemy);
        foreach (var unit in Units.GetMonsterList(true, Side.Enemy, true))
        {
            unit.OnSelectEffect();
            if (!unit.IsDead())
                unit.AddHUDText(unit.GetCatchStatusTip(), new Colour(0, 1, 0), ChanceTime);
        }
        Panels.ShowPact(true);
    }

    /// <summary>The player has tapped somebody.</summary>
    public void Catch(MonsterController unit)
    {
        if (unit.side != Side.Enemy)
            return;
        if (unit.IsDead())
        {
            TipManager.AddWhiteTip(I18nMessagesManager.gettext("不能捕捉阵亡妖灵"));
            return;
        }
        Cameras.SwitchCamera("ready");
        unit.DestroyTargetPrefab();
        Battle.battleNetworkHandler?.RequestPetCapture(unit.GetSoldierID());
    }

    /// <summary>The throw has been decided.</summary>
    /// <param name="result">Null when the pet got away.</param>
    public void SetCatchPetResult(CatchPetResult? result)
    {
        Caught = result is { success: true } ? result : null;
        if (Caught is null)
            _currentAlertRate += BattleManager.TollgateOf(Battle.gameVideo)?.alertRate ?? 0;
    }

    /// <summary>Enemies who are on their guard can't be caught any more.</summary>
    public void CheckAlarm()
    {
        if (_currentAlertRate < Alarmed || Panels.Commands is not { AlwaysHideCatchPetButton: false } commands)
            return;
        TipManager.AddWhiteTip(I18nMessagesManager.gettext("怪物发生了警惕，无法捕捉"));
        commands.AlwaysHideCatchPetButton = true;
        commands.ShowCatchPetButton(false);
    }
}
