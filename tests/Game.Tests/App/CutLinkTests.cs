/*
 * Plays the client against a practice server in the same process, cuts the link at chosen moments
 * and checks that the player gets back into the world. One group of tests begins something and
 * cuts a little later each time. The others change things on the server while the link is down, or
 * cut it as a request arrives, and compare what the client knows or shows afterwards. All of them
 * log in first and wait in AwaitFreedom, which answers dialogs, logs in again where needed and
 * makes the hero walk.
 */
using System.Numerics;
using System.Reflection;
using System.Text.RegularExpressions;
using Game.Battle;
using Game.Features.MainWindow;
using Game.Features.Missions;
using Game.Features.Pets;
using Game.Features.Recharge;
using Game.Features.Social;
using Game.Features.Welfare;
using PracticeServer.Modules;

namespace Game.Tests.App;

/// <summary>The link breaks in the worst moment, whichever that is. The player asks to be let in again, and has to walk on.</summary>
public class CutLinkTests : RoadTest
{
    const int Village = 1340, Beyond = 1341;

    public CutLinkTests() => WalksOn = true;

    static WorldManager World => WorldManager.Instance;

    /// <summary>
    /// Any one of these holds the player up: a battle, a locked interface, an open dialog, a
    /// loading tip, a pause or a missing link. AwaitFreedom waits for all of them to be gone, and
    /// CutAgainAndAgain takes it as the sign that what it began has ended.
    /// </summary>
    static bool IsFree => IsInWorld && XSocket.IsOnLink && !BattleManager.IsBattlePlaying() && !UIManager.UILOCK && !UIManager.Instance.HeroBound.IsHeld
        && !RequestLoadingTip.Current.IsShown && !GamePauseController.Instance.IsPause() && SceneObject.FindAny<DialogView>() is null;

    PracticeServer.Player Player => Play.Server.Players.Single(static player => player.Token == "云舟");

    /// <summary>
    /// The target is whichever of the two scenes he isn't in, so each round brings a real change
    /// wherever the last one left him.
    /// </summary>
    [Fact]
    public void During_a_change_of_scene() => CutAgainAndAgain(1, static () => World.Enter(World.worldModel!.sceneDto!.id == Village ? Beyond : Village, -1, false));

    /// <summary>
    /// The first cut belongs to what is begun here: it waits for the dialog and accepts it. The cut
    /// that CutAgainAndAgain adds then falls into the reconnect itself.
    /// </summary>
    [Fact]
    public void During_a_reconnect() => CutAgainAndAgain(1, () =>
    {
        Cut();
        StepUntil(static () => SceneObject.FindAny<DialogView>() is not null);
        AnswerQuestions();
    });

    [Fact]
    public void During_a_login() => CutAgainAndAgain(7, () =>
    {
        Leave();
        LogIn();
    });

    /// <summary>
    /// The battle is started from the server's side, and IsFree stays false while it plays. So the
    /// cuts move on in steps of 43 frames until one comes after its end.
    /// </summary>
    [Fact]
    public void During_a_battle() => CutAgainAndAgain(43, () =>
    {
        BattleController.isAIManagement = true;
        Play.Server.Push(Play.Server.Module<PveModule>().Ambush(Player), Player);
    });

