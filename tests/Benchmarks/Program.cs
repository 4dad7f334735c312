using BenchmarkDotNet.Configs;
using BenchmarkDotNet.Running;

// The name of a benchmark, or "*" for all.
BenchmarkSwitcher.FromAssembly(typeof(Program).Assembly)
    .Run(args, DefaultConfig.Instance.WithArtifactsPath("artifacts/benchmarks"));
