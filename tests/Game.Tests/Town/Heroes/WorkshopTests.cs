/*
 * Plays the workshop by clicks and keys: fusing, forging, brewing, cooking and dismantling, with
 * the coins and items that each takes and gives. RealWorkshop holds the shared steps, where Enter
 * opens a bench from the crafting menu, Pick lays an item from the shelf on it and Part finds a
 * view in the focused window. WorkshopTests begins with a beginner of level 4, gives him what a
 * test needs and compares counts before and after, often across a Kill to see that the result was
 * kept. FullWorkshopTests uses a full bag to test long shelves, their scrolling and the cursor.
 */
using Playing;
using Quendal.Abilities;
using Quendal.Core;
using Quendal.Data;
using Quendal.Meta;
using Quendal.UI;
using static Quendal.Data.ItemRarity;
using ScrollBar = Quendal.Content.ScrollBar;

namespace Game.Tests.Town;

public sealed class WorkshopTests() : RealWorkshop(Past.Beginner with { Level = 4, Coins = 20_000 })
{
    private const int Axe = 1001001;
    private const int Mace = 1001003;
    private const int Bow = 1001006;
    private const int SetMace = 1001013;
    private const int MeleeInsignia = 900005;
    private const int RangedInsignia = 900006;
    private const int Hide = 900121;
    private const int Herb = 900131;
    private const int Keepsake = 900500;
    private const int RedPotion = 910001;

    [Fact]
    public void Three_items_are_fused_once_and_a_kill_keeps_the_new_one()
    {
        // Three common maces of levels 3, 3 and 8 become one uncommon mace of the highest level
        // among them.
        Give(Mace, 2, level: 3);
        Give(Mace, 1, level: 8);
        Open(MainMenuWindows.CraftingMenu);
        Assert.Equal(ShowState.ExcalationMark, BadgeOf("ui/fuse"));

        Click("ui/fuse");
        Pick(Mace);
        // The product is read from the bench before anything is made; Single also proves that only
        // one is announced.
        var announced = Part<WorkbenchView>()._productsController.Object.GetBelow<ItemThumbnailController>(inactiveToo: false).Single();
        Assert.Equal((8, Uncommon), (announced.Level.Value, announced.Rarity.Value));
        DoubleClick("ui/create");
        Assert.Equal(MainMenuWindows.Rewards, Focused);
        // The kill comes while the rewards are still open, so the mace must be in the bag before
        // the player accepts it.
        Kill();

        // Only the id is in the filter, so a used mace that was left behind would make Single
        // fail.
        Assert.True(Assert.Single(Bag, item => item.ID == Mace) is { Rarity: Uncommon, Level: 8 });
        Open(MainMenuWindows.CraftingMenu);
        Assert.Equal(ShowState.None, BadgeOf("ui/fuse"));
    }

    [Theory]
    [InlineData(ItemType.MeleeWeapon, 9)]
    [InlineData(ItemType.Ring, 9)]
    public void Fusing_gives_the_level_that_it_announces_also_when_better_is_worn(ItemType type, int level)
    {
        var designs = Get<GameDesignDatabase>().EquipItems.Values.Where(design => design.ItemType == type && design.RarityMin == Common).Take(2).ToList();
        var equip = Get<EquipService>();
        var places = EquipService.GetCompatibleSlots(type);
        // The places are emptied first, so that only what the test puts on counts as worn.
        places.ToList().ForEach(place => equip.Unequip(place));
        equip.Equip(new EquipItem(designs[0], level, Rare), places[0]);
        var used = new EquipItem(designs[1], 2, Uncommon);
        if (places.Count > 1)
            equip.Equip(used, places[1]);
        // Three pieces are needed. A weapon has one place and gets all three in the bag; a ring
        // has two, so one ring is worn and two are given.
        Give(designs[1].ID, 4 - places.Count, Uncommon, level: 1);
        Enter("ui/fuse");
        Pick(designs[1].ID);
        var announced = Part<WorkbenchView>()._productsController.Object.GetBelow<ItemThumbnailController>(inactiveToo: false).Single().Level.Value;
        Click("ui/create");
        // The new piece may lie in the bag or be worn in place of the one that was used, so both
        // are searched.
        var made = Bag.Concat(equip.Slots.Values.OfType<EquipItem>()).Single(item => item.ID == designs[1].ID && item.Rarity == Rare);
        // The level is that of the better piece worn, 9, though the used ones have 1 and 2. What
        // was spent on a used worn ring passes to the new one; for the weapon nothing was spent.
        Assert.Equal((level, level, places.Count > 1 ? used.Spent : 0), (announced, made.Level, made.Spent));
    }

