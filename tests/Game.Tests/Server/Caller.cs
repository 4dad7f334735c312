using PracticeServer.Gateway;
using Protocol.Gateway;
using ProtobufUtilsNet = com.zevazozadu.qv.proto.ProtobufUtilsNet;

namespace Game.Tests.Server;

/// <summary>A client without a game behind it: asks the server and keeps what it is told.</summary>
sealed class Caller
{
    const int Pause = 2;

    readonly Action _step;
    readonly HaConnector _connector;
    readonly List<GeneralResponse> _replies = [];
    int _serial;

    public Caller(ILinkMaker links, GameLoop loop, Action step, int port = 1)
    {
        _step = step;
        _connector = new HaConnector(new HaConfiguration { Links = links, Host = "127.0.0.1", Port = port, Time = loop.Clock }, loop.Post);
        // Over a real network they come on a thread of their own.
        _connector.onMessageEvent += block => loop.Post(() => Take(block));
        _connector.onCloseEvent += () => IsClosed = true;
        _connector.onLeaveEvent += (_, reason) => Left = reason;
        _connector.join();
        Until(() => _connector.Stage == HaStage.LOGINED);
    }

    /// <summary>Asks a server in a process of its own. Time runs no faster here than there, or on a busy machine each answer would come too late.</summary>
    public Caller(GameLoop loop, int port)
        : this(new TcpLinkMaker(), loop, () =>
        {
            Thread.Sleep(Pause);
            loop.Step(Pause / 1000f);
        }, port)
    {
    }

    public List<object> Pushes { get; } = [];

    public bool IsClosed { get; private set; }

    public string? Left { get; private set; }

    public QVPlayerDto LogIn(string token) => Ask<QVPlayerDto>(PlayerService.newLogin(token, "127.0.0.1"));

    /// <summary>The reply, whatever it is.</summary>
    public GeneralResponse Ask(GeneralRequest request)
    {
        var serial = Send(request);
        GeneralResponse? reply = null;
        Until(() => (reply = _replies.Find(reply => reply.serial == serial)) is not null);
        return reply!;
    }

    /// <summary>The reply, which must be of that class.</summary>
    public T Ask<T>(GeneralRequest request) where T : GeneralResponse
    {
        var reply = Ask(request);
        return reply is ErrorResponse error && typeof(T) != typeof(ErrorResponse)
            ? throw new InvalidOperationException($"{request.action}: {error.message}")
            : Assert.IsType<T>(reply);
    }

    public void Do(GeneralRequest request) => Ask<SuccessResponse>(request);

    public string Refused(GeneralRequest request) => Ask<ErrorResponse>(request).message;

    /// <summary>The last push of that class.</summary>
    public T Heard<T>() => Pushes.OfType<T>().Last();

    /// <summary>Whether a reply has come to the request that had this serial.</summary>
    public bool IsAnswered(int serial) => _replies.Exists(reply => reply.serial == serial);

    public int Send(GeneralRequest request)
    {
        request.serial = ++_serial;
        Assert.True(_connector.sendMessage(GatewaySession.ServiceId, 0, ProtobufUtilsNet.packIntoData(request)!));
        return _serial;
    }

    public void Until(Func<bool> holds)
    {
        for (var i = 0; i < 20_000 && !holds(); i++)
            _step();
        Assert.True(holds(), "The server has not answered");
    }

    void Take(byte[] block)
    {
        var record = ProtobufUtilsNet.parseTypedMessageFrom(block)!;
        if (record is GeneralResponse { serial: > 0 } reply)
            _replies.Add(reply);
        else
            Pushes.Add(record);
    }
}
