/*
 * Plays the way from the login screen into a world, with clicks, typed text and stepped time,
 * against a practice server whose record of the player can be read and changed. Begin starts the
 * client, so whatever the start reads, such as preferences, the web's address or the language, is
 * set before it. LogIn then presses on, and StepUntil or Await lets time run until the awaited
 * state has come. Failures are made by scripting the answer to one path, by a web server of the
 * test's own, or by cutting the line. Most tests end with a second try, since a failure must leave
 * the login usable.
 */
using System.Numerics;
using System.Text;
using Game.App;
using PracticeServer;
using PracticeServer.Web;

namespace Game.Tests.App;

public class LoginRoadTests : RoadTest
{
    /// <summary>
    /// The request that Script answers in the server's place when a test wants the login refused or
    /// queued.
    /// </summary>
    const string NewLogin = "/player/newLogin";

    [Fact]
    public void A_new_player_makes_a_hero_and_reaches_the_world()
    {
        // Without ready heroes the login leads to ChoseRole instead of straight into the world.
        Begin(makesHeroes: false);
        LogIn();
        // His name takes the place of the one that is proposed, also when he clicks before that has come.
        StepUntil(static () => SceneObject.FindAny<ChoseRole>() is not null);
        var role = SceneObject.FindAny<ChoseRole>()!;
        // The field is selected before the proposal has come, so the proposal arriving later must
        // neither end the selection nor survive the typing. The record at the end has to hold the
        // typed name alone.
        role.InputNameLbl.IsSelected = true;
        StepUntil(() => role.InputNameLbl.Value.Length > 1);
        Type("云舟");
        // The heroes still turn when he is sure.
        Click("HeroPanel/Left");
        Click("HeroPanel/Card/BeginGameBtn");
        StepUntil(() => role.SelectPetPanel.Node.Active);
        StepSeconds(1.5);
        // Assert.Single also demands that the turn has left exactly one hero active on the table.
        var (hero, camera) = (Assert.Single(SceneObject.Find(nameof(RoleStage))!.FindChild("Table")!.Children, static hero => hero.Active), role.RoleObj.Camera!.Node);
        // The dot product is the hero's distance to the right of the camera's middle, whatever way
        // the camera looks. An offset of (1.15, 0, -5) with Right at (1, 0, 0) gives 1.15, which
        // is within the range.
        Assert.InRange(Vector3.Dot(hero.Position - camera.Position, camera.Right), 1.1f, 1.2f);
        // The second pet in the list is taken, and the check for pet 1002 below shows that this
        // choice has reached the cage.
        SceneObject.FindAll<PetView>()[1].OnClick();
        StepSeconds(0.5);
        Click("SelectPetPanel/BottomPlace/mBtnBeginGame");
        // Two stories come before the world, and the record has to list two plots afterwards.
        SkipStory();
        SkipStory();
        StepUntil(() => WorldsEntered > 0);
        Play.Step(2);

        // The token is the account that logged in. The hero's name is a separate value and is
        // compared on its own.
        var made = Play.Server.Players.Single(player => player.Token == "云舟").Record;
        Assert.Equal(("云舟", role.RoleObj.Gender), (made.nickname, made.gender));
        Assert.Equal([1601013, 1601014], made.playerPlots);
        // The client's own copy of the player has to agree with the server's record, not only with
        // what was typed.
        var mine = PlayerModel.Instance.GetPlayer();
        Assert.Equal((made.nickname, made.sceneId, made.x), (mine.nickname, mine.sceneId, mine.x));
        Assert.Equal(1, PetCageModel.Instance.GetPetCount(1002));
        Assert.Null(SceneObject.FindAny<ChoseRole>());
    }

    [Fact]
    public void Whoever_clicks_twice_can_type_his_name_all_the_same()
    {
        Begin(makesHeroes: true);
        Click("Actions/serverStartPanel/LoginBtn");
        // The second press follows with no step between and falls on the place of the login
        // button, though the first has already opened the name input. It must not take the
        // selection away from the field.
        Loop.Tap(SceneObject.Find("LoginBtn")!);
        Step();
        Assert.True(Screen.GmAccountInputGroup.nameInput.IsSelected);

        // The same when there is nothing to paste.
        Loop.Click(Screen.GmAccountInputGroup.Paste);
        Step();
        Assert.True(Screen.GmAccountInputGroup.nameInput.IsSelected);
        Assert.Contains(SceneObject.FindAll<Label>(), static label => label.Text == "还没有复制任何内容");
    }

