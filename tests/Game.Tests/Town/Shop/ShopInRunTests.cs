/*
 * Lets a player with too few gems die in a dungeon, sells him the missing ones over the death
 * window, and checks that waiting in the shop does not cost him the revival.
 */
using Playing;
using Quendal.Characters;
using Quendal.Content;
using Quendal.Core;
using Quendal.Data;
using Quendal.UI;

namespace Game.Tests.Town;

public sealed class ShopInRunTests() : RealShop(Past.Beginner)
{
    [Fact]
    public void The_grey_revive_button_sells_gems_while_the_seconds_stand_still()
    {
        Own(ProductID.Gems, 12);
        Play();
        Dismiss();
        var health = Get<AttributesModule>(DIConstants.Player).Hits;
        health.Value = 0;
        Host.Until(() => Focused == Windows.GameDeath);
        Wait(0.8f);
        var revive = World.First<GameDeathView>()!._revivePrice;
        Click(revive);
        // The wait would use up the seconds if they ran on behind the gem window.
        Wait(6);
        Assert.Equal((Windows.GetMoreGems, true), (Focused, Shows("You need 18 more.")));

        var price = PriceOf(ShopCatalogue.Gems[0])!;
        Shop.ShowIAPLoadingScreen.Value = true;
        Host.Step();
        Assert.False(NextSelectable.IsInFront((Node)price.Object), "The window stands in front of the busy store's cover");
        Shop.ShowIAPLoadingScreen.Value = false;
        Buy(price);
        Assert.Equal(Windows.GameDeath, Focused);
        Click(revive);
        Wait(4);
        // 12 gems and the 80 of the smallest heap, less 30 for the revival, leave 62.
        Assert.Equal((null, 62, true), (Focused, Count(ProductID.Gems), health.Value > 0));
    }
}
