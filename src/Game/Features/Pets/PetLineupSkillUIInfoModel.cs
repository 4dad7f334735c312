using Game.Features.MainWindow;
using Game.Model;
using Game.UI;

namespace Game.Features.Pets;

/// <summary>Knows whether a pet of the line-up can learn something, and sets the marks that say so.</summary>
public sealed class PetLineupSkillUIInfoModel
{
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
        PlayerModel.Instance.OnLineupUpdate += JudgePetSkillAllInLineup;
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

    public bool JudgeSkillInPet(PetDto? dto) => PetSkillPoints.CanLearn(dto);

    public int RemainSkillPoint(PetDto petDto) => PetUpgradeNotifyListener.GetPetRemainderSkillPoint(petDto);
}
