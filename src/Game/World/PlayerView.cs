namespace Game.World;

/// <summary>A player's figure in the scene.</summary>
public abstract class PlayerView : Component
{
    /// <summary>The character's model; null while it loads.</summary>
    public abstract SceneObject? heroModelObject { get; }

    /// <summary>Metres a second.</summary>
    public abstract float Speed { get; }

    /// <summary>The figure stands dressed in its scene, on its pet if it rides one.</summary>
    public abstract bool IsSceneChangeVisualReady();

    /// <summary>A positive scale divides the speed; another one multiplies it by its size, which takes that back.</summary>
    public abstract void ChangePlayerSpeed(float speedScale);

    public abstract void SwitchToRidingState(int petId);

    public abstract void SwitchToPlayerState();

    public abstract void ShowRidingPet();

    public abstract void HideRidingPet();

    /// <summary>Dresses the model from the clothes that have not expired.</summary>
    public abstract void WearDress(PlayerDressDto? dress, int gender);
}
