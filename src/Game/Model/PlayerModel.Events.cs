namespace Game.Model;

/// <content>What happens to the player and his record.</content>
public sealed partial class PlayerModel
{
    /// <summary>The record is new, or the experience or the charm has changed.</summary>
    public event Action<QVPlayerDto>? OnPlayerDtoInit;

    public event Action<WealthNotify>? OnWealthChanged;

    /// <summary>0 for day, 1 for dusk, 2 for night.</summary>
    public event Action<int>? OnDayNightIndexChanged;

    public event Action<VipDto>? OnVipChanged;

    public event Action<VipDto>? OnOtherPlayerVipChanged;

    /// <summary>A buff of the hero has begun, changed or ended; his record is up to date.</summary>
    public event Action<PlayerBuffNotify>? BuffChanged;

    /// <summary>Other pets stand in the line-up, or elsewhere in it.</summary>
    public event Action? OnLineupUpdate;

    /// <summary>What is known of somebody in the scene has changed, as long as he stands there.</summary>
    public event Action<SimpleQVPlayerDto>? OnScenePlayerChange;

    /// <summary>The server has told all of him again, and the scene's record of him says the same.</summary>
    public event Action<SimpleQVPlayerDto>? CaughtUp;

    /// <summary>The id of any player, and his new name.</summary>
    public event Action<string, string>? OnPlayerChangeName;

    /// <summary>The id of any player, the title and what has become of it; null when he wears none any more.</summary>
    public event Action<string, Title?, int>? OnPlayerChangeTitle;

    /// <summary>While the link was lost he has come into this guild, by id and name, or into none ("").</summary>
    public event Action<string, string>? GuildChangedMeanwhile;

    public event Action? OnFistPayActivety;

    public event Action? OnHasActivety;

    public event Action? OnHasActivetyReward;

    /// <summary>He has joined or left a guild, or it has won or lost an ally.</summary>
    public event Action? GuildChanged;

    /// <summary>The help for newcomers has something to claim, or its state is new.</summary>
    public event Action? OnNewGuy;

    public event Action? OnFirstPay;

    /// <summary>He has paid for gold, and it has come.</summary>
    public event Action? Paid;

    /// <summary>The hero begins or ends to hunt by himself.</summary>
    public event Action<bool>? OnPlayerAutoHangUp;

    /// <summary>The hunt waits; it is still on.</summary>
    public event Action? OnPlayerPauseAutoHangUp;

    /// <summary>True when the player guides his hero again, whether he hunted or not; false when the hero goes by himself.</summary>
    public event Action<bool>? HeroGuided;

    /// <summary>He would hunt, but has had all battles of the day.</summary>
    public event Action? AutoGameTimesUsedUp;

    public event Action? OnShowOrHideDownLoadBtnCallBack;

    public event Action? OnShowOrHideJuBaoBtnCallBack;

    /// <summary>The fairyland has opened or closed, or another place of it waits.</summary>
    public event Action? FairylandChanged;

    /// <summary>He has entered the game, and what belongs to him can be asked for.</summary>
    public event Action? OnCallBackInitUserData;

    /// <summary>He has reached a level, which his record holds now; gets the one that he had before, too.</summary>
    public event Action<QVPlayerDto, int>? OnPlayerUpgrade;

    public void UpdateDownLoadBtnInMianUI() => OnShowOrHideDownLoadBtnCallBack?.Invoke();

    public void CallBackWhenInitUserData() => OnCallBackInitUserData?.Invoke();

    /// <summary>He has claimed what his first payment brings.</summary>
    public void TellFirstPay() => OnFirstPay?.Invoke();
}
