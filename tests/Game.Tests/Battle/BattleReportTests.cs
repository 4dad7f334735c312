/*
 * Drives the screens that follow a battle and checks what they show, what they ask of the server
 * and when they give the world back. A test takes the UI lock through
 * BattleManager.Instance.Lock(), opens a report, steps the game forward and watches whether the
 * lock has been released. Reports come in two ways: through ProxyBattleReportModule, as the game
 * opens them, or by adding the prefab as a screen and calling setData directly. The tests of skill
 * points and of rewards leave the lock aside and compare plain results.
 */
using Game.Tests.Features;
using PracticeServer;

namespace Game.Tests.Battle;

public class BattleReportTests : PetScreenTest
{
    /// <summary>
    /// Reads the lock that the tests take with BattleManager.Instance.Lock(). Without that call it
    /// would say nothing about the report, as there would be no lock to release.
    /// </summary>
    static bool IsBattleOver => !UIManager.UILOCK;

    [Fact]
    public void A_lost_battle_shows_new_pets_before_the_world_comes_back()
    {
        // Three ids go in but the loop below expects two names: 99999 must be passed over without
        // a screen of its own and without holding up 1003 behind it.
        Open(new PveGameVideo { id = "7" }, new PlayerGameReport { petIds = [1002, 99999, 1003], items = [] });
        Assert.True(Reads("确定(10)"));
        // Long enough for the countdown of 10 on the button to run out, so the report closes
        // without a tap.
        Step(310);
        Assert.Empty(Layer.GetAllBelow<BattleReportController>());
        foreach (var pet in (string[])["荷盖蛙", "蕈山熊"])
        {
            Step(100);
            Assert.True(Reads(pet));
            Assert.False(IsBattleOver);
            Tap("PetCatchGroup/Cancel");
        }
        Assert.True(IsBattleOver);
    }

    /// <summary>Others have struck it too, so nobody has won.</summary>
    [Fact]
    public void Who_has_felled_the_worlds_boss_draws_before_the_world_comes_back()
    {
        BattleManager.Instance.Lock();
        ProxyBattleReportModule.Open(new GameReport { reports = [] }, Outcome.Drawn, new BossActivityPveGameVideo { id = "7" }, new DrawAction { type = DrawAction.DrawType_BOSS, items = [] }, null, "");
        Step(310);
        // The draw has taken the place of the report and the lock still holds; closing the draw is
        // what releases it.
        Assert.Equal((true, false), (Layer.GetBelow<MainPremiusView>() is not null, IsBattleOver));
        Tap("PremiumsView/Close");
        Assert.True(IsBattleOver);
    }

    [Fact]
    public void Who_has_lost_is_led_to_what_he_has_left_undone()
    {
        FunctionPermissionConst.TEST_MODE = true;
        PacketModel.Instance.setDto(new BackpackDto { capability = 9, dtos = [] });
        var team = PlayerModel.Instance.getLineupDto()!.first.ConvertAll(static place => place.Pet!);
        // With all others at zero, the last pet is the one that the hint can name and that the
        // button can lead to.
        team.ForEach(static pet => pet.skillPoint = 0);
        team[^1].skillPoint = 99;
        Open(new PveGameVideo { id = "7" }, new PlayerGameReport { petIds = [], items = [] });
        Assert.True(Reads(team[^1].name + "还有技能点"));
        Tap("button_counsel");
        Assert.True(IsBattleOver);
        Assert.Equal((UITabViewController.Tab_Pet_Skill, team[^1]), (ProxyMainModule.CurrTabType, Cage.CurrPet));
    }

    /// <summary>The imp fights with magic.</summary>
    [Theory]
    [InlineData("山林", false)]
    [InlineData("烈火", true)]
    public void Nobody_is_sent_to_learn_what_his_pet_can_make_nothing_of(string series, bool isWorth)
    {
        var imp = Named("参娃");
        imp.skillPoint = 3;
        // The points are the same in both cases, so the series alone decides the result.
        imp.petSkillDto!.skillSeriesDtos = [new() { skillSeriesId = DataCache.getArrayByCls<SkillSeries>()!.Find(row => row.name == series)!.id, skillPoint = 1 }];
        Assert.Equal(isWorth, PetSkillPoints.CanGainStrength(imp));
    }

