/*
 * Walks down a very full bag by keyboard, then checks that the opened item is the expected one and
 * that few tile objects were made for it.
 */
using Playing;
using Quendal.UI;

namespace Game.Tests.Town;

public sealed class FullBagTests() : RealHeroPage(Past.Hoarder)
{
    [Fact]
    public void Keys_lead_down_a_bag_of_six_hundred_to_the_right_item_and_few_tiles_exist()
    {
        const int columns = 6;
        const int rows = 15;
        Look(Bag[0]);
        Back();
        Wait(0.5f);
        for (var row = 0; row < rows; row++)
        {
            Host.Press(Key.DownArrow);
            Wait(0.3f);
        }

        Host.Press(Key.Enter);
        Wait(0.3f);
        Assert.Equal(MainMenuWindows.ItemDetail, Focused);
        // Fifteen rows of six lead to index 90 of the list as shown.
        Assert.Equal(rows * columns, World.First<InventoryController>()!.Shown.Value.FindIndex(item => item == Screen<InventoryItemDetailController>().Item));
        // Hidden tiles count too.
        Assert.InRange(Page.GetBelow<ItemThumbnailController>(inactiveToo: true).Count(), 1, 80);
    }
}
