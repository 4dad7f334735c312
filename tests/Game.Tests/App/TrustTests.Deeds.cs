/*
 * Maps what opens for the player, or what a mission or an errand asks of him, to a deed: a
 * function that acts for him on the server and returns a Tried. Functions, Tips and the two DeedOf
 * methods choose the deed, and Try runs it between two looks at the player and judges the
 * difference. The deeds of the forge mostly get their material through Lack, pick a worn piece
 * through Forge and send the request through Ask. They share one player, one server and its dice,
 * so what a deed buys or uses up stays so for the next.
 */
using Game.Tests.Server;
using PracticeServer;
using PracticeServer.Modules;

namespace Game.Tests.App;

/// <content>What a player does with what opens. Each deed is what its guide, its tip or its own screen proposes first.</content>
public sealed partial class TrustTests
{
    /// <summary>
    /// Easy goes into the requests for dungeons and the tower, Plain and Better into those for
    /// calling pets. Ruby is the item that SetGem and MakeGem use when nothing asks for a certain
    /// gem.
    /// </summary>
    const int Tries = 40, Ahead = 2, Easy = 1, Plain = 1, Better = 2, Ruby = 23011;

    /// <summary>The nature of monsters that come for whom they see.</summary>
    const int Hunter = 2;

    /// <summary>By the row of FunctionOpen. With some of them there is only something to look at or to wait for.</summary>
    Dictionary<int, Deed?> Functions => field ??= new()
    {
        [FunctionPermissionConst.Fun_Pet_Id] = null,
        [FunctionPermissionConst.Fun_Mall_Id] = null,
        [FunctionPermissionConst.Tab_Player_Title_Id] = WearTitle,
        [FunctionPermissionConst.Tab_Player_Mount_Id] = Ride,
        [FunctionPermissionConst.Tab_Pet_Equipment_Id] = Dress,
        [FunctionPermissionConst.Tab_Pet_Skill_Id] = null,
        [FunctionPermissionConst.Tab_Pet_Trick_Id] = null,
        [FunctionPermissionConst.Tab_Pet_Team_Id] = null,
        [FunctionPermissionConst.Tab_Daily_Task_Id] = null,
        [FunctionPermissionConst.Fun_Challenge_Id] = Duel,
        [FunctionPermissionConst.Fun_Tower_Id] = Climb,
        [FunctionPermissionConst.Fun_HandBook_Id] = null,
        [FunctionPermissionConst.Fun_PetMix_Id] = Mix,
        [FunctionPermissionConst.Fun_Refine_Id] = null,
        [FunctionPermissionConst.Fun_DailyActive_Id] = null,
        [FunctionPermissionConst.Fun_Talent_Id] = RaiseTalent,
        [FunctionPermissionConst.Fun_Intensify_Id] = RaiseStar,
        [FunctionPermissionConst.Fun_Intensify_RisingStar_Id] = RaiseStar,
        [FunctionPermissionConst.Fun_Intensify_Determine_Id] = Identify,
        [FunctionPermissionConst.Fun_Intensify_Baptize_Id] = Wash,
        [FunctionPermissionConst.Fun_Intensify_Embed_Id] = SetGem,
        [FunctionPermissionConst.Fun_Intensify_Blend_Id] = MakeGem,
        [FunctionPermissionConst.Fun_Intensify_Decompose_Id] = Melt,
        [FunctionPermissionConst.Fun_Journal_Id] = null,
        [FunctionPermissionConst.Fun_AIManager_Id] = null,
        [FunctionPermissionConst.Fun_Tactics_Id] = null,
        [FunctionPermissionConst.Fun_LiangYiMen_Id] = Call,
        [FunctionPermissionConst.Fun_ResetPetProperty_Id] = Renew,
        [FunctionPermissionConst.Fun_LingXiBeiDou_Id] = GrowUnderStars,
        [FunctionPermissionConst.Fun_Daily_Vitality] = null,
        [FunctionPermissionConst.Fun_Daily_Sign] = SignIn,
        [FunctionPermissionConst.Fun_Daily_Instance] = null,
        [FunctionPermissionConst.Fun_Daily_Boss] = FightBoss,
        [FunctionPermissionConst.Fun_AutoHangUp] = Hunt,
        [FunctionPermissionConst.Fun_CycleRefreshMission] = null,
        [FunctionPermissionConst.Fun_GodAltar] = Advance,
        [FunctionPermissionConst.Fun_CrossPvp] = FightFar,
        [FunctionPermissionConst.Fun_OnLineReward] = null,
        [FunctionPermissionConst.Fun_EquipOpen] = Dress,
        [FunctionPermissionConst.Fun_GuildBattle] = null,
        [FunctionPermissionConst.Fun_NewGuyTabToggle] = TakeWelcome,
        [FunctionPermissionConst.Fun_SevenDayTabToggle] = null,
        [FunctionPermissionConst.Fun_JuBaoPotTabToggle] = SowGold,
        [FunctionPermissionConst.Fun_PvEBattleEnd] = null,
        [FunctionPermissionConst.Fun_FollowPet] = null,
        [FunctionPermissionConst.Fun_MergeStar] = MergeStars,
        [FunctionPermissionConst.Fun_Social] = null,
        [FunctionPermissionConst.Fun_Friend] = null,
        [FunctionPermissionConst.Fun_GameUIUp] = null,
        [FunctionPermissionConst.Fun_GuildBattleRank] = null,
        [Known.FunctionOpen.OfflineExp] = null,
        [Known.FunctionOpen.GradeReward] = null,
        [FunctionPermissionConst.Fun_DongTianFD] = Search,
        [FunctionPermissionConst.Fun_FriendSearch] = null,
        [FunctionPermissionConst.Fun_Paywelare] = null,
    };