    [Fact]
    public void What_the_server_did_last_is_known_afterwards()
    {
        const int Potion = 20003, Gain = 7, Fox = 1002;
        Begin(makesHeroes: true);
        LogIn();
        AwaitFreedom("at the start");
        var (me, grades) = (PlayerModel.Instance, new List<int>());
        // Collects each announced level, to be compared with a single expected entry below.
        me.OnPlayerUpgrade += (player, _) => grades.Add(player.grade);
        var (potions, pets) = (PacketModel.Instance.getPropNumByID(Potion), PetCageModel.Instance.GetPetsCount());
        Assert.False(IllustrationModel.Instance.hasPet(Fox));
        var mission = MissionManager.Instance.model.GetAcceptables()[0].missionId;

        // From here the server changes his things while he is cut off, so the client has to learn
        // of them when it comes back.
        Cut();
        Play.Step();
        Play.Server.Module<BackpackModule>().Give(Player, [new ItemDto { itemId = Potion, itemCount = Gain }], 0);
        Play.Server.Module<PetModule>().Give(Player, Fox, 0);
        Play.Server.Module<MissionModule>().accept(Player, mission);
        Play.Server.Module<PlayerModule>().Gain(Player, QVVirtualItem.VirtualItemEnum_GOLD, Gain, 0);
        Play.Server.Module<PlayerModule>().Gain(Player, QVVirtualItem.VirtualItemEnum_EXP, 1000, 0);
        AwaitFreedom("after the link was lost");

        Assert.Equal((potions + Gain, pets + 1), (PacketModel.Instance.getPropNumByID(Potion), PetCageModel.Instance.GetPetsCount()));
        Assert.True(IllustrationModel.Instance.hasPet(Fox));
        Assert.Equal((Player.Record.wealth!.gold, Player.Record.exp), (me.GetWealth().gold, me.GetPlayer().exp));
        // However many levels the experience was worth, the rise is announced once, with the level
        // that the server has recorded.
        Assert.Equal([Player.Record.grade], grades);
        Assert.Equal(Player.Record.lineupDto!.first.Count, me.GetPlayer().lineupDto!.first.Count);
        Assert.NotEqual(PlayerMissionDto.PlayerMissionStatus_Acceptable, MissionManager.Instance.model.GetPlayerMissionDto(mission)!.status);
    }

    [Fact]
    public void How_he_looks_and_where_he_belongs_is_known_afterwards()
    {
        const int Title = 2, Clothes = 26001;
        Begin(makesHeroes: true);
        LogIn();
        AwaitFreedom("at the start");
        var (guilds, boss) = (Play.Server.Module<GuildModule>(), Play.Server.Player("别人"));
        var guild = guilds.Found(boss, "云海盟");

        Lose(() =>
        {
            guilds.Join(guild, Player, GuildPosition.GuildPositionEnum_Masses);
            Player.Record.titleIds.Add(Title);
            Player.Record.titleId = Title;
            Player.Record.dress!.dress.Add(new DressDto { uniqueId = "1", dressPropId = Clothes, part = 1 });
        });
        var me = PlayerModel.Instance.GetPlayer();
        Assert.Equal((Title, Clothes), (me.titleId, me.dress!.dress[0].dressPropId));
        Assert.Equal(Player.Record.titleIds, me.titleIds);
        // Two members: the founder and he.
        Assert.Equal(("云海盟", 2), (me.guildName, GuildModel.Instance.getMyGuildInfo()?.players.Count));

        // The opposite case: something is taken away meanwhile. The client must forget the guild,
        // yet keep the titles, which have nothing to do with it.
        Lose(() => guilds.expel(boss, Player.Id));
        Assert.False(PlayerModel.Instance.hasGuild());
        Assert.Null(GuildModel.Instance.getMyGuildInfo());
        Assert.Equal(Player.Record.titleIds, me.titleIds);

        void Lose(Action meanwhile)
        {
            Cut();
            Play.Step();
            meanwhile();
            AwaitFreedom("after the link was lost");
        }
    }

