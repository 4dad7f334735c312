/*
 * Draws two lines of pets from their models, one view per element, and keeps a highlight on the
 * marked box. Creation fills the views and requests a highlight for each size; these arrive
 * through a callback, perhaps after a Layout or Mark. So Layout, Mark and each stored arrival end
 * in ShowMark, which works from the remembered _marked. Clicked is handed to the boxes during
 * Layout and has to be set before it.
 */
using System.Globalization;
using System.Numerics;
using Game.Assets;
using Game.Model;

namespace Game.Features.Pets;

/// <summary>Shows the two lines of a line-up box by box, and a light around the chosen box.</summary>
public sealed class PetLineupBoard : Component
{
    const string Effects = "ArtResources/Prefabs/Effect/Common/Eff_game/Eff_game_Petface{0}Select";
    /// <summary>
    /// Neighbouring boxes stand 222 + 24 = 246 apart; 222 is also the width of the small frame in
    /// PetLineupCell, so the two must change together.
    /// </summary>
    const int EmptyWidth = 222, margin = 24;
    const float InFront = 5;

    readonly PetLineupCellParent?[] firstView = new PetLineupCellParent[LineupEntries.Room], benchView = new PetLineupCellParent[LineupEntries.Room];

    /// <summary>One for each size.</summary>
    readonly SceneObject?[] _marks = new SceneObject?[LineupEntries.Room];

    (int Volume, int Index, bool IsFirst)? _marked;

    /// <summary>Where each line's first box stands.</summary>
    [FromFile] public Vector3 firstPoint;

    [FromFile] public Vector3 benchPoint;
    [FromFile] public SceneObject firstParent;
    [FromFile] public SceneObject benchParent;
    [FromFile] public Label firstPopulationLabel;
    [FromFile] public Label benchPopulationLabel;

    /// <summary>Gets the pet's id, the place and whether it is in the first line.</summary>
    public Action<string?, int, bool>? Clicked { get; set; }

    /// <summary>Boxes that a larger pet covers are not seen.</summary>
    public void Layout(PetLineupModel first, PetLineupModel bench)
    {
        LayOut(first, firstView, isFirst: true, firstPoint, firstPopulationLabel);
        LayOut(bench, benchView, isFirst: false, benchPoint, benchPopulationLabel);
        // Runs last because the mark copies the position of its box, which LayOut may just have
        // moved.
        ShowMark();
    }

    /// <param name="volume">Of the box; 0 takes the mark away.</param>
    public void Mark(int volume, int index = 0, bool isFirst = false)
    {
        _marked = volume > 0 ? (volume, index, isFirst) : null;
        ShowMark();
    }

    protected override void OnCreated()
    {
        if (ResourcePoolManager.Instance.SpawnUIPrefab(PetLineupCellParent.Template) is { } template)
            for (var i = 0; i < LineupEntries.Room; i++)
            {
                firstView[i] = firstParent.AddChild(template).Get<PetLineupCellParent>();
                benchView[i] = benchParent.AddChild(template).Get<PetLineupCellParent>();
            }
        else
            Log.Error("mCellPrefab == null ");
        for (var i = 0; i < _marks.Length; i++)
        {
            // The callback captures this copy; i itself is shared by the whole loop and would have
            // moved on before a late callback.
            var size = i;
            ResourcePoolManager.Instance.Spawn(
                string.Format(null, Effects, size + 1), spawned => TakeMark(size, spawned as SceneObject), ResourcePoolManager.PoolType.DESTROY_NO_REFERENCE);
        }
    }

    protected override void OnDestroyed()
    {
        foreach (var mark in _marks)
            ResourcePoolManager.Instance.Despawn(mark);
    }

    void LayOut(PetLineupModel line, PetLineupCellParent?[] views, bool isFirst, Vector3 anchor, Label population)
    {
        var place = 0;
        for (var i = 0; i < views.Length; i++)
        {
            var element = line.elements[i];
            if (views[i] is not { } view)
                continue;
            var isSeen = element.status != PetLineupElement.Status_CanNotBePlaced;
            view.Node.Active = isSeen;
            view.SetData(element.petId is { } id ? PetCageModel.Instance.GetPetDto(id) : null, isSeen ? i : -1, isFirst, Clicked, false);
            // A wide box moves right by half its extra width: at volume 2 the frame is 470 wide,
            // so (470 - 222) / 2 = 124. SetData has to come first, since it sets these bounds.
            var middle = element.volume > 1 && view.mPetLineupCell is { } cell ? (cell.bounds.Size.X - EmptyWidth) / 2 : 0;
            view.Node.LocalPosition = new(anchor.X + place * (EmptyWidth + margin) + middle, anchor.Y, anchor.Z);
            // Covered places have volume 0 and add nothing: after a pet of 2 and its covered
            // place, the third box stands at 2 * 246 = 492.
            place += element.volume;
        }
        population.Text = string.Create(CultureInfo.InvariantCulture, $"{line.totalVolume}/{LineupEntries.Room}");
    }

    void TakeMark(int size, SceneObject? mark)
    {
        // OnDestroyed has already gone through _marks, so a late arrival is handed back here.
        if (IsDestroyed)
            ResourcePoolManager.Instance.Despawn(mark);
        if (IsDestroyed || mark is null)
            return;
        _marks[size] = mark;
        ShowMark();
    }

    void ShowMark()
    {
        for (var i = 0; i < _marks.Length; i++)
            _marks[i]?.Active = i + 1 == _marked?.Volume;
        if (_marked is not { } chosen || _marks[chosen.Volume - 1] is not { } mark || (chosen.IsFirst ? firstView : benchView)[chosen.Index] is not { } view)
            return;
        // The parent comes first, since the box's local position only fits within the box's own
        // parent.
        mark.SetParent(view.Node.Parent, keepWorldPlace: false);
        mark.SetLayerBelow(Node.Layer);
        mark.LocalPosition = view.Node.LocalPosition - new Vector3(0, 0, InFront);
    }
}