    /// <summary>By the row of LittleHelper.</summary>
    Dictionary<int, Deed?> Tips => field ??= new()
    {
        [2] = Mix,
        [3] = null, // A list of them, each of which opens by itself.
        [5] = GrowUnderStars,
        [8] = RaiseStar,
        [19] = JoinGuild,
        [20] = FightBoss,
        [21] = Hunt,
        [22] = TakeWelcome,
        [23] = SowGold,
        [24] = TakeAims,
        [25] = Advance,
        [31] = null,
        [36] = Call,
    };

    /// <summary>What serves his pets comes first, and what uses some of them up at the end.</summary>
    static int PlaceOf(Deed? deed) => deed?.Method.Name switch { nameof(Dress) or nameof(RaiseTalent) => -1, nameof(Advance) or nameof(Mix) => 1, _ => 0 };

    BackpackModule Bag => Server.Module<BackpackModule>();

    PetCare Care => _life.Care;

    /// <summary>
    /// Only what the fighters wear, not the bench. Forge chooses from these pieces, so a piece on
    /// the bench is never worked on.
    /// </summary>
    IEnumerable<EquipmentDto> Worn => Care.Fighters.SelectMany(static pet => pet.equipmentDtos);

    /// <summary>
    /// The first row and the bench behind it, read anew from the record at each use. Dress and
    /// Renew go through them in this order. A place without a pet breaks the deeds that use it.
    /// </summary>
    IEnumerable<PetDto> Lineup => Player.Record.lineupDto!.first.Concat(Player.Record.lineupDto.bench).Select(static place => place.petDto!);

