/*
 * Waters the guild's tree and picks its fruit. Watering goes from the ticked box through OnWater
 * to the server, and OnHolyTreeGrowth then tells the gains and lowers the player's count; picking
 * goes from OnPickFruit through a confirmation to Pick. The server's answers to both are not read
 * for amounts: Gains works them out here, before the request is sent. The two effects share the
 * component's delayed calls, so starting one first ends the other. Open must have filled _treeDto
 * before any of this makes sense.
 */
using System.Globalization;
using Game.Model;
using Game.Net;
using Game.UI;

namespace Game.Features.Social;

/// <content>Watering the tree, with gold or with silver, and picking its fruit.</content>
public sealed partial class GuildTreeController
{
    const float WateringTime = 0.8f, PickingTime = 1.5f;

    [FromFile] public Label goldlbl;
    [FromFile] public Label silverlbl;
    [FromFile] public CheckBox goldCheckbox;
    [FromFile] public CheckBox silverCheckbox;

    /// <summary>What the chosen way brings.</summary>
    [FromFile] public Label rewardlbl;

    /// <summary>The tree itself; a touch picks its fruit.</summary>
    [FromFile] public SceneObject treeSprite;

    /// <summary>Seen while there is fruit, while it is picked, and where the bar grows.</summary>
    [FromFile] public SceneObject effect_mature;

    [FromFile] public SceneObject effect_collection;
    [FromFile] public SceneObject effect_currMaturity;

    static int Level => PlayerModel.Instance.GetPlayerGrade();

    /// <summary>What one member gains: ripeness of the tree, or funds of the guild, and what is his own.</summary>
    readonly record struct Gains(int Maturity, int PlayerExp, int PetExp, int Assets, int Contribution)
    {
        /// <summary>
        /// Experience is a fixed part plus a part per level: with factors 100 and 20, a player of
        /// level 30 gets 100 + 20 * 30 = 700. A way without a row brings zeros, for which Tell has
        /// no text.
        /// </summary>
        public static Gains Of(GuildHolyTreeGrowth? way) => way is null ? default : new(
            way.treeMaturity,
            IfHeLearns(way.playerExpFactor2 + way.playerExpFactor1 * Level),
            IfPetsLearn(way.petExpFactor2 + way.petExpFactor1 * Level),
            0,
            way.contribution);

        /// <summary>
        /// Fruit pays a fixed amount apiece, whatever the player's level, and adds no ripeness; it
        /// is the only source of guild funds here.
        /// </summary>
        public static Gains OfFruit(int count) => new(
            0,
            IfHeLearns(count * Rule(QVStaticConfigs.GUILD_HOLY_TREE_FRUIT_PLAYER_EXP)),
            IfPetsLearn(count * Rule(QVStaticConfigs.GUILD_HOLY_TREE_FRUIT_PET_EXP)),
            count * Rule(QVStaticConfigs.GUILD_HOLY_TREE_FRUIT_GUILD_ASSETS),
            count * Rule(QVStaticConfigs.GUILD_HOLY_TREE_FRUIT_GUILD_CONTRUBUTION));

        /// <summary>One text for each that is more than 0.</summary>
        /// <param name="texts">In the order of the fields, with a "{}".</param>
        public IEnumerable<string> Tell(params string[] texts)
        {
            int[] amounts = [Maturity, PlayerExp, PetExp, Assets, Contribution];
            // Texts and amounts are paired by position, so a caller must keep a place, even an
            // empty text, for a gain its source doesn't have. That place is dropped because its
            // amount is 0.
            return texts.Zip(amounts).Where(static gain => gain.Second > 0).Select(static gain => Text(gain.First, gain.Second));
        }

        public void TellTips()
        {
            foreach (var tip in Tell("获得成熟度:{}", "获得人物经验:{}", "获得妖灵经验:{}", "获得帮会资金:{}", "获得帮会贡献:{}"))
                TipManager.AddGreenTip(tip);
        }

        /// <summary>
        /// Experience that can't be used counts as 0, so neither the preview nor the tips promise
        /// it.
        /// </summary>
        static int IfHeLearns(int experience) => PlayerModel.Instance.IsAtTopGrade ? 0 : experience;

        static int IfPetsLearn(int experience) => PlayerModel.Instance.HasFullGrownRow ? 0 : experience;

        static int Rule(int id) => GameRules.GetStaticConfigValue(id, 0);
    }

    static GuildHolyTreeGrowth? RowOf(int way) => DataCache.getDtoByCls<GuildHolyTreeGrowth>(way);

    void OnSilver(bool isTicked)
    {
        // Only a tick chooses. Choose clears the other box, and if a cleared box chose as well,
        // the two would undo each other.
        if (isTicked)
            Choose(Silver);
    }

    void OnGold(bool isTicked)
    {
        if (isTicked)
            Choose(Gold);
    }

    /// <summary>At each level the same way brings more.</summary>
    void OnPlayerUpgrade(QVPlayerDto player, int oldGrade) => ShowWay();

    /// <summary>
    /// With neither box ticked, silver is the way, as in OnWater.
    /// </summary>
    void ShowWay() => Choose(goldCheckbox.IsTicked ? Gold : Silver);

