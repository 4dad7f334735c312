using System.Globalization;
using System.Numerics;

namespace Game.Features.Pets;

/// <summary>
/// The two lines of the player's pets, those who fight and those on the bench. Two clicks let pets trade places; what he
/// changes goes to the server at once.
/// </summary>
public sealed partial class PetLineupController : Component
{
    /// <summary>From one box to the next, and half a box.</summary>
    const int Pitch = 246, HalfBox = 111;

    readonly PetLineupCellParent?[] firstView = new PetLineupCellParent[PetLineupModel.PetMaxVolume], benchView = new PetLineupCellParent[PetLineupModel.PetMaxVolume];

    /// <summary>Where each line's first box stands.</summary>
    [FromFile] public Vector3 firstPoint;

    [FromFile] public Vector3 benchPoint;
    [FromFile] public SceneObject firstParent;
    [FromFile] public SceneObject benchParent;
    [FromFile] public Label firstPopulationLabel;
    [FromFile] public Label benchPopulationLabel;

    public PetLineupModel mFirst { get; private set; } = PetLineupModel.Of(null);

    public PetLineupModel mBench { get; private set; } = PetLineupModel.Of(null);

    static PetLineupManager Manager => PetLineupManager.Instance;

    static PetCageModel Cage => PetCageModel.Instance;

    public string GetLineupString() => PetLineupManager.TextOf(mFirst, mBench);

    public bool IsExistInPetLineup(string? petId) => mFirst.Holds(petId) || mBench.Holds(petId);

    public void Layout()
    {
        LayOut(mFirst, firstView, isFirst: true, firstPoint, firstPopulationLabel);
        LayOut(mBench, benchView, isFirst: false, benchPoint, benchPopulationLabel);
    }

    protected override void OnCreated()
    {
        Manager.onPetLineupUpdateSuccessed += OnPetLineupUpdateSuccessed;
        if (ResourcePoolManager.Instance.SpawnUIPrefab(PetLineupCellParent.Template) is { } template)
            for (var i = 0; i < PetLineupModel.PetMaxVolume; i++)
            {
                firstView[i] = firstParent.AddChild(template).Get<PetLineupCellParent>();
                benchView[i] = benchParent.AddChild(template).Get<PetLineupCellParent>();
            }
        else
            Log.Error("There is no " + PetLineupCellParent.Template);
        var lineup = PlayerModel.Instance.getLineupDto();
        (mFirst, mBench) = (PetLineupModel.Of(lineup?.first), PetLineupModel.Of(lineup?.bench));
        LoadEffects();
        Layout();
    }

    protected override void OnDestroyed()
    {
        Manager.onPetLineupUpdateSuccessed -= OnPetLineupUpdateSuccessed;
        GiveEffectsBack();
        Manager.RequestLineupUpdateWithoutCallback(GetLineupString(), true);
    }

    /// <summary>Boxes that a larger pet covers are not seen.</summary>
    void LayOut(PetLineupModel line, PetLineupCellParent?[] views, bool isFirst, Vector3 anchor, Label population)
    {
        var place = 0;
        for (var i = 0; i < views.Length; i++)
        {
            var element = line.elements[i];
            if (views[i] is not { } view)
                continue;
            view.Node.Active = element.status != PetLineupElement.Status_CanNotBePlaced;
            view.SetData(element.petId is { } id ? Cage.GetPetDto(id) : null, i, isFirst, OnPetLineupCellClicked, false);
            var middle = element.volume > 1 && view.mPetLineupCell is { } cell ? cell.bounds.Size.X / 2 - HalfBox : 0;
            view.Node.LocalPosition = new(anchor.X + place * Pitch + middle, anchor.Y, -1);
            place += element.volume;
        }
        population.Text = string.Create(CultureInfo.InvariantCulture, $"{line.totalVolume}/{PetLineupModel.PetMaxVolume}");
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

    void OnShowHelp() => AppUtils.ShowHelpWindow(15);
}
