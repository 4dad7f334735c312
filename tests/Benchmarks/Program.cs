using BenchmarkDotNet.Configs;
using BenchmarkDotNet.Jobs;
using BenchmarkDotNet.Running;
using BenchmarkDotNet.Toolchains.InProcess.Emit;
using Benchmarks;

// The name of a benchmark, or "*" for all; "soak", which is one long game, takes its frames and a seed;
// "sounds" measures all sounds of a folder, "sound" paints one, "listen" records some minutes of play as PATH.wav and PATH.png,
// and "frames" tells what a frame of a map costs in both paintings, as in "frames 1340 2 FOLDER" for the village at night.
if (args is ["soak", .. var options])
    Soak.Run(options is [var frames, ..] ? int.Parse(frames) : 100_000, options is [_, var seed] ? int.Parse(seed) : 1);
else if (args is ["sounds", var folder])
    SoundReport.Print(folder);
else if (args is ["listen", var minutes, var path])
    Listening.Run(float.Parse(minutes), path);
else if (args is ["sound", var file, var picture])
    SoundPicture.Save(picture, SoundReport.Read(file));
else if (args is ["frames", var map, var hour, ..])
    PaintedFrames.Run(map, int.Parse(hour), args.ElementAtOrDefault(3));
else
    // In this process: for one of its own the library would build the whole solution again.
    BenchmarkSwitcher.FromAssembly(typeof(FrameBenchmark).Assembly).Run(
        args is [not ['-', ..], ..] ? ["--filter", .. args] : args,
        DefaultConfig.Instance.WithArtifactsPath("artifacts/benchmarks").AddJob(Job.Default.WithToolchain(InProcessEmitToolchain.Instance)));
