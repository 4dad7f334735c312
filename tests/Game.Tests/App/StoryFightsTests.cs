using Game.Tests.Server;
using PracticeServer;
using PracticeServer.Modules;
using Xunit.Abstractions;

namespace Game.Tests.App;

/// <summary>
/// The fights of the story and the masters of the dungeons, by pets that everybody has: the first one and those that the story gives,
/// fed, dressed and taught with what missions pay. Nobody walks there, so it takes seconds. Its table is the one to look at when you
/// change monsters, pets or rewards; the road of the story shows the same with luck.
/// </summary>
public class StoryFightsTests(ITestOutputHelper output) : ServerTest
{
    const int Tries = 300;

    readonly List<Fought> _fights = [];

    /// <param name="IsGreat">It ends a chapter or a dungeon.</param>
    sealed record Fought(NpcMonster Enemy, bool IsGreat, int Grade, Chances Chances);

    [Fact]
    public void Small_fights_are_easy_and_great_ones_are_won_by_care_and_commands()
    {
        MakesHeroes = false;
        for (var starter = 0; starter < Server.Tables.All<Hero>().First().petId.Count; starter++)
            Live(starter);
        output.WriteLine(" hero | Auto commanded neglected | least of them | rounds | enemy");
        List<string> wrong = [];
        foreach (var fights in _fights.GroupBy(static fight => fight.Enemy))
        {
            var (auto, commanded, neglected) = (Mean(static chances => chances.Auto), Mean(static chances => chances.Commanded), Mean(static chances => chances.Neglected));
            var (enemy, isGreat, grade, _) = fights.First();
            var (leastAuto, leastCommanded) = (fights.Min(static fight => fight.Chances.Auto), fights.Min(static fight => fight.Chances.Commanded));
            output.WriteLine($"{grade,5} |{auto,5:P0} {commanded,9:P0} {neglected,9:P0} |{leastAuto,6:P0}{leastCommanded,7:P0}  |{Mean(static chances => chances.Rounds),7:F1} | {enemy.name} ({enemy.grade})");
            Check(auto, "on Auto", isGreat ? 0.4 : 0.95, isGreat ? 0.95 : 1);
            Check(commanded, "commanded", isGreat ? 0.85 : 0.95, 1);
            Check(neglected, "neglected", 0, isGreat ? 0.7 : 1);

            double Mean(Func<Chances, double> of) => fights.Average(fight => of(fight.Chances));

            void Check(double won, string how, double least, double most)
            {
                if (won < least || won > most)
                    wrong.Add(FormattableString.Invariant($"{enemy.name}: {won:P0} {how}, wanted {100 * least:0} to {100 * most:0}"));
            }
        }
        Assert.True(wrong.Count == 0, string.Join('\n', wrong));
    }

    /// <summary>The little helper shows a player the free calls of the gate first, and then where to hunt.</summary>
    [Fact]
    public void Who_does_what_the_tips_say_wins_when_he_begins_to_hunt()
    {
        const int TeaHill = 1341, Plain = 1;
        MakesHeroes = false;
        var (gate, hunting) = (Server.Tables.Find<FunctionOpen>(FunctionPermissionConst.Fun_LiangYiMen_Id)!.grade, Server.Tables.Find<FunctionOpen>(Known.FunctionOpen.Hunting)!.grade);
        var prey = Server.Tables.Find<SceneMap>(TeaHill)!.randomTollgateInfo
            .SelectMany(place => Server.Tables.Find<RandomTollgate>(place.radmonTollgateId)!.tollgateRandomMonsterId)
            .SelectMany(group => Server.Tables.Find<RandomTollgateMonster>(group)!.npcMonsterId).Distinct()
            .Select(enemy => Server.Tables.Find<NpcMonster>(enemy)!).ToList();
        for (var starter = 0; starter < Server.Tables.All<Hero>().First().petId.Count; starter++)
        {
            var life = Begin(starter);
            life.Grown += grade =>
            {
                while (grade >= gate && Server.Module<PetDrawModule>().enter(life.Player).normalRemainFreeTimes > 0)
                    life.Hero.Ask(PetDrawService.call(Plain));
            };
            life.Live(hunting);
            prey.ForEach(enemy => Fight(life.Player, enemy));
        }
        _fights.ForEach(fight => output.WriteLine($"{fight.Grade,5} | {fight.Chances} | {fight.Enemy.name}"));
        Assert.All(_fights, static fight => Assert.InRange(fight.Chances.Auto, 0.85, 1));
    }

