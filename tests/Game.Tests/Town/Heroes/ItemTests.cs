/*
 * Plays the hero page of the town as a player would: a piece is put into the bag, its window is
 * opened with Look, buttons are clicked by their text keys, and the outcome is read from services
 * and labels. Many tests call Kill before their last assertions, so those check what was kept and
 * not just what was on screen. Give changes a count by a difference, which is why amounts are
 * often written as a target minus Count. Levels are stored from zero but shown from one. Deeds,
 * InWindow and Spent condense the open window and the item's prices into values that can be
 * compared.
 */
using Playing;
using Quendal.Abilities;
using Quendal.Core;
using Quendal.Data;
using Quendal.Meta;
using Quendal.UI;
using static Quendal.Data.ItemRarity;

namespace Game.Tests.Town;

public sealed class ItemTests() : RealHeroPage(Past.Beginner with { Coins = 20_000 })
{
    private const int WickRing = 1005001;
    private const int EmberRing = 1005002;
    private const int SaltRing = 1005003;

    // The order here fixes the order of the words in Deeds, so expected strings such as
    // "take_apart equip upgrade" must follow it.
    private static readonly string[] AllDeeds = ["ui/take_apart", "ui/equip", "ui/unequip", "ui/upgrade", "ui/fuse", "ui/consume"];

    // Looks for the buttons anew at each read and cuts the "ui/" prefix. With no deed on offer it
    // gives an empty string.
    private static string Deeds => string.Join(' ', AllDeeds.Where(deed => Hands.ButtonsFor(deed).Any()).Select(deed => deed["ui/".Length..]));

    [Fact]
    public void A_double_click_pays_each_level_at_its_own_price_and_a_kill_keeps_both()
    {
        var axe = Find(Axe, Rare, level: 9);
        // Priced before the clicks, for the two steps from 9 to 11. Entry 0 holds the coins and
        // entry 1 the insignias, as the last assertion uses them.
        var costs = Get<ItemService>().GetUpgradeCosts(axe, 9, 11, ignoreCurrency: false);
        var coins = Count(ProductID.Coins);
        Give(MeleeInsignia, 50 - Count(MeleeInsignia));
        Look(axe);
        DoubleClick("ui/upgrade");
        // The stored level 11 is displayed as 12.
        Assert.True(Shows("Level 12/40"));
        Kill();

        // The piece is looked up again in the bag, so the level read here is the one that survived
        // Kill.
        Assert.Equal(11, Bag.Single(item => item.Rarity == Rare).Level);
        Assert.Equal((coins - costs[0].Count, 50 - costs[1].Count), (Count(ProductID.Coins), Count(MeleeInsignia)));
    }

    [Theory]
    [InlineData("<Mouse>/leftButton")]
    [InlineData("<Keyboard>/enter")]
    public void Held_down_Upgrade_goes_on_for_as_long_as_there_is_material_and_letting_go_adds_nothing(string control)
    {
        var axe = Find(Axe, Rare, level: 0);
        Give(MeleeInsignia, 50 - Count(MeleeInsignia));
        Look(axe);
        // The pointer rests on the button in both cases, so that the mouse button and Enter act on
        // the same target.
        Host.Point((Node)Hands.ButtonsFor("ui/upgrade").First().Object);
        var button = Devices.Find(control)!;
        button.IsPressed = true;
        Wait(1.5f);
        // The range leaves room for the timing of the repeats. With 50 insignias at hand the
        // material isn't meant to be the limit yet.
        Assert.InRange(axe.Level, 6, 9);
        var reached = axe.Level;
        button.IsPressed = false;
        Wait(1);
        Assert.Equal(reached, axe.Level);

        // Sets the stock to exactly 12, so that the second hold runs dry before it is released.
        Give(MeleeInsignia, 12 - Count(MeleeInsignia));
        button.IsPressed = true;
        Wait(2);
        button.IsPressed = false;
        // Ignoring currency proves that material ended the climb, not coins. The focus check below
        // makes sure that running out while holding opens no other window.
        Assert.True(axe.Level > reached && !Get<ItemService>().CanUpgrade(axe, ignoreCurrency: true));
        Assert.Equal(MainMenuWindows.ItemDetail, Focused);
    }

