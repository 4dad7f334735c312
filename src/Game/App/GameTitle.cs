namespace Game.App;

/// <summary>The game's name: as it has been drawn by brush, or as a text when a deployment's name has no drawing.</summary>
public sealed class GameTitle : Component
{
    const string Drawings = "LoginUIAtlas/";

    [FromFile] public Sprite Drawn;
    [FromFile] public Label Written;

    /// <summary>For those who can't read the brush.</summary>
    [FromFile] public Label Translated;

    protected override void OnCreated()
    {
        Drawn.Picture = AtlasSprite.Load(Drawings + GameInfo.GameName);
        Written.Text = Drawn.Picture is null ? GameInfo.GameName : "";
        I18nMessagesManager.LabelsTranslated += Translate;
        Translate();
    }

    protected override void OnDestroyed() => I18nMessagesManager.LabelsTranslated -= Translate;

    void Translate()
    {
        var name = I18nMessagesManager.gettext(GameInfo.GameName);
        Translated.Text = name == GameInfo.GameName ? "" : name;
    }
}
