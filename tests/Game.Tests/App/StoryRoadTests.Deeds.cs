/*
 * Does for a mission what the path guide can't: it looks up a fitting item, pet or place in the
 * server's tables and modules, and sends the request that the player's screen would send. Do picks
 * the deed by the mission's last condition; CareForPets keeps the team growing between missions.
 * Several deeds take more than one call, such as walking to a place first and acting there later,
 * so they look at the present state anew and do the next step. Where the server is changed
 * directly, the client's pet cage is told as well.
 */
using System.Globalization;
using System.Numerics;
using PracticeServer;
using PracticeServer.Modules;

namespace Game.Tests.App;

/// <content>What missions ask for and the guide can't lead to. The player does it in his own screens; here only their requests go out.</content>
public sealed partial class StoryRoadTests
{
    /// <summary>
    /// Company is the number of pets at which AskIn stops calling. Easy and Plain share a value but
    /// go to different requests.
    /// </summary>
    const int Easy = 1, Plain = 1, WithSilver = 2, Charm = 21064, Company = 14, Gate = 27;

    /// <summary>
    /// Read from the server itself, so it needs no reply to reach the client.
    /// </summary>
    BackpackModule Bag => Play.Server.Module<BackpackModule>();

    /// <summary>
    /// Made at the first use and then kept. The two frames after a request let its reply arrive
    /// before PetCare goes on.
    /// </summary>
    PetCare Care => field ??= new(Play.Server, Player, request =>
    {
        // The client has to know who fights: its guides spare them.
        if (request.action == "/pet/lineupUpdate")
            PetLineupManager.Instance.RequestLineupUpdate((string)request.xparams[0], lockRequest: false);
        else
            Ask(new Request<GeneralResponse>(request));
        Play.Step(2);
    });

    List<PetDto> Fighters => Care.Fighters;

    List<PetDto> Pets => Care.Pets;

    /// <returns>False where the guide knows the way.</returns>
    bool Do(PlayerMissionDto mission)
    {
        // What he can only do himself stands last.
        if (mission.status != PlayerMissionDto.PlayerMissionStatus_Progress || mission.mission!.submitConditions?.submitConditionArray is not [.., var asked])
            return false;
        // The first case that fits wins, so narrow ones stand above the wide ones of the same
        // type. What fits none is left to the guide.
        switch (asked)
        {
            case SubmitCondition_2 bring: Fetch(bring.itemId, bring.itemCount); break;
            case SubmitCondition_4: Ask(GuildService.createNewGuild("山河会")); break;
            case SubmitCondition_5: Ask(GuildService.holyTreeGrowth(WithSilver)); break;
            case SubmitCondition_6 { propsId: Charm }: Ask(PetDrawService.call(Plain)); break;
            // Must stay below the case with the charm, which calls at the gate instead of applying
            // the item.
            case SubmitCondition_6 use: Use(use.propsId); break;
            // Needs a piece with fewer extra properties than its row allows; the refresh below
            // needs one that has some already.
            case SubmitCondition_7: Ask(PetEquipmentService.identify(Piece(static (piece, row) => piece.equipmentExtraDto!.extraPropertyList.Count < row.extraCount), false)); break;
            case SubmitCondition_8: Ask(PetEquipmentService.refresh(Piece(static (piece, _) => piece.equipmentExtraDto!.extraPropertyList.Count > 0), "", "", false, "")); break;
            case SubmitCondition_9:
                // A piece with two holes and one gem fits, one with two and two doesn't.
                Ask(PetEquipmentService.embedGem(Piece(static (piece, _) => piece.equipmentExtraDto!.holeCount > piece.equipmentExtraDto.embedGemList.Count), Stack(static item => item is Gem).index, 0));
                break;
            // Names the gem that becomes the wanted one, not the wanted one itself.
            case SubmitCondition_10 gem: Ask(PetEquipmentService.compose($"{Play.Server.Tables.All<Gem>().First(smaller => smaller.nextId == gem.gemId).id}")); break;
            // Finds the dungeon by its guards: one of them has to stand for the tollgate that the
            // mission asks for.
            case SubmitCondition_12 { autoGuide: false } win: GoThrough(Play.Server.Tables.All<Copy>().First(copy => copy.passPets.Exists(guard => Play.Server.Tables.Find<NpcMonster>(guard)!.tollgateId == win.tollgateId))); break;
            case SubmitCondition_15:
                Ask(ChallengeService.enter());
                Ask(ChallengeService.start(WeakestRival()));
                break;
            case SubmitCondition_16:
                Ask(TowerService.enter(Easy, 1));
                // The reply is the battle itself, so it has to be handed on to be played.
                ServiceRequestAction.requestServer(TowerService.manual(), "", static reply => BattleManager.Instance.PlayBattle(reply as GameVideo));
                break;
            case SubmitCondition_17 quiz: Answer(quiz.questionTypeId); break;
            case SubmitCondition_18 or SubmitCondition_19: Ask(PetEquipmentService.star(Piece(static (_, _) => true), false)); break;
            case SubmitCondition_20: Carry(); break;
            case SubmitCondition_21 or SubmitCondition_22: Ask(GmService.execute("#deposit 1 300")); break;
            case SubmitCondition_28 family: Catch(pet => pet.raceId == family.raceId); break;
            // A charm in the bag is spent at the gate before he goes out hunting for a pet of that
            // rank.
            case SubmitCondition_29 when Bag.Count(Player, Charm) > 0: Ask(PetDrawService.call(Plain)); break;
            case SubmitCondition_29 rank: Catch(pet => pet.level >= rank.level); break;
            case SubmitCondition_30 skill: Learn(skill.skillId); break;
            case SubmitCondition_32 species: Catch(pet => pet.id == species.petId); break;
            // Works on the spot alone; farther away the case fails, and the guide leads him there.
            case SubmitCondition_33 use when WorldManager.Instance.worldModel!.sceneDto!.id == use.sceneId && Vector2.Distance(new(Player.Record.x, Player.Record.y), new(use.x, use.y)) < use.radius: Use(use.propsId); break;
            default: return false;
        }
        // Says that a step was taken, not that the mission is done.
        return true;
    }

