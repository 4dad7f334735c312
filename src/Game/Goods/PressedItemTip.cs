using System.Numerics;

namespace Game.Goods;

/// <summary>
/// Lies on a screen with lists of rewards and tells what the one is that is held down. It is one for all, since a list would
/// cut off what its rows show beside themselves.
/// </summary>
public sealed class PressedItemTip : Component
{
    SceneObject? _reward;

    [FromFile] public ShowItemTipController Tip;

    /// <summary>From the middle of the reward to the sheet's upper left corner, where there is room.</summary>
    [FromFile, Length] public Vector2 offset;

    /// <summary>The sheet reaches neither farther right nor lower.</summary>
    [FromFile, Length] public Vector2 end;

    /// <param name="item">Null when the reward is held down no longer.</param>
    public static void Show(Component reward, GeneralItem? item) => reward.Node.GetAbove<PressedItemTip>()?.Show(reward.Node, item);

    /// <summary>The rewards may be shown anew while one is held down.</summary>
    protected override void OnUpdate()
    {
        if (Tip.Node.Active && !_reward.IsAlive())
            Tip.SetSelect(false);
    }

    void Show(SceneObject reward, GeneralItem? item)
    {
        _reward = reward;
        Tip.SetSelect(item is not null);
        if (item is null)
            return;
        Tip.SetData(item);
        var (place, size) = (Node.ToLocal(reward.Position), Tip.Node.BoundsOfWidgets(Node).Size);
        Tip.Node.LocalPosition = new(
            Math.Min(place.X + offset.X, end.X - size.X),
            Math.Max(place.Y + offset.Y, end.Y + size.Y),
            Tip.Node.LocalPosition.Z);
    }
}
