using System.Globalization;
using System.Numerics;
using com.zevazozadu.qv.services;
using Game.Battle;
using PracticeServer.Modules;

namespace Game.Tests.App;

/// <content>What missions ask for and the guide can't lead to. The player does it in his own screens; here only their requests go out.</content>
public sealed partial class StoryRoadTests
{
    const int Easy = 1, Plain = 1, WithSilver = 2, Charm = 21064, Helpers = 3, Company = 14, Gate = 27;

    BackpackModule Bag => Play.Server.Module<BackpackModule>();

    List<PetDto> Fighters => Player.Record.lineupDto!.first.ConvertAll(static place => place.petDto!);

    List<PetDto> Pets => Play.Server.Module<PetModule>().enterCage(Player).pets;

    /// <returns>False where the guide knows the way.</returns>
    bool Do(PlayerMissionDto mission)
    {
        // What he can only do himself stands last.
        if (mission.status != PlayerMissionDto.PlayerMissionStatus_Progress || mission.mission!.submitConditions?.submitConditionArray is not [.., var asked])
            return false;
        switch (asked)
        {
            case SubmitCondition_2 bring: Fetch(bring.itemId, bring.itemCount); break;
            case SubmitCondition_4: Ask(GuildService.createNewGuild("山河会")); break;
            case SubmitCondition_5: Ask(GuildService.holyTreeGrowth(WithSilver)); break;
            case SubmitCondition_6 use: Use(use.propsId); break;
            case SubmitCondition_7: Ask(PetEquipmentService.identify(Piece(static (piece, row) => piece.equipmentExtraDto!.extraPropertyList.Count < row.extraCount), false)); break;
            case SubmitCondition_8: Ask(PetEquipmentService.refresh(Piece(static (piece, _) => piece.equipmentExtraDto!.extraPropertyList.Count > 0), "", "", false, "")); break;
            case SubmitCondition_9:
                Ask(PetEquipmentService.embedGem(Piece(static (piece, _) => piece.equipmentExtraDto!.holeCount > piece.equipmentExtraDto.embedGemList.Count), Stack(static item => item is Gem).index, 0));
                break;
            case SubmitCondition_10 gem: Ask(PetEquipmentService.compose($"{Play.Server.Tables.All<Gem>().First(smaller => smaller.nextId == gem.gemId).id}")); break;
            case SubmitCondition_12 { autoGuide: false } win: GoThrough(Play.Server.Tables.All<Copy>().First(copy => copy.passPets.Exists(guard => Play.Server.Tables.Find<NpcMonster>(guard)!.tollgateId == win.tollgateId))); break;
            case SubmitCondition_15:
                Ask(ChallengeService.enter());
                Ask(ChallengeService.start(WeakestRival()));
                break;
            case SubmitCondition_16:
                Ask(TowerService.enter(Easy, 1));
                ServiceRequestAction.requestServer(TowerService.manual(), "", static reply => BattleManager.Instance.PlayBattle(reply as GameVideo));
                break;
            case SubmitCondition_17 quiz: Answer(quiz.questionTypeId); break;
            case SubmitCondition_18 or SubmitCondition_19: Ask(PetEquipmentService.star(Piece(static (_, _) => true), false)); break;
            case SubmitCondition_20: Carry(); break;
            case SubmitCondition_21 or SubmitCondition_22: Ask(GmService.execute("#deposit 1 300")); break;
            case SubmitCondition_28 family: Catch(pet => pet.raceId == family.raceId); break;
            case SubmitCondition_29 rank when rank.level == 1 || Bag.Count(Player, Charm) > 0: Ask(PetDrawService.call(Plain)); break;
            case SubmitCondition_29 rank: Catch(pet => pet.level >= rank.level); break;
            case SubmitCondition_30 skill: Learn(skill.skillId); break;
            case SubmitCondition_32 species: Catch(pet => pet.id == species.petId); break;
            case SubmitCondition_33 use when WorldManager.Instance.worldModel!.sceneDto!.id == use.sceneId && Vector2.Distance(new(Player.Record.x, Player.Record.y), new(use.x, use.y)) < use.radius: Use(use.propsId); break;
            default: return false;
        }
        return true;
    }

