using Game.Goods;

namespace Game.Features.Pets;

/// <summary>The player's pets that fit an empty place, shown beside it. A tap puts one in.</summary>
public sealed class PetChoices : Component
{
    readonly List<PetTextureCell> _cells = [];
    List<string> _offered = [];

    [FromFile] public Grid pets;
    [FromFile] public ScrollView list;

    /// <param name="isSpecial">Marks those that go especially well there.</param>
    public void Show(List<PetDto> offered, Action<PetDto> taken, Func<PetDto, bool>? isSpecial = null)
    {
        Node.Active = true;
        while (_cells.Count < offered.Count && PetTextureCell.Make(pets.Node) is { } cell)
        {
            cell.Node.GetOrAdd<DragScroll>();
            _cells.Add(cell);
        }
        for (var i = 0; i < _cells.Count; i++)
            if (i < offered.Count)
            {
                _cells[i].setData(offered[i], pet => taken(pet!), isSpecial?.Invoke(offered[i]) is true, showSkillTipMark: false);
                // Another one may lie where the player has just taken his.
                InterfaceInput.Current.SettleOnChange(_cells[i].Node, offered[i].id);
            }
            else
                _cells[i].clear();
        pets.IsFlagged = true;
        var ids = offered.ConvertAll(static pet => pet.id);
        if (!ids.SequenceEqual(_offered))
            list.Reset();
        _offered = ids;
    }

    public void Hide() => Node.Active = false;

    /// <summary>Brings a pet into view.</summary>
    /// <returns>Its cell, unless it isn't offered now.</returns>
    public SceneObject? Reveal(PetDto pet)
    {
        var i = Node.ActiveInHierarchy ? _offered.IndexOf(pet.id) : -1;
        if (i < 0)
            return null;
        if ((_offered.Count - 1) / pets.CellsPerLine is > 0 and var lastRow)
            list.Amount = new(0, (float)(i / pets.CellsPerLine) / lastRow);
        return _cells[i].Node;
    }
}
