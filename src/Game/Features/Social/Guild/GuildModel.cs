using Game.Model;

namespace Game.Features.Social;

/// <summary>The player's guild, with its members, its allies and those who want to be either.</summary>
public sealed partial class GuildModel : IPlayerState
{
    public const int GuildMember_Sort_Null = 0;
    public const int GuildMember_Sort_Lv = 1;
    public const int GuildMember_Sort_Position = 2;
    public const int GuildMember_Sort_WeekContribution = 3;
    public const int GuildMember_Sort_LastLoginTime = 4;

    GuildPlayerDto? _self;

    /// <summary>Its name, level, funds or notice have changed.</summary>
    public event Action? OnGuildInfoUpDate;

    /// <summary>Members have come, changed or gone.</summary>
    public event Action? OnGuildPlayerChange;

    /// <summary>Somebody has asked to join, or no longer does.</summary>
    public event Action? OnGuildApprovalPlayerChange;

    public event Action<SimpleGuildDto>? OnAddAlliance;

    /// <summary>Gets the id of the guild that is no ally any more.</summary>
    public event Action<string>? OnRemoveAlliance;

    public event Action? OnAddApprovalAlliance;

    /// <summary>Another guild waits for the player's answer to its alliance; false when none does any more, or he has no say in it.</summary>
    public event Action<bool>? AllyWaits;

    /// <summary>Gets the id of the guild that no longer asks for an alliance.</summary>
    public event Action<string>? OnRemvoeApprovalAlliance;

    public static GuildModel Instance => Lifetime.Get<GuildModel>();

    static string MyId => PlayerModel.Instance.GetPlayerId();

    GuildDto? _myGuildDto
    {
        get => PlayerModel.Instance.Guild;
        // The rights of the old record are not those of the new one.
        set => (PlayerModel.Instance.Guild, _self) = (value, null);
    }

    /// <summary>Null without a guild.</summary>
    public GuildDto? getMyGuildInfo() => _myGuildDto;

    /// <summary>The player's own entry among the members.</summary>
    public GuildPlayerDto? getSelf() => _self ??= Member(MyId);

    /// <summary>The members themselves, put into an order by one of the GuildMember_Sort_ constants.</summary>
    public List<GuildPlayerDto> getPlayers(int SortType)
    {
        var players = _myGuildDto?.players ?? [];
        if (SortType == GuildMember_Sort_Null)
            return players;
        players.Sort((one, other) =>
        {
            var position = one.position.CompareTo(other.position);
            var grade = other.grade.CompareTo(one.grade);
            var contribution = other.weekContribution.CompareTo(one.weekContribution);
            // Who is there comes before all who were.
            var login = (other.hasOnline, other.lastLoginTime).CompareTo((one.hasOnline, one.lastLoginTime));
            var chosen = SortType switch
            {
                GuildMember_Sort_Lv => grade,
                GuildMember_Sort_WeekContribution => contribution,
                GuildMember_Sort_LastLoginTime => login,
                _ => position,
            };
            // Equals keep their places, too, when the list comes anew.
            return First(chosen, position, grade, contribution, login, string.CompareOrdinal(one.playerId, other.playerId));
        });
        return players;
    }

    public List<GuildApprovalPlayerDto> getApprovalPlayers() => _myGuildDto?.approvalPlayers ?? [];

    public bool IsMember(string playerId) => Member(playerId) is not null;

    public bool isBoss() => _myGuildDto?.bossId == MyId;

    public bool isOnlyOne() => isBoss() && _myGuildDto?.players?.Count == 1;

    public int getPositionPlayerCount(int position) => getPlayers(GuildMember_Sort_Null).Count(player => player.position == position);

    public bool CanInvite() => getSelf()?.playerPosition is { isInvita: 1 };

    /// <summary>The player's rank decides on alliances.</summary>
    public bool CanAlly() => getSelf()?.playerPosition is { ally: > 0 };

    /// <summary>Another guild waits for an answer that he can give.</summary>
    bool IsAllyWaiting => _myGuildDto?.approvalAlliances is { Count: > 0 } && CanAlly();

    public bool isAllianceFull() => _myGuildDto?.alliances is { } allies && allies.Count >= MostAlliances;

    internal static float MostAlliances => GameRules.getBaseFactor(QVStaticConfigs.MAX_ALLIANCES, 0);

    static int First(params ReadOnlySpan<int> keys)
    {
        foreach (var key in keys)
            if (key != 0)
                return key;
        return 0;
    }

    GuildPlayerDto? Member(string playerId) => _myGuildDto?.players?.Find(player => player.playerId == playerId);
}
