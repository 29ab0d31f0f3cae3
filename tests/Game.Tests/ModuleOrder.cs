using System.Runtime.CompilerServices;
using Quendal.Core;

namespace Game.Tests;

/// <summary>
/// No rule may depend on the order in which the modules of a fighter, a thing or the map stand. With MODULES=reversed all tests of a run meet them from the
/// last to the first, with MODULES=7 in the seventh of many orders.
/// </summary>
internal static class ModuleOrder
{
    [ModuleInitializer]
    internal static void Arrange()
    {
        var order = Environment.GetEnvironmentVariable("MODULES");
        if (order == "reversed")
            ModulesController.Order = Enumerable.Reverse;
        else if (order is not null)
            ModulesController.Order = modules => Shuffled(modules, int.Parse(order));
    }

    private static IEnumerable<BaseModule> Shuffled(IEnumerable<BaseModule> modules, int seed)
    {
        BaseModule[] all = [.. modules];
        new Random(seed).Shuffle(all);
        return all;
    }
}
