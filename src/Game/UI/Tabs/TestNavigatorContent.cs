namespace Game.UI;

/// <summary>A pane that tells its own name, to try a window's tabs with. Only the gallery shows one.</summary>
public sealed class TestNavigatorContent : BaseTabContentView
{
    [FromFile] public Label Label;

    public override void UpDateView() => Label.Text += " UpData";

    protected override void OnStart() => Label.Text = Node.Name;
}
