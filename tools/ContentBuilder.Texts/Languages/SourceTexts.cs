/*
 * Gathers the Chinese texts of the whole repository, each with the name of the file it stands in.
 * All pairs each folder with a reader that suits its files, and passes on what has at least one
 * Chinese character or mark. C# is read through its syntax tree, so strings are judged by the code
 * around them; screens, tips and tables are read as XML or JSON. Find turns the pairs into a
 * lookup whose keys have the form of PoEntry.Source, with context where there is one, so that
 * TextUpdate and PoFile.Follow can compare them directly.
 */
using System.Text.Json;
using System.Xml.Linq;
using ContentBuilder.Stories;
using Microsoft.CodeAnalysis;
using Microsoft.CodeAnalysis.CSharp;
using Microsoft.CodeAnalysis.CSharp.Syntax;

namespace ContentBuilder.Languages;

/// <summary>Finds the Chinese texts that players read: in the program, its screens, stories and tables, and in what the practice server sends.</summary>
static class SourceTexts
{
    /// <returns>The names of the files in which each text stands.</returns>
    /// <exception cref="InvalidDataException">One of them can't be read.</exception>
    public static ILookup<string, string> Find(string repository) => All(repository).ToLookup(static found => found.Text, static found => found.File);

    /// <summary>
    /// The order of the places, and of the files within them, matters: the lookup keeps it, and the
    /// first file of a text is the one that TextUpdate and PoFile.Follow write into its comment.
    /// </summary>
    static IEnumerable<(string Text, string File)> All(string repository)
    {
        var content = Path.Combine(repository, "content");
        var server = Path.Combine(repository, "src", "PracticeServer");
        (IEnumerable<string> Files, Func<string, IEnumerable<string>> Read)[] places =
        [
            (Files(Path.Combine(repository, "src", "Game"), ".cs").Where(file => !file.Contains("Gallery", StringComparison.Ordinal)), file => InCode(File.ReadAllText(file))),
            (Files(Path.Combine(content, "Resources"), ".xml"), file => InScreen(File.ReadAllText(file))),
            (Files(Path.Combine(content, "Resources"), ".txt"), file => XDocument.Parse(File.ReadAllText(file)).Root!.Elements().Select(static tip => tip.Value)),
            (Files(Path.Combine(content, "stories"), ".txt"), StoryFile.Texts),
            (Files(Path.Combine(content, "tables"), ".json"), file => InRows(File.ReadAllText(file))),
            (Files(Path.Combine(content, "maps"), ".json"), file => InRows(File.ReadAllText(file))),
            (Files(Path.Combine(server, "Web"), ".json"), file => InRows(File.ReadAllText(file))),
            (Files(server, ".cs"), file => InServer(File.ReadAllText(file))),
        ];
        // ToList makes the reader finish inside the call to SourceFile.Read; the readers are lazy,
        // and without it a part of their work, with its exceptions, would happen only in the loop.
        // One Chinese character keeps the whole text, Latin letters included.
        foreach (var (files, read) in places)
            foreach (var file in files)
                foreach (var text in SourceFile.Read(file, file => read(file).ToList()))
                    if (text.Any(IsChinese))
                        yield return (text, Path.GetFileName(file));
    }

    /// <summary>Whatever stands in quotes but for the log and for errors.</summary>
    public static IEnumerable<string> InCode(string code) => CSharpSyntaxTree.ParseText(code).GetRoot().DescendantTokens()
        .Where(token => token.Kind() is SyntaxKind.StringLiteralToken or SyntaxKind.InterpolatedStringTextToken
            or SyntaxKind.SingleLineRawStringLiteralToken or SyntaxKind.MultiLineRawStringLiteralToken)
        .Where(token => !IsForDevelopers(token))
        .Select(token => ContextOf(token) + token.ValueText);

    /// <summary>
    /// Takes the value of each attribute whatever its name, but not the text between tags. Only
    /// "items" is split: "甲, 乙" there gives "甲" and "乙", while a comma elsewhere stays in its text.
    /// A backslash followed by n becomes a real line break.
    /// </summary>
    public static IEnumerable<string> InScreen(string xml) => XDocument.Parse(xml).Descendants().Attributes()
        .SelectMany(attribute => attribute.Name.LocalName == "items" ? attribute.Value.Split(',', StringSplitOptions.TrimEntries) : [attribute.Value])
        .Select(text => text.Replace("\\n", "\n"));

