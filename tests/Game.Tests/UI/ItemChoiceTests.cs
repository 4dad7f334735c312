/*
 * Opens the item tip with two ids, picks the second item and presses Use twice without a
 * connection, to show that a failed request leaves the window open for another try.
 */
namespace Game.Tests.UI;

public class ItemChoiceTests : ScreenTest
{
    [Fact]
    public void The_player_chooses_one_item_and_may_try_again_after_a_refusal()
    {
        Rows(new Props { id = 11, name = "玉露葫芦", description = "生命" }, new Props { id = 12, name = "召灵符", description = "妖灵" });
        FloatingTips.Setup();
        WindowUseTips.showUseTip(new Props(), 7, 1, "11,12", "1,5", offsetX: 100);
        var view = Layer.GetBelow<WindowUseTips>()!;
        // The first id in the list is chosen before any click, and its name and description are
        // joined by a line break.
        Assert.Equal((100, "玉露葫芦\n生命"), (view.Node.LocalPosition.X, view.infoLabel.Text));
        Click("draggablePanel/Items/ItemCell_12");
        Assert.Equal("召灵符\n妖灵", view.infoLabel.Text);
        Assert.Equal(["ItemCell_12"], view.Node.GetAllBelow<ItemCell>().Where(static cell => cell.choose.Node.Active).Select(static cell => cell.Node.Name));
        for (var i = 0; i < 2; i++)
        {
            // Without a link no request gets through.
            Click("Use");
            Assert.Contains("请求超时", HudTextRoot.Current!.Node.GetAllBelow<Label>(withInactive: false).Select(static label => label.Text));
            StepSeconds(2);
        }
        Assert.False(view.IsDestroyed);
    }
}
