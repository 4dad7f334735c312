using Game.Model;
using Game.Net;

namespace Game.Battle;

/// <summary>Builds a battle's stage from its record, and takes the rounds that the server sends.</summary>
public sealed partial class BattleNetworkHandler : Component, IDtoListenerExcute
{
    const float PlayDelay = 1;

    MultipleNotifyListener? _listener;
    GameVideo _gameVideo = null!;
    bool _isDemo, _isWatch;

    public BattleController? battleController { get; private set; }

    public BattleInstController? instController { get; private set; }

    /// <summary>Its last round is there, played or not.</summary>
    public bool IsDecided => Rounds is [.., { over: true }];

    /// <summary>On whose side the player looks on.</summary>
    public string WatchPlayerId { get; private set; } = "";

    /// <summary>When the server told something of this battle last, in real seconds.</summary>
    public double LastNews => BattleManager.Instance.Hear(_gameVideo);

    static string OwnId => PlayerModel.Instance.GetPlayerId();

    /// <summary>All that the server has told, played or not.</summary>
    List<GameVideoRound> Rounds => (_gameVideo.proccess ??= new() { gameVideoRounds = [] }).gameVideoRounds;

    int LastCount => Rounds is [.., var latest] ? latest.count : 0;

    /// <summary>Takes a new battle. What the server pushes from here on belongs to it.</summary>
    public void Setup(GameVideo gameVideo, bool isDemo, bool isWatch, string watchPlayerId)
    {
        _gameVideo = gameVideo;
        _isDemo = isDemo;
        _isWatch = isWatch;
        WatchPlayerId = watchPlayerId;
    }

    public void StartNotifyListener()
    {
        if (_listener is not null)
            return;
        _listener = new MultipleNotifyListener();
        foreach (var type in (ReadOnlySpan<Type>)[typeof(GameStartNotify), typeof(GameVideoRound), typeof(GameReport)])
            _listener.AddNotify(type);
        _listener.Start(this);
    }

    /// <summary>The map is there: everybody takes his place, and a second later the first round begins.</summary>
    public void StartNetworkHandling(BattleController controller)
    {
        battleController = controller;
        controller.Setup(this);
        AdjustGameContingent();
        instController = new BattleInstController();
        instController.Start(controller);
        GameDebuger.Log("GameID = " + _gameVideo.id);

        var (own, enemies) = (SoldiersOf(_gameVideo.AContingent), SoldiersOf(_gameVideo.BContingent));
        BattleManager.Instance.SetupBattleLineupData(own.First, own.Bench);
        var distance = BattlePositionCalculator.CalculateMonsterDistance(
            Largest(own.First, static pet => pet.population), Largest(enemies.First, static pet => pet.population),
            Largest(own.First, static pet => pet.distance), Largest(enemies.First, static pet => pet.distance));
        controller.SetGameVideo(_gameVideo);
        controller.Units.CreateMonsters(own.First, own.Bench, MonsterController.MonsterSide.Player, distance);
        controller.Units.CreateMonsters(enemies.First, enemies.Bench, MonsterController.MonsterSide.Enemy, distance);
        controller.Units.ReScaleStage();
        controller.heroPortrait?.InitHero(_gameVideo.AContingent?.style ?? "", controller);
        controller.Panels.ShowEnemies();
        controller.Cameras.SwitchCamera("ready");
        CallLater(() => instController?.PlayGameVideo(_gameVideo), PlayDelay);
    }

    public void ExcuteDto(object dto)
    {
        switch (dto)
        {
            case GameStartNotify when battleController is not null:
                RequestBattleStart();
                break;
            case GameVideoRound { count: not 0 } round:
                TakeRound(round);
                break;
            case GameReport report:
                TakeRound(LastRound(OwnId, 1, report));
                break;
        }
        GameDebuger.Log($"{dto.GetType().Name} Notify {(battleController is null ? "notin" : "in")} Battle");
    }