    [Fact]
    public void A_card_beside_the_pointer_tells_what_a_found_piece_would_change_and_goes_with_it()
    {
        var axe = Find(Axe, Rare, level: 9);
        Host.Step(2);
        var lines = ReadCard((Node)Page.GetBelow<ItemThumbnailController>(inactiveToo: false).First(tile => tile.Item == axe).Object);
        // Just the name and the damage line are compared, so further lines on the card don't
        // matter here.
        Assert.Equal(["Woodsman's Axe", "Weapon damage: 73/s"], lines.Where(text => text.StartsWith("Wood") || text.StartsWith("Weapon damage")));
        Assert.DoesNotContain(lines, text => text.Contains('(')); // neither the next level nor what a rarer one would have
        // Leaving the tile has to remove the card within two steps, not merely change its text.
        Host.Point((Node)World.ByName("ui/upgrade")!);
        Host.Step(2);
        Assert.Null(World.ByName("Item card"));
    }

    [Fact]
    public void The_window_of_a_worn_piece_leads_to_the_next_one_that_can_be_upgraded_and_past_those_without_material()
    {
        EquipItem[] rings = [Find(SaltRing, Rare, 5), Find(EmberRing, Rare, 4)];
        var axe = Find(Axe, Rare, 3);
        Array.ForEach([.. rings, axe], Wear);
        // Gives plenty of coins but no material for the worn pieces. A missing way onward can then
        // be blamed on material alone.
        foreach (var cost in Get<EquipService>().Slots.Values.OfType<EquipItem>().SelectMany(Get<ItemService>().GetUpgradeCosts))
            Own(cost.ProductID, cost.ProductID == ProductID.Coins ? 10_000 : 0);
        Look(axe);
        Assert.Empty(Hands.ButtonsFor("ui/next_piece"));
        Back();

        // Entry 1 of the costs is the material. Stocking the one for the rings makes both
        // upgradable, while the axe still lacks its own.
        Own(Get<ItemService>().GetUpgradeCosts(rings[0])[1].ProductID, 100);
        Look(axe);
        // The loop merely counts the rings; the window itself decides where "next" leads. Had it
        // stopped at the axe, or twice at one ring, the levels 6, 5 and 3 below would not come
        // out.
        foreach (var ring in rings)
        {
            Click("ui/next_piece");
            Click("ui/upgrade");
        }

        Assert.Equal((6, 5, 3), (rings[0].Level, rings[1].Level, axe.Level));
    }

    /// <summary>Whoever only presses on wears what is better, and never what is worse.</summary>
    [Theory]
    [InlineData(1, 20, "ui/equip")]
    [InlineData(20, 1, "ui/compare")]
    public void Keys_begin_on_wearing_a_better_piece_and_on_comparing_a_worse_one(int worn, int found, string begins)
    {
        Wear(Find(Axe, Rare, worn));
        Look(Find(Axe, Rare, found));
        // F1 brings in the cursor for keys, and the button it settles on is the one that a player
        // who just presses on would trigger.
        Host.Press(Key.F1);
        Wait(1);
        Assert.Equal(begins, CanvasInput.Hovered!.Object.Name);
    }

    [Fact]
    public void Whoever_has_clicked_so_far_drinks_a_potion_with_Enter()
    {
        Give(RedPotion, 2);
        Look(Get<InventoryService>().Consumables.Value.Single(item => item.ID == RedPotion));
        // Moves the mouse into a corner, away from the buttons, so Enter has to find the deed
        // without help from the pointer.
        Devices.MousePosition = new Vector2(4, 4);
        Wait(1);
        Host.Press(Key.Enter);
        Assert.Equal(1, Count(RedPotion));
    }

