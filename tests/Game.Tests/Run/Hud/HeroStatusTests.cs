/*
 * Checks the hero's corner of the screen: health and armour, the ring of the charged shot, and the
 * counters of coins and skulls. The modules are put into the scene while the stage is built; the
 * tests then change their values and read the texts or the ring.
 */
using Quendal.Abilities;
using Quendal.Characters;
using Quendal.Data;
using Quendal.UI;

namespace Game.Tests.Run;

public class HeroStatusTests
{
    [Fact]
    public void His_health_and_armour_stand_in_the_corner()
    {
        AttributesModule life = new() { Hits = new Trait(160, 120) };
        ArmorModule armour = new() { Hits = new Trait(0, 0) };
        using var run = new RunStage(scene =>
        {
            scene.Set(life, DIConstants.Player);
            scene.Set(armour, DIConstants.Player);
        });
        // Armour of 0 out of 0 adds no text at all.
        Assert.Equal(["120 / 160"], run.Texts("Hero"));
        life.Hits.Value = 0.2f;
        (armour.Hits.MaxValue, armour.Hits.Value) = (40, 30);
        // Health of 0.2 is shown as 1, and armour shows only what is left of it, 30 of 40, with a
        // plus.
        Assert.Equal(["1 / 160", "+30"], run.Texts("Hero"));
    }

    [Fact]
    public void A_full_charge_shines_until_it_is_let_go()
    {
        ChargeAttackModule charge = new();
        using var run = new RunStage(scene => scene.Set(charge, DIConstants.Player));
        var ring = run.Part("Charged shot").Get<ChargeAttackView>()!;
        charge.Progress.Value = 0.5f;
        Assert.Equal((0.5f, false), (ring._chargeProgress!.Fill, ring._chargedEffect.IsPlaying));
        charge.Progress.Value = 1;
        run.Wait(0.3f);
        Assert.True(ring._chargedEffect.IsPlaying && ring._chargedGroup.Opacity > 0);
        // Falling only a little below full is enough to stop the effect and hide its group.
        charge.Progress.Value = 0.9f;
        run.Wait(0.1f);
        Assert.Equal((false, 0f), (ring._chargedEffect.IsPlaying, ring._chargedGroup.Opacity));
    }

    [Fact]
    public void What_he_spends_rolls_off_the_counter_and_what_he_finds_is_there_at_once()
    {
        DungeonInventory bag = new();
        using var run = new RunStage(scene => scene.Set(bag));
        run.Data.Products[ProductID.Coins] = new ProductData { ID = ProductID.Coins };
        run.Data.Products[ProductID.Skull] = new ProductData { ID = ProductID.Skull };
        bag.Put(ProductID.Coins, 50, ItemRarity.Common, ignoreAnalytics: true);
        bag.Put(ProductID.Skull, 3, ItemRarity.Common, ignoreAnalytics: true);
        Assert.Equal(["50"], run.Texts("Coin"));
        bag.GetCommonProduct(ProductID.Coins, 20);
        run.Wait(0.5f);
        // Half a second after 20 of 50 coins are taken the counter is on its way, near 40; after
        // 1.1 seconds it rests at 30.
        Assert.InRange(int.Parse(run.Texts("Coin")[0]), 35, 45);
        run.Wait(0.6f);
        Assert.Equal(["30"], run.Texts("Coin"));
        Assert.Equal(["3"], run.Texts("Skull"));
    }
}
