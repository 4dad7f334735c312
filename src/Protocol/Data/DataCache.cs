using System.Globalization;
using com.zevazozadu.qv.proto;

namespace com.zevazozadu.qv.modules;

/// <summary>
/// The static tables. Each is kept under the class that it was requested for, never under a class derived from it, and is
/// parsed when it is first asked for. Only the game thread may use it.
/// </summary>
public static class DataCache
{
    sealed record Table(Dictionary<int, object> ById, List<object> Rows);

    static Dictionary<Type, Table>? _tables;
    static Dictionary<Type, byte[]> _pending = [];

    static readonly HashSet<int> LoadedScenes = [];
    static readonly HashSet<string> LoadedSceneDependencies = [];

    /// <summary>Takes the tables of a login by the full names of their classes, in place of all earlier ones.</summary>
    public static void setup(Dictionary<string, DataList> datas)
    {
        (_tables, _pending) = ([], []);
        foreach (var (type, list) in ByClass(datas))
            Add(type, list);
    }

    /// <summary>Takes the tables that are still bytes.</summary>
    public static void setup2(Dictionary<string, byte[]> datas) => _pending = ByClass(datas).ToDictionary();

    public static T? getDtoByCls<T>(int key) where T : class => (T?)Find(typeof(T))?.ById.GetValueOrDefault(key);

    /// <summary>Finds a row by an id that a table holds as text: 37, '37' and 37.0 are the same row.</summary>
    public static T? getDtoByCls<T>(string? key) where T : class
    {
        key = key?.Replace("'", "") ?? "";
        if (key.EndsWith(".0", StringComparison.Ordinal))
            key = key[..key.IndexOf('.')];
        return int.TryParse(key, NumberStyles.Integer, CultureInfo.InvariantCulture, out int id) ? getDtoByCls<T>(id) : null;
    }

    /// <summary>The rows in the server's order; null before the first login has loaded any table.</summary>
    public static List<T>? getArrayByCls<T>() where T : class => getArrayByClsWithoutSort<T>();

    public static List<T>? getArrayByClsWithoutSort<T>() where T : class =>
        _tables is null ? null : [.. Find(typeof(T))?.Rows.Cast<T>() ?? []];

    public static Dictionary<int, T>? getDicByCls<T>() where T : class =>
        Find(typeof(T))?.ById.ToDictionary(row => row.Key, row => (T)row.Value);

    public static bool IsSceneLoaded(int sceneId) => LoadedScenes.Contains(sceneId);

    public static void MarkSceneAsLoaded(int sceneId) => LoadedScenes.Add(sceneId);

    public static bool IsSceneDepenceLoaded(string sceneId) => LoadedSceneDependencies.Contains(sceneId);

    public static void MarkSceneAsDepenceLoaded(string sceneId) => LoadedSceneDependencies.Add(sceneId);

    public static void ResetSceneLoadedCache()
    {
        LoadedScenes.Clear();
        LoadedSceneDependencies.Clear();
    }

    static Table? Find(Type type)
    {
        if (_pending.Remove(type, out byte[]? bytes))
            if (ProtobufUtilsNet.parseTypedMessageFrom(bytes) is DataList list)
                Add(type, list);
            else
                ProtobufUtilsNet.Log(new InvalidDataException($"The table {type.Name} can't be read."));
        return _tables?.GetValueOrDefault(type);
    }

    static void Add(Type type, DataList list)
    {
        Dictionary<int, object> byId = new(list.items.Count);
        foreach (var row in list.items)
            if (row is IStaticRow { Id: var id })
                byId[id] = row;
        (_tables ??= [])[type] = new Table(byId, list.items);
    }

    /// <summary>Finds the classes by name; what names no table or holds nothing is left out.</summary>
    static IEnumerable<(Type, T)> ByClass<T>(Dictionary<string, T> datas)
    {
        foreach (var type in DataCacheMap.services().Keys)
            if (datas.TryGetValue(type.FullName!, out var data) && data is not null)
                yield return (type, data);
    }
}
