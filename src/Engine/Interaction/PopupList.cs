namespace Engine;

/// <summary>
/// Offers a choice of texts in a list that opens when its node is clicked. It is made at run time of the atlas, font and
/// sprites that are named here; the texts are shown as they are.
/// </summary>
[InFile("popupList")]
public sealed class PopupList : Component, IToggles
{
    PopupMenu? _menu;

    /// <summary>One list may serve several.</summary>
    public List<string> Items { get; set; } = [];

    /// <summary>Shows the chosen text.</summary>
    public Label? Label { get; set; }

    public Atlas? Atlas { get; set; }

    public Font? Font { get; set; }

    public string BackgroundSprite { get; set; } = "";

    /// <summary>Behind the chosen text and the one under the pointer.</summary>
    public string HighlightSprite { get; set; } = "";

    /// <summary>Between two rows.</summary>
    public string RuleSprite { get; set; } = "";

    public Colour TextColour { get; set; } = Colour.White;

    public Colour BackgroundColour { get; set; } = Colour.White;

    public Colour HighlightColour { get; set; } = Colour.White;

    [Length]
    public float TextHeight { get; set; } = 26;

    [Length]
    public float RowHeight { get; set; } = 64;

    /// <summary>More are scrolled.</summary>
    public int MostRows { get; set; } = 6;

    public bool OpensAbove { get; set; }

    /// <summary>Under which the list opens, so that it stands before everything else; its own node when none is given.</summary>
    public SceneObject? Holder { get; set; }

    public bool IsOpen => _menu.IsAlive();

    /// <summary>The chosen text. It need not be among the items.</summary>
    public string Selection
    {
        get;
        set
        {
            if (field == value)
                return;
            field = value ?? "";
            if (Node is not { InScene: true })
                return;
            ShowSelection();
            this.Raise(Selected, field);
            Receiver?.Run(field);
        }
    } = "";

    /// <summary>Called after the subscribers, with the chosen text.</summary>
    [InFile("select"), Passes(typeof(string))]
    public Call? Receiver { get; set; }

    public event Action<string>? Selected;

    public void Close()
    {
        if (_menu.IsAlive())
            _menu.Node.Destroy();
        _menu = null;
    }

    internal void Choose(string item)
    {
        Close();
        Selection = item;
    }

    protected internal override void OnCreated() => ShowSelection();

    protected internal override void OnDisabled() => Close();

    void OnClick()
    {
        if (IsOpen)
            Close();
        else if (Enabled && Items.Count > 0)
            _menu = (PopupMenu)new SceneObject("Choices", Holder ?? Node).Add(new PopupMenu { Owner = this });
    }

    void ShowSelection()
    {
        if (Label.IsAlive() && Selection != "")
            Label.Text = Selection;
    }
}
