/*
 * Summons the chosen species from the handbook and shows how long it still rests. OnGetPetBtn
 * checks the rest, the room in the cage and the gold, asks the player where he hasn't agreed yet,
 * and ends in ExecutePetSummon, by way of a video if the species must wait. PetSummons keeps the
 * waits; ShowCoolDown turns them into the label and the state of the button, and OnUpdate repeats
 * it while seconds are left.
 */
using System.Globalization;
using Game.Features.Recharge;
using Game.Features.Shop;
using Game.Model;
using Game.Net;
using Game.Platform;
using Game.UI;

namespace Game.Features.Pets;

/// <content>Summons another pet of a species that the player has owned. After that the species needs some rest, or the player watches a video.</content>
public sealed partial class PetHandBookController
{
    const int DefaultCoolDown = 60;
    /// <summary>
    /// Keys under which the player's consent is looked up: one for paying for a summon, one for
    /// being led to buy gold.
    /// </summary>
    const string Summons = nameof(PetHandBookController), MoreGold = Summons + " " + nameof(MoreGold);

    PetSummons _summons = null!;
    /// <summary>
    /// What the label shows now. It starts at -1, which no rest gives, so the first ShowCoolDown
    /// writes the label even for 0 seconds.
    /// </summary>
    int _shownSeconds = -1;
    /// <summary>
    /// A summon has been sent and hasn't ended, so no second one may start.
    /// </summary>
    bool _isCalling;

    [FromFile] public Button getPetBtn;

    /// <summary>On the button: what it does, or how long the species still rests.</summary>
    [FromFile] public Label _coolTimeLabel;

    [FromFile] public Label _coolTimeTipLabel;

    /// <summary>Turns to somebody whom the player can summon with what he carries.</summary>
    /// <returns>False when there is nobody.</returns>
    public bool ShowCallable()
    {
        // The break below leaves only the inner loop; this condition then ends the search, if the
        // page has really turned to a species that can be called. Nothing moves when the present
        // one already can.
        for (var race = 1; race <= _raceCheckboxes.Count && !CanCall(mCurrentPet); race++)
            for (var place = 0; place < IllustrationManager.Instance.PetCount(race); place++)
                if (DataCache.getDtoByCls<Pet>(IllustrationManager.Instance.GetPetId(race, place)) is { } pet && CanCall(pet))
                {
                    // The tab goes before LookAt, because its handler clears the details and opens
                    // page 1, which would undo the choice if it ran afterwards.
                    _raceCheckboxes[race - 1].IsTicked = true;
                    _pageController.LookAt(pet.id);
                    break;
                }
        return CanCall(mCurrentPet);

        // Asks for enough items in the pack; gold that could make up for missing ones doesn't
        // count here.
        static bool CanCall(Pet? pet) => pet is { callOfPropId: > 0 } && Book.hasPet(pet.id) && PacketModel.Instance.getPropNumByID(pet.callOfPropId) >= pet.callOfPropCount;
    }

    protected override void OnUpdate()
    {
        // The step from 1 to 0 still passes through here and restores the label; after that
        // nothing is done per frame.
        if (_shownSeconds > 0)
            ShowCoolDown();
    }

    void ShowCoolDown()
    {
        var seconds = mCurrentPet is { } pet ? _summons.Remaining(pet.id) : 0;
        // Runs each frame during a rest, so the texts are built only when the whole second
        // changes.
        if (seconds == _shownSeconds)
            return;
        _shownSeconds = seconds;
        UpdateCoolTimeLabel(seconds);
        getPetBtn.IsUsable = mCurrentPet is null || !_summons.MustWait(mCurrentPet.id) || RewardAdManager.HasAdvertisements;
    }

    void UpdateCoolTimeLabel(int remainingSeconds)
    {
        _coolTimeTipLabel.Node.Active = remainingSeconds > 0;
        if (RewardAdManager.HasAdvertisements)
            _coolTimeTipLabel.Text = I18nMessagesManager.gettext("看广告可立即召唤");
        // For example, 125 seconds are shown as 2 minutes and 5 seconds.
        _coolTimeLabel.Text = remainingSeconds < 1
            ? I18nMessagesManager.gettext("召 唤")
            : I18nMessagesManager.gettext("{0}分{1}秒").Replace("{0}", (remainingSeconds / 60).ToString(CultureInfo.InvariantCulture))
                .Replace("{1}", (remainingSeconds % 60).ToString(CultureInfo.InvariantCulture));
    }

