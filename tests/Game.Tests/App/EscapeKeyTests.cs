/*
 * Sends Escape through the input queue and checks what it does: with no screen open it copies a
 * report to the clipboard, otherwise it deals with the topmost screen only. The tests read the
 * result from the texts of the open dialogs, the callbacks that ran and the clipboard, which must
 * stay empty while a screen takes the key.
 */
namespace Game.Tests.App;

public class EscapeKeyTests : ScreenTest
{
    [Fact]
    public void Escape_copies_what_a_report_needs()
    {
        GameInfo.IsForDeveloper = true;
        WorldManager.Instance.Put(new WorldModel());
        // The 13 and the 2 come back in the copied text below, while what isn't set stays blank
        // there.
        WorldManager.Instance.worldModel!.UpdateSceneDto(new SceneDto { id = 13, weatherId = 2, playerDtos = [] });
        Loop.Input.Queue(new InputEvent(InputKind.KeyDown, Code: (int)Key.Escape));
        Step(2);
        Assert.StartsWith("账号信息  服务器: 时间:", Loop.Host.Clipboard);
        Assert.EndsWith(" 场景ID=13 原地图ID= 黑夜= 天气ID=2 ", Loop.Host.Clipboard);
    }

    [Fact]
    public void Escape_leaves_the_screen_on_top_alone()
    {
        var answers = new List<string>();
        WindowManager.showHelpBox("below");
        WindowManager.openConfirmWindowUserDefault("on top", callBack: () => answers.Add("yes"), callBackCanel: SecondButton.Leaves(() => answers.Add("no")));
        Step(2);
        // It has only just come, so he can't mean it.
        PressEscape(isHasty: true);
        Assert.Empty(answers);
        // One press closes one screen: first "on top" goes and "below" is left, then nothing.
        foreach (var left in (string[])["below", ""])
        {
            PressEscape();
            Assert.Equal(left, Shown);
        }
        Assert.Equal(["no"], answers);
        Assert.Equal("", Loop.Host.Clipboard);
    }

    [Fact]
    public void Escape_never_chooses()
    {
        var answers = new List<string>();
        // Both answers would decide something and none merely leaves, so the press must change
        // nothing.
        SessionScreens.Current.Question("go on or begin anew?", ("on", () => answers.Add("on")), ("anew", () => answers.Add("anew")));
        Step(2);
        PressEscape();
        Assert.Equal("go on or begin anew?", Shown);
        Assert.Empty(answers);
        Assert.Equal("", Loop.Host.Clipboard);
    }

    [Fact]
    public void Escape_leaves_a_text_before_its_screen()
    {
        WindowManager.showHelpBox("letter");
        Step(2);
        var text = (TextInput)Layer.GetBelow<DialogView>()!.Node.AddChild("text").Add(new TextInput { Value = "dear", StartsSelected = true });
        // The first press only takes the selection from the text, the second closes the dialog. By
        // then the text is gone too, so IsAlive is asked first.
        foreach (var (isSelected, left) in new[] { (false, "letter"), (false, "") })
        {
            PressEscape();
            Assert.Equal((isSelected, left), (text.IsAlive() && text.IsSelected, Shown));
        }
        Assert.Equal("dear", text.Value);
    }

    string Shown => string.Concat(Layer.GetAllBelow<DialogView>(withInactive: false).Select(static dialog => dialog.infoLabel.Text));

    void PressEscape(bool isHasty = false)
    {
        // Half a second lets a new screen settle, after which the key counts as meant.
        StepSeconds(isHasty ? 0 : 0.5);
        Loop.Input.Queue(new InputEvent(InputKind.KeyDown, Code: (int)Key.Escape));
        Loop.Input.Queue(new InputEvent(InputKind.KeyUp, Code: (int)Key.Escape));
        Step(2);
    }
}