    [Fact]
    public void A_potion_needs_the_profession_and_all_its_materials()
    {
        Give(Herb, 4);
        Give(Hide, 2);
        Enter("ui/alchemy");
        Click("items/red_potion");
        var coins = Count(ProductID.Coins);
        Click("ui/create");
        Assert.True(Shows("You need the perk Alchemy."));
        // Without the profession the refused click takes neither herbs nor coins.
        Assert.Equal((0, 4, coins), (Count(RedPotion), Count(Herb), Count(ProductID.Coins)));

        Click("ui/unlock");
        Click("ui/no");
        Assert.Equal(coins, Count(ProductID.Coins));
        Click("ui/unlock");
        Click("ui/yes");
        // The profession costs 150, and level 0 is its first rank. The "no" before it must have
        // cost nothing.
        Assert.Equal((0, coins - 150), (Get<PlayerPerksService>().GetPerkByID(22)!.CurrentLevel.Value, Count(ProductID.Coins)));
        DoubleClick("ui/create");
        Accept();
        Wait(0.4f);

        // The next batch is laid out by itself, with the smaller need of the first rank.
        Assert.True(Shows("1/2"));
        Click("ui/create");
        Assert.True(Shows("Missing: Cellar Moss."));
        Kill();
        // One potion took three herbs, one hide and 60 coins. The second try lacked material and
        // took nothing, and the kill shows that this is also what was stored.
        Assert.Equal((1, 1, 1, coins - 150 - 60), (Count(RedPotion), Count(Herb), Count(Hide), Count(ProductID.Coins)));
    }

    [Fact]
    public void A_double_click_makes_one_potion_though_there_is_material_for_more()
    {
        // Enough for many potions, so only the handling of the second click can keep the count at
        // one.
        Give(Herb, 40);
        Give(Hide, 40);
        Enter("ui/alchemy");
        Click("ui/unlock");
        Click("ui/yes");
        Click("items/red_potion");
        DoubleClick("ui/create");
        Assert.Equal(1, Count(RedPotion));
    }

    /// <summary>With the coins of a single run.</summary>
    [Theory]
    [InlineData("ui/craft_items", "items/plain_key", ProductID.KeyChestCommon)]
    [InlineData("ui/alchemy", "items/red_potion", RedPotion)]
    [InlineData("ui/cooking", "items/broth", 910101)]
    public void Each_trade_has_a_recipe_for_a_beginner_whom_his_first_quests_have_paid(string bench, string recipe, int product)
    {
        foreach (var quest in (int[])[503, 1002, 1003])
            Get<DungeonQuestSystem>().GetQuest(quest)!.Rewards!.GenerateDrop().ForEach(Get<InventoryService>().Grant);
        // Set after the quest rewards, so that whatever coins those bring, 250 must pay for both
        // the trade and the first product.
        Own(ProductID.Coins, 250);
        Enter(bench);
        Click("ui/unlock");
        Click("ui/yes");
        Click(recipe);
        DoubleClick("ui/create");
        Assert.Equal(MainMenuWindows.Rewards, Focused);
        Kill();
        Assert.Equal(1, Count(product));
    }

    [Fact]
    public void A_dish_can_be_eaten_as_soon_as_it_is_made()
    {
        const int broth = 910101, warm = 211;
        foreach (var material in Get<GameDesignDatabase>().MaterialItems.Keys)
            Give(material, 20);
        Enter("ui/cooking");
        Click("ui/unlock");
        Click("ui/yes");
        Click("items/broth");
        DoubleClick("ui/create");
        Accept();
        Click("ui/consume");
        // The dish is eaten straight from the rewards window: none is left in the bag and its
        // booster runs.
        Assert.Equal((0, true), (Count(broth), Get<BoosterService>().IsActiveBooster(warm)));
    }

