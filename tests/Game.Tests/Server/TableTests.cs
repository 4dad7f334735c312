/*
 * Checks that the sample tables agree with themselves, with the constants in code and with the
 * texts that players read. Check walks a row and its nested records, TableOf finds the table a
 * field name leads to, and a callback receives each id with its path; the tests of ids and of
 * where missions lead both work this way. Offers turns the shops into a list of prices, from which
 * Worth takes the silver value of each item for the tests of prices and cards. The shared
 * Tables.Sample is only read. The tests of loading write small tables into a temporary folder of
 * their own and delete it.
 */
using System.Collections;
using System.Globalization;
using System.Reflection;
using System.Text.RegularExpressions;
using PracticeServer;

namespace Game.Tests.Server;

public class TableTests
{
    /// <summary>What is an id though its name doesn't say so, or leads to a table of another name.</summary>
    static readonly Dictionary<string, Type> OtherNames = new()
    {
        ["Item"] = typeof(GeneralItem),
        ["Props"] = typeof(GeneralItem),
        ["Goods"] = typeof(GeneralItem),
        ["Prop"] = typeof(GeneralItem),
        ["Gem"] = typeof(GeneralItem),
        ["Equipment"] = typeof(GeneralItem),
        ["Scene"] = typeof(SceneMap),
        ["Buff"] = typeof(Buffer),
        ["Property"] = typeof(QVProperty),
        ["Ai"] = typeof(GameAi),
        ["NpcCollection"] = typeof(Npc),
        ["NpcMonster"] = typeof(Npc),
        ["DrawPrice"] = typeof(FallDrawPrice),
        ["Npcfun"] = typeof(NpcFunction),
        ["Npc"] = typeof(Npc),
        ["NpcMonster"] = typeof(Npc),
        ["Pet"] = typeof(Pet),
        ["PassPet"] = typeof(Npc),
        ["CopyNpcYuebai"] = typeof(Npc),
        ["Nature"] = typeof(Nature),
        ["WeatherPercent"] = typeof(SceneWeatherPercent),
        ["RewardValue"] = typeof(ItemConfig),
    };

    /// <summary>Only code names these packages.</summary>
    static readonly int[] GuildWarPrizes = [131, 132, 133, 134];

    /// <summary>Whoever pays for a call can read who is likely to come.</summary>
    [Fact]
    public void The_help_of_the_gate_tells_its_chances()
    {
        const int AllAtOnce = 3;
        // Sorted by id because the help text lists the chances of a tier in that order, one for
        // each platform.
        var (help, platforms) = (Tables.Sample.Find<HelpDesc>(Known.HelpDesc.Calling)!.desc, Tables.Sample.All<PetCallPlatform>().OrderBy(static platform => platform.id).ToList());
        // For each tier that some platform can bring, the help must hold one line that matches to
        // the letter. Chances of 0.5, 0.25 and 0.1 for tier 3 would need "3阶：50% / 25% / 10%".
        Assert.All(platforms.SelectMany(static platform => platform.petIds).Select(TierOf).Distinct(), tier =>
            Assert.Contains($"\n{tier}阶：{string.Join(" / ", platforms.Select(platform => Chance(platform, tier)))}", help));

        static int TierOf(int pet) => Tables.Sample.Find<Pet>(pet)!.level;

        static bool IsGod(int pet) => Tables.Sample.Find<Pet>(pet)!.variety == Pet.VarietyType_God;

        static string Chance(PetCallPlatform platform, int tier)
        {
            var (chance, ofGod) = (Share(pet => TierOf(pet) == tier), Share(IsGod));
            if (platform.id == AllAtOnce)
            {
                // Where there is no god among the ten, one of them makes room for it.
                var replaced = Math.Pow(1 - ofGod, 10) / 10;
                // Math.Pow gives the chance that ten calls bring no god, and a tenth of it is the
                // share of a single call. A tier with a god gains that share, the others lose it
                // in proportion to their part of the ordinary calls. With gods at 0.05, replaced
                // is about 0.0599; a tier at 0.475, half of the rest, loses 0.0299 and is shown as
                // 44.5%.
                chance += platform.petIds.Exists(pet => IsGod(pet) && TierOf(pet) == tier) ? replaced : -replaced * chance / (1 - ofGod);
            }
            // The invariant culture keeps the decimal point on any machine. One decimal is shown
            // at most and a zero is left out: 0.125 gives "12.5%", 0.2 gives "20%".
            return string.Create(CultureInfo.InvariantCulture, $"{100 * chance:0.#}%");

            // petIds and rates belong together by position. The rates are weights of any total, so
            // their sum is the divisor, and the cast keeps this from being a division of whole
            // numbers.
            double Share(Func<int, bool> isMeant) => (double)platform.petIds.Zip(platform.rates).Where(call => isMeant(call.First)).Sum(static call => call.Second) / platform.rates.Sum();
        }
    }