    /// <summary>The tallest go first, and small ones who can still grow, as many as there is room for. They wear what there is, and learn what they can.</summary>
    void CareForPets()
    {
        const int Room = 3, Promise = 4, Clumsiness = 10;
        var tables = Play.Server.Tables;
        AskIn();
        FindFriends();
        Lift();
        List<PetDto>[] lines = [[], []];
        // Who has stopped growing makes way by and by.
        foreach (var pet in Pets.OrderByDescending(pet => pet.grade + (CanGrow(pet) ? Promise : 2 * Math.Min(0, pet.grade - Grade)) - Clumsiness * SizeOf(pet)))
            if (Array.Find(lines, line => line.Sum(SizeOf) + SizeOf(pet) <= Room) is { } line)
                line.Add(pet);
        var order = string.Join(',', lines.Select(static line => string.Join(':', line.Select(static pet => pet.id))));
        if (order != _lineup)
            Ask(PetService.lineupUpdate(_lineup = order));
        Feed();
        foreach (var pet in Fighters)
        {
            var species = tables.Find<Pet>(pet.petId)!;
            foreach (var stack in Bag.getBackpack(Player).dtos)
                if (tables.Find<Equipment>(stack.itemId) is { } row && row.partType[0] - '0' is var part && pet.equipmentDtos.TrueForAll(worn => worn.partType != part)
                    && pet.grade >= row.levelLowerLimit && tables.Find<PetGrade>(pet.grade)!.openEquipmentPart.Contains(part) && tables.Find<PetPopulation>(species.population)!.parts.Contains(part)
                    && (part != Equipment.PartType_Weapon || row.type == Pet.PetType_General || row.type == species.type))
                {
                    Ask(PetEquipmentService.wear(pet.id, $"{stack.index}_{part}"));
                    break;
                }
            var known = pet.petSkillDto!.skillSeriesDtos;
            if (known.Sum(static series => series.skillPoint) < pet.skillPoint)
                Ask(PetService.allocate(pet.id, $"{known[0].skillSeriesId}:{pet.skillPoint - known.Skip(1).Sum(static series => series.skillPoint)}"));
        }
    }

    static bool IsFood(QVItem? item) => item is Props { propsParam: PropsParam_25 or PropsParam_42 };

    /// <summary>Half of the silver becomes food.</summary>
    void BuyFood()
    {
        const int Food = 20029, MostFood = 60;
        var goods = Play.Server.Tables.All<ShopItem>().First(static goods => goods.itemId == Food && goods.sell);
        Ask(ShopService.buy(goods.id, Math.Min(MostFood, (int)Player.Record.wealth!.silver / 2 / goods.silver)));
        Play.Step(2);
    }

    /// <summary>What there is to eat goes to those who fight, the smallest first, and then to those behind them.</summary>
    void Feed()
    {
        const int Ahead = 3;
        while ((Hungriest(Fighters) ?? Hungriest(Player.Record.lineupDto!.bench.ConvertAll(static place => place.petDto!))) is { } smallest
            && Bag.getBackpack(Player).dtos.Find(stack => IsFood(Play.Server.Tables.Find<QVItem>(stack.itemId))) is { } food)
        {
            Ask(BackpackService.applyToPet(food.index, 1, smallest.id));
            Play.Step(2);
        }

        PetDto? Hungriest(List<PetDto> row) => row.Where(pet => CanGrow(pet) && pet.grade < Grade + Ahead).MinBy(static pet => pet.grade);
    }

    /// <summary>Whoever comes through the gate for nothing is welcome.</summary>
    void AskIn()
    {
        const int Better = 2;
        if (!FunctionPermissionConst.checkFunctionPermission(Gate) || Play.Server.Module<PetDrawModule>().enter(Player) is not { } gate)
            return;
        for (var free = gate.normalRemainFreeTimes; free > 0 && Pets.Count < Company; free--)
            Ask(PetDrawService.call(Plain));
        if (gate.advanceRemainFreeTimes > 0 && Pets.Count < Company)
            Ask(PetDrawService.call(Better));
        Play.Step(2);
    }

