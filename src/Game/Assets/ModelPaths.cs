namespace Game.Assets;

/// <summary>Where the models of heroes, people and pets are.</summary>
public static class ModelPaths
{
    const string Characters = "ArtResources/Prefabs/Model/Character/", Chief = ".chief";

    /// <summary>The model that a style of a table means; what follows "@" only tells its look.</summary>
    public static string GetCharacterPrefabPath(string? style) => style?.Split('@')[0] switch
    {
        null or "" => GetDefaultPrefabPath(),
        var gate when gate.Contains("Teleport") => GetGatePrefabPath(gate),
        var other => GetCharacterPrefabPathWithoutDefault(other)!,
    };

    /// <summary>The same for a plain style, of which only those that tables have are gates.</summary>
    /// <returns>Null without a style.</returns>
    public static string? GetCharacterPrefabPathWithoutDefault(string? style) => style switch
    {
        null or "" => null,
        "Teleport" or "Teleport2" => GetGatePrefabPath(style),
        "boy" => GetHeroPrefabPath(QVPlayerDto.Gender_Male),
        "girl" => GetHeroPrefabPath(QVPlayerDto.Gender_Female),
        var person when person.Contains("common") || person.Contains("collect") => Characters + "NPC/Common/" + person,
        var person when person.Contains("plot") => Characters + "NPC/Plot/" + person,
        var pet => GetPetPrefabPath(pet),
    };

    public static string GetPetPrefabPath(string stype) => $"{Characters}Pet/{(stype.Contains("pet") ? "" : "pet_")}{stype}";

    public static string GetDefaultPrefabPath() => Characters + "Pet/pet_12";

    public static string GetHeroPrefabPath(int gender) => "ArtResources/Prefabs/Model/Character/Hero/"
        + (gender == QVPlayerDto.Gender_Male ? "Boy/Skeleton/boy_bip_01" : "Girl/Skeleton/girl_bip_01");

    /// <summary>The model of somebody who is one of many. In the light painting he has fewer corners, or a full scene would falter.</summary>
    public static string ForCrowd(string path) =>
        GameLoop.Current.Get<DrawSystem>().Painting == Painting.Light && Resources.Exists(path + ".crowd") ? path + ".crowd" : path;

    /// <summary>The model of somebody who is looked at from close by, which has more corners where there is one.</summary>
    public static string ForPortrait(string path) => Resources.Exists(path + ".near") ? path + ".near" : path;

    /// <summary>The model or the portrait of a pet that leads others of its species: it has a coat of its own where there is one.</summary>
    public static string ForChief(string path) => Resources.Exists(path + Chief) ? path + Chief : path;

    /// <summary>Whether a part belongs to such a model, which keeps its own look.</summary>
    public static bool IsOfChief(string part) => part.EndsWith(Chief, StringComparison.Ordinal);

    static string GetGatePrefabPath(string style) => Characters + "NPC/Other/" + style;
}
