using PracticeServer;
using PracticeServer.Battles;

namespace Game.Tests.App;

/// <summary>
/// A player who thinks a little: he helps who is low, strikes the weakest with what hurts it most, and lets his best pet defend
/// itself when a blow is announced that would hurt it badly.
/// </summary>
sealed class Commander(Tables tables)
{
    /// <summary>Who has less health is low, and help that gives back less than this isn't worth a turn.</summary>
    const double Low = 0.5, Worth = 0.15;

    /// <summary>He has seen what the blow does: a pet that would lose less of its health strikes on.</summary>
    const double Heavy = 0.5;

    public void Command(Team own, Team enemies, int round)
    {
        var (mates, row) = (own.Standing, enemies.Standing);
        var low = mates.Where(static mate => mate.Health < Low).OrderBy(static mate => mate.Health).ToList();
        var weakest = row.MinBy(static enemy => enemy.Record.hp)!;
        var best = mates.MaxBy(static mate => Math.Max(mate.Attack(false), mate.Attack(true)))!;
        var blow = row.Max(enemy => Gathered(enemy, round) is { } skill ? Hurt(enemy, skill, best) : 0);
        foreach (var pet in mates.OrderByDescending(static mate => mate.Strength.treatment))
        {
            var affordable = pet.Skills.FindAll(pet.CanPay);
            if (pet == best && blow > Heavy * pet.Record.hp)
                pet.Order = new Order(tables.Find<Skill>(Known.Skill.Defend)!, []);
            else if (low.Count > 0 && affordable.MaxBy(skill => Help(pet, skill, low)) is { } help && Help(pet, help, low) > Worth)
            {
                pet.Order = new Order(help, [low[0].Id]);
                low.RemoveRange(0, help.IsForAll ? low.Count : 1);
            }
            else
                pet.Order = new Order(affordable.MaxBy(skill => skill.IsForAll ? row.Sum(enemy => Hurt(pet, skill, enemy)) : Hurt(pet, skill, weakest))!, [weakest.Id]);
        }
    }

    /// <summary>The blow that has been announced for this round.</summary>
    Skill? Gathered(Fighter enemy, int round) =>
        tables.Find<Monster>(enemy.Record.monsterId)?.roundCustomer?.Find(plan => plan.round == round) is { } plan ? tables.Find<Skill>(plan.skillIds[0]) : null;

    /// <summary>The share of their health that it gives back.</summary>
    static double Help(Fighter pet, Skill skill, List<Fighter> low) => skill.Power is > 0 and var power
        ? (skill.IsForAll ? low : [low[0]]).Sum(mate => Math.Min(1 - mate.Health, pet.Strength.treatment * power / mate.Record.maxHp))
        : 0;

    /// <summary>More than it has left is wasted.</summary>
    static double Hurt(Fighter pet, Skill skill, Fighter enemy) => Math.Min(enemy.Record.hp, new Blow(pet, skill, enemy).Expected);
}
