/*
 * Checks the names shown over things on the floor. Show ties a stack to a scene object and Hide
 * releases it; the object, not the item, is the key, so each thing needs an anchor of its own. The
 * texts of the part are read as one flat list, in which a name is followed by its amount if that
 * is more than one. The data of an item must be registered before it is shown.
 */
using Quendal.Abilities;
using Quendal.Characters;
using Quendal.Data;
using Quendal.UI;

namespace Game.Tests.Run;

public class ItemTitleTests
{
    private const string Part = "Names of things";

    [Fact]
    public void Each_thing_on_the_floor_has_its_own_name_and_amount()
    {
        using var run = new RunStage();
        run.Data.EquipItems[1] = new EquipItemData { ID = 1, Title = "items/bow" };
        run.Data.Products[2] = new ProductData { ID = 2, Title = "items/moss" };
        var titles = RunStage.Get<ItemTitlesController>();
        var (bow, moss) = (RunStage.Anchor(), RunStage.Anchor());
        titles.Show(bow, new ProductStack(1, 1, ItemRarity.Epic));
        Assert.Equal(["items/bow"], run.Texts(Part));

        // its entry is used again, for a product that is no item of its own
        titles.Hide(bow);
        // Hiding a thing that is already hidden must do nothing, and must not spoil the entry for
        // its next use.
        titles.Hide(bow);
        for (var i = 0; i < 25; i++)
        {
            titles.Show(moss, new ProductStack(2, 3));
            Assert.Equal(["items/moss", "x3"], run.Texts(Part));
            titles.Hide(moss);
        }
    }

    [Fact]
    public void Of_a_large_heap_only_the_rarest_are_named()
    {
        using var run = new RunStage();
        run.Data.EquipItems[1] = new EquipItemData { ID = 1, Title = "items/bow" };
        var titles = RunStage.Get<ItemTitlesController>();
        titles.Show(RunStage.Anchor(), new ProductStack(1, 1, ItemRarity.Epic));
        // With the bow this makes 26 things. Only 3 to 5 of the 25 kinds of moss are named, but
        // the epic bow keeps its name although it was shown first.
        for (var i = 2; i < 27; i++)
        {
            run.Data.Products[i] = new ProductData { ID = i, Title = $"items/moss_{i}" };
            titles.Show(RunStage.Anchor(), new ProductStack(i, 1));
        }

        Assert.InRange(run.Texts(Part).Count(text => text.StartsWith("items/moss")), 3, 5);
        Assert.Contains("items/bow", run.Texts(Part));
    }

    [Fact]
    public void Things_that_are_alike_and_lie_together_have_one_name()
    {
        using var run = new RunStage();
        run.Data.Products[2] = new ProductData { ID = 2, Title = "items/moss" };
        var titles = RunStage.Get<ItemTitlesController>();
        SceneObject[] moss = [RunStage.Anchor(), RunStage.Anchor(), RunStage.Anchor()];
        // The third lies 9 units from the others and so keeps a name of its own: 2 + 2 make x4,
        // and it stays at x2.
        moss[2].Position = new Vector3(9, 0, 0);
        foreach (var one in moss)
            titles.Show(one, new ProductStack(2, 2));
        Assert.Equal(["items/moss", "x4", "items/moss", "x2"], run.Texts(Part));
        // Hiding one of a merged pair only lowers the amount; the name goes when the last of them
        // is hidden.
        titles.Hide(moss[1]);
        Assert.Equal(["items/moss", "x2", "items/moss", "x2"], run.Texts(Part));
        titles.Hide(moss[0]);
        Assert.Equal(["items/moss", "x2"], run.Texts(Part));
    }

    [Theory]
    [InlineData(-50)]
    [InlineData(50)]
    public void A_name_at_the_side_of_the_window_is_whole(float x)
    {
        using var run = new RunStage();
        run.Data.EquipItems[1] = new EquipItemData { ID = 1, Title = "items/bow" };
        var bow = RunStage.Anchor();
        // At 50 units to either side the thing itself is far out, and its name has to be held back
        // at the edge.
        bow.Position = new Vector3(x, 0, 0);
        RunStage.Get<ItemTitlesController>().Show(bow, new ProductStack(1, 1));
        run.Wait(0.1f);
        var name = World.First<ItemTitleController>()!._place.Corners;
        Assert.True(name.LowerLeft.X >= 0 && name.UpperRight.X <= Quendal.Engine.Screen.Size.X, $"{name.LowerLeft} to {name.UpperRight}");
    }

    [Fact]
    public void Names_wait_until_the_last_numbers_are_gone()
    {
        using var run = new RunStage();
        run.Data.EquipItems[1] = new EquipItemData { ID = 1, Title = "items/bow" };
        RunStage.Get<ItemTitlesController>().Show(RunStage.Anchor(), new ProductStack(1, 1));
        // The number of an injury holds back all names: they are unseen after half a second and in
        // full view after one and a half.
        RunStage.Get<InjuriesController>().Show(RunStage.Anchor(), 628, DamageType.Physical, InjuryType.None);
        run.Wait(0.5f);
        Assert.Equal(0, World.First<ItemTitlesView>()!._fade.Opacity);
        run.Wait(1);
        Assert.Equal(1, World.First<ItemTitlesView>()!._fade.Opacity);
    }

    [Fact]
    public void A_name_goes_after_its_time_unless_it_is_asked_for_again()
    {
        using var run = new RunStage();
        run.Data.EquipItems[1] = new EquipItemData { ID = 1, Title = "items/bow" };
        var (titles, bow) = (RunStage.Get<ItemTitlesController>(), RunStage.Anchor());
        titles.Show(bow, new ProductStack(1, 1));
        run.Wait(4.5f);
        // Showing the same object again starts its time anew and does not count it twice. The name
        // is there 9 seconds after the first call, and gone 6.1 seconds after the second.
        titles.Show(bow, new ProductStack(1, 1));
        run.Wait(4.5f);
        Assert.Equal(["items/bow"], run.Texts(Part));
        run.Wait(1.6f);
        Assert.Empty(run.Texts(Part));
    }
}
