namespace Game.Battle;

/// <summary>Which AI each pet follows in this battle, and the skills that the player chose last.</summary>
public sealed partial class BattleManager
{
    public void SetupBattleLineupData(List<LineupPetDto>? lineupFirst, List<LineupPetDto>? lineupBench) => throw new NotImplementedException();

    public void ClearBattleLineupData() => throw new NotImplementedException();

    public int GetPetAiByPetId(string petId) => throw new NotImplementedException();

    public void SetAIOriginalStringForBattle(string text) => throw new NotImplementedException();

    public void SetAIOriginalStringForPetTeam(string text) => throw new NotImplementedException();

    public void ClearAIOriginalStringForPetTeam() => throw new NotImplementedException();

    public void RequestBattlePetAi(string gameVideoId, string requestString) => throw new NotImplementedException();

    public void RequestTeamPetAi(string requestString) => throw new NotImplementedException();

    public List<int> GetCommonUsedPetSkillList(string petId) => throw new NotImplementedException();

    public void AddCommonUsedPetSkill(string petId, int skillId) => throw new NotImplementedException();

    public bool HasCommonUsedPetSkill(string petId) => throw new NotImplementedException();

    public void UpdateCommonUsedPetSkill() => throw new NotImplementedException();

    public void UpdatePetCurrentSkill(string petId, Skill skill) => throw new NotImplementedException();

    public void UpdateLastSkills() => throw new NotImplementedException();

    public void UpdatePetLastSkills(string petId, int skillId, int type) => throw new NotImplementedException();

    public int[]? GetPetLastSkills(string petId) => throw new NotImplementedException();

    public int GetPetLastSkill(string petId, int type) => throw new NotImplementedException();

    public static List<LineupPetDto>? CopyLineupPetDtoFrom(List<LineupPetDto>? lineup) => throw new NotImplementedException();
}
