using System.Diagnostics;
using System.Net;
using System.Net.Sockets;
using BenchmarkDotNet.Attributes;
using com.zevazozadu.qv.modules.scene.dto;
using com.zevazozadu.qv.services;
using Engine;
using Game.Net;
using PracticeServer;
using Protocol.Gateway;

namespace Benchmarks;

/// <summary>A client that is logged in to the practice server over TCP on this machine, both in one process.</summary>
[MemoryDiagnoser]
public class NetBenchmark
{
    readonly GameLoop _loop = new();
    readonly PlanWalkPointNotify _push = new() { sceneId = 1, x = 10, y = 20, moveSpeed = 3, playerId = [7, 101] };
    readonly Counter _counter = new();
    readonly string _folder = Directory.CreateTempSubdirectory("net-benchmark-").FullName;
    TcpListener _listener = null!;
    GameServer _server = null!;
    long _last = Stopwatch.GetTimestamp();

    [GlobalSetup]
    public void Setup()
    {
        Log.Output = null;
        Folders.UseData(_folder);
        _server = new GameServer(Tables.Sample, TimeProvider.System) { MakesHeroes = true };
        _listener = new TcpListener(IPAddress.Loopback, 0);
        _listener.Start();
        _listener.AcceptSocketAsync().ContinueWith(socket => _server.Accept(new TcpLink(socket.Result)));
        var isInGame = false;
        LoginManager.Instance.finishedLogin += () => isInGame = true;
        LoginManager.Instance.start("token", "127.0.0.1", ((IPEndPoint)_listener.LocalEndpoint).Port, 7);
        while (!isInGame)
            Frame();
        ListenerRegister.regDtoExcuter(typeof(PlanWalkPointNotify), _counter);
    }

    [GlobalCleanup]
    public void End()
    {
        LoginManager.Instance.destroy();
        _listener.Dispose();
        _loop.Dispose();
        DataManager.Instance.CleanData().Wait();
        Directory.Delete(_folder, recursive: true);
    }

    /// <summary>A request and its reply, when frames follow one another without a pause.</summary>
    [Benchmark]
    public void RoundTrip()
    {
        var isAnswered = false;
        ServiceRequestAction.requestServer(PlayerService.random(1), ended: () => isAnswered = true);
        while (!isAnswered)
            Frame();
    }

    /// <summary>From the server's record to the client's listener.</summary>
    [Benchmark(OperationsPerInvoke = 1000)]
    public void Push()
    {
        var expected = _counter.Count + 1000;
        for (var i = 0; i < 1000; i++)
            _server.Push(_push);
        while (_counter.Count < expected)
            Frame();
    }

    /// <summary>The cost of a frame alone, to compare the next one with.</summary>
    [Benchmark]
    public void Frame()
    {
        // Frames come as fast as they can, and limits in real time still have to hold.
        var now = Stopwatch.GetTimestamp();
        _loop.Step(0.001f, (float)Stopwatch.GetElapsedTime(_last, now).TotalSeconds);
        _last = now;
    }

    /// <summary>A frame at 200 pushes a second, with what the server does for them.</summary>
    [Benchmark]
    public void FrameWithSevenPushes()
    {
        for (var i = 0; i < 7; i++)
            _server.Push(_push);
        Frame();
    }

    sealed class Counter : IDtoListenerExcute
    {
        public int Count;

        public void ExcuteDto(object dto) => Count++;
    }
}
