namespace Game.Battle;

/// <summary>The portraits of the player's own fighters.</summary>
public sealed class BattlePortraitManager
{
    public void FreshPortraits(Dictionary<MonsterController, SceneObject> healthBars, BattleController bc) => throw new NotImplementedException();

    public void ClearPortraits() => throw new NotImplementedException();

    public void ShowAllGuide(bool isShown) => throw new NotImplementedException();

    public void ShowGuide(string soldierId, bool isShown) => throw new NotImplementedException();

    public void ShowFocus(string soldierId) => throw new NotImplementedException();

    public void HideFocus() => throw new NotImplementedException();

    public void UpdatePortraitState(MonsterController unit) => throw new NotImplementedException();
}
