using System.Globalization;
using Game.Assets;
using Game.Model;
using Game.UI;

namespace Game.Goods;

/// <summary>The round picture of a pet with its marks, wherever the game lists some.</summary>
public sealed class PetTextureCell : Component
{
    public const string Template = "Prefabs/Module/MainView/TabView/TabPetContent/PetCage/PetTextureCellPrefab";

    /// <summary>The tutorial finds cells that have no name of their own by this one.</summary>
    const string NodeName = "PetTextureCellPrefab(Clone)";

    const float MixMarkGap = 8;

    Action<PetDto?>? _petClickCallBack;
    PetDto? _dto;
    bool _isSelect;
    float _nameRoom;

    /// <summary>The face in its ring, with all marks of a list.</summary>
    [FromFile] public SceneObject Ring;

    /// <summary>In its place, the whole pet.</summary>
    [FromFile] public TextureWidget figure;

    [FromFile] public TextureWidget faceView;
    [FromFile] public Label petName;

    /// <summary>The tier of an ordinary pet; gods have stars instead.</summary>
    [FromFile] public Sprite levelSprte;

    [FromFile] public SceneObject godGroup;
    [FromFile] public List<Sprite> godStarList;

    /// <summary>Says that the pet fights, or waits on the bench.</summary>
    [FromFile] public Sprite battleLineSprite;

    [FromFile] public SceneObject selectSprite;
    [FromFile] public Sprite typeSprite;
    [FromFile] public SceneObject loveGroup;
    [FromFile] public Label lovelbl;
    [FromFile] public Sprite qualitySprite;
    [FromFile] public Sprite raritySprite;
    [FromFile] public Sprite? mixSprite;
    [FromFile] public SceneObject? _skillTipMark;

    /// <summary>Makes a cell below a node; null when its file is missing.</summary>
    public static PetTextureCell? Make(SceneObject parent)
    {
        if (ResourcePoolManager.Instance.SpawnUIPrefab(Template) is { } template)
            return parent.AddChild(template).Get<PetTextureCell>();
        return null;
    }

    /// <summary>Shows pets from the ears to the feet from now on, for the paper of a card.</summary>
    public void ShowWhole() => (Ring.Active, figure.Node.Active) = (false, true);

    /// <summary>The picture without the name line.</summary>
    public void setData(PetDto dto)
    {
        setData(dto, null);
        HideName();
    }

    /// <param name="petClickCallBack">Gets the pet when the cell is clicked.</param>
    public void setData(PetDto dto, Action<PetDto?>? petClickCallBack)
    {
        Fill(dto, petClickCallBack);
        petName.Text = AppUtils.NameAndLevelOf(dto);
        petName.Node.Active = true;
        UpDateLineup();
        ShowMixMark(dto);
    }

    /// <param name="name">In place of the pet's own name and level.</param>
    public void setData(PetDto dto, Action<PetDto?>? petClickCallBack, string name)
    {
        setData(dto, petClickCallBack);
        HideName();
        if (name != "")
            petName.Text = Texts.createColorText(name, AppUtils.GetColorByPetQuality(dto));
    }

    public void setData(PetDto dto, Action<PetDto?>? petClickCallBack, bool isSelect, bool showSkillTipMark)
    {
        setData(dto, petClickCallBack);
        SetSelect(isSelect);
        if (showSkillTipMark)
            JudgePetSkill();
    }

    public void setDataIgnoreIntimate(PetDto dto)
    {
        setData(dto);
        SetLoveGroupActive(false);
    }

    public void setDataIgnoreIntimate(PetDto dto, Action<PetDto?>? petClickCallBack, string name)
    {
        setData(dto, petClickCallBack, name);
        SetLoveGroupActive(false);
    }

    /// <summary>For pets that are nobody's: no name, no line-up.</summary>
    public void setDataJustIcon(PetDto dto)
    {
        Fill(dto, null);
        petName.Node.Active = false;
        battleLineSprite.Node.Active = false;
        mixSprite?.Node.Active = false;
    }

    public void setDataJustIconWithoutIntimate(PetDto dto)
    {
        setDataJustIcon(dto);
        SetLoveGroupActive(false);
    }

    public void setDataIgnoreIntimateWithOnClick(PetDto dto, Action<PetDto?>? petClickCallBack)
    {
        setData(dto, petClickCallBack);
        battleLineSprite.Node.Active = false;
        SetLoveGroupActive(false);
        SetSelect(false);
    }

