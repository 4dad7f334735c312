namespace Game.Goods;

/// <summary>Tells what the chosen item is, with its picture, or says how to choose one.</summary>
public sealed class ItemInfo : Component
{
    string _read = "";

    [FromFile] public Label Text;
    [FromFile] public ItemCell Picture;
    [FromFile] public SceneObject Hint;
    [FromFile] public ScrollView View;

    /// <param name="item">Null when nothing is chosen.</param>
    public void Show(PackItemDto? item)
    {
        Text.Text = "";
        ItemTipManager.Instance.showItem(item, Text);
        Picture.SetVisible(item is not null);
        Picture.UpDateItem(item);
        Hint.Active = item is null;
        // He may be in the middle of the same text.
        if (item is null || Text.Text == _read)
            return;
        _read = Text.Text;
        View.Reset();
    }
}
