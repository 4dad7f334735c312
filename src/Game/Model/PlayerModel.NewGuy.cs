/*
 * Keeps the newcomer's benefit from the server's answer and counts its seconds down locally, once
 * a second, until its remaining time is 0. OnNewGuy tells listeners of a new record and of ticks
 * that leave something claimable or end the benefit.
 */
using Game.Net;

namespace Game.Model;

/// <content>The stamina and gold that a newcomer can claim from time to time.</content>
public sealed partial class PlayerModel
{
    NewGuyBenefitDto? _newGuyBenefitDto;
    ITimer? _newGuyTimer;

    public Inquiry NewGuyInquiry { get; } = new();

    public void upDateNewGuy(string awaited = "") => NewGuyInquiry.Ask(NewGuyService.myNewGuyBenefit(), setNewGuyBenefitDto, awaited);

    public NewGuyBenefitDto? getNewGuyBenefitDto() => _newGuyBenefitDto;

    public void setNewGuyBenefitDto(NewGuyBenefitDto? dto)
    {
        _newGuyBenefitDto = dto;
        OnNewGuy?.Invoke();
        var second = TimeSpan.FromSeconds(1);
        // A timer already running is kept and counts on the new record.
        if (dto is { remainTime: > 0 })
            _newGuyTimer ??= GameLoop.Current.Clock.CreateTimer(_ => CountNewGuy(), null, second, second);
    }

    void CountNewGuy()
    {
        if (_newGuyBenefitDto is not { } benefit)
            return;
        benefit.remainTime = Math.Max(0, benefit.remainTime - 1);
        benefit.pointCd = Math.Max(0, benefit.pointCd - 1);
        benefit.goldCd = Math.Max(0, benefit.goldCd - 1);
        // Stopped before the event, so that a listener setting a new benefit gets a fresh timer.
        if (benefit.remainTime == 0)
            StopNewGuyTimer();
        if (benefit is { remainTime: 0 } or { pointCd: 0, remainPointTimes: > 0 } || benefit.goldCd == 0 && benefit.goldTimes <= benefit.maxGoldTimes)
            OnNewGuy?.Invoke();
    }

    void StopNewGuyTimer()
    {
        _newGuyTimer?.Dispose();
        // Null lets the next benefit create a timer again.
        _newGuyTimer = null;
    }
}
