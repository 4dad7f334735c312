/*
 * Shows the friends from FriendModel, and asks the server for them again whenever the pane starts.
 * The model's events lead to onFriendUpdate, which fills the rows from its present list.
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
        if (FriendModel.Instance.getFriendList() is null)
            FriendModel.Instance.Inquiry.Insist();
        else
            // They have risen and chosen other pets since he came.
            FriendModel.Instance.upDate();
        // Draws what is known without waiting for the answer, which redraws the rows through
        // OnFriendUpdate.
        onFriendUpdate();
    }

    protected override void OnDestroyed()
    {
        FriendModel.Instance.OnFriendUpdate -= onFriendUpdate;
        FriendModel.Instance.OnFriendRemove -= onFriendRemove;
    }

    void onFriendUpdate() => Fill(FriendModel.Instance.getFriendList() ?? []);

    /// <summary>
    /// FriendModel takes the friend out before it raises the event, so a refill is enough.
    /// </summary>
    void onFriendRemove(FriendRelationDto friend) => onFriendUpdate();
}
