// One loop runs at a time, so the tests take turns; each takes milliseconds.
[assembly: CollectionBehavior(DisableTestParallelization = true)]
