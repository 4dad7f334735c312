/*
 * Wraps a PetLineupCell, spawned from its own template on creation, and writes the pet's name and
 * level on a label. SetData passes its arguments to the cell first and then calls SetPetName,
 * which reads the pet back from the cell. PetLineupBoard uses the cell's bounds to place wide
 * boxes.
 */
using System.Numerics;
using Game.Assets;
using Game.UI;

namespace Game.Features.Pets;

/// <summary>A box of a line-up with the pet's name and level below it.</summary>
public sealed class PetLineupCellParent : Component
{
    public const string Template = "Prefabs/Module/MainView/TabView/TabPetContent/PetLineUpInfo/PetLineupCellParent";
    const string CellTemplate = "Prefabs/Module/MainView/TabView/TabPetContent/PetLineUpInfo/PetLineupCell";

    /// <summary>Null when the box's file is missing.</summary>
    public PetLineupCell? mPetLineupCell { get; private set; }

    /// <summary>
    /// The cell asks PetCageModel for the latest state at each read, so SetPetName alone can
    /// refresh the text without another SetData.
    /// </summary>
    public PetDto? petDto => mPetLineupCell?.petDto;

    [FromFile] public Label? petNameLbl;

    /// <inheritdoc cref="PetLineupCell.SetData"/>
    public void SetData(PetDto? dto, int index, bool isFirst, Action<string?, int, bool>? clicked, bool showLineup)
    {
        // Without a cell petDto stays null, and the label is left as it was.
        if (mPetLineupCell is null)
            return;
        mPetLineupCell.SetData(dto, index, isFirst, clicked, showLineup);
        SetPetName();
    }

    public void SetPetName()
    {
        if (petNameLbl is null)
            return;
        petNameLbl.Node.Active = petDto is not null;
        if (petDto is not null)
            petNameLbl.Text = $"{Texts.createColorText(I18nMessagesManager.gettext(petDto.name), AppUtils.GetColorByPetQuality(petDto))} [FFFFFF]{AppUtils.LevelOf(petDto.grade)}[-]";
    }

    protected override void OnCreated()
    {
        if (ResourcePoolManager.Instance.SpawnUIPrefab(CellTemplate) is not { } template)
        {
            Log.Error("There is no " + CellTemplate);
            return;
        }
        var cell = Node.AddChild(template);
        cell.LocalPosition = new Vector3(0, 0, -1);
        mPetLineupCell = cell.Get<PetLineupCell>();
    }
}
