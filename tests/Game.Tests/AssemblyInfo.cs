// The client's managers live as long as the process, so the tests take turns.
[assembly: CollectionBehavior(DisableTestParallelization = true)]