    [Fact]
    public void Every_id_in_the_sample_tables_finds_its_row_and_every_package_is_opened()
    {
        // Findings are collected and reported together, so one run shows every broken id. The
        // packages start with those that no row mentions, as they would otherwise count as
        // unopened at the end.
        List<string> lost = [];
        HashSet<int> packages = [.. GuildWarPrizes];
        foreach (var row in Tables.Sample.Classes.SelectMany(Tables.Sample.All))
            Check(row, $"{row.GetType().Name} {row.GetType().GetField("id")!.GetValue(row)}", Find);
        // Settings hold text, so only those that parse as a number and whose code leads to a table
        // are looked up. A code like PET_ID becomes PETID, which TableOf reads as Pet.
        foreach (var setting in Tables.Sample.All<StaticConfig>())
            if (int.TryParse(setting.value, out var id) && TableOf(setting.code.Replace("_", "")) is { } table)
                Find(table, id, $"StaticConfig {setting.code}");
        Assert.True(lost.Count == 0, string.Join("\n", lost));
        // Except leaves the packages that no row, setting or GuildWarPrizes has named. This has to
        // come after both loops, as Find fills the set while they run.
        Assert.Empty(Tables.Sample.All<ItemConfig>().Select(static package => package.id).Except(packages));

        void Find(Type table, int id, string path)
        {
            // The package is noted before the lookup. An id of 0 or below stands for no reference
            // and isn't reported as lost.
            if (table == typeof(ItemConfig))
                packages.Add(id);
            if (id > 0 && Tables.Sample.Find(table, id) is null)
                lost.Add($"{path}: {table.Name} {id}");
        }
    }

    /// <summary>
    /// Each class nested in Known has the name of a table class, and its constants are ids in that
    /// table. Single throws if no table has the name, so a renamed table fails here too.
    /// </summary>
    [Fact]
    public void Rows_that_code_knows_are_there() => Assert.All(typeof(Known).GetNestedTypes(), static known =>
    {
        var table = Tables.Sample.Classes.Single(table => table.Name == known.Name);
        Assert.All(NumbersOf(known), id => Assert.NotNull(Tables.Sample.Find(table, id)));
    });

    /// <summary>
    /// Each entry is one run of the theory below: a table and the ids that must be in it. Tower is
    /// measured by its own number of rows: with 50 rows the ids 1 to 50 must all exist, so its
    /// numbering can have no gap.
    /// </summary>
    public static TheoryData<Type, int[]> NamedRows => new()
    {
        { typeof(GeneralItem), [1, 2, 3, 4, 5] },
        { typeof(NpcFunction), [7] },
        { typeof(FunctionOpen), NumbersOf(typeof(FunctionPermissionConst)) },
        { typeof(Hero), [1, 2] },
        { typeof(TraceType), NumbersOf(typeof(Trace)) },
        { typeof(ActiveProcess), [1, 2, 3, 4] },
        { typeof(Cornucopia), [1, 2, 3] },
        { typeof(EscortTools), [1, 2, 3, 4, 5] },
        { typeof(PetGrowthTool), [1, 2, 3, 4, 5] },
        { typeof(NewGuyAchievement), [1, 2, 3, 4, 5, 6, 7] },
        { typeof(CheckInDaily), [.. Enumerable.Range(1, 31)] },
        { typeof(Tower), [.. Enumerable.Range(1, Tables.Sample.All<Tower>().Count())] },
        { typeof(StaticConfig), RulesInUse },
    };

    [Theory]
    [MemberData(nameof(NamedRows))]
    public void Rows_that_code_names_by_id_are_there(Type table, int[] ids) =>
        Assert.All(ids, id => Assert.NotNull(Tables.Sample.Find(table, id)));

    /// <summary>Screens have nothing to show for any other.</summary>
    [Fact]
    public void Columns_with_named_values_hold_only_these()
    {
        List<string> strange = [];
        foreach (var table in Tables.Sample.Classes)
            foreach (var column in table.GetFields().Where(static field => field.FieldType == typeof(int) && !field.IsLiteral))
            {
                // For rarity the allowed values are 0 and those from 1 to 9 that have an atlas
                // name; other columns take theirs from constants of the class that declares them.
                // Pet.PetType_Magic, for example, belongs to the column type, as "Pet" and "type"
                // together make "PetType". A column without such constants gives an empty list and
                // isn't checked.
                var named = column.Name == "rarity" ? [0, .. Enumerable.Range(1, 9).Where(static rarity => AppUtils.GetRarityUIAtlasName(rarity) != "")] : NamedValues(column);
                strange.AddRange(from row in Tables.Sample.All(table)
                                 let value = (int)column.GetValue(row)!
                                 where named.Count > 0 && !named.Contains(value)
                                 select $"{table.Name} {table.GetField("id")!.GetValue(row)}: {column.Name} {value}");
            }
        Assert.True(strange.Count == 0, string.Join('\n', strange));
    }

