namespace Game.I18n;

/// <content>Keeps what labels show in the language of now.</content>
public static partial class I18nMessagesManager
{
    /// <summary>Begins the names of labels that somebody else translates, such as captions over pictures.</summary>
    const string OwnTranslationPrefix = "_I18nSpriteText_";

    /// <summary>Developers' tools stay as they are.</summary>
    static readonly HashSet<string> ToolNames = new(StringComparer.OrdinalIgnoreCase) { "GmTool", "GmTools", "GmPanel", "GmToolPanel" };

    static TrackedLabels Tracked => Lifetime.Get<TrackedLabels>();

    /// <summary>Translates the text of a label; from now on it follows the language.</summary>
    public static void LocalizeLabel(Label? label)
    {
        if (label is { Text: not "" } && IsTranslated(label))
            Tracked.Localize(label);
    }

    public static void LocalizeLabels(SceneObject? root)
    {
        foreach (var label in LabelsBelow(root))
            LocalizeLabel(label);
    }

    /// <summary>The same for labels that show source texts and need the language's font.</summary>
    public static void LocalizeStableLabels(SceneObject? root)
    {
        foreach (var label in LabelsBelow(root))
            if (label.Text != "")
                SetPlayerRuntimeLabelText(label, label.Text);
    }

    /// <summary>Gives a label a text, by its Chinese source; from now on it follows the language.</summary>
    public static void SetRuntimeLabelText(Label? label, string? sourceText)
    {
        if (!label.IsAlive() || IsEditorGmToolLabel(label))
            return;
        label.Text = string.IsNullOrEmpty(sourceText) ? "" : label.IsVerbatim ? sourceText : Translate(sourceText);
        RegisterLabelForLanguageSwitch(label, sourceText);
    }

    /// <summary>The same with the font of the language.</summary>
    public static void SetPlayerRuntimeLabelText(Label? label, string? sourceText)
    {
        if (!label.IsAlive() || IsEditorGmToolLabel(label))
            return;
        var font = I18nTaskTextFontAdapter.EnsureForLabel(label);
        SetRuntimeLabelText(label, sourceText);
        font?.RefreshAfterTextAssigned();
    }

    /// <summary>Lets a label follow the language whose text has been set by somebody else.</summary>
    public static void RegisterLabelForLanguageSwitch(Label? label, string? sourceText)
    {
        if (label.IsAlive() && !string.IsNullOrEmpty(sourceText) && IsTranslated(label))
            Tracked.Register(label, sourceText);
    }

    /// <summary>Lets every label of the scene follow the language, shown or not.</summary>
    public static void RegisterExistingRuntimeLabels()
    {
        foreach (var root in GameLoop.Current.Roots)
            foreach (var label in root.GetAllBelow<Label>())
                if (label.Text != "" && IsTranslated(label))
                    Tracked.Register(label);
    }

    public static void RefreshTrackedLabels() => Tracked.Refresh();

    /// <summary>Whether a label belongs to a tool for developers.</summary>
    public static bool IsEditorGmToolLabel(Label label)
    {
        for (var node = label.Node; node is not null; node = node.Parent)
            if (ToolNames.Contains(node.Name))
                return true;
        return false;
    }

    public static bool HasScrollableAncestor(Label label) => label.Node.Parent?.GetAbove<ScrollView>() is not null;

    /// <summary>The Chinese text behind a translation, or the text itself.</summary>
    internal static string FindSource(string text) =>
        State.Reader is { } reader && !IsNumericValue(text) && reader.getSourceText(text) is { Length: > 0 } source ? source : text;

    /// <summary>Leaves what is a translation already, since it may be one for a certain meaning.</summary>
    internal static string Translate(string text) => FindSource(text) == text ? gettext(text) : text;

    internal static bool IsOverlay(Label label) => label.Node.Name.StartsWith(OwnTranslationPrefix, StringComparison.Ordinal);

    static bool IsTranslated(Label label) => !label.IsDestroyed && !label.IsVerbatim && !IsOverlay(label) && !IsEditorGmToolLabel(label);

    static List<Label> LabelsBelow(SceneObject? root) => root?.GetAllBelow<Label>() ?? [];
}
