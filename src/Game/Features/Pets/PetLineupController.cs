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

    public PetLineupModel mFirst { get; } = PetLineupModel.Of(null);

    public PetLineupModel mBench { get; } = PetLineupModel.Of(null);

    static PetLineupManager Manager => PetLineupManager.Instance;

    static PetCageModel Cage => PetCageModel.Instance;

    public string GetLineupString() => PetLineupManager.TextOf(mFirst, mBench);

    public bool IsExistInPetLineup(string? petId) => mFirst.Holds(petId) || mBench.Holds(petId);

    public void Layout() => board.Layout(mFirst, mBench);

    protected override void OnCreated()
    {
        Manager.onPetLineupUpdateSuccessed += OnPetLineupUpdateSuccessed;
        PlayerModel.Instance.OnLineupUpdate += Renew;
        Cage.Inquiry.Tell(this, Renew);
        board.Clicked = OnPetLineupCellClicked;
        TakeRecord();
    }

    protected override void OnDestroyed()
    {
        Manager.onPetLineupUpdateSuccessed -= OnPetLineupUpdateSuccessed;
        PlayerModel.Instance.OnLineupUpdate -= Renew;
        // After a logout there is nobody whose line-up this could be.
        if (PlayerModel.Instance.dto?.lineupDto is not null)
            Manager.RequestLineupUpdateWithoutCallback(GetLineupString(), true);
    }

    /// <summary>The line-up has changed on the server. What the player has just done here is still on its way there.</summary>
    void Renew()
    {
        if (!Manager.IsWaiting)
            TakeRecord();
    }

    void TakeRecord()
    {
        var (lineup, selected) = (PlayerModel.Instance.getLineupDto(), _selected?.Element);
        mFirst.Take(lineup?.first);
        mBench.Take(lineup?.bench);
        if (_selected?.Element != selected)
            ClearExchangeData();
        Layout();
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
