/*
 * Turns a marked class into a Message, the plain description that the writers work from, together
 * with the mistakes found on the way. Read takes the base first, then the fields, then the rows,
 * and ReadField decides how each field travels. A mistake doesn't end the reading: it is noted,
 * and a Message comes out in any case. Types and members are kept as text instead of symbols, so
 * that two readings of an unchanged class compare as equal.
 */
using System.Collections.Generic;
using System.Linq;
using System.Threading;
using Microsoft.CodeAnalysis;
using Microsoft.CodeAnalysis.CSharp;
using Microsoft.CodeAnalysis.CSharp.Syntax;
using Protocol.Generator.Model;

namespace Protocol.Generator;

/// <summary>Reads the declaration of a message off its class.</summary>
static class MessageReader
{
    public const string Attribute = "Protocol.Declarations.MessageAttribute";
    const string FieldAttribute = "Protocol.Declarations.FieldAttribute";
    const string RowAttribute = "Protocol.Declarations.RowAttribute";
    /// <summary>
    /// A class in this namespace is a message itself; a marked class anywhere else counts as a
    /// record.
    /// </summary>
    public const string MessageNamespace = "com.zevazozadu.qv.proto";

    public static Found<Message> Read(GeneratorAttributeSyntaxContext context, CancellationToken _)
    {
        var type = (INamedTypeSymbol)context.TargetSymbol;
        var attribute = context.Attributes[0];
        List<Mistake> mistakes = [];
        // The arguments become text at once, so a Mistake holds on to no symbol.
        void Report(DiagnosticDescriptor rule, ISymbol at, params object[] arguments) =>
            mistakes.Add(new Mistake(rule, Place.Of(at), new(arguments.Select(a => a.ToString()))));

        if (!((ClassDeclarationSyntax)context.TargetNode).Modifiers.Any(SyntaxKind.PartialKeyword))
            Report(Rules.NotPartial, type, type.Name);

        var isRecord = type.ContainingNamespace.ToDisplayString() != MessageNamespace;
        // A class derived straight from object has no parent here, and neither has one in the
        // message namespace, whatever it derives from.
        INamedTypeSymbol? parent = isRecord && type.BaseType!.SpecialType != SpecialType.System_Object ? type.BaseType : null;
        if (parent is not null && !IsMessage(parent))
            Report(Rules.BadBase, type, type.Name, parent.Name);
        // The inherited part takes field 1 unless the attribute names another number; 0 stands for
        // no parent.
        var baseField = parent is null ? 0 : Named(attribute, "BaseField") as int? ?? 1;

        // Maps each number to who holds it. The inherited part is entered first, so a field that
        // claims its number is reported as a clash.
        Dictionary<int, string> numbers = [];
        if (baseField > 0)
            numbers.Add(baseField, "the part it inherits");
        List<Field> fields = [];
        // GetMembers gives what the class itself declares; inherited fields belong to the Message
        // of the base.
        var members = type.GetMembers().Where(static member => Find(member, FieldAttribute) is not null).ToList();
        foreach (var member in members)
        {
            var declared = Find(member, FieldAttribute)!;
            var number = NumberOf(declared);
            // The number offered as free is one above the highest declared by a field: with 1, 2
            // and 2 it is 3.
            if (number < 1)
                Report(Rules.BadNumber, member, type.Name, member.Name, number);
            else if (numbers.TryGetValue(number, out var other))
                Report(Rules.NumberTaken, member, type.Name, number, other, member.Name, members.Max(static m => NumberOf(Find(m, FieldAttribute)!)) + 1);
            // Set by index because the number may be there already, where Add would throw. A third
            // claimant is then told of the second.
            numbers[number] = member.Name;

            ITypeSymbol fieldType = member is IFieldSymbol f ? f.Type : ((IPropertySymbol)member).Type;
            if (ReadField(number, member, fieldType, Named(declared, "Polymorphic") is true) is { } field)
                fields.Add(field);
            else
                Report(Rules.BadType, member, type.Name, member.Name, fieldType.ToDisplayString());
        }

        List<Row> rows = [];
        foreach (IPropertySymbol member in type.GetMembers().OfType<IPropertySymbol>())
        {
            if (Find(member, RowAttribute) is not { } declared || !member.IsPartialDefinition)
                continue;
            // Without a name in the attribute, a property Hero looks for HeroId. The search covers
            // the base classes too and needs the plain name, so escaping waits until the row is
            // made.
            var idField = declared.ConstructorArguments[0].Value as string ?? member.Name + "Id";
            if (!IsMessage(member.Type))
                Report(Rules.NoRow, member, type.Name, member.Name, member.Type.Name);
            else if (!Lineage(type).Any(t => t.GetMembers(idField).Length > 0))
                Report(Rules.UnknownId, member, type.Name, member.Name, idField);
            else
                rows.Add(new Row(Escaped(member.Name), Full(member.Type), Escaped(idField), Full(Lineage(member.Type).Last())));
        }

        // Sorting by number is what the writers rely on to put the inherited part in its place.
        // HasId asks for a single int field called id that the record declares itself, not one it
        // inherits.
        var message = new Message(
            (int)attribute.ConstructorArguments[0].Value!, type.Name, type.ContainingNamespace.ToDisplayString(), Full(type),
            parent?.Name, baseField, new(fields.OrderBy(f => f.Number)), new(rows),
            new(type.GetTypeMembers().Where(t => t.TypeKind == TypeKind.Enum).Select(t => t.Name)),
            isRecord, type.GetMembers("Write").Length > 0,
            isRecord && fields.Any(f => f is { Name: "id", Kind: Kind.Int32, IsList: false }));
        return new Found<Message>(message, Place.Of(type), new(mistakes));
    }