    [Fact]
    public void The_window_is_called_as_the_player_calls_the_game()
    {
        // The preference is set before the start, so the first title is already the English one.
        // SetLanguage later has to change the title at once, as no step is made before the check.
        Preferences.Set("I18n.Language", "en");
        Begin(makesHeroes: true);
        Assert.Equal("Pact of Mountains and Rivers", Loop.Host.Title);
        I18nMessagesManager.SetLanguage("zh-CN");
        Assert.Equal(GameInfo.GameName, Loop.Host.Title);
    }

    [Fact]
    public void A_player_who_logs_out_can_come_back_with_one_click()
    {
        Begin(makesHeroes: true);
        LogIn();
        StepUntil(() => WorldsEntered == 1);
        Assert.Null(SceneObject.FindAny<Login>());
        AppManager.GotoLoginScene();
        AwaitLogin();
        Assert.Null(PlayerModel.Instance.dto);
        // The record is changed on the server while nobody is logged in, so the client can know of
        // the mount only by what the second login brings.
        Play.Server.Players.Single().Record.mountDto = new() { ridingPetId = 1002, riddenPetIds = [1002] };
        StepSeconds(1);

        // Whoever wants another account types its name over the old one, be he quick or slow, and whether he clicks there first or not.
        foreach (var clicks in (bool[])[false, true])
        {
            // The input is closed and opened again for each round, so both times an old name is
            // there to be replaced.
            Click("AccountPlace/AccountBtn");
            if (clicks)
                Click("GmAccountInputGroup/nameInput");
            // Only the first letters replace the old name. The later ones have to be added, so
            // that "La" and "rk" give "Lark", and not "rk" or the old name with a tail.
            Type("La");
            StepSeconds(1);
            Type("rk");
            Assert.Equal("Lark", Screen.GmAccountInputGroup.name);
            Click("GmAccountInputGroup/CloseBtn");
        }
        // This name must go unused, because the account is remembered. That the server still knows
        // a single player at the end proves it.
        LogIn("not asked");
        StepUntil(() => WorldsEntered == 2);
        Assert.True(PetRidingModel.Instance.isPetRiding(1002) && PetRidingModel.Instance.isOwnedMount(1002));
        StepUntil(() => IllustrationModel.Instance.MetPetCount() > 0);
        Assert.Single(Play.Server.Players);
        // The second login must not leave another AppManager beside the first.
        Assert.Single(SceneObject.FindAll<AppManager>());
    }

    /// <summary>
    /// Each answer with the message it must lead to. The server's own words are put in brackets
    /// behind the general ones, while a reply of the wrong type gets a message of its own.
    /// </summary>
    public static TheoryData<Answer, string> Refusals => new()
    {
        { Answers.Error("服务器维护中"), "登录失败！(服务器维护中)" },
        { Answers.Reply(() => new SuccessResponse()), "登录数据处理异常，请重试" },
    };

    [Theory]
    [MemberData(nameof(Refusals))]
    public void A_refused_player_reads_why_and_can_try_again(Answer answer, string message)
    {
        Begin(makesHeroes: true);
        // The scripted answer is used up by the first login, which is why the second one below
        // gets through.
        Play.Server.Script(NewLogin, answer);
        LogIn();
        StepUntil(() => Message == message);
        // The message must still be there two seconds after it has come and be gone after four,
        // long enough to read and not in the way later.
        StepSeconds(2);
        Assert.Equal(message, Message);
        StepSeconds(2);
        Assert.Equal("", Message);
        LogIn();
        StepUntil(() => WorldsEntered == 1);
    }

    /// <summary>
    /// The ways in which the tables can fail to come: a refusal, no answer, a lost line, a packet
    /// that breaks off, a reply of the wrong type, and one of the right type with nothing in it.
    /// </summary>
    public static TheoryData<Answer> Failures => [Answers.Error("没有"), Answers.Silence, Answers.CutLink, Answers.HalfAPacket, Answers.Reply(() => new SuccessResponse()), Answers.Reply(() => new DataList { items = [] })];

