namespace Game.Battle;

/// <summary>The hero beside the command buttons, who watches the battle.</summary>
public sealed class CharacterPortrait : Component
{
    public void InitHero(string modelName, BattleController bc) => throw new NotImplementedException();

    public void UpdateDefaultAnimation() => throw new NotImplementedException();

    public void PlayDefaultAnimation() => throw new NotImplementedException();

    public void PlayFireStartAnimation() => throw new NotImplementedException();

    public void PlayFireEndAnimation() => throw new NotImplementedException();

    public void PlayHitAnimation() => throw new NotImplementedException();

    public void PlayPantAnimation() => throw new NotImplementedException();

    public void PlayCrouchAnimation() => throw new NotImplementedException();

    public void PlayStandAfterCrouchAnimation() => throw new NotImplementedException();

    public void DestroyMe() => throw new NotImplementedException();
}
