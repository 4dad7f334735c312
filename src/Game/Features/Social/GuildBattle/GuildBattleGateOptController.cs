using System.Globalization;
using Game.Model;
using Game.Net;

namespace Game.Features.Social;

/// <summary>At a gate of the battlefield: the player passes it, or waits there to defend it.</summary>
public sealed class GuildBattleGateOptController : Component
{
    GateNpcStateDto _stateDto = null!;

    [FromFile] public GuildBattleGateOptCell btn;

    /// <summary>The way in, and the way out, on which nobody has to be beaten.</summary>
    [FromFile] public SceneObject btn2, outBtn;

    public void SetData(GateNpcStateDto stateDto)
    {
        _stateDto = stateDto;
        btn.SetData(stateDto);
        outBtn.Active = stateDto.npc is NpcGate gate && PlayerModel.Instance.Scene?.sceneMap is { } scene && gate.LeadsOut(scene);
        btn2.Active = !outBtn.Active;
    }

    /// <summary>Who is there has changed, or who is a friend.</summary>
    internal void Renew() => SetData(GuildBattleModel.Latest(_stateDto));

    protected override void OnCreated() => PlayerModel.Instance.GuildChanged += Renew;

    protected override void OnDestroyed() => PlayerModel.Instance.GuildChanged -= Renew;

    void Onbtn2()
    {
        ServiceRequestAction.requestServer(GuildBattleService.passGate(_stateDto.npcId), outBtn.Active ? "出关" : "闯关");
        OnClose();
    }

    void OnClose() => ProxyGuildModule.CloseGuildBattleGateOpt();
}

/// <summary>What the player can do at a place of the battlefield, and how many are there already.</summary>
public abstract class GuildBattleOptCell : Component
{
    [FromFile] public SceneObject numGroup;
    [FromFile] public Label numlbl;
    [FromFile] public Sprite btnSprite;
    [FromFile] public Label Caption;

    /// <summary>Who came first, as long as he can be seen.</summary>
    [FromFile] public Label holderlbl;

    protected enum Mode { Quit, Collect, Protect, Attack }

    /// <summary>What the button does.</summary>
    protected Mode Offered { get; private set; }

    protected void Show(Mode mode, string caption, List<SeatPlayerInfoDto> players)
    {
        // Others come and go while he reaches for the button: he doesn't attack whom he has not seen there.
        Node.Means((mode, players.FirstOrDefault()?.playerId));
        Offered = mode;
        btnSprite.SpriteName = mode switch
        {
            Mode.Quit => "QuitBtn",
            Mode.Collect => "CollectionBtn",
            Mode.Protect => "ProtectionBtn",
            _ => "AttackBtn",
        };
        Caption.Text = I18nMessagesManager.gettext(caption);
        numGroup.Active = players.Count > 0;
        numlbl.Text = players.Count.ToString(CultureInfo.InvariantCulture);
        holderlbl.Text = players is [var first, ..] ? PlayerModel.Instance.InScene(first.playerId)?.nickname ?? "" : "";
    }

    protected static bool IsFriendly(SeatPlayerInfoDto player) =>
        GuildModel.Instance.getMyGuildInfo()?.guildId is { } own && (player.guildId == own || PlayerModel.Instance.isAlliance(player.guildId));
}

/// <summary>Defends a gate, takes it from an enemy, or leaves it to others.</summary>
public sealed class GuildBattleGateOptCell : GuildBattleOptCell
{
    GateNpcStateDto _stateDto = null!;

    public void SetData(GateNpcStateDto stateDto)
    {
        _stateDto = stateDto;
        var queue = stateDto.queue ?? [];
        if (queue.Exists(static player => player.playerId == PlayerModel.Instance.GetPlayerId()))
            Show(Mode.Quit, "离开", []);
        else if (queue is [var first, ..] && !IsFriendly(first))
            Show(Mode.Attack, "夺关", queue);
        else
            Show(Mode.Protect, "守关", queue);
    }

    void OnClickBtn()
    {
        if (Offered == Mode.Quit)
            GuildBattleRightController.LeaveQueue();
        else
            ServiceRequestAction.requestServer(GuildBattleService.defenceGate(_stateDto.npcId), Offered == Mode.Attack ? "夺关" : "守关", static _ => GuildBattleModel.Instance.SetInAction(true));
        ProxyGuildModule.CloseGuildBattleGateOpt();
    }
}
