namespace Game.Model;

public sealed partial class PlayerModel
{
    /// <summary>
    /// Takes a change of any player's titles. Who wears none puts on the next one that comes. Of another player no more is
    /// known than what he shows: without a title, nothing from now on.
    /// </summary>
    /// <param name="type">One of the TitleNotifyOpType_ constants of <see cref="TitleNotify"/>.</param>
    public void UpdatePlayerTitle(string playerId, Title? title, int type)
    {
        if (InScene(playerId) is not { } shown)
            return;
        var own = playerId == GetPlayerId() ? GetPlayer() : null;
        if (type == TitleNotify.TitleNotifyOpType_Remove)
        {
            TakeTitles(shown, own, titleId => titleId == title?.id);
            if (own is null)
                (shown.titleId, shown.title) = (0, null);
            return;
        }
        if (title is null)
            return;
        if (shown.titleId == 0 || type == TitleNotify.TitleNotifyOpType_Update)
        {
            (shown.titleId, shown.title) = (title.id, title);
            if (own is not null)
                (own.titleId, own.title) = (title.id, title);
        }
        if (own is null || type != TitleNotify.TitleNotifyOpType_Add || shown.titleIds.Contains(title.id))
            return;
        shown.titleIds.Add(title.id);
        own.titleIds.Add(title.id);
    }

    public void ChangeTitleDelegate(string playerId, Title? title, int type) => OnPlayerChangeTitle?.Invoke(playerId, title, type);

    /// <summary>The player has put on a title that he has earned, or wears none any more.</summary>
    public void WearTitle(Title? title)
    {
        (GetPlayer().titleId, GetPlayer().title) = (title?.id ?? 0, title);
        // What floats over his head reads the scene's record.
        if (InScene(GetPlayerId()) is { } shown)
            (shown.titleId, shown.title) = (title?.id ?? 0, title);
        OnPlayerChangeTitle?.Invoke(GetPlayerId(), title, TitleNotify.TitleNotifyOpType_Update);
    }

    /// <summary>The player has left his guild and its titles with it.</summary>
    public void DelteGuildTitle() => TakeTitles(InScene(GetPlayerId()), GetPlayer(), IsOfGuild);

    static bool IsOfGuild(int titleId) => DataCache.getDtoByCls<Title>(titleId) is { titleType: Title.TitleType_GUILD };

    static void TakeTitles(SimpleQVPlayerDto? shown, QVPlayerDto? own, Predicate<int> isTaken)
    {
        shown?.titleIds.RemoveAll(isTaken);
        own?.titleIds.RemoveAll(isTaken);
        if (shown is not null && isTaken(shown.titleId))
            (shown.titleId, shown.title) = (0, null);
        if (own is not null && isTaken(own.titleId))
            (own.titleId, own.title) = (0, null);
    }
}
