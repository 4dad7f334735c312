using System.Numerics;

namespace Game.UI;

/// <summary>Draws the sheet through which the game fades.</summary>
public sealed class ScreenFadeView : Component
{
    /// <summary>How far left of the middle a tip begins that does not stand in it.</summary>
    const float TipLeft = -240;

    [FromFile] public Sprite BlackSprite;
    [FromFile] public Sprite CircleSprite;
    [FromFile] public Label TipLabel;
    [FromFile] public TextureWidget LogoSprite;

    protected override void OnLateUpdate()
    {
        var fade = ScreenFadeInOut.Current;
        var tip = fade.Alpha > 0 ? fade.Tip : "";
        var isEnteringBattle = tip.Length > 0 && tip == I18nMessagesManager.gettext("进入战斗");
        BlackSprite.Node.Active = fade.Alpha > 0;
        BlackSprite.Alpha = fade.Alpha;
        TipLabel.Text = tip;
        TipLabel.Pivot = fade.IsTipLeft ? Pivot.Left : Pivot.Centre;
        TipLabel.Node.LocalPosition = new Vector3(fade.IsTipLeft ? TipLeft : 0, 0, 0);
        CircleSprite.Node.Active = isEnteringBattle;
        if (isEnteringBattle)
            CircleSprite.Spin();
        (LogoSprite.Texture, LogoSprite.Alpha) = (fade.Logo, fade.LogoAlpha);
        LogoSprite.Node.Active = fade.LogoAlpha > 0;
    }
}
