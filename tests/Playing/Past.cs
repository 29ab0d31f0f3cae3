using Quendal.Content;
using Quendal.Core;
using Quendal.Data;
using Quendal.Dungeon;
using Quendal.Meta;
using Quendal.UI;

namespace Playing;

/// <summary>What a player has behind him. It is written into a save by the game's own services, and the game is then started from that save.</summary>
internal sealed record Past
{
    /// <summary>He has won the first dungeon, needs no more tutorials, and owns what everybody begins with.</summary>
    public static readonly Past Beginner = new();

    /// <summary>He has won every dungeon on Easy and can afford most things.</summary>
    public static readonly Past Veteran = new() { Dungeons = 6, Level = 27, Coins = 120_000, Gems = 3000, Items = 30, Materials = 60 };

    /// <summary>The fullest bag and the longest numbers that screens have to bear.</summary>
    public static readonly Past Hoarder = new() { Dungeons = 6, Level = int.MaxValue, Coins = 98_765_432, Gems = 123_456, Items = 600, Materials = 4321 };

    /// <summary>What was left behind on hosts where nothing had happened yet: the next one like it need not live through the same past again.</summary>
    private static readonly Dictionary<(Past, (int, DateTime, TimeZoneInfo)), TestHost.Legacy> Known = [];

    /// <summary>How many dungeons are won on Easy, from the first on.</summary>
    public int Dungeons { get; init; } = 1;

    /// <summary>The account's level, counted from 0; its rewards are claimed.</summary>
    public int Level { get; init; }

    public int Coins { get; init; }

    public int Gems { get; init; }

    /// <summary>Pieces of equipment in the bag, of all kinds and rarities in turn.</summary>
    public int Items { get; init; }

    /// <summary>How many he has of each material, potion and dish.</summary>
    public int Materials { get; init; }

    public bool KnowsTheTown { get; init; } = true;

    /// <summary>Whatever else happened, done last with the application's services.</summary>
    public Action<DIContainer>? More { get; init; }

    /// <summary>Starts the game as its executable does.</summary>
    public static void StartGame()
    {
        GameScenes.Define();
        Scenes.Load(GameScenes.Terms);
    }

    public static void ReadAllHints(HintService hints) =>
        hints.VisitedHints.AddRange([.. Enum.GetValues<HintType>().Cast<int>().Except(hints.VisitedHints)]);

    /// <summary>Somebody else goes on: he knows what the first room teaches, and has read nothing of what was told in later fights.</summary>
    public static void ForgetHints()
    {
        Session.Get<HintService>().VisitedHints.RemoveAll(static hint => Enum.IsDefined((HintType)hint) && !LessonsController.First.Contains((HintType)hint));
        foreach (var read in GuaranteedRandom.Counters.Keys.Where(static key => key.StartsWith(GuaranteedRandom.Taught, StringComparison.Ordinal)).ToList())
            GuaranteedRandom.Counters.Remove(read);
    }

    /// <summary>Leaves the save in the host's folder; the game is not running afterwards.</summary>
    public void Save(TestHost host)
    {
        var origin = host.Origin;
        if (origin is { } same && Known.TryGetValue((this, same), out var known))
        {
            host.TakeOver(known);
            return;
        }
        Save(happened => host.Until(happened));
        host.Restart();
        if (origin is { } first)
            Known[(this, first)] = host.Leave();
    }

    /// <summary>The same for any host; it has to restart afterwards.</summary>
    /// <param name="until">Steps the game until something has happened.</param>
    public void Save(Action<Func<bool>> until)
    {
        StartGame();
        until(() => DIContainer.Application?.Get<TutorialService>() is not null && !SaveSystem.Disabled);
        var services = DIContainer.Application!;
        services.Get<AdventureService>()!.ClearAdventure();
        WinDungeons(services.Get<DungeonService>()!);
        FinishTutorials(services.Get<TutorialService>()!.Tutorial);
        ReadAllHints(services.Get<HintService>()!);
        ReachLevel(services.Get<UserProfileService>()!.LevelSystem, services.Get<ProductService>()!);
        Goods(services.Get<GameDesignDatabase>()!).ToList().ForEach(services.Get<InventoryService>()!.Grant);
        More?.Invoke(services);
        services.Get<SaveGameStorage>()!.Accept();
        SaveSystem.Save();
    }

    private void WinDungeons(DungeonService dungeons)
    {
        foreach (var dungeon in dungeons.GetDungeonsInMenu().Take(Dungeons))
        {
            dungeons.SetReachedRoom(dungeon.ID, 0, dungeon.Difficulties![0].Rooms);
            dungeons.IncreaseDungeonFinished(dungeon.ID, 0);
        }
    }

    private void FinishTutorials(Tutorial tutorial)
    {
        tutorial.ForestTutorialPart.Done = true;
        tutorial.EquipTutorialPart.Done = tutorial.MainStoryTutorialPart.Done = KnowsTheTown;
        tutorial.PerksTutorialPart.Done = tutorial.MagicChestTutorialPart.Done = KnowsTheTown;
    }

    private void ReachLevel(LevelSystem levels, ProductService products)
    {
        while (levels.CurrentLevel < Math.Min(Level, levels.MaxLevel))
        {
            products.AddProduct(ProductID.XPAccount, Math.Max(1, levels.NextLevelExperiences + 1 - levels.Experiences));
            levels.LevelUp();
        }
    }

    private IEnumerable<ProductStack> Goods(GameDesignDatabase design)
    {
        const int rarities = (int)ItemRarity.Legendary + 1;
        yield return new ProductStack(ProductID.Coins, Coins);
        yield return new ProductStack(ProductID.Gems, Gems);
        var equipment = design.EquipItems.Keys.Where(design.Products.ContainsKey).ToList();
        for (var i = 0; i < Items; i++)
            yield return new ProductStack(equipment[i % equipment.Count], 1, (ItemRarity)((i + i / equipment.Count) % rarities));
        foreach (var id in design.MaterialItems.Keys.Concat(design.ConsumableItems.Keys).Where(_ => Materials > 0))
            yield return new ProductStack(id, Materials);
    }
}