    /// <summary>Every text of a row; short lists such as "3|good,5|fair" are shown piece by piece.</summary>
    public static IEnumerable<string> InRows(string json)
    {
        // By default JsonDocument refuses comments and trailing commas, which are let through
        // here.
        using var file = JsonDocument.Parse(json, new JsonDocumentOptions { CommentHandling = JsonCommentHandling.Skip, AllowTrailingCommas = true });
        // The texts are copied into a list before the document is disposed; a lazy result would
        // read its elements too late and throw.
        return [.. In(file.RootElement, "")];

        // An array hands down the name of the property it belongs to, so lists within it still
        // count as "Idio" fields. There "3|good,5|fair" gives "good" and "fair"; a piece without a
        // bar stays whole, since IndexOf gives -1 and the cut begins at 0. Numbers, booleans and
        // null give nothing.
        static IEnumerable<string> In(JsonElement value, string field) => value.ValueKind switch
        {
            JsonValueKind.Object => value.EnumerateObject().SelectMany(static property => In(property.Value, property.Name)),
            JsonValueKind.Array => value.EnumerateArray().SelectMany(entry => In(entry, field)),
            JsonValueKind.String when field.EndsWith("Idio", StringComparison.Ordinal) =>
                value.GetString()!.Split(',').Select(static idiom => idiom[(idiom.IndexOf('|') + 1)..]),
            JsonValueKind.String => [value.GetString()!],
            _ => [],
        };
    }

    /// <summary>Everything that the server says. People speak as players do: what is marked as theirs is never translated.</summary>
    public static IEnumerable<string> InServer(string code) => CSharpSyntaxTree.ParseText(code).GetRoot().DescendantTokens()
        .Where(static token => token.Kind() is SyntaxKind.StringLiteralToken or SyntaxKind.InterpolatedStringTextToken
            && !token.Parent!.AncestorsAndSelf().Any(static node => node switch
            {
                MemberDeclarationSyntax member => member.AttributeLists.SelectMany(static list => list.Attributes).Any(static mark => mark.Name.ToString() == "Spoken"),
                ObjectCreationExpressionSyntax { Type: IdentifierNameSyntax type } => type.Identifier.Text.EndsWith("Exception", StringComparison.Ordinal),
                _ => false,
            }))
        .Select(static token => token.ValueText);

    /// <summary>A word with two meanings says which one as a second argument.</summary>
    static string ContextOf(SyntaxToken token) => token.Parent is { Parent: ArgumentSyntax { Parent: ArgumentListSyntax { Arguments: [var first, { Expression: LiteralExpressionSyntax context }], Parent: InvocationExpressionSyntax call } } argument }
        && argument == first && call.Expression.ToString() is "gettext" or "I18nMessagesManager.gettext" ? context.Token.ValueText + PoFile.ContextEnd : "";

    /// <summary>
    /// Looks at the whole chain of nodes above the token, so a string nested deep in an argument of
    /// Log is left out too. The owner must be a plain name: Log.Info("…") matches,
    /// Some.Log.Info("…") doesn't.
    /// </summary>
    static bool IsForDevelopers(SyntaxToken token) => token.Parent!.AncestorsAndSelf().Any(static node => node switch
    {
        InvocationExpressionSyntax { Expression: MemberAccessExpressionSyntax { Expression: IdentifierNameSyntax owner } } => owner.Identifier.Text is "Log" or "GameDebuger",
        ThrowStatementSyntax or ThrowExpressionSyntax => true,
        ObjectCreationExpressionSyntax { Type: IdentifierNameSyntax type } => type.Identifier.Text.EndsWith("Exception", StringComparison.Ordinal),
        _ => false,
    });

    /// <summary>
    /// Sorted by ordinal comparison, so the result doesn't hang on the file system's order or the
    /// culture. A folder that doesn't exist counts as empty.
    /// </summary>
    static IEnumerable<string> Files(string folder, string extension) =>
        Directory.Exists(folder) ? Directory.EnumerateFiles(folder, "*" + extension, SearchOption.AllDirectories).Order(StringComparer.Ordinal) : [];

    /// <summary>Marks count too: other languages have their own.</summary>
    static bool IsChinese(char letter) => letter is (>= '\u4E00' and <= '\u9FFF') or (>= '\u3001' and <= '\u303F') or (>= '\uFF01' and <= '\uFF5E');
}
