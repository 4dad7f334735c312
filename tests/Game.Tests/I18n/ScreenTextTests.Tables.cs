/*
 * Shows the rows of the static tables in the components that display them, in English and in
 * Chinese, and reads the labels that result. Each test enters the game first, then fills a
 * component row by row and passes its labels to Read with a name for the place. Faults are
 * gathered in _faults and asserted only at the end, so one run tells of all of them. Components
 * are reused from row to row, while windows are closed between readings so that their labels do
 * not mix.
 */
using PracticeServer.Modules;

namespace Game.Tests.I18n;

/// <content>What stands in the tables, each row in the component that shows it.</content>
public partial class ScreenTextTests
{
    const string MissionPanes = "Prefabs/Module/MainView/TabView/TabDailyContent/MissionTask/";

    /// <summary>
    /// There is a hero only once Enter has run; before that this gives null in spite of the mark.
    /// </summary>
    static SceneObject Hero => WorldManager.Instance.GetHeroView()!;

    [Theory]
    [InlineData("en")]
    [InlineData("zh-CN")]
    public void Talks_and_missions_can_be_read(string language)
    {
        Enter(language);
        // Not every person has something to say. ReadTalk closes a dialogue that opened, so only
        // the refused case needs Close.
        foreach (var person in Rows<Npc>().Where(static npc => npc is NpcGeneral or NpcCycleMission))
            if (NPCDialogue.ShowDialogue(person, Hero, null))
                ReadTalk($"{person.id}");
            else
                Close();
        var model = MissionManager.Instance.model;
        var (row, sheet) = (Show<MissionGuideCell>("Prefabs/Module/MissionGuidePanel/MissionGuideCellPrefab"), Show<MissionSheet>(MissionPanes + "MissionSheet"));
        foreach (var mission in Rows<Mission>())
            for (var status = PlayerMissionDto.PlayerMissionStatus_Acceptable; status <= PlayerMissionDto.PlayerMissionStatus_Submitable; status++)
            {
                // The model must hold this one record only, or the same mission with its previous
                // status would still be in it.
                model.Forget();
                var record = MissionModel.TurnMissionToPlayerMissionDto(mission);
                record.status = status;
                model.AddMission(record);
                row.SetMissionData(record, 0, static _ => { });
                sheet.Show(new(MissionGuideCell.GetMissionName(record), I18nMessagesManager.gettext(mission.description), "", record, null));
                Play.Step();
                Read($"mission {mission.id}", LabelsBelow(row.Node));
                Read($"mission {mission.id}", LabelsBelow(sheet.Node));
                // The row can be filled in two ways, and each is read, because they may write
                // different texts.
                row.SetMission(record, static _ => { });
                Read($"mission {mission.id}", LabelsBelow(row.Node));
                // An acceptable mission is talked over with the person who gives it, any other
                // with the one who takes it back. A mission without such a person, or whose
                // dialogue is refused, is read only in the row and the sheet.
                if ((status == PlayerMissionDto.PlayerMissionStatus_Acceptable ? mission.acceptNpc : mission.submitNpc) is { } partner && NPCDialogue.ShowDialogue(partner, Hero, null))
                    ReadTalk($"mission {mission.id}", new MissionTalk(record));
            }
        Assert.True(_faults.Count == 0, string.Join('\n', _faults));
    }

    [Theory]
    [InlineData("en")]
    [InlineData("zh-CN")]
    public void Descriptions_can_be_read(string language)
    {
        Enter(language);
        ProxyMainModule.OpenPacket();
        // The panel needs some frames to open before its ItemInfo can be found below the layer.
        Play.Step(20);
        var info = Layer.GetBelow<ItemInfo>()!;
        foreach (var item in Rows<GeneralItem>().OfType<QVItem>())
        {
            info.Show(PackItemUtils.getPackitemDto(item));
            Read($"item {item.id}", LabelsBelow(info.Node));
        }
        Close();
        foreach (var item in Rows<GeneralItem>().OfType<QVItem>())
        {
            ProxyShowPropInfoModule.Open(item);
            Play.Step();
            Read($"shown item {item.id}", LabelsOfScreens());
        }
        Close();
        var tip = Show<ShowItemTipController>("Prefabs/ui/ItemTip");
        tip.Node.LocalPosition = new(-HalfWidth, HalfHeight, 0);
        // Unlike the two loops above, this one takes every general item, not only those that are
        // QVItem.
        foreach (var item in Rows<GeneralItem>())
        {
            tip.SetData(item);
            Read($"tip of {item.id}", LabelsBelow(tip.Node));
        }
        // Show put the tip into the layer directly, so the test that made it also removes it.
        tip.Node.Destroy();
        ProxyPetHandbookModule.Open();
        Play.Step(20);
        var book = Layer.GetBelow<PetHandBookController>()!;
        foreach (var pet in Rows<Pet>())
        {
            // Sends the message by name with the id of the pet, so the book changes without a
            // click on each entry.
            book.Node.Send("OnPetItemSelected", pet.id);
            Read($"pet {pet.id}", LabelsBelow(book.Node));
        }
        var skills = book.petMixPetSkillController;
        foreach (var series in Rows<SkillSeries>())
        {
            skills.Show(new SkillSeriesDto { skillSeriesId = series.id });
            // The table may hold items that are switched off; only the ones on show for this
            // series are pressed.
            foreach (var skill in skills.skillItemTable.GetAllBelow<SkillItemInfo>(withInactive: false))
            {
                skill.onClickCallBack!(skill);
                Read($"skill {skill.skill?.id}", LabelsBelow(skills.Node));
            }
        }
        foreach (var trick in Rows<Trick>())
        {
            skills.Show(trick.id, I18nMessagesManager.gettext(trick.name), I18nMessagesManager.gettext(trick.description), trick.icon);
            Read($"trick {trick.id}", LabelsBelow(skills.Node));
        }
        Close();
        var effect = Show<BuffItem>("Prefabs/Module/PlayerBuffPrefab/BuffItem");
        // A buff without a description has nothing to read and is left out.
        foreach (var buff in Rows<Buffer>().Where(static buff => buff.description != ""))
        {
            effect.SetData(new PlayerBuffNotify { buffId = buff.id, remainTime = 90_000 });
            effect.Node.Send("OnClick");
            Play.Step();
            Read($"buff {buff.id}", LabelsOfScreens());
            // Each window goes before the next opens, as LabelsOfScreens would otherwise read the
            // old one again under the wrong name.
            WindowManager.CleanAllView();
        }
        effect.Node.Destroy();
        foreach (var help in Rows<HelpDesc>())
        {
            WindowManager.showHelpBox(I18nMessagesManager.gettext(help.desc));
            Play.Step();
            Read($"help {help.id}", LabelsOfScreens());
            WindowManager.CleanAllView();
        }
        Assert.True(_faults.Count == 0, string.Join('\n', _faults));
    }