    /// <summary>What a mission asks for.</summary>
    Deed? DeedOf(SubmitCondition condition)
    {
        // Cases are tried from the top, so the one for the charm has to stand before the general
        // SubmitCondition_6. Methods named directly compare equal and are tried once when they
        // open together; a lambda that holds a condition is a deed of its own.
        switch (condition)
        {
            // The condition names a target, and the target's row names the monster. Only the way
            // to it is tried here.
            case SubmitCondition_1 beat: return () => Walk(Server.Tables.Find<MissionTarget>(beat.missionTargetId)!.npcMonsterId);
            case SubmitCondition_2 bring: return () => Fetch(bring.itemId, bring.itemCount);
            case SubmitCondition_4: return JoinGuild;
            case SubmitCondition_6 { propsId: Known.GeneralItem.Charm }: return Call;
            case SubmitCondition_6 use: return () => Fetch(use.propsId, use.applyCount);
            case SubmitCondition_7: return Identify;
            case SubmitCondition_8: return Wash;
            case SubmitCondition_9: return SetGem;
            // The condition names the gem that comes out, while MakeGem wants the one that goes
            // in. If gem A has B as its nextId and the mission asks for B, this passes A. A gem to
            // which no other leads makes First throw.
            case SubmitCondition_10 made: return () => MakeGem(Server.Tables.All<Gem>().First(gem => gem.nextId == made.gemId).id);
            case SubmitCondition_13 talk: return () => Walk(talk.npcId);
            case SubmitCondition_14 place: return () => WalkIn(place.sceneId);
            case SubmitCondition_15: return Duel;
            case SubmitCondition_16: return Climb;
            case SubmitCondition_18 or SubmitCondition_19: return RaiseStar;
            case SubmitCondition_20: return Carry;
            case SubmitCondition_21 or SubmitCondition_22: return SowGold;
            case SubmitCondition_26 talk: return () => Walk(talk.npcId);
            case SubmitCondition_27 gather: return () => Walk(gather.npcCollectionId);
            case SubmitCondition_28 family: return () => Catch(pet => pet.raceId == family.raceId);
            case SubmitCondition_29 tier: return () => Catch(pet => pet.level >= tier.level);
            case SubmitCondition_32 species: return () => Catch(pet => pet.id == species.petId);
            case SubmitCondition_33 use: return () => Fetch(use.propsId, 1);
            // He fights on the spot, grows, answers, or his pets learn it in time.
            case SubmitCondition_3 or SubmitCondition_5 or SubmitCondition_11 or SubmitCondition_12 or SubmitCondition_17 or SubmitCondition_30 or SubmitCondition_31: return null;
            default:
                // An unknown condition doesn't stop the story. It is noted in _wrong, which fails
                // the test once he has lived through all of it.
                _wrong.Add($"{condition.GetType().Name} is new: say in {nameof(TrustTests)}.{nameof(DeedOf)} what a player does for it first, or null if he has all that it takes");
                return null;
        }
    }

    /// <summary>What an errand or a bounty asks for, by its kind. Whichever of its targets is drawn, he has to come to an end with it.</summary>
    Deed? DeedOf(CycleMission errand)
    {
        // The cases that work on targets need at least one, since Min, Max and MinBy throw on an
        // empty list of plain values.
        var targets = errand.randomTargetId;
        switch (errand.submitLogicId)
        {
            case 23: return () => new(Wins: targets.Min(target => Wins(Server.Tables.Find<NpcMonster>(target)!)));
            // A way on which nobody meets him has no Wins and counts as 1, so the walk with the
            // worst fight is reported. Of null, 0.9 and 0.7 it is the one with 0.7.
            case 24 or 26: return () => targets.Select(Walk).MinBy(static walk => walk.Wins ?? 1);
            // One target stands for the others here: the one with the highest id, in the largest
            // count that may be drawn.
            case 25: return () => Fetch(targets.Max(), errand.randomMaxCount);
            case 34: return () => Explore(Server.Tables.All<Copy>().MinBy(static copy => copy.minGrade)!);
            // Here a missing Wins counts as 0, the opposite of the walks above: Explore leaves it
            // out only when the server refuses, and a refusal has to come before the hardest
            // dungeon.
            case 35: return () => targets.Select(target => Explore(Server.Tables.Find<Copy>(target)!)).MinBy(static way => way.Wins ?? 0);
            case 36: return Identify;
            case 37: return Wash;
            case 38: return RaiseStar;
            case 39: return Carry;
            case 40 or 41: return Duel;
            default:
                _wrong.Add($"The errand {errand.id} {errand.name} is of a new kind: say in {nameof(TrustTests)}.{nameof(DeedOf)} what a player does for it first");
                return null;
        }
    }

    /// <returns>Why the server says no; null when it doesn't.</returns>
    string? Refusal(GeneralRequest request) => (_life.Hero.Ask(request) as ErrorResponse)?.message;

    /// <summary>
    /// A refusal becomes Lacks, and an accepted request a Tried without faults of its own. Wins
    /// stays null, so no fight is judged.
    /// </summary>
    Tried Ask(GeneralRequest request) => new(Refusal(request));