    [Fact]
    public void The_card_of_a_worn_ring_does_not_keep_the_cursor_from_what_lies_below_it()
    {
        Wear(Find(SaltRing, Rare, 5));
        Wear(Find(EmberRing, Rare, 4));
        // With two rings worn, the window of a third one has two comparison slots, and the second
        // is used below.
        Look(Find(WickRing, Common, 0));
        Quendal.Engine.Screen.Size = new Vector2(1280, 720);
        Wait(0.5f);
        Host.Press(Key.F1);
        var rings = World.First<InventoryItemDetailView>()!._comparationSlots;
        World.First<VirtualCursor>()!.MoveTo(rings[1].Object.GetBelow<Button>().First());
        Wait(1.2f);
        // The card must really be up at this point, or the move that follows would prove nothing.
        Assert.True(World.ByName("Item card") is { Active: true });
        var stick = Devices.Find("<Gamepad>/leftStick")!;
        // Pushes the stick down briefly and lets go, then waits for the cursor to settle. It must
        // land on a deed's button although the card is showing.
        stick.Stick = -Vector2.UnitY;
        Wait(0.3f);
        stick.Stick = default;
        Wait(0.3f);
        Assert.Contains(CanvasInput.Hovered!.Object.Name, AllDeeds);
    }

    [Fact]
    public void The_card_follows_the_bag_when_a_right_click_puts_something_else_under_the_pointer()
    {
        Find(Axe, Rare, level: 9);
        Find(Axe, Epic, level: 0);
        Host.Step(2);
        var tile = Page.GetBelow<ItemThumbnailController>(inactiveToo: false).First(tile => tile.Item is { Rarity: Epic });
        Assert.Contains(ReadCard((Node)tile.Object), text => text == "Epic");
        // The right click wears the epic axe, so the tile under the resting pointer is filled with
        // another piece.
        Tap("<Mouse>/rightButton");
        Wait(0.5f);
        var card = World.ByName("Item card")!.GetBelow<Label>(inactiveToo: false).Select(label => label.Text);
        Assert.Contains(card, text => text.Contains($"{tile.Item!.Rarity}"));
        // Guards the assertion above: if the tile still held the epic axe, an outdated card would
        // pass as well.
        Assert.NotEqual(Epic, tile.Item!.Rarity);
    }

    [Fact]
    public void Without_the_material_or_the_coins_an_upgrade_is_refused_and_nothing_is_taken()
    {
        var axe = Find(Axe, Rare, level: 9);
        var coins = Count(ProductID.Coins);
        // A negative gift takes away the whole stock.
        Give(MeleeInsignia, -Count(MeleeInsignia));
        Look(axe);
        Click("ui/upgrade");
        // LevelsPrice is indexed by the level to be reached, so going from 9 to 10 reads entry 10.
        Assert.True(Shows(Localization.Get("ui/missing_resources")) && Shows($"0/{axe.Data.LevelsPrice[10].Material.Count}"));
        Assert.Equal((9, coins), (axe.Level, Count(ProductID.Coins)));

        Back();
        Give(MeleeInsignia, 50);
        // Leaves exactly one coin. Material is now plentiful, so the refusal leads to the coin
        // window, and neither the coin nor the 50 insignias may be touched.
        Give(ProductID.Coins, 1 - coins);
        Look(axe);
        Click("ui/upgrade");
        Assert.Equal((Windows.GetMoreCoins, 9, 1, 50), (Focused, axe.Level, Count(ProductID.Coins), Count(MeleeInsignia)));
    }

    [Fact]
    public void Of_two_rings_the_weaker_one_gives_way_and_then_nothing_better_is_left()
    {
        Wear(Find(SaltRing, Rare, 5));
        Wear(Find(WickRing, Common, 0));
        // Both hands are full by now. The common ring at level 0 has to give way, not the stronger
        // one that was put on first.
        Wear(Find(EmberRing, Rare, 4));
        Assert.Equal([EmberRing, SaltRing], [Worn(EquipLayer.RingLeft)!.ID, Worn(EquipLayer.RingRight)!.ID]);
        // The adviser is asked about the bag, which now holds the replaced ring, and must not
        // suggest it again.
        Assert.DoesNotContain(Get<GearAdviser>().FindImprovements(Bag), item => item.Data.ItemType == ItemType.Ring);
    }

