/*
 * Checks the advice on gear against the numbers on the hero page. The tests dress a hero, put
 * pieces into the bag and compare three things: the arrow on an item's badge, the judgement of
 * GearAdviser, and what the hero's numbers become once the piece is worn. Choose brings a hero to
 * a level first, since the numbers depend on him, and Exchange tries a piece in one place and puts
 * the old one back. Random gear comes from a seed, so a failure can be repeated.
 */
using Playing;
using Quendal.Abilities;
using Quendal.Content;
using Quendal.Data;
using Quendal.Meta;
using Quendal.UI;
using static Quendal.Data.ItemRarity;

namespace Game.Tests.Town;

/// <summary>What the game calls better is better: the player sees it in the numbers below his hero.</summary>
public sealed class BetterPieceTests() : RealHeroPage(Past.Beginner)
{
    private const int GildedChest = 1023, ThornBow = 1001006, EmberRing = 1005002, SaltRing = 1005003;

    /// <summary>
    /// Read from the page and not from the services, so the tests judge by what the player sees.
    /// Health and armour count as one number.
    /// </summary>
    private static (int Melee, int Ranged, int Health) Numbers
    {
        get
        {
            var hero = Page.GetBelow<HeroStatsInfoController>(inactiveToo: false).First();
            return (hero.MeleeDamage.Value, hero.RangedDamage.Value, hero.Health.Value + hero.Armor.Value);
        }
    }

    [Theory]
    [InlineData(1, 0)]
    [InlineData(1, 14)]
    [InlineData(3, 14)]
    public void An_arrow_stands_exactly_where_a_piece_raises_the_numbers_below_the_hero_and_the_weaker_ring_gives_way(int hero, int level)
    {
        Choose(hero, level);
        var dice = new Random(level);
        var designs = Get<GameDesignDatabase>().EquipItems.Values.ToList();
        var (marked, plain) = (0, 0);
        // Each round dresses the hero at random, adds one random item and compares its arrow with
        // the effect of wearing it.
        for (var round = 0; round < 250; round++)
        {
            DressUp();
            var item = Make(designs[dice.Next(designs.Count)]);
            Get<InventoryService>().Add(item);
            var before = Numbers;
            // The arrow has to be read before the item is worn, since the comparison is about what
            // it promised.
            var isMarked = item.Badge.Value == ShowState.Upgrade;
            var others = Get<EquipService>().GetEquipedItemsOnCompatibleSlots(item);
            // Tries the item in each place it fits, with the old piece put back each time. For a
            // ring this gives a result for either finger.
            var results = others.ConvertAll(worn => Exchange(worn, item));
            Screen<InventoryItemDetailController>().Wear(item);
            var then = Numbers;
            // Better means that no number falls and at least one rises.
            var isBetter = then != before && then.Melee >= before.Melee && then.Ranged >= before.Ranged && then.Health >= before.Health;
            // what he wears may soon catch up, or is as good but for the rounding
            var isEqual = others.Exists(worn => (worn.Rarity, worn.Level) == (item.Rarity, item.Level));
            var isDear = others.Exists(worn => worn.Rarity >= Legendary && worn.Rarity > item.Rarity);
            // How much stronger he may get without an arrow having to say so. Against a dearer
            // worn piece it is up to 34 percent, so 1000 may become 1340; for an item that cannot
            // be upgraded 10 percent, for one of equal rarity and level 3. In other cases the
            // factor is 1, and a real gain needs its arrow.
            var isHardlyWorthIt = Strength(then) <= (isDear ? 1.34 : !item.CanUpgrade ? 1.1 : isEqual ? 1.03 : 1) * Strength(before);
            // An arrow on a piece that is not better always fails. A better piece without an arrow
            // passes only if it is hardly worth the change.
            Assert.True(
                isMarked == isBetter || (isBetter && isHardlyWorthIt),
                $"{item.Title} {item.Rarity} {item.Level}: {before} to {then}, marked: {isMarked}");
            // If wearing it did not help, no other place may have helped either; otherwise the
            // wrong piece gave way.
            Assert.True(isBetter || !results.Exists(other => other != before && other.Melee >= before.Melee && other.Ranged >= before.Ranged
                && other.Health >= before.Health), "the other place would have been better");
            (marked, plain) = isMarked ? (marked + 1, plain) : (marked, plain + 1);
        }

        // Both outcomes have to occur often enough, or else the rounds would have tested only one
        // side.
        Assert.True(marked > 25 && plain > 25);

        // The product weighs a gain in one number against a loss in another, as 10 percent more of
        // any one counts the same.
        static double Strength((int Melee, int Ranged, int Health) numbers) => (double)numbers.Melee * numbers.Ranged * numbers.Health;

        // The upper bound of Next is excluded: at level 14 the item gets 0 to 16, and its rarity
        // runs from Common up to and including Legendary. Designs that start at Artifact or above
        // keep their own rarity.
        EquipItem Make(EquipItemData design) =>
            new(design, dice.Next(level + 3), design.RarityMin >= Artifact ? design.RarityMin : (ItemRarity)dice.Next((int)Legendary + 1));

        void DressUp()
        {
            var equip = Get<EquipService>();
            Bag.ToList().ForEach(Get<InventoryService>().Remove);
            foreach (var layer in Enum.GetValues<EquipLayer>().Where(layer => layer != EquipLayer.None))
            {
                // Chooses among all designs that fit the place, so rings may go on either finger
                // and rare designs take part too.
                var fitting = designs.FindAll(design => EquipService.GetCompatibleSlots(design.ItemType).Contains(layer));
                equip.Unequip(layer);
                equip.Equip(Make(fitting[dice.Next(fitting.Count)]), layer);
            }
        }
    }