    /// <summary>What comes with his levels and days.</summary>
    void TakeGifts(int grade)
    {
        // Not each level has a reward. Where the table has one, the server must hand it out, or
        // the test ends here.
        if (Server.Tables.Find<GradeReward>(grade) is not null)
            Assert.Null(Refusal(GradeRewardService.gradeReward(grade)));
        // The list of boxes is fixed before the first is opened, because opening them changes the
        // bag. A box that is refused stays where it is and counts as no fault.
        foreach (var box in Bag.getBackpack(Player).dtos.Where(stack => Server.Tables.Find<Props>(stack.itemId)?.propsParam is PropsParam_18).ToList())
            _ = Refusal(BackpackService.apply(box.index, box.count));
    }

    /// <summary>
    /// Grow runs this after the deeds of the level, so the pets that come here are in no deed's
    /// comparison of before and after.
    /// </summary>
    void CallAll()
    {
        var gate = Server.Module<PetDrawModule>();
        if (Player.Record.grade < Server.Tables.Find<FunctionOpen>(FunctionPermissionConst.Fun_LiangYiMen_Id)!.grade)
            return;
        // The number of free calls is read once, so the loop ends even if the server refuses some
        // of them. Of the better calls he makes one at most each time.
        for (var free = gate.enter(Player).normalRemainFreeTimes; free > 0; free--)
            _ = Refusal(PetDrawService.call(Plain));
        if (gate.enter(Player).advanceRemainFreeTimes > 0)
            _ = Refusal(PetDrawService.call(Better));
        // The line-up has to be settled first, because Care.Fighters decides below who keeps his
        // pieces.
        Care.LineUp();
        // What others wear is for those who fight now.
        foreach (var pet in Care.Pets.Except(Care.Fighters).Where(static pet => pet.equipmentDtos.Count > 0))
            Assert.Null(Refusal(TakeOff(pet)));
        // Comes after the undressing, when the pieces that were taken off are free for the
        // fighters.
        Care.Tend();
    }

    /// <summary>
    /// The pattern fits neither null nor an empty list, so both end as a lack. Otherwise he wears
    /// the first title.
    /// </summary>
    Tried WearTitle() => Player.Record.titleIds is [var title, ..] ? Ask(PlayerService.selectTitle(title)) : new("he has no title");

    Tried Ride()
    {
        // Of the mounts that he owns the one with the lowest ridePrice is ridden. With none, MinBy
        // gives null and the deed is a lack.
        var mounts = Server.Tables.All<PetMount>().Where(mount => Server.Module<IllustrationModule>().Owns(Player, mount.id));
        return mounts.MinBy(static mount => mount.ridePrice) is { } mount ? Ask(MountService.rideOn(mount.id)) : new("none of his pets carries him");
    }

    Tried Dress()
    {
        // The first pet for whom Care.FindPiece has something puts it on, and the deed ends with
        // that one request.
        foreach (var pet in Lineup)
            if (Care.FindPiece(pet) is { } piece)
                return Ask(PetEquipmentService.wear(pet.id, piece));
        if (Lineup.Any(static pet => pet.equipmentDtos.Count > 0))
            return new();
        // Whoever has read that they can wear something knows where to look for it.
        const int Amulet = 22026, Promise = 30;
        // Reached only when nobody in the line-up wears anything or has anything to put on. Lack
        // buys the amulet if the tip names the merchant, and the second run of Dress then puts it
        // on. That counts on Care.FindPiece offering it to one of them.
        return Lack(Amulet, 1, Server.Tables.Find<LittleHelper>(Promise)!.description) is { } lack ? new(lack) : Dress();
    }

    /// <summary>
    /// Three ends: the best talent is raised; there is none to raise, but he has some already,
    /// which is fine; or he has none at all, which is a lack.
    /// </summary>
    Tried RaiseTalent() => Server.Module<TalentModule>().BestFor(Player) is { } talent ? Ask(TalentService.upgrade(talent))
        : Server.Module<TalentModule>().enter(Player).talents.Count > 0 ? new() : new("he has no points for talents");

    Tried SignIn() => Ask(CheckInService.dailyReward());

    Tried TakeWelcome() => Ask(Player.Record.grade == 1 ? NewGuyService.receiveGold() : NewGuyService.myNewGuyBenefit());

