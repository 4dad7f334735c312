/*
 * Plays whole battles with random commands and random breaks of the link, and compares the
 * fighters on the stage with those on the server. Begin starts a battle of the wanted kind and
 * keeps the server's side of it in _battle. Then the loop steps the game frame by frame: Act plays
 * and sometimes cuts the link, LoseAnswer cuts it while a request is under way, and ComeBack
 * returns once a dialog lies over the game. The rounds are compared whenever both sides stand at
 * the same one, and a battle without news for too long fails. The seed feeds both the player's
 * dice and the server's.
 */
using Game.Tests.Server;
using PracticeServer;
using PracticeServer.Battles;
using PracticeServer.Modules;
using Phase = Game.Battle.BattleController.BattleSceneStat;
using Side = Game.Battle.MonsterController.MonsterSide;

namespace Game.Tests.Battle;

/// <summary>
/// Battles of all kinds, played by chance, whose link breaks in chance moments. Between two rounds the player sees what the server
/// knows, and each battle ends. TIMES=100 plays a hundred of each.
/// </summary>
public class ChanceBattleTests : CutBattleTest
{
    const string Friend = "波波";
    const int Bear = 13416009, Boss = 16000001;

    /// <summary>Seconds without anything new after which a battle counts as standing still.</summary>
    const int Patience = 150;

    /// <summary>
    /// Decides what the player does and when the link breaks. It is seeded anew for each case, so a
    /// failure can be sought again with the same kind and seed.
    /// </summary>
    Random _dice = null!;
    /// <summary>
    /// The second player, present in the kinds that call AwaitFriend and null in the others.
    /// </summary>
    Caller? _other;
    /// <summary>
    /// The server's view of the battle, set at the end of Begin. While it is null the comparisons
    /// are left out.
    /// </summary>
    PracticeServer.Battles.Battle? _battle;
    /// <summary>
    /// How many breaks are still allowed. Act and LoseAnswer draw on the same number.
    /// </summary>
    int _cuts;

    public enum Kind { Monsters, Auto, GreatMonster, Boss, Dungeon, Tower, Duel, Cross, Robbery, Arena, Watching }

    public static TheoryData<Kind, int> Battles
    {
        get
        {
            // Without a number in TIMES four chosen cases run. With TIMES=2 the eleven kinds get
            // the seeds 1 and 2, which makes 22 cases.
            if (!int.TryParse(Environment.GetEnvironmentVariable("TIMES"), out var times))
                // Pets change places in the first one.
                return new() { { Kind.Monsters, 6 }, { Kind.Cross, 1 }, { Kind.Boss, 1 }, { Kind.Watching, 1 } };
            var battles = new TheoryData<Kind, int>();
            foreach (var kind in Enum.GetValues<Kind>())
                for (var seed = 1; seed <= times; seed++)
                    battles.Add(kind, seed);
            return battles;
        }
    }

    [Theory]
    [MemberData(nameof(Battles))]
    public void Client_and_server_see_the_same_to_the_end(Kind kind, int seed)
    {
        _dice = new Random(seed);
        Enter();
        // Has to come after Enter, which gives the server dice with the fixed seed 1. The server
        // has its own Random, so the player's throws don't shift the server's.
        Play.Server.Dice = new Random(seed);
        BattleManager.Instance.SpoilsLeft += (end, _) => Reports.Add(end);
        // No question lies over the one that a lost link asks.
        SystemSetting.AutoBattle = true;
        Tame(Player, 3);
        Tame(Play.Server.Player(Friend), 20);
        Begin(kind);
        StepUntil(static () => Stage is not null);
        // The upper bound is exclusive: one to three breaks.
        _cuts = _dice.Next(1, 4);
        // Hooked up once the stage stands, so the requests that lead into the battle keep their
        // answers.
        Play.Server.Asked += LoseAnswer;
        var (news, since) = (default((int?, int?, Phase?)), 0);
        for (var frame = 0; !IsOver; frame++)
        {
            Play.Step();
            if (SceneObject.FindAny<DialogView>() is not null)
                ComeBack();
            else
                Act(kind);
            // The two sides can be compared only at rest: the player is choosing, no pets are
            // changing places, the link holds and both count the same round. At other moments one
            // side may be ahead of the other.
            if (IsChoosing && !Stage!.Lineups.AreChanging && XSocket.IsOnLink && _battle is { IsOver: false } battle && battle.Count == Stage.battleRound)
                AssertSame(battle);
            // The left operand is read before the assignment on the right takes place, so this
            // compares the old news with the new and stores the new in one step.
            if (news != (news = (_battle?.Count, Stage?.battleRound, Stage?.battleState)))
                since = frame;
            Assert.True(frame - since < Patience * GameLoop.FramesPerSecond, $"Nothing new since {news}");
        }
        // The stage may already be gone when the loop ends through a report or in the world. Where
        // it still stands, the ids and health of all fighters must agree, whatever their order.
        if (_battle is not null && Stage is { battleState: Phase.GAME_OVER } stage)
            Assert.Equal(
                _battle.One.All.Concat(_battle.Other.All).Select(static pet => (pet.Id, pet.Record.hp)).Order(),
                stage.Units.GetMonsterList(Side.None, true).Select(static pet => (pet.GetSoldierID(), pet.GetHP())).Order());
    }

