using Game.Model;
using Game.UI;

namespace Game.Features.Pets;

/// <summary>
/// The two lines of the player's pets, those who fight and those on the bench. Two clicks let pets trade places; what he
/// changes goes to the server at once.
/// </summary>
public sealed partial class PetLineupController : Component
{
    /// <summary>Shows the boxes.</summary>
    [FromFile] public PetLineupBoard board;

    public PetLineupModel mFirst { get; private set; } = PetLineupModel.Of(null);

    public PetLineupModel mBench { get; private set; } = PetLineupModel.Of(null);

    static PetLineupManager Manager => PetLineupManager.Instance;

    static PetCageModel Cage => PetCageModel.Instance;

    public string GetLineupString() => PetLineupManager.TextOf(mFirst, mBench);

    public bool IsExistInPetLineup(string? petId) => mFirst.Holds(petId) || mBench.Holds(petId);

    public void Layout() => board.Layout(mFirst, mBench);

    protected override void OnCreated()
    {
        Manager.onPetLineupUpdateSuccessed += OnPetLineupUpdateSuccessed;
        board.Clicked = OnPetLineupCellClicked;
        var lineup = PlayerModel.Instance.getLineupDto();
        (mFirst, mBench) = (PetLineupModel.Of(lineup?.first), PetLineupModel.Of(lineup?.bench));
        Layout();
    }

    protected override void OnDestroyed()
    {
        Manager.onPetLineupUpdateSuccessed -= OnPetLineupUpdateSuccessed;
        // After a logout there is nobody whose line-up this could be.
        if (PlayerModel.Instance.dto?.lineupDto is not null)
            Manager.RequestLineupUpdateWithoutCallback(GetLineupString(), true);
    }

    /// <summary>Shows a change of the lines, tells the server and looks whether somebody there can learn something.</summary>
    void Commit()
    {
        ClearExchangeData();
        Layout();
        Manager.RequestLineupUpdateWithoutCallback(GetLineupString(), true);
        var skills = PetLineupSkillUIInfoModel.Instance;
        skills.showTipMark = mFirst.elements.Concat(mBench.elements).Any(element => element.petId is { } id && skills.JudgeSkillInPet(Cage.GetPetDto(id)));
    }

    /// <summary>Saves the lines first, if need be, since the settings are about those who stand there.</summary>
    void OnChangeSiteClicked()
    {
        if (!Manager.RequestLineupUpdate(GetLineupString(), true))
            OnPetLineupUpdateSuccessed();
    }

    void OnPetLineupUpdateSuccessed() => ProxyBattleAIModule.Open(null);

    void OnShowHelp() => AppUtils.ShowHelpWindow(Known.HelpDesc.Lineup);
}