    [Fact]
    public void Each_model_asks_again_for_what_it_has_to_know()
    {
        Begin(makesHeroes: true);
        LogIn();
        AwaitFreedom("at the start");
        var guilds = Play.Server.Module<GuildModule>();
        guilds.Join(guilds.Found(Play.Server.Player("别人"), "云海盟"), Player, GuildPosition.GuildPositionEnum_Masses);
        // Finds the models by reflection, so a new class with an Inquiry field is tested without
        // being listed here.
        var models = typeof(Inquiry).Assembly.GetTypes().Where(static type => type.Name[0] != '<' && InquiriesOf(type).Any()).ToList();
        List<string> told = [];
        // Now all have asked, and nobody has been answered.
        LoginManager.Instance._callBackReLoginSuccess += () =>
        {
            foreach (var model in models)
                foreach (var field in InquiriesOf(model))
                    ((Inquiry)field.GetValue(ObjectOf(model))!).Insist(() => told.Add(model.Name + field.Name));
        };
        Cut();
        AwaitFreedom("after the link was lost");
        // Both lists are sorted because the order of the answers doesn't matter. An inquiry that
        // is never answered, or that reports twice, makes them differ.
        Assert.Equal(models.SelectMany(static model => InquiriesOf(model).Select(field => model.Name + field.Name)).Order(), told.Order());

        static IEnumerable<FieldInfo> InquiriesOf(Type model) => FieldsOf(model).Where(static field => field.FieldType == typeof(Inquiry));

        // Only fields that the type declares itself, so that an inherited Inquiry is counted once,
        // at the class that has it.
        static FieldInfo[] FieldsOf(Type type) => type.GetFields(BindingFlags.Instance | BindingFlags.NonPublic | BindingFlags.Public | BindingFlags.DeclaredOnly);

        // The game's own one, or a part of one.
        static object ObjectOf(Type model)
        {
            // The type is known only at run time, so the generic Find is called by reflection. If
            // it finds nothing, the model is taken to be a part: the first field of exactly its
            // type is looked up, and the object that owns the field is found in the same way, as
            // far up as needed.
            if (typeof(Lifetime).GetMethod(nameof(Lifetime.Find))!.MakeGenericMethod(model).Invoke(null, null) is { } found)
                return found;
            var part = model.Assembly.GetTypes().SelectMany(FieldsOf).First(field => field.FieldType == model);
            return part.GetValue(ObjectOf(part.DeclaringType!))!;
        }
    }

    /// <summary>
    /// Each row says how to open a screen, which button does the deed there, and which request the
    /// click must send. The request has to match exactly, or the link is never cut and the test
    /// waits in vain.
    /// </summary>
    public static TheoryData<Action, string, string> Deeds => new()
    {
        { () => ProxyMainModule.OpenTab(UITabViewController.FUN_INTENSIFY, UITabViewController.Fun_Intensify_Pet_Shengxing), "Forge", "/petEquipment/star" },
        { () => ProxyMainModule.OpenTab(UITabViewController.FUN_INTENSIFY, UITabViewController.Fun_Intensify_Pet_Xilian), "Forge", "/petEquipment/refresh" },
        { () => ProxyMainModule.openMail(1), "receiveBtn", "/mail/extract" },
        { ProxyMainModule.OpenPacket, "sellBtn", "/backpack/sold" },
        { () => ProxyPetDrawModule.Open(), "Lv2Button", "/petDraw/call" },
        { ProxyBountyMissionsModule.Open, "immedFinishBtn", "/mission/accept" },
        { () => OpenGifts(0), "pointBtn", "/newGuy/receivePoint" },
        { () => OpenGifts(1), "getAwardBtn", "/newGuyAchievement/reward" },
        { ProxyPayWelfareMoudle.OpenPayWelfareMoudle, "prizeBtn", "/goldWelfare/reward" },
        { ProxyPetPropertyResetModule.Open, "Shuffle", "/pet/refreshQualification" },
    };

    [Theory]
    [MemberData(nameof(Deeds))]
    public void A_deed_whose_answer_is_lost_is_shown_as_it_ended(Action open, string button, string action)
    {
        Begin(makesHeroes: true);
        LogIn("百灵");
        AwaitFreedom("at the start");
        // The handler that was there before is kept and called first, so that the server's own
        // listening goes on. Only the awaited action cuts the link.
        var (asked, isDone) = (Play.Server.Asked, false);
        Play.Server.Asked = request =>
        {
            asked!(request);
            if (request.action != action)
                return;
            isDone = true;
            Cut();
        };
        open();
        Play.Step(30);
        // Remembers the layer's child that holds the button by its name, not as an object, since
        // the screen is closed and opened again below and Texts must find the new one.
        var screen = Layer.Children.First(child => child.AllBelow().Contains(Shown(button)!)).Name;
        var before = Texts();
        Loop.Click(Shown(button)!);
        // The condition also acts: in each frame it confirms what the deed or the lost link asks.
        // It holds only once the request was seen, the link is back and no dialog or loading tip
        // is left.
        StepUntil(() =>
        {
            if (Shown("okBtn") is { } ok)
                Loop.Click(ok);
            AnswerQuestions();
            return isDone && XSocket.IsOnLink && SceneObject.FindAny<DialogView>() is null && !RequestLoadingTip.Current.IsShown;
        });
        Play.Step(30);
        var shown = Texts();
        // Without this a screen that never changed would pass the comparison below. That one opens
        // the screen afresh and expects the same texts, so what was shown after the loss has to
        // agree with what a new screen shows.
        Assert.NotEqual(before, shown);
        ModuleManager.Instance.ClearAllModules();
        open();
        Play.Step(30);
        Assert.Equal(Texts(), shown);

        SceneObject? Shown(string name) => Layer.AllBelow().FirstOrDefault(node => node.Name == name && node.ActiveInHierarchy);

        // Without the time, which goes on.
        string Texts() => Regex.Replace(string.Join('\n', Layer.Children.First(child => child.ActiveInHierarchy && child.Name == screen).AllBelow().Where(static node => node.ActiveInHierarchy).Select(static node => node.Get<Label>()?.Text)), @"\d+:\d+:\d+", "");
    }