    [Fact]
    public void Rings_fill_both_hands_and_then_replace_the_left_one()
    {
        var salt = Find(SaltRing, Common, 0);
        Look(Find(WickRing, Common, 0));
        // The second click of the pair must not do anything further with the ring, such as filling
        // the other hand.
        DoubleClick("ui/equip");
        Dismiss();
        Assert.Null(Worn(EquipLayer.RingRight));
        Wear(Find(EmberRing, Common, 0));

        Look(salt);
        // Clicking a worn ring inside the window of the salt ring sets the two side by side, the
        // offered one first. Back then returns to the window where equipping is possible.
        Click(InWindow<ItemThumbnailController>().Single(tile => tile.Item?.ID == EmberRing));
        Assert.Equal([SaltRing, EmberRing], InWindow<ItemDetailController>().Select(side => side.Item.Value!.ID));
        Back();
        Click("ui/equip");
        Kill();
        Assert.Equal((SaltRing, EmberRing), (Worn(EquipLayer.RingLeft)!.ID, Worn(EquipLayer.RingRight)!.ID));
        // Worn pieces don't count as owned stock here: the replaced ring is back with 1, while the
        // two on the hands give 0.
        Assert.Equal((1, 0, 0), (Count(WickRing), Count(EmberRing), Count(SaltRing)));

        GoToHeroes();
        Look(Worn(EquipLayer.RingRight)!);
        DoubleClick("ui/unequip");
        // The slot must look empty right after the double click. Kill follows to check that the
        // removal was also kept.
        Assert.DoesNotContain(World.First<EquipInventoryView>()!.Object.GetBelow<ItemThumbnailView>(inactiveToo: false),
            tile => tile.IsShowed && tile._controller.Item?.ID == EmberRing);
        Kill();
        Assert.Equal((null, 1), (Worn(EquipLayer.RingRight), Count(EmberRing)));
    }

    [Fact]
    public void An_item_offers_the_deeds_that_fit_its_rarity_and_level()
    {
        (int ID, ItemRarity Rarity, int Level, string Deeds, string Note)[] cases =
        [
            (Axe, Epic, 58, "take_apart equip upgrade", "ui/upgrade_materials"),
            (Axe, Legendary, 79, "take_apart equip", "ui/max_level"),
            (Axe, Mythical, 3, "take_apart equip", "ui/nonupgradable"),
            (Axe, Epic, 59, "take_apart equip fuse", "ui/full_potential"),
        ];
        // Level 58 is the last from which an epic piece can rise, and at 59 fusing takes the place
        // of upgrading. Legendary ends at 79, and a mythical piece can't be upgraded even at level
        // 3.
        foreach (var (id, rarity, level, deeds, note) in cases)
        {
            Dismiss();
            Look(Find(id, rarity, level));
            Assert.Equal(deeds, Deeds);
            Assert.True(Shows(Localization.Get(note)), note);
            // A line with "(+" announces the gain of the next level, so it may appear just when
            // upgrading is offered.
            Assert.Equal(deeds.EndsWith("upgrade"), Lines.Exists(line => line.Contains("(+")));
        }

        // The window of the last case is still open, and that is the one that can fuse. The fusing
        // window must replace it instead of stacking on top.
        Click("ui/fuse");
        Assert.Equal([MainMenuWindows.FuseItems], Manager.OpenedWindows.Select(window => window.ID));
        Dismiss();
        Look(Worn(EquipLayer.MeleeWeapon)!);
        Assert.Equal("unequip upgrade", Deeds);
    }

    [Fact]
    public void What_the_player_does_not_own_can_only_be_looked_at()
    {
        Click(World.All<ProductCountController>().First(counter => counter._productID == ProductID.Gems));
        Assert.Equal((MainMenuWindows.ItemDetail, ""), (Focused, Deeds));
        Assert.True(Shows(Localization.Get("items/gems_description")));

        // a tile of an offer, whose screen has not thought of saying so
        var tile = Page.GetBelow<ItemThumbnailController>(inactiveToo: false).First();
        foreach (var product in (int[])[Sword, RedPotion])
        {
            Back();
            // Puts a product that the player doesn't own straight into an existing tile. The
            // window has to work out by itself that no deeds apply.
            tile.SetStack(new ProductStack(product, 1, Rare, level: 5));
            Click(tile);
            Assert.Equal((MainMenuWindows.ItemDetail, ""), (Focused, Deeds));
        }

        Back();
        Open(MainMenuWindows.Alchemy);
        Click("items/red_potion");
        Click(InWindow<WorkbenchSlotView>().First());
        Assert.Equal((MainMenuWindows.ItemDetail, ""), (Focused, Deeds));
    }

