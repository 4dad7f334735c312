using Game.Model;

namespace Game.Features.Pets;

/// <summary>What a growth hole gives to a pet, period by period.</summary>
static class PetGrowth
{
    const int UsualPeriod = 300;
    const double Whole = 10000;

    /// <returns>Null, and a line in the log, when there is no row for a level on the way.</returns>
    public static long? ExpOf(PetDto pet, PetGrowthHole hole, PetGrowthTool tool)
    {
        var (grade, exp, total) = (pet.grade, pet.exp, 0L);
        for (var left = PeriodsOf(hole); left > 0; left--)
        {
            if (DataCache.getDtoByCls<PetGrade>(grade) is not { } row)
            {
                Log.Error($"Grade {grade} is not exist in the PetGrade table");
                return null;
            }
            var gain = (long)Math.Ceiling(tool.rateMulit / Whole * (hole.addRateMulit / Whole * row.petGrowBaseExp));
            total += gain;
            exp += gain;
            // A pet that has grown in between gets more from then on.
            while (PetExperience.GetPetNeedExp(pet, grade) is { } need && exp >= need && DataCache.getDtoByCls<PetGrade>(grade + 1) is not null)
            {
                exp -= need;
                grade++;
            }
        }
        return total;
    }

    public static int IntimacyOf(PetGrowthHole hole, PetGrowthTool tool) => (int)((float)(tool.intimateMulit / Whole) * hole.intimate + 0.5f);

    /// <summary>A period that has begun counts whole.</summary>
    public static int PeriodsOf(PetGrowthHole hole)
    {
        var period = Math.Max(1, GameRules.GetStaticConfigValue(QVStaticConfigs.PET_GROWTH_FACTOR, UsualPeriod));
        return (hole.cdTime + period - 1) / period;
    }
}