    /// <summary>Of "useScope" the constants "UseScope_…", of "type" in a trick "TrickType_…".</summary>
    static List<int> NamedValues(FieldInfo column) =>
        [.. from constant in column.DeclaringType!.GetFields()
            where constant.IsLiteral && constant.FieldType == typeof(int)
            let name = constant.Name.Split('_')[0].Replace("Enum", "")
            where name.Equals(column.Name, StringComparison.OrdinalIgnoreCase) || name.Equals(column.DeclaringType.Name + column.Name, StringComparison.OrdinalIgnoreCase)
            select (int)constant.GetValue(null)!];

    /// <summary>Those that client or server ask for. A compiled program shows only their numbers, so that its source has to tell.</summary>
    static int[] RulesInUse
    {
        get
        {
            // Climbs from the folder of the test program until Qv.slnx is found. At the root
            // GetDirectoryName gives null, which ends the search with an exception instead of an
            // endless loop.
            var folder = AppContext.BaseDirectory;
            while (!File.Exists(Path.Combine(folder, "Qv.slnx")))
                folder = Path.GetDirectoryName(folder) ?? throw new DirectoryNotFoundException("The repository");
            var code = Directory.EnumerateFiles(Path.Combine(folder, "src"), "*.cs", SearchOption.AllDirectories).Select(File.ReadAllText);
            // Any mention in the text counts, even one in a comment. nameof keeps the pattern in
            // step with the class if that is renamed, and Distinct leaves each name once.
            var names = code.SelectMany(static text => Regex.Matches(text, $@"{nameof(QVStaticConfigs)}\.(\w+)")).Select(static use => use.Groups[1].Value).Distinct();
            // Each name found must be a public field of QVStaticConfigs that holds an int; its
            // value is the id of the row to look for.
            return [.. names.Select(static name => (int)typeof(QVStaticConfigs).GetField(name)!.GetValue(null)!)];
        }
    }

    /// <summary>
    /// GetValue(null) reads without an instance, so the class passed in may have only static or
    /// constant public fields, each of them an int.
    /// </summary>
    static int[] NumbersOf(Type constants) => [.. constants.GetFields().Select(static constant => (int)constant.GetValue(null)!)];

    /// <summary>A player meets everything that missions and stories can do.</summary>
    [Fact]
    public void Each_kind_of_mission_and_story_occurs()
    {
        var missions = Tables.Sample.All<Mission>().ToList();
        // Ordinary missions show their kind by the class of their condition. Cyclic missions name
        // it by number, so a submitLogicId of 24 is counted as SubmitCondition_24.
        var asked = missions.SelectMany(static mission => mission.submitConditions?.submitConditionArray ?? []).Select(static condition => condition.GetType().Name)
            .Concat(missions.OfType<CycleMission>().Select(static mission => $"{nameof(SubmitCondition)}_{mission.submitLogicId}"));
        Assert.Empty(KindsOf(typeof(SubmitCondition)).Except(asked));
        Assert.Empty(KindsOf(typeof(AcceptCondition)).Except(missions.SelectMany(static mission => mission.acceptConditions?.acceptConditionArray ?? []).Select(static condition => condition.GetType().Name)));
        var plots = Tables.Sample.All<Plot>().ToList();
        // Equal demands exactly these triggers, so a new one in the tables fails as much as a
        // missing one. Order sorts the found values, so the constants here have to stand in
        // ascending order. Triggers of 0 or below are left out.
        Assert.Equal([Plot.PlotTriggerType_FirstEnter, Plot.PlotTriggerType_AcceptMission, Plot.PlotTriggerType_SubmitMission, Plot.PlotTriggerType_BattleWin, Plot.PlotTriggerType_BattleFail],
            plots.Select(static plot => plot.triggerType).Where(static trigger => trigger > 0).Distinct().Order());
        Assert.Equal([Plot.PlotEndType_Battle, Plot.PlotEndType_AcceptMission, Plot.PlotEndType_SubmitMission], plots.SelectMany(static plot => plot.type).Distinct().Order());
    }

    /// <summary>
    /// Finds kinds by class and by name: a subclass counts only if it is called like its base with
    /// an underscore after it. Subclasses with other names, such as a shared base in between, are
    /// thereby left out.
    /// </summary>
    static IEnumerable<string> KindsOf(Type condition) =>
        condition.Assembly.GetTypes().Where(type => type.IsSubclassOf(condition) && type.Name.StartsWith(condition.Name + "_", StringComparison.Ordinal)).Select(static type => type.Name);