    [Theory]
    [MemberData(nameof(Failures))]
    public void A_player_whose_tables_do_not_come_can_try_again(Answer answer)
    {
        Begin(makesHeroes: true);
        Play.Server.Script("/staticData/dataTableVersions", answer);
        LogIn();
        // Three ends are allowed: the client gets in by itself, a dialog asks the player, or the
        // buttons come back. Sixty seconds leave room for the failures that show only when a wait
        // runs out.
        StepUntil(() => WorldsEntered > 0 || SceneObject.FindAny<DialogView>() is not null || HasButtons(), seconds: 60);
        // The dialog is looked for first, because its question has to be answered before anything
        // else. If the world has already been entered, neither branch has work to do.
        if (SceneObject.FindAny<DialogView>() is { } question)
            Loop.Click(question.Node.FindChild("Ok")!);
        else if (HasButtons())
            LogIn();
        StepUntil(() => WorldsEntered == 1);

        // The pattern is also false when there is no Login at all, so the buttons count only while
        // the screen exists and shows them.
        static bool HasButtons() => SceneObject.FindAny<Login>() is { serverStartPanel.Active: true };
    }

    [Fact]
    public void A_server_that_can_t_be_reached_gives_the_buttons_back()
    {
        Begin(makesHeroes: true);
        IsReachable = false;
        LogIn();
        StepUntil(() => Message == "服务器连接失败，请重新选择服务器");
        // The message has to vanish by itself before the line is restored, so the second try
        // starts from a quiet screen.
        StepUntil(() => Message == "");
        IsReachable = true;
        WindowManager.CleanAllView();
        LogIn();
        StepUntil(() => WorldsEntered == 1);
    }

    [Fact]
    public void A_web_that_says_nothing_is_given_up_and_asked_anew()
    {
        // This server is made but not run, so what is asked of it stays without an answer.
        using var silent = new WebServer(0);
        GameInfo.CHANNEL_ROOT = silent.Address;
        Begin(makesHeroes: true);
        // Begin has to return although the list did not come. The clock then reads between 33 and
        // 36 seconds, which bounds the wait at the start.
        Assert.InRange(Loop.Clock.RealNow, 33, 36);
        using var web = new WebServer(0);
        _ = web.Run(static target => target.Contains("/gameservers?") ? """{"list":[{"name":"旧山","host":"h","accessId":7,"serviceId":1}]}"""u8.ToArray() : null);
        GameInfo.CHANNEL_ROOT = web.Address;
        // The press on the login is what makes the client ask again, now at the address that
        // answers.
        LogIn();
        Await(static () => ServerConfig.serverList is [{ name: "旧山" }] && Message == "");

        // What a press asks for keeps the player no longer than he would wait.
        GameInfo.CHANNEL_ROOT = silent.Address;
        ServiceProviderManager.RequestActivitylabels(static _ => { });
        Assert.True(RequestLoadingTip.Current.IsShown);
        // The tip is up at once and has to be gone after 3.5 seconds, though the silent web still
        // has not answered. That is far less than the wait allowed at the start.
        StepSeconds(3.5);
        Assert.False(RequestLoadingTip.Current.IsShown);
    }

    [Fact]
    public void A_list_that_can_t_be_read_ends_the_wait_and_is_asked_for_again()
    {
        const string Plate = "Actions/serverStartPanel/ServerPlate", Closed = "服务器正在维护，请稍后再来";
        // The web's function reads this variable at each request, so a new value changes what the
        // next request gets.
        var answer = "<html>";
        using var web = new WebServer(0);
        _ = web.Run(target => target.Contains("/gameservers?") ? Encoding.UTF8.GetBytes(answer) : null);
        GameInfo.CHANNEL_ROOT = web.Address;
        // The usual start would have a list of servers. Here the start is over when the message
        // says that there is none.
        Begin(makesHeroes: true, whenStarted: () => Await(() => Message == "服务器连接失败，请重新选择服务器"));
        answer = """{"list":[{"name":"旧山","host":"h","accessId":7,"serviceId":1,"dboState":2}]}""";
        // With no list to show, the click asks the web again and leaves the panel closed.
        Click(Plate);
        Assert.False(Screen.serverPanel.serverListPanel.Active);
        Await(static () => ServerConfig.serverList.Count > 0 && Message == "");

        // A new player has no server of his own to wait for.
        LogIn();
        Assert.Equal(Closed, Message);
        Await(static () => Message == "");
        // Without the state the same server counts as open. The client learns this only by asking
        // again, so the next click still gets the old refusal and the one after it opens the
        // panel.
        answer = answer.Replace(",\"dboState\":2", "");
        Click(Plate);
        Assert.Equal((Closed, false), (Message, Screen.serverPanel.serverListPanel.Active));
        Await(static () => Screen.serverPanel.Current is { name: "旧山" } && Message == "");
        Click(Plate);
        Assert.True(Screen.serverPanel.serverListPanel.Active);
    }