    /// <summary>Takes what a player has missed while he was away.</summary>
    /// <returns>False when he has missed more than the record tells: his battle has to be shown anew.</returns>
    public bool ResetGameVideo(GameVideo gameVideo)
    {
        var rounds = gameVideo.proccess?.gameVideoRounds ?? [];
        if (rounds is [var first, ..] && first.count > LastCount + 1)
            return false;
        TakeRounds(rounds);
        // What is being shown leads on by itself.
        if (battleController is not { isInBattle: false } battle)
            return true;
        // Nobody else tells him of an exchange whose answer he has missed.
        if (rounds is [.., { actions: [.., GameVideoLineupAction { shortContingent: { } exchange }] }])
            battle.Lineups.Follow(exchange);
        else if (rounds.Count == 0 && Array.Find([gameVideo.AContingent, gameVideo.BContingent], static side => side?.playerId == OwnId) is { } own)
            battle.Lineups.Follow(OwnId, [.. IdsOf(own.first)], [.. IdsOf(own.benchs.FirstOrDefault())]);
        if (battle.IsLeftToPets)
        {
            // The round was asked for in vain, and he may have turned to catching since.
            if (!battle.IsChoosing)
                battle.Orders.OnReturnButtonClicked();
            battle.FightByItself();
        }
        else
            // The last command may have been lost with the link.
            battle.Orders.RequestCurrentSkillTarget();
        return true;
    }

    /// <summary>A round begins: the commands are put away.</summary>
    public void EnterBattleMode()
    {
        TipManager.Withdraw(Waiting);
        BattleController.CloseWindows();
        if (battleController is not { } battle)
            return;
        // Against players it may come while this one still chooses.
        if (battle.battleState is not (BattleController.BattleSceneStat.SERVER_RESPONSE or BattleController.BattleSceneStat.ON_PROGRESS))
            battle.CloseCommands();
        battle.ReadyForBattle();
    }

    public void ShowBattleResult() => instController?.ShowBattleResult();

    public void DestroyMe()
    {
        _listener?.Stop();
        _listener = null;
        (battleController, instController) = (null, null);
        Node.Destroy(this);
    }

    /// <summary>Takes a round that comes alone. Where others are missing before it, the server is asked how the battle stands.</summary>
    void TakeRound(GameVideoRound round)
    {
        if (round.over || round.count <= LastCount + 1 || _isWatch)
            TakeRounds([round]);
        else
            ServiceRequestAction.requestServer(PlayerService.logon());
    }

    /// <summary>The one way in for rounds. Those that are there may come again after a cut in the link, and the end may bear any number.</summary>
    void TakeRounds(List<GameVideoRound> rounds)
    {
        if (IsDecided || rounds.FindAll(round => round.over || round.count > LastCount) is not { Count: > 0 } news)
            return;
        BattleManager.Instance.Hear(_gameVideo, news);
        EnterBattleMode();
        instController?.CheckNextRound();
    }

    /// <summary>A round that the client makes itself of what ends the battle.</summary>
    /// <param name="later">How many rounds after the latest.</param>
    GameVideoRound LastRound(string winId, int later, params List<GameVideoAction> actions) =>
        new() { count = LastCount + later, over = true, winId = winId, actions = actions };

    /// <summary>Whoever looks on from this side of the screen is A.</summary>
    void AdjustGameContingent()
    {
        if (_gameVideo.BContingent?.playerId == (_isWatch ? WatchPlayerId : OwnId))
            (_gameVideo.AContingent, _gameVideo.BContingent) = (_gameVideo.BContingent, _gameVideo.AContingent);
        if (_gameVideo.AContingent is { } own && own.playerId == OwnId && !_gameVideo.auto && !_isDemo)
            BattleChangeModel.instance.SetRows(IdsOf(own.first), IdsOf(own.benchs.FirstOrDefault()));
        if (BattleManager.TollgateOf(_gameVideo) is { } place && _gameVideo.BContingent?.first is { } enemies)
            enemies.soldiers = Arrange(enemies.soldiers, place.firstMonsterId);
    }

    static IEnumerable<string> IdsOf(RoundSoldierDto? row) => (row?.soldiers ?? []).Select(static soldier => soldier.id);

    /// <summary>Puts monsters in the order of their place; 0 there stands for any that it doesn't name.</summary>
    internal static List<SoldierDto> Arrange(List<SoldierDto> soldiers, List<int> order)
    {
        var (arranged, rest) = (new List<SoldierDto>(), new List<SoldierDto>(soldiers));
        foreach (var monster in order)
            if (rest.Find(soldier => monster == 0 ? !order.Contains(soldier.monsterId) : soldier.monsterId == monster) is { } next)
            {
                arranged.Add(next);
                rest.Remove(next);
            }
        return [.. arranged, .. rest];
    }

    static (List<SoldierDto> First, List<SoldierDto> Bench) SoldiersOf(ContingentDto? side) =>
        (side?.first?.soldiers ?? [], [.. (side?.benchs ?? []).SelectMany(static row => row.soldiers)]);

    static int Largest(List<SoldierDto> soldiers, Func<Pet, int> size) =>
        soldiers.Select(soldier => soldier.pet is { } pet ? size(pet) : 0).DefaultIfEmpty().Max();
}
