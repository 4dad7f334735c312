namespace Game.Model;

/// <summary>What a pet can learn with the points that it has.</summary>
public static class PetSkillPoints
{
    /// <summary>More than any pet has.</summary>
    const int OutOfReach = 10000;

    /// <summary>How many stand in a row of enemies.</summary>
    const int Row = 3;

    public static bool CanLearn(PetDto? dto)
    {
        if (dto is null)
            return false;
        var remaining = PetUpgradeNotifyListener.GetPetRemainderSkillPoint(dto);
        return remaining >= GetNextSkillNeedPoint(dto, remaining);
    }

    /// <summary>It can learn something that helps in battles: for its friends, or a blow that hurts more than the plain one, which costs nothing.</summary>
    public static bool CanGainStrength(PetDto pet)
    {
        var points = PetUpgradeNotifyListener.GetPetRemainderSkillPoint(pet);
        var plain = HurtBy(DataCache.getDtoByCls<Skill>(pet.type == Pet.PetType_Phy ? Known.Skill.Attack : Known.Skill.Push));
        return (pet.petSkillDto?.skillSeriesDtos ?? []).Exists(known => known.skillSeries is { } series
            && series.skillPoint.FindIndex(total => total > known.skillPoint) is >= 0 and var next && series.skillPoint[next] - known.skillPoint <= points
            && DataCache.getDtoByCls<Skill>(series.skillId[next]) is { } skill && (skill.Power >= 0 || HurtBy(skill) > plain));

        double HurtBy(Skill? skill) => pet.bpDto is { } strength ? skill?.DamageToEquals(strength, Row) ?? 0 : 0;
    }

    /// <summary>The first step of a series that the points pay for; the last one that was looked at when there is none.</summary>
    static int GetNextSkillNeedPoint(PetDto? petDto, int remainPoint)
    {
        var need = OutOfReach;
        foreach (var series in petDto?.petSkillDto?.skillSeriesDtos ?? [])
        {
            var totals = series.skillSeries?.skillPoint ?? [];
            for (var i = 0; i < totals.Count; i++)
            {
                if (totals[i] <= series.skillPoint)
                    continue;
                need = totals[i] - (i == 0 ? 0 : totals[i - 1]);
                if (remainPoint >= need)
                    return need;
            }
        }
        return need;
    }
}
