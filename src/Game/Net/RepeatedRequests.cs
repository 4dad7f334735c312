using System.Collections.Frozen;

namespace Game.Net;

/// <summary>Keeps an impatient player from paying twice: what changes his goods is not sent again while it is under way.</summary>
sealed class RepeatedRequests : IPlayerState
{
    static readonly FrozenSet<string> Actions = FrozenSet.Create(
        "/petEquipment/wear", "/petEquipment/takeoff", "/petEquipment/compose", "/petEquipment/autoCompose",
        "/petEquipment/decompose", "/petEquipment/embedGem", "/petEquipment/pickGem", "/petEquipment/moveGem",
        "/petEquipment/mixGem", "/petEquipment/star", "/petEquipment/moveStar", "/petEquipment/identify", "/petEquipment/refresh",
        "/backpack/apply", "/backpack/applyNew", "/backpack/applyToPet", "/backpack/drop", "/backpack/sold", "/backpack/split",
        "/backpack/move", "/backpack/expandCapability", "/backpack/autoMaxBackpack",
        "/pet/petCompose", "/pet/petDevour", "/pet/devour", "/pet/drop", "/pet/surrender", "/pet/culture", "/pet/petGrowth",
        "/pet/openPetGrowthHole", "/pet/resetPetGrowthHole", "/pet/refreshQualification", "/pet/replaceQualification",
        "/pet/studySkill", "/pet/resetSkillPoint", "/pet/allocate", "/pet/expandCapability", "/pet/autoMaxPetCage",
        "/pet/enterCage",
        "/debris/compose",
        "/shop/buy", "/shop/buyAndSold", "/shop/purchase", "/shop/allBuyMallItem",
        "/goods/receive",
        "/petDraw/draw", "/petDraw/advanceRefresh", "/petDraw/superRefresh", "/petDraw/call",
        "/randomShop/buy", "/randomShop/refresh", "/randomShop/refreshAd",
        "/dress/dressOn", "/dress/dressOff",
        "/mail/extract", "/mail/remove",
        "/draw/receive", "/draw/receiveAd", "/draw/receiveBuff", "/draw/drop", "/draw/refresh",
        "/onlineBonus/receive",
        "/goldWelfare/reward",
        "/gradeReward/gradeReward",
        "/section/reward",
        "/rank/receive",
        "/active/receive",
        "/activity/reward",
        "/checkIn/accumulateReward", "/checkIn/dailyReward", "/checkIn/dailyShareReward", "/checkIn/fillAd", "/checkIn/fillBuff",
        "/newGuy/receiveGold", "/newGuy/receivePoint",
        "/newGuyAchievement/reward",
        "/cornucopia/cornucopia", "/cornucopia/reward",
        "/mission/submit", "/mission/openCycleRefresh", "/mission/rewardCycleRefresh", "/mission/autoFinish",
        "/mission/cycleRefresh", "/mission/drop",
        "/treasure/digTreasure", "/treasure/shortCut",
        "/guild/donate", "/guild/guildUpGrade", "/guild/holyTreeUpGrade", "/guild/applyJoin",
        "/friend/donate",
        "/command/applyItem",
        "/copy/openCopy", "/copy/vipBuy",
        "/tower/buyChannengeTime", "/tower/autoGame", "/tower/stopAuto", "/tower/goldExec",
        "/talent/upgrade",
        "/player/buyPoint", "/player/receiveFreeExp", "/player/receiveFree3Exp",
        "/gameOnHook/startOnHook", "/gameOnHook/stopOnHook");

    readonly HashSet<string> _underWay = [];

    static RepeatedRequests Current => Lifetime.Get<RepeatedRequests>();

    /// <summary>The same for requests that ask for the same; null when they may be repeated.</summary>
    public static string? KeyOf(GeneralRequest request) =>
        Actions.Contains(request.action) ? string.Join('|', [request.action, .. request.xparams]) : null;

    /// <returns>False when such a request is under way.</returns>
    public static bool Enter(string? key) => key is null || Current._underWay.Add(key);

    public static void Leave(string? key)
    {
        if (key is not null)
            Current._underWay.Remove(key);
    }
}
