/*
 * Takes UIManager into battle and story mode and back, and checks which of five scene pieces can
 * be seen and which events are raised in what order. The constructor collects the pieces that the
 * base class has made and subscribes to three events, whose handlers add words to one shared list.
 * Told joins that list and empties it, so each check covers only what happened since the one
 * before.
 */
namespace Game.Tests.UI;

public class MainModeTests : MainWindowTest
{
    readonly List<string> _told = [];
    readonly SceneObject[] _pieces;

    public MainModeTests()
    {
        // The order here decides each piece's place in Seen, so changing it changes the expected
        // strings.
        _pieces = [.. new[] { "MainUIObject", "WorldLayer", "GuideAnchor", "BottomRightAnchor", "JoystickAnchor/Checkbox" }.Select(static name => SceneObject.Find(name)!)];
        var main = UIManager.Instance;
        main.WorldLeft += () => _told.Add("no bubbles, world stops");
        main.WorldReturned += isLive => _told.Add(isLive ? "bubbles, world runs" : "bubbles");
        main.CoverChanged += isCovered =>
        {
            if (!isCovered)
                _told.Add("guide");
        };
    }

    /// <summary>Main screen, world, guide, chat and stick: "x" for those that can be seen.</summary>
    string Seen => string.Concat(_pieces.Select(static piece => piece.Active ? 'x' : '-'));

    [Fact]
    public void A_battle_and_a_story_take_the_world_away_and_give_it_back()
    {
        var ui = UIManager.Instance;
        ui.EnterBattleMode();
        Assert.Equal(("---x-", UIManager.UI_MODES.BATTLE, "no bubbles, world stops"), (Seen, ui.UIMode, Told()));
        ui.ExitBattleMode(needStartWorld: false);
        Assert.Equal(("xxxx-", UIManager.UI_MODES.WORLD, "guide, bubbles"), (Seen, ui.UIMode, Told()));
        ui.EnterStoryMode();
        Assert.Equal(("-----", UIManager.UI_MODES.STORY, "no bubbles, world stops"), (Seen, ui.UIMode, Told()));
        ui.ExitStoryMode();
        Assert.Equal(("xxxxx", "guide, bubbles, world runs"), (Seen, Told()));
        PlayerModel.Instance.SetAutoHangUpActive(true);
        ui.EnterBattleMode();
        ui.ExitBattleMode(needStartWorld: true);
        // The world is started again, but with the hunt on the stick stays hidden.
        Assert.Equal("xxxx-", Seen);
    }

    [Fact]
    public void The_opening_story_keeps_its_guide_in_battle_and_the_chat_hidden_after_it()
    {
        UIManager.Instance.IsInOpening = true;
        UIManager.Instance.EnterBattleMode();
        // In the opening the guide stays and the chat goes, the reverse of the "---x-" in an
        // ordinary battle.
        Assert.Equal("--xx-", Seen);
        UIManager.Instance.EnterStoryMode();
        UIManager.Instance.ExitStoryMode();
        Assert.Equal("xxx-x", Seen);
    }

    string Told()
    {
        var told = string.Join(", ", _told);
        _told.Clear();
        return told;
    }
}