    /// <summary>
    /// Three ways to the end: the stage says so, a report has come, or the player is back in the
    /// world. The last counts only without a dialog, since a lost link can leave him there with a
    /// question still open.
    /// </summary>
    bool IsOver => Stage is { battleState: Phase.GAME_OVER } || Reports.Count > 0 || !IsInBattle && IsInWorld && SceneObject.FindAny<DialogView>() is null;

    void Begin(Kind kind)
    {
        var (server, player) = (Play.Server, Player);
        var (pve, pvp) = (server.Module<PveModule>(), server.Module<PvpModule>());
        switch (kind)
        {
            case Kind.Monsters or Kind.Auto:
                // The switch is static, so it is set for both kinds; otherwise an Auto battle
                // would leave it on for the Monsters battle after it.
                BattleController.isAIManagement = kind == Kind.Auto;
                server.Push(pve.Ambush(player), player);
                break;
            case Kind.GreatMonster:
                server.Push(pve.Begin(player, server.Tables.Find<NpcMonster>(Bear)!), player);
                break;
            case Kind.Boss:
                BattleManager.Instance.PlayBattle(pve.Open(player, server.Tables.Find<NpcMonster>(Boss)!, new BossActivityPveGameVideo { maxRound = 6 }, _ => new GameReport
                {
                    reports = [new BossActivityPlayerGameReport { playerDto = PlayerModule.Short(player), items = [], petIds = [], playerPetIds = [], buffs = [] }],
                    allTargetState = [],
                }));
                break;
            case Kind.Dungeon:
                var copy = server.Tables.All<Copy>().Last();
                server.Push(server.Module<CopyModule>().test(player, copy.id, 1), player);
                break;
            case Kind.Tower:
                server.Module<TowerModule>().enter(player, Tower.DifficultyType_Easy, 1);
                BattleManager.Instance.PlayBattle(server.Module<TowerModule>().manual(player));
                break;
            case Kind.Duel:
                AwaitFriend();
                server.Push(pvp.Open(player, server.Player(Friend), new PvpInviteGameVideo(), ReportOf), player);
                break;
            case Kind.Cross:
                server.Module<CrossModule>().signup(player);
                StepUntil(() => server.Arena.Of(player) is not null);
                break;
            case Kind.Robbery:
                AwaitFriend();
                // The reverse of the duel: the friend stands first and the push goes to him.
                server.Push(pvp.Open(server.Player(Friend), player, new EscortRobPvpGameVideo(), ReportOf), server.Player(Friend));
                break;
            case Kind.Arena:
                var recruits = new Recruits(server.Tables);
                server.Push(server.Arena.Decide(new ChallengeGameVideo { maxRound = 50 }, recruits.TeamOf(player), recruits.TeamOf(server.Player(Friend)), ReportOf), player);
                break;
            case Kind.Watching:
                AwaitFriend();
                pve.Ambush(server.Player(Friend));
                // The friend's battle has to exist before one can ask to watch it. The answer
                // arrives later, and the picture is played from the callback.
                ServiceRequestAction.requestServer(WatchGameService.watchGame(server.Player(Friend).Id),
                    done: battle => BattleManager.Instance.PlayBattle(battle, isWatch: true, watchPlayerId: server.Player(Friend).Id));
                break;
        }
        // The watcher has no battle of his own, so the friend's is the one to compare with.
        _battle = server.Arena.Of(kind == Kind.Watching ? server.Player(Friend) : player);
    }

    static GameReport ReportOf(PracticeServer.Battles.Battle battle) => new() { reports = [.. battle.Players.Select(static fighter => Spoils.ReportOf(fighter))], allTargetState = [] };

    /// <summary>His pets bear more and strike less, so that there is a battle to lose one's link in.</summary>
    static void Tame(Player player, int times)
    {
        foreach (var strength in player.Record.lineupDto!.first.Concat(player.Record.lineupDto.bench).Select(static place => place.petDto!.bpDto!))
        {
            strength.maxHp *= times;
            strength.phyAttack /= 3;
            strength.magicAttack /= 3;
        }
    }

    void AwaitFriend()
    {
        // The caller is handed a way to step the game, so that the client moves on while the
        // friend waits for his answers.
        _other = new Caller(Play, Loop, () => Play.Step());
        _other.LogIn(Friend);
    }

    /// <summary>The server does what it is asked for, and nobody hears of it.</summary>
    void LoseAnswer(GeneralRequest request)
    {
        // The two logon requests are spared, or coming back could itself be cut off. Any other
        // request during the battle has a chance of one in twelve, as long as breaks are left.
        if (_cuts > 0 && Stage is not null && request.action is not ("/player/logon" or "/player/relogin") && _dice.Next(12) == 0)
            Break();
    }

