/*
 * Carries a meal from the button to the grown pet on the altar. OnDevourBtn turns away what can't
 * work, AskAboutLoss asks if something would be lost, Request sends the ids to the server, and
 * OnDevoured updates the cage and starts the effect, after which SelectGod lays the grown pet
 * down. It reads the selection, _cost and the pair _canAdvanceUp and _canLevelUp, which the rest
 * of the class sets whenever a pet or its materials change.
 */
using Game.Features.Shop;
using Game.Goods;
using Game.Model;
using Game.Net;
using Game.UI;

namespace Game.Features.Pets;

/// <content>Devours the materials, which are drawn into the pet before the player's eyes.</content>
public sealed partial class GodAltarController
{
    const string effectRoot = "Common/Eff_game/";

    /// <summary>
    /// Set when a request goes out and cleared by its ended callback; until then OnDevourBtn
    /// ignores further clicks.
    /// </summary>
    bool _isDevourRequesting;

    /// <summary>Takes all clicks while the effect runs.</summary>
    [FromFile] public SceneObject effectLockCollider;

    void OnDevourBtn()
    {
        if (_isDevourRequesting)
            return;
        // The first branch that fits decides. Advancing leaves _cost at 0, so the price matters
        // only for gaining levels. It is cut to int.MaxValue before the cast, which could
        // otherwise wrap round. The list is copied, so a later change of the selection doesn't
        // alter what is asked about.
        if (MainPet is not { } pet)
            TipManager.AddRedTip(I18nMessagesManager.gettext("请选择宠物"));
        else if (_materialPetSelectList.Count == 0)
            TipManager.AddRedTip(I18nMessagesManager.gettext("请选择材料"));
        else if (_canAdvanceUp && _materialPetSelectList.Count < advancePetCount)
            TipManager.AddRedTip(I18nMessagesManager.gettext("进阶需要三个同品阶宠物"));
        else if (PlayerModel.Instance.GetWealth().silver < _cost)
            ProxyShopModule.OpenBuySilver((int)Math.Min(_cost, int.MaxValue), ProxyGodAltarModule.Close);
        else
            AskAboutLoss(pet, [.. _materialPetSelectList]);
    }

    /// <summary>Devours them at once only if the player wouldn't miss anybody, and nothing of what they give is wasted.</summary>
    void AskAboutLoss(PetDto pet, List<PetDto> materials)
    {
        // While he is asked, the pet may reach the end of its stage.
        var levelsUp = _canLevelUp;
        List<string> question = [];
        // For a pet of level 3, a fresh material of level 3 is asked about, while one of level 2
        // with grade 1 and no experience is not.
        if (materials.FindAll(IsDear) is [_, ..] dear)
            question.Add(Texts.toText(I18nMessagesManager.gettext("帮完这一回就回山里去，不再回来：{}。"), string.Join(I18nMessagesManager.gettext("、"), dear.Select(NameOf))));
        // Room for 500 and materials worth 620 make a loss of 120. Advancing isn't checked for
        // this.
        if (_canLevelUp && materials.Sum(MaterialChosePanel.GetExp) - PetExperience.GetPetRoom(pet) is > 0 and var lost)
            question.Add(PetFood.TextOfLoss(pet, lost));
        if (question.Count == 0)
        {
            DevourThem();
            return;
        }
        question.Add(I18nMessagesManager.gettext(_canAdvanceUp ? "仍要进阶吗？" : "仍要升级吗？")!);
        WindowManager.openConfirmWindowUserDefault(string.Join('\n', question), callBack: DevourThem);

        // Gods are no exception: a realm tells how old one is, not how rare.
        bool IsDear(PetDto material) => material.grade > 1 || material.exp > 0 || material.level > 1 && material.level >= pet.level;

        void DevourThem() => Request(pet, materials.ConvertAll(static material => material.id), levelsUp);
    }

    static string NameOf(PetDto pet) => IsGod(pet) || pet.level == 1
        ? AppUtils.NameAndLevelOf(pet)
        : Texts.toText(I18nMessagesManager.gettext("{}阶{}"), Texts.Number(pet.level), AppUtils.NameAndLevelOf(pet));

    void Request(PetDto pet, List<string> materials, bool levelsUp)
    {
        _isDevourRequesting = true;
        var before = PetValues.ValuesOf(pet);
        var ids = string.Join(',', materials);
        // Gaining levels uses one call for gods and others alike; only advancing tells them apart.
        var request = levelsUp ? PetService.culture(pet.id, ids) : IsGod(pet) ? PetService.devour(pet.id, ids) : PetService.petDevour(pet.id, ids);
        ServiceRequestAction.requestServer(
            request, I18nMessagesManager.gettext("宠物进阶"), reply =>
            {
                if (reply is not PetDto grown)
                {
                    TipManager.AddRedTip(I18nMessagesManager.gettext("未知错误"));
                    return;
                }
                PetCageModel.Instance.UpDatePet(grown, before);
                OnDevoured(grown, materials);
            }, ended: () => _isDevourRequesting = false, refused: TipManager.ShowError);
    }

    void OnDevoured(PetDto pet, List<string> materials)
    {
        PetCageModel.Instance.CurrPet = pet;
        PetCageModel.Instance.removePet(materials);
        // The cage above is brought up to date even if the altar was closed during the request.
        // What follows needs a living view.
        if (IsDestroyed)
            return;
        if (SystemSetting.LowMemory)
            SelectGod(pet, 0);
        else
            StartRoutine(PlayDevourEffect(pet));
    }

    /// <summary>
    /// The first effect starts at once, the flight to the pet after 1 second, the rise after 2.5,
    /// and the lock goes after 4.5. SelectGod has to come last, as it empties the cells that the
    /// effects start from.
    /// </summary>
    IEnumerator<Wait?> PlayDevourEffect(PetDto grown)
    {
        // Renew also looks at this and leaves the altar alone while it is active.
        effectLockCollider.Active = true;
        var cells = _materialCells.FindAll(static cell => cell.getData() is not null);
        foreach (var cell in cells)
            ProxyPlayEffectModule.PlayEff(EffectOf(cell, "01"), OnEffectDestroy, cell.Node, false, 1.5f, 0.1f);
        yield return Wait.Seconds(1);
        foreach (var cell in cells)
            ProxyPlayEffectModule.PlayRandomPathEff(
                EffectOf(cell, "02"), OnEffectDestroy, cell.Node.Position - cell.Node.Forward, _godTextureCell!.Node.Position, 2, 1, 1, 2);
        yield return Wait.Seconds(1.5);
        ProxyPlayEffectModule.PlayEff(effectRoot + "Eff_game_PetAdvanced_Up", OnEffectDestroy, _godTextureCell!.Node, false, 2.5f, 1);
        yield return Wait.Seconds(2);
        effectLockCollider.Active = false;
        SelectGod(grown, 0);
    }

    static string EffectOf(PetTextureCell cell, string stage) => $"{effectRoot}Eff_game_PetAdvanced_{AppUtils.GetEffectColor(cell.getData()!)}_{stage}";

    /// <summary>The effects only end by themselves when somebody waits for them.</summary>
    static void OnEffectDestroy() { }
}
