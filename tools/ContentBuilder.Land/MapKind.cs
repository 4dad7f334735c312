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
        })).Concat(Landmarks(folders, Path.Combine(root, "landmarks")));
    }

    /// <summary>Several scenes may share a land; each has what it is named after in a file of its own.</summary>
    static IEnumerable<ContentJob> Landmarks(ContentFolders folders, string root) =>
        from file in Directory.Exists(root) ? Directory.EnumerateFiles(root, "*.json") : []
        let output = folders.Resource($"ArtResources/Land/{Path.GetFileNameWithoutExtension(file)}/landmark", ".glb")
        select new ContentJob([output], [file], "", () =>
        {
            var map = MapFile.Read(file) with { Root = "Landmark" };
            new MapScene(map, new Terrain(map, []), Placed.All(map)).SaveThings(output);
        });
}
