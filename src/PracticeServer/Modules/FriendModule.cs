/*
 * Keeps a list of friends for each player, as a part of that player, and lets players ask for
 * friendship, end it and give flowers. A friendship starts as a letter from Invite; agree takes
 * the letter away and has Befriend enter each player on the other's list, and remove clears both
 * sides again. An entry holds a picture of the friend, so enter renews them before it shows the
 * list. A gift of flowers is paid for in donate, counted and announced in Charm, and then told to
 * whoever listens to Donated.
 */
namespace PracticeServer.Modules;

/// <summary>Friends: found by name, invited by mail.</summary>
sealed class FriendModule : Module
{
    /// <summary>His friends as they are now: they rise, and may take another name.</summary>
    public PlayerFriendDto enter(Player player)
    {
        // The line of pets in an entry is a copy from the day it was made or last renewed, so
        // without this step the player would see old ones.
        List(player).friendRelations.ForEach(Renew);
        return List(player);
    }

    public void inviteByNickname(Player player, string nickname) => Invite(player, Server.Named(nickname), "想和你结为好友，路上好打个招呼。");

    /// <summary>Asks in a letter for somebody's friendship.</summary>
    public void Invite(Player player, Player invited, string body)
    {
        if (invited == player)
            throw new Refusal("不能邀请自己");
        // Looks only at the inviter's own list. Somebody whose entry is gone can ask again
        // although the other still has him, and Befriend copes with the half that is left.
        if (Find(player, invited.Id) is not null)
            throw new Refusal("已经是好友了");
        // One letter is enough for as long as it waits for an answer.
        if (MailModule.Box(invited).Exists(mail => mail.type == MailDto.MailType_Invite && mail.fromId == player.Id))
            return;
        Server.Module<MailModule>().Deliver(invited, new()
        {
            type = MailDto.MailType_Invite,
            fromId = player.Id,
            fromName = player.Record.nickname,
            subject = "好友邀请",
            body = body,
        });
    }

    public FriendRelationDto agree(Player player, string mailId)
    {
        var mail = Server.Module<MailModule>().Find(player, mailId);
        if (mail.type != MailDto.MailType_Invite)
            throw new Refusal("这不是好友邀请");
        var friend = Server.WithId(mail.fromId);
        Server.Module<MailModule>().remove(player, mailId);
        Befriend(player, friend);
        // Works only after Befriend, which puts both entries in place. Each side gets the entry
        // from his own list: the inviter by a push, the one who agrees as the answer.
        Server.Push(Find(friend, player.Id)!, friend);
        return Find(player, friend.Id)!;
    }

    public void remove(Player player, string friendId)
    {
        // The refusal is thrown while the argument is worked out, before either list has changed.
        List(player).friendRelations.Remove(Find(player, friendId) ?? throw new Refusal("你们还不是好友"));
        var friend = Server.WithId(friendId);
        // Unlike above, it is no error here if the other list has no such entry.
        List(friend).friendRelations.RemoveAll(relation => relation.player!.id == player.Id);
        Server.Push(new FriendRemoveNotify { friendId = player.Id }, friend);
    }

    /// <summary>
    /// False sorts before true, so players with a client come first and those without one only fill
    /// the places left. With a limit of 5 and 2 connected candidates, up to 3 others follow.
    /// </summary>
    public DataList randomPlayers(Player player) => new DataList
    {
        items =
        [
            .. Server.Players.Where(other => other != player && Server.Module<SceneModule>().IsInWorld(other) && Find(player, other.Id) is null)
                .OrderBy(static other => other.Client is null).Take(Tables.Setting(QVStaticConfigs.FRIEND_SEARCH_MAX_COUNT)).Select(PlayerModule.Short),
        ],
    };

    public DataList charmList(Player player) => new DataList
    {
        items = [.. MostCharming.Take(Tables.Setting(QVStaticConfigs.MAX_CHARM_RANK)).Select(PlayerModule.Short)],
    };

    /// <summary>All who have any charm, the most charming first.</summary>
    internal IEnumerable<Player> MostCharming => Server.Players.Where(static player => player.Record.charm > 0).OrderByDescending(static player => player.Record.charm);

