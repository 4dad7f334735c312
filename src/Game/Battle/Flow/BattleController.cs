using System.Numerics;
using Game.App;

namespace Game.Battle;

/// <summary>The battle on its stage: its units, its state, and what the player may do now.</summary>
public sealed partial class BattleController : Component
{
    const float Row = 2.8f, BenchStep = 4.2f, SmallStage = 0.6f;

    /// <summary>A side is badly hurt when this share of its health is left.</summary>
    const double Serious = 0.2;

    readonly List<MonsterController> _monsters = [];
    readonly List<BattleHero> _heroes = [];
    float _monsterDistance;

    public enum BattleSceneStat { GAME_OVER, BATTLE_READY, SERVER_RESPONSE, ON_PROGRESS, START_ROUND, ON_SELECT_TARGET, ON_CAPTURE, ON_CAPTURE_SUCCESS, ON_PET_SWITCH }

    /// <summary>The pets choose for themselves, in this battle and the next ones.</summary>
    public static bool isAIManagement { get => Lifetime.Get<AutoBattle>().IsOn; set => Lifetime.Get<AutoBattle>().IsOn = value; }

    /// <summary>What is being played.</summary>
    public GameVideoAction? _currentAction { get; set; }

    public BattleCommand battleCommand { get; } = new();

    public BattleNetworkHandler? battleNetworkHandler { get; private set; }

    public BattlePortraitManager battlePortraitManager { get; } = new();

    /// <summary>The health bars of the player's fighters.</summary>
    public Dictionary<MonsterController, SceneObject> petHealth { get; } = [];

    public BattleSwitchPetEffect battleSwitchPetEffect { get; private set; } = null!;

    public GameVideo gameVideo { get; private set; } = new();

    /// <summary>The round that was played last; 0 before the first.</summary>
    public int battleRound { get; private set; }

    /// <summary>The round that is played ends the battle.</summary>
    public bool isGameOver { get; set; }

    public string? winId { get; set; }

    public BattleSceneStat battleState { get; private set; } = BattleSceneStat.BATTLE_READY;

    static MonsterController.MonsterSide Own => MonsterController.MonsterSide.Player;

    static MonsterController.MonsterSide Enemy => MonsterController.MonsterSide.Enemy;

    static MonsterController.MonsterSide Both => MonsterController.MonsterSide.None;

    static bool IsInOpening => WorldManager.GameStartPlotMode;

    static bool IsWatching => BattleManager.Instance.isWatchMode();

    bool IsPvP => gameVideo is PvpGameVideo;

    bool IsAuto => gameVideo.auto;

    /// <summary>One of the world's great monsters, before which there is little time.</summary>
    bool IsBossBattle => gameVideo is PveGameVideo { npcMonster: NpcMonster { variableType: 1 } };

    public void Setup(BattleNetworkHandler networkHandler) => battleNetworkHandler = networkHandler;

    public void SetBattleStat(BattleSceneStat stat)
    {
        if (stat == battleState)
            return;
        if (stat == BattleSceneStat.BATTLE_READY)
        {
            Commands?.ShowReturnButton(false);
            Commands?.ShowCircleGameObject(true);
            Skills?.HideSkillDescription();
            battlePortraitManager.HideFocus();
        }
        battleState = stat;
        GameDebuger.Log("[SetBattleStat] " + stat);
    }

    /// <summary>Puts one side on the stage. When all who should stand in front are dead, those behind them do.</summary>
    /// <returns>False when there is nobody.</returns>
    public bool CreateMonsters(List<SoldierDto> strikers, List<SoldierDto> backups, MonsterController.MonsterSide side, float distance)
    {
        if (strikers.Count == 0)
            return false;
        _monsterDistance = distance;
        var (angle, z) = side == Enemy ? (180f, Row) : (0f, -Row);
        if (strikers.TrueForAll(static soldier => soldier.dead) && backups.Count > 0)
            (strikers, backups) = (backups, strikers);
        foreach (var soldier in strikers)
            CreateMonster(soldier, angle, Vector3.Zero, side, isStriker: true);
        BattlePositionCalculator.SetMonstersPosition(side, distance, this);
        if (side == Own)
            heroPortrait?.InitHero(gameVideo.AContingent?.style ?? "", this);
        UpdateBattleHero(side);
        if (side == Enemy)
            EnemyPets?.setData(GetMonsterList(true, Enemy, true));
        for (var i = 0; i < backups.Count; i++)
            CreateMonster(backups[i], angle, new Vector3(0, 0, 2 * (z - i * BenchStep)), side, isStriker: false);
        return true;
    }