    [Fact]
    public void Each_place_has_one_arrow_and_one_press_puts_on_the_best_everywhere()
    {
        Bag.ToList().ForEach(Get<InventoryService>().Remove);
        // Each kind gets four pieces of level 2 that differ only in rarity. The Epic one is the
        // best; the two Rare ones are there for a kind that has more than one place.
        foreach (var kind in Get<GameDesignDatabase>().EquipItems.Values.Where(design => design.RarityMin == Common).GroupBy(design => design.ItemType))
            foreach (var rarity in (ItemRarity[])[Uncommon, Epic, Rare, Rare])
                Get<InventoryService>().Add(new EquipItem(kind.First(), 2, rarity));
        var marked = Bag.FindAll(item => item.Badge.Value == ShowState.Upgrade);
        Assert.All(marked, item => Assert.Equal(Epic, item.Rarity));
        // Seven marks on seven different kinds: exactly one for each.
        Assert.Equal(7, marked.DistinctBy(item => item.Data.ItemType).Count());
        Assert.Equal(7, marked.Count);

        Click("ui/equip_best");
        Kill();
        GoToHeroes();
        // Eight places are filled from seven kinds. Each kind has a single Epic piece, so the
        // eighth place gets a Rare one, which comes first in the sorted list. Checked after Kill,
        // so the choice must have been kept.
        Assert.Equal([Rare, .. Enumerable.Repeat(Epic, 7)], Get<GearAdviser>().Worn.Select(item => item.Rarity).Order());
        Assert.DoesNotContain(Bag, item => item.Badge.Value == ShowState.Upgrade);
        Assert.Empty(Playing.Hands.ButtonsFor("ui/equip_best"));
    }

    /// <summary>Beside the new ring, rounding would give the bow one point more than the staff.</summary>
    [Fact]
    public void One_press_changes_nothing_but_what_an_arrow_marked()
    {
        Bag.ToList().ForEach(Get<InventoryService>().Remove);
        Get<GearAdviser>().Wear(Find(Axe, Uncommon, 0));
        Get<GearAdviser>().Wear(Find(EmberRing, Rare, 1));
        // Emptied a second time, because what the axe and the ring replaced may have gone into the
        // bag.
        Bag.ToList().ForEach(Get<InventoryService>().Remove);
        var staff = Worn(EquipLayer.RangedWeapon);
        var (ring, bow) = (Find(SaltRing, Uncommon, 0), Find(ThornBow, Common, 0));
        // The bow gets no mark here, so the one press below must leave it in the bag, even if it
        // would look slightly better beside the new ring.
        Assert.Equal([ring], Bag.Where(item => item.Badge.Value == ShowState.Upgrade));
        Click("ui/equip_best");
        Assert.Contains(ring, Get<GearAdviser>().Worn);
        Assert.Equal(staff, Worn(EquipLayer.RangedWeapon));
        Assert.Equal([bow], Bag);
        Assert.Empty(Playing.Hands.ButtonsFor("ui/equip_best"));
    }