    [Theory]
    [InlineData("en")]
    [InlineData("zh-CN")]
    public void Battles_can_be_read(string language)
    {
        const int Bear = 13416009;
        Enter(language);
        var (server, player) = (Play.Server, Play.Server.Player("百灵"));
        // The server begins the battle unasked and pushes it to the player, which spares the way
        // through the menus. The row of the monster must exist.
        server.Push(server.Module<PveModule>().Begin(player, server.Tables.Find<NpcMonster>(Bear)!), player);
        // Waits for the state itself and not for a number of frames: the scene is ready, no round
        // is running and the battle's data has arrived.
        StepUntil(static () => SceneObject.FindAny<BattleController>() is { battleState: BattleController.BattleSceneStat.BATTLE_READY, isInBattle: false, battleNetworkHandler.instController.gameVideo: not null });
        Play.Step(30);
        Read("battle", LabelsOfScreens());
        var stage = SceneObject.FindAny<BattleController>()!;
        var screen = SceneObject.Find("BattleSceneUIPrefab(Clone)")!;
        // Each button comes with the action that undoes it, so the next one starts from the plain
        // battle screen.
        foreach (var (name, close) in (ReadOnlySpan<(string, Action)>)[("CatchPetButton", stage.Orders.OnReturnButtonClicked), ("SwitchPetButton", ProxyBattleChangeModule.Close), ("TacticsButton", ProxyBattleAIModule.Close)])
        {
            Loop.Click(screen.FindBelow(name)!);
            Play.Step(20);
            // Catching is chosen on the battle screen itself, so all labels are read. The other
            // two open panels of their own, and the labels of the screen below, read before, are
            // left out.
            Read(name, [.. LabelsOfScreens().Where(label => name == "CatchPetButton" || !label.Node.Path.StartsWith(screen.Path, StringComparison.Ordinal))]);
            close();
            Play.Step(5);
        }
        foreach (var pet in stage.Units.GetMonsterList(MonsterController.MonsterSide.Player, true))
        {
            // The commands belong to the chosen pet, so each pet of the player's side is chosen in
            // turn.
            stage.Orders.ChoosePet(pet);
            Play.Step(20);
            Read($"commands of {pet.monsterData.name}", LabelsOfScreens());
        }
        Assert.True(_faults.Count == 0, string.Join('\n', _faults));
    }

    /// <summary>
    /// A table without rows may come as null; an empty list lets the loops pass over it.
    /// </summary>
    static IEnumerable<T> Rows<T>() where T : class => DataCache.getArrayByCls<T>() ?? [];

    /// <summary>
    /// The file must exist and its root must carry T, or the caller gets an exception or null. The
    /// caller also owns the new node.
    /// </summary>
    T Show<T>(string file) where T : Component => Layer.AddChild(Resources.Load<SceneObject>(file)!).Get<T>()!;

    /// <summary>All that he says, and what the player answers; the last answer would do something.</summary>
    void ReadTalk(string place, MissionTalk? talk = null)
    {
        // A dialogue must be open already. Without a talk only its first page is read.
        var dialogue = SceneObject.FindAny<NPCDialogue>()!;
        Play.Step();
        Read(place, LabelsBelow(dialogue.Node));
        var cell = dialogue.missionCellAnchor.GetBelow<ButtonMessage>();
        // Next goes ahead of the answer: once it has nothing more to give, the loop ends before
        // the last answer is sent, and so nothing is accepted or handed in.
        while (talk?.Next() is not null && cell is not null)
        {
            dialogue.Node.Send(cell.Operation, cell.Argument);
            Read(place, LabelsBelow(dialogue.Node));
        }
        NPCDialogue.CloseDialogue();
    }
}
