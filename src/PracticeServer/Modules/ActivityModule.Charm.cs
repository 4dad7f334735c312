namespace PracticeServer.Modules;

/// <content>
/// The contest for charm, which has a time of its own. Who stands in front at its end has some days to claim, then the next
/// one begins.
/// </content>
sealed partial class ActivityModule
{
    [Kept] CharmContest _charm = new();

    sealed class CharmContest
    {
        public DateTimeOffset Begin;

        /// <summary>The ids of those who stood in front when it ended; null while it is on.</summary>
        public List<string>? Winners;
    }

    void FollowCharm()
    {
        // A clock that was wrong must neither hold it up nor end it.
        if (_charm.Begin != Server.Since(_charm.Begin) || _charm.Winners is not null && _charm.Begin + Rewards <= Now)
            _charm = new() { Begin = Now };
        if (_charm.Winners is not null || _charm.Begin + Contest > Now)
            return;
        // The server may have slept through the end: there is still all the time to claim.
        _charm.Begin = Now - Contest;
        foreach (var player in Server.Players)
            player.Known<Deeds>()?.Claimed.Remove(CharmOffer);
        var winners = Server.Module<FriendModule>().MostCharming.Take(CharmPlaces).ToList();
        _charm.Winners = winners.ConvertAll(static player => player.Id);
        Server.Push(new ActivityRewardReceiveNotify { activityId = CharmOffer, logicId = ActivityDto.ActivityLogicEnum_DONATE_FLOWER }, winners);
    }
}
