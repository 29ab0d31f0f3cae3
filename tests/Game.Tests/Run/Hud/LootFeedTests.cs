/*
 * Checks the feed that tells what was put into the bag. Put adds a stack to the bag shared with
 * the stage, waiting lets the feed bring out its entries, and Counts reads the amounts on those in
 * view. The tests use the amounts to tell entries apart, so their waits and numbers belong
 * together.
 */
using Quendal.Abilities;
using Quendal.Data;
using Quendal.Meta;
using Quendal.UI;

namespace Game.Tests.Run;

public class LootFeedTests
{
    private const int Bow = 1, Moss = 2;
    private const string Part = "Found things";

    private readonly DungeonInventory _bag = new();

    [Fact]
    public void Small_pickups_in_a_row_become_one_entry_a_second_after_the_last()
    {
        using var run = Open();
        ProductStack held = new(Moss, 5);
        for (var i = 0; i < 3; i++)
        {
            Put(held);
            run.Wait(0.4f);
        }

        // The last pickup is now 0.8 seconds old and the first 1.6, so an empty feed shows that
        // each pickup starts the second anew.
        run.Wait(0.4f);
        Assert.Empty(Counts(run));
        run.Wait(0.8f);
        Assert.Equal([15], Counts(run));

        // whoever put it in still holds five
        Assert.Equal(5, held.Count);
        run.Wait(3);
        Assert.Empty(Counts(run));
    }

    [Fact]
    public void Equipment_goes_first_piece_by_piece()
    {
        using var run = Open();
        Put(new ProductStack(Moss, 7));
        // The moss is nearly due when the bows arrive, yet they overtake it. Entries come half a
        // second apart, and the two stacks of bows are not summed as moss would be.
        run.Wait(0.9f);
        Put(new ProductStack(Bow, 2));
        Put(new ProductStack(Bow, 3));
        run.Wait(0.5f);
        Assert.Equal([2], Counts(run));
        run.Wait(0.5f);
        Assert.Equal([2, 3], Counts(run));
        run.Wait(0.5f);
        Assert.Equal([2, 3, 7], Counts(run));
    }

    [Fact]
    public void Of_many_things_the_last_four_are_shown()
    {
        using var run = Open();
        for (var i = 1; i <= 6; i++)
            Put(new ProductStack(Bow, i));
        run.Wait(3);
        // The six bows come out in order, and the first two have made room for the later ones.
        Assert.Equal([3, 4, 5, 6], Counts(run));
    }

    [Fact]
    public void Experience_and_nothing_are_not_worth_telling()
    {
        using var run = Open();
        Put(new ProductStack(ProductID.XPDungeon, 50));
        Put(new ProductStack(Bow, 0));
        run.Wait(2);
        Assert.Empty(Counts(run));
    }

    /// <summary>More than are made ahead, and each used again.</summary>
    [Fact]
    public void A_long_feed_shows_everything_once()
    {
        using var run = Open();
        // The amounts 2 to 31 are all different, so each stands for one entry.
        for (var i = 2; i < 32; i++)
            Put(new ProductStack(Bow, i));
        List<int> seen = [];
        for (var i = 0; i < 200; i++)
        {
            var shown = Counts(run);
            // An amount seen twice at one moment would mean that a reused entry still shows old
            // content or that a stack was told twice.
            Assert.Equal(shown.Length, shown.Distinct().Count());
            // Only amounts not met before are added, so the list keeps the order of first
            // appearance, which the last assertion compares as well.
            seen.AddRange(shown.Except(seen));
            run.Wait(0.1f);
        }

        Assert.Equal(Enumerable.Range(2, 30), seen);
    }

    /// <summary>
    /// The bag and the product data are set while the scene is built. Only the bow is marked as
    /// equipment, which is what sends it ahead of the moss.
    /// </summary>
    private RunStage Open() => new(scene =>
    {
        scene.Set(_bag);
        var products = scene.Get<GameDesignDatabase>()!.Products;
        products[Bow] = new ProductData { ID = Bow, ProductType = ProductType.EquipItem };
        products[Moss] = new ProductData { ID = Moss };
        products[ProductID.XPDungeon] = new ProductData { ID = ProductID.XPDungeon };
        scene.Set(new ProductService(products, []));
    });

    /// <summary>
    /// Entries out of use are inactive and are left out.
    /// </summary>
    private static int[] Counts(RunStage run) =>
        [.. run.Part(Part).GetBelow<ItemThumbnailController>().Where(entry => entry.Object.ActiveInScene).Select(entry => entry.Count.Value)];

    private void Put(ProductStack stack) => _bag.Put(stack, ignoreAnalytics: true);
}
