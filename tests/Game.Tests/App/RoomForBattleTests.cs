/*
 * Opens the players' screens one after another, asks the UI manager to close what is open, and
 * notes each screen that still holds a module, a full screen, a cover over the HUD or a dialog.
 * Some states that need special data are added by hand to the common list. The names are gathered
 * and checked once at the end, so one run tells of all screens that stay.
 */
namespace Game.Tests.App;

/// <summary>Whether the player can see a battle that begins while he looks at something else.</summary>
public class RoomForBattleTests : RoadTest
{
    /// <summary>They lie on a window, and go with it; the curtain of a report belongs to a battle.</summary>
    static readonly Type[] Parts = [typeof(ProxyDongtianFuDiModule), typeof(ProxyJuBaoPotModule), typeof(ProxySevenDayActivityModule), typeof(ProxyBattleReportTransition)];

    /// <summary>
    /// Begin reads this: without it the request to enter the scene gets no answer, and the wait for
    /// the world would fail.
    /// </summary>
    public RoomForBattleTests() => WalksOn = true;

    [Fact]
    public void No_screen_stays_before_a_battle()
    {
        Begin(makesHeroes: true);
        LogIn("百灵");
        StepUntil(static () => IsInWorld);
        Play.Step(90);
        // Whatever opened by itself on arrival would otherwise be counted against the first
        // screen.
        ModuleManager.Instance.ClearAllModules();
        List<string> stay = [];
        Opener[] rare =
        [
            new("time away", typeof(ProxyOfflineExpModule), static () =>
            {
                var me = PlayerModel.Instance.GetPlayer();
                var grade = me.grade;
                // The level is raised only while the view opens and put back at once. The
                // assertion proves that it did open, as a view that never came would pass the test
                // unnoticed.
                me.grade = 20;
                me.offlineTime = 100;
                ProxyOfflineExpModule.Open(LayerManager.Layer_Module);
                me.grade = grade;
                Assert.True(ModuleManager.Instance.IsAndModuleOpen());
            }),
            new("won in the tower", typeof(ProxyTowerModule), static () => ProxyTowerModule.OpenFinishMopUpView(new() { rewardPets = [], rewardItems = [new() { itemId = 2, itemCount = 1 }] })),
            new("choice of a pet", typeof(ProxyChosePet), static () => ProxyChosePet.Open(PetCageModel.Instance.getPets(), static (_, _) => { })),
            new("two questions", typeof(WindowManager), static () =>
            {
                // Two at once, so that it shows if only one of them is closed.
                WindowManager.openConfirmWindowUserDefault("a");
                WindowManager.openConfirmWindowUserDefault("b");
            }),
            new("prizes", typeof(ProxyMainPremiusView), static () => ProxyMainPremiusView.Open(new() { items = [] }, static () => { }, "7")),
        ];
        foreach (var (name, _, open, _) in AllScreens.OfPlayers.Where(static opener => !Parts.Contains(opener.Facade)).Concat(rare).ToList())
        {
            open();
            Play.Step(20);
            UIManager.Instance.CloseOtherModule();
            Play.Step();
            // Looked at before the thorough clearing below, which would hide what CloseOtherModule
            // has left; that clearing keeps one failure from spoiling the next screen.
            if (ModuleManager.Instance.IsAndModuleOpen() || ModuleManager.Instance.FullScreens.IsHeld || UIManager.Instance.HudCover.IsHeld || SceneObject.FindAny<DialogView>() is not null)
                stay.Add(name);
            ModuleManager.Instance.ClearAllModules();
            Play.Step(5);
        }
        Assert.True(stay.Count == 0, string.Join('\n', stay));
    }
}