    /// <summary>Else he would be led again and again to a gate that doesn't let him through.</summary>
    [Fact]
    public void Missions_lead_only_where_their_player_may_go()
    {
        List<string> shut = [];
        foreach (var mission in Tables.Sample.All<Mission>())
            Check(mission, $"{mission.id} {mission.name}", (table, id, path) =>
            {
                // An id without a row, or one that leads to no place, gives null here and is
                // passed over; lost ids are reported by the test of ids above.
                if (PlaceOf(Tables.Sample.Find(table, id)) is { } scene && scene.grade > LevelOf(mission))
                    shut.Add($"{path}: {scene.name}");
            });
        Assert.Empty(shut);

        // Follows a goal until it arrives at a scene. A MissionTarget leads to its npc and the npc
        // to its scene, while a Tollgate goes by the first monster that carries it. Other rows
        // have no place.
        static SceneMap? PlaceOf(object? goal) => goal switch
        {
            SceneMap scene => scene,
            Npc npc => Tables.Sample.Find<SceneMap>(npc.sceneId),
            MissionTarget target => PlaceOf(Tables.Sample.Find<Npc>(target.npcMonsterId)),
            Tollgate fight => PlaceOf(Tables.Sample.All<NpcMonster>().FirstOrDefault(monster => monster.tollgateId == fight.id)),
            _ => null,
        };

        // Who has it is at least as old.
        static int LevelOf(Mission mission) => mission is CycleMission { cycleMissionTypeId: var type } ? Tables.Sample.Find<CycleMissionType>(type)!.minGrade
            : mission.acceptConditions!.acceptConditionArray.Select(static condition => condition switch
            {
                AcceptCondition_1 least => least.minGrade,
                AcceptCondition_5 after => LevelAfter(Tables.Sample.Find<Mission>(after.perMissionId)!),
                AcceptCondition_7 between => between.minGrade,
                _ => 1,
            }).DefaultIfEmpty(1).Max();

        // Calls LevelOf, which calls this again for the mission before, so the chain of earlier
        // missions must come to an end. If the earlier mission can be accepted at 10 and asks to
        // reach 12, whoever has finished it is at least 12.
        static int LevelAfter(Mission mission) =>
            mission.submitConditions!.submitConditionArray.OfType<SubmitCondition_3>().Select(static reach => reach.grade).Append(LevelOf(mission)).Max();
    }

    /// <summary>He may have had it, and eaten it.</summary>
    [Fact]
    public void Who_is_to_bring_something_is_led_to_where_it_is_sold() => Assert.All(
        Tables.Sample.All<Mission>().SelectMany(static mission => (mission.submitConditions?.submitConditionArray ?? []).OfType<SubmitCondition_2>(), static (mission, bring) => (mission, bring.itemId)),
        static wish => Assert.Contains(Tables.Sample.All<NpcGeneral>(), seller => seller.sceneId == wish.mission.sceneId
            && float.Hypot(seller.x - wish.mission.traceX, seller.z - wish.mission.traceY) < 2
            && seller.npcFunctionId.Exists(id => Tables.Sample.Find<NpcFunction>(id) is { type: NpcFunction.NpcFunctionType_Shop } shop
                && Tables.Sample.All<ShopItem>().Any(goods => goods.shopId == shop.param && goods.itemId == wish.itemId && goods.sell))));

    /// <summary>He is much stronger than those whom one meets there.</summary>
    [Fact]
    public void Nobody_hunts_in_the_sight_of_a_monster_that_hunts_himself()
    {
        const int Hunts = 2;
        // The two circles may not overlap. With a place of radius 10 and a monster that sees 6
        // far, a distance of 15 is reported and one of 16 is not. The y of a place is compared
        // with the z of a monster, as both lie on the ground.
        var dangers = from scene in Tables.Sample.All<SceneMap>()
                      from place in scene.randomTollgateInfo ?? []
                      from monster in Tables.Sample.All<NpcMonster>()
                      where monster.aiId == Hunts && monster.sceneId == scene.id && float.Hypot(monster.x - place.x, monster.z - place.y) < place.radius + monster.visualRadius
                      select $"{scene.name}: {monster.name}";
        Assert.Empty(dangers);
    }

    /// <summary>
    /// Assert.Subset takes the larger set first. So each item in the first list of the boss's group
    /// must be among those that the monsters of its tollgate can drop, while they may drop more
    /// than is shown.
    /// </summary>
    [Fact]
    public void Great_monsters_leave_what_their_list_shows() => Assert.All(Tables.Sample.All<NpcMonster>().Where(static boss => boss.fallGroupId != 0), static boss =>
        Assert.Subset(
            Tables.Sample.Find<Tollgate>(boss.tollgateId)!.firstMonsterId.SelectMany(static id => Tables.Sample.Find<FallItem>(Tables.Sample.Find<Monster>(id)!.fallItemId)!.itemId).ToHashSet(),
            Tables.Sample.Find<FallItem>(Tables.Sample.Find<FallGroup>(boss.fallGroupId)!.fallItemId[0])!.itemId.ToHashSet()));

    /// <summary>The little helper leads him to the forge as soon as it is open.</summary>
    [Theory]
    [InlineData(FunctionPermissionConst.Fun_Intensify_RisingStar_Id, 24105, 1)]
    [InlineData(FunctionPermissionConst.Fun_Intensify_Determine_Id, 24103, 1)]
    [InlineData(FunctionPermissionConst.Fun_Intensify_Embed_Id, 23011, 1)]
    [InlineData(FunctionPermissionConst.Fun_Intensify_Blend_Id, 23011, 3)]
    public void What_a_player_needs_at_the_forge_comes_with_the_level_that_opens_it(int function, int material, int least) =>
        Assert.Contains(Tables.Sample.All<GradeReward>().Where(gift => gift.id <= Tables.Sample.Find<FunctionOpen>(function)!.grade),
            gift => Tables.Sample.ItemsOf(gift.itemConfigId).Exists(item => item.itemId == material && item.itemCount >= least));