    /// <summary>Somebody who fights has stopped growing. The gate may bring friends who help him.</summary>
    void FindFriends()
    {
        const int Calls = 3;
        for (var calls = 0; calls < Calls && FunctionPermissionConst.godAltar(false) && Fighters.Exists(pet => pet.level == 1 && !CanGrow(pet) && FriendsOf(pet).Count < Helpers); calls++)
        {
            Ask(PetDrawService.call(Plain));
            Play.Step(2);
        }
    }

    /// <summary>Who is as tall as his tier allows goes up to the altar, if three others of it can be spared.</summary>
    void Lift()
    {
        if (!FunctionPermissionConst.godAltar(false))
            return;
        foreach (var pet in Fighters.FindAll(pet => !CanGrow(pet)))
        {
            var friends = FriendsOf(pet);
            if (friends.Count < Helpers)
                continue;
            Ask(PetService.lineupUpdate(_lineup = string.Join(':', Fighters.Select(static fighter => fighter.id)) + ","));
            Play.Step(2);
            ServiceRequestAction.requestServer(PetService.petDevour(pet.id, string.Join(',', friends.Select(static friend => friend.id))), "", lifted =>
            {
                PetCageModel.Instance.UpDatePet(lifted);
                friends.ForEach(static friend => PetCageModel.Instance.removePet(friend.id));
                _report.Add($"        {pet.name} rises to tier {lifted.level}");
            });
            Play.Step(2);
        }
    }

    /// <summary>Those who can help a pet at the altar, as many as it takes.</summary>
    List<PetDto> FriendsOf(PetDto pet) =>
        [.. Pets.Where(friend => friend.variety == pet.variety && friend.level == pet.level && friend.equipmentDtos.Count == 0 && !Fighters.Contains(friend)).Take(Helpers)];

    bool CanGrow(PetDto pet) => pet.variety != Pet.VarietyType_Ghost || pet.grade < Play.Server.Tables.Find<PetLevel>(pet.level)!.maxGrade;

    int SizeOf(PetDto pet) => Play.Server.Tables.Find<Pet>(pet.petId)!.population;

    static void Ask<TReply>(Request<TReply> request) where TReply : GeneralResponse => ServiceRequestAction.requestServer(request);

    void Use(int item) => Ask(BackpackService.apply(Stack(thing => thing.id == item).index, 1));

    PackItemDto Stack(Predicate<QVItem> fits) => Bag.getBackpack(Player).dtos.First(stack => Play.Server.Tables.Find<QVItem>(stack.itemId) is { } item && fits(item));

    string Piece(Func<EquipmentDto, Equipment, bool> fits) =>
        Bag.getBackpack(Player).dtos.Select(static stack => stack.extra).OfType<EquipmentDto>().Concat(Pets.SelectMany(static pet => pet.equipmentDtos))
            .First(piece => fits(piece, Play.Server.Tables.Find<Equipment>(piece.equipmentId)!)).uniqueId;

    /// <summary>From a shop, or from where it grows.</summary>
    void Fetch(int item, int count)
    {
        if (Play.Server.Tables.All<ShopItem>().FirstOrDefault(goods => goods.itemId == item && goods is { sell: true, silver: > 0 }) is { } goods)
            Ask(ShopService.buy(goods.id, count - Bag.Count(Player, item)));
        else if (MissionGuidePathFinder.Instance.GetClosetNpc(item) is { } near)
            MissionGuidePathFinder.Instance.FindNpc(near, true);
        else
            MissionGuidePathFinder.Instance.FindNpc(DataCache.getArrayByCls<Npc>()!.Find(npc => npc is NpcCollection { logicParam: NpcCollectionParam_1 yield } && yield.itemId == item), true);
    }

    string WeakestRival()
    {
        var list = Play.Server.Module<ChallengeModule>().refreshChallengeList(Player);
        return list.playerDtos[^1].player!.id;
    }

    void Answer(int type)
    {
        Ask(QuestionService.start(type));
        foreach (var question in Play.Server.Tables.All<Question>().Where(question => question.typeId == type).Take(10))
            Ask(QuestionService.answer(type, question.id, question.key));
    }

