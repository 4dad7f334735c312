using System.Collections.Concurrent;
using System.Linq.Expressions;

namespace Engine;

/// <summary>Sets numbers of components by name, as often as clips do it.</summary>
static class AnimatedField
{
    static readonly ConcurrentDictionary<(Type, string), Action<Component, float>> Known = new();

    /// <summary>A name that the component doesn't have is logged once and ignored from then on.</summary>
    public static void Set(Component component, string field, float value) =>
        Known.GetOrAdd((component.GetType(), field), Make)(component, value);

    static Action<Component, float> Make((Type Component, string Name) field)
    {
        var component = Expression.Parameter(typeof(Component));
        var value = Expression.Parameter(typeof(float));
        try
        {
            var member = Expression.PropertyOrField(Expression.Convert(component, field.Component), field.Name);
            Expression converted = member.Type == typeof(bool)
                ? Expression.GreaterThan(value, Expression.Constant(0.5f))
                : Expression.Convert(value, member.Type);
            return Expression.Lambda<Action<Component, float>>(Expression.Assign(member, converted), component, value).Compile();
        }
        catch (Exception error) when (error is ArgumentException or InvalidOperationException)
        {
            Log.Error($"No clip can change {field.Component.Name}.{field.Name}", error);
            return static (_, _) => { };
        }
    }
}
