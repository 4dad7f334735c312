/*
 * Lists a pet's battle values in a dialogue window. Open brings up the window and, if there is
 * one, hands the pet and its values to Show, which sorts them into four groups and writes them to
 * four labels. Captions and figures stand in separate labels but come from the same groups in the
 * same order, which keeps each figure level with its caption.
 */
using Game.UI;

namespace Game.Features.Pets;

/// <summary>Everything that the server reckons with when a pet fights, two values to a line.</summary>
public sealed class BattlePropertiesView : Component
{
    static readonly Screen<BattlePropertiesView> Window = new("Prefabs/Module/MainView/TabView/TabPetContent/PetProperty/BattleProperties");

    [FromFile] public Label petId;

    /// <summary>Captions and values of the left column, then those of the right one.</summary>
    [FromFile] public List<Label> columns;

    public static void Open(PetDto pet, BattlePropertiesDto battle) => Window.Open(LayerManager.Layer_Dialogue, givesRoom: true)?.Show(pet, battle);

    void Show(PetDto pet, BattlePropertiesDto battle)
    {
        petId.Text = "ID " + pet.id;
        (string Caption, long Value)[][] groups =
        [
            [
                ("血量", battle.hp), ("血量上限", battle.maxHp), ("法力", battle.mp), ("法力上限", battle.maxMp),
                ("武器攻击力", battle.weapon), ("物攻", battle.phyAttack), ("物防", battle.phyDefense), ("物暴击率", battle.phyCritRate),
                ("物命中率", battle.phyHitRate), ("物闪避率", battle.phyDodgeRate),
            ],
            [
                ("法攻", battle.magicAttack), ("法防", battle.magicDefense), ("法暴击率", battle.magicCritRate), ("法命中率", battle.magicHitRate),
                ("法闪避率", battle.magicDodgeRate), ("连击率", battle.batterRate),
            ],
            [
                ("治疗能力", battle.treatment), ("格挡率", battle.blockRate), ("招架率", battle.parryRate), ("行动速度", battle.actionSpeed),
                ("反击率", battle.squelchRate), ("反击加强", battle.squelchStrengthen), ("反震伤害百分比", battle.reoundPercent), ("吸血百分比", battle.absorbPercent),
            ],
            [
                ("冰抗性", battle.ice), ("冰伤害加深", battle.iceDeepen), ("冰防御力", battle.iceDefense), ("火抗性", battle.fire),
                ("火伤害加深", battle.fireDeepen), ("火防御力", battle.fireDefense), ("雷抗性", battle.thunder), ("雷伤害加深", battle.thunderDeepen),
                ("雷防御力", battle.thunderDefense), ("毒素抗性", battle.toxin), ("毒伤害加深", battle.toxinDeepen), ("毒防御力", battle.toxinDefense),
                ("物理抗性", battle.phy), ("混乱抵抗率", battle.chaos), ("昏睡抵抗率", battle.lethargy), ("狂暴抵抗率", battle.frantic),
                ("石化抵抗率", battle.petrifaction), ("禁魔抵抗率", battle.demon),
            ],
        ];
        // Side 0 takes the even places of each group and side 1 the odd ones, so 血量 stands on the
        // left and 血量上限 beside it. Side 1 writes to labels 2 and 3, so columns needs at least
        // four.
        for (var side = 0; side < 2; side++)
        {
            columns[2 * side].Text = Column(value => I18nMessagesManager.gettext(value.Caption));
            // Figure judges by the ending of the untranslated caption, so renaming one can change
            // its format: 1250 under 法暴击率 reads 12.5%, under 法攻 it stays 1250.
            columns[2 * side + 1].Text = Column(Figure);

            // A blank line parts the groups. Each has an even number of entries, so both sides get
            // equally many lines; an odd one would push the later groups out of line.
            string Column(Func<(string Caption, long Value), string> part) =>
                string.Join("\n\n", groups.Select(group => string.Join('\n', group.Where((_, i) => i % 2 == side).Select(part))));
        }
    }

    /// <summary>What is called a rate or a percentage comes in hundredths of a per cent.</summary>
    static string Figure((string Caption, long Value) value) =>
        value.Caption[^1] is '率' or '比' ? Texts.Number(value.Value / 100f) + "%" : Texts.Number(value.Value);

    void OnClose() => Window.Close();
}