    [Fact]
    public void A_set_piece_is_forged_from_its_precursor()
    {
        Give(Mace, 1, Epic);
        foreach (var material in Get<GameDesignDatabase>().MaterialItems.Values.Where(item => item.ItemType == ItemType.CraftMaterial))
            Give(material.ID, 20);
        Open(MainMenuWindows.CraftingMenu);
        Assert.Equal(ShowState.ExcalationMark, BadgeOf("ui/craft_items"));

        Click("ui/craft_items");
        Click("ui/unlock");
        Click("ui/yes");
        // The list must hold exactly these two, in this order; the set piece is offered here with
        // its precursor in the bag.
        Assert.Equal([ProductID.KeyChestCommon, SetMace], Screen<CraftItemCraftingController>().Recipes.Value.Select(recipe => recipe.ID));
        Pick(SetMace);
        Click(Manager.FocusedWindow!.Object.GetBelow<Quendal.Content.HoverTip>(inactiveToo: false).Single(static tip => tip.Text == "shop/details"));
        Assert.True(Shows("Item set: 0/4") && Screen<InventoryItemDetailController>() is { Item.ID: SetMace, ViewOnly: true });
        Back();
        // Looking at the details must not clear the bench: the mace laid there by Pick is still on
        // it after Back.
        Assert.True(Get<CraftItemCraftingSystem>().WorkbenchContains(Bag.Single(item => item.ID == Mace), out _));
        var coins = Count(ProductID.Coins);
        DoubleClick("ui/create");
        Kill();

        // Both ids are in the filter, so one single hit proves that the mace was used up and that
        // the double click forged only once.
        Assert.True(Assert.Single(Bag, item => item.ID is Mace or SetMace) is { ID: SetMace, Rarity: Set, Level: 4 });
        Assert.Equal(coins - 7000, Count(ProductID.Coins));
    }

    [Fact]
    public void The_forge_takes_a_spare_or_what_the_player_chooses_and_asks_before_it_uses_up_what_is_worn()
    {
        var worn = (EquipItem)Get<ItemService>().CreateItem(Mace, 1, 3, Epic)!;
        Get<GearAdviser>().Wear(worn);
        Give(Mace, 1, Epic, level: 12);
        Give(Mace, 1, Epic, level: 7);
        Give(Mace, 1, Rare, level: 1);
        foreach (var material in Get<GameDesignDatabase>().MaterialItems.Values.Where(item => item.ItemType == ItemType.CraftMaterial))
            Give(material.ID, 20);
        Enter("ui/craft_items");
        Click("ui/unlock");
        Click("ui/yes");
        Pick(SetMace);
        // By itself the bench takes the lowest epic spare. The worn one has level 3 and would be
        // lower still, but is left alone.
        Assert.Equal([7], OnBench());
        Choose(1, Rare);
        // A rare mace is no precursor for the set piece, so choosing it changes nothing.
        Assert.Equal([7], OnBench());
        Choose(12, Epic);
        Assert.Equal([12], OnBench());
        Choose(3, Epic);
        // What is worn goes on the bench only when the player chooses it himself.
        Assert.Equal([3], OnBench());

        Click("ui/create");
        Assert.True(Shows("This uses up what your hero wears: Bell Mace."));
        Click("ui/back");
        // Going back from the question leaves the mace on the hero; only "ui/use_up" goes through
        // with it.
        Assert.True(worn.IsEquiped.Value);
        Click("ui/create");
        Click("ui/use_up");
        Kill();
        // The set piece takes the place of the mace that was used up, so the hero does not stand
        // there without a weapon.
        Assert.Equal(SetMace, Get<EquipService>().Slots[EquipLayer.MeleeWeapon]!.ID);
        Assert.Equal([1, 7, 12], Bag.Where(item => item.ID == Mace).Select(item => item.Level).Order());
    }

    [Fact]
    public void Of_equal_pieces_the_least_upgraded_are_fused_or_those_that_the_player_chooses()
    {
        foreach (var level in (int[])[5, 4, 3, 2, 1])
            Give(Mace, 1, Rare, level);
        Enter("ui/fuse");
        Choose(5, Rare);
        // The chosen 5 is kept and the two free slots are filled with the least upgraded, 1 and 2.
        Assert.Equal([1, 2, 5], OnBench());
        Choose(4, Rare);
        Choose(3, Rare);
        // Further choices push out the pieces that were filled in, not those that the player
        // chose.
        Assert.Equal([3, 4, 5], OnBench());
    }

