using System.Globalization;
using Game.Assets;
using Game.Net;
using Game.UI;
using static com.zevazozadu.qv.modules.receive.dto.ActivityRewardItemDto;

namespace Game.Goods;

/// <summary>What all panes do alike with the rewards of an activity.</summary>
static class ActivityRewards
{
    public const string Unmet = "未满足", Unreached = "未达成", OfOthers = "已有得主", Pay = "充值", Received = "已领取", ReceivedPaid = "已经领取";

    const string Paintings = "ArtResources/Images/UIImages/";

    /// <summary>Claims what the activity has for the player; which step that is, the server knows.</summary>
    public static void Claim(ActivityDto activity, Action then, Action<ErrorResponse>? refused = null) =>
        ServiceRequestAction.requestServer(ActivityService.reward(activity.id), "获得奖励", _ => then(), refused: refused);

    /// <summary>The button of a step: it can be claimed, or tells why not.</summary>
    /// <param name="other">For any state but the known ones.</param>
    public static void ShowState(this Button button, int state, string unmet, string other = Received)
    {
        button.IsUsable = state == ActivityRewardStateEnum_ABLE_RECEIVE || state == ActivityRewardStateEnum_NULL && unmet == Pay;
        button.Caption!.Text = I18nMessagesManager.gettext(state switch
        {
            ActivityRewardStateEnum_NULL => unmet,
            ActivityRewardStateEnum_ABLE_RECEIVE => "领取奖励",
            ActivityRewardStateEnum_RECEIVED when other == Unreached => Received,
            _ => other,
        });
    }

    /// <summary>A thing as a painting; a present where nobody has painted it.</summary>
    public static Texture? PaintingOf(int thing) =>
        ResourceLoader.Load<Texture>(Paintings + thing.ToString(CultureInfo.InvariantCulture)) ?? ResourceLoader.Load<Texture>(Paintings + "default");

    /// <summary>What a step brings, side by side; nothing when the server's lists don't run in step.</summary>
    public static void ShowItems(this Grid grid, ActivityRewardItemDto? step)
    {
        grid.Node.DestroyChildren();
        if (step is null || step.itemId.Count != step.itemCount.Count)
            return;
        new CellList<ActivityItemCell>(grid, ActivityItemCell.File).Fill(step.itemId.Zip(step.itemCount),
            static (cell, item) => cell.setData(item.First, item.Second, ActivityRewardStateEnum_RECEIVED, ifShowName: false));
    }
}
