/*
 * Breaks the link while screens are open, or loses the answer to a button's request, and checks
 * that the screens then show what the server holds. The broad tests walk through AllScreens and
 * gather mismatches in a list, so one run names them together; a lower bound on the cases tried
 * keeps them from passing when hardly anything was tested. Press is their shared tool: it hooks
 * Play.Server.Asked, spoils the first request after a click and returns its action, or null if
 * nothing was asked. AskedBy and Texts supply what is compared before and after. The narrower
 * tests set up one situation each, mostly by scripting the server's answer.
 */
using System.Text.RegularExpressions;
using Game.Tests.App;
using Game.Tests.Model;
using PracticeServer;
using PracticeServer.Modules;

namespace Game.Tests.Links;

/// <summary>The link breaks while a screen is open, or with what the player does there. Then it shows what the server knows.</summary>
public class LostAnswerTests : LostLinkTest
{
    /// <summary>These change something. They are not asked twice.</summary>
    static readonly string[] DeedsAtOpening = ["/mail/mark", "/question/start", "/scene/planWalk", "/scene/verifyWalk"];

    /// <summary>
    /// What a screen asks on opening is the yardstick for three moments in turn: a return, a
    /// midnight, and a midnight while he is away. Each must bring all these requests again, but
    /// none too often. Screens that ask for nothing are skipped.
    /// </summary>
    [Fact]
    public void What_a_screen_has_asked_is_asked_again()
    {
        Enter("百灵");
        Play.Server.Module<GuildModule>().Found(Play.Server.Player("百灵"), "云海盟");
        List<string> forgotten = [], repeatedly = [];
        var asking = 0;
        foreach (var screen in AllScreens.OfPlayers.ToList())
        {
            // The former screen goes first and gets some frames to finish, so that its late
            // requests are not counted for the next one.
            AllScreens.TakeAway();
            Play.Step(5);
            var asked = AskedBy(() =>
            {
                screen.Open();
                Play.Step(20);
            });
            if (asked.Length == 0)
                continue;
            asking++;
            foreach (var moment in (Action[])[() => Return(), PassDay, () => Return(PassDay)])
            {
                var again = AskedBy(moment);
                // Except compares sets, so only a request that is missing altogether is found
                // here; how often each came is checked below. Further requests are allowed, since
                // a return asks for more than this screen needs.
                if (asked.Except(again) is var missing && missing.Any())
                    forgotten.Add($"{screen.Name}: {string.Join(' ', missing)}");
                // With the day the goods' own time is over, too.
                if (again.GroupBy(static action => action).Where(static times => times.Count() > (times.Key == "/randomShop/shop" ? 2 : 1)).Select(static times => times.Key).ToList() is [_, ..] repeated)
                    repeatedly.Add($"{screen.Name}: {string.Join(' ', repeated)}");
            }
        }
        TakeErrors();
        Assert.True(forgotten.Count == 0, string.Join('\n', forgotten));
        Assert.True(repeatedly.Count == 0, string.Join('\n', repeatedly));
        Assert.InRange(asking, 20, int.MaxValue);
    }

    /// <summary>
    /// Clicks the check boxes of each plain screen, breaks the link and compares the names of the
    /// ticked ones before and after.
    /// </summary>
    [Fact]
    public void What_he_has_ticked_stays_ticked()
    {
        Enter("百灵");
        Play.Server.Module<GuildModule>().Found(Play.Server.Player("百灵"), "云海盟");
        List<string> forgotten = [];
        var ticking = 0;
        foreach (var screen in AllScreens.OfPlayers.Where(static screen => screen.IsPlain).ToList())
        {
            AllScreens.TakeAway();
            Play.Step(5);
            screen.Open();
            Play.Step(20);
            if (Boxes() is not [_, ..] boxes)
                continue;
            ticking++;
            // Where is evaluated lazily, so each box is tested just before its turn. This matters
            // because an earlier click may have closed the screen or hidden the box.
            foreach (var box in boxes.Where(static box => box.IsAlive() && box.Node.ActiveInHierarchy))
            {
                Loop.Click(box.Node);
                Play.Step();
            }
            // Read from the screen, not from the list of clicks, because a click also unticks a
            // box that was ticked before.
            var chosen = Ticked();
            Return();
            if (Ticked() is var now && now != chosen)
                forgotten.Add($"{screen.Name}: {chosen} became {now}");
        }
        TakeErrors();
        Assert.True(forgotten.Count == 0, string.Join('\n', forgotten));
        Assert.InRange(ticking, 15, int.MaxValue);

        // Tabs lead elsewhere.
        static List<CheckBox> Boxes() => [.. AllScreens.Open.SelectMany(static screen => screen.GetAllBelow<CheckBox>(withInactive: false))
            .Where(static box => box.Node.Get<UITabButton>() is null && box.Node.Get<TabItem>() is null)];

        // Looks the boxes up anew each time and compares names only, so it does not matter whether
        // the return has replaced the nodes.
        static string Ticked() => string.Join(' ', Boxes().Where(static box => box.IsTicked).Select(static box => box.Node.Name));
    }

