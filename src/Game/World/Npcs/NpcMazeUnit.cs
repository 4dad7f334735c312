using System.Numerics;

namespace Game.World;

/// <summary>Leads on within a maze; the server decides where to.</summary>
public sealed class NpcMazeUnit : TriggerNpcUnit
{
    protected override string Style => "Teleport";

    protected override string Tag => "Teleport";

    protected override float CheckDistance => 3;

    protected override Vector3 Size => new(2, 2.4f, 2);

    protected override void DoTrigger()
    {
        IsReady = NpcView.EnableTrigger = false;
        var isLedOn = false;
        ServiceRequestAction.requestServer(MazeService.deliver(), onSuccess: _ => isLedOn = true, onError: static error => TipManager.AddRedTip(error.message), onFinish: () =>
        {
            if (!isLedOn)
                IsReady = NpcView.EnableTrigger = true;
        });
    }
}