    /// <summary>Somebody has given flowers, to whom, and how many.</summary>
    internal event Action<Player, Player, int>? Donated;

    /// <summary>Gives flowers, which make the other player more charming.</summary>
    /// <param name="cash">Gold pays for those that are missing.</param>
    public void donate(Player player, string friendId, int count, bool cash)
    {
        var friend = Server.WithId(friendId);
        // With at least one flower asked for, both amounts in the payment below stay at zero or
        // above.
        if (count < 1 || friend == player)
            throw new Refusal("不能赠送");
        var flower = Tables.Setting(QVStaticConfigs.DONATE_PROP_ID);
        var missing = Math.Max(0, count - Server.Module<BackpackModule>().Count(player, flower));
        if (missing > 0 && !cash)
            throw new Refusal("物品不足");
        // Whoever gives 10 flowers and owns 4 is missing 6: he pays 4 flowers and 6 times the
        // mall's price in gold. If none are missing, the gold is 0. The mall has to offer the
        // flower in either case, since First throws otherwise.
        Purse.Pay(Server, player, Trace.Use,
            (QVVirtualItem.VirtualItemEnum_GOLD, (long)missing * Tables.All<MallItem>().First(offer => offer.itemId == flower).gold), (flower, count - missing));
        Charm(player, friend, count);
        Donated?.Invoke(player, friend, count);
    }

    /// <summary>The flowers have come.</summary>
    public void Charm(Player player, Player friend, int count)
    {
        friend.Record.charm = Purse.Add(friend.Record.charm, count);
        // This carries the new total, the next notice only the size of the gift and who gave it.
        Server.Push(new CharmUpdateNotify { charm = friend.Record.charm, traceTypeId = Trace.Present }, friend);
        Server.Push(new DonateFlowerNotify { friendId = player.Id, nickname = player.Record.nickname, amount = count }, friend);
    }

    /// <summary>Makes two players friends, each on the other's list.</summary>
    public void Befriend(Player one, Player other)
    {
        Add(one, other);
        // One of them may have lost his list.
        Add(other, one);

        void Add(Player player, Player friend)
        {
            // Renewing a known entry instead of adding a second keeps a friend on the list once,
            // which Find relies on.
            if (Find(player, friend.Id) is { } known)
                Renew(known);
            else
                List(player).friendRelations.Add(Relation(friend));
        }
    }

    void Renew(FriendRelationDto known)
    {
        // Takes over the player and his pets but not createTime, so the entry keeps the time at
        // which the friendship began.
        var now = Relation(Server.WithId(known.player!.id));
        (known.player, known.shortLineupDto) = (now.player, now.shortLineupDto);
    }

    /// <summary>A player as his friends see him.</summary>
    public FriendRelationDto Relation(Player friend)
    {
        var lineup = friend.Record.lineupDto!;
        return new()
        {
            player = PlayerModule.Short(friend),
            createTime = Server.Time.GetUtcNow().ToUnixTimeMilliseconds(),
            shortLineupDto = new() { first = Line(lineup.first), bench = Line(lineup.bench) },
        };
    }

    /// <summary>
    /// Find and Renew read the player of an entry without a check, and Renew looks him up by id, so
    /// entries that would fail there go when a player is restored.
    /// </summary>
    protected internal override void Restored(Player player) => List(player).friendRelations.RemoveAll(relation => relation.player is null || !Server.IsKnown(relation.player.id));

    static List<ShortLineupPetDto> Line(List<LineupPetDto> pets) =>
        [.. pets.Select(place => new ShortLineupPetDto { petId = place.petDto!.petId, position = place.position, cultivationId = place.petDto.cultivationId })];

    /// <summary>
    /// The list is made at first use, so callers need no check for null and change it in place.
    /// </summary>
    static PlayerFriendDto List(Player player) => player.Part(() => new PlayerFriendDto { friendRelations = [] });

    /// <summary>Null for somebody who is no friend of the player.</summary>
    public static FriendRelationDto? Find(Player player, string friendId) => List(player).friendRelations.Find(relation => relation.player!.id == friendId);
}
