using Game.Features.Shop;
using Game.Model;
using Game.Net;
using Game.UI;

namespace Game.Features.Pets;

/// <content>The calls, and the show that follows each of them.</content>
public sealed partial class PetDrawEx2Controller
{
    const string Gate = "Common/Eff_game/Eff_game_LiangYiMen";
    const float ClickTime = 1, GateTime = 2.3f;

    /// <summary>From a call until the player has seen who came.</summary>
    bool _isLiangYiMenRun;

    /// <summary>Who has come, until the player has seen it.</summary>
    List<PetItem> _unseen = [];

    static PetCageModel Cage => PetCageModel.Instance;

    void OnNormalBtn() => CallOne(Normal, Known.GeneralItem.Charm, _playerPetDrawDto?.normalRemainFreeTimes ?? 0);

    void OnAdvanceBtn() => CallOne(Advance, Known.GeneralItem.RareCharm, _playerPetDrawDto?.advanceRemainFreeTimes ?? 0);

    /// <summary>When the server hasn't told yet what can be called, the click asks it once more.</summary>
    bool CanCall() => !_isLiangYiMenRun && Model.IsSure(_playerPetDrawDto);

    void CallOne(int platform, int charm, int free)
    {
        if (!CanCall())
            return;
        var costsGold = free == 0 && PacketModel.Instance.getPropNumByID(charm) == 0;
        if (costsGold && !CanPay(platform))
            return;
        if (Cage.isFull())
            ProxyShopModule.OpenExpandPetCage(1, "", null, costsGold ? PriceOf(platform) : 0);
        else if (costsGold)
            AskForGold(platform, CallHim);
        else
            CallHim();

        void CallHim() => Call(platform, result => TakeOne(platform, result));
    }

    void OnSuper()
    {
        // Nobody buys room for pets that he can't pay for.
        if (!CanCall() || !CanPay(Super))
            return;
        var missing = Cage.GetPetsCount() - Cage.getCapability() + TenPets;
        if (missing > 0)
            ProxyShopModule.OpenExpandPetCage(missing, Texts.toText(I18nMessagesManager.gettext("妖笼空间不足,建议您扩充{}个空间"), Texts.Number(missing)), null, PriceOf(Super));
        else
            AskForGold(Super, () => Call(Super, TakeTen));
    }

    /// <summary>The same click may have been free a moment ago. Who needs no more asking for one call is still asked for ten.</summary>
    void AskForGold(int platform, Action call) => GoldCheck.Ask(
        $"{nameof(PetDrawEx2Controller)} {platform}", PriceOf(platform),
        Texts.toText(I18nMessagesManager.gettext("本次召唤需要消耗{}元宝，是否确定？"), Texts.Number(PriceOf(platform))), () =>
        {
            if (!IsDestroyed)
                call();
        }, I18nMessagesManager.gettext("确认"));

    bool CanPay(int platform) => GoldCheck.Covers(
        PriceOf(platform), I18nMessagesManager.gettext("您的元宝不足，是否立即充值？"), OnPay, I18nMessagesManager.gettext("提示", "question"));

    /// <param name="take">Begins a show, at whose end the next call is possible; false when there is nothing to be seen.</param>
    void Call(int platform, Func<PetCallResultDto, bool> take)
    {
        _isLiangYiMenRun = true;
        var isShown = false;
        ServiceRequestAction.requestServer(
            PetDrawService.call(platform), I18nMessagesManager.gettext("开启中.."), reply =>
            {
                if (reply is PetCallResultDto result)
                {
                    _unseen = result.petItems.FindAll(static entry => entry.petCount > 0);
                    isShown = !IsDestroyed && take(result);
                    if (IsDestroyed)
                        TellUnseen();
                }
                else
                    TipManager.AddRedTip(I18nMessagesManager.gettext("数据错误: PetCallResultDto == null"));
            }, undo: Model.Doubt, ended: () => _isLiangYiMenRun = isShown, refused: TipManager.ShowError);
    }

    bool TakeOne(int platform, PetCallResultDto result)
    {
        if (_playerPetDrawDto is { } draws)
        {
            if (platform == Normal)
                (draws.normalRemainFreeTimes, draws.normalFreeCd) = (result.remainFreeTimes, result.freeTimesCd);
            else
                (draws.advanceRemainFreeTimes, draws.advanceFreeCd) = (result.remainFreeTimes, result.freeTimesCd);
            ShowFreeCalls();
            Model.Judge();
        }
        var (button, effect) = platform == Normal ? (Lv1Btn, "Click_01") : (Lv2Btn, "Click_02");
        ProxyPlayEffectModule.PlayEff(Gate + effect, () => OpenGate(result.petItems is [{ petCount: > 0, pet: { } pet }, ..] ? pet : null), button, false, ClickTime, 1);
        return true;
    }

    void OpenGate(Pet? pet)
    {
        if (IsDestroyed)
            return;
        if (pet is not null)
            ProxyPetGetModule.OpenLiangYiMen(pet, EndShow);
        else
            ProxyPlayEffectModule.PlayEff(Gate, EndShow, GateTime, true);
    }

    bool TakeTen(PetCallResultDto result)
    {
        List<Pet> pets = [.. result.petItems.Where(static entry => entry.petCount > 0).Select(static entry => entry.pet).OfType<Pet>()];
        List<GeneralItem> goods = [.. result.goodsItem.Where(static entry => entry.itemCount > 0).Select(static entry => entry.item).OfType<GeneralItem>()];
        if (pets.Count == 0)
            return false;
        PetDrawPanel.Active = false;
        supperDrawEffectController.Node.Active = true;
        supperDrawEffectController.Play(pets, goods, () =>
        {
            PetDrawPanel.Active = true;
            supperDrawEffectController.Node.Active = false;
            EndShow();
        });
        return true;
    }

    void EndShow() => (_isLiangYiMenRun, _unseen) = (false, []);

    /// <summary>A battle takes the gate's room; after it he reads who came.</summary>
    void TellUnseen()
    {
        foreach (var entry in _unseen)
            TipManager.AddNews(I18nMessagesManager.gettext("获得 ") + I18nMessagesManager.gettext(entry.pet?.name) + I18nMessagesManager.Times(entry.petCount));
    }
}
