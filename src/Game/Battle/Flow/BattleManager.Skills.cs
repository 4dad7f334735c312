using Game.UI;

namespace Game.Battle;

/// <content>The skills that the player chose last, and those that he chooses most.</content>
public sealed partial class BattleManager
{
    const int MaxCommonUsedPetSkills = 5, SkillKinds = 4;

    readonly Dictionary<string, PetSkillInfo> _commonSkills = [];
    readonly Dictionary<string, int[]> _lastSkills = [];
    readonly Dictionary<string, Skill> _currentSkills = [];

    /// <summary>The latest first; null for a pet that has used none yet.</summary>
    public List<int>? GetCommonUsedPetSkillList(string petId)
    {
        if (!_commonSkills.TryGetValue(petId, out var known) && PetSkillHelper.ReadPetSkillInfo(petId) is { } stored)
            _commonSkills[petId] = known = stored;
        return known?.skills;
    }

    public void AddCommonUsedPetSkill(string petId, int skillId)
    {
        if (GetCommonUsedPetSkillList(petId) is not { } skills)
            _commonSkills[petId] = new PetSkillInfo { skills = [skillId] };
        else
        {
            skills.Remove(skillId);
            skills.Insert(0, skillId);
            if (skills.Count > MaxCommonUsedPetSkills)
                skills.RemoveRange(MaxCommonUsedPetSkills, skills.Count - MaxCommonUsedPetSkills);
        }
    }

    /// <summary>Keeps them for the next time that the game is played.</summary>
    public void UpdateCommonUsedPetSkill()
    {
        foreach (var (pet, skills) in _commonSkills)
            PetSkillHelper.WritePetSkillInfo(pet, skills);
    }

    /// <summary>The pet is to use this skill in the next round.</summary>
    public void UpdatePetCurrentSkill(string petId, Skill skill) => _currentSkills[petId] = skill;

    /// <summary>The round begins: what was chosen for it is what was used last.</summary>
    public void UpdateLastSkills()
    {
        foreach (var (pet, skill) in _currentSkills)
        {
            // Attacking and defending have buttons of their own.
            if (AppUtils.IsNormalAttackSkill(skill.id) || AppUtils.IsDefendSkill(skill.id))
                continue;
            UpdatePetLastSkills(pet, skill.id, skill.clientSelectType);
            AddCommonUsedPetSkill(pet, skill.id);
        }
        _currentSkills.Clear();
    }

    /// <param name="type">The skill's kind, from 0 to 3.</param>
    public void UpdatePetLastSkills(string petId, int skillId, int type)
    {
        if (type is < 0 or >= SkillKinds)
            return;
        if (!_lastSkills.TryGetValue(petId, out var skills))
            _lastSkills[petId] = skills = new int[SkillKinds];
        skills[type] = skillId;
    }

    /// <summary>By their kind; 0 where the pet has used none.</summary>
    public int[]? GetPetLastSkills(string petId) => _lastSkills.GetValueOrDefault(petId);
}
