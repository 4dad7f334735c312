using Game.Net;

namespace Game.Model;

/// <summary>A pet has reached a level, and can perhaps learn something now.</summary>
public sealed class PetUpgradeNotifyListener : PushListener<PetUpgradeNotify>
{
    /// <summary>Earlier the player has other things to learn himself.</summary>
    const int FirstSkillGrade = 3;

    /// <summary>The points that a pet has not spent on skills; fewer than none when the server has taken some away.</summary>
    public static int GetPetRemainderSkillPoint(PetDto pet) =>
        (int)Math.Clamp(pet.skillPoint - (pet.petSkillDto?.skillSeriesDtos.Sum(static series => (long)series.skillPoint) ?? 0), int.MinValue, int.MaxValue);

    /// <summary>The points suffice for the next skill of one of its series.</summary>
    public static bool GetPetCanLearnSkillNeedPoint(PetDto pet)
    {
        var points = GetPetRemainderSkillPoint(pet);
        return pet.petSkillDto?.skillSeriesDtos.Exists(series => CoversNextSkill(series, points)) is true;
    }

    /// <summary>The points suffice for the next skill of this series.</summary>
    public static bool CoversNextSkill(SkillSeriesDto series, int points)
    {
        // What the series has cost in all once each of its skills is learnt.
        var totals = series.skillSeries?.skillPoint ?? [];
        var next = totals.FindIndex(total => series.skillPoint < total);
        return next >= 0 && points >= totals[next] - (next == 0 ? 0 : totals[next - 1]);
    }

    protected override void process(PetUpgradeNotify record)
    {
        if (record.playerPet is not { } update)
            return;
        if (DeveloperSwitches.DebugMode)
            TipManager.AddGreenTip($"PetUpgradeNotify {update.id} {I18nMessagesManager.gettext("宠物从")}{record.oldGrade}{I18nMessagesManager.gettext("升级到")}{update.grade}");
        var cage = PetCageModel.Instance;
        cage.UpdateSimplePet(update);
        if (cage.GetPetDto(update.id) is { } pet)
        {
            UmengAnalyticsHelper.onEvent($"{I18nMessagesManager.gettext("妖灵等级")} Lv_{update.grade} {pet.pet?.name}");
            if (update.grade >= FirstSkillGrade && GetPetCanLearnSkillNeedPoint(pet))
                cage.TellSkillInReach(pet);
        }
        cage.TellPetGrew(update.id);
    }
}
