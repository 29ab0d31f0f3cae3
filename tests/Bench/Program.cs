using Bench;

// Prints numbers and fails on none. "budgets" prints every budget; the name of one bench prints its own with all details.
// "grounds" takes a part of their names besides.
var wanted = args.ElementAtOrDefault(1) ?? "";
Bench.Bench[] budgets = [new Startup(), new HeavyRoom(), new Fights(), new Grounds(wanted), new BareDrawing(), new Town(), new Memory()];
Bench.Bench[] all = [.. budgets, new AllBudgets(budgets), new Objects(), new Collision()];
if (args is not [var name, ..] || Array.Find(all, bench => bench.Name == name) is not { } chosen)
{
    Console.WriteLine($"Name one of: {string.Join(", ", all.Select(bench => bench.Name))}");
    return 2;
}

chosen.Run();
return 0;
