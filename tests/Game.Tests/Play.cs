using PracticeServer;
using PracticeServer.Storage;
using Protocol.Gateway;

namespace Game.Tests;

/// <summary>Client and server in one process, joined by memory. A test steps both, and finds here what the client asked.</summary>
sealed class Play : ILinkMaker
{
    /// <summary>In a window. Software takes longer to draw one than the game for the whole frame.</summary>
    const int FramesPerPicture = 5;

    readonly GameLoop _loop;
    readonly List<MemoryLink> _ends = [];
    readonly List<Exception> _faults = [];

    /// <param name="makesHeroes">Players have a hero from the start; without it they have yet to make one.</param>
    /// <param name="world">What the server finds again and keeps.</param>
    public Play(GameLoop loop, bool makesHeroes = true, Database? world = null)
    {
        _loop = loop;
        loop.Background = new AtOnce();
        Server = new GameServer(Tables.Sample, loop.Clock, world) { MakesHeroes = makesHeroes, Faulted = _faults.Add, Asked = Asked.Add };
    }

    public GameServer Server { get; }

    /// <summary>All requests that reached the server, in their order.</summary>
    public List<GeneralRequest> Asked { get; } = [];

    /// <summary>For so many frames yet nothing that is under way arrives.</summary>
    public int Delay { get; set; }

    /// <summary>How many times as long as it should a frame takes: the game has fewer of them then.</summary>
    public float Slowness { get; set; } = 1;

    /// <summary>Connects to the server, whatever the address.</summary>
    public Task<ILink> Connect(string host, int port, CancellationToken cancel)
    {
        var (client, server) = MemoryLink.Pair();
        _ends.RemoveAll(static end => end.IsOver);
        _ends.AddRange([client, server]);
        Server.Accept(server);
        return Task.FromResult<ILink>(client);
    }

    /// <summary>Delivers every byte under way, then lets the client work; a fault of the server ends the test.</summary>
    public void Step(int frames = 1)
    {
        for (var i = 0; i < frames; i++)
        {
            while (Delay == 0 && _ends.ToList().Aggregate(false, (any, end) => end.Deliver() | any)) { }
            if (_faults is [var fault, ..])
                throw new InvalidOperationException("The practice server failed", fault);
            Delay = Math.Max(0, Delay - 1);
            _loop.Step(1f / GameLoop.FramesPerSecond, Slowness / GameLoop.FramesPerSecond, draws: _loop.Host is not GameWindow || _loop.Clock.Frame % FramesPerPicture == 0);
        }
    }

    /// <summary>On a busy machine files would come many frames later than on an idle one.</summary>
    sealed class AtOnce : TaskScheduler
    {
        protected override void QueueTask(Task task) => TryExecuteTask(task);

        protected override bool TryExecuteTaskInline(Task task, bool taskWasPreviouslyQueued) => !taskWasPreviouslyQueued && TryExecuteTask(task);

        protected override IEnumerable<Task> GetScheduledTasks() => [];
    }
}
