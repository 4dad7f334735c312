namespace Game.Goods;

/// <summary>
/// Lies on a screen with lists of rewards and tells what the one is that is held down. It is one for all, since a list would
/// cut off what its rows show beside themselves.
/// </summary>
public sealed class PressedItemTip : Component
{
    [FromFile] public ShowItemTipController Tip;

    /// <param name="item">Null when the reward is held down no longer.</param>
    public static void Show(Component reward, GeneralItem? item) => reward.Node.GetAbove<PressedItemTip>()?.Show(reward.Node, item);

    /// <summary>The rewards may be shown anew while one is held down.</summary>
    protected override void OnUpdate()
    {
        if (Tip.Node.Active && !Tip.Thing.IsAlive())
            Tip.SetSelect(false);
    }

    void Show(SceneObject reward, GeneralItem? item)
    {
        if (item is null)
        {
            Tip.SetSelect(false);
            return;
        }
        Tip.SetData(item);
        Tip.StandBeside(reward);
    }
}
