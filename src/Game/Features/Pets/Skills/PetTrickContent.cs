using System.Globalization;
using Game.Model;
using Game.UI;

namespace Game.Features.Pets;

/// <summary>The tricks of the pet on show. What it wears may raise them.</summary>
public sealed class PetTrickContent : BaseTabContentView
{
    string _petId = "";
    TrickItem? trickItem;

    /// <summary>The places for tricks, in order.</summary>
    [FromFile] public List<TrickItem> TrickItemArray;

    [FromFile] public PetFigure petFigure;
    [FromFile] public Label petNameLbl;
    [FromFile] public Label petLVLbl;
    [FromFile] public Label trickNameLbl;
    [FromFile] public Label trickExplainLal;

    /// <summary>What the species is good for, under its heading.</summary>
    [FromFile] public List<Label> skillIdio;

    [FromFile] public SceneObject descIdio;

    /// <summary>The tricks that no screen shows.</summary>
    public static HashSet<string> HiddenTricks => [.. (DataCache.getDtoByCls<StaticConfig>(QVStaticConfigs.TRICK_HIDE)?.value ?? "").Split('#')];

    PetDto? petDto => PetCageModel.Instance.GetPetDto(_petId);

    protected override void OnCreated()
    {
        ShowPet();
        PetCageModel.Instance.Inquiry.Tell(this, () =>
        {
            var chosen = trickItem?.GetTrick()?.id;
            ShowPet();
            if (TrickItemArray.Find(place => place.GetTrick() is { } trick && trick.id == chosen) is { } again)
                SetTrickItem(again);
        });
    }

    void ShowPet()
    {
        SetTrickExplainLbl(null, 0);
        foreach (var place in TrickItemArray)
        {
            place.SetTrickNull();
            place.SetSelect(false);
        }
        trickItem = null;
        _petId = PetCageModel.Instance.CurrPet?.id ?? "";
        descIdio.Active = Idioms.Show(petDto?.pet?.speciesIdio, skillIdio, static row => row.desc);
        petFigure.Show(petDto, ShowPet);
        if (petDto is not { } pet)
            return;
        petNameLbl.Text = Texts.createColorText(I18nMessagesManager.gettext(pet.name), AppUtils.GetColorByPetQuality(pet));
        petLVLbl.Text = $"Lv {pet.grade}";
        UpDateView();
    }

    public override void UpDateView()
    {
        if (petDto is not { } pet)
            return;
        foreach (var (place, (trick, grade)) in TrickItemArray.Zip(TricksOf(pet)))
            if (trick is not null)
                place.SetSprite(trick, grade, SetTrickItem);
        if (TrickItemArray is [var first, ..] && first.GetTrick() is not null)
            SetTrickItem(first);
    }

    /// <summary>
    /// The tricks that screens show, as far as the pet's equipment raises them. One without a row leaves its place empty. Of somebody
    /// else's pet a server may tell none: then they are those of its kind.
    /// </summary>
    public static IEnumerable<(Trick? Trick, int Grade)> TricksOf(PetDto pet)
    {
        var ((bonus, granted), hidden) = (Gained(pet), HiddenTricks);
        var (tricks, grades) = pet.petSkillDto is { trickId: [_, ..] } own ? (own.trickId, own.trickGrade) : (pet.pet?.trickId ?? [], pet.pet?.trickGrade ?? []);
        return tricks.Index().Where(entry => !hidden.Contains(entry.Item.ToString(CultureInfo.InvariantCulture)))
            .Select(entry => (DataCache.getDtoByCls<Trick>(entry.Item), grades.ElementAtOrDefault(entry.Index) + (granted.Contains(entry.Item) ? 0 : bonus)));
    }

    /// <summary>How much the pet's equipment raises its tricks, and the tricks that come with the equipment, which it doesn't raise.</summary>
    static (int Bonus, HashSet<int> Granted) Gained(PetDto pet)
    {
        var suited = pet.equipmentDtos.Select(static worn => worn.equipment).Where(row => row is not null && Suits(row, pet)).ToList();
        return (suited.Sum(static row => row!.increaseGrade.Sum()), [.. suited.SelectMany(static row => row!.fallItemId)]);
    }

    static bool Suits(Equipment row, PetDto pet) =>
        row is { raceCollection: [], petCollection: [] } || Names(row.raceCollection, pet.raceId) || Names(row.petCollection, pet.petId);

    static bool Names(List<string> lists, int id) =>
        lists.Exists(list => list.Split(',').Any(entry => int.TryParse(entry, CultureInfo.InvariantCulture, out var named) && named == id));

    void SetTrickItem(TrickItem _trickItem)
    {
        trickItem?.SetSelect(false);
        trickItem = _trickItem;
        _trickItem.SetSelect(true);
        SetTrickExplainLbl(_trickItem.GetTrick(), _trickItem.GetGrade());
    }

    void SetTrickExplainLbl(Trick? _trick, int trickGrade)
    {
        trickNameLbl.Text = _trick is null ? "" : $"[f8c460]{I18nMessagesManager.gettext(_trick.name)}[-] {(trickGrade > 0 ? AppUtils.LevelOf(trickGrade) : "")}";
        trickExplainLal.Text = I18nMessagesManager.gettext(_trick?.description) ?? "";
    }

    void OnShowHelp() => AppUtils.ShowHelpWindow(Known.HelpDesc.PetTricks);
}