    [Fact]
    public void A_server_stays_chosen_during_its_maintenance_and_lets_him_in_afterwards()
    {
        // Both states are read anew for each request, so changing them alters the next list but
        // not the one the client already holds.
        var states = (Old: ServerInfo.Maintenance, New: ServerInfo.Open);
        using var web = new WebServer(0);
        _ = web.Run(target => target.Contains("/gameservers?") ? Encoding.UTF8.GetBytes($$"""
            {"list":[{"name":"旧山","host":"h","accessId":7,"serviceId":1,"dboState":{{states.Old}}},
            {"name":"新河","host":"h","accessId":7,"serviceId":2,"dboState":{{states.New}},"recommend":1}]}
            """) : null);
        GameInfo.CHANNEL_ROOT = web.Address;
        // Host, access and service number, parted by bars, are those of 旧山 in the list above. This
        // remembered choice has to win over the server that is recommended.
        Preferences.Set("lastServerId", "h|7|1");
        Begin(makesHeroes: true);
        Assert.True(Shows("旧山", "(维护)"));

        // He would rather go to another one, which closes just then.
        Click("Actions/serverStartPanel/ServerPlate");
        Loop.Click(SceneObject.FindAll<ServerListItem>().Find(static item => item.Server.name == "新河")!.Node);
        states = (ServerInfo.Open, ServerInfo.Maintenance);
        // The list is asked for again, and the server just chosen has to stay chosen although it
        // is now closed.
        ServerConfig.Setup(static () => { });
        StepUntil(() => Shows("新河", "(维护)"));
        states.New = ServerInfo.Open;
        // The web would already say that the server is open, but the client still holds the older
        // list and refuses. The list that follows the refusal brings the new state, and only then
        // does a login succeed.
        LogIn();
        Assert.Equal("服务器正在维护，请稍后再来", Message);
        StepUntil(() => Message == "" && Shows("新河", "(新服)"));
        LogIn();
        StepUntil(() => WorldsEntered == 1);

        static bool Shows(string name, string state) => Screen.CurrentServer.Text.Contains(name) && Screen.CurrentServer.Text.Contains(state);
    }

    [Fact]
    public void A_player_in_the_queue_gets_in_when_it_is_his_turn()
    {
        Begin(makesHeroes: true);
        // Thirty seconds for ten places make three for each. After 28 seconds nine places have
        // passed and one is left, and at the end the client gets in without another click.
        Play.Server.Script(NewLogin, Answers.Reply(() => new LoginQueuePlayerDto { waitCd = 30, waitCount = 10 }));
        LogIn();
        StepUntil(() => Screen.loginQueuePanel.Node.Active);
        Assert.Equal("10", Screen.loginQueuePanel.LoginQueue_number.Text);
        StepSeconds(28);
        Assert.Equal("1", Screen.loginQueuePanel.LoginQueue_number.Text);
        StepUntil(() => WorldsEntered == 1);
    }

    [Fact]
    public void A_player_in_the_queue_can_choose_another_server()
    {
        Begin(makesHeroes: true);
        Play.Server.Script(NewLogin, Answers.Reply(() => new LoginQueuePlayerDto { waitCd = 30, waitCount = 10 }));
        LogIn();
        StepUntil(() => Screen.loginQueuePanel.Node.Active);
        StepSeconds(0.5);
        // Leaving the queue has to close its panel and open the list of servers in the same click.
        Click("loginQueuePanel/Other");
        Assert.Equal((false, true), (Screen.loginQueuePanel.Node.Active, Screen.serverPanel.serverListPanel.Active));
    }

    [Fact]
    public void A_world_that_can_t_be_entered_sends_the_player_back_to_the_login()
    {
        Begin(makesHeroes: true);
        Play.Server.Script("/scene/enter", Answers.Error("此地不通"));
        LogIn();
        // The counter takes in the entry that is refused as well, so the login that succeeds
        // afterwards brings it to two.
        StepUntil(() => WorldsEntered == 1);
        AwaitLogin();
        LogIn();
        StepUntil(() => WorldsEntered == 2);
    }

