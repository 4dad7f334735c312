/*
 * Gives battle tests a logged-in player, a view of the same battle from both sides and the means
 * to cut the link and come back. Enter comes first, as it starts the server and the game and hooks
 * up Told and Reports. BeginDuel builds on it and opens a battle against a second caller, after
 * which FightOn plays one round at a time. Stage looks at the client and Battle at the server, and
 * AssertSame compares the two. After a cut, Return waits for the dialog and brings the player
 * back.
 */
using Game.Tests.App;
using Game.Tests.Server;
using PracticeServer.Modules;
using Side = Game.Battle.MonsterController.MonsterSide;

namespace Game.Tests.Battle;

/// <summary>A player in a battle whose link breaks.</summary>
public abstract class CutBattleTest : RoadTest
{
    protected CutBattleTest() => WalksOn = true;

    /// <summary>All that he has been told in passing.</summary>
    protected List<string> Told { get; } = [];

    protected List<BattleEnd> Reports { get; } = [];

    /// <summary>
    /// Looked up anew at each reading, so it follows a stage that is torn down and built again
    /// after a break. A stage kept in a variable could be the old one.
    /// </summary>
    protected static BattleController? Stage => SceneObject.FindAny<BattleController>();

    protected static bool IsChoosing => Stage is { battleState: BattleController.BattleSceneStat.BATTLE_READY, battleNetworkHandler.instController.gameVideo: not null };

    protected static bool IsInBattle => Stage is not null || BattleManager.IsBattlePlaying();

    private protected PracticeServer.Player Player => Play.Server.Player(Collector.Account);

    /// <summary>
    /// Holds while the server has a battle for the player; the null is not checked here, so callers
    /// have to begin one first.
    /// </summary>
    private protected PracticeServer.Battles.Battle Battle => Play.Server.Arena.Of(Player)!;

    protected void Enter()
    {
        Begin(makesHeroes: true);
        Play.Server.Dice = new Random(1);
        // Both handlers are attached before the login, so that nothing told or reported from then
        // on is missed.
        TipManager.Current.Told += (text, _, _) => Told.Add(text);
        BattleManager.Instance.ReportDue += Reports.Add;
        LogIn(Collector.Account);
        StepUntil(static () => IsInWorld);
    }

    /// <summary>Against a player who has no game behind him.</summary>
    private protected Caller BeginDuel()
    {
        Enter();
        var (server, other) = (Play.Server, new Caller(Play, Loop, () => Play.Step()));
        // The duel needs both players on the server, so the second one logs in before it is
        // opened.
        other.LogIn("波波");
        server.Module<PvpModule>().Open(Player, server.Player("波波"), new PvpInviteGameVideo(), static _ => new GameReport { reports = [], allTargetState = [] });
        ShowBattle();
        return other;
    }

    /// <summary>Its fighters bear a lot.</summary>
    private protected static void Strengthen(PracticeServer.Battles.Battle battle)
    {
        foreach (var fighter in battle.One.All.Concat(battle.Other.All))
            (fighter.Record.hp, fighter.Record.maxHp) = (1_000_000, 1_000_000);
    }

    /// <summary>Shows him his battle, and its fighters bear a lot.</summary>
    protected void ShowBattle()
    {
        Strengthen(Battle);
        // The picture is drawn after the fighters were strengthened, so the client starts from the
        // same million as the server.
        Play.Server.Push(Battle.Picture(), Player);
        StepUntil(static () => IsChoosing);
    }

    private protected void FightOn(Caller other)
    {
        // Taken before anybody starts. With the server at round 3 the wait ends when the stage is
        // ready for commands in round 4.
        var next = Battle.Count + 1;
        // A duel needs the word of both sides: the other player starts over his own link, and ours
        // presses the button.
        other.Do(PvpService.start(Battle.Id));
        Stage!.SkillButton();
        StepUntil(() => IsChoosing && Stage!.battleRound == next);
    }

    /// <param name="startsAnew">His game has ended with the link.</param>
    protected void Return(bool startsAnew = false)
    {
        // The client notices the break only after a while, and the dialog is the sign that it has.
        StepUntil(static () => SceneObject.FindAny<DialogView>() is not null);
        if (startsAnew)
        {
            Leave();
            LogIn(Collector.Account);
        }
        else
            Loop.Click(SceneObject.FindAny<DialogView>()!.Node.FindChild("Ok")!);
        // Counted after the click or the new login, so the wait ends with one further logon and
        // not with an earlier one.
        var logons = Count();
        StepUntil(() => Count() > logons);
        Play.Step(5);

        int Count() => Play.Asked.Count(static request => request.action == "/player/logon");
    }

    /// <summary>The same pets stand on the stage and on the server, and are as well.</summary>
    protected void AssertSame() => AssertSame(Battle);

    /// <inheritdoc cref="AssertSame()"/>
    private protected static void AssertSame(PracticeServer.Battles.Battle battle)
    {
        foreach (var team in (PracticeServer.Battles.Team[])[battle.One, battle.Other])
        {
            // The server's teams have no near or far side. The team whose id the picture names in
            // AContingent stands on the player's side of the stage, the other opposite.
            var side = team.Id == Stage!.gameVideo.AContingent!.playerId ? Side.Player : Side.Enemy;
            Assert.Equal(
                team.Front.Select(static pet => (pet.Id, pet.Record.hp, pet.Record.mp, NamesOf(pet.Record.buffStates.Select(static buff => buff.buffId)))).Order(),
                Stage.Units.GetMonsterList(true, side, true).Select(static pet => (pet.GetSoldierID(), pet.GetHP(), pet.GetMP(), NamesOf(pet.buffStateMaps.Keys))).Order());
            // The screen on which he exchanges his own shows them, too.
            if (team.Id == PlayerModel.Instance.GetPlayerId())
                Assert.Equal(team.Front.Select(static pet => pet.Id).Order(), BattleChangeModel.instance.firstLineUpList!.Select(static pet => pet.petDto!.id).Order());
        }

        // A joined string is compared by its content and can be sorted within the tuples, which a
        // sequence could not. The buffs 12 and 3 become "3 12" on both sides.
        static string NamesOf(IEnumerable<int> buffs) => string.Join(' ', buffs.Order());
    }
}
