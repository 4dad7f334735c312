using System.Numerics;
using Game.Net;

namespace Game.World;

/// <summary>Leads on within a maze; the server decides where to.</summary>
public sealed class NpcMazeUnit : TriggerNpcUnit
{
    /// <summary>Until the next part of the maze comes.</summary>
    IDisposable? _attention;

    protected override string Style => "Teleport";

    protected override string Tag => "Teleport";

    protected override float CheckDistance => 3;

    protected override Vector3 Size => new(2, 2.4f, 2);

    protected override void DoTrigger()
    {
        IsReady = false;
        _attention = NpcView.Attention.Take(nameof(NpcMazeUnit));
        ServiceRequestAction.requestServer(MazeService.deliver(), undo: LetGo);
    }

    protected override void OnDestroyed()
    {
        _attention?.Dispose();
        base.OnDestroyed();
    }

    void LetGo()
    {
        IsReady = true;
        _attention?.Dispose();
    }
}
