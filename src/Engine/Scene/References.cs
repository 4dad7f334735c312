/*
 * Repairs an object that was cloned field by field and so still points at whatever the original
 * pointed at. For each class, Plan picks the fields that need a change by their declared type and
 * emits a small method that passes each through the matching Of method or Drop; Rewire keeps that
 * method and runs it on the copy. Items within collections are judged by their actual value in
 * OfItem. Components are matched through their Copy field, so the copies of the whole tree have to
 * be noted there before the first Rewire.
 */
using System.Collections.Concurrent;
using System.Reflection;
using System.Reflection.Emit;

namespace Engine;

/// <summary>
/// A plain object that belongs to one component, such as one entry of its list of targets: it is copied with the
/// component, and its references are turned to the copies as well.
/// </summary>
public interface IComponentPart;

/// <summary>
/// After a copy: references to nodes and components of the original tree become references to their copies, lists
/// become lists of their own, subscribed handlers and running routines are dropped. Assets stay shared.
/// </summary>
static class References
{
    /// <summary>
    /// Null is kept too, for classes with nothing to change, so they are not searched again.
    /// </summary>
    static readonly ConcurrentDictionary<Type, Action<object>?> Plans = new();
    static readonly MethodInfo Clone = typeof(object).GetMethod("MemberwiseClone", BindingFlags.Instance | BindingFlags.NonPublic)!;
    static readonly Func<object, object> ShallowCopy = Clone.CreateDelegate<Func<object, object>>();

    public static void Rewire(object copy) => Plans.GetOrAdd(copy.GetType(), Plan)?.Invoke(copy);

    static Action<object>? Plan(Type owner)
    {
        // Without skipVisibility the emitted code could not touch private fields.
        var method = new DynamicMethod("Rewire" + owner.Name, null, [typeof(object)], typeof(References).Module, skipVisibility: true);
        var code = method.GetILGenerator();
        var any = false;
        // Walks up class by class because GetFields leaves out the private fields of base classes.
        // It stops before Component, whose own fields CopyTo resets.
        for (var type = owner; type is not null && type != typeof(Component) && type != typeof(object); type = type.BaseType)
            foreach (var field in type.GetFields(BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.DeclaredOnly))
            {
                if (ChangeOf(field.FieldType) is not { } change)
                    continue;
                any = true;
                // The copy is pushed twice: ldfld uses up one to read the old value, stfld needs
                // the other to write the new one.
                code.Emit(OpCodes.Ldarg_0);
                code.Emit(OpCodes.Ldarg_0);
                code.Emit(OpCodes.Ldfld, field);
                code.Emit(OpCodes.Call, change);
                code.Emit(OpCodes.Stfld, field);
            }
        code.Emit(OpCodes.Ret);
        return any ? method.CreateDelegate<Action<object>>() : null;
    }

    /// <summary>What turns a field's value into the one for the copy; null for values that are simply shared.</summary>
    static MethodInfo? ChangeOf(Type type)
    {
        if (type == typeof(SceneObject))
            return typeof(SceneObject).GetMethod(nameof(SceneObject.CopyOf), BindingFlags.Static | BindingFlags.NonPublic);
        // The declared type tells nothing here, so the choice is left to the value at run time.
        if (type == typeof(object))
            return Own(nameof(OfItem), type);
        // A kept handler or routine would still belong to the original and act on it.
        if (type.IsAssignableTo(typeof(Delegate)) || type == typeof(Routine))
            return Own(nameof(Drop), type);
        // An interface may well be implemented by a component, which only the value can show; a
        // value without a copy stays as it is.
        if (type.IsAssignableTo(typeof(Component)) || type.IsInterface && !type.IsGenericType)
            return Own(nameof(OfComponent), type);
        if (type.IsAssignableTo(typeof(IComponentPart)))
            return Own(nameof(OfPart), type);
        // Arrays of more dimensions fall through to null and stay shared.
        if (type is { IsArray: true } && type.GetArrayRank() == 1)
            return Own(nameof(OfArray), type.GetElementType()!);
        if (!type.IsGenericType)
            return null;
        var generic = type.GetGenericTypeDefinition();
        // Only these exact types match. A field declared as IList or as a class derived from List
        // stays shared.
        return generic == typeof(List<>) ? Own(nameof(OfList), type.GetGenericArguments())
            : generic == typeof(HashSet<>) ? Own(nameof(OfSet), type.GetGenericArguments())
            : generic == typeof(Queue<>) ? Own(nameof(OfQueue), type.GetGenericArguments())
            : generic == typeof(Stack<>) ? Own(nameof(OfStack), type.GetGenericArguments())
            : generic == typeof(Dictionary<,>) ? Own(nameof(OfDictionary), type.GetGenericArguments())
            : null;
    }

    static MethodInfo Own(string name, params Type[] types) =>
        typeof(References).GetMethod(name, BindingFlags.Static | BindingFlags.NonPublic)!.MakeGenericMethod(types);

    static T? Drop<T>(T _) where T : class => null;

    /// <summary>
    /// The pattern fails when Copy is null, so null and components outside the copied tree come
    /// back unchanged.
    /// </summary>
    static T OfComponent<T>(T value) where T : class => value is Component { Copy: T copy } ? copy : value;

    static T? OfPart<T>(T? value) where T : class
    {
        if (value is null)
            return null;
        // The clone is shallow, so its own fields need the same treatment, by its actual class. A
        // part that is held in two places becomes two copies.
        var copy = (T)ShallowCopy(value);
        Rewire(copy);
        return copy;
    }

    static T[]? OfArray<T>(T[]? values)
    {
        if (values is null)
            return null;
        var copy = (T[])values.Clone();
        // Clone has already copied plain values, so only references need a second look.
        if (!typeof(T).IsValueType)
            for (var i = 0; i < copy.Length; i++)
                copy[i] = OfItem(copy[i]);
        return copy;
    }

    static List<T>? OfList<T>(List<T>? values)
    {
        if (values is null)
            return null;
        var copy = new List<T>(values.Count);
        foreach (var value in values)
            copy.Add(OfItem(value));
        return copy;
    }

    /// <summary>
    /// Built anew rather than changed in place, since a copied node or component may hash
    /// differently from its original.
    /// </summary>
    static HashSet<T>? OfSet<T>(HashSet<T>? values) =>
        values is null ? null : new HashSet<T>(values.Select(OfItem), values.Comparer);

    static Queue<T>? OfQueue<T>(Queue<T>? values) => values is null ? null : new Queue<T>(values.Select(OfItem));

    /// <summary>
    /// A stack is walked from the top, so it is reversed before it is pushed again: 1, 2, 3 pushed
    /// reads as 3, 2, 1 and must go in as 1, 2, 3.
    /// </summary>
    static Stack<T>? OfStack<T>(Stack<T>? values) => values is null ? null : new Stack<T>(values.Reverse().Select(OfItem));

    static Dictionary<TKey, TValue>? OfDictionary<TKey, TValue>(Dictionary<TKey, TValue>? values) where TKey : notnull =>
        values?.ToDictionary(pair => OfItem(pair.Key), pair => OfItem(pair.Value), values.Comparer);

    /// <summary>
    /// A collection within a collection meets the last case and stays shared: a list of lists gets
    /// a new outer list with the same inner ones.
    /// </summary>
    static T OfItem<T>(T value) => value switch
    {
        SceneObject node => (T)(object)SceneObject.CopyOf(node)!,
        Component { Copy: T copy } => copy,
        IComponentPart part => (T)OfPart<object>(part)!,
        _ => value,
    };
}
