using System.Collections.Concurrent;

namespace Game.Net;

/// <summary>
/// Carries what the link's thread receives over to the game's, a few blocks a frame, and notices when the link has fallen
/// silent or is lost.
/// </summary>
public sealed class XSocketMsgSyn : FrameSystem
{
    /// <summary>Blocks a frame. A longer queue is worked off faster, or it would grow for ever under a busy server.</summary>
    const int BlocksPerFrame = 4;

    /// <summary>A server that sends more than the game can take is left before memory runs out.</summary>
    const long LargestBacklog = 256 << 20;

    const double LongestSilence = 181;

    readonly ConcurrentQueue<byte[]> _blocks = [];
    readonly SocketTracker? _tracker = GameInfo.IsForDeveloper ? new() : null;
    long _backlog;
    double _lastHeard = Now;
    bool _watches;
    bool _isPlayAd;

    /// <summary>A lost link is told to the player, unless the session has ended on purpose.</summary>
    public static bool CheckConnected { get => Current._watches; set => Current._watches = value; }

    /// <summary>An advertisement covers the game: the next lost link is connected again without a question.</summary>
    public static bool isPlayAd { get => Current._isPlayAd; set => Current._isPlayAd = value; }

    public override FramePhase Phase => FramePhase.Input;

    static XSocketMsgSyn Current => GameLoop.Current.Get<XSocketMsgSyn>();

    static double Now => GameLoop.Current.Clock.AwakeNow;

    /// <summary>Takes a block from the link's thread.</summary>
    internal void Add(byte[] block)
    {
        if (Interlocked.Read(ref _backlog) + block.Length > LargestBacklog)
            throw new InvalidDataException("The server sends more than the game can take");
        Interlocked.Add(ref _backlog, block.Length);
        _blocks.Enqueue(block);
        _tracker?.CountPush();
    }

    /// <summary>Forgets what has come and was not handed out: serials begin anew with the next session.</summary>
    internal void Clear()
    {
        while (_blocks.TryDequeue(out var block))
            Interlocked.Add(ref _backlog, -block.Length);
    }

    protected override void Step()
    {
        if (!XSocket.Current.isConnectedToHA() || !_blocks.IsEmpty)
            _lastHeard = Now;
        HandOut(Math.Max(BlocksPerFrame, _blocks.Count / 4));
        XSocket.Current.EndOverdueRequests();
        LeaveIfSilent();
        // Everything that came before the link was lost comes first, and the last block may say why.
        if (!_watches || !_blocks.IsEmpty)
            return;
        if (XSocket.IsOnLink)
        {
            LinkLoss.Current.RenewIfDue();
            return;
        }
        _watches = false;
        Guard.Run(nameof(LinkLoss), LinkLoss.Current.TakeLoss, true);
    }

    void HandOut(int count)
    {
        for (; count > 0 && _blocks.TryDequeue(out var block); count--)
        {
            Interlocked.Add(ref _backlog, -block.Length);
            _tracker?.CountPop();
            XSocket.Current.Take(block);
        }
    }

    /// <summary>A link can die without a sound.</summary>
    void LeaveIfSilent()
    {
        if (Now - _lastHeard < LongestSilence)
            return;
        _lastHeard = Now;
        Log.Warning("XSocket: 心跳超时(180s无消息)，断开连接。将触发自动重连流程");
        XSocket.Current.disConnect();
    }
}
