/*
 * Loads each effect file below Root, plays it twice in a game loop of its own and checks that it
 * is seen, ends when it should and leaves no renderer or logged error behind. Paths supplies one
 * case per file. Plays and GoesOn tell a running effect from one that repeats without end, and
 * both decide how long a round lasts and what must hold after it.
 */
using System.Numerics;

namespace Game.Tests.Fx;

/// <summary>Plays every effect that the game brings along.</summary>
public sealed class EffectFileTests : IDisposable
{
    const string Root = "ArtResources/Prefabs/Effect/";
    const double Longest = 5;

    readonly GameLoop _loop = new();
    readonly List<string> _errors = [];

    public EffectFileTests()
    {
        // Files name their components, so these types have to be known before an effect is loaded.
        ComponentTypes.Add(typeof(EffectTime).Assembly);
        Log.Written += Remember;
        _loop.Get<DrawSystem>();
        new SceneObject("camera") { LocalPosition = new Vector3(0, 1, -8) }.Add(new Camera());
    }

    /// <summary>
    /// The paths lose Root and their extension; the test puts Root back in front when it loads
    /// them.
    /// </summary>
    public static TheoryData<string> Paths =>
        [.. Resources.Source.Files.Where(file => file.StartsWith(Root, StringComparison.Ordinal)).Select(file => Path.ChangeExtension(file, null)[Root.Length..])];

    public void Dispose()
    {
        // Log outlives the test, so without this a finished case would go on collecting errors.
        Log.Written -= Remember;
        _loop.Dispose();
    }

    [Theory]
    [MemberData(nameof(Paths))]
    public void It_plays_to_its_end_twice_and_leaves_nothing(string path)
    {
        var effect = Resources.Load<SceneObject>(Root + path)?.Copy();
        Assert.True(effect is not null, string.Join('\n', _errors));
        for (var round = 0; round < 2; round++)
        {
            var wasSeen = false;
            // The first frame always runs, since nothing may play before it. Later ones run while
            // the effect plays, up to five seconds for those that never end.
            for (var seconds = 0.0; seconds < Longest && (seconds == 0 || Plays(effect)); seconds += 1.0 / GameLoop.FramesPerSecond)
            {
                // Trails need a way.
                effect.LocalPosition += new Vector3(0.1f, 0, 0);
                _loop.Step();
                wasSeen |= effect.GetAllBelow<Widget>().Count > 0 || effect.GetAllBelow<Renderer>().Any(part => part.Mesh?.Vertices.Length > 0);
            }
            Assert.True(wasSeen);
            // An endless effect always counts as playing, so this fails only for one that should
            // have ended but still plays after five seconds.
            Assert.Equal(GoesOn(effect), Plays(effect));
            // Hiding and showing starts the effect again for the second round.
            effect.Active = false;
            effect.Active = true;
        }
        effect.Destroy();
        _loop.Step();
        Assert.Equal(0, Renderer.Active.Length);
        Assert.True(_errors.Count == 0, string.Join('\n', _errors));
    }

    /// <summary>Something may still change or come.</summary>
    static bool Plays(SceneObject effect) =>
        GoesOn(effect) || effect.GetAllBelow<Component>().Any(part =>
            part is ParticleSystem { IsAlive: true } or Stroke { IsAlive: true } or Tween { Enabled: true });

    /// <summary>It ends only when it is hidden.</summary>
    static bool GoesOn(SceneObject effect) => effect.GetAllBelow<Component>().Any(part =>
        part is PetalEmitter or ParticleSystem { Loops: true } or Stroke { Loops: true } or Trail or Tween { Repeat: not Repeat.Once });

    void Remember(LogEntry entry)
    {
        // Errors are collected here and asserted in the test, where they can be listed together.
        if (entry.Kind == LogKind.Error)
            _errors.Add(entry.Text);
    }
}
