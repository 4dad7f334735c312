namespace Game.Battle;

/// <summary>The enemies, with their health and buffs.</summary>
public sealed class BattleEnemyPetPanel : Component
{
    public void setData(List<MonsterController> monsterList) => throw new NotImplementedException();

    public void setEnemyNameLv(ContingentDto contingent) => throw new NotImplementedException();

    public void UpdatePetStatus(MonsterController monster) => throw new NotImplementedException();

    public void setPetDie(MonsterController monster) => throw new NotImplementedException();

    public void HidePetBuff(MonsterController monster) => throw new NotImplementedException();
}