    /// <summary>
    /// At level 15 the little helper shows how two pets become one. The first of each list are proposed; who would rather give two of
    /// his three fighters isn't left with one either.
    /// </summary>
    [Theory]
    [InlineData("蕈山熊", "梅角羊")]
    [InlineData("墨尾狸", "荷盖蛙")]
    [InlineData("墨尾狸", "柿子鸮")]
    public void A_mix_makes_nobody_weaker_in_his_next_fights(string yang, string yin)
    {
        const int Lesson = 15, Row = 3, UpgradeStone = 24105;
        const double Luck = 0.1;
        MakesHeroes = false;
        DataCache.setup(Server.Tables.Classes.ToDictionary(static row => row.FullName!, row => new DataList { items = [.. Server.Tables.All(row)] }));
        var life = Live(0, Lesson);
        var (hero, player, care) = (life.Hero, life.Player, life.Care);
        var pets = Server.Module<PetModule>();
        // Five from the gate have grown with his first one.
        List<string> team = [care.Fighters[0].id, .. new[] { 1002, 1004, 1012, 1014, 1015 }.Select(species => pets.Give(player, species, Trace.Summon).id)];
        team[1..].ForEach(id => pets.GainExp(player, id, 100_000));
        hero.Do(PetService.lineupUpdate(string.Join(',', team.Chunk(Row).Select(static row => string.Join(':', row)))));
        care.Tend();
        var before = Fights();

        PlayerModel.Instance.UpdateDto(Records.Copy(player.Record));
        PetCageModel.Instance.OnUpDate(hero.Ask<PetCageDto>(PetService.enterCage()));
        List<PetDto> yangs = PetCageModel.Instance.getMixPositivePets(), yins = PetCageModel.Instance.getMixNegativePets();
        Assert.Equal(("蕈山熊", "梅角羊"), (yangs[0].name, yins[0].name));
        PetDto[] parents = [yangs.Find(pet => pet.name == yang)!, yins.Find(pet => pet.name == yin)!];
        foreach (var parent in parents)
            hero.Ask(PetEquipmentService.takeoff(parent.id, string.Join(',', parent.equipmentDtos.Select(static piece => piece.uniqueId))));
        player.Record.wealth!.gold += 1000;
        Server.Module<BackpackModule>().Give(player, [new() { itemId = UpgradeStone, itemCount = 6 }], Trace.Present);
        var child = PetMixRule.mix(parents[0], parents[1]).MaxBy(static result => result.pet!.population)!;
        hero.Ask<PetComposeResultDto>(PetService.petCompose(
            parents[1].id, parents[0].id, string.Join(';', child.pet!.skillSeriesId), $"{child.petId};{child.degree}", "", selectNature: 3, cashIntimate: true));
        care.Tend();
        var after = Fights();
        Assert.All(before, fight => Assert.True(after[fight.Key] > fight.Value - Luck, $"{fight.Key.name}: {fight.Value:P0} before, {after[fight.Key]:P0} now"));

        Dictionary<NpcMonster, double> Fights() => Server.Tables.All<NpcMonster>()
            .Where(static enemy => enemy.grade is > Lesson and <= Lesson + 3 && enemy.tollgateId > 0).ToDictionary(static enemy => enemy, enemy =>
            {
                Server.Module<PveModule>().Begin(player, enemy);
                var battle = Server.Arena.Of(player)!;
                var chances = Chances.Of(battle, player, Server.Tables, Tries / 3);
                Server.Arena.Break(battle, null);
                return chances.Auto;
            });
    }

    /// <param name="starter">Which of the first pets the player takes.</param>
    /// <param name="until">The level at which he stops.</param>
    DiligentPlayer Live(int starter, int until = int.MaxValue)
    {
        var life = Begin(starter);
        life.Met += (enemy, isGreat) => Fight(life.Player, enemy, isGreat);
        life.Live(until);
        return life;
    }

    DiligentPlayer Begin(int starter)
    {
        Server.Dice = new Random(starter);
        return new(Server, Connect(), $"{starter}", starter);
    }

    void Fight(Player player, NpcMonster enemy, bool isGreat = false)
    {
        Server.Module<PveModule>().Begin(player, enemy);
        var battle = Server.Arena.Of(player)!;
        isGreat |= battle.Other.All.Any(monster => Server.Tables.Find<Monster>(monster.Record.monsterId)!.combatType == Monster.CombatType_SuperBoss);
        _fights.Add(new(enemy, isGreat, player.Record.grade, Chances.Of(battle, player, Server.Tables, Tries)));
        Server.Arena.Break(battle, null);
    }
}
