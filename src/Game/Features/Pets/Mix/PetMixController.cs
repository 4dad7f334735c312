/*
 * Runs the window in which two pets are merged into one. Parents are picked through their cards or
 * from the list of fitting pets; both ways end in TakeParent, which stores an id and calls
 * ShowResults to work out the possible results. Selecting a result sets its costs and skills, and
 * UpdateTip then decides whether the mix button shows. onMixBtn takes a plan, asks for
 * confirmation where something would be lost and starts a PetMixAttempt. Picking, locking and
 * judging stand still while _isMixing is set, until OnMixed clears it and either resets the window
 * or keeps the choices.
 */
using Game.Assets;
using Game.Model;
using Game.UI;

namespace Game.Features.Pets;

/// <summary>The window in which two pets become one. The player picks the two, what they shall become, and what it may keep.</summary>
public sealed partial class PetMixController : Component
{
    const string CellTemplate = "Prefabs/Module/PetMix/PetMixTextureCell";
    const int ResultCount = 3;

    /// <summary>The tutorial looks for a result by this name.</summary>
    const string ResultName = "PetMixResultCell(Clone)";

    internal readonly List<PetMixTextureCell> resultList = [];
    /// <summary>
    /// Null when the cell template could not be loaded.
    /// </summary>
    PetMixTextureCell? positiveSprite, negativeSprite;
    /// <summary>
    /// Ids rather than pets, empty for none. The pet is looked up in the cage at each read, so an
    /// updated pet is seen and a vanished one turns null.
    /// </summary>
    string _yangId = "", _yinId = "", _lockId = "";
    PetDto? _resultPet;
    /// <summary>
    /// Kept when the parents change; ShowResults passes it on to the refilled cells.
    /// </summary>
    int _resultNature = PetMixCosts.RandomNature;

    /// <summary>Waits for the outcome, and nothing can be changed.</summary>
    bool _isMixing;

    /// <summary>Steps aside for the window in which the player picks a pet.</summary>
    [FromFile] public SceneObject petMixPanel;

    [FromFile] public SceneObject positivePos;
    [FromFile] public SceneObject negativePos;

    /// <summary>In place of the outcome until there are two parents: the pets that fit.</summary>
    [FromFile] public PetChoices choices;

    [FromFile] public Label choiceHeading;
    [FromFile] public SceneObject outcome;
    [FromFile] public SceneObject skillsGroup;

    /// <summary>Below the names of the parents.</summary>
    [FromFile] public SceneObject positiveStroke;

    [FromFile] public SceneObject negativeStroke;

    /// <summary>On the cards that are still empty.</summary>
    [FromFile] public SceneObject positiveHint;

    [FromFile] public SceneObject negativeHint;
    [FromFile] public Grid newPetsGroup;
    [FromFile] public PetMixPetInfoController petMixPetInfoController;
    [FromFile] public PetMixPetSkillController petMixPetSkillController;

    /// <summary>A lock that is open or closed; one parent at most is kept.</summary>
    [FromFile] public Sprite positivePetLockSprite;

    [FromFile] public Sprite negativePetLockSprite;

    [FromFile] public Label tiplbl;

    /// <summary>Pays gold for what the parents lack in intimacy.</summary>
    [FromFile] public CheckBox intimateCheckbox;

    [FromFile] public SceneObject mixBtn;
    [FromFile] public SceneObject randomNatureCellSelectSprite;
    [FromFile] public SceneObject mixNatureCellSelectSprite;

    /// <summary>Covers the window during an attempt.</summary>
    [FromFile] public SceneObject lockGo;

    /// <summary>The player has chosen a pet to be mixed, or none.</summary>
    public static event Action? ParentChosen
    {
        add => Lifetime.Get<Listeners>().ParentChosen += value;
        remove => Lifetime.Get<Listeners>().ParentChosen -= value;
    }

    /// <summary>The player has ticked a series of skills that the result is to keep, or taken one back.</summary>
    public static event Action? SkillChosen
    {
        add => Lifetime.Get<Listeners>().SkillChosen += value;
        remove => Lifetime.Get<Listeners>().SkillChosen -= value;
    }