    /// <summary>
    /// The mace has a given share of the finished piece's strength. At 0.95 it wins, unless a
    /// second piece of the set is worn; at 0.8 it loses in any case.
    /// </summary>
    [Theory]
    [InlineData(0.95, false, true)]
    [InlineData(0.95, true, false)]
    [InlineData(0.8, false, false)]
    public void Rather_than_a_lone_piece_of_a_set_the_hero_wears_a_mace_that_can_be_upgraded_and_is_nearly_as_good(double share, bool wearsMore, bool isWorn)
    {
        Choose(1, 14);
        var adviser = Get<GearAdviser>();
        var designs = Get<GameDesignDatabase>().EquipItems.Values.ToList();
        var maces = designs.FindAll(design => design.ItemType == ItemType.MeleeWeapon);
        var finished = new EquipItem(maces.Find(design => design.RarityMin == ItemRarity.Set)!, 14, ItemRarity.Set);
        var more = designs.Find(design => design.SetBonusID == finished.Data.SetBonusID && design.ItemType != ItemType.MeleeWeapon)!;
        // Tries levels 0 to 59 and takes the one whose strength is nearest to the wanted share.
        var lasting = Enumerable.Range(0, 60).Select(level => new EquipItem(maces.Find(design => design.RarityMin == Common)!, level, Legendary))
            .MinBy(item => Math.Abs(Strength(item) - share * Strength(finished)))!;
        // Makes sure that such a level exists: for 0.95 the mace must really lie between 0.92 and
        // 0.98.
        Assert.InRange(Strength(lasting) / Strength(finished), share - 0.03, share + 0.03);
        Bag.ToList().ForEach(Get<InventoryService>().Remove);
        Get<InventoryService>().Add(finished);
        Get<InventoryService>().Add(lasting);
        // Shares the SetBonusID of the finished piece, which is then no longer a lone one.
        if (wearsMore)
            adviser.Wear(new EquipItem(more, 14, ItemRarity.Set));
        Click("ui/equip_best");
        Assert.Equal(isWorn ? lasting : finished, Worn(EquipLayer.MeleeWeapon));
        Assert.Empty(Playing.Hands.ButtonsFor("ui/equip_best"));

        double Strength(EquipItem item) => adviser.MeasureWith(item, null).Strength;
    }

    [Theory]
    [InlineData(1001017, Artifact, 1001008, Legendary)]
    [InlineData(1001017, Artifact, 1001006, Epic)]
    [InlineData(1001008, Legendary, 1001006, Epic)]
    public void A_dear_piece_gives_way_only_to_one_that_makes_the_hero_clearly_stronger(int dear, ItemRarity rarity, int other, ItemRarity less)
    {
        Choose(1, 14);
        var adviser = Get<GearAdviser>();
        var designs = Get<GameDesignDatabase>().EquipItems;
        Get<EquipService>().Unequip(EquipLayer.RangedWeapon);
        adviser.Wear(new EquipItem(designs[dear], 6, rarity));
        // Of the levels 0 to 79, those that make him stronger at all, in rising order. The first
        // is only just better and must not count as an improvement, the last must.
        var better = Enumerable.Range(0, 80).Select(level => new EquipItem(designs[other], level, less))
            .Where(item => adviser.MeasureWith(item, null).IsBetterThan(adviser.Now)).ToList();
        Assert.False(adviser.IsImprovement(better[0]));
        Assert.True(adviser.IsImprovement(better[^1]));
    }

