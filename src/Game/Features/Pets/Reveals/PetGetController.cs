using Game.UI;

namespace Game.Features.Pets;

/// <summary>Shows a pet that the player has just got, and goes by itself after a while.</summary>
public sealed class PetGetController : PetReveal
{
    const string Gate = "Common/Eff_game/Eff_game_LiangYiMen";
    const float ReadingTime = 3, GateTime = 2.3f;

    /// <summary>All that is seen but the darkened world.</summary>
    [FromFile] public SceneObject Stage;

    [FromFile] public SNSShareController SNSShare;

    public void OpenAndStart(PetDto pet, Action? OnEffectComplet)
    {
        Prepare(pet, OnEffectComplet);
        ThrowCard();
    }

    /// <summary>The pet comes through the gate first.</summary>
    public void OpenLiangYiMen(Pet pet, Action? OnEffectComplet)
    {
        Prepare(PetMixRule.createPetDto(pet), OnEffectComplet);
        Stage.Active = false;
        // The window itself is dark already, and stands before everything that the effect could darken.
        ProxyPlayEffectModule.PlayEff(Gate, () =>
        {
            if (IsDestroyed)
                return;
            Stage.Active = true;
            ThrowCard();
        }, Node, hasBg: false, GateTime, 1);
    }

    public void OnBGClick()
    {
        if (!_isComplete)
            return;
        CancelCalls();
        CloseWindow();
    }

    protected override void OnShown() => Complete();

    protected override void Complete()
    {
        base.Complete();
        var name = I18nMessagesManager.gettext(_pet.name);
        SNSShare.SetClientIden(SNSShareController.GOT_PET,
            Tier > 0 ? Texts.toText(I18nMessagesManager.gettext("{}阶{}"), Texts.Number(Tier), name) : name);
        CallLater(OnBGClick, ReadingTime);
    }
}