    /// <summary>
    /// Gives null for a type that cannot travel, which the caller reports as BadType. For a list,
    /// kind and type are those of its elements.
    /// </summary>
    static Field? ReadField(int number, ISymbol member, ITypeSymbol type, bool polymorphic)
    {
        var isList = type is INamedTypeSymbol { Name: "List", TypeArguments.Length: 1 };
        ITypeSymbol value = isList ? ((INamedTypeSymbol)type).TypeArguments[0] : type;
        // A message type becomes Typed instead of Message if the field is declared polymorphic. A
        // map counts only outside a list, and its nullable mark is taken off before the
        // comparison. What is left over passes as Other on a property but is refused on a field.
        Kind? kind = value.SpecialType switch
        {
            SpecialType.System_Int32 => Kind.Int32,
            SpecialType.System_Int64 => Kind.Int64,
            SpecialType.System_Boolean => Kind.Bool,
            SpecialType.System_Single => Kind.Float,
            SpecialType.System_Double => Kind.Double,
            SpecialType.System_String => Kind.String,
            SpecialType.System_Object => Kind.Typed,
            _ when IsMessage(value) => polymorphic ? Kind.Typed : Kind.Message,
            _ when value.WithNullableAnnotation(NullableAnnotation.None).ToDisplayString() == "System.Collections.Generic.Dictionary<int, int>" && !isList => Kind.IntMap,
            _ when member is IPropertySymbol => Kind.Other,
            _ => null,
        };
        return kind is null ? null : new Field(number, Escaped(member.Name), kind.Value, isList, Full(value), value.Name);
    }

    /// <summary>The class and what it derives from, up to the first of its family.</summary>
    static IEnumerable<ITypeSymbol> Lineage(ITypeSymbol type)
    {
        // Goes from the class itself upwards: for C derived from B derived from A it gives C, B,
        // A. So Last is the topmost class, the one whose table holds a row.
        for (ITypeSymbol? t = type; t is not null && t.SpecialType != SpecialType.System_Object; t = t.BaseType)
            yield return t;
    }

    /// <summary>
    /// Looks at the attributes of the type itself; deriving from a message doesn't make a class
    /// one.
    /// </summary>
    static bool IsMessage(ITypeSymbol type) => Find(type, Attribute) is not null;

    static AttributeData? Find(ISymbol symbol, string attribute) =>
        symbol.GetAttributes().FirstOrDefault(a => a.AttributeClass?.ToDisplayString() == attribute);

    static int NumberOf(AttributeData field) => (int)field.ConstructorArguments[0].Value!;

    /// <summary>
    /// An argument that isn't set gives null, as the default pair has an empty value; callers
    /// choose their own default.
    /// </summary>
    static object? Named(AttributeData attribute, string name) =>
        attribute.NamedArguments.FirstOrDefault(a => a.Key == name).Value.Value;

    /// <summary>
    /// The nullable mark has to go, because the text ends up in typeof and new, where a reference
    /// type may not carry one.
    /// </summary>
    static string Full(ITypeSymbol type) =>
        type.WithNullableAnnotation(NullableAnnotation.None).ToDisplayString(SymbolDisplayFormat.FullyQualifiedFormat);

    static string Escaped(string name) =>
        SyntaxFacts.GetKeywordKind(name) == SyntaxKind.None ? name : "@" + name;
}