    [Fact]
    public void An_item_taken_off_through_the_products_gives_nothing()
    {
        Give(Mace, 1, Rare);
        Give(Bow, 1);
        Enter("ui/dismantle");
        Pick(Mace);
        Pick(Bow);
        // The tiles are collected before the first click, so the indexes below mean the products
        // of both items.
        var products = Part<WorkbenchView>()._productsController.Object.GetBelow<ItemThumbnailController>(inactiveToo: false).ToList();

        // The third product has no slot behind it.
        Click(products[2]);
        // The first product belongs to the mace and takes it off the bench. Only the bow is then
        // taken apart, which gives one RangedInsignia.
        Click(products[0]);
        DoubleClick("ui/take_apart");
        Kill();

        Assert.Equal((1, 0, 0, 1), (Count(Mace), Count(MeleeInsignia), Count(Bow), Count(RangedInsignia)));
    }

    [Fact]
    public void One_press_fetches_all_that_is_less_rare_than_what_the_hero_wears()
    {
        // ToList makes a copy to loop over, since removing from the list itself would disturb the
        // loop.
        Bag.ToList().ForEach(Get<InventoryService>().Remove);
        foreach (var (id, layer) in new[] { (Mace, EquipLayer.MeleeWeapon), (Bow, EquipLayer.RangedWeapon) })
            Get<EquipService>().Equip((EquipItem)Get<ItemService>().CreateItem(id, 1, 0, layer == EquipLayer.MeleeWeapon ? Rare : Common)!, layer);
        Give(Axe, 3);
        Give(Mace, 2, Uncommon);
        Give(Mace, 1, Rare);
        Give(Bow, 1);
        Enter("ui/dismantle");
        Click("ui/add_weak");
        Assert.Empty(Hands.ButtonsFor("ui/add_weak"));
        Click("ui/take_apart");
        Accept();
        // Axes and uncommon maces are less rare than the worn rare mace and go. A piece as rare as
        // the worn one stays, as the rare mace and the common bow show.
        Assert.Equal([(Mace, Rare), (Bow, Common)], Bag.Select(item => (item.ID, item.Rarity)));
    }

    [Fact]
    public void Whoever_wears_better_fetches_treasures_with_one_press_but_not_together_with_anything_else()
    {
        Bag.ToList().ForEach(Get<InventoryService>().Remove);
        Get<EquipService>().Equip((EquipItem)Get<ItemService>().CreateItem(Mace, 1, 0, Legendary)!, EquipLayer.MeleeWeapon);
        Give(Mace, 2, Epic);
        Give(Mace, 1, Rare);
        Give(Mace, 1, Legendary);
        Enter("ui/dismantle");
        Click("ui/add_weak");
        // The button is gone although two epic maces still lie in the bag: the rare one was
        // fetched first and treasures do not join it.
        Assert.Empty(Hands.ButtonsFor("ui/add_weak"));
        Click("ui/take_apart");
        Accept();
        Click("ui/add_weak");
        Click("ui/take_apart");
        // Now only the epic maces are fetched, and for them the player is asked. The button that
        // confirms has the same key as the one before, so the same click is repeated.
        Assert.True(Shows("Take apart for good: Bell Mace?"));
        Click("ui/take_apart");
        Accept();
        Assert.Equal([Legendary], Bag.Select(item => item.Rarity));
    }

    [Fact]
    public void Fusing_calls_nobody_who_lacks_the_keepsake_for_it()
    {
        Bag.ToList().ForEach(Get<InventoryService>().Remove);
        Give(Mace, 2, Epic);
        Open(MainMenuWindows.CraftingMenu);
        Assert.Equal(ShowState.None, BadgeOf("ui/fuse"));
        // Two epic maces and one keepsake are enough to fuse; without it the badge stays off.
        Give(Keepsake, 1);
        Assert.Equal(ShowState.ExcalationMark, BadgeOf("ui/fuse"));
    }

