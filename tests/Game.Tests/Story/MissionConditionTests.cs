/*
 * Checks the exact lines that MissionConditionUtil writes for mission conditions. Each test loads
 * table rows with Rows, because names of places, people and things are looked up there, and then
 * compares finished strings. GetConditionHtml gets the counted state, the asked condition and the
 * player's record, while GetDescription gets only a record. One test mounts the content folder and
 * switches to English before it asks for a line.
 */
using Game.Tests.Model;

namespace Game.Tests.Story;

public class MissionConditionTests : ModelTest
{
    [Fact]
    public void Each_kind_of_condition_has_its_line()
    {
        // The rows cover the ways a name is found. Scene 1 shows its province in brackets, scene 2
        // has none, and scene 3 shares its province's name, so that isn't repeated. Collection 3
        // has an empty name and borrows 灵草 from item 7. No rows exist for item 9, NPC 9 and copy
        // 9, which brings out the wording for things that can't be found.
        Rows(new SceneMap { id = 1, name = "茶山", provinceMapId = 1 }, new SceneMap { id = 2, name = "村子" }, new ProvinceMap { id = 1, name = "云阶" },
            new SceneMap { id = 3, name = "江南道", provinceMapId = 2 }, new ProvinceMap { id = 2, name = "江南道" },
            new NpcMonster { id = 1, name = "" }, new NpcGeneral { id = 2, name = "婆婆" }, new MissionTarget { id = 1, name = "山熊" },
            new NpcCollection { id = 3, name = "", logicParam = new NpcCollectionParam_1 { itemId = 7 } }, new Props { id = 7, name = "灵草" });
        // Under way, when 3 have been done, and at the end.
        List<(SubmitCondition Asked, string UnderWay, string Done)> cases =
        [
            (new SubmitCondition_1 { missionTargetId = 1, missionTargetCount = 5 }, "到茶山(云阶)击杀山熊 3/5", "到茶山(云阶)击杀山熊 5/5 (完成)"),
            (new SubmitCondition_2 { itemId = 9, itemCount = 5 }, "所要收集物品不存在", "所要收集物品不存在 (完成)"),
            (new SubmitCondition_3 { grade = 40 }, "角色达到 30/40等级", "角色达到 40/40等级 (完成)"),
            (new SubmitCondition_8 { equipmentId = 7, refreshCount = 4 }, "洗练灵草 3/4", "洗练灵草 4/4 (完成)"),
            (new SubmitCondition_11 { tollgateName = "山熊", tollgateCount = 4 }, "与山熊战斗3/4", "与山熊战斗4/4 (完成)"),
            (new SubmitCondition_13 { npcId = 2, talkCount = 4 }, "与茶山(云阶)婆婆对话 3/4", "与茶山(云阶)婆婆对话 4/4 (完成)"),
            (new SubmitCondition_13 { npcId = 9, talkCount = 4 }, "与NPC对话 3/4", "与NPC对话 4/4 (完成)"),
            (new SubmitCondition_14 { description = "''" }, "前往茶山(云阶)", "前往茶山(云阶) (完成)"),
            (new SubmitCondition_22 { gold = 60 }, "充值达60元宝", "充值达60元宝 (完成)"),
            (new SubmitCondition_24 { sceneId = 2, npcCollectionId = 3, itemCount = 4 }, "到村子采集灵草 3/4", "到村子采集灵草 4/4 (完成)"),
            (new SubmitCondition_24 { sceneId = 3, npcCollectionId = 3, itemCount = 4 }, "到江南道采集灵草 3/4", "到江南道采集灵草 4/4 (完成)"),
            (new SubmitCondition_27 { npcCollectionId = 3, itemCount = 4, description = "'挖'" }, "到茶山(云阶)挖灵草 3/4", "到茶山(云阶)挖灵草 4/4 (完成)"),
            (new SubmitCondition_33 { sceneId = 1, propsId = 7, applyCount = 4 }, "前往茶山(云阶)使用灵草 3/4", "前往茶山(云阶)使用灵草 4/4 (完成)"),
            (new SubmitCondition_34 { copyId = 9, passCount = 4 }, "通关副本3/4次", "通关副本4/4次 (完成)"),
            (new SubmitCondition_35 { copyId = 9, passCount = 4 }, "通关副本3/4次", "通关副本4/4次 (完成)"),
            (new SubmitCondition_38 { starCount = 4 }, "装备升星 3/4次", "装备升星 4/4次 (完成)"),
            (new SubmitCondition { id = 99 }, "", " (完成)"),
        ];
        // The conversion runs while Assert.Equal walks through the cases, so each case gets its
        // own state and record, and no status carries over to the next.
        Assert.Equal(cases.Select(static line => (line.UnderWay, line.Done)), cases.Select(static line =>
        {
            // The count comes from this object and the goal from the asked condition: 3 here and 5
            // there give 3/5. The level line shows 30/40 all the same, so it doesn't use this
            // count.
            var current = new SubmitCondition { currentCount = 3 };
            // Scene 1 of the mission is the place for conditions that name none. A condition with
            // its own sceneId, such as 2, shows that scene instead.
            var record = new PlayerMissionDto { status = PlayerMissionDto.PlayerMissionStatus_Progress, mission = new Mission { sceneId = 1 } };
            var underWay = MissionConditionUtil.GetConditionHtml(current, line.Asked, record);
            // The first line must be made before this change, as both use the same record. From
            // here the line shows the full goal, 5/5, though the count is still 3, and ends in
            // (完成), even for the unknown id 99, whose text is otherwise empty.
            record.status = PlayerMissionDto.PlayerMissionStatus_Submitable;
            return (underWay, MissionConditionUtil.GetConditionHtml(current, line.Asked, record));
        }));
    }

