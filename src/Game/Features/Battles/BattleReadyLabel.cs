/*
 * Shows a monster's id, name, style and population in one line, and on a click passes itself to
 * the callback from SetData, by which the controller knows the list and the entry.
 */
namespace Game.Features.Battles;

/// <summary>A monster in one of the lists of <see cref="BattleReadyController"/>.</summary>
public sealed class BattleReadyLabel : Component
{
    Action<BattleReadyLabel>? callBackOnClick;

    [FromFile] public Label nameLbl;

    public Monster monster { get; private set; } = null!;

    public void SetData(Action<BattleReadyLabel> callback, Monster monster)
    {
        (callBackOnClick, this.monster) = (callback, monster);
        nameLbl.Text = $"{monster.id} {monster.name} {monster.pet?.style} {monster.pet?.population}";
    }

    public void OnClick() => callBackOnClick?.Invoke(this);
}
