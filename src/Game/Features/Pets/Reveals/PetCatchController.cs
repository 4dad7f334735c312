/*
 * Asks the player, once the card has fallen and the coin has spun, whether to pay pact power for a
 * beaten pet. OpenAndStart sets the reveal going, OnShown slides the card aside, and Complete
 * opens the question and starts the countdown. A click or the end of the countdown leads to
 * OnCatchClick or Close, and while a request runs _isAsking holds back both buttons. When the
 * answer is lost, _before stays set, and the next news of the player's pets lets LookForIt choose
 * between a welcome and a new countdown.
 */
using System.Globalization;
using System.Numerics;
using Game.Model;
using Game.Net;
using Game.UI;

namespace Game.Features.Pets;

/// <summary>Shows a pet that has been beaten and may be taken in. After a while the window answers for the player.</summary>
public sealed class PetCatchController : PetReveal
{
    const int UsualWait = 5;
    const string Missing = "f23939";

    /// <summary>By so much the card makes room for the words.</summary>
    static readonly Vector3 Aside = new(-198, 0, 0);

    string _gameId = "";
    int _leftTime;
    bool _isAsking;

    /// <summary>The pets that he had when he said yes, until it is known what has become of it.</summary>
    List<string>? _before;

    [FromFile] public SceneObject PetCatchGroup;
    [FromFile] public Label CatchTipLabel;
    [FromFile] public Label CatchTimeLabel;

    /// <summary>What the window does when the player says nothing.</summary>
    [FromFile] public CheckBox CatchCheckbox;

    /// <summary>Gods are rare: none goes because the player has looked away or clicked too fast.</summary>
    bool IsPrecious => _pet.variety == Pet.VarietyType_God;

    /// <summary>Without the pact power for it a yes would only lose the pet.</summary>
    bool CanPay => PlayerModel.Instance.GetWealth().pact >= _pet.pact;

    /// <summary>
    /// Worked out anew at each tick, so the countdown's words follow the check box and the purse.
    /// With 30 pact and a price of 40 it is false, even for a god.
    /// </summary>
    bool TakesByItself => CanPay && (CatchCheckbox.IsTicked || IsPrecious);

    public void OpenAndStart(string gameId, Pet pet, Action? OnEffectComplet)
    {
        _gameId = gameId;
        Prepare(PetMixRule.createPetDto(pet), OnEffectComplet);
        PetCatchGroup.Active = false;
        PetCageModel.Instance.Inquiry.Tell(this, LookForIt);
        ThrowCard();
    }

    public void OnCatchClick()
    {
        // While _before is set, the outcome of an earlier yes is unknown, and another request
        // could ask for the same pet twice.
        if (_isAsking || _before is not null)
            return;
        if (!CanPay)
        {
            TipManager.AddRedTip(I18nMessagesManager.gettext("契印力不足"));
            return;
        }
        _isAsking = true;
        StopCountdown();
        // The ids are taken before the request, so that LookForIt can tell a new pet from one of
        // the same kind that he already had.
        var before = PetCageModel.Instance.getPets().ConvertAll(static pet => pet.id);
        ServiceRequestAction.requestServer(
            PetService.surrender(_gameId, _pet.id), I18nMessagesManager.gettext("收服妖灵"),
            _ => Welcome(),
            undo: () => _before = before,
            ended: () => _isAsking = false,
            refused: error =>
            {
                // Without an answer the pet may have been caught all the same, so the window stays
                // open for LookForIt. Any other error is final and closes it.
                if (error is NoAnswer)
                    return;
                TipManager.AddRedTip(I18nMessagesManager.gettext("收服失败:") + error.message);
                Close();
            });
    }

    public void OnCancelClick()
    {
        if (_isAsking)
            return;
        if (IsPrecious)
        {
            // Otherwise the countdown could take the god, or close the window, while the question
            // is still open.
            StopCountdown();
            WindowManager.openConfirmWindowUserDefault(
                I18nMessagesManager.gettext("{0}是神灵，难得遇见。真的让它走吗？").Replace("{0}", I18nMessagesManager.gettext(_pet.name)), I18nMessagesManager.gettext("放弃"), Close);
        }
        else
            Close();
    }

