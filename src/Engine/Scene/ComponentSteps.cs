/*
 * Reflection works out which step methods a component class overrides, and the flags are kept per
 * class, so later instances only look them up.
 */
using System.Collections.Concurrent;
using System.Reflection;

namespace Engine;

[Flags]
enum ComponentSteps
{
    Created = 1,
    Enabled = 2,
    Start = 4,
    Update = 8,
    LateUpdate = 16,
    Disabled = 32,
    Destroyed = 64,
}

/// <summary>Which steps a component class has, so that the loop never calls an empty one.</summary>
static class ComponentStepsOf
{
    static readonly ConcurrentDictionary<Type, ComponentSteps> Known = new();

    public static ComponentSteps Type(Type type) => Known.GetOrAdd(type, Read);

    static ComponentSteps Read(Type type)
    {
        ComponentSteps steps = 0;
        foreach (var step in Enum.GetValues<ComponentSteps>())
        {
            // The flag's name makes the method's name: Created looks for OnCreated. A flag without
            // such a method fails on the next line.
            var method = type.GetMethod("On" + step, BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic, []);
            if (method!.DeclaringType != typeof(Component))
                steps |= step;
        }
        return steps;
    }
}