    /// <summary>What he has reached of the aims of his first week.</summary>
    Tried TakeAims()
    {
        // Whatever isn't the list of aims, an error too, is taken to mean that they are over.
        if (_life.Hero.Ask(NewGuyAchievementService.myAchievement()) is not PlayerNewGuyAchievementDto aims)
            return new("there are no aims any more");
        // Only aims in the state FINISH are claimed, and the server must pay for each of them.
        // Having none is no lack.
        foreach (var aim in aims.achievements.Where(static aim => aim.state == NewGuyAchievementDto.NewGuyAchievementStateEnum_FINISH))
            Assert.Null(Refusal(NewGuyAchievementService.reward(aim.achievementId)));
        return new();
    }

    /// <summary>An offer for those who pay. Whoever doesn't loses nothing by it, as long as he is told.</summary>
    Tried SowGold()
    {
        // Nothing is asked of the server. The deed only reads whether the tip says for whom the
        // offer is.
        const int Bowl = 23;
        return Server.Tables.Find<LittleHelper>(Bowl)!.description.Contains("VIP", StringComparison.Ordinal) ? new(Note: " (for VIPs)") : new("it is for VIPs, and nothing says so");
    }

    /// <summary>
    /// Whoever is to live with the pets of the story sends no request, or the two runs of the test
    /// would no longer differ. The note keeps this from being a lack.
    /// </summary>
    Tried Call() => _callsOthers ? Ask(PetDrawService.call(Plain)) : new(Note: " (he calls nobody)");

    Tried JoinGuild()
    {
        // Being in a guild or waiting for an answer is enough, so the deed can be tried again
        // without a second request. Otherwise he asks the first guild, and there has to be one.
        var guild = Server.Module<GuildModule>();
        return guild.GuildOf(Player) is not null || guild.Guilds.Any(known => known.Record.approvalPlayers.Exists(asking => asking.playerId == Player.Id))
            ? new() : Ask(GuildService.applyJoin(guild.Guilds[0].Id));
    }

    // The forge. What it takes lies in his bag, or the help of the page says that the merchant has it.

    /// <summary>The first star of a piece never fails.</summary>
    Tried RaiseStar()
    {
        // Read before the request, which changes the stars. While a worn piece has none, only such
        // pieces fit and the result is judged strictly. Later any piece fits, and IsLuck spares
        // him the judgement on lost strength and cost.
        var hasPlain = Worn.Any(static piece => piece.equipmentExtraDto!.starId == 0);
        return Forge((piece, _) => !hasPlain || piece.equipmentExtraDto!.starId == 0, static piece => PetEquipmentService.star(piece.uniqueId, cash: false)) with { IsLuck = !hasPlain };
    }

    Tried Identify()
    {
        // The charms are in the bag before a piece is chosen. A piece fits while it has fewer
        // extra properties than its row allows: with an extraCount of 3, one that has 2 fits and
        // one that has 3 doesn't.
        const int Charm = 24103, MostCharms = 6;
        return Lack(Charm, MostCharms, Help(Known.HelpDesc.Identifying)) is { } lack ? new(lack)
            : Forge(static (piece, row) => piece.equipmentExtraDto!.extraPropertyList.Count < row.extraCount, static piece => PetEquipmentService.identify(piece.uniqueId, cash: false));
    }

    Tried Wash()
    {
        // Only a piece that already has extra properties can be washed. What is drawn may be
        // worse, so IsLuck is set, but only on the branch that sends the request.
        const int Stone = 24104;
        return Lack(Stone, 1, Help(Known.HelpDesc.Baptizing)) is { } lack ? new(lack)
            : Forge(static (piece, _) => piece.equipmentExtraDto!.extraPropertyList.Count > 0, static piece => PetEquipmentService.refresh(piece.uniqueId, "", "", false, "")) with { IsLuck = true };
    }

