namespace Game.Tests.UI;

public class MainModeTests : MainWindowTest
{
    readonly List<string> _told = [];
    readonly SceneObject[] _pieces;

    public MainModeTests()
    {
        _pieces = [.. new[] { "MainUIObject", "WorldLayer", "GuideAnchor", "BottomRightAnchor", "JoystickAnchor/Checkbox" }.Select(static name => SceneObject.Find(name)!)];
        Surroundings.Current.RunWorld = runs => _told.Add(runs ? "world runs" : "world stops");
        Surroundings.Current.ShowBubbles = shown => _told.Add(shown ? "bubbles" : "no bubbles");
        WorldHold.Current.CheckGuide = () => _told.Add("guide");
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
        Assert.Equal("xxxx-", Seen);
    }

    [Fact]
    public void The_opening_story_keeps_its_guide_in_battle_and_the_chat_hidden_after_it()
    {
        Surroundings.Current.IsInOpening = static () => true;
        UIManager.Instance.EnterBattleMode();
        Assert.Equal("--xx-", Seen);
        UIManager.Instance.EnterStoryMode();
        UIManager.Instance.ExitStoryMode();
        Assert.Equal("xxx-x", Seen);
    }

    [Theory]
    [InlineData("scene", true, false)]
    [InlineData("dungeon", true, true)]
    [InlineData("maze", false, true)]
    [InlineData("boss", false, false)]
    public void The_buttons_for_the_hunt_and_the_boss_depend_on_the_scene(string scene, bool hunt, bool boss)
    {
        Surroundings.Current.IsBossActive = static () => true;
        var buttons = new[] { "runButton", "BossBtnSprite" }.Select(static name => SceneObject.Find(name)!).ToArray();
        var ui = UIManager.Instance;
        ui.ChangeAutoHangUpAnchorPosition(normal: false);
        switch (scene)
        {
            case "scene": ui.ChangeAutoHangUpAnchorPosition(normal: true); break;
            case "maze": ui.ChangeMazeAnchorPosition(); break;
            case "boss": ui.ShowOrHideAutoHangUpAnchor(false); break;
        }
        Assert.Equal((hunt, boss), (buttons[0].Active, buttons[1].Active));
    }

    string Told()
    {
        var told = string.Join(", ", _told);
        _told.Clear();
        return told;
    }
}
