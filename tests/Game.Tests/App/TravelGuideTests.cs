/*
 * Plays guides against the practice server, from a hero prepared in its records to the last tip he
 * should see. Each test sets grade and belongings before LogIn, waits until the world is there and
 * unlocked, and then starts a guide or answers one that speaks by itself. From there the text at
 * the pointer tells how far the guide has come.
 */
namespace Game.Tests.App;

/// <summary>Guides on whose way the hero comes into another place.</summary>
public class TravelGuideTests : RoadTest
{
    public TravelGuideTests() => WalksOn = true;

    /// <summary>
    /// Empty while nothing is pointed at, so a wait can ask at every step, even before there is a
    /// pointer.
    /// </summary>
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
            // Each button is looked up only once its tip shows, as the click before it may have to
            // open the panel it sits in.
            StepUntil(() => Tip == tip);
            Loop.Click(SceneObject.Find(button)!);
        }
        // The tip alone isn't enough: the pearl takes him elsewhere, and the map can be clicked
        // only when he is in the world again.
        StepUntil(static () => Tip == "打开寻路界面" && IsInWorld);
        Loop.Click(SceneObject.Find(GuideTargets.Buttons.Map)!);
        StepUntil(static () => Tip == "传送到桃源乡");
    }

    [Fact]
    public void Only_who_asks_how_to_hunt_goes_where_it_can_be_done()
    {
        Begin(makesHeroes: true);
        Play.Server.Player("云舟").Record.grade = 8;
        LogIn();
        StepUntil(static () => IsInWorld && !UIManager.UILOCK);
        // He has just come out of a dungeon.
        GuideManager.Instance.ActiveGuideAutoHangUp();
        // Gives the guide time to set out, without which finding no goal would prove nothing.
        Play.Step(60);
        Assert.Null(MissionGuidePathFinder.Instance.GetNextNpc());
        GuideManager.Instance.ActiveGuideAutoHangUp(leads: true);
        StepUntil(static () => Tip == "野外点挂机可自动遇敌");
        Assert.Equal("云阶茶山", WorldManager.Instance.worldModel!.sceneDto!.sceneMap!.name);
    }

    [Fact]
    public void Who_asks_about_the_gate_calls_his_first_friend_for_nothing()
    {
        Begin(makesHeroes: true);
        Play.Server.Player("云舟").Record.grade = 4;
        LogIn();
        StepUntil(static () => GuideAssistantManager.Instance.IsSpeaking && IsInWorld && !UIManager.UILOCK);
        // Taken before the first click, so that one more pet ends the wait and unchanged gold
        // shows the call was free.
        var (pets, gold) = (PetCageModel.Instance.GetPetsCount(), PlayerModel.Instance.GetWealth().gold);
        Loop.Click(SceneObject.FindAny<BaseGuideAssistant>()!.Node.FindChild("UIFrame/Text")!);
        StepUntil(static () => Tip == "点击招募");
        Loop.Click(SceneObject.Find(GuideTargets.Buttons.PetDraw)!);
        StepUntil(static () => Tip == "尝试召唤妖灵助阵");
        Loop.Click(SceneObject.Find(GuideTargets.Buttons.DrawPet)!);
        StepUntil(() => PetCageModel.Instance.GetPetsCount() > pets);
        Assert.Equal(gold, PlayerModel.Instance.GetWealth().gold);
    }
}
