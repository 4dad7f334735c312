using Game.Features.MainWindow;
using Game.Model;
using Game.UI;

namespace Game.Features.Pets;

/// <summary>Knows whether a pet of the line-up can learn something, and sets the marks that say so.</summary>
public sealed class PetLineupSkillUIInfoModel
{
    /// <summary>More than any pet has.</summary>
    const int OutOfReach = 10000;

    public static PetLineupSkillUIInfoModel Instance => Lifetime.Get<PetLineupSkillUIInfoModel>();

    /// <summary>On the tab of the skills and on the ways to it.</summary>
    public bool showTipMark
    {
        get => HudNews.Current.IsPetMarked;
        set
        {
            HudNews.Current.IsPetMarked = value;
            TabMarks.Set(UITabViewController.Tab_Pet_Skill, value);
        }
    }

    /// <summary>Called at each login.</summary>
    public void Start()
    {
        PetCageModel.Instance.PetGrew += petId =>
        {
            if (JugdePetInLineup(petId))
                JudgePetSkillAllInLineup();
        };
        JudgePetSkillAllInLineup();
    }

    public void JudgePetSkillAllInLineup() =>
        showTipMark = PlayerModel.Instance.getLineupDto() is { } lineup && lineup.first.Concat(lineup.bench).Any(entry => JudgeSkillInPet(entry.Pet));

    public bool JugdePetInLineup(string petId) => PlayerModel.Instance.isPetInBattleLine(petId);

    public bool JudgeSkillInPet(PetDto? dto) =>
        dto is not null && RemainSkillPoint(dto) is var remaining && remaining >= GetNextSkillNeedPoint(dto, remaining);

    public int RemainSkillPoint(PetDto petDto) => PetUpgradeNotifyListener.GetPetRemainderSkillPoint(petDto);

    /// <summary>The first step of a series that the points pay for; the last one that was looked at when there is none.</summary>
    public int GetNextSkillNeedPoint(PetDto? petDto, int remainPoint)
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
