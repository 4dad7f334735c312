/*
 * Counts what the game keeps alive, all within the constructor. It starts from the static fields
 * of three assemblies and from what Lifetime.Find gives for their concrete classes with a public
 * parameterless constructor. Meet sorts out and counts each value, then puts it on a stack; Visit
 * takes it from there and hands its fields or items back to Meet. The stack stands in for
 * recursion, so long chains of objects can't exhaust the call stack. The finished census keeps
 * only numbers and texts.
 */
using System.Reflection;
using Engine;
using Game.Core;
using Game.Net;

namespace Benchmarks;

/// <summary>What can be reached from the game's static state at one moment: how many objects of each class, and how many listeners of each event.</summary>
sealed class Census
{
    /// <summary>
    /// Reflection doesn't show a base class's private fields on the derived type, so FieldsOf
    /// climbs the chain itself; DeclaredOnly then keeps inherited fields from coming twice.
    /// </summary>
    const BindingFlags Own = BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.DeclaredOnly;

    static readonly Assembly[] Homes = [typeof(GameLoop).Assembly, typeof(Lifetime).Assembly, typeof(Protocol.Gateway.ILink).Assembly];
    /// <summary>
    /// Shared by all censuses, so that a later one reuses the field lists and names instead of
    /// allocating them again.
    /// </summary>
    static readonly Dictionary<Type, FieldInfo[]> Fields = [];
    static readonly Dictionary<Type, string> Names = [];

    /// <summary>
    /// Compared by reference: two equal records are two objects, and no Equals of the game is run.
    /// </summary>
    HashSet<object> _seen = new(ReferenceEqualityComparer.Instance);
    Stack<object> _waiting = new();

    public Census()
    {
        var find = typeof(Lifetime).GetMethod(nameof(Lifetime.Find))!;
        foreach (var type in Homes.SelectMany(static home => home.GetTypes()).Where(static type => !type.ContainsGenericParameters))
        {
            // Constants are left out. Reading a static field may run the static initialiser of its
            // type.
            foreach (var field in type.GetFields(Own | BindingFlags.Static).Where(static field => !field.IsLiteral && HoldsObjects(field.FieldType)))
                Meet(field, null);
            if (type is { IsClass: true, IsAbstract: false } && type.GetConstructor(Type.EmptyTypes) is not null)
                Meet(find.MakeGenericMethod(type).Invoke(null, null));
        }
        // Comes to an end although objects refer to each other in circles, because Meet pushes an
        // object of a class only the first time.
        while (_waiting.TryPop(out var held))
            Visit(held);
        // Structs are walked through but not counted, so this equals the sum of Classes.
        Objects = _seen.Count;
        // It must not keep alive what it has counted, nor the room for it.
        (_seen, _waiting) = ([], []);
        Classes.TrimExcess();
        Listeners.TrimExcess();
    }

    public int Objects { get; }

    public Dictionary<string, int> Classes { get; } = [];

    public Dictionary<string, int> Listeners { get; } = [];

    /// <summary>Those who have taken hold of something and not let go.</summary>
    public List<string> Holders { get; } = [];

    /// <summary>What the client has asked for and not been answered.</summary>
    public List<string> Requests { get; } = [];

    /// <summary>
    /// Whether a value is worth looking into. An int[] is itself counted, but its items are
    /// skipped; pointers and by-ref-like types can't be handled as ordinary boxed objects.
    /// </summary>
    static bool HoldsObjects(Type type) => !type.IsPrimitive && !type.IsEnum && !type.IsPointer && !type.IsByRefLike && type != typeof(string) && type != typeof(decimal);

    void Visit(object held)
    {
        if (held is Array items)
        {
            if (HoldsObjects(items.GetType().GetElementType()!))
                foreach (var item in items)
                    Meet(item);
            return;
        }
        foreach (var field in FieldsOf(held.GetType()))
            Meet(field, held);
    }

    void Meet(FieldInfo field, object? holder)
    {
        var value = field.GetValue(holder);
        // An event declared without accessors has a private field of the same name, which tells it
        // from a plain delegate field. Two publishers with 3 and 2 listeners add up to 5 under one
        // name. The delegate then goes on to the other Meet, so its targets are reached too.
        if (value is Delegate listeners && Homes.Contains(field.DeclaringType!.Assembly) && field.DeclaringType.GetEvent(field.Name, Own | BindingFlags.Instance | BindingFlags.Static) is not null)
            Count(Listeners, string.Intern($"{field.DeclaringType.Name}.{field.Name}"), listeners.GetInvocationList().Length);
        Meet(value);
    }

    void Meet(object? value)
    {
        // The server and the one who plays lie outside, and so does what .NET holds for itself.
        if (value is null or string or MemberInfo or Assembly or Module or Thread or WeakReference || !HoldsObjects(value.GetType())
            || value.GetType() is var type && !Homes.Contains(type.Assembly) && type.Namespace?.StartsWith("System", StringComparison.Ordinal) != true)
            return;
        // A struct arrives in a new box each time, so its identity says nothing; it is pushed
        // without being counted, for the sake of the references inside.
        if (!type.IsValueType)
        {
            if (!_seen.Add(value))
                return;
            Count(Classes, Names.TryGetValue(type, out var name) ? name : Names[type] = NameOf(type), 1);
            if (value is Holds { IsHeld: true } holds)
                Holders.Add(holds.ToString());
            else if (value is ServiceRequestAction request)
                Requests.Add(request.ToString());
        }
        _waiting.Push(value);
    }

    static FieldInfo[] FieldsOf(Type type)
    {
        if (Fields.TryGetValue(type, out var known))
            return known;
        var fields = new List<FieldInfo>();
        for (var owner = type; owner is not null; owner = owner.BaseType)
            fields.AddRange(owner.GetFields(Own | BindingFlags.Instance).Where(static field => HoldsObjects(field.FieldType)));
        return Fields[type] = [.. fields];
    }

    /// <summary>
    /// Gives names such as Dictionary&lt;String, List&lt;Int32&gt;&gt; or Int32[][]. Namespaces are
    /// dropped, so classes with the same short name share one count.
    /// </summary>
    static string NameOf(Type type) => type.IsArray ? NameOf(type.GetElementType()!) + "[]"
        : type.IsGenericType ? $"{type.Name.Split('`')[0]}<{string.Join(", ", type.GetGenericArguments().Select(NameOf))}>" : type.Name;

    static void Count(Dictionary<string, int> counts, string name, int more) => counts[name] = counts.GetValueOrDefault(name) + more;
}