    [Fact]
    public void By_keys_dismantling_begins_on_the_worst_piece_and_takes_no_treasure_without_a_question()
    {
        // The items that he has from the start are made legendary, so that the common bow is
        // surely the worst piece.
        Bag.ForEach(item => item.Rarity = Legendary);
        Give(Axe, 1, Rare);
        Give(Mace, 1, Epic);
        Give(Bow, 1);
        Enter("ui/dismantle");
        Host.Press(Key.F1);
        Wait(1);
        Assert.Equal(Bow, CanvasInput.Hovered!.Object.GetAbove<ItemThumbnailController>()!.Item!.ID);

        Pick(Mace);
        Click("ui/take_apart");
        Assert.True(Shows("Take apart for good: Bell Mace?"));
        Host.Press(Key.F1);
        Wait(1);
        Host.Press(Key.Enter);
        Wait(0.3f);
        // Enter on the place where the cursor lands in the question declines it: the bench is back
        // and the mace is still there.
        Assert.Equal((MainMenuWindows.DismantleItems, 1), (Focused, Count(Mace)));

        // The first click asks again, the second one answers yes.
        Click("ui/take_apart");
        Click("ui/take_apart");
        Assert.Equal((MainMenuWindows.Rewards, 0), (Focused, Count(Mace)));
    }

    [Theory]
    [InlineData("ui/fuse", null)]
    [InlineData("ui/alchemy", "ui/unlock")]
    public void By_keys_one_press_chooses_and_the_next_one_makes_again_and_again(string bench, string? trade)
    {
        // Enough for at least two rounds at either bench, since making is repeated below.
        Give(Axe, 9);
        Give(Herb, 40);
        Give(Hide, 40);
        Enter(bench);
        if (trade is not null)
        {
            Click(trade);
            Click("ui/yes");
        }

        Host.Press(Key.F1);
        Wait(1);
        // The first press chooses what lies under the cursor, the second makes it.
        Assert.Equal(2, PressesUntil(MainMenuWindows.Rewards));
        // The rewards lie on top, so the element at index 1 is the bench beneath them, and Enter
        // has to lead back there.
        PressesUntil(Focused == MainMenuWindows.Rewards ? Manager.OpenedWindows.ElementAt(1).ID : "");
        // One press is enough if the next batch is already laid out, otherwise one more is needed
        // to choose it.
        Assert.InRange(PressesUntil(MainMenuWindows.Rewards), 1, 2);

        // Counts the presses of Enter until the window has the focus: 0 if it has it already, and
        // a failure when five have not led there.
        int PressesUntil(string window)
        {
            var presses = 0;
            for (; Focused != window; presses++)
            {
                Assert.True(presses < 5, $"{Focused} does not lead to {window}");
                Host.Press(Key.Enter);
                Wait(1);
            }

            return presses;
        }
    }

    [Fact]
    public void Back_clears_the_bench_first_and_no_item_keeps_a_mark()
    {
        Give(Bow, 1, Rare);
        Give(Axe, 3);
        Give(Mace, 2, Epic);
        Give(Keepsake, 1);
        Enter("ui/fuse");
        // What can be fused comes first, the rarer before the common. The fourth axe is one that
        // he had before, and the single bow is not among the first six.
        Assert.Equal([Mace, Mace, Axe, Axe, Axe, Axe], Screen<FuseItemCraftingController>().Equipment.Value.Take(6).Select(item => item.ID));
        Pick(Mace);
        // One pick is enough, since the bench adds the second mace and the keepsake by itself.
        Assert.True(Screen<FuseItemCraftingController>().CanCreate.Value);

        Back();
        // The first Back only empties the bench and stays in the window. With an empty bench the
        // next one leaves, as is checked further down.
        Assert.Equal((MainMenuWindows.FuseItems, 0), (Focused, Marked().Count()));
        Pick(Axe);
        Click("ui/cancel");
        Assert.Empty(Marked());
        Back();
        Assert.Equal(MainMenuWindows.CraftingMenu, Focused);

        Click("ui/fuse");
        Pick(Mace);
        // Here the bench is still full when the place is left, so nothing has cleared the marks by
        // a click.
        VisitAgain();
        Assert.Empty(Marked());

        // Worn items and materials can lie on the bench too, so the bag alone would not show a
        // mark left on them.
        static IEnumerable<BaseItem> Marked() => Bag.Concat<BaseItem>(Get<InventoryService>().Materials.Value)
            .Concat(Get<EquipService>().Slots.Values.OfType<BaseItem>())
            .Where(item => item.PlacedInWorkbench.Value || item.InvalidForWorkbench.Value);
    }

