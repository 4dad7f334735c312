/*
 * Checks what the player is told and charged when wealth changes hands: silver, stamina, rewards,
 * bag room and the download reward. Each test lays the table rows it needs with Rows, puts the
 * player's state into Me or a model's Instance, and then calls a static helper. The outcome is
 * read from the return value, from the messages in Told, the log in Lines and the requests in
 * Asked. Told gathers messages across calls, so a test that looks twice clears it in between.
 */
using Game.Tests.Model;

namespace Game.Tests.UI;

public class WealthTests : ModelTest
{
    [Fact]
    public void Too_little_silver_can_be_bought_where_gold_is_sold()
    {
        Rows(
            new StaticConfig { id = QVStaticConfigs.DIRECT_SILVER_ITEM_ID, value = "9" },
            new Props { id = 9, name = "铜贝袋", quality = 3, buyPrice = 10 });
        (Me.wealth!.silver, Me.wealth.gold) = (5, 10);
        // Having exactly the price is enough: 5 silver passes for 5 and fails for 6.
        Assert.True(AppUtils.CheckSilverPass(5));
        Assert.False(AppUtils.CheckSilverPass(6));
        Assert.Equal(["red: 您的铜贝不足"], Told);
        Told.Clear();
        // With this switch on, the same shortfall brings an offer instead of the red message. Its
        // item name and price come from row 9, which the config row points to.
        Version.IsInAppPurchase = true;
        Assert.False(AppUtils.CheckSilverPass(6));
        Assert.Equal(["您的铜贝不足，需要购买道具[4cadff]铜贝袋(10元宝)[-]快速获取吗？"], Told);
        Answer("/shop/buyAndSold", new SuccessResponse());
        Yes!();
        Step();
        // Yes is called once more after silver has risen to 50, and Asked must still hold a single
        // purchase.
        Push(new WealthNotify { silver = 50 });
        Yes();
        Step();
        Assert.Equal(["/shop/buyAndSold 1"], Asked);
    }

    /// <summary>
    /// The rows sit on the edges of two limits. Stamina may reach 100 + 50 = 150, and one purchase
    /// adds 20, so 130 passes and 131 fails. Purchases may reach 5, so 4 bought plus 2 more is
    /// refused; without VIP, 5 plus 1 leads to the VIP offer.
    /// </summary>
    [Theory]
    [InlineData(1, 0, 9, 150, true)]
    [InlineData(1, 1, 3, 130, true)]
    [InlineData(1, 1, 3, 131, false, "red: 体力充足，无需补充")]
    [InlineData(1, 2, 4, 0, false, "red: VIP购买次数已满")]
    [InlineData(0, 1, 5, 0, false, "需要成为VIP才可以继续购买，是否现在[6bff5c]购买VIP[-]")]
    public void Stamina_is_bought_within_limits(int vip, int times, int bought, int stamina, bool canBuy, string? reason = null)
    {
        Me.vip = new VipDto { vipId = vip, vip = new Vip { buyPointTime = 5, buyAddPoint = 20, appendPlayerPoint = 50 } };
        Me.expGrade = new ExpGrade { maxPoint = 100 };
        (Me.boughtPointTime, Me.wealth!.point) = (bought, stamina);
        Assert.Equal(canBuy, StaminaForSale.CheckNeedBuyPowerPoint(times));
        Assert.Equal(reason is null ? [] : [reason], Told);
    }

    [Fact]
    public void Stamina_gets_dearer()
    {
        Rows(
            new StaticConfig { id = QVStaticConfigs.VIP_SPECIAL_BUY_PLAYER_POINT_FACTOR_A, value = "10" },
            new StaticConfig { id = QVStaticConfigs.VIP_SPECIAL_BUY_PLAYER_POINT_FACTOR_B, value = "20" });
        (Me.boughtPointTime, Me.wealth!.gold) = (2, 69);
        // One request in all, and a count that goes from 2 to 3, show that 69 gold buys nothing
        // and 70 buys the third helping.
        StaminaForSale.BuyPowerPoint();
        Me.wealth.gold = 70;
        Answer("/player/buyPoint", new SuccessResponse());
        StaminaForSale.BuyPowerPoint();
        Step();
        Assert.Equal((1, 3), (Asked.Count, Me.boughtPointTime));
    }

    [Fact]
    public void Rewards_are_told_and_pets_get_their_experience()
    {
        Rows(new Props { id = 11, name = "灵草", quality = 2 }, new PetGrade { id = 1, needExp = [100] }, new Pet { id = 1, population = 1 });
        var pet = new PetDto { id = "a", petId = 1, grade = 1, equipmentDtos = [] };
        PetCageModel.Instance.OnUpDate(new PetCageDto { pets = [pet] });
        // The cage and the lineup get the same object, and the test reads pet.exp from it, so the
        // models have to keep this instance.
        Me.lineupDto!.first.Add(new LineupPetDto { petDto = pet });
        List<ItemDto> rewards = [new() { itemId = 1, itemCount = 5 }, new() { itemId = 5, itemCount = 7 }, new() { itemId = 11, itemCount = 2 }];
        AppUtils.GetItemDtos(rewards, showTip: false);
        Assert.Empty(Told);
        AppUtils.GetItemDtos(rewards, showTip: true);
        Assert.Equal(["妖灵经验 x7", "获得 [62cc67]灵草x2"], Told);
        // Two calls gave 7 each, so showTip silences the message but not the gain. Naming the pet
        // in grownPets below leaves it at 14.
        Assert.Equal(14, pet.exp);
        Assert.Contains("获得元宝:5", Lines);
        AppUtils.GetItemDtos(rewards, showTip: false, grownPets: ["a"]);
        Assert.Equal(14, pet.exp);
        // With a full bar it learns nothing.
        pet.exp = 100;
        Told.Clear();
        AppUtils.GetItemDtos(rewards, showTip: true);
        Assert.Equal(["获得 [62cc67]灵草x2"], Told);
    }

    /// <summary>
    /// Of 50 slots, 47 held leave just the 3 asked for, while 48 leave 2. A null tip falls back to
    /// the default text.
    /// </summary>
    [Theory]
    [InlineData(47, null, null)]
    [InlineData(48, null, "red: 背包空位不足，无法卸装")]
    [InlineData(48, "放不下", "red: 放不下")]
    public void Things_need_room(int held, string? tip, string? told)
    {
        Rows(new Props { id = 11 });
        PacketModel.Instance.setDto(new BackpackDto { capability = 50, dtos = [.. Enumerable.Range(1, held).Select(slot => new PackItemDto { index = slot, count = 1, itemId = 11 })] });
        Assert.Equal(told is null, AppUtils.JudgePackct(3, tip));
        Assert.Equal(told is null ? [] : [told], Told);
    }

    [Theory]
    [InlineData(false, 31, true, false)]
    [InlineData(false, 30, true, true)]
    [InlineData(true, 30, false, false)]
    public void A_finished_download_has_a_reward_once(bool isClaimed, int grade, bool isShown, bool glows)
    {
        Rows(new Section { id = 10000, grade = grade });
        if (isClaimed)
            PlayerPreferences.SaveLocalInt("DownloadReward:10000", 1);
        var shown = 0;
        PlayerModel.Instance.OnShowOrHideDownLoadBtnCallBack += () => shown++;
        ProxyDownloadPanel.JudgeShowOrHideDownBtnInMainUI();
        // The callback runs once in each case, even when the button is to be hidden.
        Assert.Equal((isShown, glows, 1), (ProxyDownloadPanel._needToDownLoad, ProxyDownloadPanel._needToShowEffect, shown));
    }
}
