using Game.Tests.Core;
using Quendal.Content;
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

    /// <param name="saved">What an earlier session left, or null for a new player with 1000 coins and no gems.</param>
    /// <param name="screens">Parts of the menu, if it is about those.</param>
    public Account(SaveBinaryData? saved = null, params SceneObject[] screens)
    {
        Host = new TestHost();
        _scene = Stage.Open(Host, [ApplicationObject.Adverts(), .. screens],
        [
            new Step(services =>
            {
                services.Set(Design);
                services.Set<SaveBinaryData>(saved);
            }),
            .. ServiceSteps.All(),
            new Step(services =>
            {
                if (saved is null)
                    FillPurse(services.Get<ProductService>()!);
            }),
        ]);
        Host.Step(2);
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

    private static void FillPurse(ProductService products)
    {
        products.AddProduct(ProductID.Coins, 1000 - products.GetProductCount(ProductID.Coins));
        products.RemoveProduct(ProductID.Gems, products.GetProductCount(ProductID.Gems));
    }
}
