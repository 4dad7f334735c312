/*
 * Checks in a running village what the player sees of the people around him: the partner's face in
 * a talk, and the names and titles over heads. The constructor enters the village. The tests wait
 * with StepUntil until the figures or labels they need exist, move people to known places, and let
 * further frames pass before they measure labels. World places are projected through the world
 * camera, and the main screen's pieces through the interface camera.
 */
using System.Numerics;
using PracticeServer.Modules;

namespace Game.Tests.World;

/// <summary>That the player sees whom he deals with.</summary>
public class PeopleInViewTests : WorldTest
{
    const int Elder = 13400001, Trader = 13400003;

    public PeopleInViewTests() => EnterVillage();

    [Fact]
    public void A_talk_shows_the_partners_face_and_nobody_before_it()
    {
        var (elder, other) = (People.GetNpcUnit(Elder)!, People.GetNpcUnit(Trader)!);
        // The unit is known before its figure exists, and the talk below is about what the camera
        // shows of that figure.
        StepUntil(() => elder.GetNpcUnitGO() is not null);
        Hero.Get<PlayerView>()!.StopWalk(elder.Node.Position + new Vector3(0, 0, -0.9f));
        var stood = other.Node.Position;
        // The trader and the child are put on the hero's side of the elder, half a unit to the
        // right and left, where they would stand in the picture.
        other.Node.Position = elder.Node.Position + new Vector3(0.5f, 0, -1);
        var child = SceneObject.Find("kite child")!;
        child.Position = elder.Node.Position + new Vector3(-0.5f, 0, -1);
        elder.Trigger();
        Assert.True(NPCDialogue.IsNpcDialogueMode);
        // A point 1.15 above the elder's feet stands for his face. It has to lie in the middle
        // third of the width and between 0.5 and 0.9 of the height.
        var face = LayerManager.getWorldCamera()!.ToViewport(elder.Node.Position + new Vector3(0, 1.15f, 0));
        Assert.InRange(face.X, 1 / 3f, 2 / 3f);
        Assert.InRange(face.Y, 0.5f, 0.9f);
        // The two are hidden in different ways: the trader's node is switched off, while the
        // child's renderer is left out. Closing the talk has to undo both.
        Assert.Equal((false, true), (other.Node.Active, child.Get<Renderer>()!.IsLeftOut));
        // The level direction from the camera to the elder. It is taken before the talk closes,
        // while the camera still has its place for the talk.
        var ahead = Vector3.Normalize((elder.Node.Position - LayerManager.getWorldCamera()!.Node.Position) with { Y = 0 });
        NPCDialogue.CloseDialogue();
        Assert.Equal((true, false), (other.Node.Active, child.Get<Renderer>()!.IsLeftOut));
        // Farther behind, he is part of the view where the partner doesn't cover him.
        foreach (var (aside, isSeen) in new[] { (0f, false), (3f, true) })
        {
            // Six units beyond the elder; (Z, 0, -X) is the same direction turned by a quarter on
            // the ground. With 0 aside the trader is right behind the elder and hidden, with 3
            // aside he stays in view.
            other.Node.Position = elder.Node.Position + ahead * 6 + new Vector3(ahead.Z, 0, -ahead.X) * aside;
            elder.Trigger();
            Assert.Equal(isSeen, other.Node.Active);
            NPCDialogue.CloseDialogue();
        }
        other.Node.Position = stood;
    }

    [Fact]
    public void Names_in_the_same_place_stand_one_above_the_other()
    {
        var (elder, other) = (People.GetNpcUnit(Elder)!, People.GetNpcUnit(Trader)!);
        StepUntil(() => elder.Node.GetBelow<FloatingName>() is not null && other.Node.GetBelow<FloatingName>() is not null);
        other.Node.Position = elder.Node.Position + new Vector3(0.1f, 0, 0);
        Play.Step(60);
        // Sorted, because it doesn't matter which of the two names gives way, just that the gap is
        // at least 0.2 and at most 1.5.
        var lifts = new[] { elder, other }.Select(static unit => unit.Node.GetBelow<FloatingName>()!.Lift).Order().ToList();
        Assert.InRange(lifts[1] - lifts[0], 0.2f, 1.5f);
    }

