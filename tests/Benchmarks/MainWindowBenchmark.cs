/*
 * Times opening the main window on its pets and closing it, with a step of the loop after each.
 * Setup registers component types and tabs, makes an interface root with a camera and fills in a
 * player. It then runs the measured method twice: once to load, and once to prove by the node
 * count that there is a window to measure.
 */
using BenchmarkDotNet.Attributes;
using com.zevazozadu.qv.modules.player.dto;
using Engine;
using Game.App;
using Game.Core;
using Game.Features.MainWindow;
using Game.Model;

namespace Benchmarks;

/// <summary>The main window is opened on its pets and closed again, after it has been loaded once. It may take 10 ms.</summary>
[MemoryDiagnoser]
public class MainWindowBenchmark
{
    GameLoop _loop = null!;

    [GlobalSetup]
    public void Setup()
    {
        _loop = new GameLoop();
        Log.Output = null;
        ComponentTypes.Add(typeof(ProxyMainModule).Assembly);
        foreach (var feature in GameFeatures.All.OfType<IMainTabs>())
            MainTabs.Current.Add(feature);
        var layer = new SceneObject("UILayer");
        layer.Add<InterfaceRoot>();
        layer.AddChild("Camera").Add(new Camera { Orthographic = true, DrawsInterface = true });
        PlayerModel.Instance.UpdateDto(new QVPlayerDto { id = "1", grade = 66, guildId = "1", wealth = new() });
        OpenAndClose();
        if (OpenAndClose() < 100)
            throw new InvalidOperationException("The window has no content; run ContentBuilder first");
    }

    [GlobalCleanup]
    public void End()
    {
        Lifetime.Clear();
        _loop.Dispose();
    }

    /// <returns>How many nodes the window consisted of.</returns>
    [Benchmark]
    public int OpenAndClose()
    {
        ProxyMainModule.OpenPetCage();
        _loop.Step();
        // Counted after the step that follows opening and before closing. Without a tab view the
        // count is 0, which makes the check in Setup throw.
        var nodes = SceneObject.FindAny<UITabViewController>()?.Node.AllBelow().Count ?? 0;
        ProxyMainModule.Close();
        _loop.Step();
        return nodes;
    }
}