    public PetDto? PositivePet => Cage.GetPetDto(_yangId);

    public PetDto? NegativePet => Cage.GetPetDto(_yinId);

    /// <summary>The parent whose species is to be kept.</summary>
    PetDto? LockedPet => Cage.GetPetDto(_lockId);

    static PetCageModel Cage => PetCageModel.Instance;

    static Pages LastPages => Lifetime.Get<Pages>();

    /// <summary>
    /// Made anew at each read from the current choices, so a caller that needs one consistent plan
    /// must hold on to it, as onMixBtn does.
    /// </summary>
    PetMixPlan Plan => new(PositivePet, NegativePet, _resultPet, LockedPet, _resultNature, intimateCheckbox.IsTicked, _material, _itemCount, _const);

    protected override void OnCreated()
    {
        petMixPetInfoController.Close();
        petMixPetSkillController.Close();
        // Without the template the window makes no cells and does not register for updates.
        if (ResourcePoolManager.Instance.SpawnUIPrefab(CellTemplate) is not { } template)
            return;
        positiveSprite = positivePos.AddChild(template).Get<PetMixTextureCell>()!.AsFigure();
        negativeSprite = negativePos.AddChild(template).Get<PetMixTextureCell>()!.AsFigure();
        while (resultList.Count < ResultCount)
        {
            var cell = newPetsGroup.Node.AddChild(template);
            cell.Name = ResultName;
            resultList.Add(cell.Get<PetMixTextureCell>()!);
        }
        // Needs the cells made above, since it clears them and ends in ShowResults.
        Reset();
        Cage.Inquiry.Tell(this, Renew);
        Purse.Tell(this, UpdateTip);
    }

    /// <summary>The cage has been told anew. Parents who are no longer in it have a child, and that answer was lost.</summary>
    void Renew()
    {
        // Parents may vanish in the course of an attempt; OnMixed tidies up once it is over.
        if (_isMixing)
            return;
        // True when either card names a pet that the cage no longer has; an empty card does not
        // count.
        if (_yangId != "" && PositivePet is null || _yinId != "" && NegativePet is null)
            Reset();
        else
        {
            OfferParents();
            UpdateTip();
        }
    }

    void Reset()
    {
        petMixPanel.Active = true;
        positiveSprite?.Clear();
        negativeSprite?.Clear();
        // Cleared before ShowResults, which then finds no parents and empties the result as well.
        _yangId = _yinId = "";
        intimateCheckbox.IsTicked = false;
        ReleaseLocks();
        SetNature(PetMixCosts.RandomNature);
        ShowResults();
    }

    void ReleaseLocks()
    {
        positivePetLockSprite.SpriteName = negativePetLockSprite.SpriteName = "unlock";
        _lockId = "";
    }

    void onPositivePet() => PickParent(
        Cage.getMixPositivePets(), NegativePet, I18nMessagesManager.gettext("您没有符合条件的阳性妖宠"), LastPages.Positive, OnShowPositivePet);

    void onNegativePet() => PickParent(
        Cage.getMixNegativePets(), PositivePet, I18nMessagesManager.gettext("您没有符合条件的阴性妖宠"), LastPages.Negative, OnShowNegativePet);

    /// <summary>
    /// Opens the picker with the given pets, less the one on the other card. The panel stays hidden
    /// until the picker answers through TakeParent.
    /// </summary>
    void PickParent(List<PetDto> pets, PetDto? partner, string none, int page, Action<PetDto?, int> picked)
    {
        if (_isMixing)
            return;
        pets.RemoveAll(pet => pet.id == partner?.id);
        if (pets.Count == 0)
        {
            TipManager.AddRedTip(none);
            return;
        }
        petMixPanel.Active = false;
        ProxyChosePet.Open(pets, picked, false, PetMixCosts.GradeHint, page);
        ProxyChosePet.SetPetMixSelectTips(partner);
    }

