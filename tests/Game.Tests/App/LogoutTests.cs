/*
 * Checks that a logout takes everything of one player with it, so that the next one in the same
 * run of the client starts afresh. The tests enter with one account, leave and enter with another,
 * then look for leftovers: values still held, listeners that answer twice, late answers from the
 * web, or a battle that was still loading. For the values, ReadRegister collects the objects that
 * Lifetime holds and StateOf turns each into lines of text, which can be compared as sets.
 */
using System.Collections;
using System.Reflection;
using System.Runtime.CompilerServices;
using System.Text.RegularExpressions;
using Game.App;
using PracticeServer.Web;

namespace Game.Tests.App;

public class LogoutTests : RoadTest
{
    /// <summary>Other ones with each login: counters, a time that runs, and the token.</summary>
    static readonly string[] Changing = ["_round", "_next", "_last", "<remainTime>k__BackingField", "_token"];

    public LogoutTests() => WalksOn = true;

    [Fact]
    public void The_next_player_finds_the_game_as_if_he_were_the_first()
    {
        Begin(makesHeroes: true);
        Enter("初来");
        // The state after the first login is the measure. The second player then changes as much
        // as he can, and the third is compared with the first.
        var expected = ReadRegister();
        Leave();

        Enter("百灵");
        OpenAllScreens();
        BattleController.isAIManagement = true;
        SystemSetting.AutoBattle = true;
        SystemSetting.TimeScale = 3;
        GameTempDateManager.Instance._IsUseGoldToNextMazeScene = true;
        MailModel.Instance.sendMail("云舟", "问候", "别来无恙");
        MissionManager.Instance.model.AddCycleProgress(CycleMissionType.CycleMissionTypeEnum_COMMON);
        CoolDownManager.Instance.SetupCoolDown("rest", 600_000);
        ProxyMainModule.OpenTab(UITabViewController.FUN_PET, UITabViewController.Tab_Pet_Team);
        Play.Step();
        Leave();

        Enter("后到");
        // A type that the first player did not have is measured against a newly made object. Only
        // lines that are new count: if the first had "A.b = 1" and the third has "A.b = 2", the
        // second line is reported, while a line that is merely missing is not.
        string[] left = [.. from held in ReadRegister()
                            let usual = expected.GetValueOrDefault(held.Key) ?? StateOf(Activator.CreateInstance(held.Key)!)
                            from line in held.Value.Except(usual)
                            select line];
        Assert.True(left.Length == 0, string.Join('\n', left));
        Assert.False(CoolDownManager.Instance.IsCoolDownExist("rest"));
    }

    [Fact]
    public void The_second_player_is_answered_once()
    {
        Begin(makesHeroes: true);
        Enter("初来");
        Leave();
        Enter("后到");
        var told = new List<string>();
        // Listening starts after the second login, and the requests are cleared too, so only the
        // answers to the two notices below are counted. A listener left from the first login would
        // double them.
        TipManager.Current.Told += (text, _, _) => told.Add(text);
        Play.Asked.Clear();
        Play.Server.Push(new MailNotify());
        Play.Server.Push(new PlayerExpNotify { playerId = PlayerModel.Instance.GetPlayerId(), oldGrade = 1, grade = 60 });
        Play.Step(40);
        Assert.Single(told, "您有新邮件，3级后可以查收。");
        // What the new level has brought is asked for a moment later.
        Assert.Single(Play.Asked, static request => request.action == "/active/info");
        Assert.Single(SceneObject.Find("GuideManager")!.GetAllBelow<GuideNewMail>());
    }

    [Fact]
    public void What_the_web_sends_after_the_logout_opens_nothing()
    {
        Begin(makesHeroes: true);
        Enter("百灵");
        var root = GameInfo.CHANNEL_ROOT;
        using var web = new WebServer(0);
        using var isLeft = new ManualResetEventSlim();
        var sent = 0;
        _ = web.Run(_ =>
        {
            // Each answer is held back until the player is at the login again.
            isLeft.Wait();
            // The requests are answered on other threads while the test goes on, so the count has
            // to be raised atomically.
            Interlocked.Increment(ref sent);
            return """{"list":[{"id":1}]}"""u8.ToArray();
        });
        ServiceProviderManager.ResetForRelogin();
        GameInfo.CHANNEL_ROOT = web.Address;
        ProxyOperatingActivitiesModule.ShowNotice();
        ProxyOperatingActivitiesModule.Open();
        ProxyPayModule.OpenFirstPay();
        // The login that follows must not be held up by the web that waits, so the address is put
        // back first. The three requests are already on their way to it.
        GameInfo.CHANNEL_ROOT = root;
        AppManager.GotoLoginScene();
        Assert.False(RequestLoadingTip.Current.IsShown);
        AwaitLogin();
        var usual = Screens();
        isLeft.Set();
        StepUntil(() => sent == 3);
        // The count rises before the answer is sent, so the client gets another second to receive
        // and handle it.
        StepSeconds(1);
        Assert.Equal(usual, Screens());

        // The names in their order, so that a screen added, removed or moved changes the text.
        static string Screens() => string.Join(' ', LayerManager.getUILayer()!.Children.Select(static node => node.Name));
    }

