using System.Globalization;
using System.Numerics;
using Game.Assets;
using Game.Battle;
using Game.Model;
using Game.UI;

namespace Game.Features.Pets;

/// <summary>A box of a line-up: the picture of a pet, as wide as the boxes that it takes, or an empty one.</summary>
public sealed class PetLineupCell : Component
{
    /// <summary>For small, middle and big pets.</summary>
    static readonly Vector2[] FaceSizes = [new(218, 218), new(468, 218), new(712, 218)], FrameSizes = [new(224, 222), new(470, 222), new(712, 222)];

    Action<string?, int, bool>? onPetLineupCellClicked;

    [FromFile] public TextureWidget _petHeader;

    /// <summary>The frame, on which all marks have their places.</summary>
    [FromFile] public Sprite qualitySprite;

    [FromFile] public SceneObject _petLevelObject;
    [FromFile] public Sprite _petLevelSprite;
    [FromFile] public SceneObject _starGroup;
    [FromFile] public List<Sprite> _startList;
    [FromFile] public Sprite _petTypeSprite;
    [FromFile] public Sprite _lineupSprite;
    [FromFile] public SceneObject _petLoveObject;
    [FromFile] public Label _petLoveLabel;

    /// <summary>Seen in place of all the others.</summary>
    [FromFile] public SceneObject _emptySprite;

    [FromFile] public SceneObject PetGroup;

    /// <summary>The place in its line; -1 for none.</summary>
    public int index { get; set; } = -1;

    public bool isFirst { get; private set; }

    public PetDto? petDto { get => PetCageModel.Instance.Latest(field); private set; }

    /// <summary>What the box covers, in its own space.</summary>
    public Bounds bounds { get; private set; }

    /// <param name="dto">Null for an empty box.</param>
    /// <param name="clicked">Gets the pet's id, the place and whether it is in the first line.</param>
    /// <param name="showLineup">Marks those who fight and those on the bench.</param>
    public void SetData(PetDto? dto, int index, bool isFirst, Action<string?, int, bool>? clicked, bool showLineup)
    {
        petDto = dto;
        this.index = index;
        this.isFirst = isFirst;
        onPetLineupCellClicked = clicked;
        PetGroup.Active = dto is not null;
        _emptySprite.Active = dto is null;
        var size = Math.Clamp(dto?.pet?.population ?? 1, 1, FaceSizes.Length) - 1;
        if (dto is not null)
            ShowPet(dto, size, showLineup);
        bounds = new(new Vector3(-FrameSizes[size] / 2, 0), new Vector3(FrameSizes[size] / 2, 0));
        Node.GetOrAdd<BoxCollider>().Size = bounds.Size;
    }

    void ShowPet(PetDto dto, int size, bool showLineup)
    {
        PetFaceIcon1Loader.LoadPopulationToUITexture(_petHeader, dto.petId, size + 1);
        _petHeader.Size = FaceSizes[size];
        var hasFallen = BattleController.Current?.Units.GetMonsterFromSoldierID(dto.id)?.IsDead() is true;
        _petHeader.Shader = Shader.Find(hasFallen ? "RGB/Grey Texture" : "Unlit/Transparent Colored");
        qualitySprite.Size = FrameSizes[size];
        qualitySprite.SpriteName = AppUtils.GetPetQualityUIAtlasName(dto);
        var isGod = (dto.pet?.variety ?? dto.variety) != Pet.VarietyType_Ghost;
        _petLevelObject.Active = !isGod;
        _petLevelSprite.SpriteName = dto.level.ToString(CultureInfo.InvariantCulture);
        _starGroup.Active = isGod;
        for (var i = 0; i < _startList.Count; i++)
        {
            _startList[i].Node.Active = i < dto.cultivation?.level;
            _startList[i].SpriteName = dto.cultivation?.icon ?? "";
        }
        _petTypeSprite.SpriteName = dto.type switch { Pet.PetType_Magic => "PetMagic", Pet.PetType_Phy => "PetPhy", _ => "General" };
        var isInFirst = PlayerModel.Instance.isPetInBattleLineFirst(dto.id);
        _lineupSprite.SpriteName = isInFirst ? "StartingA" : "BenchA";
        _lineupSprite.Node.Active = showLineup && (isInFirst || PlayerModel.Instance.isPetInBattleLineBench(dto.id));
        _petLoveObject.Active = dto.intimate >= 0;
        _petLoveLabel.Text = dto.intimate.ToString(CultureInfo.InvariantCulture);
    }

    void OnClick() => onPetLineupCellClicked?.Invoke(petDto?.id, index, isFirst);
}
