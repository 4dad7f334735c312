/*
 * Leafs through activities, one page each, and offers to claim a page's first reward step or to
 * pay. InitView takes over the list and picks a page; swipes, arrows and a finished claim also go
 * through OpenPage, which sets the page, texts, picture and button together. The button's handler
 * reads the same step that decided its look. A subclass adds a title and leaves the rest to this
 * pane.
 */
using System.Globalization;
using Game.Goods;
using Game.Platform;
using Game.UI;
using static com.zevazozadu.qv.modules.receive.dto.ActivityRewardItemDto;
using static Game.UI.SwipeEventHandler;

namespace Game.Features.OperatingActivities;

/// <summary>Rewards for all that has been paid so far: a page for each sum, with a picture of the best thing that it brings.</summary>
public class AddUpPayController : BaseActivitesTabContentView
{
    List<ActivityDto> _activities = [];
    /// <summary>
    /// _currPage is an index into _activities and is moved by OpenPage alone; _showItemId is the
    /// item in the picture, 0 while there has been none.
    /// </summary>
    int _currPage, _showItemId;

    /// <summary>The activity on the page that is shown; others may begin and end before it.</summary>
    int _shown;

    [FromFile] public Label timelbl;
    [FromFile] public Label subjectlbl;

    /// <summary>All that the sum brings, a line each.</summary>
    [FromFile] public Label itemInfolbl;

    [FromFile] public Label itemNamelbl;
    [FromFile] public Button btn;
    [FromFile] public TextureWidget view;
    [FromFile] public UIPageGroup mPageGroup;

    /// <summary>Turns the pages too.</summary>
    [FromFile] public SwipeEventHandler Swipes;

    /// <summary>
    /// Null if the page has no activity, as with an empty list, or if its activity has no steps.
    /// </summary>
    ActivityRewardItemDto? Step => _activities.ElementAtOrDefault(_currPage)?.rewardItemDto.FirstOrDefault();

    /// <summary>The first page whose reward the player doesn't have yet; -1 for none.</summary>
    int FirstLeft => _activities.FindIndex(static activity => activity.rewardItemDto is [{ receiveState: not ActivityRewardStateEnum_RECEIVED }, ..]);

    public override void InitView(ActivityLogicTypeVO logicType, List<ActivityDto> activities)
    {
        _activities = activities;
        timelbl.Text = RewardPeriod(activities.FirstOrDefault());
        // These two lines set the look for an empty list, for which OpenPage returns without
        // drawing anything.
        view.Node.Active = false;
        btn.ShowState(ActivityRewardStateEnum_NULL, ActivityRewards.Pay);
        // The page marks are rebuilt just when their number has changed.
        if (mPageGroup.GetPageCount() != activities.Count)
        {
            mPageGroup.ClearPage();
            foreach (var _ in activities)
                mPageGroup.AddPage();
            mPageGroup.RefreshLayoutEx();
        }
        // The page is found by id, since indexes shift when activities come or go. With ids 7, 8,
        // 9 and 8 shown before, page 1 opens again; if 8 is gone, the first page not yet received
        // opens. When nothing is left FirstLeft is -1, which Max turns into page 0.
        OpenPage(activities.FindIndex(activity => activity.id == _shown) is >= 0 and var same ? same : Math.Max(0, FirstLeft));
    }

    protected override void OnCreated() => Swipes.TurnPages(OnSwipe);

    void OpenPage(int page)
    {
        // The swipe and arrow handlers pass neighbouring pages unchecked, so this check is what
        // stops them at both ends.
        if (page < 0 || page >= _activities.Count)
            return;
        (_currPage, _shown) = (page, _activities[page].id);
        mPageGroup.SetCurrentPage(page);
        subjectlbl.Text = I18nMessagesManager.gettext(_activities[page].subject);
        // Zip pairs ids with counts and ends with the shorter list. Items missing from the cache
        // are dropped, so the picture below belongs to the first known one.
        List<(GeneralItem Item, int Count)> things = Step is not { } step ? [] :
        [
            .. from thing in step.itemId.Zip(step.itemCount)
               let item = DataCache.getDtoByCls<GeneralItem>(thing.First)
               where item is not null
               select (item, thing.Second),
        ];
        itemInfolbl.Text = string.Concat(things.Select(static thing =>
            $"{ActivityItemCell.NameOf(thing.Item)}{I18nMessagesManager.gettext(" x ", "times")}{thing.Count.ToString(CultureInfo.InvariantCulture)}\n"));
        if (things is [var best, ..])
            (_showItemId, itemNamelbl.Text) = (best.Item.id, ActivityItemCell.NameOf(best.Item));
        ShowState();
        view.Node.Active = _showItemId != 0;
        if (_showItemId != 0)
            view.Texture = ActivityRewards.PaintingOf(_showItemId);
    }

    void ShowState()
    {
        btn.ShowState(Step?.receiveState ?? ActivityRewardStateEnum_NULL, ActivityRewards.Pay, ActivityRewards.ReceivedPaid);
        // With nothing left to claim the button leads to the till.
        btn.Node.Means(Step?.receiveState == ActivityRewardStateEnum_ABLE_RECEIVE);
    }

    void OnSwipe(SwipeDirection direction) => OpenPage(_currPage + direction.Pages());

    void OnPreBtn() => OpenPage(_currPage - 1);

    void OnNextBtn() => OpenPage(_currPage + 1);

    void OnBtn()
    {
        // A missing step or the NULL state leads to paying, a claimable one to the claim; in any
        // other state a press does nothing.
        if (Step is not { receiveState: not ActivityRewardStateEnum_NULL } step)
            OnPayBtn();
        else if (step.receiveState == ActivityRewardStateEnum_ABLE_RECEIVE)
            ActivityRewards.Claim(_activities[_currPage], () =>
            {
                // Marked before FirstLeft is read, or the page just claimed would still count as
                // left.
                step.receiveState = ActivityRewardStateEnum_RECEIVED;
                ProxyOperatingActivitiesModule.RefreshActivities();
                if (IsDestroyed)
                    return;
                if (FirstLeft < 0)
                    ShowState();
                else
                    OpenPage(FirstLeft);
            });
    }
}

/// <summary>The same for anything else that adds up, with the kind's name above.</summary>
public sealed class ActivityExController : AddUpPayController
{
    [FromFile] public Label titleLbl;

    /// <summary>
    /// The title comes from the kind's name; the base fills everything else.
    /// </summary>
    public override void InitView(ActivityLogicTypeVO logicType, List<ActivityDto> activities)
    {
        titleLbl.Text = I18nMessagesManager.gettext(logicType.name);
        base.InitView(logicType, activities);
    }
}