    /// <summary>
    /// Presses the buttons of each screen one after another and loses the answer, with the link or
    /// alone. What the screen shows then is held against what it shows once it has got its state
    /// afresh.
    /// </summary>
    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void A_deed_whose_answer_is_lost_is_shown_as_it_ended(bool withTheLink)
    {
        Enter("百灵");
        Play.Server.Module<GuildModule>().Found(Play.Server.Player("百灵"), "云海盟");
        List<string> wrong = [];
        var lost = 0;
        // From the settings he would log out, and who escorts goods can't do much else.
        foreach (var (name, _, open, _) in AllScreens.OfPlayers.Where(static screen => screen.IsPlain && !screen.Name.StartsWith("Tab_Sys_", StringComparison.Ordinal))
            .OrderBy(static screen => screen.Facade == typeof(ProxyEscortModule)).ToList())
            for (var number = 0; ; number++)
            {
                // Each button gets a newly opened screen, as the last press may have closed it or
                // changed its buttons. With 3 buttons the numbers 0 to 2 are pressed, and number 3
                // opens the screen once more and ends the loop.
                Open();
                if (AllScreens.Buttons is var buttons && number >= buttons.Count)
                    break;
                // Screen name and path are kept for later, because the node itself may be gone
                // once the screen is opened again.
                var (screen, path) = (AllScreens.Open.First(screen => screen.AllBelow().Contains(buttons[number].Node)).Name, buttons[number].Node.Path);
                // Null means that the button asked for nothing, so there is no answer to lose and
                // it does not count.
                if (Press(path, withTheLink) is not { } action)
                    continue;
                lost++;
                // Null if the deed has closed the screen; then there is nothing left to compare.
                var shown = Texts(screen);
                // With gold the pets are on another floor each second, a species that was called counts its rest, and the rewards for
                // gold begin with the next one.
                if (shown is null || action is "/tower/goldExec" or "/pet/getCallTime" || withTheLink && action == "/goldWelfare/reward")
                    continue;
                // The state to compare with must come in another way than the one under test:
                // after a return the screen is opened anew, and after a single lost answer the
                // link is broken.
                if (withTheLink)
                    Open();
                else
                    Return();
                // A button that only leads to another page leads there again.
                if (!Shows() && Find(path) is { } again)
                    Loop.Click(again);
                // Looks a second time, so that a page reached by the click above gets its frames
                // to fill as well.
                if (!Shows())
                    wrong.Add($"{name}, {path}: {action}");

                // Some lists fill late.
                bool Shows()
                {
                    // Ends as soon as the texts agree, and gives up after 40 frames.
                    for (var frame = 0; frame < 40 && Texts(screen) != shown; frame++)
                    {
                        Play.Step();
                        // Gives other threads some real time, which stepping frames alone does
                        // not.
                        Thread.Sleep(1);
                    }
                    return Texts(screen) == shown;
                }

                void Open()
                {
                    AllScreens.TakeAway();
                    Play.Step();
                    open();
                    Play.Step(20);
                }
            }
        TakeErrors();
        Assert.True(wrong.Count == 0, string.Join('\n', wrong));
        Assert.InRange(lost, 50, int.MaxValue);
    }

