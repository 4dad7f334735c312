using Game.Model;
using Game.UI;
using Game.World;
using Side = Game.Battle.MonsterController.MonsterSide;

namespace Game.Battle;

/// <summary>
/// A battle's course, from the commands over the round that the server makes of them to the next commands or the end. What
/// belongs to a phase stands in a class of its own.
/// </summary>
public sealed partial class BattleController : Component
{
    const int LaterCommandTime = 30;

    /// <summary>How many rounds before a battle is broken off the player is told of it. He is told again before the last.</summary>
    const int LateRounds = 5;

    string _winId = "";
    bool _isLastRound;

    [FromFile] public CharacterPortrait? heroPortrait;

    public enum BattleSceneStat
    {
        /// <summary>It is decided, and stays so.</summary>
        GAME_OVER,

        /// <summary>The player may choose a pet, or one of the other commands.</summary>
        BATTLE_READY,

        /// <summary>The commands are closed until the server sends a round.</summary>
        SERVER_RESPONSE,

        /// <summary>A round is played, or the player reads how his flight went.</summary>
        ON_PROGRESS,

        /// <summary>Clips are loaded for the round that is to be asked for.</summary>
        START_ROUND,

        /// <summary>A pet has been chosen, and gets a skill and a target.</summary>
        ON_SELECT_TARGET,

        /// <summary>The player chooses whom to catch.</summary>
        ON_CAPTURE,

        /// <summary>His pets change places, from his request on.</summary>
        ON_PET_SWITCH,
    }

    /// <summary>The battle that is shown.</summary>
    public static BattleController? Current => SceneObject.FindAny<BattleController>();

    /// <summary>The pets choose for themselves, in this battle and the next ones.</summary>
    public static bool isAIManagement
    {
        get => Lifetime.Get<AutoBattle>().IsOn;
        set
        {
            Lifetime.Get<AutoBattle>().IsOn = value;
            Current?.Panels.ShowAuto(value);
        }
    }

    public BattleUnits Units { get; private set; } = null!;

    public BattleCameras Cameras { get; private set; } = null!;

    public BattlePanels Panels { get; private set; } = null!;

    public PlaceWords Words { get; private set; } = null!;

    public BattleEnding Ending { get; private set; } = null!;

    public PetOrders Orders => field ??= Node.Get<PetOrders>()!;

    public PetCatching Catching => field ??= Node.Get<PetCatching>()!;

    public BattleLineups Lineups => field ??= Node.Get<BattleLineups>()!;

    public BattleNetworkHandler? battleNetworkHandler { get; private set; }

    public GameVideo gameVideo { get; private set; } = new();

    /// <summary>The round that was played last; 0 before the first.</summary>
    public int battleRound { get; private set; }

    public BattleSceneStat battleState { get; private set; } = BattleSceneStat.ON_PROGRESS;

    /// <summary>No commands are taken.</summary>
    public bool isInBattle => !IsChoosing && battleState != BattleSceneStat.ON_CAPTURE;

    public bool IsChoosing => battleState is BattleSceneStat.BATTLE_READY or BattleSceneStat.ON_SELECT_TARGET;

    public bool IsPvP => gameVideo is PvpGameVideo;

    /// <summary>All of it has been decided, and is only played.</summary>
    public bool IsAuto => gameVideo.auto;

    /// <summary>The last round is being played.</summary>
    public bool IsDecided => _isLastRound;

    /// <summary>In this battle the pets choose for themselves. Whoever is to learn something does that himself, whatever he wants of the next one.</summary>
    public bool IsLeftToPets => isAIManagement && !IsWatching && !BattleManager.IsLesson(gameVideo);

    /// <summary>One of the world's great monsters, before which there is little time.</summary>
    public bool IsBossBattle => gameVideo is PveGameVideo { npcMonster: NpcMonster { variableType: 1 } };

    static bool IsWatching => BattleManager.Instance.isWatchMode();

    public void Setup(BattleNetworkHandler networkHandler) => battleNetworkHandler = networkHandler;

    public void SetBattleStat(BattleSceneStat stat)
    {
        if (stat == battleState || battleState == BattleSceneStat.GAME_OVER)
            return;
        if (stat is BattleSceneStat.BATTLE_READY or BattleSceneStat.SERVER_RESPONSE)
            Panels.EndChoice();
        if (battleState == BattleSceneStat.ON_PROGRESS)
            Panels.OfferSkip(false);
        battleState = stat;
        Panels.Commands?.ShowClosed(isInBattle);
        Panels.Describing?.GivesWay = stat is BattleSceneStat.ON_SELECT_TARGET or BattleSceneStat.ON_CAPTURE;
        GameDebuger.Log("[SetBattleStat] " + stat);
        CancelCalls(nameof(AskAgain));
        CancelCalls(nameof(TellWaiting));
        if (stat != BattleSceneStat.SERVER_RESPONSE)
            return;
        CallLater(AskAgain, RoundPatience);
        if (IsPvP && !IsWatching)
            CallLater(TellWaiting, WordPatience);
    }

    /// <summary>Takes the battle's record, before anybody stands on the stage. Side A is the near one.</summary>
    public void SetGameVideo(GameVideo gamevideo)
    {
        gameVideo = gamevideo;
        Panels.OfferButtons();
        if (gamevideo is PvpGameVideo { BContingent: { } opponent })
            Panels.ShowOpponent(opponent);
        Panels.ShowAuto(isAIManagement);
        if (IsLeftToPets)
            Panels.HideBattlePanel();
        if (IsAuto)
            Panels.HideAllPanel();
        if ((IsPvP || IsBossBattle) && !IsAuto && !IsWatching)
            Panels.StartCountdown(EndCommandTime, Lateness);
        else
            Panels.ShowTurn();
        ShowRound(0);
    }

