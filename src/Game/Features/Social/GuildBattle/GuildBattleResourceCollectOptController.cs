using System.Numerics;
using Game.Model;
using Game.Net;
using Game.World;

namespace Game.Features.Social;

/// <summary>At a place with ore: up to four seats, each free, held by friends or by others.</summary>
public sealed class GuildBattleResourceCollectOptController : Component
{
    /// <summary>Where the seats are, by their number.</summary>
    static readonly Vector2[][] Places =
    [
        [],
        [new(0, 75)],
        [new(0, 75), new(0, -75)],
        [new(-60, 60), new(60, 60), new(0, -75)],
        [new(-60, 60), new(60, 60), new(60, -60), new(-60, -60)],
    ];

    /// <summary>The places are told for buttons of half the size.</summary>
    const float Spread = 2.1f;

    ResourceNpcStateDto _stateDto = null!;

    [FromFile] public List<GuildBattleResourceCollectOptCell> btnList;

    public void SetData(ResourceNpcStateDto stateDto)
    {
        _stateDto = stateDto;
        var places = stateDto.seats.Count < Places.Length ? Places[stateDto.seats.Count] : [];
        for (var i = 0; i < btnList.Count; i++)
        {
            btnList[i].Node.Active = i < places.Length;
            if (i >= places.Length)
                continue;
            btnList[i].Node.LocalPosition = new(places[i] * Spread, 0);
            btnList[i].SetData(stateDto.seats[i], i);
        }
    }

    /// <summary>Who is there has changed, or who is a friend. Where no ore is left there is nothing to choose.</summary>
    internal void Renew()
    {
        _stateDto = GuildBattleModel.Latest(_stateDto);
        if (_stateDto.remainResources != 0)
        {
            SetData(_stateDto);
            return;
        }
        TipManager.AddRedTip(I18nMessagesManager.gettext("当前采集点的秋明石已经枯竭！"));
        OnClose();
    }

    protected override void OnCreated() => PlayerModel.Instance.GuildChanged += Renew;

    protected override void OnDestroyed() => PlayerModel.Instance.GuildChanged -= Renew;

    void OnClose() => ProxyGuildModule.CloseGuildBattleResourceCollectOpt();
}

/// <summary>A seat at the ore: to dig, to guard a friend, or to drive somebody away.</summary>
public sealed class GuildBattleResourceCollectOptCell : GuildBattleOptCell
{
    ResourceSeatDto _dto = null!;
    int _pos;

    public void SetData(ResourceSeatDto dto, int pos)
    {
        (_dto, _pos) = (dto, pos);
        var players = dto.playerInfos ?? [];
        if (players is not [var first, ..])
            Show(Mode.Collect, "采集", players);
        else if (!IsFriendly(first))
            Show(Mode.Attack, "攻击", players);
        else if (players.Exists(static player => player.playerId == PlayerModel.Instance.GetPlayerId()))
            Show(Mode.Quit, "离开", players);
        else
            Show(Mode.Protect, "保护", players);
    }

    void OnClickBtn()
    {
        if (Offered == Mode.Quit)
            GuildBattleRightController.LeaveQueue(static () => MissionGuidePathFinder.Instance.ShowHeroMark(true, "autoHangUp"));
        else
            ServiceRequestAction.requestServer(GuildBattleService.collect(_dto.npcId, _pos), "采集", static _ => GuildBattleModel.Instance.SetInAction(true));
        ProxyGuildModule.CloseGuildBattleResourceCollectOpt();
    }
}
