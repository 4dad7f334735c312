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
        ServiceRequestAction.requestServer(MazeService.deliver(), onError: error =>
        {
            TipManager.AddRedTip(error.message);
            LetGo();
        }, onLost: LetGo);
    }

    void LetGo() => IsReady = NpcView.EnableTrigger = true;
}
