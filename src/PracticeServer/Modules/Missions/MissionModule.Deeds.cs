/*
 * Translates what a player does in other modules into mission progress. The methods named after
 * deeds call Advance for the condition kinds concerned, with a test of whether the item, gem or
 * dungeon is the right one. StateOf covers conditions that are read from what he is or owns, and
 * returns null for those that only events can move. Pieces, Pets, Knows, IsAt and Means do the
 * comparing for both ways.
 */
namespace PracticeServer.Modules;

/// <content>What missions ask for that the player does elsewhere.</content>
sealed partial class MissionModule
{
    public void Used(Player player, int itemId, int count)
    {
        // Passes on the whole number used. The second kind also wants the player to stand in the
        // right place, so one use there can serve both.
        Advance<SubmitCondition_6>(player, use => use.propsId == itemId, count);
        Advance<SubmitCondition_33>(player, use => use.propsId == itemId && IsAt(player, use.sceneId, use.x, use.y, use.radius), count);
    }

    /// <summary>
    /// One deed feeds two kinds of condition. The second, SubmitCondition_36, is among those that
    /// Fill draws for errands and bounties; the next methods pair up in the same way.
    /// </summary>
    public void Identified(Player player, int equipmentId)
    {
        Advance<SubmitCondition_7>(player, piece => Means(piece.equipmentId, equipmentId));
        Advance<SubmitCondition_36>(player, piece => Means(piece.equipmentId, equipmentId));
    }

    /// <summary>
    /// A condition whose equipmentId is 0 accepts any piece, otherwise the ids must be equal.
    /// </summary>
    public void Washed(Player player, int equipmentId)
    {
        Advance<SubmitCondition_8>(player, piece => Means(piece.equipmentId, equipmentId));
        Advance<SubmitCondition_37>(player, piece => Means(piece.equipmentId, equipmentId));
    }

    /// <summary>He has tried for a star; whether it came makes no difference.</summary>
    public void Starred(Player player, int equipmentId)
    {
        // Called for the attempt, so these conditions count tries. The stars a piece really has
        // are read in StateOf for SubmitCondition_19.
        Advance<SubmitCondition_18>(player, piece => Means(piece.equipmentId, equipmentId));
        Advance<SubmitCondition_38>(player, piece => Means(piece.equipmentId, equipmentId));
    }

    public void SetGem(Player player, int equipmentId) => Advance<SubmitCondition_9>(player, piece => Means(piece.equipmentId, equipmentId));

    public void MadeGems(Player player, IEnumerable<int> gems)
    {
        // Advances once per gem, so three equal gems in the list count three times.
        foreach (var made in gems)
            Advance<SubmitCondition_10>(player, gem => Means(gem.gemId, made));
    }

    public void Duelled(Player player, bool hasWon)
    {
        // Taking part is enough for these two, even when the duel is lost.
        Advance<SubmitCondition_15>(player, static _ => true);
        Advance<SubmitCondition_40>(player, static _ => true);
        // A won duel moves all three kinds, a lost one only the two above.
        if (hasWon)
            Advance<SubmitCondition_41>(player, static _ => true);
    }

    /// <summary>He has fought in the tower; whether he has won makes no difference.</summary>
    public void Challenged(Player player) => Advance<SubmitCondition_16>(player, static _ => true);

    /// <summary>
    /// The type must match exactly: unlike with Means, 0 doesn't stand for any type here.
    /// </summary>
    public void Answered(Player player, int questionType) => Advance<SubmitCondition_17>(player, quiz => quiz.questionTypeId == questionType);

    public void Delivered(Player player)
    {
        Advance<SubmitCondition_20>(player, static _ => true);
        Advance<SubmitCondition_39>(player, static _ => true);
    }

    /// <summary>He has come to the end of a dungeon.</summary>
    public void Passed(Player player, int copyId)
    {
        // A condition with copyId 0 is met by any dungeon. Both kinds count the same end of a
        // dungeon, so missions of either kind progress together.
        Advance<SubmitCondition_34>(player, pass => Means(pass.copyId, copyId));
        Advance<SubmitCondition_35>(player, pass => Means(pass.copyId, copyId));
    }