    [Fact]
    public void Without_the_coins_nothing_is_taken_and_the_way_to_more_opens()
    {
        Give(Herb, 8);
        Give(Hide, 4);
        Enter("ui/alchemy");
        Click("ui/unlock");
        Click("ui/yes");
        // Gives a negative amount when he has more, so that 59 remain: with 19,850 coins it is
        // -19,791. The potion costs 60.
        Give(ProductID.Coins, 59 - Count(ProductID.Coins));
        Click("items/red_potion");
        Click("ui/create");
        Assert.Equal((Windows.GetMoreCoins, 0, 8, 59), (Focused, Count(RedPotion), Count(Herb), Count(ProductID.Coins)));
    }

    [Fact]
    public void Whoever_has_clicked_so_far_makes_what_lies_ready_with_Enter()
    {
        Give(Herb, 8);
        Give(Hide, 4);
        Enter("ui/alchemy");
        Click("ui/unlock");
        Click("ui/yes");
        Click("items/red_potion");
        // The pointer is moved into the corner, so that Enter cannot simply press what lies under
        // it.
        Devices.MousePosition = new Vector2(4, 4);
        Wait(1);
        Host.Press(Key.Enter);
        Wait(1);
        Assert.Equal(1, Count(RedPotion));
    }

    [Fact]
    public void A_slot_tells_what_it_asks_for_and_the_recipe_stays_behind_it()
    {
        Give(Mace, 1, Rare);
        Enter("ui/fuse");
        Pick(Mace);
        // Only one such mace exists, so the last slot is empty and shows an example of what
        // belongs there.
        Click(Part<WorkbenchView>()._slotsController.Object.GetBelow<WorkbenchSlotController>(inactiveToo: false).Last());

        Assert.Equal(MainMenuWindows.ItemDetail, Focused);
        Assert.True(Screen<InventoryItemDetailController>() is { Item: { ID: Mace, Rarity: Rare }, ViewOnly: true });
        // The example is no item of his, so it can be looked at but not put on.
        Assert.Empty(Hands.ButtonsFor("ui/equip"));
        Back();
        // The three slots must still be there after Back; a cleared recipe would have none.
        Assert.Equal((MainMenuWindows.FuseItems, 3), (Focused, Get<FuseItemCraftingSystem>().WorkbenchSlots.Value.Count));
    }

    /// <summary>The levels of the pieces on the workbench.</summary>
    private static IEnumerable<int> OnBench() => Part<WorkbenchView>()._slotsController.Object.GetBelow<WorkbenchSlotController>(inactiveToo: false)
        .Select(slot => slot.Content.Value).OfType<EquipItem>().Select(item => item.Level).Order();

    /// <summary>Clicks the mace of that level and rarity on the shelf.</summary>
    private void Choose(int level, ItemRarity rarity) => Click(Manager.FocusedWindow!.Object.GetBelow<ItemThumbnailController>(inactiveToo: false)
        .First(tile => tile.Item is { ID: Mace } item && (item.Level, item.Rarity) == (level, rarity) && tile.Object.GetAbove<WorkbenchView>() is null));

    // Hidden badges are searched as well, since otherwise the state None could not be read from a
    // badge that is not shown.
    private static ShowState BadgeOf(string card) =>
        Hands.ButtonsFor(card).First().Object.GetBelow<CraftSystemsBadgeController>(inactiveToo: true).Single().State.Value;
}

public sealed class FullWorkshopTests() : RealWorkshop(Past.Hoarder)
{
    [Fact]
    public void A_shelf_of_six_hundred_has_few_tiles_and_shows_the_right_items_wherever_it_is_scrolled()
    {
        Enter("ui/dismantle");
        var items = Screen<DismantleItemCraftingController>().Equipment.Value;
        var shelf = Part<ShelfView>();
        var scroller = shelf.Object.GetAbove<Scroller>()!;
        Assert.True(items.Count >= 600);

        // Position 1 is the top of the shelf and 0 the bottom, so the first item goes with 1, the
        // last with 0 and the middle one with 0.5.
        foreach (var (position, index) in new[] { (0.5f, items.Count / 2), (0, items.Count - 1), (1, 0) })
        {
            scroller.VerticalPosition = position;
            Wait(0.1f);
            Click(shelf.GetItemController(index)!);
            // Compared by reference: tiles are few and reused, and one that still held another
            // item would lay the wrong one on the bench.
            Assert.Same(items[index], Get<DismantleItemCraftingSystem>().WorkbenchSlots.Value[^1].Content.Value);
        }

        // Hidden tiles are counted too, so a tile for each of the 600 items cannot pass by being
        // switched off.
        Assert.InRange(shelf.Object.GetBelow<ItemThumbnailController>(inactiveToo: true).Count(), 1, 60);
    }