    [Fact]
    public void A_line_without_a_place_begins_with_its_first_word_in_English_too()
    {
        Package(new FolderSource(Path.Combine(Folders.Content, "Resources")));
        I18nMessagesManager.SetLanguage("en");
        Rows(new MissionTarget { id = 1, name = "山熊" }, new NpcGeneral { id = 2, name = "婆婆" });
        // An empty mission has scene 0, so no place can stand in front. The line must then start
        // at the verb, without a leading space.
        var record = new PlayerMissionDto { status = PlayerMissionDto.PlayerMissionStatus_Progress, mission = new() };
        Assert.Equal(["defeat 山熊 0/5", "talk to 婆婆 0/4"], new SubmitCondition[]
        {
            new SubmitCondition_1 { missionTargetId = 1, missionTargetCount = 5 }, new SubmitCondition_13 { npcId = 2, talkCount = 4 },
        }.Select(asked => MissionConditionUtil.GetConditionHtml(new(), asked, record)));
    }

    [Fact]
    public void No_text_of_a_chain_shows_the_letters_that_stand_for_names()
    {
        // Only copy 1 and equipment 2 have names, so copy 9 and an equipment id left at 0 lead
        // nowhere.
        Rows(new Copy { id = 1, name = "听泉洞" }, new Equipment { id = 2, name = "竹剑" });
        List<(string Text, SubmitCondition Target, string Shown)> cases =
        [
            ("去S找N", new SubmitCondition_25(), ""),
            ("帮他一把", new SubmitCondition_25(), "帮他一把"),
            ("走一趟S", new SubmitCondition_35 { copyId = 1 }, "走一趟听泉洞"),
            ("走一趟S", new SubmitCondition_35 { copyId = 9 }, ""),
            ("洗练N", new SubmitCondition_37 { equipmentId = 2 }, "洗练竹剑"),
            ("洗练N", new SubmitCondition_37(), ""),
            ("给N升星", new SubmitCondition_38(), ""),
        ];
        // The target is taken from the record's completions. 走一趟S becomes 走一趟听泉洞 with copy 1, but
        // with copy 9 the whole text is dropped, as a bare letter would mean nothing to the
        // player. A text without such letters passes unchanged.
        Assert.Equal(cases.Select(static text => text.Shown), cases.Select(static text => MissionConditionUtil.GetDescription(new()
        {
            mission = new CycleMission { description = text.Text },
            completions = new() { submitConditionArray = [text.Target] },
        })));
    }
}
