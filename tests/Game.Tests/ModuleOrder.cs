using System.Runtime.CompilerServices;
using Quendal.Core;

namespace Game.Tests;

/// <summary>
/// No rule may depend on the place of a module among the others of a fighter, a thing or the map. TEST_MODULES=reversed turns them round in all tests
/// of a run, a number shuffles them.
/// </summary>
internal static class ModuleOrder
{
    [ModuleInitializer]
    internal static void Arrange()
    {
        var order = Environment.GetEnvironmentVariable("TEST_MODULES");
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