    /// <summary>A description that names numbers names those of the row.</summary>
    [Fact]
    public void Things_do_what_their_words_say()
    {
        // Things whose description has no digits are left out, as there is nothing to compare.
        var said = from thing in Tables.Sample.All<RealItem>()
                   let numbers = Regex.Matches(thing.description, @"\d+").Select(static number => int.Parse(number.Value)).ToHashSet()
                   where numbers.Count > 0
                   select (thing, numbers);
        // The values of the row must be among the numbers of the text, and the text may name
        // others besides. Food with exp 300 passes with "300" in its words and fails with "200". A
        // kind that has no arm here gives an empty set, which always passes, so a new kind is
        // checked only after it gets an arm.
        Assert.All(said, static said => Assert.Subset(said.numbers, said.thing switch
        {
            Gem gem => [gem.mainPropertyEffect],
            Props { propsParam: PropsParam_24 food } => [food.exp],
            Props { propsParam: PropsParam_25 food } => [food.exp],
            Props { propsParam: PropsParam_42 food } => [food.exp],
            Props { propsParam: PropsParam_37 food } => [food.point],
            Props { propsParam: PropsParam_44 food } => [food.count, food.powerGrowing],
            _ => new HashSet<int>(),
        }));
    }

    /// <summary>
    /// The pattern takes one match from a line: the words before its first number, and that number.
    /// The trailing .* swallows the rest, so a second number in the line doesn't count.
    /// pvePlayerExpRate is in hundredths of a percent, so 1000 is told as 10, and level 5 says that
    /// it includes VIP 4. Words without an arm throw, so a new benefit can't go unchecked.
    /// </summary>
    [Fact]
    public void A_VIP_has_what_the_lines_of_his_level_say() => Assert.All(
        Tables.Sample.All<Vip>().SelectMany(static vip => Regex.Matches(vip.description, @"([^\d\n]+)(\d+).*").Select(line => (vip, words: line.Groups[1].Value.Trim(), number: int.Parse(line.Groups[2].Value)))),
        static line => Assert.Equal(line.number, line.words switch
        {
            "体力上限增加" => line.vip.appendPlayerPoint,
            "契印力上限增加" => line.vip.pact,
            "战斗经验增加" => line.vip.pvePlayerExpRate / 100,
            "每日挂机战斗" => line.vip.gameOnHookTime,
            "每日免费传送" => line.vip.freeTransmitTimes,
            "每日可购买体力" => line.vip.buyPointTime,
            "每日可购买登塔" => line.vip.buyTowerChallengeTime,
            "包含VIP" => line.vip.id - 1,
            var unknown => throw new ArgumentException(unknown),
        }));

    /// <summary>Monsters are as strong as their species on its first tier, and this is what the others have added.</summary>
    [Fact]
    public void Every_species_grows_with_each_tier() => Assert.All(Tables.Sample.All<Pet>(), static species => Assert.True(species is
    {
        // All five must be above zero at once; the name of the species is the message if one
        // isn't.
        evolvePowerGrowing: > 0, evolveAgilityGrowing: > 0, evolveIntelligenceGrowing: > 0, evolveEnduranceGrowing: > 0, evolveSpiritGrowing: > 0,
    }, species.name));

    /// <summary>The player is shown these as the best that his god can become.</summary>
    [Fact]
    public void A_god_is_in_each_realm_what_its_species_grows_to() => Assert.All(Tables.Sample.All<GodsConfig>(), static god =>
    {
        var species = Tables.Sample.Find<Pet>(god.petId)!;
        // The number of steps from the realm in which the species begins to that of the row. From
        // 1 to 4 there are 3, so a maxPower of 100 that grows by 20 must stand at 160.
        var realms = god.cultivationId - species.initCultivationId;
        Assert.Equal(
            (species.maxPower + realms * species.evolvePowerGrowing, species.maxAgility + realms * species.evolveAgilityGrowing, species.maxIntelligence + realms * species.evolveIntelligenceGrowing,
                species.maxEndurance + realms * species.evolveEnduranceGrowing, species.maxSpirit + realms * species.evolveSpiritGrowing),
            (god.maxPower, god.maxAgility, god.maxIntelligence, god.maxEndurance, god.maxSpirit));
    });

    /// <summary>The pet book leads there.</summary>
    /// <summary>Else it would shrink when its master mounts it.</summary>
    [Fact]
    public void A_pet_is_as_large_under_its_master_as_beside_him() => Assert.All(Tables.Sample.All<PetMount>(), static mount =>
    {
        // A mount has the same id as its pet, so no other column joins the two tables.
        var pet = Tables.Sample.Find<Pet>(mount.id)!;
        // scale counts in ten-thousandths. A scale of 12000 with a followScale of 1 and a
        // rideScale of 1.2 gives exactly 1; up to 15% either way is accepted.
        Assert.InRange(pet.scale / 10000f * pet.followScale / mount.rideScale, 0.85f, 1.15f);
    });

