using System.Globalization;

namespace ContentBuilder.Land;

/// <summary>Every file in maps becomes a scene of the same name. Scenes that share its land have files of their own about who is there.</summary>
class MapKind(People people) : IContentKind
{
    public IEnumerable<ContentJob> Jobs(ContentFolders folders)
    {
        var faces = FaceCells.Names(folders);
        var folk = $"{people.Fingerprint} {string.Join(' ', faces)}";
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
            return new ContentJob([scene, picture, data, info], [file, .. tables], folk, () =>
            {
                var map = MapFile.Read(file);
                MapData.Write(data, name, map);
                var things = Placed.All(map);
                var terrain = new Terrain(map, [.. things.SelectMany(static thing => thing.Footprints)]);
                Placed.CheckHomes(things, things, terrain);
                MapInfo.Write(info, name, map, terrain, tables);
                GroundMap.Write(picture, terrain);
                new MapScene(map, terrain, things, Make).Save(scene, ground);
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
        })).Concat(Landmarks());

        Model Make(string name, Random dice) => people.Make(name, dice, faces);

        static IEnumerable<string> FilesIn(string folder) => Directory.Exists(folder) ? Directory.EnumerateFiles(folder, "*.json") : [];

        // Several scenes may share a land; each has what it is named after, and who lives there, in a file of its own.
        IEnumerable<ContentJob> Landmarks() =>
            from file in FilesIn(Path.Combine(root, "landmarks"))
            let name = Path.GetFileNameWithoutExtension(file)
            let shared = MapInfo.Guests(tables).FirstOrDefault(guest => guest.Scene == MapFile.IdOf(name)).Land
            let land = Path.Combine(root, (shared > 0 ? shared.ToString(CultureInfo.InvariantCulture) : name) + ".json")
            let output = folders.Resource($"ArtResources/Land/{name}/landmark", ".glb")
            select new ContentJob([output], [file, land, .. tables], folk, () =>
            {
                var whole = MapFile.Read(land);
                var map = whole with { Root = "Landmark", Things = MapFile.Read(file).Things };
                var (things, terrain) = (Placed.All(map), new Terrain(map, []));
                Placed.CheckHomes(things, [.. Placed.All(whole), .. things], terrain);
                new MapScene(map, terrain, things, Make).SaveThings(output);
            });
    }
}

/// <summary>The people whom maps can place, as their recipes make them.</summary>
/// <param name="Fingerprint">Changes with whatever they look like.</param>
/// <param name="Make">By the name of their kind, with dice for what differs, and the names of all faces.</param>
record People(string Fingerprint, Func<string, Random, string[], Model> Make);
