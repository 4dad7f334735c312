using Game.UI;

namespace Game.Battle;

/// <summary>The enemies, with their health and states; against another player also his name.</summary>
public sealed class BattleEnemyPetPanel : Component
{
    const float NameDistance = 34;

    List<MonsterController> _monsterList = [];

    [FromFile] public List<BattleEnemyPet> enemyPets;

    /// <summary>Whose pets they are.</summary>
    [FromFile] public SceneObject pvpNameGroup;
    [FromFile] public Label enenyNamelbl;
    [FromFile] public Label enemyLvlbl;

    /// <summary>The badge for one that strikes with its body or by magic; another one for the fallen.</summary>
    public static string GetPetTypeSpriteName(MonsterController monster) =>
        (monster.monsterData.pet is { type: not Pet.PetType_Phy } ? "type_fa" : "type_wu") + (monster.IsDead() ? "_f" : "_t");

    /// <summary>Takes those who stand in the field now.</summary>
    public void setData(List<MonsterController> monsterList)
    {
        _monsterList = monsterList;
        for (var i = 0; i < enemyPets.Count; i++)
            if (i < monsterList.Count)
                enemyPets[i].Show(monsterList[i]);
            else
                enemyPets[i].Node.Active = false;
        // There may be fewer than there is room for.
        var last = enemyPets[Math.Clamp(monsterList.Count, 1, enemyPets.Count) - 1].Node;
        pvpNameGroup.LocalPosition = pvpNameGroup.LocalPosition with { Y = last.LocalPosition.Y - NameDistance };
    }

    public void setEnemyNameLv(ContingentDto contingent)
    {
        pvpNameGroup.Active = true;
        enenyNamelbl.Text = contingent.nickname;
        enemyLvlbl.Text = AppUtils.LevelOf(contingent.grade);
    }

    public void UpdatePetStatus(MonsterController monster)
    {
        if (monster.side != MonsterController.MonsterSide.Player)
            setData(_monsterList);
    }

    public void setPetDie(PetController monster)
    {
        foreach (var entry in enemyPets)
            if (entry.Node.Active && entry.Unit is { } unit && unit.IsAlive() && unit.IsDead())
                entry.Show(unit);
    }

    /// <summary>Takes the states away that have ended.</summary>
    public void HidePetBuff(MonsterController monster)
    {
        if (enemyPets.Find(entry => entry.Unit == monster && entry.Node.Active) is not { } entry || monster.IsDead())
            return;
        foreach (var ended in monster.buffStateMaps.Values.Where(static state => state.round == -1).Select(static state => state.buffId).ToList())
            monster.RemoveBuff(ended);
        entry.Show(monster);
    }
}
