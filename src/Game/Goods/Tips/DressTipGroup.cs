/*
 * Writes the tip of a clothing item by appending coloured lines to the buffer inherited from
 * ItemBaseTipGroup. The order of the calls in initUI is the order on screen. The expiry is settled
 * first by ExpiryOf, then passed to AddWearer, which picks its colour and lets TimeLeft put it
 * into words. An item without dress data keeps its head, bonus heading, description and price.
 */
using System.Globalization;
using Game.Model;
using Game.Net;

namespace Game.Goods;

/// <summary>Clothes of the player: who can wear them, how long they last, and what they do for all his pets.</summary>
sealed class DressTipGroup : ItemBaseTipGroup
{
    /// <summary>
    /// In milliseconds, like expireAt and the server time; applyTime counts minutes. An applyTime
    /// of 1440 thus adds 86,400,000.
    /// </summary>
    const long Minute = 60_000;

    /// <summary>The colour of what keeps the player from wearing it.</summary>
    const string Wrong = "ff4b4b";

    /// <summary>Kept in ten-thousandths.</summary>
    static readonly HashSet<int> Percentages = [21, 24, 27, 46, 47, 51, 52, 78, 80];

    protected override void initUI(PackItemDto itemDto, QVItem item, PetDto? pet, bool needToShowRaritys)
    {
        AddHead(item);
        var dress = (item as DressProp)?.dress;
        if (dress is not null)
            AddWearer(dress, ExpiryOf(itemDto, item));
        addSpaceHeight();
        AddDressProperty(dress);
        addSpaceHeight();
        addDesc(item);
        addSpaceHeight();
        addPrice(item);
    }

    /// <summary>The days of what nobody owns yet begin when somebody gets it.</summary>
    static long ExpiryOf(PackItemDto itemDto, QVItem item) =>
        itemDto.expireAt < 1 && string.IsNullOrEmpty(itemDto.uniqueId) && item.applyTime > 0 ? SystemTimeManager.time + item.applyTime * Minute : itemDto.expireAt;

    void AddWearer(Dress dress, long expireAt)
    {
        addRichText(Translate("部位： "), White, Translate(dress.part switch { 1 => "衣服", 2 => "脸部", 3 => "头发", _ => "" }), Gold);
        // Before the player's data is there, nothing is marked as unfitting.
        var fits = PlayerModel.Instance.dto is not { gender: var own } || own == dress.sex;
        addRichText(Translate("限定性别："), White, Translate(dress.sex switch { 0 => "女", 1 => "男", _ => "" }), fits ? Gold : Wrong);
        // Zero or less means permanent, as in TimeLeft, so it must not count as over.
        var isOver = expireAt > 0 && expireAt <= SystemTimeManager.time;
        addRichText(Translate("剩余时间："), White, TimeLeft(expireAt), isOver ? Wrong : Gold);
    }

    /// <summary>
    /// Days stand alone, while hours and minutes bring the next smaller unit unless it is zero: 25
    /// hours give 1 天, 90 seconds give 1 分钟 30 秒. Less than a minute has no number.
    /// </summary>
    static string TimeLeft(long expireAt)
    {
        var gap = I18nMessagesManager.WordGap;
        if (expireAt < 1)
            return Translate("永久");
        var left = DateUtil.getTimeSpan(expireAt - SystemTimeManager.time);
        return left <= TimeSpan.Zero ? Translate("已过期")
            : left.Days > 0 ? left.Days + Translate(" 天")
            : left.Hours > 0 ? left.Hours + Translate(" 小时") + (left.Minutes > 0 ? gap + left.Minutes + Translate(" 分钟") : "")
            : left.Minutes > 0 ? left.Minutes + Translate(" 分钟") + (left.Seconds > 0 ? gap + left.Seconds + Translate(" 秒") : "")
            : Translate("即将过期");
    }

    void AddDressProperty(Dress? dress)
    {
        addRichText(Translate("属性加成："), White, Translate("对所有妖灵有效"), Gold);
        // With no dress the count is null, the comparison is false and the loop doesn't run. The
        // values and both factors are read at the same index, so those lists must be at least as
        // long as the ids.
        for (var i = 0; i < dress?.mainPropertyId.Count; i++)
        {
            if (DataCache.getDtoByCls<QVProperty>(dress.mainPropertyId[i]) is not { } property)
                continue;
            var value = PetPropertyUtils.MountOrDressProperty(dress.mainPropertyValue[i], dress.factor1[i], dress.factor2[i]);
            // A value of 1250 becomes 12.5%. The invariant culture keeps the point whatever the
            // system's language is.
            var text = Percentages.Contains(property.id) ? (value / 100f).ToString("0.#", CultureInfo.InvariantCulture) + "%" : value.ToString();
            addRichText(I18nMessagesManager.gettext(property.name) + ": ", White, text, "00FF00");
        }
    }
}