    [Fact]
    public void Where_the_server_only_says_yes_he_sees_what_has_come_of_it()
    {
        Enter("云舟");
        var offer = Missions().First(static record => record.status == PlayerMissionDto.PlayerMissionStatus_Acceptable);
        // The mission is accepted on the server, but the reply holds nothing about it. The client
        // has to find out the new status in some other way.
        Play.Server.Script("/mission/accept", Answers.Reply(() =>
        {
            Play.Server.Module<MissionModule>().accept(Player, offer.missionId);
            return new SuccessResponse();
        }));
        MissionManager.Instance.AcceptMission(offer);
        Play.Step(5);
        Assert.Single(TakeErrors());
        Assert.Contains(Missions(), record => record.missionId == offer.missionId && record.status != offer.status);

        // Even that may be lost, and others see him as the server does.
        const int Mount = 1003, Clothes = 26001;
        // Mount and clothes are put into the record without a notice. So the last check shows that
        // not only the lineup but also the hero's figure in the world has been renewed.
        Player.Record.mountDto = new() { ridingPetId = Mount, riddenPetIds = [] };
        Player.Record.dress!.dress.Add(new DressDto { uniqueId = "1", dressPropId = Clothes, part = 1 });
        Play.Server.Script("/pet/lineupUpdate", (_, request) => Play.Server.Module<PetModule>().lineupUpdate(Player, (string)request.xparams[0]));
        PetLineupManager.Instance.RequestLineupUpdate($"::{Player.Record.lineupDto!.first[0].petDto!.id},::", lockRequest: true);
        // At one second for each frame, the 50 frames below stand for 50 seconds of waiting.
        Play.Slowness = GameLoop.FramesPerSecond;
        Play.Step(50);
        Assert.Equal(Places(Player.Record.lineupDto), Places(PlayerModel.Instance.getLineupDto()!));
        var hero = WorldManager.Instance.GetHeroView()!.Get<PlayerView>()!;
        Assert.Equal((Mount, Clothes), (new Figure(hero).Riding, Assert.Single(hero.GetSimpleQVPlayerDto()!.dress!.dress).dressPropId));

        static IEnumerable<(string, int)> Places(LineupDto lineup) => lineup.first.Concat(lineup.bench).Select(static place => (place.petDto!.id, place.position));

        static IEnumerable<PlayerMissionDto> Missions() => MissionManager.Instance.model.GetPlayerMissionDic().Values;
    }

    /// <summary>
    /// The gift is made on the server, but its answer is lost with the link. The window must then
    /// be gone, and one message must tell him to look first, so that he does not pay twice.
    /// </summary>
    [Fact]
    public void Who_was_paying_looks_before_he_pays_again()
    {
        Enter("百灵");
        List<string> told = [];
        TipManager.Current.Told += (text, _, _) => told.Add(text);
        var other = Play.Server.Player("别人");
        ProxyFriendInfoModuel.OpenPresent(new FriendRelationDto { player = PlayerModule.Short(other) });
        Play.Step(20);
        var charm = other.Record.charm;
        var flowers = SceneObject.FindAny<PresentController>()!;
        flowers.checkboxList[1].IsTicked = flowers.goldCheckbox.IsTicked = true;
        Assert.Equal("/friend/donate", Press(AllScreens.Buttons.First(static button => button.Node.Path.EndsWith("PresentModulePrefab(Clone)/Ok", StringComparison.Ordinal)).Node.Path));
        // Exactly 99 more: the gift arrived though he heard no answer, and the return did not send
        // it again.
        Assert.Equal(charm + 99, other.Record.charm);
        Assert.Null(SceneObject.FindAny<PresentController>());
        Assert.Single(told, static text => text.Contains("请先看看", StringComparison.Ordinal));
    }

