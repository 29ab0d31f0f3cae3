// the engine's clocks, dice and log are one for the whole process
[assembly: CollectionBehavior(DisableTestParallelization = true)]