    /// <param name="tab">The first one with something to claim is shown.</param>
    static void OpenGifts(int tab)
    {
        for (var i = 0; i < ProxyNewBiePanel.rewardFlags.Length; i++)
            ProxyNewBiePanel.rewardFlags[i] = i == tab;
        ProxyNewBiePanel.Open();
    }

    /// <summary>Begins something and cuts the link, each time so many frames later, until it has ended before.</summary>
    void CutAgainAndAgain(int interval, Action begin)
    {
        Begin(makesHeroes: true);
        // A fixed seed, so that the server's chances fall alike in each run and a failure can be
        // repeated.
        Play.Server.Dice = new Random(1);
        LogIn();
        AwaitFreedom("at the start");
        // With an interval of 43 the cuts come 0, 43, 86 and more frames after the beginning. The
        // round that finds him free still cuts once, then the loop ends.
        for (var (frames, isOver) = (0, false); !isOver; frames += interval)
        {
            begin();
            for (var frame = 0; frame < frames; frame++)
            {
                Play.Step();
                AnswerQuestions();
            }
            // Asked before the cut, which would itself make him unfree. At 0 frames he may be free
            // only because nothing has started yet, so that doesn't count.
            isOver = frames > 0 && IsFree;
            Cut();
            AwaitFreedom($"cut after {frames} frames");
        }
    }

    /// <summary>Does what he is asked, and walks as soon as he can.</summary>
    void AwaitFreedom(string moment)
    {
        // At least ten frames pass, as he may still look free just after a cut. After 90 seconds'
        // worth of frames it fails and tells what holds him.
        for (var frame = 0; frame < 10 || !IsFree; frame++)
        {
            Assert.True(frame < 90 * GameLoop.FramesPerSecond,
                $"{moment}: mode {UIManager.Instance.UIMode}, link {XSocket.IsOnLink}, in the world {IsInWorld}, held by {UIManager.Instance.Lock}\n" + string.Join('\n', Lines.TakeLast(20)));
            Play.Step();
            AnswerQuestions();
            if (IsAtLogin && SceneObject.FindAny<DialogView>() is null)
                LogIn();
            if (frame % 5 == 0)
                Thread.Sleep(1);
        }
        // The walk needs a goal that isn't where he stands. Within 2 of the entrance he goes to a
        // point 3 beside it, which is then more than 1 away, enough for the 0.5 checked below. The
        // map's y is the world's Z.
        var (hero, entrance) = (World.GetHeroView()!, World.worldModel!.sceneDto!.sceneMap!);
        var (place, goal) = (hero.Position, new Vector3(entrance.x, hero.Position.Y, entrance.y));
        hero.Get<PlayerView>()!.WalkToPoint(Vector3.Distance(place, goal) < 2 ? goal + new Vector3(0, 0, -3) : goal);
        Play.Step(20);
        Assert.True(Vector3.Distance(place, hero.Position) > 0.5f, $"{moment}: he doesn't walk");
    }

    void AnswerQuestions()
    {
        // Does nothing without a dialog or with a hidden button, so it can be called in each
        // frame.
        if (SceneObject.FindAny<DialogView>()?.Node.FindChild("Ok") is { ActiveInHierarchy: true } answer)
            Loop.Click(answer);
    }
}
