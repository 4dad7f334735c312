/*
 * Turns a marked service class into a Service with one Request per partial method, and collects
 * the mistakes beside it. Read checks the parameters and the return type of each method, then
 * takes table, deed and hero movement from its attributes. A Service comes out even if some of its
 * methods are faulty.
 */
using System.Collections.Generic;
using System.Linq;
using System.Threading;
using Microsoft.CodeAnalysis;
using Protocol.Generator.Model;

namespace Protocol.Generator;

/// <summary>Reads the requests of a server module off their class.</summary>
static class ServiceReader
{
    public const string Attribute = "Protocol.Declarations.ServiceAttribute";

    /// <summary>
    /// Compared with the text of the open generic type, so the name of the type parameter has to
    /// match as well.
    /// </summary>
    const string Returned = "com.zevazozadu.qv.services.Request<TReply>";

    public static Found<Service> Read(GeneratorAttributeSyntaxContext context, CancellationToken _)
    {
        var type = (INamedTypeSymbol)context.TargetSymbol;
        // Without a segment in the attribute it is made from the class name: HeroService becomes
        // hero.
        var segment = context.Attributes[0].ConstructorArguments[0].Value as string
            ?? char.ToLowerInvariant(type.Name[0]) + type.Name.Substring(1).Replace("Service", "");
        List<Mistake> mistakes = [];
        List<Request> requests = [];
        // Methods with a body of their own are no requests and are passed over.
        foreach (var method in type.GetMembers().OfType<IMethodSymbol>().Where(m => m.IsPartialDefinition))
        {
            // A parameter of another type is reported, but the request is kept; a wrong return
            // type below drops it, as there is no reply to name.
            foreach (var parameter in method.Parameters)
                if (parameter.Type.SpecialType is not (SpecialType.System_Int32 or SpecialType.System_Boolean or SpecialType.System_Single or SpecialType.System_String))
                    mistakes.Add(new Mistake(Rules.BadParameter, Place.Of(parameter), new([type.Name, method.Name, parameter.Type.ToDisplayString(), parameter.Name])));
            if (method.ReturnType.OriginalDefinition.ToDisplayString() != Returned)
            {
                mistakes.Add(new Mistake(Rules.NoReply, Place.Of(method), new([type.Name, method.Name, method.ReturnType.ToDisplayString()])));
                continue;
            }
            ITypeSymbol? table = Marked("TableAttribute")?.AttributeClass!.TypeArguments[0];
            // An enum argument arrives as its underlying number, so the cast to int fits; without
            // the attribute the deed is null.
            var deed = Marked("DeedAttribute")?.ConstructorArguments[0].Value as int?;
            requests.Add(new Request(
                method.Name,
                method.ReturnType.ToDisplayString(SymbolDisplayFormat.FullyQualifiedFormat),
                new(method.Parameters.Select(p => (p.Type.ToDisplayString(), p.Name))),
                table?.ToDisplayString(SymbolDisplayFormat.FullyQualifiedFormat),
                deed,
                Marked("MovesHeroAttribute") is not null));

            // Goes by the simple name of the attribute, which for a generic one leaves out the
            // type arguments.
            AttributeData? Marked(string attribute) => method.GetAttributes().FirstOrDefault(a => a.AttributeClass?.Name == attribute);
        }

        var service = new Service(type.Name, type.ContainingNamespace.ToDisplayString(), segment, new(requests));
        return new Found<Service>(service, Place.Of(type), new(mistakes));
    }
}
