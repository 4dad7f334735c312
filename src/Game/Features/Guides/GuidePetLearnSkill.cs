using Game.Features.MainWindow;
using Game.Goods;
using Game.Model;
using Game.UI;
using static Game.Features.Guides.GuideTargets;

namespace Game.Features.Guides;

/// <summary>A pet can learn a skill. After his first catch the player is led through it by the hand.</summary>
public sealed class GuidePetLearnSkill : BaseGuideIconTipAction
{
    /// <summary>Of this kind is the pet that he has caught.</summary>
    const int Caught = 601;

    bool _guide, _isOnWay;

    /// <summary>The pet with which the player has learned how it is done.</summary>
    string? _taught;

    static PetCageModel Pets => PetCageModel.Instance;

    public void SetGuide(bool guide) => _guide = guide;

    /// <summary>The skills to which the guide has brought the player itself do not end it.</summary>
    public override void DestroyIt()
    {
        RemoveIcon();
        if (!_isOnWay)
            Finish();
    }

    protected override void DoExcute()
    {
        var icon = AddGuideTip("PetLearnSKillGuideButton", nameof(OnGuidePetLearnSkill), needTween: !_guide);
        if (_guide)
            PointToGameObject.Instance?.PointTo(icon, guideTip: "点击给妖灵学习技能", forceGuide: true);
    }

    void OnGuidePetLearnSkill() => Open(
        () =>
        {
            _isOnWay = _guide;
            if (Pets.Learner is { } learner)
                Pets.CurrPet = learner;
            ProxyMainModule.OpenPetSkill();
            if (_guide)
                LeadToLearn(ChooseOther, force: true);
            else
                Finish();
        },
        stays: true);

    void ChooseOther()
    {
        _taught = Pets.CurrPet?.id;
        if (!Pets.getPets().Exists(IsMeant))
        {
            Leave();
            return;
        }
        Lead(Places.PetOfSkills + "/PetTextureCellPrefab(Clone)", "选择其它妖灵",
            () => Await(FindLearner, (pointer, pet) => pointer.PointTo(pet, guidePauseDelegate: Finish, guideTip: "选择妖灵", forceGuide: true)), force: true);
        StartRoutine(AwaitOther());
    }

    /// <summary>He chooses from the list, or turns to it by the arrows.</summary>
    IEnumerator<Wait?> AwaitOther()
    {
        yield return Wait.Until(() => Pets.CurrPet is { } pet && IsMeant(pet));
        LeadToLearn(Leave, force: false);
    }

    void Leave() => Lead(Buttons.CloseWindow, "关闭技能界面", Finish, force: true);

    /// <summary>Another one that can learn something, too.</summary>
    bool IsMeant(PetDto pet) => pet.id != _taught && PetUpgradeNotifyListener.GetPetCanLearnSkillNeedPoint(pet);

    /// <summary>The pet that he has caught before any other.</summary>
    SceneObject? FindLearner() => SceneObject.Find(Places.Pets)?.GetAllBelow<PetTextureCell>(withInactive: false)
        .FindAll(cell => cell.getData() is { } pet && IsMeant(pet)).OrderByDescending(static cell => cell.getData()!.petId == Caught).FirstOrDefault()?.Node;

    void LeadToLearn(Action next, bool force) => Lead(Buttons.LearnSkill, "点击学习技能", () => StartRoutine(AwaitAnswer(next)), force: force);

    /// <summary>The player is asked whether he wants to pay for it.</summary>
    static IEnumerator<Wait?> AwaitAnswer(Action next)
    {
        while (SceneObject.FindAny<DialogView>() is { } question)
            yield return Wait.Until(() => question.IsDestroyed);
        next();
    }
}