    [Fact]
    public void A_shell_that_can_t_be_made_sends_the_player_back_to_the_login()
    {
        Begin(makesHeroes: true);
        // The package is exchanged only after the start, so the login screen is whole and the
        // failure falls on what is loaded after it.
        Package(new DamagedPackage("Prefabs/App/AppManager"));
        LogIn();
        StepUntil(() => SceneObject.FindAny<RoundWindowView>() is not null);
        Assert.Equal("游戏初始化异常，请重新登录", SceneObject.FindAny<RoundWindowView>()!.infoLabel.Text);
        Assert.NotEmpty(TakeErrors());
        StepSeconds(0.5);
        Click("Ok");
        AwaitLogin();
    }

    [Fact]
    public void A_table_that_can_t_be_read_is_told_in_the_log()
    {
        Begin(makesHeroes: true);
        // Three bytes that are no table of pets. What the lookup returns is dropped, since only
        // the entry in the log matters here.
        DataCache.setup2(new() { [typeof(Pet).FullName!] = [1, 2, 3] });
        _ = DataCache.getDtoByCls<Pet>(1001);
        Assert.NotEmpty(TakeErrors());
    }

    [Fact]
    public void A_language_chosen_at_the_login_holds_from_then_on()
    {
        Begin(makesHeroes: true);
        Assert.Contains("青溪村", Screen.CurrentServer.Text);
        // A double click changes it once.
        for (var i = 0; i < 2; i++)
            Click("LanguagePlace/LanguageBtn/Button");
        // Had the second click counted too, the language would be Chinese again. The label shows
        // the language that a click would bring, not the one in use.
        Assert.Equal(("en", "中"), (Preferences.GetText("I18n.Language"), SceneObject.FindAny<I18nLanguageSwitch>()!.label.Text));
        // The range covers the common Chinese characters, so one untranslated part in the server's
        // text is enough to fail.
        Assert.DoesNotMatch("[一-龥]", Screen.CurrentServer.Text);
        Assert.Equal("Enter game", Screen.serverStartPanel.FindChild("LoginBtn/Label")!.Get<Label>()!.Text);
        LogIn();
        StepUntil(() => WorldsEntered == 1);
        AppManager.GotoLoginScene();
        AwaitLogin();
        // The login screen shown after the logout has to take the language from the earlier
        // choice.
        Assert.DoesNotMatch("[一-龥]", Screen.CurrentServer.Text);
        Click("LanguagePlace/LanguageBtn/Button");
        Assert.Equal("进入游戏", Screen.serverStartPanel.FindChild("LoginBtn/Label")!.Get<Label>()!.Text);
        Assert.Contains("青溪村", Screen.CurrentServer.Text);
    }

    [Fact]
    public void A_new_player_whose_line_is_lost_can_begin_again()
    {
        Begin(makesHeroes: false);
        LogIn();
        StepUntil(() => SceneObject.FindAny<ChoseRole>() is not null);
        Cut();
        StepUntil(() => SceneObject.FindAny<RoundWindowView>() is not null);
        StepSeconds(0.5);
        Click("Ok");
        AwaitLogin();
        // The screen and the stage of the heroes must both be gone. Otherwise the search after the
        // second login could find the old ones and pass for the wrong reason.
        Assert.Null(SceneObject.FindAny<ChoseRole>());
        Assert.Null(SceneObject.Find(nameof(RoleStage)));
        LogIn();
        StepUntil(() => SceneObject.FindAny<ChoseRole>() is not null);
    }

    [Fact]
    public void A_game_master_logs_in_with_a_password_that_is_kept_nowhere()
    {
        using var web = new WebServer(0);
        GameInfo.CHANNEL_ROOT = web.Address;
        var asked = "";
        _ = web.Run(target =>
        {
            // Only the address of the login is noted. The request is then answered like the
            // others, from the files of the practice server.
            if (target.StartsWith("/login"))
                asked = target;
            return new WebFiles(Play.Server, web.Address, 1).Get(target);
        });
        Begin(makesHeroes: true, AgencyPlatform.ClientMode_gmtest);
        Screen.GmAccountInputGroup.passwordInput.Value = "secret";
        LogIn("master");
        StepUntil(() => WorldsEntered == 1);
        // The password travels as 32 hexadecimal digits and not as it was typed.
        Assert.Equal("/login?name=master&password=5EF50BDFAEBA5BE9DABDC9804099A663&serviceId=1", asked);
        Assert.Equal("master", Play.Server.Players.Single().Token);
        // The name is kept under the game master's key, and the key of ordinary accounts stays
        // empty.
        Assert.Equal(("", "master"), (Preferences.GetText("dev_name"), Preferences.GetText("gm_name")));
        // The log may hold neither the typed word nor the beginning of its digits.
        Assert.DoesNotContain(Lines, line => line.Contains("secret") || line.Contains("5EBE"));
    }