    [Fact]
    public void A_battle_that_was_loading_at_the_logout_does_not_deafen_the_next_one()
    {
        Begin(makesHeroes: true);
        Enter("初来");
        // The logout follows without a step of the test's own between, while the battle is still
        // being loaded.
        BattleManager.Instance.PlayBattle(new PveGameVideo { id = "1" });
        Leave();
        Enter("后到");
        BattleManager.Instance.PlayBattle(new PveGameVideo { id = "2" });
        Play.Server.Push(new GameVideoRound { count = 1, winId = "", actions = [] });
        Play.Step(2);
        // No battle runs for this round, and the line in the log proves that the notice was heard
        // and not held back by the earlier loading.
        Assert.Contains("GameVideoRound Notify notin Battle", Lines);
    }

    /// <summary>
    /// The name is put into the field first, because LogIn does not type its name when an account
    /// is remembered. The steps at the end let what follows the entry settle.
    /// </summary>
    void Enter(string account)
    {
        Screen.GmAccountInputGroup.nameInput.Value = account;
        LogIn(account);
        StepUntil(static () => IsInWorld);
        Play.Step(60);
    }

    void OpenAllScreens()
    {
        foreach (var screen in AllScreens.Facades.Where(static screen => screen.IsPlain))
        {
            screen.Open();
            Play.Step(10);
        }
    }

    /// <summary>What the game holds for as long as it runs, but for what belongs to the machine and the line.</summary>
    static Dictionary<Type, SortedSet<string>> ReadRegister()
    {
        // The types are known only while running, so the generic Find is bound to each of them by
        // reflection.
        var find = typeof(Lifetime).GetMethod(nameof(Lifetime.Find))!;
        var states = new Dictionary<Type, SortedSet<string>>();
        // Only classes that can be made without arguments are asked for, which also lets the test
        // make a new one to compare. Where Find gives null nothing is held, and the type gets no
        // entry.
        foreach (var type in typeof(Lifetime).Assembly.GetTypes())
            if (type is { IsClass: true, IsAbstract: false, ContainsGenericParameters: false } && type.GetConstructor(Type.EmptyTypes) is not null
                && !type.IsAssignableTo(typeof(Component)) && !Regex.IsMatch(type.Namespace ?? "", @"^Game\.(Net|Assets|Platform|App)")
                && find.MakeGenericMethod(type).Invoke(null, null) is { } held)
                states[type] = StateOf(held);
        return states;
    }

    /// <summary>A line for each value, record and listener that can be reached from an object.</summary>
    static SortedSet<string> StateOf(object held)
    {
        // Objects are told apart by reference, so circles end and a shared object is described
        // only under the path that reached it first. Equal lines fall together in the set.
        var (lines, seen) = (new SortedSet<string>(StringComparer.Ordinal), new HashSet<object>(ReferenceEqualityComparer.Instance));
        Visit(held, held.GetType().Name);
        return lines;

        void Visit(object? value, string path)
        {
            // The order matters: a string and a map are also enumerable, so both have to be caught
            // before the case for lists.
            switch (value)
            {
                case null or ILiving or Type:
                    break;
                case string or Enum or IConvertible:
                    lines.Add($"{path} = {value}");
                    break;
                case Delegate listeners:
                    // Those that belong to a screen have to go with it.
                    foreach (var listener in listeners.GetInvocationList())
                        if (listener.Target is ILiving { IsDestroyed: true })
                            lines.Add($"{path} tells {listener.Method.DeclaringType!.Name}.{listener.Method.Name}, which is gone");
                    break;
                // Only the type is noted, so records with other contents count as the same.
                case GeneralResponse:
                    lines.Add($"{path} is a {value.GetType().Name}");
                    break;
                // The keys are left out, so a changed key with the same value is not noticed.
                case IDictionary map:
                    Visit(map.Values, path);
                    break;
                case ITuple tuple:
                    for (var i = 0; i < tuple.Length; i++)
                        Visit(tuple[i], path);
                    break;
                // The path has no index, so [1, 2] and [2, 1] give the same lines.
                case IEnumerable list:
                    foreach (var item in list)
                        Visit(item, path + "[]");
                    break;
                // Only the game's own types are opened. The climb through the base classes is
                // needed because reflection does not give their private fields with the derived
                // type.
                default:
                    if (value.GetType().Assembly == typeof(Lifetime).Assembly && seen.Add(value))
                        for (var level = value.GetType(); level != typeof(object); level = level.BaseType!)
                            foreach (var field in level.GetFields(BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.DeclaredOnly))
                                if (!Changing.Contains(field.Name))
                                    Visit(field.GetValue(value), $"{path}.{field.Name}");
                    break;
            }
        }
    }
}