    /// <summary>
    /// Wears the precursor of each recipe from Artifact upwards and compares the hero before and
    /// after the forging.
    /// </summary>
    [Theory]
    [InlineData(14)]
    [InlineData(60)]
    public void Whoever_forges_a_piece_from_what_he_wears_is_stronger_with_it(int level)
    {
        Choose(1, 14);
        var (adviser, forge, designs) = (Get<GearAdviser>(), Get<CraftItemCraftingSystem>(), Get<GameDesignDatabase>().EquipItems);
        List<string> worse = [];
        foreach (var recipe in forge.Recipes.Value.Where(recipe => recipe.Rarity >= Artifact))
        {
            var precursor = designs[forge.GetOrUpdateRecipe(recipe, true, 0)!.Materials[0].ID];
            var place = EquipService.GetCompatibleSlots(precursor.ItemType)[0];
            Get<EquipService>().Unequip(place);
            // The precursor of an Artifact is worn as Legendary, that of the others as Epic.
            Get<EquipService>().Equip(new EquipItem(precursor, level, recipe.Rarity == Artifact ? Legendary : Epic), place);
            // The recipe is asked again now that the precursor is worn, and level and rarity of
            // the product are taken from this second answer.
            var made = forge.GetOrUpdateRecipe(recipe, true, 0)!.Products[0];
            var (now, then) = (adviser.Now, adviser.MeasureWith(new EquipItem(designs[made.ID], made.Level, made.Rarity), Worn(place)));
            // Collects all recipes that make any number worse, so a failure shows them together
            // and not only the first.
            if (!then.IsNowhereBelow(now))
                worse.Add($"{precursor.Title} to {recipe.Title} {made.Level}: {now} to {then}");
        }

        Assert.Empty(worse);
    }

    [Fact]
    public void One_worn_piece_at_most_asks_for_an_upgrade_and_only_if_it_is_worth_its_price()
    {
        var equip = Get<EquipService>();
        var designs = Get<GameDesignDatabase>().EquipItems.Values.Where(design => design.RarityMin == Common).ToList();
        Bag.ToList().ForEach(Get<InventoryService>().Remove);
        foreach (var layer in Enum.GetValues<EquipLayer>().Where(layer => layer != EquipLayer.None))
            equip.Equip(new EquipItem(designs.Find(design => EquipService.GetCompatibleSlots(design.ItemType).Contains(layer))!, 3, Rare), layer);
        // In an even set of Rare pieces of level 3, only the helmet, two levels behind, and the
        // axe, Common and of level 0, stand out.
        var helmet = new EquipItem(designs.Find(design => design.ItemType == ItemType.Helmet)!, 1, Rare);
        var axe = new EquipItem(designs.Find(design => design.ItemType == ItemType.MeleeWeapon)!, 0, Common);
        equip.Equip(helmet, EquipLayer.Helmet);
        equip.Equip(axe, EquipLayer.MeleeWeapon);
        // Plenty of the other materials, so that coins alone decide.
        foreach (var insignia in Enumerable.Range(900000, 7))
            Give(insignia, 100);
        var price = Get<ItemService>().GetUpgradeCosts(helmet).Single(cost => cost.ProductID == ProductID.Coins).Count;
        Own(ProductID.Coins, 10 * price);
        // The upgrade is asked for only when he owns ten times its price: at a price of 50, with
        // 500 coins but not with 499.
        Assert.Equal([helmet], Asking());
        Own(ProductID.Coins, 10 * price - 1);
        Assert.Empty(Asking());

        Own(ProductID.Coins, 100_000);
        Assert.Equal([helmet], Asking());
        // A better axe in the bag comes first: no upgrade is asked for until it is worn.
        Get<InventoryService>().Add(new EquipItem(axe.Data, 3, Rare));
        Assert.Empty(Asking());
        Click("ui/equip_best");
        Assert.Equal([helmet], Asking());

        static IEnumerable<BaseItem?> Asking() => Page.GetBelow<ItemThumbnailController>(inactiveToo: false)
            .Where(tile => tile.Object is Widget<ItemThumbnailController, ItemNode> { Look.CanRise.ActiveInScene: true }).Select(tile => tile.Item);
    }