    /// <summary>The tallest go first, as many as there is room for. They eat, wear and learn what there is.</summary>
    void CareForPets()
    {
        // Newcomers and risen pets change who is there to choose from, so the line-up follows
        // them, and tending comes after it.
        AskIn();
        FindFriends();
        Lift();
        Care.LineUp();
        Care.Tend();
    }

    /// <summary>Half of the silver becomes food.</summary>
    void BuyFood()
    {
        const int Food = 20029, MostFood = 60;
        var goods = Play.Server.Tables.All<ShopItem>().First(static goods => goods.itemId == Food && goods.sell);
        // With 1000 silver and a price of 20 he buys 25; with 10000 it would be 250, so the limit
        // of 60 holds.
        Ask(ShopService.buy(goods.id, Math.Min(MostFood, (int)Player.Record.wealth!.silver / 2 / goods.silver)));
        Play.Step(2);
    }

    /// <summary>Whoever comes through the gate for nothing is welcome.</summary>
    void AskIn()
    {
        const int Better = 2;
        if (!FunctionPermissionConst.checkFunctionPermission(Gate) || Play.Server.Module<PetDrawModule>().enter(Player) is not { } gate)
            return;
        // The free calls were read once and are counted down here, while the pets are counted
        // anew. With 12 pets and five free calls he stops after two, if each brings one.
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
        // Asks again after a call whether friends are still needed, and gives up after three.
        for (var calls = 0; calls < Calls && FunctionPermissionConst.godAltar(false) && Fighters.Exists(pet => pet.level == 1 && Care.NeedsFriends(pet)); calls++)
        {
            Ask(PetDrawService.call(Plain));
            Play.Step(2);
        }
    }

    void Lift()
    {
        if (!FunctionPermissionConst.godAltar(false))
            return;
        foreach (var (pet, friends) in Care.Lift())
        {
            // PetCare has changed the server's pets, which the client doesn't see by itself: it
            // gets a copy of the risen one and loses the friends given for it.
            PetCageModel.Instance.UpDatePet(Records.Copy(pet));
            friends.ForEach(static friend => PetCageModel.Instance.removePet(friend.id));
            _report.Add($"        {pet.name} rises to tier {pet.level}");
        }
    }

    /// <summary>
    /// Takes no reply; whoever needs the result looks at the server's modules afterwards.
    /// </summary>
    static void Ask<TReply>(Request<TReply> request) where TReply : GeneralResponse => ServiceRequestAction.requestServer(request);

    void Use(int item) => Ask(BackpackService.apply(Stack(thing => thing.id == item).index, 1));

    /// <summary>
    /// The first stack that fits. Items missing from the table are passed over, and First throws
    /// when nothing is left.
    /// </summary>
    PackItemDto Stack(Predicate<QVItem> fits) => Bag.getBackpack(Player).dtos.First(stack => Play.Server.Tables.Find<QVItem>(stack.itemId) is { } item && fits(item));

    /// <summary>
    /// Loose pieces come before worn ones, so what a pet wears is touched when the bag has nothing
    /// fitting. It throws if neither has.
    /// </summary>
    string Piece(Func<EquipmentDto, Equipment, bool> fits) =>
        Bag.getBackpack(Player).dtos.Select(static stack => stack.extra).OfType<EquipmentDto>().Concat(Pets.SelectMany(static pet => pet.equipmentDtos))
            .First(piece => fits(piece, Play.Server.Tables.Find<Equipment>(piece.equipmentId)!)).uniqueId;

    /// <summary>From a shop, or from where it grows.</summary>
    void Fetch(int item, int count)
    {
        // Buys what is missing: of five wanted with two in the bag, three. Without a shop that
        // takes silver he merely sets out, and the item comes later.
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
        // Takes the last of the list, which must not be empty.
        return list.playerDtos[^1].player!.id;
    }

