namespace Game.UI;

/// <summary>Draws the sheet through which the game fades.</summary>
public sealed class ScreenFadeView : Component
{
    [FromFile] public Sprite BlackSprite;
    [FromFile] public Sprite CircleSprite;
    [FromFile] public Label TipLabel;

    protected override void OnLateUpdate()
    {
        var fade = ScreenFadeInOut.Current;
        var tip = fade.Alpha > 0 ? fade.Tip : "";
        var isEnteringBattle = tip.Length > 0 && tip == I18nMessagesManager.gettext("进入战斗");
        BlackSprite.Node.Active = fade.Alpha > 0;
        BlackSprite.Alpha = fade.Alpha;
        TipLabel.Text = tip;
        CircleSprite.Node.Active = isEnteringBattle;
        if (isEnteringBattle)
            CircleSprite.Spin();
    }
}