    public void Close()
    {
        // An answer may come after the window is gone. Before Complete the check box doesn't hold
        // the player's setting yet, and saving it would overwrite that.
        if (IsDestroyed || !_isComplete)
            return;
        StopCountdown();
        if (PlayerModel.Instance.getPlayerConfigDto() is { } config && config.surrenderMonster != CatchCheckbox.IsTicked)
        {
            config.surrenderMonster = CatchCheckbox.IsTicked;
            ServiceRequestAction.requestServer(PlayerConfigService.surrenderMonster(config.surrenderMonster));
        }
        CloseWindow();
    }

    protected override void OnShown()
    {
        Move(PetFaceSprite.Node);
        // Both moves take equally long, but just this one calls Complete, so that it runs once.
        Move(PetGetPictureFrame).WhenFinished = Complete;

        static PositionTween Move(SceneObject node) => PositionTween.Begin(node, _time2, node.LocalPosition + Aside);
    }

    protected override void Complete()
    {
        base.Complete();
        PetCatchGroup.Active = true;
        ShowPrice();
        Purse.Tell(this, ShowPrice);
        // Must come before the countdown, whose first words already depend on it.
        CatchCheckbox.IsTicked = PlayerModel.Instance.getPlayerConfigDto()?.surrenderMonster ?? false;
        BeginCountdown();
    }

    void ShowPrice()
    {
        var question = I18nMessagesManager.gettext("[549686]{0}已经被您的魅力所折服，是否消耗[6bff5c]{1}契印力[-]将之收服？[-]")
            .Replace("{0}", I18nMessagesManager.gettext(_pet.name)).Replace("{1}", _pet.pact.ToString(CultureInfo.InvariantCulture));
        CatchTipLabel.Text = CanPay ? question : question + "\n" + Texts.createColorText(I18nMessagesManager.gettext("契印力不足"), Missing);
    }

    void Welcome()
    {
        TipManager.AddGreenTip(I18nMessagesManager.gettext("恭喜，收服成功, {0}已收入您的妖笼").Replace("{0}", I18nMessagesManager.gettext(_pet.name)));
        Close();
    }

    /// <summary>The server has told of his pets anew. If its answer was lost, that tells as much.</summary>
    void LookForIt()
    {
        if (_before is not { } before)
            return;
        // Cleared first, so that one yes is settled once and a new one is possible.
        _before = null;
        // If he had pets a and b and now has c too, c counts when it is of this kind. A second pet
        // of a kind he already owned is found as well, since the ids differ.
        if (PetCageModel.Instance.getPets().Exists(pet => pet.petId == _pet.id && !before.Contains(pet.id)))
            Welcome();
        else
            BeginCountdown();
    }

    void BeginCountdown()
    {
        _leftTime = GameRules.GetStaticConfigValue(QVStaticConfigs.FALL_PET_SURRENDER_PER_TIME, UsualWait);
        // The timer is set before the direct call: with a configured time below 1 that call
        // decides at once, and its StopCountdown has to find the timer to cancel it. With 5, the
        // words show 5 immediately and 4 to 1 at the next seconds, and the choice falls at the
        // fifth.
        CallLater(UpdateCatchTime, 1, 1);
        UpdateCatchTime();
    }

    void UpdateCatchTime()
    {
        if (_leftTime >= 1)
        {
            CatchTimeLabel.Text = I18nMessagesManager.gettext("({0}秒后自动选择{1})").Replace("{0}", _leftTime.ToString(CultureInfo.InvariantCulture))
                .Replace("{1}", I18nMessagesManager.gettext(TakesByItself ? "收服" : "放弃"));
            _leftTime--;
            return;
        }
        StopCountdown();
        if (TakesByItself)
            OnCatchClick();
        else
            Close();
    }

    void StopCountdown()
    {
        CancelCalls(nameof(UpdateCatchTime));
        CatchTimeLabel.Text = "";
    }
}
