namespace Game.Tests.App;

/// <summary>The guide to the pearl that carries its owner away while he is being led.</summary>
public class TravelGuideTests : RoadTest
{
    public TravelGuideTests() => WalksOn = true;

    static string Tip => PointToGameObject.Instance is { } pointer && pointer.HasPointTo() ? pointer.GuideTip.tipLabel.Text : "";

    [Fact]
    public void Who_has_used_the_pearl_is_led_on_to_the_map()
    {
        Begin(makesHeroes: true);
        var player = Play.Server.Player("云舟");
        player.Record.grade = 20;
        Play.Server.Module<PracticeServer.Modules.BackpackModule>().Give(player, [new ItemDto { itemId = Known.GeneralItem.TravelPearl, itemCount = 1 }], 0);
        Play.Server.Module<PracticeServer.Modules.SceneModule>().Explore(player, Known.SceneMap.FirstJump);
        LogIn();
        StepUntil(static () => IsInWorld && !UIManager.UILOCK);
        Play.Step(60);
        GuideManager.Instance.ActiveAcceptMissionGuide("1021322");
        foreach (var (tip, button) in new[]
        {
            ("点击打开物品栏", GuideTargets.Buttons.MenuBackpack),
            ("点击选中潜地珠", $"{GuideTargets.Places.Items}/ItemCell_{Known.GeneralItem.TravelPearl}"),
            ("使用潜地珠", GuideTargets.Buttons.UseItem),
        })
        {
            StepUntil(() => Tip == tip);
            Loop.Click(SceneObject.Find(button)!);
        }
        StepUntil(static () => Tip == "打开寻路界面" && IsInWorld);
        Loop.Click(SceneObject.Find(GuideTargets.Buttons.Map)!);
        StepUntil(static () => Tip == "传送到桃源乡");
    }
}