    [Theory]
    [InlineData(0)]
    [InlineData(10)]
    public void A_rarer_piece_is_better_than_another_of_its_kind_and_Epic_than_any_Rare_one_in_its_place(int level)
    {
        Choose(1, level);
        var adviser = Get<GearAdviser>();
        var equip = Get<EquipService>();
        var designs = Get<GameDesignDatabase>().EquipItems.Values.Where(design => design.RarityMin == Common).ToList();
        // Puts the same Rare piece into each place that its kind has, so that an Epic one has to
        // beat it wherever it goes.
        foreach (var worn in designs)
        {
            foreach (var layer in EquipService.GetCompatibleSlots(worn.ItemType))
            {
                equip.Unequip(layer);
                equip.Equip(new EquipItem(worn, level, Rare), layer);
            }

            // A copy of what he wears is no improvement, while the same piece one rarity higher
            // is.
            Assert.False(adviser.IsImprovement(new EquipItem(worn, level, Rare)));
            Assert.True(adviser.IsImprovement(new EquipItem(worn, level, Epic)), $"{worn.Title} Epic");
            foreach (var epic in designs.Where(design => design.ItemType == worn.ItemType))
            {
                var item = new EquipItem(epic, level, Epic);
                // The strength with the Epic piece divided by the present one. It has to exceed
                // 1.005, so 1000 must become more than 1005, even if the Epic design is another
                // one of the kind.
                var gain = adviser.MeasureWith(item, adviser.GetReplaced(item)).Strength / adviser.Now.Strength;
                Assert.True(gain > 1.005, $"Epic {epic.Title} instead of Rare {worn.Title}: {gain}");
            }
        }
    }

    [Theory]
    [InlineData(0, Common)]
    [InlineData(5, Uncommon)]
    [InlineData(14, Rare)]
    [InlineData(25, Epic)]
    public void A_gilded_chest_holds_better_than_all_that_the_player_has_of_its_kind_worn_or_not(int level, ItemRarity rarity)
    {
        Choose(1, level);
        var dice = new Random(level);
        // Fills the bag with each common design at a random level from 0 to the given one. Those
        // whose number divides by three are Common, the rest have the rarity of the case, so the
        // best piece of a kind may lie in the bag or be worn.
        foreach (var design in Get<GameDesignDatabase>().EquipItems.Values.Where(design => design.RarityMin == Common))
            Get<InventoryService>().Add(new EquipItem(design, dice.Next(level + 1), design.ID % 3 == 0 ? Common : rarity));
        // The first piece of each kind is picked into a list before any is worn, because wearing
        // changes the bag.
        Bag.GroupBy(item => item.Data.ItemType).Select(kind => kind.First()).ToList().ForEach(Screen<InventoryItemDetailController>().Wear);
        List<ProductStack> found = [];
        // The contents of sixty chests pile up in one list, since what a chest holds is a matter
        // of chance.
        for (var i = 0; i < 60; i++)
            Get<ProductService>().GenerateProductContent(new ProductStack(GildedChest, 1), found, Common, Common);
        var pieces = found.ConvertAll(stack => (EquipItem)Get<ItemService>().CreateItem(stack.ProductID, 1, stack.Level, stack.Rarity)!);
        Assert.All(pieces, piece => Assert.True(Get<GearAdviser>().IsBest(piece), $"{piece.Title} {piece.Rarity} {piece.Level}"));
    }

    /// <summary>
    /// Unequip tells the place that the worn piece had; the item goes there, the numbers are read,
    /// and the old piece returns. The caller finds the hero dressed as before.
    /// </summary>
    private static (int Melee, int Ranged, int Health) Exchange(EquipItem worn, EquipItem item)
    {
        var equip = Get<EquipService>();
        var layer = equip.Unequip(worn);
        equip.Equip(item, layer);
        var then = Numbers;
        equip.Unequip(layer);
        equip.Equip(worn, layer);
        return then;
    }

    /// <summary>
    /// Both loops go on until the service reports the wanted state, so neither needs to know how
    /// many calls that takes. A hero who is already above the level keeps it.
    /// </summary>
    private static void Choose(int hero, int level)
    {
        var heroes = Get<HeroService>();
        while (heroes.IsHeroLocked(hero))
            heroes.Unlock(hero);
        while (heroes.GetHeroLevel(hero) < level)
            heroes.Upgrade(hero);
        heroes.SelectHero(hero);
    }
}
