using System.Globalization;

namespace ContentBuilder.Land;

/// <summary>Every file in maps becomes a scene of the same name. Scenes that share its land have files of their own about who is there.</summary>
class MapKind : IContentKind
{
    public IEnumerable<ContentJob> Jobs(ContentFolders folders)
    {
        var root = Path.Combine(folders.Sources, "maps");
        if (!Directory.Exists(root))
            return [];
        string[] tables = [.. MapInfo.Tables(folders.Sources)];
        return Directory.EnumerateFiles(root, "*.json").Select(file =>
        {
            var name = Path.GetFileNameWithoutExtension(file);
            var ground = $"ArtResources/Land/{name}/ground";
            var scene = folders.Resource("Scenes/" + name, ".glb");
            var picture = folders.Resource(ground, ".dds");
            var data = folders.Resource($"ConfigFiles/MapData/{name}_data.json", ".txt");
            var info = folders.Resource($"ConfigFiles/MapData/{name}_info.json", ".txt");
            return new ContentJob([scene, picture, data, info], [file, .. tables], "", () =>
            {
                var map = MapFile.Read(file);
                MapData.Write(data, name, map);
                var things = Placed.All(map);
                var terrain = new Terrain(map, [.. things.SelectMany(static thing => thing.Footprints)]);
                MapInfo.Write(info, name, map, terrain, tables);
                GroundMap.Write(picture, terrain);
                new MapScene(map, terrain, things).Save(scene, ground);
            });
        }).Concat(MapInfo.Guests(tables).Select(guest =>
        {
            var name = guest.Scene.ToString(CultureInfo.InvariantCulture);
            var file = Path.Combine(root, guest.Land.ToString(CultureInfo.InvariantCulture) + ".json");
            var data = folders.Resource($"ConfigFiles/MapData/{name}_data.json", ".txt");
            var info = folders.Resource($"ConfigFiles/MapData/{name}_info.json", ".txt");
            return new ContentJob([data, info], [file, .. tables], "", () =>
            {
                var map = MapFile.Read(file) with { People = [] };
                MapData.Write(data, name, map);
                MapInfo.Write(info, name, map, new Terrain(map, []), tables);
            });
        }));
    }
}
