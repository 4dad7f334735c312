/*
 * Follows RequestLoadingTip: each update copies its state to the cover and circle, while its Begun
 * event lays the cover without waiting for that.
 */
namespace Game.UI;

/// <summary>Draws the indicator for what the player has to wait for.</summary>
public sealed class RequestWaitView : Component
{
    [FromFile] public SceneObject Cover;
    [FromFile] public Sprite CircleSprite;

    protected override void OnCreated() => RequestLoadingTip.Current.Begun += Lay;

    /// <summary>
    /// Otherwise Begun would still call Lay on a destroyed view.
    /// </summary>
    protected override void OnDestroyed() => RequestLoadingTip.Current.Begun -= Lay;

    protected override void OnUpdate()
    {
        var wait = RequestLoadingTip.Current;
        Cover.Active = wait.IsShown;
        CircleSprite.Node.Active = wait.HasCircle;
        if (wait.HasCircle)
            CircleSprite.Spin();
    }

    void Lay() => Cover.Active = true;
}
