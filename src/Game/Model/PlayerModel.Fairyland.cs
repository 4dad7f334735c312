using Game.Net;

namespace Game.Model;

/// <content>The fairyland, which is open for a while now and then.</content>
public sealed partial class PlayerModel
{
    /// <summary>Runs as long as <see cref="remainTime"/>.</summary>
    public const string FairylandTimer = "DongTiRemainTimer";

    DateTime _searched;
    List<ItemDto> _finds = [];

    /// <summary>Which fairyland is open; 0 for none.</summary>
    public int DongTianFuDid { get; private set; }

    /// <summary>Milliseconds that it was still open when the server last said so; with none open, those until the next one.</summary>
    public long remainTime { get; private set; }

    /// <summary>Why the server doesn't say which one is open; null when it does.</summary>
    public string? FairylandRefusal { get; private set; }

    /// <summary>What the last search has brought, if that was today. The server only tells it once.</summary>
    public List<ItemDto> FairylandFinds => _searched == SystemTimeManager.GetDateTime().Date ? _finds : [];

    /// <param name="updateFinishCallBack">
    /// Runs when the server has answered, also with an error: then none is open. The player waits for it, and hears why there is no
    /// answer.
    /// </param>
    public void UpdateDongtianFd(Action? updateFinishCallBack = null)
    {
        var isAwaited = updateFinishCallBack is not null;
        ServiceRequestAction.requestReadOnly(
            FairylandService.enter(),
            isAwaited ? I18nMessagesManager.gettext("更新洞天福地信息") : "",
            Take,
            refused: error =>
            {
                if (error is not NoAnswer)
                {
                    (DongTianFuDid, FairylandRefusal) = (0, error.Reason);
                    FairylandChanged?.Invoke();
                }
                if (isAwaited)
                    TipManager.ShowError(error);
                updateFinishCallBack?.Invoke();
            });

        void Take(FairylandDto fairyland)
        {
            (DongTianFuDid, remainTime, FairylandRefusal) = (fairyland.id, fairyland.remainTimes, null);
            if (remainTime > 0)
                CountDown(FairylandTimer, remainTime, Close);
            FairylandChanged?.Invoke();
            updateFinishCallBack?.Invoke();
        }

        void Close()
        {
            (DongTianFuDid, remainTime) = (0, 0);
            UpdateDongtianFd();
        }
    }

    /// <summary>Searches the place that is open. All that comes until the server has told the next one was found there.</summary>
    /// <param name="found">The search has gone well.</param>
    /// <param name="goOn">The next place is known, if there is one.</param>
    public void SearchFairyland(Fairyland place, Action found, Action goOn)
    {
        var (gold, things) = (GetWealth().gold, Things());
        ServiceRequestAction.requestServer(FairylandService.fairyland(), I18nMessagesManager.gettext("探宝"), _ =>
        {
            found();
            UpdateDongtianFd(() =>
            {
                List<ItemDto> finds = [new() { itemId = QVVirtualItem.VirtualItemEnum_GOLD, itemCount = GetWealth().gold - gold + place.gold }];
                finds.AddRange(Things().Select(thing => new ItemDto { itemId = thing.Key, itemCount = thing.Value - things.GetValueOrDefault(thing.Key) }));
                (_searched, _finds) = (SystemTimeManager.GetDateTime().Date, finds.FindAll(static find => find.itemCount > 0));
                goOn();
            });
        });

        static Dictionary<int, int> Things() =>
            (PacketModel.Instance.getData() ?? []).GroupBy(static stack => stack.itemId).ToDictionary(static stacks => stacks.Key, static stacks => stacks.Sum(static stack => stack.count));
    }
}