    /// <summary>Only the floors of one place share the painting that covers the way there.</summary>
    [Fact]
    public void Each_place_loads_behind_a_painting_of_its_own() => Assert.All(
        Tables.Sample.All<SceneMap>().GroupBy(static scene => scene.loadingPic, static scene => scene.name.Split('·')[0]),
        static places => Assert.Single(places.Distinct()));

    /// <summary>
    /// Only pets with a guideOrder are checked. It isn't enough that the text names the scene: one
    /// monster there must have a tollgate that allows catching, and among its first monsters one of
    /// this species with a catchRate above 0.
    /// </summary>
    [Fact]
    public void A_pet_can_be_caught_in_the_land_that_its_page_names() => Assert.All(Tables.Sample.All<Pet>().Where(static pet => pet.guideOrder != 0), static pet =>
    {
        Assert.Contains(Tables.Sample.Find<SceneMap>(pet.sceneId)!.name, pet.howToGet);
        Assert.Contains(Tables.Sample.All<NpcMonster>().Where(npc => npc.sceneId == pet.sceneId), npc => Tables.Sample.Find<Tollgate>(npc.tollgateId) is { catchable: true } place
            && place.firstMonsterId.Exists(id => Tables.Sample.Find<Monster>(id) is { catchRate: > 0 } monster && monster.petId == pet.id));
    });

    /// <summary>Wherever it is sold, and for gold as for silver. Only the travelling merchant has bargains, a few for an hour.</summary>
    [Fact]
    public void A_thing_has_one_price()
    {
        // Distinct merges equal offers of several shops, so a group with more than one entry has
        // differing prices. Flattening these groups makes the failure list the offers themselves.
        Assert.Empty(Offers.Distinct().GroupBy(static offer => (offer.Item, offer.Money)).Where(static prices => prices.Count() > 1).SelectMany(static prices => prices));
        // Kept in a variable because the property reads all the shops again each time.
        var worth = Worth;
        // The lower bound is rounded down: a thing worth 10 may cost from 7 to 10 as a bargain.
        // Things that nobody sells for silver at full price have no worth to compare with and are
        // skipped.
        Assert.All(Offers.Where(offer => offer.Money == "a bargain" && worth.ContainsKey(offer.Item)), offer => Assert.InRange(offer.Price, worth[offer.Item] * 3 / 4, worth[offer.Item]));
    }

    /// <summary>Whoever pays with lots, letters or merit doesn't find the cheap things dear.</summary>
    [Fact]
    public void What_is_worth_more_costs_more_of_everything()
    {
        var worth = Worth;
        foreach (var money in Offers.Where(offer => worth.ContainsKey(offer.Item)).GroupBy(static offer => offer.Money))
        {
            // Things of equal worth are sorted by price, so they may differ without failing. The
            // next line sorts by price alone, and as that sort is stable, the two lists are equal
            // just when no dearer thing is cheaper.
            var prices = money.OrderBy(offer => worth[offer.Item]).ThenBy(static offer => offer.Price).ToList();
            Assert.Equal(prices.OrderBy(static offer => offer.Price), prices);
        }
    }

    /// <summary>They are a bargain: what is in them costs more.</summary>
    [Fact]
    public void Boxes_are_sold_a_few_at_a_time() => Assert.DoesNotContain(Tables.Sample.All<ShopItem>(), static goods =>
        goods is { sell: true } and not RandomShopItem && Tables.Sample.Find<Props>(goods.itemId) is { propsParam: PropsParam_18 });

    /// <summary>In silver, of what somebody sells at its full price.</summary>
    static Dictionary<int, int> Worth => Offers.Where(static offer => offer.Money == "silver").DistinctBy(static offer => offer.Item).ToDictionary(static offer => offer.Item, static offer => offer.Price);

    /// <summary>
    /// Each way to buy something, as item, kind of money and price. The silver price of a
    /// RandomShopItem is called "a bargain", which keeps it out of Worth.
    /// </summary>
    static List<(int Item, string Money, int Price)> Offers
    {
        get
        {
            // This item has a price in gold and one in silver, which gives the rate between them.
            // If it is bought for 10 and sold for 1000, an offer of 3 gold counts as 3 * 1000 / 10
            // = 300 silver.
            var brick = Tables.Sample.Find<RealItem>(Tables.Sample.Setting(QVStaticConfigs.PROPS_JINGZHUAN_ID))!;
            List<(int Item, string Money, int Price)> offers = [.. Tables.Sample.All<MallItem>().Where(static offer => offer.sell).Select(offer => (offer.itemId, "silver", offer.gold * brick.salePrice / brick.buyPrice))];
            foreach (var goods in Tables.Sample.All<ShopItem>().Where(static goods => goods.sell))
                offers.AddRange((goods.itemId, goods is RandomShopItem ? "a bargain" : "silver", goods.silver), (goods.itemId, "lots", goods.copper), (goods.itemId, "letters", goods.letter), (goods.itemId, "merit", goods.guildContribution));
            // One row of a shop gives an offer in each of four kinds of money, and a price of 0
            // means that it isn't sold for that kind.
            return offers.FindAll(static offer => offer.Price > 0);
        }
    }