    [Fact]
    public void Lines_open_with_rarity_and_with_the_pieces_of_a_set()
    {
        Look(Find(1001006, Epic, level: 23));
        Assert.Equal(
            [
                "Your melee damage: 58/s", "Your ranged damage: 145/s", "Steady attacks: 1.5/s", "Weapon damage: 112/s (+4)", "+3% critical chance",
                "+6% damage", "+2.5% chance of a headshot", "+5% attack speed", "Creatures that a shot flies through: +1 (from Legendary)",
            ],
            Lines);
        // Differences runs parallel to Lines, entry by entry. An empty text means nothing to
        // compare, and "New" marks a property that the worn weapon lacks.
        Assert.Equal(["+6", "+102", "", "", "", "New", "New", "New", ""], Differences);

        Back();
        var mask = Find(1003012, Set, 0);
        Array.ForEach([Find(1001013, Set, 0), Find(1002012, Set, 0), mask], Wear);
        Look(mask);
        Assert.True(Shows("Item set: 3/4"));
        // With three pieces worn, just the bonus for the fourth still names its condition.
        Assert.EndsWith("(set pieces: 4)", Assert.Single(Lines, line => line.Contains("set pieces")));

        // Viewed without ownership, the worn pieces no longer count, so all three set bonuses show
        // their conditions again.
        Screen<InventoryItemDetailController>().Open(mask, viewOnly: true);
        Assert.Equal(3, Lines.Count(line => line.Contains("set pieces")));
    }

    [Theory]
    [InlineData(1001003, "Slow attacks: 1/s")] // the mace
    [InlineData(1001002, "Steady attacks: 1.7/s")]
    [InlineData(1001004, "Fast attacks: 2/s")]
    public void A_weapon_tells_its_pace(int weapon, string pace)
    {
        Look(Find(weapon, Common, 0));
        // The lines on the player's own damage come first and are skipped, which leaves the pace
        // as the weapon's leading line.
        Assert.Equal(pace, Lines.First(line => !line.StartsWith("Your")));
    }

    [Fact]
    public void What_would_be_lost_with_the_worn_piece_has_a_line_too()
    {
        Wear(Find(1001006, Rare, level: 23));
        Look(Find(1001006, Common, level: 23));
        // Losses stand at the end of the list and carry no difference of their own. Both pieces
        // share type and level, so the rarity alone accounts for them.
        Assert.Equal([("You lose: 6% damage", ""), ("You lose: 2.5% chance of a headshot", "")], Lines.Zip(Differences).TakeLast(2));
    }

    // The rows fit level / 25 + 1 in whole numbers: 24 gives 1, 25 gives 2 and 79 gives 4.
    [Theory]
    [InlineData(24, 1)]
    [InlineData(25, 2)]
    [InlineData(79, 4)]
    public void Tokens_bring_back_every_material_once(int level, int tokens)
    {
        var axe = Find(Axe, Legendary, level);
        var expected = Count(MeleeInsignia) + Spent(axe);
        // One token short of the price, so the first click must change neither the window nor the
        // level.
        Give(ProductID.RespecItemCurrency, tokens - 1);
        Look(axe);
        Click("ui/take_apart");
        var price = InWindow<PaymentPriceController>().Single();
        Click(price);
        Assert.Equal((MainMenuWindows.ItemRespec, level), (Focused, axe.Level));

        // Brings the stock to twice the price. At level 25 that is 1 + 3 = 4 tokens, of which 2
        // must remain; a second payment by the extra click below would be affordable and would
        // show up.
        Give(ProductID.RespecItemCurrency, 1 + tokens);
        Host.Click(price);
        Host.Click();
        Assert.Equal(MainMenuWindows.Rewards, Focused);
        Kill();
        Assert.Equal((expected, tokens), (Count(MeleeInsignia), Count(ProductID.RespecItemCurrency)));
        Assert.Equal(0, Bag.Single(item => item.Rarity == Legendary).Level);
    }