    /// <summary>
    /// Brings boxes, prices and reward in line with one way. It reads the rows and the player's
    /// level anew, so calling it again with the same way is how the texts are refreshed after a
    /// level-up.
    /// </summary>
    void Choose(int way)
    {
        (goldCheckbox.IsTicked, silverCheckbox.IsTicked) = (way == Gold, way == Silver);
        ShowPrice(goldlbl, "消耗元宝 ", Gold);
        ShowPrice(silverlbl, "消耗铜贝 ", Silver);
        rewardlbl.Text = string.Join('\n', Gains.Of(RowOf(way)).Tell(
            "成熟度 [1eff38]+{}[-]", "人物经验 [1eff38]+{}[-]", "妖灵经验 [1eff38]+{}[-]", "", "帮会贡献 [1eff38]+{}[-]"));

        void ShowPrice(Label label, string text, int of) => label.Text = Texts.createColorText(
            I18nMessagesManager.gettext(text) + (RowOf(of)?.consume ?? 0).ToString(CultureInfo.InvariantCulture), of == way ? Marked : "FFFFFF");
    }

    void OnWater()
    {
        // The count may be used up only because the record is from an earlier day. Then a new
        // record is fetched and the watering tried again; Open sets _day, so the second pass goes
        // on to water or to the red tip instead of asking once more.
        if (_treeDto.waterCount < 1 && _day != Today)
        {
            ServiceRequestAction.AskOnce(GuildService.holyTreeDto(), I18nMessagesManager.gettext("圣树信息"), tree =>
            {
                Open(tree);
                OnWater();
            }, refused: TipManager.ShowError, owner: this);
            return;
        }
        if (_treeDto.waterCount < 1)
        {
            TipManager.AddRedTip(I18nMessagesManager.gettext("您今天已经浇灌过了!"));
            return;
        }
        var way = goldCheckbox.IsTicked ? Gold : Silver;
        // Without a row there is no price to check, so nothing is sent.
        if (RowOf(way) is not { consume: var price } row)
            return;
        // It may lift him to the next level, where it would bring more.
        var gains = Gains.Of(row);
        if (way == Gold ? GoldCheck.Covers(price, I18nMessagesManager.gettext("元宝不足，请先充值")) : AppUtils.CheckSilverPass(price))
            ServiceRequestAction.requestServer(GuildService.holyTreeGrowth(way), I18nMessagesManager.gettext("圣树浇灌"), _ => OnHolyTreeGrowth(gains));
    }

    /// <summary>How ripe the tree is now, the server tells everybody.</summary>
    void OnHolyTreeGrowth(Gains gains)
    {
        // The tips come before the check for a closed window, since the player has gained this
        // even if he closed it while the request was under way.
        gains.TellTips();
        if (IsDestroyed)
            return;
        _treeDto.playerMaturity += gains.Maturity;
        // The count is lowered here rather than fetched again, and stays at 0 or more, even if a
        // new record arrived in between.
        _treeDto.waterCount = Math.Max(0, _treeDto.waterCount - 1);
        ShowTimes(GameRules.GetStaticConfigValue(QVStaticConfigs.GUILD_HOLY_TREE_WATER_TOTAL, 0));
        ShowWay();
        // Ends a picking effect that may still run. It must come before CallLater below, because
        // it also cancels the pending calls and would take the new one with them.
        OnCollectionComplete();
        // Puts the effect at the end of the bar, whose middle is 0: half ripe gives 123 - 123 = 0,
        // fully ripe 246 - 123 = 123. The ripeness is the last one the server told, which may not
        // include this watering yet.
        effect_currMaturity.LocalPosition = effect_currMaturity.LocalPosition with { X = Ripeness() - BarWidth / 2 };
        effect_currMaturity.Active = true;
        CallLater(OnHolyTreeGrowthUpComplete, WateringTime);
    }

    void OnPickFruit()
    {
        // An unripe tree only gets a tip; no confirmation is opened.
        if (_treeDto.fruitCount < 1)
        {
            TipManager.AddRedTip(I18nMessagesManager.gettext("圣树还没有成熟"));
            return;
        }
        var gains = Gains.OfFruit(_treeDto.fruitCount);
        // Joins the gains above 0 into one sentence: 3 fruits at 50 player experience each add
        // "150人物经验,". The empty first text stands for ripeness, which fruit doesn't bring.
        var text = string.Concat(gains.Tell("", "{}人物经验,", "{}妖灵经验,", "{}帮会资金,", "{}帮会贡献,"));
        WindowManager.openConfirmWindowUserDefault(
            I18nMessagesManager.gettext("本次采摘将获得") + text + I18nMessagesManager.gettext("是否采摘？"),
            I18nMessagesManager.gettext("采摘"), () => Pick(gains), I18nMessagesManager.gettext("取消"));
    }

    void Pick(Gains gains)
    {
        // The confirmation can outlive the tree's window; then nothing is picked.
        if (IsDestroyed)
            return;
        OnHolyTreeGrowthUpComplete();
        // The tree takes no touch while the effect runs, so a second touch can't open another
        // confirmation. OnCollectionComplete gives the touch back after PickingTime, whether or
        // not the server has answered.
        treeSprite.Get<BoxCollider>()?.Enabled = false;
        effect_collection.Active = true;
        CallLater(OnCollectionComplete, PickingTime);
        ServiceRequestAction.requestServer(GuildService.pickFruit(), I18nMessagesManager.gettext("摘果子"), _ =>
        {
            gains.TellTips();
            // The fruit goes only after the server has agreed; until then the label keeps the old
            // number.
            _treeDto.fruitCount = 0;
            if (!IsDestroyed)
                setSeed();
        });
    }

    /// <summary>
    /// Serves both as the timed end of picking and as a reset before watering, so it must do no
    /// harm when no picking is going on.
    /// </summary>
    void OnCollectionComplete()
    {
        effect_collection.Active = false;
        treeSprite.Get<BoxCollider>()?.Enabled = true;
        CancelCalls();
    }

    void OnHolyTreeGrowthUpComplete()
    {
        effect_currMaturity.Active = false;
        CancelCalls();
    }
}
