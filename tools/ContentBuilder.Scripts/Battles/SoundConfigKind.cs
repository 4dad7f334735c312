using System.Text.Json.Nodes;
using System.Text.RegularExpressions;

namespace ContentBuilder.Battles;

/// <summary>
/// Completes the list of the sounds that belong to clips and effects: each pet has a cry and is hurt like others of its size,
/// and each skill sounds like the element that it is cast with. What the list has itself stays as it is.
/// </summary>
partial class SoundConfigKind : IContentKind
{
    public const string FileName = "SoundConfigFile.json";

    const string Folder = "ConfigFiles", Effects = "ArtResources/Prefabs/Effect/Skill";

    static readonly Dictionary<string, string> Blows = new()
    {
        ["ink"] = "hit",
        ["fire"] = "flames",
        ["thunder"] = "burst",
        ["water"] = "splash",
        ["jade"] = "blessing",
    };

    public IEnumerable<ContentJob> Jobs(ContentFolders folders)
    {
        var resources = Path.Combine(folders.Sources, "Resources");
        var (list, pets, effects) = (Path.Combine(resources, Folder, FileName), Path.Combine(folders.Sources, "tables", "Pet.json"), Path.Combine(resources, Effects));
        if (!File.Exists(list) || !File.Exists(pets) || !Directory.Exists(effects))
            return [];
        string[] casts = [.. Directory.EnumerateFiles(effects, "skill_*_cast.xml").Order(StringComparer.Ordinal)];
        var file = folders.Resource($"{Folder}/{FileName}", "");
        return [new ContentJob([file], [list, pets, .. casts], "", () => File.WriteAllText(file, Complete(SourceFile.Json<JsonObject>(list), SourceFile.Json<PetBody[]>(pets),
            casts.Select(static cast => (Path.GetFileNameWithoutExtension(cast)[..^"_cast".Length], File.ReadAllText(cast))))))];
    }

    /// <param name="casts">The names of the skills' effects, and the files that show how they are cast.</param>
    static string Complete(JsonObject all, PetBody[] pets, IEnumerable<(string Skill, string File)> casts)
    {
        var (models, effects) = (all["modelSounds"]!.AsObject(), all["effectSounds"]!.AsObject());
        foreach (var pet in pets)
        {
            var (cry, pain) = ($"sound_pet/{pet.Style}", $"sound_pet/hurt_{pet.Population}");
            models.TryAdd($"pet_{pet.Style}", new JsonObject
            {
                ["animationSoundDic"] = new JsonObject { ["attack_01"] = Sounds(cry), ["attack_02"] = Sounds(cry), ["win"] = Sounds(cry), ["hit"] = Sounds(pain), ["die"] = Sounds(pain) },
            });
        }
        foreach (var (skill, file) in casts)
            if (Element().Match(file) is { Success: true, Value: var element } && Blows.TryGetValue(element, out var blow))
            {
                effects.TryAdd(skill + "_cast", new JsonObject { ["audioInfoList"] = Sounds("sound_effect/cast_" + element) });
                effects.TryAdd(skill + "_hit", new JsonObject { ["audioInfoList"] = Sounds("sound_effect/" + blow) });
            }
        return all.ToJsonString();
    }

    static JsonArray Sounds(string name) => [new JsonObject { ["audioName"] = name }];

    [GeneratedRegex("(?<=/cast_)[a-z]+")]
    private static partial Regex Element();
}