    /// <summary>Takes a load, or brings it to who waits for it.</summary>
    void Carry()
    {
        const int Receiving = 7;
        var receiver = DataCache.getArrayByCls<Npc>()!.Last(static npc => npc is NpcGeneral person && person.npcFunctionId.Contains(Receiving));
        if (EscortModule.LoadOf(Player) == 0)
            Ask(EscortService.startEscort(false));
        else if (WorldManager.Instance.worldModel!.sceneDto!.id == receiver.sceneId)
            Ask(EscortService.stopEscort());
        else
            MissionGuidePathFinder.Instance.FindNpc(receiver, true);
    }

    void Learn(int skillId)
    {
        var series = Play.Server.Tables.All<SkillSeries>().First(series => series.skillId.Contains(skillId));
        var (pet, need) = (Pets.First(pet => pet.petSkillDto!.skillSeriesDtos.Exists(known => known.skillSeriesId == series.id)), series.skillPoint[series.skillId.IndexOf(skillId)]);
        var others = pet.petSkillDto!.skillSeriesDtos.FindAll(known => known.skillSeriesId != series.id);
        if (pet.skillPoint < need + others.Sum(static known => known.skillPoint))
        {
            // The others may have eaten what he was given for it.
            if (!Bag.getBackpack(Player).dtos.Exists(stack => IsFood(Play.Server.Tables.Find<QVItem>(stack.itemId))))
                BuyFood();
            Ask(BackpackService.applyToPet(Stack(IsFood).index, 1, pet.id));
            return;
        }
        Ask(PetService.allocate(pet.id, string.Create(CultureInfo.InvariantCulture, $"{series.id}:{need}")));
    }

    /// <summary>Looks for a monster that has one of these with it, and throws the seal in battle.</summary>
    void Catch(Predicate<Pet> fits)
    {
        const int Pact = 20031;
        var tables = Play.Server.Tables;
        _wanted = fits;
        if (Player.Record.wealth!.pact < MostThrows)
        {
            Ask(ShopService.buy(tables.All<ShopItem>().First(static goods => goods is { itemId: Pact, sell: true, silver: > 0 }).id, MostThrows));
            Play.Step(2);
            Ask(BackpackService.apply(Stack(static item => item.id == Pact).index, Math.Min(MostThrows, Bag.Count(Player, Pact))));
        }
        var home = tables.All<NpcMonster>().First(monster => monster is { variableType: 0, sceneId: > 0 } && tables.Find<SceneMap>(monster.sceneId)!.grade <= Grade && tables.Find<Tollgate>(monster.tollgateId) is { catchable: true } place
            && place.firstMonsterId.Exists(id => fits(tables.Find<Pet>(tables.Find<Monster>(id)!.petId)!)));
        MissionGuidePathFinder.Instance.FindNpc(DataCache.getDtoByCls<Npc>(home.id), true);
    }

    /// <summary>He has to win in a dungeon.</summary>
    static bool IsInside(PlayerMissionDto? mission) =>
        mission is { status: PlayerMissionDto.PlayerMissionStatus_Progress, mission.submitConditions.submitConditionArray: [SubmitCondition_12 { autoGuide: false }, ..] };

    void GoThrough(Copy copy)
    {
        var here = WorldManager.Instance.worldModel!.sceneDto!.id;
        if (!copy.easy.Contains(here))
            ServiceRequestAction.requestServer(CopyService.challenge(copy.id, Easy), "", reply =>
            {
                CopyModel.Instance.Enter(Play.Server.Module<CopyModule>().openCopy(Player, copy.id), Easy, false);
                WorldManager.Instance.EnterWithSceneDto(reply as SceneDto, -1);
            });
        else if (copy.passPets.ConvertAll(static id => DataCache.getDtoByCls<Npc>(id)!).Find(guard => guard.sceneId == here && Play.Server.Module<PveModule>().IsThere(Player, guard)) is { } next)
            MissionGuidePathFinder.Instance.FindNpc(next, true);
        else
            MissionGuidePathFinder.Instance.FindNpc(DataCache.getArrayByCls<Npc>()!.Find(npc => npc is NpcDoubleTeleport && npc.sceneId == here), true);
    }
}
