using System.Reflection;
using System.Security.Cryptography;
using Protocol.Data;

namespace PracticeServer;

/// <summary>
/// The static tables. A file holds the rows of one class and is named like it; rows of a derived class, such as Equipment,
/// belong to the table that their base has.
/// </summary>
public sealed class Tables
{
    static readonly Dictionary<string, Type> RowClasses = typeof(DataList).Assembly.GetTypes()
        .Where(type => type.IsDefined(typeof(MessageAttribute)) && type.Namespace != typeof(ProtobufUtilsNet).Namespace)
        .ToDictionary(type => type.Name);

    /// <summary>Clients have no request for these.</summary>
    static readonly Type[] OwnClasses = [typeof(SceneWeatherPercent)];

    readonly Dictionary<Type, Dictionary<int, object>> _rows = DataCacheMap.services().Keys.Concat(OwnClasses).ToDictionary(type => type, _ => new Dictionary<int, object>());

    Tables(string folder)
    {
        // Each game that starts waits for them, so they are read side by side.
        var files = Directory.EnumerateFiles(folder, "*.json").Order(StringComparer.Ordinal).Select(file => (Name: file, Rows: Task.Run(() => Read(file)))).ToList();
        foreach (var (name, rows) in files)
            Add(name, rows.GetAwaiter().GetResult());
        foreach (var dungeon in All<Copy>())
        {
            dungeon.easyItemIdShowcase = ThingsOf(dungeon.easyFallGroupId);
            dungeon.hardItemIdShowcase = ThingsOf(dungeon.hardFallGroupId);
            dungeon.hellItemIdShowcase = ThingsOf(dungeon.hellFallGroupId);
        }
        _rows[typeof(DataListVersion)] = Versions();
    }

    /// <summary>The sample tables that come with the program.</summary>
    public static Tables Sample => field ??= Load(Path.Combine(AppContext.BaseDirectory, "tables"));

    public static Tables Load(string folder) => new(folder);

    /// <summary>The classes whose tables clients load, in loading order.</summary>
    public IEnumerable<Type> Classes => _rows.Keys.Except(OwnClasses);

    /// <summary>The row of that id; null when there is none or it is of another class.</summary>
    public T? Find<T>(int id) where T : class => Find(typeof(T), id) as T;

    public object? Find(Type type, int id) => TableOf(type) is { } table ? _rows[table].GetValueOrDefault(id) : null;

    /// <summary>All rows of a class and of those derived from it.</summary>
    public IEnumerable<T> All<T>() where T : class => TableOf(typeof(T)) is { } table ? _rows[table].Values.OfType<T>() : [];

    public IEnumerable<object> All(Type table) => _rows[table].Values;

    /// <summary>The class whose table holds rows of this one; null when they have none.</summary>
    public Type? TableOf(Type? type)
    {
        while (type is not null && !_rows.ContainsKey(type))
            type = type.BaseType;
        return type;
    }

    /// <summary>A number of the game's rules.</summary>
    public int Setting(int id) => int.Parse(Find<StaticConfig>(id)!.value, CultureInfo.InvariantCulture);

    /// <summary>What lies in a package.</summary>
    public List<ItemDto> ItemsOf(int itemConfig) => Find<ItemConfig>(itemConfig) is { } package
        ? [.. package.itemId.Zip(package.itemCount, static (item, count) => new ItemDto { itemId = item, itemCount = count })]
        : [];

    /// <summary>Writes what a client brings along, so that its first login need not ask for it.</summary>
    public void Pack(string file)
    {
        Directory.CreateDirectory(Path.GetDirectoryName(Path.GetFullPath(file))!);
        // Several builds may write it at once, each the same.
        var temporary = $"{file}.{Environment.ProcessId}.tmp";
        using (var package = File.Create(temporary))
            TablePackage.Write(package, [.. Classes.Select(table => (table.FullName!, BlockOf(table)))]);
        File.Move(temporary, file, overwrite: true);
    }

    /// <summary>What can lie under the cards of a group, for the window that promises it.</summary>
    List<int> ThingsOf(int fallGroup) =>
        [.. (Find<FallGroup>(fallGroup)?.fallItemId ?? []).SelectMany(list => Find<FallItem>(list)?.itemId ?? []).Where(item => Find<RealItem>(item) is not null).Distinct()];

    (Type Table, IEnumerable<object> Rows) Read(string file)
    {
        var name = Path.GetFileNameWithoutExtension(file);
        return RowClasses.TryGetValue(name, out var type) && TableOf(type) is { } table
            ? (table, TableFile.Read(file, type))
            : throw new InvalidDataException($"{file}: no table holds rows of {name}");
    }

    void Add(string file, (Type Table, IEnumerable<object> Rows) read)
    {
        foreach (var row in read.Rows)
            if (!_rows[read.Table].TryAdd(Id(row), row))
                throw new InvalidDataException($"{file}: {read.Table.Name} has two rows {Id(row)}");
    }

    static int Id(object row) => (int)row.GetType().GetField("id")!.GetValue(row)!;

    byte[] BlockOf(Type table) => ProtobufUtilsNet.packIntoData(new DataList { items = [.. All(table)] })!;

    /// <summary>A table's version is made of its rows, so that clients load it again when one has changed.</summary>
    Dictionary<int, object> Versions()
    {
        var services = DataCacheMap.services();
        return Classes.Where(static table => table != typeof(DataListVersion)).Select((table, index) => new DataListVersion
        {
            id = index + 1,
            type = table.Name,
            ver = Convert.ToHexStringLower(SHA256.HashData(BlockOf(table)), 0, 6),
            service = services[table]().action,
        }).ToDictionary(version => version.id, object (version) => version);
    }
}
