// The client's managers live as long as the process, so the tests take turns. Those that only wait for a client in a process of
// its own have a collection each, and run beside them.
[assembly: CollectionBehavior(CollectionBehavior.CollectionPerAssembly)]