    void OnGetPetBtn()
    {
        if (mCurrentPet is not { } pet || _isCalling)
            return;
        var isResting = _summons.MustWait(pet.id);
        if (isResting && !RewardAdManager.HasAdvertisements)
            return;
        var (message, buyPrice) = PriceOf(pet);
        // Room in the cage comes before any question about gold, so the player isn't asked to pay
        // for a pet that he can't keep.
        if (PetCageModel.Instance.isFull())
        {
            ProxyShopModule.OpenExpandPetCage(1, "", null, buyPrice);
            return;
        }
        if (!AppUtils.HasGold(buyPrice))
        {
            if (Version.IsInAppPurchase && !GameTempDateManager.Instance.HasAgreed(MoreGold, buyPrice))
                GoldCheck.Ask(MoreGold, buyPrice, message, static () =>
                {
                    if (!ProxyPayModule.CheckOpen())
                        return;
                    ProxyPetHandbookModule.Close();
                    ProxyPayModule.Open(LayerManager.Layer_Module);
                }, I18nMessagesManager.gettext("充值"));
            else
            {
                TipManager.AddRedTip(message);
                TipManager.AddRedTip(I18nMessagesManager.gettext("元宝不足"));
            }
        }
        // A video is question enough, but not for gold.
        else if (isResting && buyPrice == 0 || GameTempDateManager.Instance.HasAgreed(Summons, buyPrice))
            Summon();
        else
            GoldCheck.Ask(Summons, buyPrice, message, () =>
            {
                // Sent when the player agrees. The summon doesn't wait for its answer, and a
                // refusal is ignored.
                ServiceRequestAction.requestServer(PetService.getCallTime(pet.id, 1), I18nMessagesManager.gettext("set冷却时间"), refused: static _ => { });
                Summon();
            }, I18nMessagesManager.gettext("召唤"));

        void Summon()
        {
            // Asked again, because the rest may have ended while the question was open; then no
            // video is needed.
            if (_summons.MustWait(pet.id))
                RewardAdManager.Instance.Watch(() => ExecutePetSummon(pet, buyPrice), static () => { });
            else
                ExecutePetSummon(pet, buyPrice);
        }
    }

    /// <returns>The question to the player, and the gold for the items that he lacks.</returns>
    static (string Message, int Gold) PriceOf(Pet pet)
    {
        if (DataCache.getDtoByCls<GeneralItem>(pet.callOfPropId) is not RealItem item)
            return (Texts.toText(I18nMessagesManager.gettext("当前数据表填写的消耗物品 id = {},数据有误,请检查数据"), Texts.Number(pet.callOfPropId)), 0);
        var (called, means) = (I18nMessagesManager.gettext(pet.name), I18nMessagesManager.gettext(item.name));
        // With 5 items needed, 3 carried and a price of 20 each, 2 are missing and the gold is 40.
        // With 5 or more carried it is 0.
        var missing = pet.callOfPropCount - PacketModel.Instance.getPropNumByID(pet.callOfPropId);
        if (missing <= 0)
            return (Texts.toText(I18nMessagesManager.gettext("确定消耗{}个{}，召唤{}吗？"), Texts.Number(pet.callOfPropCount), means, called), 0);
        var gold = missing * item.buyPrice;
        return (Texts.toText(I18nMessagesManager.gettext("召唤{}还需{}个{}，可花费{}元宝完成本次召唤。"), called, Texts.Number(missing), means, Texts.Number(gold)), gold);
    }

    void ExecutePetSummon(Pet pet, int buyPrice)
    {
        // Checked here as well as at the click, since a question or a video may lie between the
        // two.
        if (_isCalling)
            return;
        if (!GoldCheck.Covers(buyPrice))
            return;
        _isCalling = true;
        ServiceRequestAction.requestServer(
            PetService.call(pet.id), I18nMessagesManager.gettext("召唤妖灵"), _ =>
            {
                // The rest is recorded even if the window has been closed meanwhile; only the
                // label needs a living window.
                _summons.Begin(pet.id);
                TipManager.AddWhiteTip(I18nMessagesManager.gettext("召唤成功！"));
                if (!IsDestroyed)
                    ShowCoolDown();
            }, ended: () => _isCalling = false, refused: static _ => TipManager.AddRedTip(I18nMessagesManager.gettext("召唤失败")));
    }
}
