using Game.Features.MainWindow;
using Game.Goods;
using Game.Model;
using static Game.Features.Guides.GuideTargets;

namespace Game.Features.Guides;

/// <summary>A pet can learn a skill. After his first catch the player is led through it by the hand.</summary>
public sealed class GuidePetLearnSkill : BaseGuideIconTipAction
{
    /// <summary>Of this kind is the pet that he has caught.</summary>
    const int Caught = 601;

    bool _guide, _isOnWay;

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
            // Whoever is led by the hand chooses the pet himself.
            if (!_guide && PetCageModel.Instance.Learner is { } learner)
                PetCageModel.Instance.CurrPet = learner;
            ProxyMainModule.OpenPetSkill();
            if (_guide)
                LearnFirst();
            else
                Finish();
        },
        stays: true);

    void LearnFirst() => LeadToLearn(
        () => Lead(Places.PetOfSkills + "/PetTextureCellPrefab(Clone)", "选择其它妖灵",
            () => Await(FindLearner, (pointer, pet) => pointer.PointTo(pet, LearnNext, Finish, guideTip: "选择妖灵", forceGuide: true)),
            force: true),
        force: true);

    void LearnNext() => LeadToLearn(
        () => Lead(Buttons.CloseWindow, "关闭技能界面", Finish, force: true),
        force: false);

    /// <summary>The pet that he has caught, else any that can learn something.</summary>
    static SceneObject? FindLearner()
    {
        var pets = SceneObject.Find(Places.Pets)?.GetAllBelow<PetTextureCell>(withInactive: false).FindAll(static cell => cell.getData() is not null);
        return (pets?.Find(static cell => cell.getData()!.petId == Caught)
            ?? pets?.Find(static cell => PetUpgradeNotifyListener.GetPetCanLearnSkillNeedPoint(cell.getData()!)))?.Node;
    }

    /// <summary>Without a skill that can be learnt now the guide is over.</summary>
    void LeadToLearn(PointToGameObject.ClickFinishDelegate next, bool force) => Await(
        static () => SceneObject.Find(Buttons.LearnSkill),
        (pointer, button) =>
        {
            if (button?.Get<BoxCollider>() is { Enabled: false })
                Finish();
            else
                pointer.PointTo(button, next, Finish, guideTip: "点击学习技能", forceGuide: force);
        });
}