    /// <summary>What the player is and owns, as far as a condition asks for it; null for what is counted when it happens.</summary>
    int? StateOf(Player player, SubmitCondition condition) => condition switch
    {
        SubmitCondition_2 bring => Server.Module<BackpackModule>().Count(player, bring.itemId),
        SubmitCondition_25 bring => Server.Module<BackpackModule>().Count(player, bring.itemId),
        SubmitCondition_3 => player.Record.grade,
        SubmitCondition_4 => Server.Module<GuildModule>().GuildOf(player) is null ? 0 : 1,
        SubmitCondition_5 => (int)(Server.Module<GuildModule>().EntryOf(player)?.contributionTotal ?? 0),
        SubmitCondition_14 place => IsAt(player, place.sceneId, place.x, place.y, place.radius) ? 1 : 0,
        // Who has answered them all today can answer no more.
        SubmitCondition_17 quiz => Math.Max(quiz.currentCount, QuestionModule.RightAnswersOf(player, quiz.questionTypeId)),
        SubmitCondition_19 stars => Pieces(player).Where(piece => Means(stars.equipmentId, piece.equipmentId)).Select(static piece => piece.equipmentExtraDto!.starId).DefaultIfEmpty().Max(),
        SubmitCondition_21 => player.Record.vip!.vipId > 0 ? 1 : 0,
        SubmitCondition_22 => Server.Module<ActivityModule>().PaidBy(player),
        SubmitCondition_28 family => Pets(player).Count(pet => pet.raceId == family.raceId),
        SubmitCondition_29 rank => Pets(player).Count(pet => pet.level >= rank.level),
        SubmitCondition_30 skill => Pets(player).Any(pet => Knows(pet, skill.skillId)) ? 1 : 0,
        SubmitCondition_31 gift => Pets(player).Any(pet => pet.petSkillDto!.trickId.Contains(gift.trickId)) ? 1 : 0,
        SubmitCondition_32 species => Pets(player).Count(pet => pet.petId == species.petId),
        _ => null,
    };

    /// <summary>
    /// A series lists its skills and the points they need at the same index. With skills 11, 12, 13
    /// at 0, 20, 50 points, a pet with 30 points knows 11 and 12 but not 13. A skill outside the
    /// series gives index -1 and fails the pattern before skillPoint is read.
    /// </summary>
    bool Knows(PetDto pet, int skillId) => pet.petSkillDto!.skillSeriesDtos.Exists(learnt =>
        Tables.Find<SkillSeries>(learnt.skillSeriesId) is { } series && series.skillId.IndexOf(skillId) is >= 0 and var step && series.skillPoint[step] <= learnt.skillPoint);

    /// <summary>
    /// StateOf counts pets from this list, and Pieces uses it to reach the equipment they wear.
    /// </summary>
    List<PetDto> Pets(Player player) => Server.Module<PetModule>().enterCage(player).pets;

    /// <summary>What he carries and what his pets wear.</summary>
    IEnumerable<EquipmentDto> Pieces(Player player) =>
        Server.Module<BackpackModule>().getBackpack(player).dtos.Select(static stack => stack.extra).OfType<EquipmentDto>().Concat(Pets(player).SelectMany(static pet => pet.equipmentDtos));

    /// <summary>
    /// Coordinates mean something only within one scene, so the scene is compared first. The edge
    /// belongs to the area: with radius 5, an offset of 3 and 4 is inside, while 4 and 4, about
    /// 5.66 away, is outside.
    /// </summary>
    static bool IsAt(Player player, int sceneId, float x, float y, float radius) =>
        sceneId == player.Record.sceneId && float.Hypot(x - player.Record.x, y - player.Record.y) <= radius;

    /// <summary>Without a number any will do.</summary>
    static bool Means(int wanted, int id) => wanted == 0 || wanted == id;
}
