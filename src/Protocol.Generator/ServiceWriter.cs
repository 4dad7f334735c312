/*
 * Turns the service model into C# source text and returns it as a string. Write fills in the
 * partial methods of one service, where a call builds a request out of its path and arguments.
 * WriteTables takes the services together and emits one ordered map from table type to a factory
 * that calls such a method, so its output compiles only beside that of Write.
 */
using System.Collections.Generic;
using System.Linq;
using System.Text;
using Protocol.Generator.Model;

namespace Protocol.Generator;

/// <summary>Writes what the requests of a module build, and the map of those that load a static table.</summary>
static class ServiceWriter
{
    public static string Write(Service service)
    {
        var code = new StringBuilder(MessageWriter.Header);
        code.AppendLine($$"""
            namespace {{service.Namespace}};

            static partial class {{service.Name}}
            {
            """);
        foreach (var request in service.Requests)
            code.AppendLine($$"""
                    public static partial {{request.Type}} {{request.Name}}({{string.Join(", ", request.Parameters.Select(p => $"{p.Type} @{p.Name}"))}}) =>
                        new(new() { action = "/{{service.Segment}}/{{request.Name}}", xparams = [{{string.Join(", ", request.Parameters.Select(p => "@" + p.Name))}}] }{{(request.Deed is { } deed ? $", (global::Protocol.Declarations.DeedKind){deed}" : "")}}{{(request.MovesHero ? ", movesHero: true" : "")}});

                """);
        code.AppendLine("}");
        return code.ToString();
    }

    public static string WriteTables(IEnumerable<Service> services)
    {
        var code = new StringBuilder(MessageWriter.Header);
        code.AppendLine($$"""
            namespace com.zevazozadu.qv.modules;

            static partial class DataCacheMap
            {
                public static partial OrderedDictionary<System.Type, System.Func<global::cn.corvel.broadcast.GeneralRequest>> services() => new()
                {
            """);
        // The emitted factory passes no arguments, so a request with a table must not need any. A
        // table may be named once: the emitted initializer adds its type as a key, and a second
        // add throws at run time.
        foreach (var service in services)
            foreach (var request in service.Requests.Where(r => r.Table is not null))
                code.AppendLine($"        {{ typeof({request.Table}), () => global::{service.Namespace}.{service.Name}.{request.Name}() }},");
        code.AppendLine("""
                };
            }
            """);
        return code.ToString();
    }
}
