using Game.UI;

namespace Game.Features.Pets;

/// <summary>Makes the mounts a pane of the player's window; <see cref="PlayerPetMountContent"/> does the work.</summary>
public sealed class MountContent : BaseTabContentView
{
    public override void Destroy() => Node.Destroy();
}
