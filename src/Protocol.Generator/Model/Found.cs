using System.Linq;
using Microsoft.CodeAnalysis;
using Microsoft.CodeAnalysis.Text;

namespace Protocol.Generator.Model;

/// <summary>A declaration as read, with its place and the mistakes in it.</summary>
sealed record Found<T>(T Value, Place Place, EquatableArray<Mistake> Mistakes);

sealed record Mistake(DiagnosticDescriptor Rule, Place Place, EquatableArray<string> Arguments)
{
    public Diagnostic ToDiagnostic() => Diagnostic.Create(Rule, Place.ToLocation(), [.. Arguments.Cast<object>()]);
}

/// <summary>A place in the sources that doesn't hold on to the compilation it came from.</summary>
sealed record Place(string File, TextSpan Span, LinePositionSpan Lines)
{
    public static Place Of(ISymbol symbol)
    {
        var location = symbol.Locations[0];
        return new Place(location.SourceTree?.FilePath ?? "", location.SourceSpan, location.GetLineSpan().Span);
    }

    public Location ToLocation() => Location.Create(File, Span, Lines);
}
