using Game.Model;
using Game.Net;
using Game.UI;
using Game.World;

namespace Game.Features.Activities;

/// <summary>The hunt for the world's boss, as the server tells of it.</summary>
public sealed class BossModel : IDtoListenerExcute, IPlayerState
{
    static readonly Type[] Records =
    [
        typeof(BossActivityEnterNotify), typeof(BossActivityBeginNotify), typeof(BossActivityEndNotify), typeof(BossUpdateNotify),
        typeof(BossActivityPlayerCountUpdateNotify), typeof(BossActivityTopListUpdateNotify), typeof(PlayerBossActivityInfoDto),
    ];

    MultipleNotifyListener? _listener;

    /// <summary>How much has been told of it.</summary>
    int _news;

    public static BossModel Instance => Lifetime.Get<BossModel>();

    public event Action? OnBossUpdateNotify;

    public event Action? OnBossActivityPlayerCountUpdateNotify;

    public event Action? OnBossActivityTopListUpdateNotify;

    public event Action? OnPlayerBossActivityInfoUpdateNotify;

    /// <summary>Of the hunt at which the player is, or to which he is on his way. The panes on the main screen count its times down.</summary>
    public BossActivityInfoDto? activityInfo => (PlayerModel.Instance.Scene as BossActivitySceneDto)?.activityInfo;

    /// <summary>From then on there is nothing to fight or to pay for, until everybody goes home.</summary>
    public bool IsOver => activityInfo is { status: BossActivityInfoDto.BossActivityState_END };

    public void ExcuteDto(object record)
    {
        switch (record)
        {
            case BossActivityEnterNotify open:
                HudNews.Current.BossScene = open.sceneId;
                Tell("Boss战可进入", BossActivityInfoDto.BossActivityState_READY, activityInfo?.remainTime ?? 0);
                break;
            case BossActivityBeginNotify begun:
                Tell("Boss战已开始", BossActivityInfoDto.BossActivityState_IN_PROGRESS, begun.remainTime);
                break;
            case BossActivityEndNotify over:
                Tell("Boss战已结束", BossActivityInfoDto.BossActivityState_END, over.remainTime);
                HudNews.Current.BossScene = 0;
                break;
            default:
                if (activityInfo is not null)
                    Update(activityInfo, record);
                break;
        }
    }

    /// <summary>Asks whether a hunt is open already, and listens from the first time on.</summary>
    public void Setup()
    {
        if (_listener is null)
        {
            _listener = new();
            foreach (var record in Records)
                _listener.AddNotify(record);
            _listener.Start(this);
        }
        ServiceRequestAction.requestReadOnly(
            BossActivityService.hasActivity(), done: static reply => HudNews.Current.BossScene = (reply as BossActivityEnterNotify)?.sceneId ?? 0,
            refused: static _ => { });
    }

    void Tell(string text, int status, int remainTime)
    {
        var number = ++_news;
        if (!WorldManager.GameStartPlotMode)
            ProxyQuestionModule.ShowNews(I18nMessagesManager.gettext(text), () => number == _news);
        if (activityInfo is not null)
            (activityInfo.status, activityInfo.remainTime) = (status, remainTime);
    }

    void Update(BossActivityInfoDto info, object record)
    {
        switch (record)
        {
            case BossUpdateNotify { bossHp: var hp } when info.bossInfo is not null:
                info.bossInfo.bossHp = hp;
                OnBossUpdateNotify?.Invoke();
                break;
            case BossActivityPlayerCountUpdateNotify { playerCount: var count }:
                info.playerCount = count;
                OnBossActivityPlayerCountUpdateNotify?.Invoke();
                break;
            case BossActivityTopListUpdateNotify { topList: var best }:
                info.topList = best;
                OnBossActivityTopListUpdateNotify?.Invoke();
                break;
            case PlayerBossActivityInfoDto own:
                info.playerInfo = own;
                OnPlayerBossActivityInfoUpdateNotify?.Invoke();
                break;
        }
    }
}