    [Fact]
    public void A_game_master_reads_why_he_is_turned_away()
    {
        using var web = new WebServer(0);
        GameInfo.CHANNEL_ROOT = web.Address;
        // Only the login is turned away, and the reason in msg has to appear behind the general
        // words. The other requests get their usual answers, so the start works.
        _ = web.Run(target => target.StartsWith("/login") ? """{"msg":"密码错误"}"""u8.ToArray() : new WebFiles(Play.Server, web.Address, 1).Get(target));
        Begin(makesHeroes: true, AgencyPlatform.ClientMode_gmtest);
        Screen.GmAccountInputGroup.passwordInput.Value = "wrong";
        LogIn("master");
        StepUntil(() => Message == "账号验证失败:密码错误");
        StepSeconds(2);
        Assert.Equal("账号验证失败:密码错误", Message);
    }

    [Fact]
    public void A_name_that_is_taken_is_refused_before_the_pets_are_shown()
    {
        Begin(makesHeroes: false);
        Play.Server.Script("/player/isNickNameAvailable", Answers.Error("这个名字已经有人用了"));
        LogIn();
        StepUntil(() => SceneObject.FindAny<ChoseRole>() is not null);
        // Who clicks while the game is still loading has confirmed nothing.
        SceneObject.FindAny<ChoseRole>()!.OnClickBeginBtn();
        // While there is no ChoseRole the comparison is with null and therefore false, so the wait
        // goes on instead of failing.
        StepUntil(() => SceneObject.FindAny<ChoseRole>()?.InputNameLbl.Value.Length > 1);
        var role = SceneObject.FindAny<ChoseRole>()!;
        Click("HeroPanel/Card/BeginGameBtn");
        StepUntil(() => role.ErrorLable.Text == "这个名字已经有人用了");
        // After the refusal the button can be pressed again and the heroes are still shown, so the
        // pets have not taken their place.
        Assert.True(role.BeginGameBtn.Active && role.HeroPanel.Active);
        var (gender, name) = (role.RoleObj.Gender, role.InputNameLbl.Value);
        StepSeconds(0.5);
        Click("HeroPanel/Left");
        // Turning to the other hero brings a new proposal as well as the other gender.
        StepUntil(() => role.InputNameLbl.Value != name);
        Assert.NotEqual(gender, role.RoleObj.Gender);
    }

    [Fact]
    public void Only_a_proposed_name_that_is_taken_has_a_number()
    {
        // With English set before the start the proposals are made of letters alone, so a digit
        // can only come from the refusal below.
        I18nMessagesManager.SetLanguage("en");
        Begin(makesHeroes: false);
        LogIn();
        StepUntil(() => SceneObject.FindAny<ChoseRole>()?.InputNameLbl.Value.Length > 1);
        var role = SceneObject.FindAny<ChoseRole>()!;
        var name = role.InputNameLbl.Value;
        Assert.All(name, static letter => Assert.True(char.IsLetter(letter)));
        // The refusal meets a name that the game proposes itself. It must then put a number at the
        // end and show no error, unlike the refusal of a name the player confirmed.
        Play.Server.Script("/player/isNickNameAvailable", Answers.Error("这个名字已经有人用了"));
        role.OnClickRandomName();
        StepUntil(() => role.InputNameLbl.Value != name);
        Assert.True(char.IsDigit(role.InputNameLbl.Value[^1]) && role.ErrorLable.Text == "");
    }

    [Fact]
    public void A_name_that_is_confirmed_while_the_stage_turns_stays()
    {
        Begin(makesHeroes: false);
        LogIn();
        StepUntil(() => SceneObject.FindAny<ChoseRole>()?.InputNameLbl.Value.Length > 1);
        var role = SceneObject.FindAny<ChoseRole>()!;
        var name = role.InputNameLbl.Value;
        // The three calls follow each other without a step, so the turn and the new proposal are
        // both under way when the name is confirmed.
        role.OnClickRightBtn();
        role.OnClickRandomName();
        role.OnClickBeginBtn();
        StepUntil(() => role.SelectPetPanel.Node.Active);
        // Two seconds give a late proposal time to arrive, and it must not replace the confirmed
        // name.
        StepSeconds(2);
        Assert.Equal(name, role.InputNameLbl.Value);
    }