    /// <summary>Opens the command phase.</summary>
    public void SetReadyState()
    {
        if (IsPvP || IsBossBattle && !IsWatching)
        {
            Panels.StartCountdown(EndCommandTime, Lateness);
            gameVideo.commandTime = LaterCommandTime;
        }
        Catching.CheckAlarm();
        Words.JudgePveTollgate();
        Orders.ResetPetState();
        ResetBattleStat();
        Panels.ShowNextRound(battleRound + 1);
        if (battleRound > 0 && gameVideo.maxRound - battleRound is (LateRounds or 1) and var left && !IsWatching)
            Panels.Describing?.SetText(Texts.toText(I18nMessagesManager.gettext("剩余回合：{}"), $"{left}"), IsLeftToPets);
        BattleManager.Instance.TellCommandsWanted(gameVideo, battleRound + 1);
    }

    /// <summary>The player may give commands, again or still.</summary>
    public void ResetBattleStat()
    {
        if (battleState == BattleSceneStat.GAME_OVER)
            return;
        SetBattleStat(BattleSceneStat.BATTLE_READY);
        Panels.ShowCommands();
        Orders.MarkWaiting();
    }

    /// <summary>The button that begins the round.</summary>
    public void SkillButton()
    {
        if (!IsChoosing)
            return;
        Panels.StopCountdown();
        StartBattle();
        Panels.Describing?.ClearAllDescribeStr();
    }

    /// <summary>The pets choose for themselves, or the player does again.</summary>
    public void StartAIManagement()
    {
        if (Panels.Commands is not { } commands)
            return;
        isAIManagement = !isAIManagement;
        if (isInBattle)
            return;
        if (isAIManagement)
            FightByItself();
        else
            commands.ShowUP();
    }

    /// <summary>The next round needs no commands.</summary>
    public void FightByItself()
    {
        Panels.HideBattlePanel();
        Cameras.SwitchCamera("ready");
        StartBattle();
    }

    public void OnTacticsButtonClicked() => BattleManager.Instance.TellTacticsWanted(gameVideo.id);

    /// <summary>Jumps to the end of a battle that is decided already, or to that of the round.</summary>
    public void BattleEnd()
    {
        if (battleState != BattleSceneStat.ON_PROGRESS)
            return;
        battleNetworkHandler?.ShowBattleResult();
        Panels.OfferSkip(false);
    }

    /// <summary>A request for a round or a catch goes out, or a round has come without one.</summary>
    public void CloseCommands()
    {
        Units.ShowMonsterSide(Side.None, true);
        Cameras.ActivateCameraAnimation();
        SetBattleStat(BattleSceneStat.SERVER_RESPONSE);
        Orders.ResetPetState();
        foreach (var unit in Units.GetMonsterList(Side.None, true))
            unit.DestroyTargetPrefab();
        Panels.Portraits.ShowAllGuide(false);
    }

    /// <summary>The server has taken the commands.</summary>
    public void ReadyForBattle()
    {
        Panels.HideBattlePanel();
        BattleManager.Instance.UpdateLastSkills();
        BattleManager.Instance.UpdateCommonUsedPetSkill();
        Panels.ShowTurn();
        Orders.CloseStartTip();
    }

    /// <summary>Takes the stage and the interface down.</summary>
    public void Destory()
    {
        if (IsDestroyed)
            return;
        CancelCalls();
        StopRoutines();
        SystemSetting.SetTimeScale(false, 1);
        Panels.Countdown?.DestroyIt();
        CameraMask.Instance?.HideWhite();
        Cameras.GiveBack();
        CloseWindows();
        Panels.Portraits.ClearPortraits();
        ModuleManager.Instance.CloseModule(BattleManager.Interface);
        Units.Clear();
        heroPortrait?.DestroyMe();
        (Node.Parent ?? Node).Destroy();
        BattleSceneLoader.Stage?.Destroy();
        battleNetworkHandler?.DestroyMe();
        battleNetworkHandler = null;
        Resources.UnloadUnused();
    }

    /// <summary>What was opened for the commands goes with them.</summary>
    public static void CloseWindows() => BattleManager.Instance.TellCommandsClosed();

    protected override void OnCreated()
    {
        Units = new BattleUnits(this);
        Cameras = new BattleCameras(this);
        Panels = new BattlePanels(this);
        (Words, Ending) = (new PlaceWords(this), new BattleEnding(this));
    }

    protected override void OnUpdate()
    {
        if (!GamePauseController.Instance.IsPause())
            SystemSetting.SetTimeScale(battleState == BattleSceneStat.ON_PROGRESS, SystemSetting.TimeScale);
    }

    void ShowRound(int round)
    {
        BattleManager.Instance.NextGameRound = round + 1;
        battleRound = round;
        Panels.ShowRound(round);
    }

    /// <summary>Time is up: the server begins the round.</summary>
    void EndCommandTime()
    {
        CloseWindows();
        CloseCommands();
        Panels.HideBattlePanel();
    }

    sealed class AutoBattle : IPlayerState
    {
        public bool IsOn;
    }
}
