namespace Game.Battle;

/// <summary>How much pact power the player has for catching.</summary>
public sealed class BattlePactController : Component
{
    public void UpdatePact(int current, int max) => throw new NotImplementedException();
}
