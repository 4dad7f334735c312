/*
 * Checks the pane that shows who the player is, his wardrobe and the window for changing his name.
 * Tests alter the shared player or the model, open a screen and compare its labels. Open and
 * Rename do the steps that several tests begin with. Clothes tried on in the pane reach the hero
 * in the world only when the pane is gone.
 */
using Game.Tests.Model;
using PracticeServer;

namespace Game.Tests.Features;

public class PlayerInfoTests : PetScreenTest
{
    const string PlayerPanes = "Prefabs/Module/MainView/TabView/TabPlayerContent/";

    static QVPlayerDto Me => PlayerModel.Instance.GetPlayer();

    /// <summary>
    /// Sorted by part, so the order in which the clothes were put on plays no role, as in "1:青云袍
    /// 3:栗云髻".
    /// </summary>
    static string Worn => string.Join(' ', Me.dress!.dress.OrderBy(static dress => dress.part).Select(static dress => $"{dress.part}:{dress.dressProp!.name}"));

    PlayerInfoContent Open()
    {
        var pane = LayerManager.AddScreen(PlayerPanes + "PlayerInfoContentPane", -10)!;
        Step();
        return pane.Get<PlayerInfoContent>()!;
    }

    /// <summary>
    /// Sets the text directly and so goes round the check on typed characters. What is left to
    /// judge the name is the check behind Ok.
    /// </summary>
    void Rename(string name)
    {
        ProxyPlayerChangeName.Open();
        Step();
        Layer.GetBelow<PlayerChangeName>()!.inputLbl.Value = name;
        Tap("PlayerChangeName/Ok");
    }

    [Fact]
    public void The_pane_tells_who_the_player_is()
    {
        Me.uid = 4021;
        Me.serviceId = 7;
        Me.charm = 36;
        Me.grade = 12;
        Me.exp = 0;
        // Without a grade row or a title object the pane has to work from the bare numbers: grade
        // 12 gives the 4100 of the bar, and titleId 4 gives the title.
        Me.expGrade = null;
        Me.titleId = 4;
        Me.title = null;
        Me.guildId = "1";
        Me.guildName = "听雨";
        var pane = Open();
        // The shown id is the uid followed by the service id in three digits: 4021 and 7 become
        // 4021007.
        Assert.Equal(("12", "4021007", "36", "听雨", "听雨帮"), (pane.Lvlbl.Text, pane.UIDlbl.Text, pane.CharmLabel.Text, pane.Guildlbl.Text, pane.Titlelbl.Text));
        Assert.Equal(("0/4100", 0), (pane.ExpLal.Text, pane.ExpBar.Value));

        Me.grade = 60;
        Me.titleId = 0;
        Me.title = null;
        Me.guildId = "";
        // Fields set by hand tell nobody, so the pane is refreshed explicitly. Changes through the
        // model or a push further down must show without this call.
        pane.UpDateView();
        // Grade 60 is the last, so the bar is full although exp is 0. The empty guildId alone
        // means no guild, even with guildName still set.
        Assert.Equal(("满级", 1, "无", "无"), (pane.ExpLal.Text, pane.ExpBar.Value, pane.Titlelbl.Text, pane.Guildlbl.Text));

        PlayerModel.Instance.UpdatePlayerName(Me.id, "云舟");
        Server.Push(new CharmUpdateNotify { charm = 99 });
        Step();
        Assert.Equal(("云舟", "99"), (pane.Namelbl.Text, pane.CharmLabel.Text));
        PlayerModel.Instance.WearTitle(new() { name = "初入山门" });
        Assert.Equal("初入山门", pane.Titlelbl.Text);
        PlayerModel.Instance.setGuildIdAndName("1", "听雨");
        Assert.Equal("听雨", pane.Guildlbl.Text);
    }

    [Fact]
    public void The_hero_turns_while_a_button_is_held()
    {
        var pane = Open();
        var button = pane.Node.FindChild("Left")!;
        button.Send("OnPress", true);
        Assert.Equal(2, pane.YRotate);
        button.Send("OnPress", false);
        Assert.Equal(0, pane.YRotate);
    }

