namespace Game.Tests.World;

public class MissionTalkTests : WorldTest, IMissionBook
{
    const int FirstMission = 1010101, Elder = 13400001, Guard = 13400002;

    readonly List<PlayerMissionDto> _records = [new() { missionId = FirstMission }];

    public IEnumerable<PlayerMissionDto> Records => _records;

    public event Action<PlayerMissionDto>? Changed;

    public event Action? Refused;

    static NPCDialogue Talk => ModuleManager.Instance.GetModule(NPCDialogue.NAME)!.GetBelow<NPCDialogue>()!;

    static SceneObject Cell => Assert.Single(Talk.missionCellAnchor.Children);

    [Fact]
    public void A_mission_is_taken_line_by_line_and_the_next_one_knows()
    {
        WorldNeighbours.Current.Missions = this;
        EnterVillage();
        StepUntil(() => MarkOver(Elder) is not null);
        Assert.Equal(("YellowAccept", null), (MarkOver(Elder), MarkOver(Guard)));

        Hero.Get<PlayerView>()!.StopWalk(People.GetNpcUnit(Elder)!.Node.Position);
        People.GetNpcUnit(Elder)!.Trigger();
        Play.Step(2);
        Assert.Equal("初到青溪", Cell.FindChild("NameLabel")!.Get<Label>()!.Text);
        Click();
        Assert.Equal(("又来了一位年轻的契灵师，好，好啊。", "我这就去。"), (Talk.contentLabel.Text, Cell.FindChild("InfoLabel")!.Get<Label>()!.Text));
        Click();
        Assert.Equal("接受任务", Cell.FindChild("InfoLabel")!.Get<Label>()!.Text);
        Click();
        Play.Step(3);
        Assert.False(NPCDialogue.IsNpcDialogueMode);
        Assert.Null(MarkOver(Elder));
        Hero.Get<PlayerView>()!.StopWalk(People.GetNpcUnit(Guard)!.Node.Position);
        StepUntil(() => MarkOver(Guard) is not null);
        Assert.Equal("YellowProgress", MarkOver(Guard));
    }

    void IMissionBook.AcceptMission(PlayerMissionDto mission) => ServiceRequestAction.requestServer(MissionService.accept(mission.missionId), "", reply =>
    {
        _records[0] = (PlayerMissionDto)reply;
        Changed?.Invoke(_records[0]);
    }, _ => Refused?.Invoke());

    void IMissionBook.SubmitMission(PlayerMissionDto mission) => throw new InvalidOperationException("Nothing is ready to be handed in");

    static string? MarkOver(int npc) => People.GetNpcUnit(npc)!.Node.Get<NpcNameAndMissionMark>()?.Mark?.FindChild("missionMark")!.Get<Sprite>()!.SpriteName;

    void Click()
    {
        StepSeconds(0.5);
        Loop.Click(Cell.FindChild("Sprite (missionCell)")!);
        Play.Step(2);
    }
}