    [Fact]
    public void Of_a_gift_only_what_the_player_paid_himself_comes_back()
    {
        Give(Axe, 1, Rare, level: 28);
        Give(MeleeInsignia, 100);
        Give(ProductID.Coins, 100_000);
        Give(ProductID.RespecItemCurrency, 4);
        // Counted before the two upgrades, so getting back to this number means that those levels
        // were refunded and the 28 given ones were not.
        var owned = Count(MeleeInsignia);
        Look(Gift());
        Click("ui/upgrade");
        Click("ui/upgrade");
        Assert.Equal(30, Gift().Level);
        Assert.True(Count(MeleeInsignia) < owned);

        Kill();
        GoToHeroes();
        // Gift searches the bag each time, so it also finds the piece after Kill.
        Look(Gift());
        Click("ui/take_apart");
        Click(InWindow<PaymentPriceController>().Single());
        Dismiss();
        Assert.Equal((0, owned), (Gift().Level, Count(MeleeInsignia)));

        static EquipItem Gift() => Bag.Single(item => item.Rarity == Rare);
    }

    [Fact]
    public void Alike_pieces_share_a_tile_until_one_is_taken_back_and_an_upgraded_gift_has_its_own()
    {
        var paid = Find(Axe, Rare, level: 10);
        Find(Axe, Rare, level: 10);
        Assert.Equal(1, Tiles());
        // Same rarity and level as the other two, yet it came as a gift, so it must not join their
        // tile.
        Give(Axe, 1, Rare, level: 10);
        Assert.Equal(2, Tiles());

        Look(paid);
        Click("ui/take_apart");
        Click("ui/free");
        Dismiss();
        // The piece taken back drops to level 0 and leaves the shared tile, which makes three:
        // level 0, level 10 and the gift.
        Assert.Equal(3, Tiles());

        static int Tiles() => World.First<InventoryController>()!.Shown.Value.Count(item => item.Rarity == Rare);
    }

    [Fact]
    public void A_worn_weapon_gives_back_a_quarter_for_nothing_and_cannot_be_dismantled()
    {
        var axe = Find(Axe, Rare, level: 30);
        // Whole-number division, so a remainder of the quarter is lost to the player.
        var expected = Count(MeleeInsignia) + Spent(axe) / 4;
        Wear(axe);
        Look(axe);
        Click("ui/take_apart");
        // The first click only opened the window for taking back. There, a worn piece must offer
        // no button for dismantling.
        Assert.Empty(Hands.ButtonsFor("ui/take_apart"));
        DoubleClick("ui/free");
        Dismiss();
        Kill();
        Assert.Equal((0, expected), (Worn(EquipLayer.MeleeWeapon)!.Level, Count(MeleeInsignia)));
    }

    [Fact]
    public void Dismantling_gives_what_its_card_showed_even_if_the_game_dies_under_the_popup()
    {
        Look(Find(Axe, Epic, level: 30));
        // the second click must not choose anything in the window that the first one opens
        DoubleClick("ui/take_apart");
        Assert.Equal(MainMenuWindows.ItemRespec, Focused);
        // The last group of stacks is the yield of dismantling. It is read before the deed,
        // because the piece and its window are gone afterwards.
        var shown = InWindow<ProductStacksController>().Last().ProductStacks.Value;
        var expected = shown.ConvertAll(stack => Count(stack.ProductID) + stack.Count);
        Assert.NotEmpty(shown);

        DoubleClick("ui/take_apart");
        Assert.Equal(MainMenuWindows.Rewards, Focused);
        // The rewards are still on display at this moment, so they must have been credited and the
        // piece removed before the popup opened.
        Kill();
        Assert.Equal(expected, shown.Select(stack => Count(stack.ProductID)));
        Assert.DoesNotContain(Bag, item => item.Rarity == Epic);
    }

    // Searches active objects below the focused window alone, so matching tiles on the page behind
    // it don't interfere. A window must be open.
    private static IEnumerable<T> InWindow<T>() where T : class => Manager.FocusedWindow!.Object.GetBelow<T>(inactiveToo: false);

    // Adds up the material for levels 1 to the current one; level 2 sums entries 1 and 2. Entry 0
    // is left out, and a piece at level 0 gives 0.
    private static int Spent(EquipItem item) => Enumerable.Range(1, item.Level).Sum(level => item.Data.LevelsPrice[level].Material.Count);
}