    [Fact]
    public void What_was_free_before_the_link_broke_may_cost_something_now()
    {
        Enter("百灵");
        var (me, gate) = (Play.Server.Player("百灵"), Play.Server.Module<PetDrawModule>());
        Play.Server.Module<PetModule>().autoMaxPetCage(me);
        // Draws on the server until one free draw is left. The press whose answer gets lost then
        // uses it up, while he last saw a 1.
        while (gate.enter(me).normalRemainFreeTimes > 1)
            gate.call(me, 1);
        ProxyPetDrawModule.Open();
        Play.Step(20);
        var window = SceneObject.FindAny<PetDrawEx2Controller>()!;
        Assert.EndsWith("1", window.lv1Countlbl.Text);
        // What is asked by itself after the return gets no answer in time.
        Play.Server.Script("/petDraw/enter", Answers.Silence);
        Assert.Equal("/petDraw/call", Press(window.Lv1Btn.Path));
        var calls = Calls();
        Loop.Click(window.Lv1Btn);
        Play.Step(20);
        // The first click after the return must not draw, since what he saw may be out of date. It
        // only brings the label up to date, and the second click sends the call.
        Assert.Equal(calls, Calls());
        Assert.Contains("免费抽取", window.lv1Countlbl.Text);
        Loop.Click(window.Lv1Btn);
        Play.Step(5);
        Assert.Equal(calls + 1, Calls());

        int Calls() => Play.Asked.Count(static request => request.action == "/petDraw/call");
    }

    /// <summary>
    /// Mixing takes several requests, and each case breaks the link at one of them. The number says
    /// at which occurrence, so takeoff with 2 means the second takeoff. In the end both parents
    /// must wear the same pieces as before.
    /// </summary>
    [Theory]
    [InlineData("/petEquipment/takeoff", 1)]
    [InlineData("/petEquipment/takeoff", 2)]
    [InlineData("/pet/petCompose", 1)]
    [InlineData("/petEquipment/wear", 1)]
    public void Pets_that_were_to_be_mixed_when_the_link_broke_wear_what_they_wore(string request, int time)
    {
        Enter("百灵");
        var (me, pets) = (Play.Server.Player("百灵"), Play.Server.Module<PetModule>());
        var cage = pets.enterCage(me).pets;
        // One parent wears something already, and the other, still bare, is dressed below, so both
        // have something to lose.
        var parents = new[] { cage.Find(static pet => pet.equipmentDtos.Count > 0)!, cage.Find(static pet => pet.equipmentDtos.Count == 0 && pet.grade > 40)! };
        Play.Server.Module<PetEquipmentModule>().Dress(me, parents[1], [(22014, 0), (22013, 0)]);
        // The second parent was dressed on the server, so the client's cage is brought up to date
        // before the plan takes its pets from it.
        PetCageModel.Instance.UpDate();
        Play.Step(5);
        var worn = Worn();
        // In its own case composing cuts the link. In the others it fails with an error, so the
        // parents remain and their equipment has to be put on again, which is how
        // /petEquipment/wear comes to be asked.
        Play.Server.Script("/pet/petCompose", request == "/pet/petCompose" ? Answers.CutLink : Answers.Error("炉火灭了"));
        var asked = Play.Server.Asked;
        // The countdown stands last in the condition, so other requests leave it alone. With 2,
        // the first takeoff makes it 1, and the second makes it 0 and cuts the link.
        Play.Server.Asked = heard =>
        {
            asked!(heard);
            if (heard.action == request && request != "/pet/petCompose" && --time == 0)
                Cut();
        };
        var (yang, yin) = (PetCageModel.Instance.GetPetDto(parents[0].id), PetCageModel.Instance.GetPetDto(parents[1].id));
        new PetMixAttempt(new PetMixPlan(yang, yin, yang, null, 1, false, null, 0, 0), [], static _ => { }).Begin();
        Play.Step(10);
        Play.Server.Asked = asked;
        // Shows that the chosen request was reached and the link is down. Otherwise equal
        // equipment would prove nothing.
        Assert.False(XSocket.IsOnLink);
        Return();
        Assert.Equal(worn, Worn());

        // Reads the server's cage and ties each piece to its wearer, so a piece that went to the
        // wrong parent is noticed. Sorting by piece makes the order of dressing irrelevant.
        string Worn() => string.Join(' ', from pet in pets.enterCage(me).pets
                                          where pet.id == parents[0].id || pet.id == parents[1].id
                                          from piece in pet.equipmentDtos
                                          orderby piece.uniqueId
                                          select $"{pet.id}:{piece.uniqueId}");
    }

