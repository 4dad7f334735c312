using Game.Net;

namespace Game.Model;

/// <content>The hero hunts by himself: he walks between the monsters of a map and fights.</content>
public sealed partial class PlayerModel
{
    bool _isAutoHangUp;

    /// <summary>Monsters can be met in the scene that he has come into.</summary>
    public bool InHuntingGround { get; set; }

    /// <summary>He smells of incense, and wild pets keep away from him.</summary>
    public bool IsScented => GetBuffs().Exists(static buff => buff.buffId == Known.Buffer.Incense);

    public bool IsAutoHangUp() => _isAutoHangUp;

    /// <summary>Refuses, with a tip, what can't be done during the hunt.</summary>
    /// <returns>True when the hunt is on.</returns>
    public bool CheckAutoHangUp()
    {
        if (_isAutoHangUp)
            TipManager.AddRedTip(I18nMessagesManager.gettext("挂机状态不能进行该操作,请您停止挂机后再尝试"));
        return _isAutoHangUp;
    }

    public void SetAutoHangUp(bool isAuto)
    {
        var isAllowed = isAuto && hasAutoGameTimes();
        if (isAllowed != _isAutoHangUp)
            ServiceRequestAction.requestServer(isAllowed ? GameOnHookService.startOnHook() : GameOnHookService.stopOnHook(), "");
        if (!isAllowed)
            StopAutoHangUp();
        else if (InHuntingGround)
            StartAutoHangUp();
        else
            TipManager.AddRedTip(I18nMessagesManager.gettext("该场景没有妖灵出没"));
        if (isAuto && !isAllowed)
            AutoGameTimesUsedUp?.Invoke();
    }

    /// <summary>The hero stands still while something covers the world.</summary>
    public void PauseAutoHangUp()
    {
        if (_isAutoHangUp)
            OnPlayerPauseAutoHangUp?.Invoke();
    }

    /// <summary>Sets the state without a word to anybody.</summary>
    public void SetAutoHangUpActive(bool b) => _isAutoHangUp = b;

    /// <summary>Shows the hunt as on or off, whatever the state.</summary>
    public void CallBackPlayerAutoHangUp(bool isShow) => OnPlayerAutoHangUp?.Invoke(isShow);

    public bool hasAutoGameTimes() => AutoGameLimit < 0 || AutoGameTimes < AutoGameLimit;

    /// <summary>How many battles are left today, as the screens show it.</summary>
    public string GetLastAutoGameTimes() => AutoGameLimit < 0
        ? I18nMessagesManager.gettext("无限")
        : Math.Max(0, AutoGameLimit - AutoGameTimes).ToString();

    /// <summary>How many battles he has had today.</summary>
    public int AutoGameTimes => GetPlayer().gameOnHookDto?.lastAutoGameTimes ?? 0;

    int AutoGameLimit => GetVip()?.vip?.gameOnHookTime ?? 0;

    void StartAutoHangUp()
    {
        _isAutoHangUp = true;
        HeroGuided?.Invoke(false);
        CallBackPlayerAutoHangUp(true);
    }

    void StopAutoHangUp()
    {
        var wasOn = _isAutoHangUp;
        _isAutoHangUp = false;
        HeroGuided?.Invoke(true);
        if (wasOn)
            CallBackPlayerAutoHangUp(false);
    }
}
