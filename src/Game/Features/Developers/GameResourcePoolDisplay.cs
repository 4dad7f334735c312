using Game.Assets;

namespace Game.Features.Developers;

/// <summary>Shows developers what the pools of objects hold, of each kind whose box is ticked.</summary>
public sealed class GameResourcePoolDisplay : Component
{
    protected override void OnUpdate()
    {
        foreach (var kind in Enum.GetValues<ResourcePoolManager.PoolType>())
        {
            var column = Node.FindChild(kind.ToString())!;
            var report = column.FindChild("Report")!;
            report.Active = column.FindChild("Shown")!.Get<CheckBox>()!.IsTicked;
            if (report.Active)
                report.GetBelow<Label>()!.Text = ResourcePoolManager.Instance.GetSpawnedSituation(kind);
        }
    }

    void OnClose() => ProxyTestModule.ClosePools();
}