    /// <summary>
    /// Lack goes first, because the request needs the place of a ruby in the bag. The gem goes into
    /// the lowest free hole: with 3 holes and gems in 0 and 2, that is 1. The filter leaves only
    /// pieces with more holes than gems, so First finds one.
    /// </summary>
    Tried SetGem() => Lack(Ruby, 1, Help(Known.HelpDesc.Embedding)) is { } lack ? new(lack)
        : Forge(static (piece, _) => piece.equipmentExtraDto!.holeCount > piece.equipmentExtraDto.embedGemList.Count, piece => PetEquipmentService.embedGem(piece.uniqueId,
            Bag.getBackpack(Player).dtos.Find(static stack => stack.itemId == Ruby)!.index,
            Enumerable.Range(0, piece.equipmentExtraDto!.holeCount).First(hole => !piece.equipmentExtraDto.embedGemList.Exists(gem => gem.position == hole))));

    Tried MakeGem() => MakeGem(Ruby);

    /// <summary>
    /// The gem given here is the one that is used up, and he needs as many as the setting says.
    /// IsLuck belongs to the request alone, so a lack is still reported as a fault.
    /// </summary>
    Tried MakeGem(int gem) => Lack(gem, Server.Tables.Setting(QVStaticConfigs.GEN_MIX_NEED_COUNT), Help(Known.HelpDesc.Embedding)) is { } lack ? new(lack)
        : Ask(PetEquipmentService.compose($"{gem}")) with { IsLuck = true };

    /// <summary>What lies in the bag is worn by nobody: his pets have better things.</summary>
    Tried Melt() => Spare() is { } spare ? Ask(PetEquipmentService.decompose(spare.uniqueId)) : NothingToSpare;

    Tried MergeStars()
    {
        if (Spare() is not { } spare)
            return NothingToSpare;
        // A spare piece without a star has none to give, so it gets its first one here. The filter
        // below reads starId from the same object afterwards and counts on the raise showing
        // there.
        if (spare.equipmentExtraDto!.starId == 0 && Refusal(PetEquipmentService.star(spare.uniqueId, cash: false)) is { } refusal)
            return new(refusal);
        // Stars only move upwards: a spare with starId 3 serves a worn piece with 2 or less, but
        // not one with 3.
        return Forge((piece, _) => piece.equipmentExtraDto!.starId < spare.equipmentExtraDto.starId, piece => PetEquipmentService.moveStar(piece.uniqueId, spare.uniqueId, cash: false));
    }

    /// <summary>
    /// A note instead of a lack, so a bag without a spare piece passes.
    /// </summary>
    static Tried NothingToSpare => new(Note: " (he has no piece to spare yet)");

    string Help(int page) => Server.Tables.Find<HelpDesc>(page)!.desc;

    /// <summary>Sees to it that he has so many of a thing. Whoever has read where it is sold buys what he lacks.</summary>
    /// <returns>Why he can't have them; null if he does.</returns>
    string? Lack(int item, int count, string advice)
    {
        // Only the shortfall is bought: of 6 with 4 in the bag, 2. The advice matters only when
        // something is missing, and without the word for the merchant in it he buys nothing, which
        // is a lack.
        var missing = count - Bag.Count(Player, item);
        return missing <= 0 ? null
            : !advice.Contains("行商", StringComparison.Ordinal) ? $"he has no {Server.Tables.Find<QVItem>(item)!.name}, and nothing says where it comes from"
            : Buy(item, missing);
    }

    /// <summary>
    /// Takes the first row of the shop that is on sale for silver; other prices don't count. Null
    /// means that he has bought it.
    /// </summary>
    string? Buy(int item, int count) => Server.Tables.All<ShopItem>().FirstOrDefault(goods => goods.itemId == item && goods is { sell: true, silver: > 0 }) is { } goods
        ? Refusal(ShopService.buy(goods.id, count)) : $"nobody sells {Server.Tables.Find<QVItem>(item)!.name}";

    /// <summary>
    /// Pieces with gems are left out, and the lowest quality goes first. Null if the bag has
    /// nothing that fits.
    /// </summary>
    EquipmentDto? Spare() => Bag.getBackpack(Player).dtos.Select(static stack => stack.extra).OfType<EquipmentDto>()
        .Where(static piece => piece.equipmentExtraDto!.embedGemList.Count == 0).MinBy(piece => Server.Tables.Find<Equipment>(piece.equipmentId)!.quality);

