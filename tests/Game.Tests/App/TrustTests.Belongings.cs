using PracticeServer;
using PracticeServer.Modules;

namespace Game.Tests.App;

/// <content>What he has, before and after.</content>
public sealed partial class TrustTests
{
    /// <param name="Strength">Of his first row.</param>
    /// <param name="Chance">How often he wins the next fights of the story.</param>
    /// <param name="Things">Money, goods and pets, by name.</param>
    sealed record Picture(int Strength, double Chance, Dictionary<string, long> Things);

    /// <summary>The last ones that were tried: how strong he was, against whom, and how often he has won.</summary>
    (string Fights, double Chance) _next;

    Picture Look()
    {
        var (strength, wealth) = (Server.Module<PlayerModule>().PowerOf(Player), Player.Record.wealth!);
        Dictionary<string, long> things = new()
        {
            ["元宝"] = wealth.gold,
            ["铜贝"] = wealth.silver,
            ["体力"] = wealth.point,
            ["契印力"] = wealth.pact,
            ["凌云签"] = wealth.copper,
            ["速度"] = Care.Fighters.Sum(static pet => pet.bpDto!.actionSpeed),
            ["治疗"] = Care.Fighters.Sum(static pet => pet.bpDto!.treatment),
            ["防御"] = Care.Fighters.Sum(static pet => pet.bpDto!.phyDefense + pet.bpDto.magicDefense),
            ["会心"] = Care.Fighters.Sum(static pet => pet.bpDto!.phyCritRate),
            ["妖灵经验"] = Care.Pets.Sum(pet => pet.exp + Enumerable.Range(1, pet.grade - 1).Sum(grade => Server.Tables.Find<PetGrade>(grade)!.needExp[Server.Tables.Find<Pet>(pet.petId)!.population - 1])),
        };
        foreach (var stack in Bag.getBackpack(Player).dtos)
            Add(Server.Tables.Find<QVItem>(stack.itemId)!.name, stack.count);
        foreach (var pet in Care.Pets)
            Add($"{pet.name}（{pet.level}阶）", 1);
        var next = _life.Ahead.Take(Ahead).ToList();
        // Fights take their time, and much of what he does changes nothing for them.
        var fights = $"{strength} {string.Join(' ', next.Select(static enemy => enemy.id))}";
        if (_next.Fights != fights)
            _next = (fights, next.Select(Wins).DefaultIfEmpty(1).Average());
        return new(strength, _next.Chance, things);

        void Add(string name, long count) => things[name] = things.GetValueOrDefault(name) + count;
    }

    /// <summary>What he had more of before.</summary>
    static string Less(Picture before, Picture after) => string.Join("、", before.Things
        .Select(thing => (thing.Key, Count: thing.Value - after.Things.GetValueOrDefault(thing.Key))).Where(static thing => thing.Count > 0).Select(static thing => $"{thing.Count} {thing.Key}"));
}
