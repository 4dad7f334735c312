using System.Numerics;
using Game.Assets;
using Game.UI;

namespace Game.Features.Pets;

/// <summary>A pet of the line-up with the list of ways in which it can fight.</summary>
public sealed class BattleAIPetLineupCell : Component
{
    const string LinupCellPrefabPath = "Prefabs/Module/MainView/TabView/TabPetContent/PetLineUpInfo/PetLineupCell";

    PetLineupCell? mPetLineupCell;

    /// <summary>Holds the picture, which is made here.</summary>
    [FromFile] public SceneObject petLineupParent;

    [FromFile] public SceneObject popupParent;
    [FromFile] public SceneObject nameParent;
    [FromFile] public Label nameLabel;
    [FromFile] public PopupList petAiPopupList;

    public PetDto? petDto => mPetLineupCell?.petDto;

    /// <summary>What the picture covers, in this cell's space.</summary>
    public Bounds bounds { get; private set; }

    /// <param name="petDto">Null for an empty cell.</param>
    public void SetData(PetDto? petDto)
    {
        if (mPetLineupCell is null)
            return;
        mPetLineupCell.SetData(petDto, -1, false, null, false);
        popupParent.Active = nameParent.Active = petDto is not null;
        if (petDto is not null)
            nameLabel.Text = AppUtils.NameAndLevelOf(petDto);
        var (picture, scale) = (mPetLineupCell.bounds, petLineupParent.LocalScale);
        bounds = new(picture.Min * scale, picture.Max * scale);
    }

    /// <param name="options">One list for all cells.</param>
    /// <param name="holder">Under which the list opens.</param>
    public void SetOptions(List<string> options, SceneObject holder, bool opensAbove)
    {
        petAiPopupList.Items = options;
        petAiPopupList.Holder = holder;
        petAiPopupList.OpensAbove = opensAbove;
    }

    public void SetSelection(string name) => petAiPopupList.Selection = name;

    public string GetSelection() => petAiPopupList.Selection;

    protected override void OnCreated()
    {
        if (ResourcePoolManager.Instance.SpawnUIPrefab(LinupCellPrefabPath) is not { } template)
        {
            Log.Error("prefab == null");
            return;
        }
        var cell = petLineupParent.AddChild(template);
        cell.LocalPosition = new Vector3(0, 0, -1);
        mPetLineupCell = cell.Get<PetLineupCell>();
    }
}
