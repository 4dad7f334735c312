using System.Numerics;

namespace Game.Battle;

/// <summary>Gives a list of pages its whole size, however few things stand on the last page.</summary>
public sealed class UISkillPanelRegion : Widget
{
    Vector2 _size;

    public Vector2 RelativeSize { get => _size; set => Change(ref _size, value); }

    public override Vector2 UnitSize => _size;
}