    void Answer(int type)
    {
        // The quiz has to be started before its answers, which come with the right key from the
        // table, ten at most.
        Ask(QuestionService.start(type));
        foreach (var question in Play.Server.Tables.All<Question>().Where(question => question.typeId == type).Take(10))
            Ask(QuestionService.answer(type, question.id, question.key));
    }

    /// <summary>Takes a load, or brings it to who waits for it.</summary>
    void Carry()
    {
        const int Receiving = 7;
        var receiver = DataCache.getArrayByCls<Npc>()!.Last(static npc => npc is NpcGeneral person && person.npcFunctionId.Contains(Receiving));
        // One step for each call: without a load he takes one, in the receiver's scene he delivers
        // it, and elsewhere he walks there.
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
        // Points and skills are parallel lists: the third skill costs the third entry.
        var need = series.skillPoint[series.skillId.IndexOf(skillId)];
        // Among the pets that know the series, the one with the fewest points in other series, as
        // those points count against what it has.
        var (pet, others) = Pets.FindAll(pet => pet.petSkillDto!.skillSeriesDtos.Exists(known => known.skillSeriesId == series.id))
            .Select(pet => (pet, pet.petSkillDto!.skillSeriesDtos.Sum(known => known.skillSeriesId == series.id ? 0 : known.skillPoint))).MinBy(static choice => choice.Item2);
        // With a need of 5 and 3 spent elsewhere he must have 8. At 7 he eats one piece of food
        // and returns; the next call looks again.
        if (pet.skillPoint < need + others)
        {
            // The others may have eaten what he was given for it.
            if (!Bag.getBackpack(Player).dtos.Exists(stack => PetCare.IsFood(Play.Server.Tables.Find<QVItem>(stack.itemId))))
                BuyFood();
            Ask(BackpackService.applyToPet(Stack(PetCare.IsFood).index, 1, pet.id));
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
        // Refills when there are fewer than he may throw. The bought item must lie in the bag
        // before its index can be asked for, hence the frames between.
        if (Player.Record.wealth!.pact < MostThrows)
        {
            Ask(ShopService.buy(tables.All<ShopItem>().First(static goods => goods is { itemId: Pact, sell: true, silver: > 0 }).id, MostThrows));
            Play.Step(2);
            Ask(BackpackService.apply(Stack(static item => item.id == Pact).index, Math.Min(MostThrows, Bag.Count(Player, Pact))));
        }
        // Whoever has come through the gate and found nothing to do makes room.
        if (!Play.Server.Module<PetModule>().HasRoom(Player) && Care.Idle.Where(pet => !fits(tables.Find<Pet>(pet.petId)!)).MinBy(static pet => pet.grade) is { } guest)
        {
            // With a full cage the idle pet of the lowest grade goes, unless it is of the wanted
            // kind itself. The client's cage is told separately.
            Ask(PetService.drop(guest.id));
            PetCageModel.Instance.removePet(guest.id);
        }
        // The first monster in a scene open to his level whose place allows catching and has a
        // fitting pet among its first monsters. Without such a place First throws.
        var home = tables.All<NpcMonster>().First(monster => monster is { variableType: 0, sceneId: > 0 } && tables.Find<SceneMap>(monster.sceneId)!.grade <= Grade && tables.Find<Tollgate>(monster.tollgateId) is { catchable: true } place
            && place.firstMonsterId.Exists(id => fits(tables.Find<Pet>(tables.Find<Monster>(id)!.petId)!)));
        // Looked up again by id, because the path finder is given the client's own data and not
        // the server's row.
        MissionGuidePathFinder.Instance.FindNpc(DataCache.getDtoByCls<Npc>(home.id), true);
    }

    /// <summary>He has to win in a dungeon.</summary>
    static bool IsInside(PlayerMissionDto? mission) =>
        mission is { status: PlayerMissionDto.PlayerMissionStatus_Progress, mission.submitConditions.submitConditionArray: [SubmitCondition_12 { autoGuide: false }, ..] };

    void GoThrough(Copy copy)
    {
        // Outside he enters, inside he walks to a guard who is still there, and with none left in
        // this scene he takes the teleport. Repeated calls lead him through the dungeon.
        var here = WorldManager.Instance.worldModel!.sceneDto!.id;
        if (!copy.easy.Contains(here))
            ServiceRequestAction.requestServer(CopyService.challenge(copy.id, Easy), "", reply =>
            {
                // The model learns of the dungeon before the scene is entered.
                CopyModel.Instance.Enter(Play.Server.Module<CopyModule>().openCopy(Player, copy.id), Easy);
                WorldManager.Instance.EnterWithSceneDto(reply as SceneDto, -1);
            });
        else if (copy.passPets.ConvertAll(static id => DataCache.getDtoByCls<Npc>(id)!).Find(guard => guard.sceneId == here && Play.Server.Module<PveModule>().IsThere(Player, guard)) is { } next)
            MissionGuidePathFinder.Instance.FindNpc(next, true);
        else
            MissionGuidePathFinder.Instance.FindNpc(DataCache.getArrayByCls<Npc>()!.Find(npc => npc is NpcDoubleTeleport && npc.sceneId == here), true);
    }
}