    void Break()
    {
        _cuts--;
        Cut();
    }

    void ComeBack()
    {
        // Stays away between 10 frames and just under 20 seconds, so the server may have gone on
        // by then. One return in three begins the game anew.
        Play.Step(_dice.Next(10, 20 * GameLoop.FramesPerSecond));
        Return(startsAnew: _dice.Next(3) == 0);
        SystemSetting.AutoBattle = true;
    }

    /// <summary>What players do, the more often the more usual it is.</summary>
    void Act(Kind kind)
    {
        if (_cuts > 0 && _dice.Next(300) == 0)
            Break();
        // The friend starts his rounds at his own pace. When he is being watched he fights
        // monsters, so the request goes to PveService instead of PvpService.
        if (_other is not null && _battle is { IsOver: false } && _dice.Next(150) == 0)
            _other.Send(kind == Kind.Watching ? PveService.start(_battle.Id) : PvpService.start(_battle.Id));
        if (_dice.Next(200) == 0)
            SystemSetting.TimeScale = _dice.Next(1, 4);
        // A watcher gives no commands; the breaks, the friend and the change of speed above still
        // apply to him.
        if (Stage is not { } stage || kind == Kind.Watching)
            return;
        if (stage.Panels.Commands is { AlwaysHideBattleEndBtn: false } && _dice.Next(300) == 0)
            stage.BattleEnd();
        if (!IsChoosing || stage.Lineups.AreChanging || !XSocket.IsOnLink || _dice.Next(15) > 0)
            return;
        var commands = stage.Panels.Commands!;
        // Of twenty throws, 0 to 3 give a command and 4 to 7 exchange a pet. 8 to 11 stand for one
        // button each; if that button is hidden, its guard fails and the throw falls to the
        // default, the skill button, like 12 to 19.
        switch (_dice.Next(20))
        {
            case < 4:
                Command(stage);
                break;
            case < 8:
                Exchange(stage);
                break;
            case 8 when !commands.AlwaysHideCatchPetButton:
                stage.Catching.OnCatchPet();
                // The click need not lead to catching, so a target is picked only if the stage has
                // really changed its state.
                if (stage.battleState == Phase.ON_CAPTURE)
                    stage.Catching.Catch(Pick(stage.Units.GetMonsterList(true, Side.Enemy, false)));
                break;
            case 9 when !commands.AlwaysHideRunBtn:
                stage.Node.Get<EarlyEnds>()!.Escape();
                break;
            case 10 when !commands.AlwaysHideTrusteeshipButton:
                stage.StartAIManagement();
                break;
            case 11 when !commands.AlwaysHideEndButton:
                stage.Node.Get<EarlyEnds>()!.OnEndButtonClicked();
                break;
            default:
                stage.SkillButton();
                break;
        }
    }

    void Command(BattleController stage)
    {
        stage.Orders.ChoosePet(Pick(stage.Units.GetMonsterList(true, Side.Player, false)));
        if (stage.battleState != Phase.ON_SELECT_TARGET || stage.Orders.GetChoosePet() is not { } pet)
            return;
        stage.Orders.SelectSkill(Pick(pet.skillList));
        // Asked again because choosing the skill may already have ended the selection. The skill's
        // kind of target decides from which side the pet is picked.
        if (stage.battleState == Phase.ON_SELECT_TARGET)
            stage.Orders.ChooseTargetPet(Pick(stage.Units.GetMonsterList(true, pet.GetTargetType() == BattleTargetSelector.TargetType.PLAYER ? Side.Player : Side.Enemy, false)));
    }

    /// <summary>Sends somebody else to the front.</summary>
    void Exchange(BattleController stage)
    {
        var pets = stage.Units.GetMonsterList(Side.Player, true);
        // The pattern demands at least one living pet that isn't in front; without one there is no
        // exchange, and Pick gets no empty list.
        if (pets.FindAll(static pet => !pet.isStriker && !pet.IsDead()) is not [_, ..] others)
            return;
        var next = Pick(others);
        var (first, second) = (Row([next]), Row(pets.FindAll(pet => pet != next)));
        // The chosen pet stands alone in the first row and the rest follow in the second. With pet
        // 12 chosen and 10 and 11 left, the text is "12,10:11".
        stage.Lineups.SendSwitchPetRequest(first, second, $"{next.GetSoldierID()},{string.Join(':', second.Select(static pet => pet.petDto!.id))}");

        static List<LineupPetDto> Row(List<MonsterController> pets) => [.. pets.Select(static pet => PlayerModel.Instance.GetLineupPetDto(pet.GetSoldierID())!)];
    }

    /// <summary>
    /// The list must hold something: for an empty one Next(0) gives 0 and the index throws.
    /// </summary>
    T Pick<T>(List<T> list) => list[_dice.Next(list.Count)];
}
