using Game.Goods;
using Game.UI;

namespace Game.Features.Pets;

/// <summary>The player's pets that fit an empty place, shown beside it. A tap puts one in.</summary>
public sealed class PetChoices : Component
{
    List<string> _offered = [];

    [FromFile] public Grid pets;
    [FromFile] public ScrollView list;

    CellList<PetTextureCell> Cells => field ??= new(pets, PetTextureCell.Template, static cell => cell.Node.GetOrAdd<DragScroll>());

    /// <param name="isSpecial">Marks those that go especially well there.</param>
    public void Show(List<PetDto> offered, Action<PetDto> taken, Func<PetDto, bool>? isSpecial = null)
    {
        var wasHidden = !Node.Active;
        Node.Active = true;
        Cells.Fill(offered, (cell, pet) => cell.setData(pet, chosen => taken(chosen!), isSpecial?.Invoke(pet) is true, showSkillTipMark: false), static pet => pet.id);
        var ids = offered.ConvertAll(static pet => pet.id);
        // What comes by itself leaves the list where he has scrolled it to.
        if (!ids.SequenceEqual(_offered) && (wasHidden || _offered.Count == 0 || InterfaceInput.Current.Clicked is not null))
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
        return Cells.Shown.ElementAt(i).Node;
    }
}
