using Game.Assets;

namespace Game.World;

/// <summary>Reads the two files that every map has beside its scene.</summary>
public sealed class MapLoader
{
    public const string TYPE_DATA = "_data", TYPE_INFO = "_info";

    public static MapLoader Instance => Lifetime.Get<MapLoader>();

    public static string PathOf(string mapId, string type) => $"ConfigFiles/MapData/{mapId}{type}.json";

    /// <param name="mapId">A map's number or, for battles, its name.</param>
    /// <returns>Null, and a line in the log, when there is no such file or it is malformed.</returns>
    public MapDataInfo? loadData(string mapId) => Load<MapDataInfo>(mapId, TYPE_DATA);

    /// <inheritdoc cref="loadData"/>
    public MapInfo? loadInfo(string mapId) => Load<MapInfo>(mapId, TYPE_INFO);

    static T? Load<T>(string mapId, string type) where T : class, new()
    {
        var path = PathOf(mapId, type);
        if (!ResourceLoader.IsAssetExist(path))
        {
            Log.Error($"No map file {path}");
            return null;
        }
        try
        {
            return Utility.GetJsonFile(ResourceLoader.Load<TextAsset>(path)?.Bytes, isUncompress: false) is { } json ? MapJson.Read<T>(json) : null;
        }
        catch (InvalidDataException error)
        {
            Log.Error($"{path} is malformed", error);
            return null;
        }
    }
}