    [Fact]
    public void Clothes_are_put_on_changed_and_taken_off()
    {
        SystemTimeManager.UpdateTime(Loop.Clock.GetUtcNow().ToUnixTimeMilliseconds());
        var hero = new Figure(new SceneObject("hero").Add<HeroView>());
        hero.View.LoadPlayerObject(new() { id = Me.id, gender = Me.gender, titleIds = [] });
        WorldManager.Instance.Put(null, new WorldView { heroPlayer = hero.Node });
        var pane = Open();
        Tap("ClothItem");
        Assert.True(Reads("青云袍") && !pane.playerView.Node.Active);
        // After a refusal the pane goes back from the wardrobe to the figure, and nothing is worn.
        Server.Script("/dress/dressOn", Answers.Error("扣子掉了"));
        Tap("ChangeEQButton");
        Assert.True(Reads("扣子掉了") && pane.playerView.Node.Active);
        Assert.Equal("", Worn);

        Tap("ClothItem");
        Tap("ChangeEQButton");
        Tap("HairItem");
        Tap("ChangeEQButton");
        Assert.Equal("1:青云袍 3:栗云髻", Worn);
        Tap("ClothItem");
        // A part that is already dressed opens on what is worn, so another robe is reached through
        // Change. It replaces the robe in part 1 and leaves the hair alone.
        Tap("Buttons/Change");
        Assert.True(Reads("赤焰袍"));
        Tap("ChangeEQButton");
        Assert.Equal("1:赤焰袍 3:栗云髻", Worn);

        Tap("HairItem");
        Tap("Buttons/TakeOff");
        Assert.Equal("1:赤焰袍", Worn);
        Assert.True(pane.playerView.Node.Active);
        // He shows himself to the world when he is ready.
        Assert.Empty(hero.Worn);
        pane.Destroy();
        Step();
        // Just the final state goes out, once: the robe, without the hairpiece that was put on and
        // taken off meanwhile.
        Assert.Equal([26012], hero.Worn);
    }

    /// <summary>
    /// A Chinese character counts as two. 云中君 makes 6 and Yun7 makes 4, both within 4 to 8; abc
    /// with 3 is too short and 云中君与我 with 10 too long.
    /// </summary>
    [Theory]
    [InlineData("abc", "只能是4-8个字符")]
    [InlineData("云中君", "改名成功")]
    [InlineData("Yun7", "改名成功")]
    [InlineData("云中君与我", "只能是4-8个字符")]
    public void A_new_name_has_the_right_length(string name, string told)
    {
        Rename(name);
        Assert.True(Reads(told));
        Assert.Equal(told == "改名成功", Me.nickname == name);
    }

    [Fact]
    public void A_new_name_costs_a_roll_or_gold()
    {
        _ = Asked;
        // One gold short of the price of 200, and no roll in the bag: the client refuses by itself
        // and sends nothing.
        Me.wealth!.gold = 199;
        Rename("云中君");
        Assert.True(Reads("没有花名册且元宝不足") && Reads("改名需消耗花名册或200元宝"));
        Assert.Empty(Asked);

        Me.wealth.gold = 200;
        Server.Script("/player/modify", Answers.Error("这个名字已经有人用了"));
        // The window is still open from the first try and keeps the name. This time the request
        // goes out, and the server's refusal closes the window.
        Tap("PlayerChangeName/Ok");
        Assert.True(Reads("已经有人用了"));
        Assert.Null(Layer.GetBelow<PlayerChangeName>());
    }

    [Theory]
    [InlineData("云中君子", '安', "只能是4-8个字符")]
    [InlineData("云中君", '子', "")]
    [InlineData("yun", '_', "角色名称只能含有数字、字母和汉字")]
    public void A_wrong_character_can_not_be_typed(string name, char next, string told)
    {
        ProxyPlayerChangeName.Open();
        Step();
        var window = Layer.GetBelow<PlayerChangeName>()!;
        window.inputLbl.Value = name;
        window.inputLbl.IsSelected = true;
        // The character goes through the input queue into the selected field, because the check
        // sits on typing. 云中君子 already counts 8, so one more is refused, while 子 after 云中君 just
        // fits.
        Loop.Input.Queue(new InputEvent(InputKind.Text, Code: next));
        Step();
        Assert.Equal((told, told == "" ? name + next : name), (window.errortLbl.Text, window.inputLbl.Value));
    }
}
