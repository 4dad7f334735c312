namespace Game.World;

/// <summary>Turns its node so that the player can always read it.</summary>
public sealed class FacingCamera : Component
{
    protected override void OnLateUpdate()
    {
        if (LayerManager.getWorldCamera() is { Node.Rotation: var turn } && Node.Rotation != turn)
            Node.Rotation = turn;
    }
}
