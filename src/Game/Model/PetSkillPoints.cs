namespace Game.Model;

/// <summary>What a pet can learn with the points that it has.</summary>
public static class PetSkillPoints
{
    /// <summary>More than any pet has.</summary>
    const int OutOfReach = 10000;

    public static bool CanLearn(PetDto? dto) =>
        dto is not null && PetUpgradeNotifyListener.GetPetRemainderSkillPoint(dto) is var remaining && remaining >= GetNextSkillNeedPoint(dto, remaining);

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
