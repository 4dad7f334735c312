using System.Runtime.CompilerServices;

namespace Game.I18n;

/// <summary>
/// Remembers the Chinese text behind what labels show, so that all of them can follow another language. A label that
/// somebody else has changed since starts anew with its new text.
/// </summary>
sealed class TrackedLabels
{
    /// <summary>Holds no label that is gone.</summary>
    readonly ConditionalWeakTable<Label, Entry> _entries = [];

    /// <summary>Of an input the hint counts: what has been typed stays as it is.</summary>
    /// <param name="Source">The Chinese text.</param>
    /// <param name="Output">What the label was given, or had when it was registered.</param>
    /// <param name="Own">The label's own settings; null until it has been translated in its place.</param>
    sealed record Entry(string Source, string Output, (bool Shrinks, int MostLines)? Own);

    /// <summary>Translates what the label shows.</summary>
    public void Localize(Label label)
    {
        var shown = TextOf(label);
        var source = SourceOf(label, shown);
        var text = I18nMessagesManager.FindSource(shown) == shown ? I18nMessagesManager.gettext(source) : shown;
        var own = Find(label)?.Own ?? (label.Shrinks, label.MostLines);
        label.Shrinks = own.Shrinks || HasToFit(label);
        if (HasToFit(label) && own.MostLines > 1 && text.Length > 2 * source.Length)
            label.MostLines = (int)MathF.Ceiling((float)text.Length / source.Length * own.MostLines);
        _entries.AddOrUpdate(label, new Entry(source, text, own));
        SetText(label, text);
    }

    /// <summary>Notes the text behind what the label shows already.</summary>
    /// <param name="text">The source, or a translation of it.</param>
    public void Register(Label label, string text) =>
        _entries.AddOrUpdate(label, new Entry(SourceOf(label, text), TextOf(label), Find(label)?.Own));

    /// <summary>The same for a label of which nobody says what it means.</summary>
    public void Register(Label label) => Register(label, TextOf(label));

    /// <summary>Translates all that are left into the language of now.</summary>
    public void Refresh()
    {
        foreach (var (label, entry) in _entries.ToArray())
        {
            if (label.IsDestroyed)
            {
                _entries.Remove(label);
                continue;
            }
            // It may show a player's own words for a while.
            if (label.IsVerbatim)
                continue;
            var source = SourceOf(label, TextOf(label));
            SetText(label, I18nMessagesManager.gettext(source));
            if (entry.Own is { } own)
                label.Shrinks = own.Shrinks || HasToFit(label);
            _entries.AddOrUpdate(label, new Entry(source, TextOf(label), entry.Own));
        }
    }

    static string TextOf(Label label) => InputOf(label)?.Hint ?? label.Text;

    static void SetText(Label label, string text)
    {
        if (InputOf(label) is { } input)
            input.Hint = text;
        else
            label.Text = text;
    }

    static TextInput? InputOf(Label label) => label.Node.Parent?.Get<TextInput>() is { } input && input.Label == label ? input : null;

    Entry? Find(Label label) => _entries.TryGetValue(label, out var entry) ? entry : null;

    /// <summary>Two texts may have one translation, so a source that is known counts more than one that is looked up.</summary>
    string SourceOf(Label label, string text) =>
        Find(label) is { } entry && (text == entry.Output || text == entry.Source) ? entry.Source : I18nMessagesManager.FindSource(text);

    /// <summary>Other languages need more room; what scrolls has it.</summary>
    static bool HasToFit(Label label) =>
        I18nMessagesManager.CurrentLanguage != I18nMessagesManager.DefaultLanguage && label.LineWidth >= 1 && !I18nMessagesManager.HasScrollableAncestor(label);
}
