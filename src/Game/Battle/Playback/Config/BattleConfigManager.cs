namespace Game.Battle;

/// <summary>Knows how every kind of pet uses its skills. A file is read when the first of its kind fights.</summary>
public sealed class BattleConfigManager
{
    readonly Dictionary<string, Dictionary<int, SkillConfigInfo>> _configs = [];

    public static BattleConfigManager Instance => Lifetime.Get<BattleConfigManager>();

    /// <param name="petId">A species; those of the same look and size share a file.</param>
    /// <param name="skillID">A skill, or minus a category of skills that look alike.</param>
    public SkillConfigInfo? getSkillConfigInfo(int petId, int skillID)
    {
        if (DataCache.getDtoByCls<Pet>(petId) is not { } pet)
            return null;
        var key = $"{pet.style}_{pet.population}";
        if (!_configs.TryGetValue(key, out var skills))
            _configs.Add(key, skills = ResourceLoader.Load<TextAsset>($"ConfigFiles/BattleConfig/{key}.xml") is { } file
                ? SkillConfigReader.Read(key, file.Text)
                : []);
        return skills.GetValueOrDefault(skillID);
    }
}
