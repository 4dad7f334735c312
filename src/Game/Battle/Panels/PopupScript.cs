namespace Game.Battle;

/// <summary>The row of command buttons.</summary>
public sealed class PopupScript : Component
{
    public enum ConsigmentButtonState { CBS_ACTIVE, CBS_DEACTIVE }

    public bool AlwaysHideRunBtn { get; set; }

    public bool AlwaysHideSwitchPetBtn { get; set; }

    public bool AlwaysHideTacticsButton { get; set; }

    public bool AlwaysHideTrusteeshipButton { get; set; }

    public bool AlwaysHideBattleEndBtn { get; set; }

    public bool AlwaysHideCatchPetButton { get; set; }

    public bool AlwaysHideEndButton { get; set; }

    public bool AlwaysHideWacthEndButton { get; set; }

    public void ShowUP() => throw new NotImplementedException();

    public void HideAndMove() => throw new NotImplementedException();

    public void ShowConsignmentButton(bool active) => throw new NotImplementedException();

    public void ShowTacticsButton(bool active) => throw new NotImplementedException();

    public void ShowEndButton(bool active) => throw new NotImplementedException();

    public void ShowCatchPetButton(bool active) => throw new NotImplementedException();

    public void ShowWatchBtn(bool active) => throw new NotImplementedException();

    public void ShowSwitchPetButton(bool active) => throw new NotImplementedException();

    public void ShowReturnButton(bool active) => throw new NotImplementedException();

    public void ShowBattleEndButton(bool active) => throw new NotImplementedException();

    public void ShowCircleGameObject(bool active) => throw new NotImplementedException();

    public void SetConsigmentButtonState(ConsigmentButtonState state) => throw new NotImplementedException();

    public void ShowBattleStartButtonStatus(bool ready) => throw new NotImplementedException();

    public void StartButtonEffect() => throw new NotImplementedException();

    public void StopButtonEffect() => throw new NotImplementedException();

    public void StartEndButtonEffect() => throw new NotImplementedException();

    public void StopEndButtonEffect() => throw new NotImplementedException();
}
