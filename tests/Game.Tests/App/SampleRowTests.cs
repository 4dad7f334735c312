/*
 * Lets a player use each fitting item of the bag and follow each tip and event, and checks that
 * something comes of it. Enter logs in and starts listening to tips and questions. Try then clears
 * the screen and the lists of words, follows one offer and watches for an answer for up to ninety
 * frames. Mistakes are gathered over all offers and asserted at the end, so one bad row does not
 * hide the others.
 */
using System.Numerics;
using PracticeServer;
using PracticeServer.Modules;

namespace Game.Tests.App;

/// <summary>A player takes the sample tables at their word: whatever they offer him leads somewhere.</summary>
public class SampleRowTests : RoadTest
{
    /// <summary>
    /// The first two are filled by the listeners from Enter and emptied before each try; the
    /// mistakes stay until the end of the test.
    /// </summary>
    readonly List<string> _told = [], _refused = [], _mistakes = [];

    public SampleRowTests() => WalksOn = true;

    /// <summary>
    /// The server's side of the hero whom the client plays, matched by id; Single throws unless
    /// there is exactly one.
    /// </summary>
    PracticeServer.Player Player => Play.Server.Players.Single(static player => player.Record.id == PlayerModel.Instance.GetPlayer().id);

    static Vector3 Hero => WorldManager.Instance.GetHeroView()!.Position;

    /// <summary>
    /// Items that lead to another scene are sorted by that scene and the rest count as 0, so what
    /// is used in place comes first.
    /// </summary>
    [Fact]
    public void What_lies_in_the_bag_can_be_used_and_tells_what_it_has_done()
    {
        Enter("百灵");
        // Clothes are for boys or for girls. Who goes into the maze is away from everything else.
        var items = DataCache.getArrayByCls<GeneralItem>()!.OfType<Props>().Where(item => item.useScope == QVItem.UseScope_Backpack && (item is not DressProp clothes || clothes.dress!.sex == Player.Record.gender))
            .OrderBy(static item => item.propsParam is PropsParam_34 way ? way.toSceneId : 0).ToList();
        Assert.NotEmpty(items);
        foreach (var item in items)
        {
            // Given just before its use, one at a time; Last then picks the hindmost stack of that
            // item.
            Play.Server.Module<BackpackModule>().Give(Player, [new ItemDto { itemId = item.id, itemCount = 1 }], 0);
            Try(item.name, isWordEnough: true, () => PropUse.Instance.useProp(PacketModel.Instance.getData()!.Last(stack => stack.itemId == item.id)));
        }
        Assert.True(_mistakes.Count == 0, string.Join('\n', _mistakes));
    }

    [Fact]
    public void Tips_and_events_open_something_at_the_level_at_which_they_come()
    {
        Enter("云舟");
        // Events are reached through a list that opens at this level, so an event counts from the
        // higher of the two: with a minimum of 5 and a list from 18 it is tried at 18.
        var listed = FunctionPermissionConst.GetFunctionPremissionOpenGrade(FunctionPermissionConst.Fun_Daily_Vitality);
        List<(int Grade, string Name, Action Follow)> offers =
        [
            .. from tip in DataCache.getArrayByCls<LittleHelper>()
               where tip.type != LittleHelper.LittleHelperType_ComingSoon
               select (tip.grade, $"tip {tip.subject}", (Action)(() => GuideAssistantManager.Instance.ProcessAssistantMessage(tip, true))),
            .. from deed in DataCache.getArrayByCls<ActiveEvent>()
               where ActiveWays.Leads(deed)
               select (Math.Max(deed.minGrade, listed), $"event {deed.name}", (Action)(() => ActiveWays.Go(deed))),
        ];
        Assert.NotEmpty(offers);
        // In rising order, because Grow can only add experience and never take a level back.
        foreach (var (grade, name, follow) in offers.OrderBy(static offer => offer.Grade))
        {
            Grow(grade);
            Try(name, isWordEnough: false, follow);
        }
        Assert.True(_mistakes.Count == 0, string.Join('\n', _mistakes));
    }

    void Enter(string name)
    {
        Begin(makesHeroes: true);
        LogIn(name);
        StepUntil(static () => IsInWorld);
        Play.Step(90);
        // Listens only once the hero has arrived, so the greetings of the login are not taken for
        // answers.
        TipManager.Current.Told += (text, rank, _) => (rank == MessageRank.Refusal ? _refused : _told).Add(text);
        Lifetime.Get<DialogStack>().Asked += (text, _) => _told.Add(text);
    }

    /// <summary>
    /// Adds up what each level still to be left costs: from 10 to 13 these are the rows 10, 11 and
    /// 12. At the same level the sum is 0; a lower one fails the assertion.
    /// </summary>
    void Grow(int grade)
    {
        var missing = Play.Server.Tables.All<ExpGrade>().Where(row => row.id >= Player.Record.grade && row.id < grade).Sum(static row => row.needExp);
        Play.Server.Module<PlayerModule>().Gain(Player, QVVirtualItem.VirtualItemEnum_EXP, (int)missing, 0);
        Play.Step(30);
        Assert.Equal(grade, PlayerModel.Instance.GetPlayerGrade());
    }

    void Try(string name, bool isWordEnough, Action follow)
    {
        Clear();
        // Noted before the offer is followed, as a new scene or more than half a unit of way
        // counts as an answer.
        var (place, scene) = (Hero, WorldManager.Instance.worldModel!.sceneDto!.id);
        follow();
        // A refusal ends the wait early. A mission window counts as an answer only if one of its
        // panes is active, while any other open module or dialog is enough by itself.
        for (var frames = 0; frames < 90 && _refused.Count == 0 && !IsAnswered(); frames++)
            Play.Step();
        // An empty tip is a mistake even where a word would be answer enough.
        if (_told.Contains(""))
            _mistakes.Add($"{name} shows an empty tip");
        if (_refused.Count > 0)
            _mistakes.Add($"{name}: {string.Join(", ", _refused)}");
        else if (!IsAnswered())
            _mistakes.Add($"{name} leads nowhere");
        // The offer may have led to another scene, and the next try needs the hero in the world.
        StepUntil(static () => IsInWorld);

        // He is told, is shown something, or is on his way.
        bool IsAnswered() => isWordEnough && _told.Count > 0 || PointToGameObject.Instance is { } pointer && pointer.HasPointTo()
            || (ModuleManager.Instance.IsAndModuleOpen() || SceneObject.FindAny<DialogView>() is not null) && SceneObject.FindAny<SingleDailyMissionContent>()?.contentPlanel.Children.Any(static pane => pane.Active) is not false
            || WorldManager.Instance.worldModel?.sceneDto?.id != scene || Vector3.Distance(Hero, place) > 0.5f;
    }

    /// <summary>Nothing speaks to the player but what he tries next.</summary>
    void Clear()
    {
        // A hero still on his way would move during the next try and pass for its answer.
        WorldManager.Instance.GiveUpWay();
        WorldManager.Instance.StopHero();
        UIManager.Instance.CloseOtherModule();
        ModuleManager.Instance.ClearAllModules();
        WindowManager.ClostAllTheConfirmView();
        foreach (var guide in SceneObject.Find("GuideManager")?.Components.OfType<BaseGuideAction>().ToList() ?? [])
            guide.Finish();
        PointToGameObject.Instance?.PointTo(null);
        Play.Step(10);
        // Emptied last, so that words which come during the ten frames of closing are dropped too.
        _told.Clear();
        _refused.Clear();
    }
}
