using System.Globalization;

namespace Game.Battle;

/// <summary>The skills that the player chooses most for a pet.</summary>
public sealed class PetSkillInfo
{
    public List<int> skills { get; init; } = [];
}

/// <summary>Keeps them on this machine, as "5,12,7".</summary>
public static class PetSkillHelper
{
    public static string GetKey(string petId) => "Pet_" + petId;

    /// <returns>False for an empty list, which leaves an older one as it is.</returns>
    public static bool WritePetSkillInfo(string petId, PetSkillInfo? skillInfo)
    {
        if (skillInfo is not { skills.Count: > 0 })
            return false;
        Preferences.Set(GetKey(petId), string.Join(',', skillInfo.skills.Select(static skill => skill.ToString(CultureInfo.InvariantCulture))));
        return true;
    }

    /// <returns>Null when there is nothing. What is no number is left out.</returns>
    public static PetSkillInfo? ReadPetSkillInfo(string petId)
    {
        if (!HasPetSkillInfo(petId))
            return null;
        var info = new PetSkillInfo();
        foreach (var part in Preferences.GetText(GetKey(petId)).Split(','))
            if (int.TryParse(part, NumberStyles.Integer, CultureInfo.InvariantCulture, out var skill))
                info.skills.Add(skill);
            else
                Log.Error("convert to int ... failed , the content is " + part);
        return info;
    }

    public static bool HasPetSkillInfo(string petId) => Preferences.Has(GetKey(petId));
}
