namespace Game.Battle;

/// <summary>The health bars of the player's own fighters.</summary>
public static class PetHealthControl
{
    public static void InitHealthBar() => throw new NotImplementedException();

    public static void ControllerBar(MonsterController unit, BattleController battleController, long modifyHP, int modifyMP) => throw new NotImplementedException();
}
