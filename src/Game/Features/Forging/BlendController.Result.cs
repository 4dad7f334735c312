/*
 * Previews the mix from what lies in the slots. ShowResult picks the picture and calls ShowCosts,
 * which works out the number of mixes, the silver and the success rate, and enables the buttons.
 * The silver is kept in mUpgradeSilverConsume, which Request checks before it sends anything.
 */
using Game.Model;
using Game.UI;

namespace Game.Features.Forging;

/// <content>What the gems in the slots will become, and what it takes.</content>
public sealed partial class BlendController
{
    [FromFile] public Sprite _ResultRandomDiamondSprite;
    [FromFile] public Sprite _ResultIconSprite;
    [FromFile] public Sprite _ResultIconQualitySprite;
    [FromFile] public Label _ResultMaxLimitLabel;
    [FromFile] public Label _ResultNeedSilverLabel;
    [FromFile] public Label _ResultSuccessRateLabel;
    [FromFile] public Button _AllInOneButtonObject;
    [FromFile] public Button _BlendButtonObject;

    void ShowResult()
    {
        ShowCosts();
        var kinds = Slotted.DistinctBy(static gem => gem.mainPropertyId).ToList();
        // The outcome is certain only if all gems share one main property. Mixed gems, and empty
        // slots too, show the random picture instead.
        var result = kinds is [var only] ? DataCache.getDtoByCls<GeneralItem>(only.nextId) as QVItem : null;
        _ResultRandomDiamondSprite.Alpha = result is null ? 1 : 0;
        _ResultIconSprite.Alpha = _ResultIconQualitySprite.Alpha = result is null ? 0 : 1;
        if (result is null)
            return;
        _ResultIconSprite.Node.GetOrAdd<IconAtlasSprite>().UpdateIcon(result.icon);
        _ResultIconQualitySprite.SpriteName = AppUtils.GetIconQualityName(result.quality);
    }

    void ShowCosts()
    {
        // Rounded down: with a need of 3, stacks of 4 and 3 make 7 / 3 = 2 mixes. A need of 0
        // gives 0 instead of a division by zero.
        var mixes = mNeedGemPerCount == 0 ? 0 : _slots.Sum(static slot => slot.gameItem?.Count ?? 0) / mNeedGemPerCount;
        // The first gem speaks for all, since the slots refuse a gem of another grade.
        var grade = mixes > 0 ? DataCache.getDtoByCls<GemGradeData>(Slotted.First().grade) : null;
        mUpgradeSilverConsume = grade?.upgradeSilverConsume ?? 0;
        _ResultMaxLimitLabel.Text = Texts.Number(mixes);
        _ResultNeedSilverLabel.Text = Texts.Number(mUpgradeSilverConsume);
        // The rates are stored in hundredths of a percent, so 6500 shows as 65%. A bonus below one
        // percent is not shown.
        var (rate, bonus) = ((grade?.upgradeRate ?? 0) / 100, (PlayerModel.Instance.GetVip()?.vip?.gemMixRate ?? 0) / 100);
        _ResultSuccessRateLabel.Text = grade is null || bonus < 1 ? $"{rate}%" : $"{rate}% + [00ff00]{bonus}%[-]";
        _AllInOneButtonObject.IsUsable = _BlendButtonObject.IsUsable = grade is not null;
    }
}