    /// <summary>Each card takes one list and one thing of it. What a dungeon lays out is worth more than in the one before.</summary>
    [Fact]
    public void Cards_grow_better_with_the_dungeon()
    {
        var (tables, prices) = (Tables.Sample, Worth);
        // The list pattern keeps groups with at least one draw price, which are those whose cards
        // are drawn.
        var drawn = tables.All<FallGroup>().Where(static group => group.drawPrices is [_, ..]).ToList();
        // The counts are compared as well as the sum, because Zip in Mean would silently pass over
        // a list without a rate.
        Assert.All(drawn, group => Assert.Equal((group.fallItemId.Count, 10000), (group.fallItemRate.Count, group.fallItemRate.Sum())));
        Assert.All(drawn.SelectMany(static group => group.fallItemId).Distinct(), list => Assert.Equal(10000, tables.Find<FallItem>(list)!.itemRate.Sum()));
        foreach (var way in (Func<Copy, int>[])[static copy => copy.easyFallGroupId, static copy => copy.hardFallGroupId, static copy => copy.hellFallGroupId])
        {
            // Puts the dungeons in order of their lowest grade and turns each into the mean worth
            // of one card at this difficulty.
            var cards = tables.All<Copy>().Where(static copy => copy.easy.Count > 0).OrderBy(static copy => copy.minGrade).Select(way).Select(WorthOfCard).ToList();
            // Distinct makes the rise strict: 5, 5, 8 would become 5, 8 and no longer equal the
            // cards.
            Assert.Equal(cards.Distinct().Order(), cards);
        }

        // A mean of means: each list counts with its rate in the group, and within a list each
        // thing counts with its own rate.
        double WorthOfCard(int group) => Mean(tables.Find<FallGroup>(group)!.fallItemRate, tables.Find<FallGroup>(group)!.fallItemId.Select(id => tables.Find<FallItem>(id)!).Select(WorthOf));
        double WorthOf(FallItem list) => Mean(list.itemRate, list.itemId.Zip(list.itemCount, (item, count) => (double)count * PriceOf(item)));
        // Weighs each value by its rate. Rates of 7500 and 2500 with values of 10 and 50 give
        // (75000 + 125000) / 10000 = 20.
        static double Mean(List<int> rates, IEnumerable<double> values) => rates.Zip(values, static (rate, value) => rate * value).Sum() / rates.Sum();
        // All is reckoned in silver, so silver itself counts 1. A thing that is sold goes by its
        // price in Worth, and one that isn't by the buyPrice of its row.
        int PriceOf(int item) => item == QVVirtualItem.VirtualItemEnum_SLIVER ? 1 : prices.TryGetValue(item, out var price) ? price : tables.Find<RealItem>(item)!.buyPrice;
    }

    /// <summary>Some learn it only later, but each is born with a series that has it.</summary>
    [Fact]
    public void Each_species_can_hold_a_weapon_and_strikes_with_what_it_has() => Assert.All(Tables.Sample.All<Pet>(), static species =>
    {
        // partType is searched for the digit of the weapon part, which works because that number
        // has a single digit. A weapon of the general type fits any species.
        Assert.Contains(Tables.Sample.All<Equipment>(), weapon => weapon.partType.Contains((char)('0' + Equipment.PartType_Weapon)) && (weapon.type == species.type || weapon.type == Pet.PetType_General));
        // A strike is a skill with Power below zero. It must be magic for a magic species and not
        // magic for the others, and it must come from a series of the species.
        Assert.Contains(species.skillSeriesId.SelectMany(static series => Tables.Sample.Find<SkillSeries>(series)!.skillId).Select(Tables.Sample.Find<Skill>),
            skill => skill!.Power < 0 && skill.IsMagic == (species.type == Pet.PetType_Magic));
    });

    [Fact]
    public void A_changed_row_gives_its_table_alone_another_version()
    {
        var folder = Directory.CreateTempSubdirectory("tables-").FullName;
        try
        {
            File.WriteAllText(Path.Combine(folder, "Race.json"), """[{ "id": 1, "name": "走兽" }]""");
            File.WriteAllText(Path.Combine(folder, "Stair.json"), """[{ "id": 1, "name": "青铜" }]""");
            var before = Versions(Tables.Load(folder));
            File.WriteAllText(Path.Combine(folder, "Race.json"), """[{ "id": 1, "name": "飞羽" }]""");
            var after = Versions(Tables.Load(folder));
            // Both loads see the same two tables and only Race has changed, so a version that
            // depended on the whole folder would show Stair here as well.
            Assert.Equal(["Race"], before.Where(version => after[version.Key] != version.Value).Select(version => version.Key));

            // A misspelt column must stop the loading with its name in the message, instead of
            // leaving the real column empty unnoticed.
            File.WriteAllText(Path.Combine(folder, "Race.json"), """[{ "id": 1, "nmae": "飞羽" }]""");
            Assert.Contains("nmae", Assert.Throws<InvalidDataException>(() => Tables.Load(folder)).Message);
        }
        finally
        {
            Directory.Delete(folder, recursive: true);
        }
    }