    void OnShowPositivePet(PetDto? dto, int page)
    {
        // Remembered even when nothing was picked, so that the list reopens at the same page.
        LastPages.Positive = page;
        TakeParent(dto, positiveSprite, _ => onPositivePet(), pet =>
        {
            _yangId = pet.id;
            // One pet cannot be both parents, so picking it here takes it off the other card.
            if (_yinId != pet.id)
                return;
            _yinId = "";
            negativeSprite?.Clear();
        });
    }

    void OnShowNegativePet(PetDto? dto, int page)
    {
        LastPages.Negative = page;
        TakeParent(dto, negativeSprite, _ => onNegativePet(), pet =>
        {
            _yinId = pet.id;
            if (_yangId != pet.id)
                return;
            _yangId = "";
            positiveSprite?.Clear();
        });
    }

    void TakeParent(PetDto? dto, PetMixTextureCell? cell, Action<PetDto?> onClick, Action<PetDto> take)
    {
        // The picker may answer after this window has gone.
        if (IsDestroyed)
            return;
        petMixPanel.Active = true;
        // A null pet means that nothing was picked: the former choice stays, but the panel returns
        // and listeners are told all the same.
        if (dto is not null)
        {
            ReleaseLocks();
            // Stores the id, which ShowResults needs to find the parents.
            take(dto);
            cell?.SetPetMixCell(dto, true, onClick, ShowInfo);
            ShowResults();
        }
        Lifetime.Get<Listeners>().ParentChosen?.Invoke();
    }

    /// <summary>Foretells what the two can become.</summary>
    void ShowResults()
    {
        _resultPet = null;
        List<PetDto> results = PositivePet is { } yang && NegativePet is { } yin && yang.id != yin.id ? PetMixRule.mix(yang, yin) : [];
        // WithLock may release the lock halfway, and then the remaining results stay as they are.
        for (var i = 0; i < results.Count && _lockId != ""; i++)
            results[i] = WithLock(results[i], results.Count);
        // Follows the lock, as a locked species that has taken a result's place must get its
        // parent's values too.
        results.ForEach(KeepOwn);
        for (var i = 0; i < resultList.Count; i++)
            if (i < results.Count)
                resultList[i].SetPetMixCell(results[i], false, OnResultPet, ShowInfo);
            else
                resultList[i].Clear();
        SetNature(_resultNature);
        newPetsGroup.IsFlagged = true;
        // The first result is preselected, so that a fitting pair has costs and skills on show at
        // once.
        if (results is [var first, ..])
            OnResultPet(first);
        else
            ClearResult();
        OfferParents();
    }

    void OfferParents()
    {
        // With both cards empty the yang parent is asked for first; with one filled, the list
        // offers pets for the other.
        var needsYang = PositivePet is null;
        (positiveStroke.Active, negativeStroke.Active) = (!needsYang, NegativePet is not null);
        (positiveHint.Active, negativeHint.Active) = (needsYang, NegativePet is null);
        outcome.Active = skillsGroup.Active = tiplbl.Node.Active = !needsYang && NegativePet is not null;
        if (outcome.Active)
        {
            choices.Hide();
            return;
        }
        choiceHeading.Text = I18nMessagesManager.gettext(needsYang ? "点击选择属阳的妖灵" : "点击选择属阴的妖灵");
        var partner = PositivePet ?? NegativePet;
        var fitting = needsYang ? Cage.getMixPositivePets() : Cage.getMixNegativePets();
        fitting.RemoveAll(pet => pet.id == _yangId || pet.id == _yinId);
        // Picks from here pass the remembered page back, so they leave it unchanged.
        choices.Show(
            fitting, needsYang ? pet => OnShowPositivePet(pet, LastPages.Positive) : pet => OnShowNegativePet(pet, LastPages.Negative),
            pet => partner is not null && PetMixRule.IsSpecial(partner, pet));
    }