    public void SetSelect(bool b)
    {
        _isSelect = b;
        selectSprite.Active = b;
    }

    public void SetLoveGroupActive(bool v) => loveGroup.Active = v;

    /// <summary>Leaves only type, tier and place in the line-up, where all else is a click away.</summary>
    public void HideDetails()
    {
        SetLoveGroupActive(false);
        raritySprite.Node.Active = false;
        mixSprite?.Node.Active = false;
    }

    /// <summary>Shows where in the line-up the pet stands now.</summary>
    public void UpDateLineup()
    {
        if (_dto is null)
            return;
        var mark = PlayerModel.Instance.isPetInBattleLineFirst(_dto.id) ? "StartingA"
            : PlayerModel.Instance.isPetInBattleLineBench(_dto.id) ? "BenchA"
            : "";
        Show(battleLineSprite, mark);
    }

    /// <summary>Marks a pet of the line-up that can learn something.</summary>
    public void JudgePetSkill() =>
        _skillTipMark?.Active = getData() is { } pet && PlayerModel.Instance.isPetInBattleLine(pet.id) && PetSkillPoints.CanLearn(pet);

    /// <summary>What is known of the pet now.</summary>
    public PetDto? getData() => PetCageModel.Instance.Latest(_dto);

    /// <summary>Hides the cell until it is filled again.</summary>
    public void clear()
    {
        _dto = null;
        faceView.Texture = null;
        Node.Active = false;
        Node.Name = NodeName;
    }

    protected override void OnStart() => SetSelect(_isSelect);

    /// <summary>What all ways of showing a pet have in common.</summary>
    void Fill(PetDto dto, Action<PetDto?>? petClickCallBack)
    {
        (_dto, _petClickCallBack) = (dto, petClickCallBack);
        Node.Active = true;
        if (figure.Node.Active)
            PetFigureLoader.LoadToUITexture(figure, dto.petId);
        PetFaceIcon1Loader.LoadToUITexture(faceView, dto.petId);
        handleLevelOrCultivation(dto);
        Show(typeSprite, dto.pet?.type switch { Pet.PetType_Phy => "PetPhy", Pet.PetType_Magic => "PetMagic", _ => "" });
        SetLoveGroupActive(dto.intimate >= 0);
        lovelbl.Text = dto.intimate.ToString(CultureInfo.InvariantCulture);
        qualitySprite.SpriteName = AppUtils.GetPetQualityUIAtlasName(dto);
        Show(raritySprite, AppUtils.GetRarityUIAtlasName(dto.pet?.rarity ?? 0));
        _skillTipMark?.Active = false;
    }

    void handleLevelOrCultivation(PetDto dto)
    {
        var isGod = (dto.pet?.variety ?? dto.variety) != Pet.VarietyType_Ghost;
        levelSprte.Node.Active = !isGod;
        levelSprte.SpriteName = dto.level.ToString(CultureInfo.InvariantCulture);
        godGroup.Active = isGod;
        for (var i = 0; i < godStarList.Count; i++)
            Show(godStarList[i], isGod && i < dto.cultivation?.level ? dto.cultivation.icon : "");
    }

    /// <summary>A pet of mixed nature has a mark to the left of its centred name.</summary>
    public void ShowMixMark(PetDto dto)
    {
        if (mixSprite is null)
            return;
        mixSprite.Node.Active = dto is { nature: 0, variety: Pet.VarietyType_Ghost };
        if (_nameRoom == 0)
            _nameRoom = petName.LineWidth;
        // Both have the cell's width together, or they would touch the neighbour's name.
        petName.LineWidth = mixSprite.Node.Active ? _nameRoom - 2 * (MixMarkGap + mixSprite.Size.X) : _nameRoom;
        var place = mixSprite.Node.LocalPosition;
        mixSprite.Node.LocalPosition = new(-petName.UnitSize.X * petName.Size.X / 2 - MixMarkGap, place.Y, 0);
    }

    void HideName()
    {
        petName.Text = "";
        mixSprite?.Node.Active = false;
        SetSelect(false);
    }

    static void Show(Sprite sprite, string name)
    {
        sprite.Node.Active = name != "";
        sprite.SpriteName = name;
    }

    void OnClick() => _petClickCallBack?.Invoke(getData());
}
