using Game.Net;

namespace Game.Model;

/// <content>The treasure bowl, which a player can buy in his first days and which gives something back every day.</content>
public sealed partial class PlayerModel
{
    /// <summary>Runs as long as it can be bought.</summary>
    public const string CornucopiaTimer = "CorRemainTimer";

    const int NoRebate = 100;
    const long Day = 24 * 60 * 60 * 1000;

    PlayerCornucopiaDto? _playerCornucopiaDto;

    /// <summary>The days in which it can be bought are over.</summary>
    public bool IsCornucopiaOverdue { get; private set; }

    /// <summary>The lowest bowl with something to claim, or 100.</summary>
    public int CornucopiaRebateLevel => Rebates.Select(body => body.id).DefaultIfEmpty(NoRebate).Min();

    public PlayerCornucopiaDto? GetPlayerCornucopiaDto() => _playerCornucopiaDto;

    public PlayerCornucopiaBodyDto? GetPlayerCornucopiaBodyDto(int id) => _playerCornucopiaDto?.bodyDto.Find(body => body.id == id);

    public bool isBuyCornucopia() => _playerCornucopiaDto?.bodyDto is [_, ..];

    public bool HasRebateItem() => Rebates.Any();

    /// <param name="isAwaited">The player waits for it; else he notices nothing.</param>
    public void UpdateCornucopia(bool isAwaited = false) => ServiceRequestAction.requestReadOnly(
        CornucopiaService.meCornucopia(), isAwaited ? I18nMessagesManager.gettext("更新聚宝盆信息") : "", SetCornucopiaDto,
        refused: isAwaited ? TipManager.ShowError : static _ => { });

    public void SetCornucopiaDto(PlayerCornucopiaDto? dto)
    {
        _playerCornucopiaDto = dto;
        if (dto is null)
            return;
        var remaining = GameRules.GetStaticConfigValue(QVStaticConfigs.PLAYER_ABLE_CORNUCOPIA_DAYS, 3) * Day - dto.createPLayerTimes;
        IsCornucopiaOverdue = remaining < 1;
        if (IsCornucopiaOverdue)
            CoolDownManager.Instance.CancelCoolDown(CornucopiaTimer);
        else
            CountDown(CornucopiaTimer, remaining, () => UpdateCornucopia());
        OnShowOrHideJuBaoBtnCallBack?.Invoke();
    }

    IEnumerable<PlayerCornucopiaBodyDto> Rebates => _playerCornucopiaDto?.bodyDto.Where(body => body.rewards.Count > 0) ?? [];

    static void CountDown(string name, long milliseconds, Action onFinished)
    {
        if (!CoolDownManager.Instance.ResetCoolDownTime(name, milliseconds))
            CoolDownManager.Instance.SetupCoolDown(name, milliseconds, onFinished: onFinished);
    }
}
