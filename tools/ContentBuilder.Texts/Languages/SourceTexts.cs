using System.Xml.Linq;
using ContentBuilder.Stories;
using Microsoft.CodeAnalysis;
using Microsoft.CodeAnalysis.CSharp;
using Microsoft.CodeAnalysis.CSharp.Syntax;

namespace ContentBuilder.Languages;

/// <summary>Finds the Chinese texts that players read, in the program, in its screens and in its stories.</summary>
static class SourceTexts
{
    /// <returns>Each text once, with the file where it stands first.</returns>
    public static IEnumerable<(string Text, string File)> Find(string repository)
    {
        var known = new HashSet<string>();
        var code = Files(Path.Combine(repository, "src", "Game"), ".cs").Where(file => !file.Contains("Gallery", StringComparison.Ordinal));
        var screens = Files(Path.Combine(repository, "content", "Resources"), ".xml");
        var stories = Files(Path.Combine(repository, "content", "stories"), ".txt");
        foreach (var file in code.Concat(screens).Concat(stories))
            foreach (var text in Path.GetExtension(file) switch { ".cs" => InCode(File.ReadAllText(file)), ".xml" => InScreen(File.ReadAllText(file)), _ => StoryFile.Texts(file) })
                if (text.Any(IsChinese) && known.Add(text))
                    yield return (text, Path.GetFileName(file));
    }

    /// <summary>Whatever stands in quotes but for the log and for errors.</summary>
    public static IEnumerable<string> InCode(string code) => CSharpSyntaxTree.ParseText(code).GetRoot().DescendantTokens()
        .Where(token => token.Kind() is SyntaxKind.StringLiteralToken or SyntaxKind.InterpolatedStringTextToken
            or SyntaxKind.SingleLineRawStringLiteralToken or SyntaxKind.MultiLineRawStringLiteralToken)
        .Where(token => !IsForDevelopers(token))
        .Select(token => token.ValueText);

    public static IEnumerable<string> InScreen(string xml) => XDocument.Parse(xml).Descendants().Attributes()
        .SelectMany(attribute => attribute.Name.LocalName == "items" ? attribute.Value.Split(',', StringSplitOptions.TrimEntries) : [attribute.Value])
        .Select(text => text.Replace("\\n", "\n"));

    static bool IsForDevelopers(SyntaxToken token) => token.Parent!.AncestorsAndSelf().Any(static node => node switch
    {
        InvocationExpressionSyntax { Expression: MemberAccessExpressionSyntax { Expression: IdentifierNameSyntax owner } } => owner.Identifier.Text is "Log" or "GameDebuger",
        ThrowStatementSyntax or ThrowExpressionSyntax => true,
        ObjectCreationExpressionSyntax { Type: IdentifierNameSyntax type } => type.Identifier.Text.EndsWith("Exception", StringComparison.Ordinal),
        _ => false,
    });

    static IEnumerable<string> Files(string folder, string extension) =>
        Directory.Exists(folder) ? Directory.EnumerateFiles(folder, "*" + extension, SearchOption.AllDirectories).Order(StringComparer.Ordinal) : [];

    /// <summary>Marks count too: other languages have their own.</summary>
    static bool IsChinese(char letter) => letter is (>= '\u4E00' and <= '\u9FFF') or (>= '\u3001' and <= '\u303F') or (>= '\uFF01' and <= '\uFF5E');
}