    [Fact]
    public void The_login_names_the_account_that_will_be_used()
    {
        Begin(makesHeroes: true);
        LogIn("云舟");
        StepUntil(() => WorldsEntered == 1);
        AppManager.GotoLoginScene();
        AwaitLogin();
        var account = Screen.GmAccountInputGroup;
        Screen.OnAccountClick();
        account.nameInput.Value = "小满";
        // Closing drops what was typed, so the old account stays. OnOk below takes the same text
        // over and shows it.
        account.OnClose();
        Assert.Equal("云舟", account.name);
        Screen.OnAccountClick();
        account.nameInput.Value = "小满";
        account.OnOk();
        Assert.Equal("账号：小满", Screen.LastLogin.Text);
    }

    [Fact]
    public void Heroes_are_shown_to_their_own_account_alone()
    {
        using var web = new WebServer(0);
        // Two servers, the second recommended, and one hero on the first. The sign after uid=5
        // ends the number, so a request for uid=51 would get no heroes.
        _ = web.Run(static target => target.Contains("/gameservers?") ? """
            {"list":[{"name":"旧山","host":"h","accessId":7,"serviceId":1},{"name":"新河","host":"h","accessId":7,"serviceId":2,"recommend":1}]}
            """u8.ToArray() : target.Contains("/players.json?uid=5&") ? """{"players":[{"nickname":"百灵","grade":9,"serviceId":1}]}"""u8.ToArray() : null);
        GameInfo.CHANNEL_ROOT = GameInfo.SERVICE_ROOT = web.Address;
        Preferences.Set("dev_name", "云舟");
        Preferences.Set("channel_uid", "5");
        Begin(makesHeroes: true);
        // His server has moved since he was there, and the new one is suggested until it is known where his hero is.
        StepUntil(() => Screen.LastLogin.Text == "上次登录：百灵  Lv 9");
        // The hero's service number, 1, has to lead from the recommended server back to the one
        // where he is.
        Assert.Equal("旧山", Screen.serverPanel.Current?.name);

        Click("AccountPlace/AccountBtn");
        Screen.GmAccountInputGroup.nameInput.Value = "小满";
        StepSeconds(0.5);
        Click("GmAccountInputGroup/Ok");
        AssertStranger();
        // The refusal keeps the stranger at the login, where it can be seen that a failed try does
        // not bring the other account's heroes back.
        Play.Server.Script(NewLogin, Answers.Error("服务器维护中"));
        LogIn();
        // Texts that end in three full stops only tell of progress, so they are passed over until
        // the refusal itself is shown.
        StepUntil(static () => Message != "" && !Message.EndsWith("。。。", StringComparison.Ordinal));
        StepUntil(static () => Message == "");
        AssertStranger();

        // The label has to name the new account, and no server in the list may show a hero's
        // portrait.
        static void AssertStranger()
        {
            Assert.Equal("账号：小满", Screen.LastLogin.Text);
            Assert.DoesNotContain(SceneObject.FindAll<ServerListItem>(), static item => item.portrait.Node.Active);
        }
    }

    /// <summary>The game's files, but for one asset.</summary>
    sealed class DamagedPackage(string missing) : IResourceSource
    {
        /// <summary>
        /// Taken once when the object is made, so that it still leads to the whole package after
        /// this object has become the source.
        /// </summary>
        readonly IResourceSource _whole = Resources.Source;

        /// <summary>
        /// The dot after the name hides the asset with whatever ending it has, but not one whose
        /// name merely begins the same, such as AppManagerOld.
        /// </summary>
        public IEnumerable<string> Files => _whole.Files.Where(file => !file.StartsWith(missing + ".", StringComparison.Ordinal));

        public byte[] Read(string file) => _whole.Read(file);
    }

    /// <summary>
    /// Queues one event for each character and makes a single step, so the whole text reaches the
    /// selected field at once. A field must be selected before the call.
    /// </summary>
    void Type(string text)
    {
        foreach (var character in text)
            Loop.Input.Queue(new InputEvent(InputKind.Text, Code: character));
        Step();
    }
}
