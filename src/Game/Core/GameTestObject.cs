namespace Game.Core;

/// <summary>Hides what is only there for tests from those who play a release. No screen of this client has it.</summary>
public sealed class GameTestObject : Component
{
    protected override void OnStart()
    {
        if (Version.Release)
            Node.Active = false;
    }
}
