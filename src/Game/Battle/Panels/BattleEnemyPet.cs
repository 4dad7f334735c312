using System.Numerics;
using Game.UI;

namespace Game.Battle;

/// <summary>One of the enemies: his name, how he strikes, his health and his states. A tap on it counts as one on him.</summary>
public sealed class BattleEnemyPet : Component
{
    const float FullWidth = 148, BarHeight = 22, Low = 0.3f;

    [FromFile] public Sprite Ground;
    [FromFile] public Label nameLabel;
    [FromFile] public Sprite typeSprite;
    [FromFile] public Sprite hpBar;
    [FromFile] public BuffIcons buffs;

    public MonsterController? Unit { get; private set; }

    public void Show(MonsterController unit)
    {
        Unit = unit;
        Node.Active = true;
        typeSprite.SpriteName = BattleEnemyPetPanel.GetPetTypeSpriteName(unit);
        var grade = " " + AppUtils.LevelOf(unit.GetGrade());
        hpBar.Node.Active = !unit.IsDead();
        if (unit.IsDead())
        {
            nameLabel.Text = unit.GetPetName() + grade;
            buffs.Show([]);
            return;
        }
        nameLabel.Text = Texts.createColorText(unit.GetPetName(), ColourOf(unit)) + Texts.createColorText(grade, "FFFFFF");
        var health = (float)((double)unit.GetHP() / unit.GetMaxHP());
        hpBar.Node.LocalScale = new Vector3(FullWidth * health, BarHeight, 1);
        hpBar.SpriteName = health < Low ? "fill_enemy_low" : "fill_enemy";
        // The last round of a state is the one in which it counts 0.
        buffs.Show(unit.buffStateMaps.Values.Where(static state => state.round >= 0));
    }

    void OnClick()
    {
        if (Unit.IsAlive())
            BattleController.Current?.Orders.TakeTapOnCard(Unit);
    }

    static string ColourOf(MonsterController unit) =>
        unit.monsterData.pet is not { } pet ? "FFFFFF"
        : pet.variety != Pet.VarietyType_Ghost ? AppUtils.GetColorByCultivation(unit.monsterData.cultivationId)
        : AppUtils.GetColorByPetQuality(pet);
}
