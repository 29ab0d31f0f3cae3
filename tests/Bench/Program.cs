using Bench;

// Prints numbers and judges nothing. Names choose among the benches; without any, all run.
Bench.Bench[] all =
[
    new Startup(), new Objects(), new HeavyRoom(), new Interface(), new Drawing(), new RunDisplay(), new Barrage(), new Melee(), new Fights(),
    new Grounds(), new TownOpenings(), new Memory(),
];
foreach (var bench in all)
    if (args.Length == 0 || args.Contains(bench.Name))
        bench.Run();
return 0;
