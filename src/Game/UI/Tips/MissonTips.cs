namespace Game.UI;

/// <summary>A banner: what became of a mission, or what the player has got.</summary>
public sealed class MissonTips : Component
{
    [FromFile] public Label tipslbl;
    [FromFile] public Sprite bgSprite;
    [FromFile] public Label gainLabel;
    [FromFile] public Sprite gainSprite;

    /// <param name="type">3 for a completed mission, else it has been accepted.</param>
    /// <param name="isSkill">The text speaks for itself.</param>
    public void SetTips(string tips, int type, bool isSkill)
    {
        var isDone = type == 3;
        bgSprite.SpriteName = isDone ? "tip_submitMission" : "tip_acceptMission";
        tipslbl.Text = (isSkill ? "" : I18nMessagesManager.gettext(isDone ? "完成任务 " : "接受任务 ")) + Gold(tips);
    }

    public void SetGreenBgTips(string tips) => (gainSprite.SpriteName, gainLabel.Text) = ("stroke_jade", Gold(tips));

    public void SetRedBgTips(string tips) => (gainSprite.SpriteName, gainLabel.Text) = ("stroke_red", Gold(tips));

    /// <summary>A blank at its end would move it out of the middle.</summary>
    static string Gold(string text) => Texts.createColorText(text.TrimEnd(), "ffc554");
}
