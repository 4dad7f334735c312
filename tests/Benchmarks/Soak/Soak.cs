using System.Reflection;
using Engine;
using Game.Assets;
using Game.Battle;
using Game.Core;
using Game.I18n;
using Game.Net;
using Game.Tests;
using Game.Tests.App;
using Game.UI;
using Game.World;

namespace Benchmarks;

/// <summary>
/// One player for 100,000 frames: he logs in, opens and closes every window, presses what he sees there, walks, fights and logs
/// out again, while his line is slow or breaks. At the login everything has to stand where it stood after his first rounds.
/// </summary>
sealed class Soak : Traveller
{
    readonly Random _luck;
    readonly List<Census> _rounds = [];
    int _cuts;
    bool _isPlaying;

    /// <summary>What the counting itself takes, in bytes.</summary>
    long _ownMemory;

    Soak(int seed) => _luck = new Random(seed);

    public static void Run(int frames, int seed)
    {
        using var soak = new Soak(seed);
        soak.Go(frames);
    }

    void Go(int frames)
    {
        Begin(makesHeroes: true);
        Play.Server.Dice = _luck;
        EachFrame(Meddle);
        var known = new HashSet<string>();
        Log.Written += entry =>
        {
            if (entry.Stack is { } stack && known.Add(stack))
                Console.Error.WriteLine($"Frame {Loop.Clock.Frame}, {entry.Text}\n{stack}");
        };
        Console.WriteLine("round   frames  battles  cuts  nodes  listeners  textures  objects     MB  held");
        try
        {
            while (Loop.Clock.Frame < frames)
            {
                PlayRound();
                Weigh();
            }
        }
        catch (Exception)
        {
            Console.WriteLine($"He is stuck in frame {Loop.Clock.Frame}. {Tell()}");
            throw;
        }
        TellGrowth("objects", static census => census.Classes);
        TellGrowth("listeners", static census => census.Listeners);
    }

    /// <summary>What the client may be waiting for.</summary>
    string Tell()
    {
        var (census, world, hero) = (new Census(), WorldManager.Instance, WorldManager.Instance.GetHeroView()?.Get<PlayerView>());
        return $"""
            Mode {UIManager.Instance.UIMode}, at the login: {IsAtLogin}, battle: {SceneObject.FindAny<BattleController>()?.battleState.ToString() ?? "none"}
            Link: {(XSocket.IsOnLink ? "stands" : XSocket.Current.isConnectedToHA() ? "has no service yet" : "lost")}; not answered: {List(census.Requests)}
            Held by: {List(census.Holders)}; the player is made to wait: {RequestLoadingTip.Current.IsShown}; the game's speed: {Loop.Clock.Scale}
            Scene: {world.worldModel?.sceneDto?.id.ToString() ?? "none"}, land: {WorldStage.Current.Land is not null}, covered by a change: {SceneChangeEffect.changeEffect is { Node.Active: true }}
            Hero: {(hero is null ? "none" : $"figure {hero.heroModelObject is not null}, rides {hero.GetSimpleQVPlayerDto()?.mountDto?.ridingPetId}, followed by {hero.GetSimpleQVPlayerDto()?.followPet?.id}, complete {hero.IsSceneChangeVisualReady()}")}
            On the screen: {List(Layer.Children.Where(static screen => screen.Active).Select(static screen => screen.Name))}
            """;

        static string List(IEnumerable<string> names) => string.Join(", ", names.DefaultIfEmpty("-"));
    }

    void PlayRound()
    {
        AwaitWorld();
        _isPlaying = true;
        var openers = AllScreens.Facades.Where(static screen => screen.IsPlain).ToArray();
        _luck.Shuffle(openers);
        foreach (var (index, open) in openers.Index())
        {
            open.Open();
            Play.Step(_luck.Next(40));
            // He may be back at the login, where nothing is open.
            foreach (var close in UIManager.Instance.Screen is null ? [] : open.Facade.GetMethods(BindingFlags.Public | BindingFlags.Static))
                if (close.Name.StartsWith("Close", StringComparison.Ordinal) && close.GetParameters() is [])
                    close.Invoke(null, null);
            AwaitWorld();
            if (index % 20 == 0)
                Fight();
        }
        _isPlaying = false;
        Leave();
    }

    /// <summary>The line gets slow or breaks; the player presses this and that, and the first button of what he is asked.</summary>
    void Meddle()
    {
        if (Loop.Clock.Frame % 15 == 0 && SceneObject.FindAny<DialogView>() is { } dialog)
            if (dialog.Node.FindChild("Ok") is { ActiveInHierarchy: true } answer)
                Loop.Click(answer);
            else
                dialog.OnCloseBtn();
        if (!_isPlaying)
            return;
        if (_luck.Next(10) == 0 && UIManager.Instance.Screen is not null && SceneObject.FindAll<Button>().FindAll(static button => button.Node.ActiveInHierarchy) is [_, ..] buttons)
            Loop.Click(buttons[_luck.Next(buttons.Count)].Node);
        if (_luck.Next(300) == 0)
            Play.Delay = _luck.Next(_luck.Next(20) == 0 ? 2000 : 90);
        if (_luck.Next(700) == 0)
        {
            _cuts++;
            Cut();
        }
    }

    void Weigh()
    {
        // The language and the last pieces of music are at hand; let them be the same ones each time.
        I18nMessagesManager.SetLanguage("zh-CN");
        foreach (var piece in (string[])["music_country_1", "music_battle_1", "music_story_1"])
        {
            AudioManager.Instance.PlayMusic("music_scenes/" + piece);
            for (var second = 0; second < 5; second++)
                Loop.Step(1);
        }
        // The pools let go after five minutes.
        for (var second = 0; second < 330; second++)
            Loop.Step(1);
        var battles = Play.Asked.Count(static request => request.action == "/pve/ready");
        Play.Asked.Clear();
        Lines.Clear();
        Resources.UnloadUnused();
        GC.Collect();
        GC.WaitForPendingFinalizers();
        var memory = GC.GetTotalMemory(forceFullCollection: true);
        var own = _ownMemory;
        var census = new Census();
        _rounds.Add(census);
        _ownMemory += GC.GetTotalMemory(forceFullCollection: true) - memory;
        Console.WriteLine($"{_rounds.Count,5} {Loop.Clock.Frame,8} {battles,8} {_cuts,5} {Loop.Roots.Sum(static root => 1 + root.AllBelow().Count),6} "
            + $"{census.Listeners.Values.Sum(),10} {census.Classes.GetValueOrDefault(nameof(Texture)),9} {census.Objects,8} {(memory - own) / 1e6,6:0.0}  {string.Join(", ", census.Holders)}");
        foreach (var error in TakeErrors().Distinct())
            Console.WriteLine("      " + error);
        _cuts = 0;
    }

    /// <summary>Names what there was more of in each of the last rounds than in any before them: what only fills up once doesn't count.</summary>
    void TellGrowth(string kind, Func<Census, Dictionary<string, int>> counts)
    {
        var late = _rounds.Count * 2 / 3;
        if (late == 0)
            return;
        var grown = from name in counts(_rounds[^1]).Keys
                    let rounds = _rounds.ConvertAll(round => counts(round).GetValueOrDefault(name))
                    where rounds[late..].Min() > rounds[..late].Max()
                    orderby rounds[^1] - rounds[0] descending
                    select $"{rounds[0],8} {rounds[late],8} {rounds[^1],8}  {name}";
        Console.WriteLine($"\n{kind} that go on growing (first, later, last round)");
        foreach (var line in grown.Take(30).DefaultIfEmpty("    none"))
            Console.WriteLine(line);
    }
}