    [Fact]
    public void By_keys_an_item_is_explained_once_the_player_has_chosen_it_himself()
    {
        Host.Press(Key.F1);
        Enter("ui/dismantle");
        Host.Press(Key.F1);
        Wait(2);
        // True both when no card exists yet and when it exists but is hidden.
        Assert.False(World.ByName("Item card") is { Active: true });
        Host.Press(Key.RightArrow);
        Wait(1);
        Assert.True(World.ByName("Item card")!.Active);
    }

    [Fact]
    public void The_bar_beside_a_shelf_is_pressed_and_drawn()
    {
        Enter("ui/dismantle");
        var scroller = Part<ShelfView>().Object.GetAbove<Scroller>()!;
        var bar = (Node)World.All<ScrollBar>().Find(one => one.List.Scroller == scroller)!.Object;
        var (button, corners) = (Devices.Find("<Mouse>/leftButton")!, bar.Corners);
        Hold(0.75f);
        // Three quarters down the bar is a quarter of the way up, since the position counts from
        // the bottom.
        Assert.Equal(0.25f, scroller.VerticalPosition, 0.05f);
        // The button is still down from the first call, so this is a drag and not a second press.
        Hold(0.25f);
        Assert.Equal(0.75f, scroller.VerticalPosition, 0.05f);
        button.IsPressed = false;

        // Down runs from 0 at the upper end of the bar to 1 at the lower. The height comes from
        // the line between two corners, while X stays in the middle of the bar.
        void Hold(float down)
        {
            Devices.MousePosition = Vector2.Lerp(corners.UpperRight, corners.LowerLeft, down) with { X = corners.Center.X };
            Wait(0.1f);
            button.IsPressed = true;
            Wait(0.2f);
        }
    }

    [Theory]
    [InlineData("<Gamepad>/rightTrigger", 0)]
    [InlineData("<Gamepad>/leftStick", -1)]
    public void Whoever_scrolls_the_shelf_by_pad_finds_the_cursor_on_it(string control, float down)
    {
        Enter("ui/dismantle");
        Host.Press(Key.F1);
        Wait(1);
        var shelf = Part<ShelfView>().Object;
        var device = Devices.Find(control)!;
        (device.Value, device.Stick) = (1 + down, new Vector2(0, down));
        Wait(3);
        (device.Value, device.Stick) = (0, default);
        Wait(0.4f);
        Assert.True(shelf.GetAbove<Scroller>()!.VerticalPosition < 0.95f);
        // The rows have moved away under the cursor, which still has to be on a tile of this shelf
        // and not somewhere else.
        Assert.Same(shelf, CanvasInput.Hovered!.Object.GetAbove<ShelfView>()?.Object);
    }
}

/// <summary>The ways through the workshop, by clicks.</summary>
public abstract class RealWorkshop : RealTown
{
    private protected RealWorkshop(Past past) : base(past)
    {
    }

    /// <summary>
    /// The inventory's own list and not a copy, so a test that removes from the bag has to copy it
    /// first.
    /// </summary>
    private protected static List<EquipItem> Bag => Get<InventoryService>().Equipments.Value;

    /// <summary>
    /// Looks only at visible objects in the focused window and fails if there is none, so the bench
    /// must be open before it is asked.
    /// </summary>
    private protected static T Part<T>() where T : class => Manager.FocusedWindow!.Object.GetBelow<T>(inactiveToo: false).First();

    /// <summary>
    /// Goes through the crafting menu and so works from wherever that menu can be opened.
    /// </summary>
    private protected void Enter(string bench)
    {
        Open(MainMenuWindows.CraftingMenu);
        Click(bench);
    }

    /// <summary>Clicks the item's first tile on the shelf.</summary>
    private protected void Pick(int id) =>
        Click(Manager.FocusedWindow!.Object.GetBelow<ItemThumbnailController>(inactiveToo: false)
            .First(tile => tile.Item?.ID == id && tile.Object.GetAbove<WorkbenchView>() is null));
}
