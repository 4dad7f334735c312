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
    const int Tries = 300, Plain = 1, Charm = 21064, TeaHill = 1341;

    readonly List<Fight> _fights = [];

    /// <param name="IsGreat">It ends a chapter or a dungeon.</param>
    sealed record Fight(NpcMonster Enemy, bool IsGreat, int Grade, Chances Chances);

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
        MakesHeroes = false;
        for (var starter = 0; starter < Server.Tables.All<Hero>().First().petId.Count; starter++)
            Live(starter, followsTips: true);
        var hunts = _fights.FindAll(fight => fight.Grade >= Server.Tables.Find<FunctionOpen>(Known.FunctionOpen.Hunting)!.grade);
        hunts.ForEach(fight => output.WriteLine($"{fight.Grade,5} | {fight.Chances} | {fight.Enemy.name}"));
        Assert.NotEmpty(hunts);
        Assert.All(hunts, static fight => Assert.InRange(fight.Chances.Auto, 0.85, 1));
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
        var (hero, player, care) = Live(0, Lesson);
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

    /// <summary>A player who does every mission that he can, the smallest first, and errands where there is none.</summary>
    /// <param name="starter">Which of the first pets he takes.</param>
    /// <param name="until">The level at which he stops.</param>
    /// <param name="followsTips">He calls friends as soon as that is free, and ends with his first hunt.</param>
    (Caller Hero, Player Player, PetCare Care) Live(int starter, int until = int.MaxValue, bool followsTips = false)
    {
        Server.Dice = new Random(starter);
        var (hero, player) = (Connect(), Server.Player($"{starter}"));
        hero.LogIn(player.Token);
        Server.Module<PlayerModule>().alter(player, $"契印师{starter}", QVPlayerDto.Gender_Male, Server.Tables.All<Hero>().First().id, starter);
        var (pets, care) = (Server.Module<PetModule>(), new PetCare(Server, player, request => hero.Ask(request)));
        var (done, met) = (new HashSet<int>(), new HashSet<int>());
        var dungeons = new Queue<Copy>(Server.Tables.All<Copy>().OrderBy(static copy => copy.minGrade));
        while (player.Record.grade < until && Next() is { } mission)
        {
            while (followsTips && IsOpen(FunctionPermissionConst.Fun_LiangYiMen_Id) && Server.Module<PetDrawModule>().enter(player).normalRemainFreeTimes > 0)
                hero.Ask(PetDrawService.call(Plain));
            if (followsTips && IsOpen(FunctionPermissionConst.Fun_AutoHangUp))
            {
                met.Clear();
                Prey().ForEach(enemy => Meet(enemy));
                return (hero, player, care);
            }
            while (dungeons.TryPeek(out var dungeon) && dungeon.minGrade <= player.Record.grade)
                Meet(Guard(dungeons.Dequeue()), isGreat: true);
            Give(mission.acceptRewards?.rewardArray ?? []);
            mission.submitConditions!.submitConditionArray.ForEach(Do);
            Give(mission.submitRewards!.rewardArray);
            if (mission.submitRewards.petId > 0)
                pets.Give(player, mission.submitRewards.petId, Trace.Mission);
            done.Add(mission.id);
            while (care.Fighters.Exists(care.NeedsFriends) && Server.Module<BackpackModule>().Count(player, Charm) > 0)
                hero.Ask(PetDrawService.call(Plain));
            _ = care.Lift().Count();
            care.Tend();
        }
        foreach (var dungeon in dungeons.Where(dungeon => dungeon.minGrade < until))
        {
            Reach(dungeon.minGrade);
            Meet(Guard(dungeon), isGreat: true);
        }
        return (hero, player, care);

        List<NpcMonster> Prey() => [.. Server.Tables.Find<SceneMap>(TeaHill)!.randomTollgateInfo
            .SelectMany(place => Server.Tables.Find<RandomTollgate>(place.radmonTollgateId)!.tollgateRandomMonsterId)
            .SelectMany(group => Server.Tables.Find<RandomTollgateMonster>(group)!.npcMonsterId)
            .Select(enemy => Server.Tables.Find<NpcMonster>(enemy)!)];

        bool IsOpen(int function) => player.Record.grade >= Server.Tables.Find<FunctionOpen>(function)!.grade;

        Mission? Next()
        {
            var open = Server.Tables.All<Mission>().Where(mission => mission is not CycleMission && !done.Contains(mission.id)
                && Asked<AcceptCondition_5>(mission).All(before => done.Contains(before.perMissionId))).ToList();
            while (open.Count > 0 && !open.Exists(IsForLevel))
                Earn();
            return open.FindAll(IsForLevel).MinBy(StoryRoadTests.ExpOf);
        }

        bool IsForLevel(Mission mission) => Asked<AcceptCondition_1>(mission).All(level => level.minGrade <= player.Record.grade);

        static IEnumerable<T> Asked<T>(Mission mission) => mission.acceptConditions!.acceptConditionArray.OfType<T>();

        void Do(SubmitCondition condition)
        {
            switch (condition)
            {
                case SubmitCondition_1 beat: Meet(Server.Tables.Find<NpcMonster>(Server.Tables.Find<MissionTarget>(beat.missionTargetId)!.npcMonsterId)!); break;
                case SubmitCondition_11 fight: Meet(At(fight.tollgateId)); break;
                case SubmitCondition_12 win: Meet(At(win.tollgateId)); break;
                case SubmitCondition_3 level: Reach(level.grade); break;
                case SubmitCondition_32 species:
                    while (care.Pets.Count(pet => pet.petId == species.petId) < species.petCount)
                        pets.Give(player, species.petId, Trace.Catch);
                    break;
            }
        }

        NpcMonster At(int tollgate) => Server.Tables.All<NpcMonster>().First(npc => npc.tollgateId == tollgate);

        NpcMonster Guard(Copy dungeon) => Server.Tables.Find<NpcMonster>(dungeon.passPets[^1])!;

        void Meet(NpcMonster enemy, bool isGreat = false)
        {
            if (!met.Add(enemy.id))
                return;
            Server.Module<PveModule>().Begin(player, enemy);
            var battle = Server.Arena.Of(player)!;
            isGreat |= battle.Other.All.Any(monster => Server.Tables.Find<Monster>(monster.Record.monsterId)!.combatType == Monster.CombatType_SuperBoss);
            _fights.Add(new(enemy, isGreat, player.Record.grade, Chances.Of(battle, player, Server.Tables, Tries)));
            Server.Arena.Break(battle, null);
        }

        void Reach(int grade)
        {
            while (player.Record.grade < grade)
                Earn();
        }

        void Earn()
        {
            var worth = Server.Module<MissionModule>().WorthOfErrand(player);
            Give([new() { itemId = QVVirtualItem.VirtualItemEnum_EXP, itemCount = worth }, new() { itemId = QVVirtualItem.VirtualItemEnum_PETEXP, itemCount = worth }]);
            care.Tend();
        }

        void Give(List<ItemDto> items) => Server.Module<BackpackModule>().Give(player, items, Trace.Mission);
    }
}