    /// <summary>A player stands behind small pets, and rides on a great one that fights alone.</summary>
    public void UpdateBattleHero(MonsterController.MonsterSide side)
    {
        var isLarge = BattlePositionCalculator.GetMaxStrikerMonsterShape(this, side) == 3;
        if (side == Own && !isLarge)
        {
            if (GetHero(side) is { } near)
            {
                _heroes.Remove(near);
                near.DestroyMe();
                near.Node.Destroy();
            }
            return;
        }
        if ((GetHero(side) ?? CreateHero(side)) is not { } hero)
            return;
        if (!isLarge)
        {
            hero.EnableFollowing(false);
            BattlePositionCalculator.SetHeroesPosition(_monsterDistance, this);
        }
        else if (GetMonsterList(true, side, true) is [var only] && only.GetMountHUD() is { } seat)
        {
            hero.SetFollowTarget(seat);
            hero.EnableFollowing(true);
        }
    }

    /// <summary>A stage for small pets only is smaller.</summary>
    public void ReScaleStage()
    {
        if (Math.Max(BattlePositionCalculator.GetMaxStrikerMonsterShape(this, Own), BattlePositionCalculator.GetMaxStrikerMonsterShape(this, Enemy)) == 1
            && SceneObject.Find("Stage") is { } stage)
            stage.LocalScale = new Vector3(SmallStage);
    }

    /// <summary>Those of a side, or of both for None, in the order in which they came.</summary>
    public List<MonsterController> GetMonsterList(bool isStriker, MonsterController.MonsterSide side, bool includeDead) =>
        _monsters.FindAll(unit => unit.isStriker == isStriker && Counts(unit, side, includeDead));

    /// <inheritdoc cref="GetMonsterList(bool, MonsterController.MonsterSide, bool)"/>
    public List<MonsterController> GetMonsterList(MonsterController.MonsterSide side, bool includeDead) =>
        _monsters.FindAll(unit => Counts(unit, side, includeDead));

    public MonsterController? GetMonsterFromSoldierID(string? id) => _monsters.Find(unit => unit.IsAlive() && unit.GetSoldierID() == id);

    public BattleHero? GetHero(MonsterController.MonsterSide side) => _heroes.Find(hero => hero.IsAlive() && hero.side == side);

    public void HeroFollowing(MonsterController.MonsterSide side, bool enable) => GetHero(side)?.EnableFollowing(enable);

    public bool IsAllStrikersDead(MonsterController.MonsterSide side) => GetMonsterList(true, side, false).Count == 0;

    public bool IsTeamSeriousDamage(MonsterController.MonsterSide side)
    {
        var strikers = GetMonsterList(true, side, true);
        return strikers.Sum(static unit => (double)unit.GetMaxHP()) is > 0 and var full && strikers.Sum(static unit => (double)unit.GetHP()) / full < Serious;
    }

    /// <summary>What has risen over everybody in the last action counts no more.</summary>
    public void ResetPetMessageState()
    {
        foreach (var unit in _monsters)
            unit.ClearMessageEffect();
    }

    /// <summary>A new or healed fighter is shown with his bar and portrait.</summary>
    public void FreshMonsterStateUI()
    {
        PetHealthControl.InitHealthBar();
        battlePortraitManager.FreshPortraits(petHealth, this);
    }

    protected override void OnCreated()
    {
        battleSwitchPetEffect = Node.Add<BattleSwitchPetEffect>();
        battleSwitchPetEffect.Init(this);
        TakeCamera();
    }

    protected override void OnUpdate()
    {
        if (!GamePauseController.Instance.IsPause())
            SystemSetting.SetTimeScale(battleState == BattleSceneStat.ON_PROGRESS, SystemSetting.TimeScale);
        battleCommand.ExecuteCommands(this);
        if (battleState == BattleSceneStat.ON_PET_SWITCH)
            OnSwitchPetSuccess();
        else
            TakeTap();
    }

    static bool Counts(MonsterController unit, MonsterController.MonsterSide side, bool includeDead) =>
        unit.IsAlive() && (side == Both || unit.side == side) && (includeDead || !unit.IsDead());

    void CreateMonster(SoldierDto soldier, float angle, Vector3 place, MonsterController.MonsterSide side, bool isStriker)
    {
        var node = Node.AddChild("Monster");
        (node.LocalAngles, node.LocalPosition) = (new Vector3(0, angle, 0), place);
        var unit = node.Add<MonsterController>();
        _monsters.Add(unit);
        unit.InitMonster(soldier, side, isStriker, this);
    }

    BattleHero? CreateHero(MonsterController.MonsterSide side)
    {
        if ((side == Own ? gameVideo.AContingent : gameVideo.BContingent)?.style is not { Length: > 0 } style)
            return null;
        var node = Node.AddChild("BattleHero_" + style);
        node.LocalAngles = new Vector3(0, side == Enemy ? 180 : 0, 0);
        var hero = node.Add<BattleHero>();
        _heroes.Add(hero);
        hero.InitHero(style, side, this);
        return hero;
    }

    sealed class AutoBattle : IPlayerState
    {
        public bool IsOn;
    }
}
