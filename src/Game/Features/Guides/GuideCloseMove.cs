namespace Game.Features.Guides;

/// <summary>For a hint with a button that takes it away and leads on to the mission. No screen of this client has one.</summary>
public sealed class GuideCloseMove : Component
{
    public void CloseGuildeMove()
    {
        Node.Destroy();
        GuideManager.Instance.ActiveGuideMissionPathFinder();
    }
}