    /// <summary>The finest piece comes first, of those that fit.</summary>
    Tried Forge(Func<EquipmentDto, Equipment, bool> fits, Func<EquipmentDto, GeneralRequest> request) =>
        Worn.Select(piece => (Piece: piece, Row: Server.Tables.Find<Equipment>(piece.equipmentId)!))
            .Where(worn => fits(worn.Piece, worn.Row)).OrderByDescending(static worn => worn.Row.quality).Select(static worn => worn.Piece).FirstOrDefault() is { } piece
            ? Ask(request(piece)) : new("nobody wears a piece for it");

    // Pets.

    Tried GrowUnderStars()
    {
        // Of those who can grow, the pet of the lowest grade goes first, whether it fights or not.
        const int FirstStar = 8, PlainMat = 1;
        return Care.Pets.Where(Care.CanGrow).MinBy(static pet => pet.grade) is { } pet ? Ask(PetService.petGrowth(pet.id, FirstStar, PlainMat)) : new("none of his pets can grow");
    }

    /// <summary>Whoever is as tall as he can be rises, if three others help him. Nobody else is sent to the altar.</summary>
    Tried Advance()
    {
        // Nobody having risen is only noted. PlaceOf puts this deed and Mix behind the others of
        // the level, because they use up pets.
        var risen = Care.Lift().ToList();
        return new(Note: risen.Count > 0 ? "" : " (nobody can rise yet)");
    }

    /// <summary>Who has two to spare lets the first pair that the screen offers become the finest that it can.</summary>
    Tried Mix()
    {
        // Has to come first: the lists below and IsSpare read the client's shared models, which
        // would otherwise show an older state.
        ShowClient();
        var yins = PetCageModel.Instance.getMixNegativePets().FindAll(IsSpare);
        // Some become nothing together. The screen says so, and he takes another partner.
        var (yang, yin) = PetCageModel.Instance.getMixPositivePets().Where(IsSpare).SelectMany(_ => yins, static (yang, yin) => (yang, yin))
            .FirstOrDefault(static pair => pair.yang.id != pair.yin.id && PetMixRule.mix(pair.yang, pair.yin).Count > 0);
        // Without a fitting pair FirstOrDefault gives a pair of nulls, so looking at one of them
        // is enough.
        if (yang is null)
            return new(Note: " (he has no two to spare)");
        // Level decides, and population only between equal levels: (20, 3) beats (20, 2), but (25,
        // 1) beats both.
        var result = PetMixRule.mix(yang, yin).MaxBy(static result => (result.level, result.pet!.population))!;
        // The parents are used up by the mixing, so their pieces come off before it.
        foreach (var parent in new[] { yang, yin }.Where(static parent => parent.equipmentDtos.Count > 0))
            Assert.Null(Refusal(TakeOff(parent)));
        // The series with the most points come first, and one that both parents have counts once.
        // A population of 2 lets at most 4 through. The query runs again for each request that is
        // built.
        var skills = yang.petSkillDto!.skillSeriesDtos.Concat(yin.petSkillDto!.skillSeriesDtos).OrderByDescending(static series => series.skillPoint)
            .Select(static series => series.skillSeriesId).Distinct().Take(result.pet!.population + 2);
        // Where they aren't fond enough of their master yet, gold makes up for it.
        if (Refusal(Request(hasGold: false)) is not null && Refusal(Request(hasGold: true)) is { } refusal)
            return new(refusal);
        // Counts on the new pet being the last of the list, so it is taken before anything else
        // touches the pets. Care.Tend follows before its power is measured.
        var (child, pets) = (Care.Pets[^1], Server.Module<PetModule>());
        Care.Tend();
        // Better means stronger than the stronger parent: from 500 and 700 it takes more than 700.
        // IsBetter only spares him the fault of paying for nothing.
        return new(IsBetter: pets.PowerOf(child) > Math.Max(pets.PowerOf(yang), pets.PowerOf(yin)),
            Note: $" ({child.name} {pets.PowerOf(child)}, from {yang.name} {pets.PowerOf(yang)} and {yin.name} {pets.PowerOf(yin)})");

        // The id of yin goes before that of yang. The call with gold is sent only after the one
        // without it was refused.
        GeneralRequest Request(bool hasGold) => PetService.petCompose(yin.id, yang.id, string.Join(';', skills), $"{result.petId};{result.degree}", "", 3, hasGold);

        static bool IsSpare(PetDto pet) => !PlayerModel.Instance.isPetInBattleLineFirst(pet.id);
    }