    [Fact]
    public void Names_are_as_large_far_away_and_none_lies_under_the_main_screen()
    {
        var (elder, other) = (People.GetNpcUnit(Elder)!, People.GetNpcUnit(Trader)!);
        StepUntil(() => elder.Node.GetBelow<FloatingName>() is not null && other.Node.GetBelow<FloatingName>() is not null);
        var camera = LayerManager.getWorldCamera()!;
        // About 1.4 from the hero, and the other about 6.1, so that the two names are at clearly
        // different depths.
        elder.Node.Position = Hero.Position + new Vector3(1, 0, 1);
        other.Node.Position = Hero.Position + new Vector3(-1, 0, 6);
        Play.Step(60);
        var (near, far) = (elder.Node.GetBelow<FloatingName>()!, other.Node.GetBelow<FloatingName>()!);
        Assert.InRange(SizeOf(far) / SizeOf(near), 0.97f, 1.03f);
        Assert.Equal(1, near.Clarity);
        Put(UIManager.Instance.GetMainUIObj()!.FindBelow("AcceptedBtn")!, default);
        Assert.Equal(0, near.Clarity);
        // The light around a present reaches far beyond it.
        var present = SceneObject.FindAny<UpgradeRewardButton>()!;
        present.Face.Active = present.Glow.Active = true;
        Put(present.Glow, new Vector3(110, -60, 0));
        Assert.Equal(1, near.Clarity);
        // Whoever has a mission is known, though his mark goes on below it.
        Put(present.Face, new Vector3(0, -100, 0));
        Assert.Equal(1, near.Clarity);

        // Moves the elder until his name's home is drawn over a spot beside the given piece. The
        // piece's screen point gets the depth of the name before it is turned back into a world
        // place; with its own depth from the interface camera it would lead elsewhere. The offset
        // is scaled by the main screen, so it counts in that screen's own units.
        void Put(SceneObject piece, Vector3 aside)
        {
            var place = LayerManager.getUICamera()!.ToScreen(piece.Position + aside * UIManager.Instance.GetMainUIObj()!.WorldScale.X);
            elder.Node.Position += camera.ToWorld(place with { Z = camera.ToScreen(near.Home).Z }) - near.Home;
            Play.Step(60);
        }

        // Scale over depth measures the size on the screen: a scale of 2 at depth 10 and one of 4
        // at depth 20 both give 0.2.
        float SizeOf(FloatingName name) => name.Node.WorldScale.X / camera.ToScreen(name.Node.Position).Z;
    }

    [Fact]
    public void In_a_crowd_few_show_their_names_and_the_hero_does()
    {
        var (place, scenes) = (Hero.Position, Play.Server.Module<SceneModule>());
        // The first stands right on the hero's place and the others follow at steps of 0.1, so the
        // whole row is 0.8 long. With the hero that makes the ten names awaited below.
        for (var i = 0; i < 9; i++)
            scenes.Bring(Folk.Person(Play.Server, $"路人{i}"), World.worldModel!.sceneDto!.id, place.X + 0.1f * i, place.Z);
        StepUntil(static () => Names().Count == 10);
        Play.Step(60);
        Assert.False(Hero.Get<PlayerNameAndTitle>()!.IsCrowded);
        Assert.InRange(Names().Count(static name => !name.IsCrowded), 3, 5);

        static List<PlayerNameAndTitle> Names() => SceneObject.FindAll<PlayerNameAndTitle>();
    }

    [Fact]
    public void Who_stands_beside_the_hero_is_known_by_name_and_titles_give_way()
    {
        PlayerModel.Instance.WearTitle(DataCache.getDtoByCls<Title>(1));
        var friend = Folk.Person(Play.Server, "云舟");
        // Both wear the same title, so a missing one below means that it gave way and not that
        // there was none.
        friend.Record.titleId = 1;
        Play.Server.Module<SceneModule>().Bring(friend, World.worldModel!.sceneDto!.id, Hero.Position.X + 0.8f, Hero.Position.Z);
        StepUntil(() => Figure()?.Get<PlayerNameAndTitle>() is not null);
        Play.Step(60);
        var (own, other) = (Hero.Get<PlayerNameAndTitle>()!, Figure()!.Get<PlayerNameAndTitle>()!);
        Assert.Equal((false, false, false), (own.HasTitle, other.HasTitle, other.IsCrowded));
        Assert.Equal(1, other.Node.GetBelow<FloatingName>()!.Clarity);
        // Five units off there is room again, and the hero's title has to return without being put
        // on anew.
        Figure()!.Get<PlayerView>()!.StopWalk(Hero.Position + new Vector3(5, 0, 0));
        Play.Step(60);
        Assert.True(own.HasTitle);

        // Null until the friend's figure has arrived, which the wait above relies on.
        SceneObject? Figure() => World.worldView!.GetPlayerObject(friend.Id);
    }

    [Fact]
    public void A_title_over_a_head_follows_the_language()
    {
        I18nMessagesManager.SetLanguage("en");
        PlayerModel.Instance.WearTitle(DataCache.getDtoByCls<Title>(1));
        Assert.Equal("[bc7bff]<New in the Land>[-]", Worn);
        // The title isn't worn again between the two checks, so the label has to change its text
        // by itself.
        I18nMessagesManager.SetLanguage("zh-CN");
        Assert.Equal("[bc7bff]<初入山河>[-]", Worn);
    }

    static string Worn => Hero.FindBelow("title")!.Get<Label>()!.Text;
}
