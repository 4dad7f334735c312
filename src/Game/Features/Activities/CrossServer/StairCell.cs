namespace Game.Features.Activities;

/// <summary>One of the stairs that players climb with their score; the own one is green.</summary>
public sealed class StairCell : Component
{
    const string Own = "1eff2e";

    Stair _dto = null!;

    [FromFile] public Label lvLbl;
    [FromFile] public Label nameLbl;
    [FromFile] public Label scoreLbl;

    public void SetData(Stair stair) => _dto = stair;

    public void SetSelect(int id)
    {
        lvLbl.Text = Mark(Texts.toText(I18nMessagesManager.gettext("{}阶"), $"{_dto.id}"));
        nameLbl.Text = Mark(I18nMessagesManager.gettext(_dto.name));
        scoreLbl.Text = Mark($"{_dto.minScore}");

        string Mark(string text) => _dto.id == id ? Texts.createColorText(text, Own) : text;
    }
}
