using BenchmarkDotNet.Configs;
using BenchmarkDotNet.Running;
using Benchmarks;

// The name of a benchmark, or "*" for all; "soak", which is one long game, takes its frames and a seed.
if (args is ["soak", .. var options])
    Soak.Run(options is [var frames, ..] ? int.Parse(frames) : 100_000, options is [_, var seed] ? int.Parse(seed) : 1);
else
    BenchmarkSwitcher.FromAssembly(typeof(FrameBenchmark).Assembly)
        .Run(args, DefaultConfig.Instance.WithArtifactsPath("artifacts/benchmarks"));
