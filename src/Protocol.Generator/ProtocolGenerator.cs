/*
 * Connects the readers to the writers. Initialize sets up one stream of messages and one of
 * services, each found by an attribute, and hangs the outputs on them: mistakes, one file per
 * declaration, and two files drawn from whole collections. Clashes finds what no single
 * declaration can show, namely ids and names used twice. Distinct then thins out the messages for
 * the registry.
 */
using System.Collections.Generic;
using System.Collections.Immutable;
using System.Linq;
using Microsoft.CodeAnalysis;
using Microsoft.CodeAnalysis.CSharp.Syntax;
using Protocol.Generator.Model;

namespace Protocol.Generator;

/// <summary>Makes everything behind the declared records and requests; a changed declaration redoes its own file only.</summary>
[Generator]
public sealed class ProtocolGenerator : IIncrementalGenerator
{
    public void Initialize(IncrementalGeneratorInitializationContext context)
    {
        IncrementalValuesProvider<Found<Message>> messages = context.SyntaxProvider.ForAttributeWithMetadataName(
            MessageReader.Attribute, static (node, _) => node is ClassDeclarationSyntax, MessageReader.Read);
        IncrementalValuesProvider<Found<Service>> services = context.SyntaxProvider.ForAttributeWithMetadataName(
            ServiceReader.Attribute, static (node, _) => node is ClassDeclarationSyntax, ServiceReader.Read);

        // Mistakes go out apart from the sources, so a faulty declaration still gets its code.
        context.RegisterSourceOutput(messages, static (output, found) => Report(output, found.Mistakes));
        context.RegisterSourceOutput(services, static (output, found) => Report(output, found.Mistakes));
        context.RegisterSourceOutput(messages.Collect(), static (output, all) => Report(output, Clashes(all)));

        // Passing on the Value alone leaves out the Place. A class that merely moves within its
        // file has a new Place but an equal Message, and its generated file need not be made
        // again.
        context.RegisterSourceOutput(messages.Select(static (found, _) => found.Value),
            static (output, message) => output.AddSource($"{message.Namespace}.{message.Name}.g.cs", MessageWriter.Write(message)));
        // The registry depends on all messages at once. Distinct keeps the first of each name,
        // then the first of each id; messages without an id are grouped by name there, or they
        // would all collapse into one.
        context.RegisterSourceOutput(messages.Select(static (found, _) => found.Value).Collect(),
            static (output, all) => output.AddSource("Registry.g.cs", RegistryWriter.Write(Distinct(all))));
        context.RegisterSourceOutput(services.Select(static (found, _) => found.Value),
            static (output, service) => output.AddSource($"{service.Name}.g.cs", ServiceWriter.Write(service)));
        context.RegisterSourceOutput(services.Select(static (found, _) => found.Value).Collect(),
            static (output, all) => output.AddSource("DataCacheMap.g.cs", ServiceWriter.WriteTables(all)));
    }

    static void Report(SourceProductionContext output, IEnumerable<Mistake> mistakes)
    {
        foreach (var mistake in mistakes)
            output.ReportDiagnostic(mistake.ToDiagnostic());
    }

    /// <summary>
    /// The first holder goes unreported, and the mistake falls on the one that comes later in the
    /// collection.
    /// </summary>
    static IEnumerable<Mistake> Clashes(ImmutableArray<Found<Message>> all)
    {
        Dictionary<int, string> ids = [];
        Dictionary<string, string> names = [];
        foreach (var found in all)
        {
            var message = found.Value;
            // An id of 0 or below is no id and may repeat. The id offered as free is one above the
            // highest: with 4, 7 and 7 it is 8.
            if (message.Id > 0 && ids.TryGetValue(message.Id, out var holder))
                yield return new Mistake(Rules.IdTaken, found.Place, new([message.Name, message.Id.ToString(), holder, (all.Max(static other => other.Value.Id) + 1).ToString()]));
            ids[message.Id] = message.Name;
            // Names are compared without their namespace, because the generated messages and
            // methods are called by the simple name.
            if (names.TryGetValue(message.Name, out var other))
                yield return new Mistake(Rules.NameTaken, found.Place, new([message.Class, other]));
            names[message.Name] = message.Class;
        }
    }

    /// <summary>Leaves out what clashes, so that the mistake is reported once and not by every line that follows from it.</summary>
    static IReadOnlyCollection<Message> Distinct(IEnumerable<Message> all) =>
        [.. all.GroupBy(m => m.Name).Select(g => g.First()).GroupBy(m => m.Id > 0 ? m.Id.ToString() : m.Name).Select(g => g.First())];
}