    [Theory]
    [InlineData(0, 0, false)]
    [InlineData(1, 0, true)]
    [InlineData(0, 50, true)]
    public void The_dead_choose_and_pay_with_a_stone_or_gold(int stones, int gold, bool canPay)
    {
        // The setting names the item that counts as the stone, and the bag below is filled with
        // the same id. Without this row the count of stones would have nothing to match.
        Rows(new StaticConfig { id = QVStaticConfigs.RELIVE_ADVANCED, value = "24109" });
        PacketModel.Instance.setDto(new BackpackDto { capability = 9, dtos = stones > 0 ? [new PackItemDto { itemId = 24109, count = stones, index = 1 }] : [] });
        PlayerModel.Instance.GetWealth().gold = gold;
        BattleManager.Instance.Lock();
        var report = LayerManager.AddScreen("Prefabs/Module/BattleReport/GameReportPrefab", -10)!.Get<BattleReportController>()!;
        report.setData(null, Outcome.Lost, isDeath: true, "", 1340, null, new PveGameVideo(), "");
        Step(200);
        Assert.Equal((canPay, false), (report.chungeButton.IsUsable, IsBattleOver));

        // The stone fails: the ordinary way follows at once, and a second click asks nothing more.
        Server.Script("/scene/advancedRelive", Answers.Error("石头裂了"));
        Server.Script("/scene/relive", Answers.Error("稍后再试"));
        report.OnChungeButton();
        // Asked must hold exactly two requests afterwards: the advanced one and the ordinary one
        // that follows its failure. A third would mean that this click had asked again.
        report.OnResurrectionButton();
        Step(10);
        Assert.Equal(["/scene/advancedRelive", "/scene/relive"], Asked);
        Assert.True(IsBattleOver);
    }

    [Fact]
    public void Only_who_has_begun_the_fight_gains_something()
    {
        var me = PlayerModel.Instance.GetPlayerId();
        // Rewards reads this list at the time of the call, so the changes made to reports[0]
        // further down show in the later results.
        List<PlayerGameReport> reports = [Of(me, 30), Of("2", 40)];
        Assert.Equal(("铜贝 [2aff00]+ 30[-]\n", ""), Rewards(new EscortRobPvpGameVideo { createId = me }, Outcome.Won));
        Assert.Equal(("", ""), Rewards(new EscortRobPvpGameVideo { createId = me }, Outcome.Lost));
        // The outcome is told from this player's side: his loss is the win of "2", who began the
        // fight, so the 40 appear on the other side.
        Assert.Equal(("", "铜贝 [2aff00]+ 40[-]\n"), Rewards(new EscortRobPvpGameVideo { createId = "2" }, Outcome.Lost));

        // In the arena a winner without experience has reached the top, but not if he was challenged himself.
        Assert.Contains("人物经验：0（满级）", Rewards(new ChallengeGameVideo(), Outcome.Won).Item1);
        reports[0].items.Add(new() { itemId = QVVirtualItem.VirtualItemEnum_PETEXP, itemCount = 464 });
        Assert.Contains("+464", Rewards(new ChallengeGameVideo(), Outcome.Won).Item1);
        // Fills up the room that is left for experience, so the 464 from above no longer fit and
        // the pets count as full.
        foreach (var pet in PlayerModel.Instance.getLineupDto()!.first.Select(static place => place.Pet!))
            pet.exp += PetExperience.GetPetRoom(pet);
        Assert.Contains("宠物经验：0（满级）", Rewards(new ChallengeGameVideo(), Outcome.Won).Item1);
        reports[0].items.Clear();
        Assert.Equal("", Rewards(new ChallengeGameVideo(), Outcome.Won).Item1);

        static PlayerGameReport Of(string player, int silver) => new() { playerDto = new() { id = player }, items = [new() { itemId = 2, itemCount = silver }] };

        (string, string) Rewards(GameVideo battle, Outcome result)
        {
            var report = LayerManager.AddScreen("Prefabs/Module/BattleReport/PvPGameReportPrefab", -10)!.Get<PvPGameReportController>()!;
            report.setData(new GameReport { reports = reports }, result, battle);
            return (report.selfSliverLbl.Text, report.otheSliverrLbl.Text);
        }
    }

    /// <summary>
    /// Shows a lost battle with one report, made out to the player who is logged in. The lock is
    /// taken before the report opens, so that IsBattleOver turns true when the report lets go of
    /// it.
    /// </summary>
    void Open(GameVideo battle, PlayerGameReport own)
    {
        BattleManager.Instance.Lock();
        own.playerDto = new() { id = PlayerModel.Instance.GetPlayerId() };
        ProxyBattleReportModule.Open(new GameReport { reports = [own] }, Outcome.Lost, battle, null, null, "");
        Step();
    }
}
