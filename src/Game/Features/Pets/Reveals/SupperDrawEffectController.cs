/*
 * Reveals the goods and pets of a draw one by one on a timer. Play makes the cells up front and
 * queues an action for each in _cells; ShowNext runs the action at _index, then moves on, and
 * shows the way out after the last. OnClose releases the cells and then tells the caller.
 */
using Game.Assets;
using Game.Goods;

namespace Game.Features.Pets;

/// <summary>What ten draws at once have brought, one after the other: first the goods, then the pets.</summary>
public sealed class SupperDrawEffectController : Component
{
    const string Goods = "Prefabs/Module/PetGet/SupperItemCellPrefab";
    const float FirstWait = 1.5f, Apart = 0.5f;

    readonly List<Action> _cells = [];
    readonly List<PetTextureCell> _petCells = [];
    readonly List<SceneObject> _goodsCells = [];
    Action? _onSupperEffectDestroy;
    int _index;

    /// <summary>Holds all cells.</summary>
    [FromFile] public Grid paneContainer;

    /// <summary>The way out, once everything has been seen.</summary>
    [FromFile] public SceneObject closeGroup;

    /// <param name="onSupperEffectDestroy">Called when the player closes the reveal.</param>
    public void Play(List<Pet> pets, List<GeneralItem> goods, Action? onSupperEffectDestroy)
    {
        // Stops the timer of an earlier run, which would otherwise step through the new list too.
        CancelCalls();
        closeGroup.Active = false;
        _onSupperEffectDestroy = onSupperEffectDestroy;
        _index = 0;
        _cells.Clear();
        _petCells.Clear();
        _goodsCells.Clear();
        foreach (var item in goods)
            Add(item);
        foreach (var pet in pets)
            Add(pet);
        // Ten cells appear from 1.5 to 6 seconds: the first wait, then nine steps of 0.5. With no
        // cell at all the way out shows at once, since ShowNext needs at least one.
        if (_cells.Count > 0)
            CallLater(ShowNext, FirstWait, Apart);
        else
            closeGroup.Active = true;
    }

    public void OnClose()
    {
        foreach (var cell in _petCells)
            cell.clear();
        foreach (var cell in _goodsCells)
            cell.DestroyNow();
        _petCells.Clear();
        _goodsCells.Clear();
        _onSupperEffectDestroy?.Invoke();
    }

    void Add(GeneralItem item)
    {
        // A cell that can't be made is left out of _cells, so it costs no waiting time and leaves
        // no gap in the numbers.
        if (ResourcePoolManager.Instance.SpawnUIPrefab(Goods) is not { } template)
            return;
        var cell = paneContainer.Node.AddChild(template);
        cell.Active = false;
        _goodsCells.Add(cell);
        _cells.Add(() =>
        {
            cell.Active = true;
            cell.GetBelow<ItemCell>()!.setData(item);
            Place(cell);
        });
    }

    void Add(Pet pet)
    {
        if (PetTextureCell.Make(paneContainer.Node) is not { } cell)
            return;
        // Emptied now and filled when its turn comes, so that the pet isn't given away early.
        cell.clear();
        _petCells.Add(cell);
        _cells.Add(() =>
        {
            cell.setData(PetMixRule.createPetDto(pet), null, isSelect: false, showSkillTipMark: false);
            Place(cell.Node);
        });
    }

    void ShowNext()
    {
        // Runs before _index goes up, because Place reads it for the name: the first cell gets 0.
        _cells[_index]();
        if (++_index < _cells.Count)
            return;
        CancelCalls();
        closeGroup.Active = true;
    }

    /// <summary>The names keep the order, and the tutorial finds the cells by them.</summary>
    void Place(SceneObject cell)
    {
        // Goods and pets share one count: after three goods the first pet is number 3.
        cell.Name = $"PetTextureCellPrefab({_index})";
        paneContainer.LayOut();
    }
}
