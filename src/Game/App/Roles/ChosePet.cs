/*
 * Puts up to three pets on the hero's stage and passes the picked one's index to ChoseRole. Open
 * gives each view SelectPet as its callback, which reveals the begin button. Close must come
 * before another Open, which only adds to _pets.
 */
using Game.Assets;
using Game.UI;

namespace Game.App;

/// <summary>The choice of the first pet, among the three that the hero knows.</summary>
public sealed class ChosePet : Component
{
    const string ViewPath = "Prefabs/Module/LoginPrefab/PetView";
    const float Apart = 2.2f, Back = 0.5f;

    readonly List<PetView> _pets = [];
    ChoseRole? _role;
    /// <summary>
    /// -1 while none is picked, since 0 is already the first pet.
    /// </summary>
    int _selected = -1;

    [FromFile] public SceneObject mPetsGrid;
    [FromFile] public SceneObject mBtnBeginGame;

    public void Open(Hero hero, RoleStage stage, ChoseRole role)
    {
        _role = role;
        Node.Active = true;
        mBtnBeginGame.Active = false;
        if (ResourcePoolManager.Instance.SpawnUIPrefab(ViewPath) is not { } template || LayerManager.getUICamera() is not { } overlay)
            return;
        // An id without a Pet record is skipped but uses up its number, so an index means the
        // place in petId, not in _pets.
        for (var i = 0; i < Math.Min(3, hero.petId.Count); i++)
            if (DataCache.getDtoByCls<Pet>(hero.petId[i]) is { } pet)
            {
                var view = mPetsGrid.AddChild(template).Get<PetView>()!;
                view.InitPet(i, pet, I18nMessagesManager.gettext(hero.petDescription.ElementAtOrDefault(i)) ?? "", SelectPet);
                // Indexes 0, 1 and 2 give -2.2, 0 and 2.2, so the second pet is in the middle.
                view.Stand(stage, (i - 1) * Apart, Back, overlay);
                _pets.Add(view);
            }
    }

    /// <summary>The pets leave the stage, and the choice is forgotten.</summary>
    public void Close()
    {
        foreach (var pet in _pets)
            pet.Node.Destroy();
        _pets.Clear();
        _selected = -1;
        Node.Active = false;
    }

    /// <summary>A click beside the pets.</summary>
    public void OnClickEmpty()
    {
        if (_selected < 0)
            TipManager.AddWhiteTip(I18nMessagesManager.gettext("请选择第一只妖灵契约共同成长"));
    }

    public void OnClickBtnBeginGame() => _role?.FinishChose(_selected);

    void SelectPet(int index)
    {
        _selected = index;
        mBtnBeginGame.Active = true;
        foreach (var pet in _pets)
            pet.ShowFocus(pet.Index == index);
    }
}
