/*
 * Puts a world with scene 13 and weather 2 in place, queues one Escape press, and compares the
 * start and end of the text left on the clipboard.
 */
using Game.App;

namespace Game.Tests.App;

public class SummaryKeyTests : ScreenTest
{
    [Fact]
    public void Escape_copies_what_a_report_needs()
    {
        WorldManager.Instance.Put(new WorldModel());
        WorldManager.Instance.worldModel!.UpdateSceneDto(new SceneDto { id = 13, weatherId = 2, playerDtos = [] });
        Loop.Input.Queue(new InputEvent(InputKind.KeyDown, Code: (int)Key.Escape));
        Step(2);
        Assert.StartsWith("账号信息  服务器: 时间:", Loop.Host.Clipboard);
        Assert.EndsWith(" 场景ID=13 原地图ID= 黑夜= 天气ID=2 ", Loop.Host.Clipboard);
    }
}
