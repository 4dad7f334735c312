using System.Globalization;
using System.Numerics;
using Game.Goods;
using Game.UI;

namespace Game.Features.Pets;

/// <summary>
/// Presents a pet: its card is thrown down, the pet stands up on it while its face spins like a coin, and then the player
/// reads who it is.
/// </summary>
public abstract class PetReveal : Component
{
    const string White = "FFFFFF", Gap = "     ";

    Action? _OnEffectComplet;

    [FromFile] public Label titlelbl;
    [FromFile] public PetTextureCell PetFaceSprite;

    /// <summary>The card, which the file turns away from its place.</summary>
    [FromFile] public SceneObject PetGetPictureFrame;

    /// <summary>Comes in with the pet.</summary>
    [FromFile] public SceneObject Figure;

    [FromFile] public ModelPicture petView;
    [FromFile] public SceneObject PetInfoGroup;
    [FromFile] public Label NameLabel;
    [FromFile] public Label InfoALabel;
    [FromFile] public Label InfoBLabel;
    [FromFile] public Label InfoCLabel;

    /// <summary>Seconds in which the card falls, and in which the coin spins.</summary>
    protected static float _time1 => 0.67f;

    protected static float _time2 => 1;

    /// <summary>Everything is there to be read.</summary>
    protected bool _isComplete
    {
        get;
        private set
        {
            field = value;
            // A click hurries it before, and then closes what he has yet to read.
            Node.Means(value);
        }
    }

    protected Pet _pet { get; private set; } = null!;

    /// <summary>The pet itself, which may have more, or less, than others of its kind.</summary>
    PetDto _dto = null!;

    /// <summary>What its card tells; 0 for a god, whose card tells his realm.</summary>
    protected int Tier => _pet.variety == Pet.VarietyType_Ghost ? _dto.level : 0;

    /// <param name="OnEffectComplet">Called once, when the window has closed itself.</param>
    protected void Prepare(PetDto dto, Action? OnEffectComplet)
    {
        (_dto, _pet) = (dto, dto.pet!);
        _OnEffectComplet = OnEffectComplet;
        _isComplete = false;
        titlelbl.Text = I18nMessagesManager.gettext(_pet.variety != Pet.VarietyType_Ghost ? "获得神灵" : "获得妖灵").TrimEnd();
        PetInfoGroup.Active = PetFaceSprite.Node.Active = Figure.Active = false;
    }

    protected void ThrowCard() => RotationTween.Begin(PetGetPictureFrame, _time1, Vector3.Zero).WhenFinished = ShowPet;

    /// <summary>The coin has come to rest.</summary>
    protected abstract void OnShown();

    protected virtual void Complete()
    {
        _isComplete = true;
        PetInfoGroup.Active = true;
        NameLabel.Text = Texts.createColorText(I18nMessagesManager.gettext(_pet.name), AppUtils.GetColorByPetQuality(_dto));
        InfoALabel.Text = Line("种族: ", I18nMessagesManager.gettext(_pet.race?.name)) + Gap + Rank() + Line("体型: ", I18nMessagesManager.gettext(_pet.population switch { 1 => "小", 2 => "中", _ => "大" }));
        InfoCLabel.Text = Line("特技: ", Names<Trick>(_dto.petSkillDto?.trickId ?? _pet.trickId, static trick => I18nMessagesManager.gettext(trick.name), "无特技"));
        InfoBLabel.Text = Line("天生技能: ", Names<SkillSeries>(_dto.petSkillDto?.skillSeriesDtos.ConvertAll(static series => series.skillSeriesId) ?? _pet.skillSeriesId, static series => I18nMessagesManager.gettext(series.name), "无技能"));
    }

    protected void CloseWindow()
    {
        var whenClosed = _OnEffectComplet;
        _OnEffectComplet = null;
        ProxyPetGetModule.GoOn(whenClosed);
    }

    void ShowPet()
    {
        Figure.Active = true;
        petView.ShowPet(_pet);
        PetFaceSprite.setDataJustIconWithoutIntimate(_dto);
        var face = PetFaceSprite.Node;
        var back = new Vector3(0, 180, 0);
        RotationTween.Begin(face, _time2 / 2, back).WhenFinished = () =>
        {
            var turn = RotationTween.Begin(face, _time2 / 2, Vector3.Zero);
            (turn.From, turn.WhenFinished) = (back, OnShown);
        };
    }

    /// <summary>The realm of a god, or the tier of a pet that has one.</summary>
    string Rank() =>
        _pet.variety != Pet.VarietyType_Ghost ? Line("境界: ", I18nMessagesManager.gettext(_dto.cultivation?.name), AppUtils.GetColorByPetQuality(_dto)) + Gap
        : Tier > 0 ? Line("品阶: ", Tier.ToString(CultureInfo.InvariantCulture)) + Gap
        : "";

    static string Line(string term, string? value, string colour = White) => I18nMessagesManager.gettext(term) + Texts.createColorText(value, colour);

    static string Names<T>(List<int>? ids, Func<T, string> name, string none) where T : class
    {
        var names = (ids ?? []).Select(static id => DataCache.getDtoByCls<T>(id)).OfType<T>().Select(name).ToList();
        return names.Count > 0 ? string.Join(',' + I18nMessagesManager.WordGap, names) : I18nMessagesManager.gettext(none);
    }
}
