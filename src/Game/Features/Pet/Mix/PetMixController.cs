/*
 * Holds the choices for a mix and shows what may come of them. OnCreated builds the cells from one
 * template and calls Reset, which empties everything. Picking a parent goes through PickParent to
 * the pet chooser and comes back through TakeParent; that and the lock buttons end in ShowResults,
 * which asks PetMixRule for the results, applies the lock and selects the first. PositivePet,
 * NegativePet, _lockPet and _resultPet are what a later attempt reads, and while _attempt is set
 * parents and lock cannot be changed.
 */
using System.Globalization;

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
    /// Null when the cell template could not be loaded, hence the null checks wherever they are
    /// used.
    /// </summary>
    PetMixTextureCell? positiveSprite, negativeSprite;
    /// <summary>
    /// At most one parent is locked at a time, and _lockPet is then that parent.
    /// </summary>
    PetDto? _resultPet, _lockPet;

    /// <summary>Steps aside for the window in which the player picks a pet.</summary>
    [FromFile] public SceneObject petMixPanel;

    [FromFile] public SceneObject positivePos;
    [FromFile] public SceneObject negativePos;
    [FromFile] public Grid newPetsGroup;
    [FromFile] public PetMixPetInfoController petMixPetInfoController;
    [FromFile] public PetMixPetSkillController petMixPetSkillController;

    /// <summary>Their names also say whether that parent is locked.</summary>
    [FromFile] public Sprite positivePetLockSprite;

    [FromFile] public Sprite negativePetLockSprite;

    public PetDto? PositivePet { get; private set; }

    public PetDto? NegativePet { get; private set; }

    static Pages LastPages => Lifetime.Get<Pages>();

    protected override void OnCreated()
    {
        petMixPetInfoController.Close();
        petMixPetSkillController.Close();
        // Without the template the window stays without cells and does not listen to the backpack.
        if (ResourcePoolManager.Instance.SpawnUIPrefab(CellTemplate) is not { } template)
        {
            GameDebuger.Log("prefab == null");
            return;
        }
        positiveSprite = positivePos.AddChild(template).Get<PetMixTextureCell>();
        negativeSprite = negativePos.AddChild(template).Get<PetMixTextureCell>();
        while (resultList.Count < ResultCount)
        {
            var cell = newPetsGroup.Node.AddChild(template);
            cell.Name = ResultName;
            resultList.Add(cell.Get<PetMixTextureCell>()!);
        }
        // Lets equipment that arrives late in the backpack be put on by the waiting refits.
        // OnDestroyed must remove it, or the backpack model would keep calling a dead window.
        PacketModel.Instance.OnPacketItemUpDate += OnPacketItemUpdate;
        Reset();
    }

    protected override void OnDestroyed() => PacketModel.Instance.OnPacketItemUpDate -= OnPacketItemUpdate;

    void Reset()
    {
        petMixPanel.Active = true;
        positiveSprite?.Clear();
        negativeSprite?.Clear();
        // Parents and locks are cleared before ShowResults, which reads both and so finds nothing
        // to show.
        PositivePet = NegativePet = null;
        intimateCheckbox.IsTicked = false;
        ReleaseLocks();
        SetNature(RandomNature);
        ShowResults();
    }

    void ReleaseLocks()
    {
        positivePetLockSprite.SpriteName = negativePetLockSprite.SpriteName = "unlock";
        _lockPet = null;
    }

    void onPositivePet() => PickParent(
        PetCageModel.Instance.getMixPositivePets(), NegativePet, I18nMessagesManager.gettext("您没有符合条件的阳性妖宠"), LastPages.Positive, OnShowPositivePet);

    void onNegativePet() => PickParent(
        PetCageModel.Instance.getMixNegativePets(), PositivePet, I18nMessagesManager.gettext("您没有符合条件的阴性妖宠"), LastPages.Negative, OnShowNegativePet);

    void PickParent(List<PetDto> pets, PetDto? partner, string none, int page, Action<PetDto?, int> picked)
    {
        if (_attempt is not null)
            return;
        // The partner is left out, so one pet is not offered for both places. With no partner yet
        // nothing is removed.
        pets.RemoveAll(pet => pet.id == partner?.id);
        if (pets.Count == 0)
        {
            TipManager.AddRedTip(none);
            return;
        }
        // Hidden only once there is something to choose from; TakeParent brings it back, also when
        // the player picked nobody.
        petMixPanel.Active = false;
        ProxyChosePet.Open(pets, picked, false, GradeHint, page);
        ProxyChosePet.SetPetMixSelectTips(partner);
    }

    static string GradeHint => AppUtils.toText(
        I18nMessagesManager.gettext("妖灵{}级以上，所需亲密度和品阶相关"), Number(AppUtils.GetStaticConfigValue(QVStaticConfigs.PET_COMPOSE_PET_GRADE_LIMIT, 0)));

    void OnShowPositivePet(PetDto? dto, int page)
    {
        LastPages.Positive = page;
        TakeParent(dto, positiveSprite, _ => onPositivePet(), pet =>
        {
            PositivePet = pet;
            // If the pet already stands in the other place it moves here and that place is
            // emptied, so the two parents differ.
            if (NegativePet?.id != pet.id)
                return;
            NegativePet = null;
            negativeSprite?.Clear();
        });
    }

    void OnShowNegativePet(PetDto? dto, int page)
    {
        LastPages.Negative = page;
        TakeParent(dto, negativeSprite, _ => onNegativePet(), pet =>
        {
            NegativePet = pet;
            if (PositivePet?.id != pet.id)
                return;
            PositivePet = null;
            positiveSprite?.Clear();
        });
    }

    void TakeParent(PetDto? dto, PetMixTextureCell? cell, Action<PetDto?> onClick, Action<PetDto> take)
    {
        if (IsDestroyed)
            return;
        petMixPanel.Active = true;
        if (dto is not null)
        {
            // A new parent drops any lock, since the locked pet may be the one just replaced. take
            // must come before ShowResults, which reads the parents.
            ReleaseLocks();
            take(dto);
            cell?.SetPetMixCell(dto, true, onClick, petMixPetInfoController.Show);
            ShowResults();
        }
        Surroundings.Current.KeepPetMixGuide?.Invoke();
    }

    /// <summary>Foretells what the two can become.</summary>
    void ShowResults()
    {
        _resultPet = null;
        List<PetDto> results = PositivePet is { } yang && NegativePet is { } yin && yang.id != yin.id ? PetMixRule.mix(yang, yin) : [];
        // The lock is checked on each round because WithLock may release it, and the remaining
        // results then stay as they are.
        for (var i = 0; i < results.Count && _lockPet is not null; i++)
            results[i] = WithLock(results[i], results.Count);
        for (var i = 0; i < resultList.Count; i++)
            if (i < results.Count)
                resultList[i].SetPetMixCell(results[i], false, OnResultPet, petMixPetInfoController.Show);
            else
                resultList[i].Clear();
        newPetsGroup.IsFlagged = true;
        if (results is [var first, ..])
            OnResultPet(first);
        else
            ClearResult();
    }

    /// <summary>The locked parent's species takes the place of the result of its race.</summary>
    PetDto WithLock(PetDto result, int count)
    {
        // With several results only the one of the locked pet's race gives way: for races 1 and 2
        // and a locked pet of race 2, the second is replaced. A single result is replaced whatever
        // its race.
        if (_lockPet is not { pet: { } kept } || count > 1 && result.raceId != _lockPet.raceId)
            return result;
        // The replacement has the locked species but keeps the degree foretold for the result.
        if (result.petId != _lockPet.petId)
            return PetMixRule.createPetDto(kept, result.degree);
        // The species comes out anyway, so the lock is undone instead of being paid for.
        TipManager.AddRedTip(I18nMessagesManager.gettext("锁定妖灵已经在合成结果中,无需锁定"));
        ReleaseLocks();
        return result;
    }

    void OnPositivePetLockBtn() => Lock(PositivePet, positivePetLockSprite);

    void OnNegativePetLockBtn() => Lock(NegativePet, negativePetLockSprite);

    void Lock(PetDto? parent, Sprite mark)
    {
        if (PositivePet is null || NegativePet is null || _attempt is not null)
            return;
        // Read before ReleaseLocks clears it. Clicking the locked parent again unlocks it, while
        // clicking the other moves the lock over.
        var isLocked = _lockPet == parent;
        ReleaseLocks();
        if (!isLocked)
            (_lockPet, mark.SpriteName) = (parent, "lock");
        ShowResults();
    }

    void OnShowHelp() => AppUtils.ShowHelpWindow(1);

    void onCloseBtn() => ProxyPetMixModule.Close();

    /// <summary>
    /// The same digits and sign whatever the culture of the device.
    /// </summary>
    static string Number(long value) => value.ToString(CultureInfo.InvariantCulture);

    /// <summary>Where the player has been in the lists of his pets.</summary>
    sealed class Pages : IPlayerState
    {
        /// <summary>
        /// Both lists start at page 1; the page is stored whenever the chooser reports back, even
        /// without a pick.
        /// </summary>
        public int Positive = 1, Negative = 1;
    }
}
