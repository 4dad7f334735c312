/*
 * Sends the player into fights and reports how often he wins, with Least lowered where a loss is
 * more likely. Fights against monsters run through Wins, which begins a battle, and WinsNow, which
 * estimates the chance and breaks the battle off, so that the next can begin. Duel and FightFar
 * measure him against other players in their own ways. Where he can't choose his enemy the worst
 * chance counts, and where he can, the best.
 */
using System.Numerics;
using PracticeServer;
using PracticeServer.Battles;
using PracticeServer.Modules;

namespace Game.Tests.App;

/// <content>The fights into which he is sent.</content>
public sealed partial class TrustTests
{
    /// <summary>The guide leads to the nearest ground.</summary>
    Tried Hunt() => new(Wins: WinsIn(Server.Tables.All<SceneMap>().Where(land => land.randomTollgateInfo is [_, ..] && land.grade <= Player.Record.grade)
        .MinBy(land => MissionGuidePathFinder.Instance.GetLinkCount(Player.Record.sceneId, land.id))!));

    Tried Explore(Copy copy)
    {
        // Only a dungeon with easy entries is opened by a request. The same test below decides
        // whether it has to be left again.
        if (copy.easy.Count > 0 && Refusal(CopyService.challenge(copy.id, Easy)) is { } refusal)
            return new(refusal);
        // The hardest guard decides, as he has to pass them all.
        var wins = copy.passPets.Min(guard => Wins(Server.Tables.Find<NpcMonster>(guard)!));
        if (copy.easy.Count > 0)
            Assert.Null(Refusal(CopyService.quitCopySchedule()));
        return new(Wins: wins, Least: Hard);
    }

    Tried Climb()
    {
        // The second request is sent only if the first was accepted. The battle then runs already,
        // so WinsNow is enough.
        if ((Refusal(TowerService.enter(Easy, 1)) ?? Refusal(TowerService.manual())) is { } refusal)
            return new(refusal);
        return new(Wins: WinsNow());
    }

    /// <summary>He takes the weakest of those whom he may challenge.</summary>
    Tried Duel()
    {
        var recruits = new Recruits(Server.Tables);
        // The list is taken before he leaves the lobby, and its entries become the server's own
        // players.
        var offered = ((ChallengeLobby)_life.Hero.Ask(ChallengeService.enter())).challengeList!.playerDtos.ConvertAll(one => Server.WithId(one.player!.id));
        _ = Refusal(ChallengeService.quit());
        return new(Wins: offered.Max(other => Chances.Try(Server.Tables, Server.Tables.Setting(QVStaticConfigs.GAME_PVP_MAX_ROUND), Tries, () => recruits.TeamOf(Player), () => recruits.TeamOf(other)).Won), Least: Fair);
    }

    /// <summary>Others come from far away, and each time somebody else.</summary>
    Tried FightFar()
    {
        const int Duels = 10;
        var (wins, commander) = (0, new Commander(Server.Tables));
        for (var i = 0; i < Duels; i++)
        {
            if (Refusal(CrossService.signup()) is { } refusal)
                return new(refusal);
            // One second more than the longest wait, so that an opponent has been found and the
            // arena has a duel for him.
            Pass(TimeSpan.FromSeconds(1 + Server.Tables.Setting(QVStaticConfigs.CROSS_MAX_WAIT_TIME)));
            var duel = Server.Arena.Of(Player)!;
            while (!duel.IsOver)
            {
                // One commander leads both sides and is told the round to come, which is Count +
                // 1.
                commander.Command(duel.One, duel.Other, duel.Count + 1);
                duel.Fight();
            }
            // He counts as side One. With 6 wins the share is 0.6; without the cast below it would
            // be 0.
            wins += duel.Winner == duel.One ? 1 : 0;
            Server.Arena.Break(duel, null);
        }
        return new(Wins: (double)wins / Duels, Least: Fair);
    }

    /// <summary>He may choose among those of the list.</summary>
    Tried FightBoss()
    {
        // The best chance counts, as he may choose.
        var (boss, wins) = Server.Tables.All<NpcMonster>().Where(static npc => npc is { variableType: NpcVariable.VariableType_Common, sceneId: > 0 })
            .Select(boss => (boss, Wins(boss))).MaxBy(static fight => fight.Item2);
        return new(Wins: wins, Note: $" ({boss.name})");
    }

    /// <summary>One of those who want to come along can be had where he wins.</summary>
    Tried Catch(Predicate<Pet> fits)
    {
        var tables = Server.Tables;
        // Leads from the monster in the land to its tollgate, on to the monsters in front and to
        // their pets. Lands above his level don't count.
        var homes = tables.All<NpcMonster>().Where(monster => monster is { variableType: NpcVariable.VariableType_Personal, sceneId: > 0 } && tables.Find<SceneMap>(monster.sceneId)!.grade <= Player.Record.grade
            && tables.Find<Tollgate>(monster.tollgateId) is { catchable: true } place && place.firstMonsterId.Exists(id => fits(tables.Find<Pet>(tables.Find<Monster>(id)!.petId)!))).ToList();
        return homes.Count == 0 ? new("nobody like that can be caught") : new(Wins: homes.Max(Wins));
    }

    /// <summary>Against those who jump out there, and those who stand so near that they see him.</summary>
    double WinsIn(SceneMap land) => land.randomTollgateInfo!.SelectMany(place => Server.Tables.Find<RandomTollgate>(place.radmonTollgateId)!.tollgateRandomMonsterId
        .SelectMany(group => Server.Tables.Find<RandomTollgateMonster>(group)!.npcMonsterId).Select(id => Server.Tables.Find<NpcMonster>(id)!)
        .Concat(Server.Tables.All<NpcMonster>().Where(monster => monster.sceneId == land.id && monster.aiId == Hunter
            && Vector2.Distance(new(monster.x, monster.z), new(place.x, place.y)) < place.radius + monster.visualRadius))).Distinct().Min(Wins);

    double Wins(NpcMonster enemy)
    {
        Server.Module<PveModule>().Begin(Player, enemy);
        return WinsNow();
    }

    /// <summary>
    /// Needs a running battle and leaves none behind.
    /// </summary>
    double WinsNow()
    {
        var battle = Server.Arena.Of(Player)!;
        var wins = Chances.OfCommander(battle, Player, Server.Tables, Tries);
        Server.Arena.Break(battle, null);
        return wins;
    }
}
