namespace Game.Battle;

/// <summary>The seconds left for the player's commands.</summary>
public sealed class BattleLaunchTimer : Component
{
    public void SetBattleController(BattleController bc) => throw new NotImplementedException();

    public void LaunchTimer(int time) => throw new NotImplementedException();

    public void ResetTimer(int time) => throw new NotImplementedException();

    public void SetFinishEvent(Action finished, Action changePet) => throw new NotImplementedException();

    public void EnableTimer(bool isEnabled) => throw new NotImplementedException();

    public void StopTimer() => throw new NotImplementedException();

    public void DestroyIt() => throw new NotImplementedException();

    public int GetSeconds() => throw new NotImplementedException();
}