    /// <summary>The locked parent's species takes the place of the result of its race.</summary>
    PetDto WithLock(PetDto result, int count)
    {
        // A single result is replaced whatever its race; among several, only one of the locked
        // parent's race. With results of races 1 and 2 and a locked pet of race 2, the first stays
        // as it is.
        if (LockedPet is not { pet: { } kept } locked || count > 1 && result.raceId != locked.raceId)
            return result;
        // The new result has the locked species but keeps the degree that was foretold.
        if (result.petId != locked.petId)
            return PetMixRule.createPetDto(kept, result.degree);
        TipManager.AddRedTip(I18nMessagesManager.gettext("锁定妖灵已经在合成结果中,无需锁定"));
        ReleaseLocks();
        return result;
    }

    /// <summary>Such a result has no attributes of its own yet.</summary>
    bool IsNewKind(PetDto result) => result.petId != PositivePet?.petId && result.petId != NegativePet?.petId;

    void ShowInfo(PetDto pet) => petMixPetInfoController.Show(pet, isBorn: !IsNewKind(pet));

    /// <summary>A parent that stays what it is keeps its tier and its attributes.</summary>
    void KeepOwn(PetDto result)
    {
        PetDto?[] parents = [PositivePet, NegativePet];
        // Picks the parent of the result's species. If both are of it, the locked one wins, then
        // the higher sum: a locked one with 300 beats an unlocked one with 400. Without a match
        // the result is left untouched.
        if (Array.FindAll(parents, parent => parent?.petId == result.petId).MaxBy(parent => (parent!.id == _lockId, SumOf(parent))) is not { } kept)
            return;
        result.level = kept.level;
        result.initPower = kept.initPower;
        result.initAgility = kept.initAgility;
        result.initIntelligence = kept.initIntelligence;
        result.initEndurance = kept.initEndurance;
        result.initSpirit = kept.initSpirit;

        static int SumOf(PetDto pet) => pet.initPower + pet.initAgility + pet.initIntelligence + pet.initEndurance + pet.initSpirit;
    }

    void OnPositivePetLockBtn() => Lock(PositivePet, positivePetLockSprite);

    void OnNegativePetLockBtn() => Lock(NegativePet, negativePetLockSprite);

    /// <summary>
    /// A second press on the same parent unlocks it, and a press on the other one moves the lock
    /// there.
    /// </summary>
    void Lock(PetDto? parent, Sprite mark)
    {
        if (_isMixing)
            return;
        if (parent is null || PositivePet is null || NegativePet is null)
        {
            TipManager.AddRedTip(I18nMessagesManager.gettext("请选择宠物"));
            return;
        }
        // Read before ReleaseLocks, which wipes _lockId.
        var isLocked = _lockId == parent.id;
        ReleaseLocks();
        if (!isLocked)
            (_lockId, mark.SpriteName) = (parent.id, "lock");
        // The lock changes which species can result, so they are worked out again; this may
        // release the lock once more.
        ShowResults();
    }

    void OnIntimateCheckboxStateChange(bool b) => UpdateTip();

    void OnRandomNatureCell()
    {
        SetNature(PetMixCosts.RandomNature);
        UpdateTip();
    }

    void OnMixNatureCell()
    {
        if (PositivePet is null || NegativePet is null)
        {
            TipManager.AddRedTip(I18nMessagesManager.gettext("请选择宠物"));
            return;
        }
        SetNature(PetMixCosts.MixedNature);
        UpdateTip();
    }

    /// <summary>
    /// Leaves the tip as it is, so a caller has to bring it up to date afterwards.
    /// </summary>
    void SetNature(int nature)
    {
        _resultNature = nature;
        randomNatureCellSelectSprite.Active = nature == PetMixCosts.RandomNature;
        mixNatureCellSelectSprite.Active = nature == PetMixCosts.MixedNature;
        resultList.ForEach(cell => cell.SetNature(nature));
    }

    void UpdateTip()
    {
        if (_isMixing)
            return;
        if (_material is { } material)
            itemCountlbl.Text = AppUtils.StockText(PacketModel.Instance.getPropNumByID(material.id), _itemCount);
        var (gap, gold) = PetMixCosts.MissingIntimacy(Plan);
        // The offer to pay appears only while the parents lack intimacy.
        intimateCheckbox.Node.Active = gap > 0;
        intimateCheckbox.Node.GetBelow<Label>()!.Text = Texts.toText(I18nMessagesManager.gettext("花费{}元宝补足亲密度"), Texts.Number(gold));
        (tiplbl.Text, mixBtn.Active) = PetMixCosts.Judge(Plan);
    }

