/*
 * Makes the records that the protocol benchmarks encode and decode. Values follow from running
 * numbers and nothing is random, so each run measures the same bytes. Player and Battle are put
 * together with the help of Pet and Side, and each call builds a new object tree.
 */
using com.zevazozadu.qv.modules;
using com.zevazozadu.qv.modules.game.dto;
using com.zevazozadu.qv.modules.pet.data;
using com.zevazozadu.qv.modules.pet.dto;
using com.zevazozadu.qv.modules.player.dto;

namespace Benchmarks;

/// <summary>Records of the size that a player meets: himself, a long battle, the largest table.</summary>
static class ProtocolSamples
{
    /// <summary>
    /// Most of its size comes from the lists: 60 plots numbered 1000 to 1059, four buffs, and six
    /// pets, of which numbers 1 to 3 stand in front and 4 to 6 on the bench. Each pet brings its
    /// own skills and equipment, so a change in Pet counts six times here.
    /// </summary>
    public static QVPlayerDto Player() => new()
    {
        id = "10023",
        nickname = "山中客",
        grade = 45,
        sceneId = 12,
        x = 10.5f,
        y = 3.25f,
        moveSpeed = 300,
        guildId = "77",
        guildName = "契印山河",
        titleIds = [3, 4, 8],
        playerPlots = [.. Enumerable.Range(1000, 60)],
        exp = 123_456_789,
        deposit = 648,
        uid = 5_000_001,
        wealth = new WealthNotify { silver = 1_234_567, gold = 890, point = 100, copper = 300 },
        vip = new VipDto { vipId = 5, playerId = "10023" },
        buffs = [.. Enumerable.Range(1, 4).Select(i => new PlayerBuffNotify { buffId = i, remainTime = 3_600_000 * i, opType = 1 })],
        lineupDto = new LineupDto { first = [.. Enumerable.Range(1, 3).Select(Pet)], bench = [.. Enumerable.Range(4, 3).Select(Pet)] },
    };

    /// <summary>
    /// The number sets everything that differs between pets. For i = 2 the id is "90002", the petId
    /// 1002, the grade 42 and the exp 110,000, with six pieces of equipment from "e20" to "e25".
    /// </summary>
    static LineupPetDto Pet(int i) => new()
    {
        position = i,
        aiId = 2,
        petDto = new PetDto
        {
            id = $"9000{i}",
            petId = 1000 + i,
            name = "青鸾",
            grade = 40 + i,
            exp = 55_000 * i,
            power = 120,
            agility = 90,
            intelligence = 75,
            endurance = 110,
            spirit = 66,
            bpDto = new BattlePropertiesDto { hp = 15_000, maxHp = 15_000, mp = 800, maxMp = 800, phyAttack = 950, phyDefense = 400, magicAttack = 120, magicDefense = 380, actionSpeed = 210 },
            petSkillDto = new PetSkillDto { trickId = [11, 12, 13], trickGrade = [1, 2, 3], skillSeriesDtos = [new() { skillSeriesId = 5, skillPoint = 7 }, new() { skillSeriesId = 9, skillPoint = 3 }] },
            equipmentDtos = [.. Enumerable.Range(0, 6).Select(part => new EquipmentDto { uniqueId = $"e{i}{part}", partType = part, equipmentId = 20_000 + part })],
        },
    };

    /// <summary>Fifteen rounds of twelve hits on two targets each.</summary>
    public static GameVideo Battle() => new()
    {
        id = "88001",
        createId = "10023",
        gameMapId = 11,
        maxRound = 30,
        AContingent = Side("10023"),
        BContingent = Side("0"),
        proccess = new GameVideoProcess
        {
            gameVideoRounds = [.. Enumerable.Range(1, 15).Select(round => new GameVideoRound
            {
                count = round,
                actions = [.. Enumerable.Range(1, 12).Select(actor => new GameVideoGeneralAction
                {
                    trigger = new GameVideoActionTrigger { id = $"9000{actor}" }, skillId = 300 + actor, originalTargetIdSet = ["90001", "90002"],
                    allTargetState = [new ActionState { id = "90001", hp = -1200 * round, cirt = true }, new ActionState { id = "90002", hp = -350, mp = -20 }],
                })],
            })],
        },
    };

    /// <summary>
    /// Both sides get the same six soldiers, "90001" to "90006", and differ in the player's id
    /// alone. The targets in Battle, "90001" and "90002", are among them.
    /// </summary>
    static ContingentDto Side(string player) => new()
    {
        playerId = player,
        nickname = "山中客",
        grade = 45,
        first = new RoundSoldierDto { soldiers = [.. Enumerable.Range(1, 6).Select(i => new SoldierDto { id = $"9000{i}", seat = i, hp = 15_000, maxHp = 15_000, mp = 800, maxMp = 800, petId = 1000 + i, name = "青鸾", skillSeriesIds = [5, 9] })] },
    };

    /// <summary>
    /// Rows differ in id, name, rarity and raceId, and share all other values. Row 10, for
    /// instance, has rarity 10 % 6 = 4 and raceId 10 % 9 = 1. The Chinese texts matter for the
    /// size, as each of their characters takes three bytes in UTF-8.
    /// </summary>
    public static DataList Table() => new()
    {
        items = [.. Enumerable.Range(1, 5000).Select(i => new Pet
        {
            id = i, name = $"青鸾{i}", speciesIdio = "bird", rarity = i % 6, minPower = 50, maxPower = 150, minAgility = 40, maxAgility = 140, minSpirit = 30, maxSpirit = 130,
            grade = 60, style = "pet_1003", raceId = i % 9, scale = 10_000, skillSeriesId = [5, 9, 14], trickId = [11, 12], trickGrade = [1, 1], gameAiId = 2,
            powerGrowing = 1200, agilityGrowing = 900, description = "栖于梧桐，声如玉磬。", howToGet = "山林捕捉", rideScale = 1.2f, x = 3.5f, y = 8.25f, maxCultivationId = 9,
        })],
    };
}