    [Fact]
    public void What_clients_read_in_two_places_is_said_once()
    {
        var folder = Directory.CreateTempSubdirectory("tables-").FullName;
        try
        {
            File.WriteAllText(Path.Combine(folder, "Mission.json"), """
                [
                  { "id": 1, "submitRewards": { "rewardArray": [{ "itemId": 4, "itemCount": 10 }] } },
                  { "id": 2, "submitRewards": { "rewardArray": [{ "itemId": 4, "itemCount": 10 }], "maleRewardArray": [] } }
                ]
                """);
            File.WriteAllText(Path.Combine(folder, "Props.json"), """[{ "id": 20001, "propsParam": { "class": "PropsParam_25", "exp": 300 } }]""");
            var tables = Tables.Load(folder);
            // The first mission leaves out maleRewardArray and gets the one reward of rewardArray.
            // The second writes an empty list, which stays empty: leaving it out and writing
            // nothing into it are different.
            Assert.Equal([1, 0], tables.All<Mission>().Select(static mission => mission.submitRewards!.maleRewardArray.Count));
            // The row doesn't state its logicId; the 25 comes from the class of its propsParam.
            Assert.Equal(25, tables.Find<Props>(20001)!.logicId);

            // Now the row states 24 while its class says 25, and loading must refuse the
            // contradiction.
            File.WriteAllText(Path.Combine(folder, "Props.json"), """[{ "id": 20001, "logicId": 24, "propsParam": { "class": "PropsParam_25", "exp": 300 } }]""");
            Assert.Contains("logicId 24", Assert.Throws<InvalidDataException>(() => Tables.Load(folder)).Message);
        }
        finally
        {
            Directory.Delete(folder, recursive: true);
        }
    }

    static Dictionary<string, string> Versions(Tables tables) => tables.All<DataListVersion>().ToDictionary(version => version.type, version => version.ver);

    /// <param name="find">Gets each id: its table, and where it stands.</param>
    static void Check(object record, string path, Action<Type, int, string> find)
    {
        // Ends the descent at anything that isn't a message. Numbers without a table arrive here,
        // and so do the characters of a text, since a string is enumerable too.
        if (!record.GetType().IsDefined(typeof(MessageAttribute)))
            return;
        foreach (var field in record.GetType().GetFields(BindingFlags.Public | BindingFlags.Instance))
        {
            var here = $"{path}.{field.Name}";
            // The order of the cases matters: a list of ids must be tried before IEnumerable, or
            // its numbers would be walked as records and never looked up. A null field matches no
            // case and is passed over.
            switch (field.GetValue(record))
            {
                case int id when TableOf(record, field) is { } table:
                    find(table, id, here);
                    break;
                case List<int> ids when TableOf(record, field) is { } table:
                    ids.ForEach(id => find(table, id, here));
                    break;
                case IEnumerable records:
                    foreach (var inner in records)
                        Check(inner, here, find);
                    break;
                case { } inner:
                    Check(inner, here, find);
                    break;
            }
        }
    }

    /// <summary>The table that a field leads to: the one of the property for its row, else the one that its name ends with.</summary>
    static Type? TableOf(object record, FieldInfo field)
    {
        // A property marked with RowAttribute says for certain which table its id field belongs
        // to, so it goes before any guess by name. Without an IdField the field is the property's
        // name with "Id" after it.
        foreach (var property in record.GetType().GetProperties())
            if (property.GetCustomAttribute<RowAttribute>() is { } row && (row.IdField ?? property.Name + "Id") == field.Name)
                return Tables.Sample.TableOf(property.PropertyType);
        return TableOf(field.Name);
    }

    static Type? TableOf(string name)
    {
        // Takes away a plural or a number at the end, so that petIds and petId1 are both read as
        // petId.
        name = name.TrimEnd('s', '1', '2');
        IEnumerable<(string Name, Type Type)> tables = OtherNames.Select(other => (other.Key, other.Value));
        // Only a name that ends with "id" is compared with all the tables. Any other must end with
        // one of OtherNames, else ordinary numbers would be taken for ids.
        if (name.EndsWith("id", StringComparison.OrdinalIgnoreCase))
            (name, tables) = (name[..^2], tables.Concat(Tables.Sample.Classes.Select(type => (type.Name, type))));
        // The longest match wins: npcMonsterId ends with both NpcMonster and Monster, and the
        // first is meant. For names of equal length the sort keeps the order, so OtherNames goes
        // before a class of the same name. Without a match the default tuple gives null.
        return tables.Where(table => name.EndsWith(table.Name, StringComparison.OrdinalIgnoreCase)).OrderByDescending(table => table.Name.Length).FirstOrDefault().Type;
    }
}