    /// <summary>
    /// Takes off all pieces in one request. Callers pass only pets that wear something.
    /// </summary>
    static GeneralRequest TakeOff(PetDto pet) => PetEquipmentService.takeoff(pet.id, string.Join(',', pet.equipmentDtos.Select(static piece => piece.uniqueId)));

    /// <summary>He takes what is drawn if it is better.</summary>
    Tried Renew()
    {
        // The pet whose species has the lowest level is renewed, so the line-up mustn't be empty.
        var pet = Lineup.MinBy(pet => Server.Tables.Find<Pet>(pet.petId)!.level)!;
        if (_life.Hero.Ask(PetService.refreshQualification(pet.id)) is not PetQualificationDto drawn)
            return new("it costs more than he has");
        // The sum of the five values decides, and only a higher one is taken: 310 replaces 300,
        // another 300 doesn't. The draw is paid for either way, hence IsLuck.
        if (drawn.power + drawn.agility + drawn.intelligence + drawn.endurance + drawn.spirit > NewPet.SumOf(pet))
            _ = Refusal(PetService.replaceQualification(pet.id));
        return new(IsLuck: true);
    }

    /// <summary>The client's own lists decide whom it offers.</summary>
    void ShowClient()
    {
        // Both models are needed: the cage gives the lists for mixing, the player tells who stands
        // in the first line. Call it again after each change on the server that they should show.
        PlayerModel.Instance.UpdateDto(Records.Copy(Player.Record));
        PetCageModel.Instance.OnUpDate(Records.Copy(Server.Module<PetModule>().enterCage(Player)));
    }

    // Goods, ways and loads.

    Tried Search() => Ask(FairylandService.fairyland());

    /// <summary>
    /// Buys only what is missing, like Lack, but asks for no advice about where it is sold. With 5
    /// of 5 in the bag nothing is sent.
    /// </summary>
    Tried Fetch(int item, int count) => count - Bag.Count(Player, item) is var missing and > 0 ? new(Buy(item, missing)) : new();

    Tried Carry()
    {
        const int Receiving = 7;
        // If the start is refused there is no load to deliver, and he hasn't been moved yet.
        if (Refusal(EscortService.startEscort(isSecure: false)) is { } refusal)
            return new(refusal);
        // He is set down where the load is received instead of walking there, and put back
        // afterwards, so later deeds start from where he really was. A refusal at the end is
        // returned only after that.
        var here = Player.Record.sceneId;
        Player.Record.sceneId = Server.Tables.All<NpcGeneral>().Last(static npc => npc.npcFunctionId.Contains(Receiving)).sceneId;
        var tried = Ask(EscortService.stopEscort());
        Player.Record.sceneId = here;
        return tried;
    }

    /// <summary>
    /// Serves monsters, people and things to gather alike, since only the scene in which they stand
    /// counts.
    /// </summary>
    Tried Walk(int npc) => WalkIn(Server.Tables.Find<Npc>(npc)!.sceneId);

    /// <summary>The ways of a land may lead through places where somebody jumps out at him.</summary>
    Tried WalkIn(int scene)
    {
        var land = Server.Tables.Find<SceneMap>(scene);
        // A land that is unknown or has no places for an ambush costs him nothing, so the walk
        // simply succeeds.
        if (land?.randomTollgateInfo is not [_, ..])
            return new();
        // Scene and dice are changed for the one request below and restored right after it,
        // whether somebody meets him or not. Otherwise he would stay in that land, and later rolls
        // would come from the Fate.
        var (here, dice) = (Player.Record.sceneId, Server.Dice);
        (Player.Record.sceneId, Server.Dice) = (scene, new Fate(0));
        var isMet = _life.Hero.Ask(PveService.tollgate(0)) is GameVideo;
        (Player.Record.sceneId, Server.Dice) = (here, dice);
        if (!isMet)
            return new();
        // This fight only shows that he can be met. It is broken off because WinsIn begins fights
        // of its own.
        Server.Arena.Break(Server.Arena.Of(Player)!, null);
        return new(Wins: WinsIn(land), Note: $" (on foot through {land.name})");
    }
}
