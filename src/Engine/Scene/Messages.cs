using System.Collections.Concurrent;
using System.Reflection;

namespace Engine;

/// <summary>Calls operations by name on the components of a node. A name that nobody answers to is no error.</summary>
public static class Messages
{
    const BindingFlags Own = BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.DeclaredOnly;

    static readonly ConcurrentDictionary<(Type, string, Type?), MethodInvoker?> Found = new();

    /// <summary>
    /// Calls the operation on every component of the node, active or not. The form whose parameter takes the
    /// argument wins, else the one without parameters is called.
    /// </summary>
    public static void Send(this SceneObject node, string operation, object? argument = null)
    {
        foreach (var component in node.Components)
            if (!component.IsDestroyed)
                component.Receive(operation, argument);
    }

    /// <summary>The same on every component of the whole tree below the node.</summary>
    public static void SendBelow(this SceneObject node, string operation, object? argument = null)
    {
        node.Send(operation, argument);
        foreach (var child in node.Children)
            if (!child.IsDestroyed)
                child.SendBelow(operation, argument);
    }

    /// <returns>Whether the component has such an operation.</returns>
    public static bool Receive(this Component component, string operation, object? argument = null)
    {
        var type = component.GetType();
        if (argument is not null && Operation(type, operation, argument.GetType()) is { } taking)
            return Call(component, operation, taking, argument);
        return Operation(type, operation, null) is { } plain && Call(component, operation, plain, null);
    }

    /// <summary>Whether a component class has an operation that can be called with such an argument, or with none.</summary>
    public static bool Has(Type component, string operation, Type? argument) =>
        (argument is not null && Operation(component, operation, argument) is not null)
        || Operation(component, operation, null) is not null;

    /// <summary>The operations of a class that take one argument or none.</summary>
    internal static IEnumerable<string> Names(Type component)
    {
        for (var type = component; type is not null && type != typeof(Component); type = type.BaseType)
            foreach (var method in type.GetMethods(Own))
                if (method.GetParameters().Length < 2 && !method.IsSpecialName)
                    yield return method.Name;
    }

    static bool Call(Component component, string operation, MethodInvoker method, object? argument)
    {
        try
        {
            if (argument is null)
                method.Invoke(component);
            else
                method.Invoke(component, argument);
        }
        catch (Exception error)
        {
            component.LogFailure(operation, error is TargetInvocationException { InnerException: { } inner } ? inner : error);
        }
        return true;
    }

    static MethodInvoker? Operation(Type type, string name, Type? argument) => Found.GetOrAdd((type, name, argument), Search);

    static MethodInvoker? Search((Type Type, string Name, Type? Argument) wanted)
    {
        for (var type = wanted.Type; type is not null && type != typeof(object); type = type.BaseType)
            foreach (var method in type.GetMethods(Own))
                if (method.Name == wanted.Name && !method.ContainsGenericParameters && Takes(method.GetParameters(), wanted.Argument))
                    return MethodInvoker.Create(method);
        return null;
    }

    static bool Takes(ParameterInfo[] parameters, Type? argument) =>
        argument is null ? parameters.Length == 0 : parameters.Length == 1 && parameters[0].ParameterType.IsAssignableFrom(argument);
}
