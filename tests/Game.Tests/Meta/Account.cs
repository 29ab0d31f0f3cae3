using Game.Tests.Core;
using Quendal.Abilities;
using Quendal.Core;
using Quendal.Data;
using Quendal.Dungeon;
using Quendal.Meta;
using Quendal.Sheets;

namespace Game.Tests.Meta;

/// <summary>A player at the main menu, over the real design data: the services are made by the same steps as in the game.</summary>
internal sealed class Account : IDisposable
{
    /// <summary>Read once: nothing may change it.</summary>
    public static readonly GameDesignDatabase Design = DataCheck.ReadDatabase();

    private readonly Workflow _scene;

    /// <param name="saved">What an earlier session left, or none for a new player who owns the first hero and 1000 coins.</param>
    /// <param name="screens">Parts of the menu, if it is about those.</param>
    public Account(SaveBinaryData? saved = null, params SceneObject[] screens)
    {
        var bonuses = Enum.GetValues<BonusType>().Select(type => new BonusStorageEntry { Type = type });
        Host = new TestHost();
        _scene = Stage.Open(Host, screens,
        [
            new Step(services =>
            {
                services.Set(Design);
                services.Set<SaveBinaryData>(saved);
                services.Set(new AdventureService(null, new RandomizeService(null)));
                services.Set(new DungeonService([.. Design.Dungeons.Values.Where(dungeon => dungeon.ID > 0)], null, [1], [], 0));
            }),
            new PrepareTimeService(),
            new PrepareProductService { _defaultProducts = [new(Hero.HeroProductID, 1), new(ProductID.Coins, 1000)] },
            new PrepareProfileService(),
            new PrepareItemService { _bonusStorage = new BonusStorage { Bonuses = [.. bonuses] } },
            new PrepareInventoryService { _itemsOnStart = [new(1001001, rarity: ItemRarity.Uncommon)] },
            new PrepareEquipService { _itemsOnStart = { [EquipLayer.MeleeWeapon] = new(1001002), [EquipLayer.RangedWeapon] = new(1001005) } },
            new PrepareHeroService { _defaultHeroID = Hero.ID },
            new PrepareDropBoostService(),
            new PreparePlayerPerksService(),
            new PrepareHeroTalentsService(),
            new PrepareNoAdsService { _noAdsOfferID = "No_ads", _noAdsProductID = "no_ads" },
            new PrepareGameSpeedService(),
            new PrepareBoosterService(),
            new PrepareAdventureBoosterService(),
            new PrepareTutorialService(),
            new PrepareRateAppService(),
        ]);
        Host.Step();
        Assert.Equal(WorkflowState.Done, _scene.State);
    }

    public static HeroData Hero => Design.Heroes.Values.First();

    public TestHost Host { get; }

    public DIContainer Services => _scene.DIContainer;

    public ProductService Products => Get<ProductService>();

    public LevelSystem Levels => Get<UserProfileService>().LevelSystem;

    public InventoryService Inventory => Get<InventoryService>();

    public HeroService Heroes => Get<HeroService>();

    public DungeonService Dungeons => Get<DungeonService>();

    public T Get<T>() => Services.Get<T>()!;

    /// <summary>As a run that was won leaves it.</summary>
    public void FinishDungeon(int id, int difficulty = 0)
    {
        Dungeons.SetReachedRoom(id, difficulty, Design.Dungeons[id].Difficulties![difficulty].Rooms);
        Dungeons.IncreaseDungeonFinished(id, difficulty);
    }

    public void Dispose() => Host.Dispose();
}
