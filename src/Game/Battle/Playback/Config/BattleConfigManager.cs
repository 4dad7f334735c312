using Game.Assets;

namespace Game.Battle;

/// <summary>Knows how every kind of pet uses its skills. A file is read when the first of its kind fights.</summary>
public sealed class BattleConfigManager
{
    readonly Dictionary<string, Dictionary<int, SkillConfigInfo>> _configs = [];

    /// <summary>What developers have made of some files; it takes their place until the game ends.</summary>
    readonly Dictionary<string, string> _edited = [];

    public static BattleConfigManager Instance => Lifetime.Get<BattleConfigManager>();

    /// <summary>Names the file of a species; those of the same look and size share one.</summary>
    public static string KeyOf(Pet pet) => $"{pet.style}_{pet.population}";

    /// <param name="petId">A species.</param>
    /// <param name="skillID">A skill, or minus a category of skills that look alike.</param>
    public SkillConfigInfo? getSkillConfigInfo(int petId, int skillID) =>
        DataCache.getDtoByCls<Pet>(petId) is { } pet ? SkillsOf(KeyOf(pet)).GetValueOrDefault(skillID) : null;

    /// <summary>Leaves a species without this skill from now on. Nothing in this client takes any away.</summary>
    public void RemoveSkillInfo(int petId, int skillID)
    {
        if (DataCache.getDtoByCls<Pet>(petId) is { } pet)
            SkillsOf(KeyOf(pet)).Remove(skillID);
    }

    /// <returns>Null when there is no such file.</returns>
    public string? TextOf(string key)
    {
        var path = $"ConfigFiles/BattleConfig/{key}.xml";
        if (_edited.TryGetValue(key, out var edited))
            return edited;
        if (!ResourceLoader.IsAssetExist(path) || ResourceLoader.Load<TextAsset>(path) is not { } file)
            return null;
        // So that the next look at it finds what has changed meanwhile.
        Resources.Unload(file);
        return file.Text;
    }

    public void Take(string key, string text)
    {
        _edited[key] = text;
        _configs.Remove(key);
    }

    Dictionary<int, SkillConfigInfo> SkillsOf(string key)
    {
        if (!DeveloperSwitches.SkillConfigMode && _configs.TryGetValue(key, out var known))
            return known;
        var skills = TextOf(key) is { } text ? SkillConfigReader.Read(key, text) : [];
        // A file that isn't there yet may still be downloaded, and who makes skills wants to see each change at once.
        if (skills.Count > 0)
            _configs[key] = skills;
        return skills;
    }
}
