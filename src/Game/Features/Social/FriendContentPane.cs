/*
 * Lists the friends held by FriendModel and redraws them on its events. OnStart subscribes and
 * then draws once by hand, since no event need come for a list that is already there.
 */
namespace Game.Features.Social;

/// <summary>The player's friends; a click tells more about one.</summary>
public sealed class FriendContentPane : FriendListPane
{
    public override void showFriend(FriendRelationDto friend)
    {
        base.showFriend(friend);
        ProxyFriendInfoModuel.Open(friend);
    }

    protected override void OnStart()
    {
        FriendModel.Instance.OnFriendUpdate += onFriendUpdate;
        FriendModel.Instance.OnFriendRemove += onFriendRemove;
        onFriendUpdate();
    }

    protected override void OnDestroyed()
    {
        FriendModel.Instance.OnFriendUpdate -= onFriendUpdate;
        FriendModel.Instance.OnFriendRemove -= onFriendRemove;
    }

    void onFriendUpdate()
    {
        // All rows go first, or a second update would show everybody twice. A null list leaves the
        // pane empty.
        RemoveFriends(static _ => true);
        FriendModel.Instance.getFriendList()?.ForEach(addFriend);
    }

    void onFriendRemove(FriendRelationDto friend) => RemoveFriends(shown => shown?.player?.id == friend.player?.id);
}
