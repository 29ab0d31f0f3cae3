// The engine's state is static, so tests cannot run in parallel.
[assembly: CollectionBehavior(DisableTestParallelization = true)]
