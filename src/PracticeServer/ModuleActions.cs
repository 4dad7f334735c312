using System.Reflection;
using com.zevazozadu.qv.services;

namespace PracticeServer;

/// <summary>Answers one action with the parameters that the client sent.</summary>
public delegate GeneralResponse ModuleAction(Client client, List<object> parameters);

/// <summary>Finds the modules of this program and the actions that they answer.</summary>
static class ModuleActions
{
    const BindingFlags Own = BindingFlags.Public | BindingFlags.Instance | BindingFlags.DeclaredOnly;

    public static IEnumerable<Module> Modules() =>
        from type in typeof(Module).Assembly.GetTypes()
        where type.IsSubclassOf(typeof(Module)) && !type.IsAbstract
        select (Module)Activator.CreateInstance(type)!;

    /// <summary>The module's part of an action's path: what its service puts there.</summary>
    public static string Segment(Module module)
    {
        var name = Name(module);
        return Service(module).GetCustomAttribute<ServiceAttribute>()!.Segment ?? char.ToLowerInvariant(name[0]) + name[1..];
    }

    /// <summary>Actions begin with a small letter; what modules do for each other begins with a capital, and no client may ask for it.</summary>
    public static IEnumerable<(string, ModuleAction)> Of(Module module) =>
        from method in module.GetType().GetMethods(Own)
        where !method.IsSpecialName && char.IsLower(method.Name[0])
        select (method.Name, Call(module, Checked(method, Service(module))));

    static string Name(Module module) => module.GetType().Name[..^nameof(Module).Length];

    static Type Service(Module module) =>
        typeof(PlayerService).Assembly.GetType($"{typeof(PlayerService).Namespace}.{Name(module)}Service", throwOnError: true)!;

    /// <summary>Clients take what the request declares and nothing else.</summary>
    static MethodInfo Checked(MethodInfo method, Type service)
    {
        var declared = service.GetMethod(method.Name)?.ReturnType.GenericTypeArguments[0]
            ?? throw new MissingMethodException(service.Name, method.Name);
        var answer = method.ReturnType == typeof(void) ? typeof(SuccessResponse) : method.ReturnType;
        return answer.IsAssignableTo(declared) ? method : throw new InvalidOperationException(
            $"{method.DeclaringType!.Name}.{method.Name} answers with a {answer.Name}, but {service.Name} declares a {declared.Name}");
    }

    static ModuleAction Call(Module module, MethodInfo method)
    {
        var types = Array.ConvertAll(method.GetParameters(), parameter => parameter.ParameterType);
        return (client, sent) =>
        {
            object asking = types[0] == typeof(Client) ? client : client.Player ?? throw new Refusal("请先登录");
            if (sent.Count != types.Length - 1 || sent.Where((value, i) => value.GetType() != types[i + 1]).Any())
                throw new Refusal("请求参数错误");
            return (GeneralResponse?)method.Invoke(module, BindingFlags.DoNotWrapExceptions, null, [asking, .. sent], null) ?? new SuccessResponse();
        };
    }
}