    void onMixBtn()
    {
        // Taken once, before any question is asked, so that the answers lead to the mix they were
        // asked about.
        var plan = Plan;
        if (_isMixing || plan is not { Yang: { } yang, Yin: { } yin, Result: { pet: { } species } result })
            return;
        var skills = Offered.FindAll(static cell => cell.IsSelected).ConvertAll(static cell => cell.GetData!.skillSeriesId);
        if (skills.Count == 0)
            TipManager.AddGreenTip(I18nMessagesManager.gettext("请选择技能"));
        else if (skills.Count > MostSkills(species))
            TipManager.AddGreenTip(Texts.toText(I18nMessagesManager.gettext("{}只能有{}系技能"), I18nMessagesManager.gettext(result.name), Texts.Number(MostSkills(species))));
        else if (HasRoomFor(yang.equipmentDtos.Count + yin.equipmentDtos.Count))
            AskAboutSkills();

        // The questions run through callbacks, skills first, then tier, then Begin; nothing is
        // sent before the last one is confirmed.
        void AskAboutSkills()
        {
            if (SkillsLeft > 0)
                WindowManager.openConfirmWindowUserDefault(
                    Texts.toText(I18nMessagesManager.gettext("还能再保留{}个技能系，没选的会失去。仍要合成吗？"), Texts.Number(SkillsLeft)), callBack: AskAboutTier);
            else
                AskAboutTier();
        }

        void AskAboutTier()
        {
            // Warns when the better parent's tier is above the result's: tiers 5 and 3 with a
            // result of 4 raise the question, naming the parent of tier 5.
            var higher = yang.level > yin.level ? yang : yin;
            if (higher.level > result.level)
                WindowManager.openConfirmWindowUserDefault(Texts.toText(
                    I18nMessagesManager.gettext("{}有{}阶，合成的妖灵只有{}阶。仍要合成吗？"),
                    I18nMessagesManager.gettext(higher.name), Texts.Number(higher.level), Texts.Number(result.level)), callBack: Begin);
            else
                Begin();
        }

        void Begin()
        {
            // The window can close while a question is still open.
            if (IsDestroyed)
                return;
            // Set before the attempt starts, so that its end, however soon, finds the flag to
            // clear.
            _isMixing = lockGo.Active = true;
            new PetMixAttempt(plan, skills, OnMixed).Begin();
        }
    }

    /// <summary>
    /// Room is checked only when equipment has to come off. With 3 pieces and 38 of 40 places
    /// taken, the message asks for 1 more.
    /// </summary>
    static bool HasRoomFor(int pieces) => pieces == 0 || AppUtils.JudgePackct(pieces, Texts.toText(
        I18nMessagesManager.gettext("还需要{}格背包空间，以存放卸下来的装备"),
        Texts.Number(pieces + PacketModel.Instance.getItemCount() - PacketModel.Instance.getCapability())));

    void OnMixed(bool isTried)
    {
        if (IsDestroyed)
            return;
        // Cleared first, because UpdateTip and OnResultPet return at once while it is set.
        _isMixing = lockGo.Active = false;
        // After a try the parents may be gone, so the choices are dropped; otherwise they stay for
        // another go.
        if (isTried)
            Reset();
        else
            UpdateTip();
    }

    void OnShowHelp() => AppUtils.ShowHelpWindow(Known.HelpDesc.Mixing);

    void onCloseBtn() => ProxyPetMixModule.Close();

    /// <summary>Where the player has been in the lists of his pets.</summary>
    sealed class Pages : IPlayerState
    {
        /// <summary>
        /// Both lists open on page 1 until a picker has answered.
        /// </summary>
        public int Positive = 1, Negative = 1;
    }

    sealed class Listeners
    {
        public Action? ParentChosen, SkillChosen;
    }
}
