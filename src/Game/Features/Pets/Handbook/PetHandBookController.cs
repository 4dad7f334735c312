/*
 * Ties the race tabs, the page of species and the details together. A ticked tab clears the
 * details and opens the first page of its race; the page reports a chosen species to
 * OnPetItemSelected, which sets mCurrentPet and then redraws everything that depends on it.
 * Buttons, texts and summoning all read that field, so it has to be changed before they are
 * refreshed.
 */
using System.Globalization;
using Game.Features.MainWindow;
using Game.Model;
using Game.World;

namespace Game.Features.Pets;

/// <summary>The handbook: every species by race, and all that is known of the one that the player looks at.</summary>
public sealed partial class PetHandBookController : Component
{
    /// <summary>
    /// Null while no species is chosen; the details are then blank or the buttons hidden.
    /// </summary>
    Pet? mCurrentPet;

    [FromFile] public Label _hasReceivedLabel;
    [FromFile] public PetPageController _pageController;

    /// <summary>A tab for each race, in the order of their ids. Races without species have none to show.</summary>
    [FromFile] public List<CheckBox> _raceCheckboxes;

    static IllustrationModel Book => IllustrationManager.Instance.GetIllustrationModel();

    bool IsSummonable => mCurrentPet is { callOfPropId: > 0 } pet && Book.hasPet(pet.id);

    protected override void OnCreated()
    {
        // Made before any tab can report itself, because clearing the details already asks for the
        // remaining rest.
        _summons = new(GameRules.GetStaticConfigValue(QVStaticConfigs.TJ_TIME, DefaultCoolDown));
        // The first tab reports itself when the window starts, and so brings the first page.
        for (var i = 0; i < _raceCheckboxes.Count; i++)
        {
            // Race ids start at 1, list places at 0. The copy is needed because the handlers would
            // otherwise share the loop variable and see its final value.
            var race = i + 1;
            _raceCheckboxes[i].Node.Active = IllustrationManager.Instance.PetCount(race) > 0;
            _raceCheckboxes[i].Changed += isOn =>
            {
                if (isOn)
                    OnRaceActivated(race);
            };
        }
        ShowProgress();
        (_pageController.onPetItemSelected, _pageController.onPetReset) = (OnPetItemSelected, ResetAllStatus);
        // Brings the counts, the page and the summon button up to date with the book when the
        // inquiry reports.
        IllustrationModel.Instance.Inquiry.Tell(this, () =>
        {
            ShowProgress();
            _pageController.UpdatePageViewInfo();
            getPetBtn.Node.Active = IsSummonable;
        });
    }

    protected override void OnDestroyed() => _summons.Save();

    void ShowProgress()
    {
        RefreshRaceNewStatus();
        _hasReceivedLabel.Text = string.Create(CultureInfo.InvariantCulture, $"{Book.ReceivedPetCount} / {IllustrationManager.Instance.PetTotalCount()}");
    }

    void OnRaceActivated(int raceId)
    {
        // Cleared before the page opens, so that a species chosen by the new page isn't wiped out
        // again.
        ResetAllStatus();
        _pageController.ShowRace(raceId);
    }

    void OnPetItemSelected(int petId)
    {
        if (DataCache.getDtoByCls<Pet>(petId) is not { } pet)
        {
            mCurrentPet = null;
            ShowButtons();
            return;
        }
        mCurrentPet = pet;
        // Looking at a species ends its being new. It is removed before the tab marks are counted
        // again, or the mark of its race would stay.
        Book.RemovePetInRace(pet.raceId, pet.id);
        RefreshRaceNewStatus();
        ShowPet(pet);
        ShowButtons();
        ShowCoolDown();
    }

    /// <summary>Only those that do something.</summary>
    void ShowButtons()
    {
        getPetBtn.Node.Active = IsSummonable;
        petPathFindBtn.Active = mCurrentPet is { sceneId: not 0 };
        // The pedigree is offered only if at least the first parent is known in the data.
        Pedigree.Active = mCurrentPet is { } pet && DataCache.getDtoByCls<PetGenealogy>(pet.id) is { father1: not null };
    }

    void RefreshRaceNewStatus()
    {
        for (var i = 0; i < _raceCheckboxes.Count; i++)
            _raceCheckboxes[i].Node.FindChild("TipMark")!.Active = Book.NewPetCountInRace(i + 1) > 0;
    }

    /// <summary>Leads the hero to where the species lives.</summary>
    void OnPetPathFinding()
    {
        if (mCurrentPet is not { } pet)
            return;
        if (WorldManager.Instance.worldModel?.sceneDto?.sceneMap?.id == pet.sceneId)
        {
            // Both coordinates at 0 stand for no particular spot, so being on the map is enough.
            if (pet is { x: 0, y: 0 })
            {
                TipManager.AddGreenTip(I18nMessagesManager.gettext("当前已在妖灵出没地图"));
                return;
            }
            if (WorldManager.Instance.GetHeroView()?.Position is { } hero && IsNear(hero.X, pet.x) && IsNear(hero.Z, pet.y))
            {
                TipManager.AddGreenTip(I18nMessagesManager.gettext("当前已在妖灵出没地点"));
                return;
            }
        }
        // The windows close only after a way has been found; otherwise the player stays in the
        // handbook and gets a tip.
        if (!MissionGuidePathFinder.Instance.FindScene(pet.sceneId, pet.x, pet.y))
        {
            TipManager.AddRedTip(I18nMessagesManager.gettext("当前场景不能进行妖灵追踪"));
            return;
        }
        ProxyPetHandbookModule.Close();
        ProxyMainModule.Close();
    }

    /// <summary>
    /// The tolerance grows with the larger value: at 100 it is about 0.0001, so the hero must stand
    /// practically on the spot. The second term keeps it above 0 when both values are 0.
    /// </summary>
    static bool IsNear(float a, float b) => MathF.Abs(a - b) < MathF.Max(0.000001f * MathF.Max(MathF.Abs(a), MathF.Abs(b)), 8 * float.Epsilon);

    void OnBlendPedigreeButtonClicked()
    {
        if (mCurrentPet is { } pet)
            ProxyPedigreeModule.Open(pet);
    }

    void OnCloseButtonClicked() => ProxyPetHandbookModule.Close();
}