    /// <summary>
    /// The undo of the first request asks for a second one just when the link has gone. Only one
    /// line about a timeout may appear, so the second must not run into a timeout of its own.
    /// </summary>
    [Fact]
    public void Nothing_is_asked_over_a_link_that_has_just_broken()
    {
        Enter("云舟");
        Play.Server.Script("/test/deed", Answers.CutLink);
        ServiceRequestAction.requestServer(Deed("deed"), undo: static () => ServiceRequestAction.requestServer(Deed("repair"), undo: static () => { }));
        Lines.Clear();
        Play.Step(3);
        Assert.Single(Lines, static line => line.Contains("onTimeout", StringComparison.Ordinal));

        static Request<GeneralResponse> Deed(string name) => new(new GeneralRequest { action = "/test/" + name, xparams = [] });
    }

    /// <summary>Presses a button; the answer to the first thing that it asks for gets lost, alone or with the link.</summary>
    string? Press(string path, bool withTheLink = true)
    {
        // What the last return still asks for by itself is not this button's.
        for (var (known, calm) = (Play.Asked.Count, 0); calm < 10; known = Play.Asked.Count)
        {
            // Ends after ten frames in a row without a new request; each new one sets the count
            // back to 0.
            Play.Step();
            calm = Play.Asked.Count == known ? calm + 1 : 0;
        }
        // The hook found here is called from the new one, so that whoever listened before still
        // hears each request. The logons so far are counted in order to recognise the next one.
        var (asked, action, returns) = (Play.Server.Asked, (string?)null, Play.Asked.Count(static request => request.action == "/player/logon"));
        Play.Server.Asked = request =>
        {
            asked!(request);
            // Only the first request is spoiled. Walking is passed over, because it may come
            // without the button.
            if (action is not null || request.action is "/scene/planWalk" or "/scene/verifyWalk")
                return;
            action = request.action;
            // With serial 0 the answer no longer carries the number of its request, so the client
            // waits in vain although the link holds.
            if (withTheLink)
                Cut();
            else
                request.serial = 0;
        };
        Loop.Click(Find(path)!);
        Play.Step(10);
        // Some buttons ask the server only after a confirmation, so it is given if nothing has
        // been asked yet.
        if (action is null && AllScreens.Confirmation is { } confirm)
        {
            Loop.Click(confirm);
            Play.Step(10);
        }
        // Put back before the early exit, or the next press would wrap this hook in its own.
        Play.Server.Asked = asked;
        if (action is null)
            return null;
        if (!withTheLink)
        {
            // A second for each frame.
            Play.Slowness = GameLoop.FramesPerSecond;
            Play.Step(50);
            Play.Slowness = 1;
            Play.Step(20);
            return action;
        }
        // A further /player/logon is the sign that he is coming back. Questions are answered in
        // each round, since an open one could hold the return up.
        StepUntil(() =>
        {
            AnswerQuestions();
            return Play.Asked.Count(static request => request.action == "/player/logon") > returns;
        });
        Play.Step(20);
        return action;
    }

    /// <summary>
    /// Skips as many requests as there were before the deed, so the deed must not clear Play.Asked.
    /// What is listed as a deed is left out, as it should not be repeated.
    /// </summary>
    string[] AskedBy(Action deed)
    {
        var before = Play.Asked.Count;
        deed();
        return [.. Play.Asked.Skip(before).Select(static request => request.action).Where(static action => !DeedsAtOpening.Contains(action))];
    }

    static SceneObject? Find(string path) => AllScreens.Buttons.Find(button => button.Node.Path == path)?.Node;

    /// <summary>
    /// Joins the texts of the visible nodes, with an empty line for a node without a label, so an
    /// added or missing node counts as a difference too. Times such as 12:34 or 1:02:03 and the
    /// number after one countdown label are cut out, because they change while frames pass. Null if
    /// no open screen has this name.
    /// </summary>
    static string? Texts(string screen) => AllScreens.Open.FirstOrDefault(child => child.Name == screen) is { } shown
        ? Regex.Replace(string.Join('\n', shown.AllBelow().Where(static node => node.ActiveInHierarchy).Select(static node => node.Get<Label>()?.Text)), @"\d+:\d+(:\d+)?|(?<=倒计时：\[2aff00\]) \d+", "")
        : null;
}
