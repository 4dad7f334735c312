namespace Game.Model;

/// <content>What listeners hear of. Some screens raise a change of theirs here too.</content>
public sealed partial class PlayerModel
{
    /// <summary>The record is new, or the experience has changed.</summary>
    public Action<QVPlayerDto>? OnPlayerDtoInit;

    public Action<WealthNotify>? OnWealthChanged;

    /// <summary>0 for day, 1 for dusk, 2 for night.</summary>
    public Action<int>? OnDayNightIndexChanged;

    public Action<VipDto>? OnVipChanged;

    public Action<VipDto>? OnOtherPlayerVipChanged;

    public Action? OnLineupUpdate;

    /// <summary>The id of any player, and his new name.</summary>
    public Action<string, string>? OnPlayerChangeName;

    /// <summary>The id of any player, the title and what has become of it; null when he wears none any more.</summary>
    public Action<string, Title?, int>? OnPlayerChangeTitle;

    public Action? OnFistPayActivety;

    public Action? OnHasActivety;

    public Action? OnHasActivetyReward;

    /// <summary>The help for newcomers has something to claim, or its state is new.</summary>
    public Action? OnNewGuy;

    public Action? OnFirstPay;

    /// <summary>The hero begins or ends to hunt by himself.</summary>
    public Action<bool>? OnPlayerAutoHangUp;

    /// <summary>The hunt waits; it is still on.</summary>
    public Action? OnPlayerPauseAutoHangUp;

    /// <summary>Has one handler at most, which is assigned.</summary>
    public Action? OnShowOrHideDownLoadBtnCallBack;

    /// <inheritdoc cref="OnShowOrHideDownLoadBtnCallBack"/>
    public Action? OnShowOrHideJuBaoBtnCallBack;

    /// <summary>Everything that belongs to the player has been asked for after a login.</summary>
    public Action? OnCallBackInitUserData;

    public Action<QVPlayerDto>? OnPlayerUpgrade;

    public void UpdateDownLoadBtnInMianUI() => OnShowOrHideDownLoadBtnCallBack?.Invoke();

    public void CallBackWhenInitUserData() => OnCallBackInitUserData?.Invoke();
}
