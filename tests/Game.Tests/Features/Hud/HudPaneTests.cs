/*
 * Checks the player's pane, the sums of money and the folding menu on the main screen. Starting
 * values go into Me before Open, later ones arrive as pushed notices, and the labels and bars must
 * follow.
 */
namespace Game.Tests.Features;

public class HudPaneTests : HudTest
{
    const string Pane = "TopLeftAnchor/PlayerInfoPane/";

    /// <summary>
    /// Exactly one million is still written out. Above it the sum is counted in ten thousands and
    /// the rest dropped: 15,990,000 gives 1599.
    /// </summary>
    [Theory]
    [InlineData(1_000_000, "1,000,000")]
    [InlineData(1_000_001, "100万")]
    [InlineData(15_990_000, "1599万")]
    public void Long_sums_are_shortened(int sum, string shown)
    {
        Me.wealth!.silver = sum;
        Open();
        Assert.Equal(shown, TextOf("TopLeftAnchor/Silver"));
    }

    [Fact]
    public void The_screen_follows_the_record()
    {
        (Me.exp, Me.vip!.vip) = (100, new() { appendPlayerPoint = 30 });
        Open();
        // The 150 is the 120 that HudTest sets plus the 30 from the vip. After the notices below,
        // 30 is all that is left of it.
        Assert.Equal(("云舟", "30", "30/150", "0/0"), (TextOf(Pane + "PlayerName"), TextOf(Pane + "Level"), TextOf(Pane + "PointSlider"), TextOf(Pane + "PactSlider")));
        // The bar is scaled in percent, 100 of 200 being 50. Without any experience it stays at 1,
        // not 0.
        Assert.Equal((50, false), (Hud.FindBelow("ExpSlider")!.LocalScale.X, Shows("UpgradeEffect")));
        Push(new WealthNotify { point = 75, silver = 4 });
        Push(new PlayerUpdateNicknameNotify { playerId = Me.id, newNickname = "听澜" });
        // Meant for another player, so the name must not change.
        Push(new PlayerUpdateNicknameNotify { playerId = "8", newNickname = "someone else" });
        Push(new PlayerExpNotify { playerId = Me.id, grade = 31, exp = 0 });
        Assert.Equal(("听澜", "31", "75/30"), (TextOf(Pane + "PlayerName"), TextOf(Pane + "Level"), TextOf(Pane + "PointSlider")));
        Assert.Equal((1, true), (Hud.FindBelow("ExpSlider")!.LocalScale.X, Shows("UpgradeEffect")));
    }

    [Fact]
    public void A_sum_that_changes_runs_to_its_new_value_and_then_blinks_but_not_at_first()
    {
        Me.wealth!.gold = 5;
        Open();
        var label = Hud.FindChild("TopLeftAnchor/Gold/Label")!;
        StepSeconds(1);
        Assert.Null(label.Get<SpriteFlickerEx>());
        Push(new WealthNotify { gold = 0 });
        // The run to the new value is over by now; the blinking then hides the label at one
        // second.
        StepSeconds(0.7);
        Assert.Equal((true, "0"), (label.Active, label.Get<Label>()!.Text));
        StepSeconds(0.3);
        Assert.False(label.Active);
        StepSeconds(4);
        Assert.True(label.Active);
        // A second look, so that a label still blinking is not taken for a steady one.
        StepSeconds(1);
        Assert.True(label.Active);
    }

    [Fact]
    public void Stamina_is_offered_at_its_real_price()
    {
        Rows(
            new StaticConfig { id = QVStaticConfigs.VIP_SPECIAL_BUY_PLAYER_POINT_FACTOR_A, value = "10" },
            new StaticConfig { id = QVStaticConfigs.VIP_SPECIAL_BUY_PLAYER_POINT_FACTOR_B, value = "5" });
        (Me.boughtPointTime, Me.vip!.vip) = (1, new() { buyPointTime = 3, buyAddPoint = 40 });
        Open();
        Click("TopLeftAnchor/PlayerInfoPane/PointBtn");
        Assert.Equal("需要花费20元宝恢复40点体力", Told[^1]);
        // Me has no gold, so agreeing leads to a tip and no request.
        Agree();
        Assert.Contains("red: 元宝不足，请先充值", Told);
        Assert.DoesNotContain("/player/buyPoint", Asked);
    }

    [Fact]
    public void The_menu_has_only_what_is_open_and_folds()
    {
        // The player starts at grade 30, one short of this row. Guild has no row and stays hidden.
        Rows(new FunctionOpen { id = FunctionPermissionConst.Fun_Intensify_Id, name = "强化", grade = 31 });
        Open();
        Assert.Equal((true, false, false), (Shows("5_Packet"), Shows("Intensify"), Shows("Guild")));
        Push(new PlayerExpNotify { playerId = Me.id, grade = 31 });
        Assert.True(Shows("Intensify"));
        HudNews.Current.IsPetMarked = true;
        // A double click folds it once.
        for (var i = 0; i < 2; i++)
            Click("BottomLeftAnchor/MainBtn/Button");
        Assert.False(Shows("OpenGroup"));
        // With the menu folded, the pet's mark has to show on the button that opens it.
        Assert.True(Hud.FindChild("BottomLeftAnchor/MainBtn/TipMark")!.ActiveInHierarchy);
    }
}
