using Game.Net;

namespace Game.Model;

/// <summary>The player's own record, which the server decides and all screens show.</summary>
public sealed partial class PlayerModel : IPlayerState
{
    const int UsualTopGrade = 45;

    string _token = "";

    public PlayerModel() => SystemTimeManager.NewDay += StartDay;

    public static PlayerModel Instance => Lifetime.Get<PlayerModel>();

    /// <summary>Null until the login is answered.</summary>
    public QVPlayerDto? dto { get; private set; }

    /// <summary>He has yet to make his hero.</summary>
    public bool NewPlayerMode { get; set; }

    /// <summary>He escorts a load.</summary>
    public bool InEscort { get; set; }

    /// <summary>The goods that he escorts himself.</summary>
    public EscortDto? Escort { get; set; }

    /// <summary>Drops everything that belongs to the player; the next login fills it anew.</summary>
    public static void Forget()
    {
        Instance.StopNewGuyTimer();
        CoolDownManager.Instance.CancelCoolDown(CornucopiaTimer);
        CoolDownManager.Instance.CancelCoolDown(FairylandTimer);
        SystemTimeManager.NewDay -= Instance.StartDay;
        Lifetime.DropPlayerState();
    }

    /// <summary>Takes the record of a login, or tells everybody about the one that is held.</summary>
    public void UpdateDto(QVPlayerDto dto)
    {
        this.dto = dto;
        PlayerPreferences.LocalPlayerId = dto.id;
        PetRidingModel.Instance.InitPetRidingModel(dto.mountDto?.riddenPetIds, dto.mountDto?.ridingPetId ?? 0);
        UpdateDayNightIndexWithDateTime(SystemTimeManager.GetDateTime());
        OnPlayerDtoInit?.Invoke(dto);
        OnWealthChanged?.Invoke(GetWealth());
    }

    public QVPlayerDto GetPlayer() => dto ?? throw new InvalidOperationException("No player has logged in");

    /// <summary>What somebody says, as the player reads it: in his language and, where it has a "$", with his name.</summary>
    public static string HandlerTalkMsg(string? msg) => string.IsNullOrEmpty(msg)
        ? ""
        : I18nMessagesManager.gettext(msg.Replace("\r\n", "\n")).Replace("$", Instance.dto?.nickname ?? "");

    public string GetPlayerId() => GetPlayer().id;

    public int GetPlayerGrade() => GetPlayer().grade;

    /// <summary>There is no level above his own.</summary>
    public bool IsAtTopGrade => GetPlayerGrade() >= GameRules.GetStaticConfigValue(QVStaticConfigs.PLAYER_OPEN_MAX_GRADE, UsualTopGrade);

    public WealthNotify GetWealth() => GetPlayer().wealth ??= new();

    /// <summary>Stamina comes back by itself up to here; food may give him more.</summary>
    public int MostPoint => (GetPlayer().expGrade?.maxPoint ?? 0) + (GetVip()?.vip?.appendPlayerPoint ?? 0);

    /// <summary>Pact power comes back by itself up to here.</summary>
    public int MostPact => GameRules.GetStaticConfigValue(QVStaticConfigs.PLAYER_MAX_PACT, 0) + (GetVip()?.vip?.pact ?? 0);

    public List<PlayerBuffNotify> GetBuffs() => GetPlayer().buffs;

    public VipDto? GetVip() => GetPlayer().vip;

    public bool isVip() => GetVip() is { vipId: > 0 };

    public PlayerConfigDto? getPlayerConfigDto() => GetPlayer().configDto;

    public void setDeposit(DepositNotify deposit)
    {
        var (player, sums) = (GetPlayer(), (deposit.depositTotal, deposit.newDepositTotal));
        // A server may tell them again with each answer.
        if ((player.deposit, player.newDepositTotal) == sums)
            return;
        (player.deposit, player.newDepositTotal) = sums;
        Paid?.Invoke();
    }

    /// <summary>Of the login; never to be shown or logged.</summary>
    public string GetToken() => _token;

    public void SetToken(string token) => _token = token;

    /// <summary>With its members and allies; null without one, and until the server has told of it.</summary>
    public GuildDto? Guild { get; set; }

    /// <summary>Null until the server has told of them.</summary>
    public PlayerFriendDto? Friends { get; set; }

    public bool isFriend(string playerId) => Friends?.friendRelations?.Exists(friend => friend.player?.id == playerId) == true;

    public bool isAlliance(string guildId) => Guild?.alliances?.Exists(ally => ally.guildId == guildId) == true;

    public bool hasGuild() => !string.IsNullOrEmpty(GetPlayer().guildId);

    public string getGuildId() => GetPlayer().guildId;

    public void setGuildIdAndName(string guildId, string guildName)
    {
        (GetPlayer().guildId, GetPlayer().guildName) = (guildId, guildName);
        TellGuild();
    }

    internal void TellGuild() => GuildChanged?.Invoke();

    /// <summary>What is counted by the day starts anew.</summary>
    void StartDay()
    {
        if (dto is null)
            return;
        dto.gameOverTimes = 0;
        if (dto.gameOnHookDto is { } hunt)
            hunt.lastAutoGameTimes = 0;
    }
}
