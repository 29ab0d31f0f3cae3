using Quendal.Abilities;
using Quendal.Core;
using Quendal.Dungeon;
using Quendal.Meta;
using Quendal.UI;

namespace Playing;

/// <summary>Whole runs and the loot that they bring home, told in a line each. What must not happen is thrown.</summary>
internal static class Journey
{
    /// <summary>From the menu through the result back to the menu.</summary>
    public static string Whole(int seed)
    {
        using var session = new Session(seed);
        session.Until(() => MapEventsModule.IsRoomPrepared);
        var (start, deaths) = (Clock.RealTime, new List<int>());
        GameDeathController.OnPlayerDeath += () => deaths.Add(Session.Get<MapDataModule>().CurrentRoomIndex);
        Dictionary<int, int> due = [];
        GameResultController.OnGameResultShown += _ => due = Loot().ToDictionary(found => found.Key, found => Owned(found.Key) + found.Value);
        session.Until(() => Session.Get<WindowManager>()?.IsFocusedWindow(Windows.GameResult) == true, limit: 3600);
        var isLost = RunScreens.Get<GameResultController>()!.GameOver.Value;
        session.Until(() => Session.IsInTown);
        var story = $"{(isLost ? "lost" : "won")} after {Clock.RealTime - start:N0} s, died in rooms: {(deaths.Count > 0 ? string.Join(' ', deaths) : "none")}";

        // the town may give more on top, but all that he carried out must be there, and on the disk
        session.Kill();
        session.Host.Until(() => Session.IsInTown);
        if (!isLost && due.Count == 0)
            throw new InvalidOperationException("A whole dungeon dropped nothing");
        foreach (var (product, count) in due.Where(entry => Owned(entry.Key) < entry.Value))
            throw new InvalidOperationException($"He should own {count} of product {product} and owns {Owned(product)}");
        return $"{story}; {due.Count} kinds of loot";
    }

    /// <summary>What the hero carries and would take home, by product.</summary>
    private static Dictionary<int, int> Loot() => Session.Get<DungeonInventory>().GetAll()
        .Where(stack => !Session.Get<ProductService>().IsInGameProduct(stack.ProductID))
        .GroupBy(stack => stack.ProductID)
        .ToDictionary(same => same.Key, same => same.Sum(stack => stack.Count));

    private static int Owned(int product) => Session.Get<InventoryService>().Count(product);
}
