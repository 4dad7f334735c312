using System.Globalization;
using System.Numerics;
using Engine;
using Game.Assets;
using Game.Core;
using Game.Model;
using Game.World;

namespace Benchmarks;

/// <summary>
/// What a frame of a full map costs on a device that draws on the processor: 25 people and 15 pets, all animated. Both
/// paintings take turns, each with and without those who live on the land, so that a busy machine is busy for all.
/// </summary>
static class PaintedFrames
{
    const int Rounds = 9, FramesInARound = 8;

    static readonly int[] Pets = [12, 1001, 1004, 1007, 1010];

    /// <param name="map">Its number, as in "1340".</param>
    /// <param name="hour">Day (0), dusk or night (2).</param>
    /// <param name="folder">Keeps a picture of each painting there, if given.</param>
    public static void Run(string map, int hour, string? folder)
    {
        var loop = new GameLoop();
        using var window = new GameWindow(() => loop, "Frames");
        ComponentTypes.Add(typeof(MapLook).Assembly);
        PlayerModel.Instance.UpdateDayNightIndex(hour);
        if (Resources.Load<SceneObject>("Scenes/" + map) is { } land)
            land.Copy(null);
        MapLook.SetMapFog(MapLoader.Instance.loadData(map), null);
        Populate();
        var camera = new SceneObject("Camera") { LocalAngles = new(35, 0, 0) }.Add(new Camera { Near = 1, Far = 160, Focus = new(1, 1, 0) });
        camera.Node.LocalPosition = new Vector3(1, 0, 0) - camera.Node.Forward * 15;

        var drawing = loop.Get<DrawSystem>();
        var living = SceneObject.FindAll<Renderer>().Where(static renderer => renderer.SharedMaterial?.Shader.Name is "Paint/Life" or "Paint/Roaming").ToArray();
        (Painting Painting, bool Lives)[] turns = [(Painting.Light, true), (Painting.Light, false), (Painting.Full, true), (Painting.Full, false)];
        var spent = turns.Select(static _ => new List<double>()).ToArray();
        for (var round = 0; round <= Rounds; round++)
            for (var i = 0; i < turns.Length; i++)
            {
                drawing.Painting = turns[i].Painting;
                foreach (var renderer in living)
                    renderer.Node.Active = turns[i].Lives;
                window.Step();
                window.Step();
                var (before, bytes) = (Environment.CpuUsage.TotalTime, GC.GetAllocatedBytesForCurrentThread());
                for (var frame = 0; frame < FramesInARound; frame++)
                    window.Step();
                bytes = GC.GetAllocatedBytesForCurrentThread() - bytes;
                // The first round is there to load and to compile.
                if (round > 0)
                    spent[i].Add((Environment.CpuUsage.TotalTime - before).TotalMilliseconds / FramesInARound);
                if (round == Rounds)
                    Console.WriteLine($"{turns[i].Painting}{(turns[i].Lives ? "" : " without life")}: {Median(spent[i]):0.0} ms of processor time a frame, {bytes / FramesInARound} bytes allocated");
                if (round == Rounds && folder is not null && turns[i].Lives)
                    window.SaveScreenshot(Path.Combine(folder, string.Create(CultureInfo.InvariantCulture, $"{map} {hour} {turns[i].Painting}.png")));
            }
        Lifetime.Clear();
    }

    static void Populate()
    {
        for (var i = 0; i < 40; i++)
        {
            var isPet = i % 8 > 4;
            var path = isPet ? ModelPaths.GetPetPrefabPath($"{Pets[i % Pets.Length]}") : ModelPaths.GetCharacterPrefabPath(i == 0 ? "boy" : $"common_{i % 19 + 1:00}");
            // Everybody in both paintings, or they could not take turns.
            if (Resources.Load<SceneObject>(Resources.Exists(path + ".crowd") ? path + ".crowd" : path) is not { } template)
                continue;
            var figure = template.Copy(null);
            figure.LocalPosition = new Vector3(i % 8 * 2.4f - 7.5f + i / 8 % 2, 0, i / 8 * 2.6f - 4);
            figure.LocalAngles = new Vector3(0, 180 + i * 47 % 90 - 45, 0);
            figure.Add<BlobShadow>();
            if (Resources.Load<AnimationClip>($"ArtResources/Animation/Model/{Path.GetFileName(path)}/idle") is not { } clip)
                continue;
            var player = figure.Add<AnimationPlayer>();
            player.Add(clip.Name, clip);
            player.SetWrap(clip.Name, Wrap.Loop);
            player.Play(clip.Name);
        }
    }

    static double Median(List<double> values) => values.Order().ElementAt(values.Count / 2);
}
