/*
 * Plays the altar window through its real controller and view and checks prices, sales, input and
 * which cards an altar remembers. Visit fills the bag, lays out three known cards, sets the
 * callback that counts sales in _sold and opens the window; tests then choose through Choose or by
 * real key and pad presses. Card and View look into the window's view, so it must exist before
 * they are used. Where two altars matter, they are told apart by key objects or by regions that
 * are moved to the hero and away.
 */
using Playing;
using Quendal.Abilities;
using Quendal.Content;
using Quendal.Core;
using Quendal.Data;
using Quendal.Meta;
using Quendal.UI;

namespace Game.Tests.Run;

/// <summary>What altars ask for their power-ups, and who may come back to them.</summary>
public sealed class AltarTests : RealRun
{
    // of 60, 100 and 160 skulls
    private static readonly PowerUpID Cheap = new(1000, 0), Dearer = new(2003, 0), Rare = new(3000, 0);

    /// <summary>
    /// Plain objects are enough as keys: SetPowerups files cards under one, and ReturnTo brings
    /// back the cards of the one it is given.
    /// </summary>
    private readonly object _altar = new(), _other = new();
    /// <summary>
    /// Starts at 0 in each test, since xUnit makes a new instance of the class for each.
    /// </summary>
    private int _sold;

    /// <summary>
    /// Unread hints would otherwise come up over the altar. The lesson test clears this again
    /// because it wants one.
    /// </summary>
    public AltarTests() => Past.ReadAllHints(Get<HintService>());

    private static AltarController Altar => Screen<AltarController>(Windows.AttributeAltar);

    private static AltarView View => World.All<AltarView>().Single(view => view._controller == Altar);

    private static DungeonInventory Bag => Get<DungeonInventory>();

    private static PowerUpID[] Owned => [.. Get<PowerUpModule>().ActivePowerUps.Select(powerUp => powerUp.PowerUpID)];

    private static CurseModule Curses => Get<CurseModule>();

    [Fact]
    public void The_last_card_costs_murk_and_the_others_skulls_while_there_are_enough()
    {
        // 150 skulls pay for the card of 60 or the one of 100, but not for both.
        Visit(skulls: 150);
        var offer = Altar.Powerups.Value;
        Assert.True(Price(offer[0]) < Price(offer[2]));
        // Gives true, true, false: 60 and 100 are within 150, and the third card is ruled out by
        // its place as well as by its 160.
        Assert.Equal(offer.Select((card, i) => i < 2 && Price(card) <= 150), Enumerable.Range(0, 3).Select(i => Card(i).ShowCoins.Value));
        Assert.All(Enumerable.Range(0, 3), i => Assert.NotEqual(Card(i).ShowCoins.Value, Card(i).ShowCurse.Value));

        Choose(0);
        // 150 less 60 leaves 90 skulls, with one sale and one use of an altar counted.
        Assert.Equal((150 - Price(offer[0]), 1, 1), (Bag.CommonProductCount(ProductID.Skull), _sold, Runs.Data!.CountOfUpgradeAltarUsed));
        Assert.Contains(offer[0], Owned);
        Assert.Null(Manager.FocusedWindow);
        // The altar has closed after its sale, so another choice must not sell a second card.
        Choose(1);
        Assert.Equal(1, _sold);
    }

    /// <summary>What he reads there is all that he chooses by.</summary>
    [Theory]
    [InlineData(1280, 720)]
    [InlineData(720, 1280)]
    public void Every_card_can_be_read_in_every_language(int width, int height)
    {
        Quendal.Engine.Screen.Size = new Vector2(width, height);
        Visit(skulls: 150);
        List<string> faults = [];
        foreach (var language in Tongue.Each())
            foreach (var offer in AllCards.Chunk(3))
            {
                // Three cards are laid out at a time, the last group perhaps fewer. The wait lets
                // the view show them before they are checked.
                Altar.SetPowerups([.. offer], _altar);
                Wait(0.1f);
                // Faults are gathered and asserted at the end, so one run names them in all
                // languages.
                faults.AddRange(Legibility.Faults().Select(fault => $"{language}: {fault}"));
            }

        Assert.Empty(faults);
    }

    [Fact]
    public void Down_from_a_card_leads_to_the_other_offers_and_not_to_its_price()
    {
        Visit(skulls: 150);
        Wait(0.6f);
        Host.Press(Key.DownArrow);
        Wait(0.3f);
        Assert.NotNull(CanvasInput.Hovered!.Object.GetAbove<RerollView>());
    }

    [Theory]
    [InlineData(InputDevice.Keyboard)]
    [InlineData(InputDevice.Mouse)]
    public void The_first_Space_takes_a_card_that_costs_skulls_whatever_was_used_before(InputDevice before)
    {
        // The mouse moves in both cases; the key D afterwards makes the keyboard the last device
        // used in the other.
        MoveMouse(40);
        if (before == InputDevice.Keyboard)
            Host.Press(Key.D);
        Visit(skulls: 150);
        Host.Until(() => !KeyGuard.IsUp);
        Host.Press(Key.Space);
        // One sale without corruption shows that skulls were paid and not murk.
        Assert.Equal((1, 0), (_sold, (int)Curses.Corruption.Value));
    }

    [Fact]
    public void Who_cannot_pay_lets_murk_in_until_he_carries_every_curse_there_is()
    {
        Visit(skulls: 0);
        Assert.DoesNotContain(Enumerable.Range(0, 3), TellsSkulls);
        // Read before the choice, because the sale closes the window.
        var price = Card(2).Curse.Value;
        Choose(2);
        Assert.Equal((price, 1), ((int)Curses.Corruption.Value, _sold));

        Visit(skulls: 0);
        // With every slot opened there is no room for another curse, so the sale count must stay
        // at 1 from the first visit and the window must stay open.
        Curses.Set(nameof(CurseModule.OpenedCurseSlots), Curses.CurseSlots);
        Choose(2);
        Assert.Equal(1, _sold);
        Assert.True(Manager.IsFocusedWindow(Windows.AttributeAltar));
        Assert.True(Shows("The altar refuses. You carry enough curses."));

        static bool TellsSkulls(int card) => Card(card).Object.GetBelow<Label>(inactiveToo: false).Any(label => label.Text == $"{Card(card).Coins.Value}");
    }

    [Fact]
    public void By_pad_it_begins_on_a_card_and_takes_murk_from_a_hasty_hand_only_after_a_question()
    {
        const string press = "<Gamepad>/buttonSouth";
        // Using the pad before the altar opens makes it the device in use, so that a card is
        // hovered from the start.
        Tap(press);
        Visit(skulls: 0);
        Wait(1);
        Assert.Same(Card(0), CanvasInput.Hovered!.Object.GetAbove<PowerUpController>());
        Tap(press);
        Wait(1);
        Assert.True(Manager.IsDialogOpened);
        // The second press answers the question without buying: the altar is focused again and
        // neither corruption nor sales have changed.
        Tap(press);
        Wait(1);
        Assert.Equal((Windows.AttributeAltar, 0, 0), (Focused, (int)Curses.Corruption.Value, _sold));

        Back();
        Assert.Null(Focused);
        Visit(skulls: 0);
        Wait(1);
        Assert.Same(Card(0), CanvasInput.Hovered!.Object.GetAbove<PowerUpController>());

        // whoever has chosen a card himself knows what he does
        Host.Press(Key.RightArrow);
        Wait(0.3f);
        // Taken from the hovered card, wherever the step to the right led, and before the tap
        // closes the altar.
        var price = CanvasInput.Hovered!.Object.GetAbove<PowerUpController>()!.Curse.Value;
        Tap(press);
        Assert.Equal((price, 1), ((int)Curses.Corruption.Value, _sold));
    }

    [Fact]
    public void An_altar_keeps_its_cards_whatever_other_altar_was_visited()
    {
        Altar.SetPowerups([Cheap, Dearer, Rare], _altar);
        // Without a key the cards go to the altar visited last, as a reroll does, so they replace
        // those under _altar.
        Altar.SetPowerups([Rare, Cheap, Dearer]);
        // A copy, so that the comparison still holds the old cards if the controller changes its
        // own list.
        List<PowerUpID> rerolled = [.. Altar.Powerups.Value];
        Altar.ReturnTo(_altar);
        Assert.Equal(rerolled, Altar.Powerups.Value);

        Altar.SetPowerups([new PowerUpID(1001, 0), new PowerUpID(1002, 0)], _other);
        Altar.ReturnTo(_altar);
        Assert.Equal(rerolled, Altar.Powerups.Value);
        Altar.ReturnTo(_other);
        Assert.Equal(2, Altar.Powerups.Value.Count);
    }

    [Fact]
    public void Each_altar_sells_one_of_its_own_cards_though_another_was_visited_in_between()
    {
        List<string> sold = [];
        var (first, second) = (Put("first"), Put("second"));
        Come(first);
        List<PowerUpID> cards = [.. Altar.Powerups.Value];
        Go(first);
        Come(second);
        Assert.NotEqual(cards, Altar.Powerups.Value);
        Go(second);

        Come(first);
        Assert.Equal(cards, Altar.Powerups.Value);
        // The third card costs murk, so the test needs no skulls.
        Choose(2);
        Assert.Equal(["first"], sold);
        Go(first);
        Come(first);
        // An altar that has sold its card opens no window when the hero comes back.
        Assert.Null(Manager.FocusedWindow);
        Go(first);
        Come(second);
        Choose(2);
        Assert.Equal(["first", "second"], sold);

        SceneObject Put(string name)
        {
            var region = new AltarRegion { _altar = new() { OnUsed = () => sold.Add(name) } };
            DI.Inject(region, Workflow.Instance.DIContainer);
            // It starts far below the hero; Come moves it onto him to set off the trigger.
            var altar = new SceneObject { Position = new Vector3(0, -50, 0), Components = { new SphereCollider { IsTrigger = true, Radius = 1 }, region } };
            World.Add(altar);
            return altar;
        }

        void Come(SceneObject altar)
        {
            altar.Position = World.ByTag(Tags.Player)!.Position;
            Wait(0.5f);
        }

        void Go(SceneObject altar)
        {
            // An altar already used has opened no window, so there may be nothing to close. Moving
            // it away lets the next Come count as a new entry.
            if (Manager.FocusedWindow is not null)
                Manager.CloseFocusedWindow(tryOpenDefault: true, tryOpenClose: false);
            altar.Position = new Vector3(0, -50, 0);
            Wait(0.5f);
        }
    }

    [Fact]
    public void The_first_lesson_ends_with_the_card_it_points_at_whatever_the_hero_has()
    {
        Get<HintService>().VisitedHints.Clear();
        World.Add(new SceneObject { Components = { new AltarTutorialData { PowerupSlot = 0, PayInSkulls = true } } });
        // Four skulls are far fewer than the 60 the first card costs, yet the lesson must sell it
        // and leave the bag at 0.
        Visit(skulls: 4);
        Wait(1);
        Assert.Equal((Windows.AttributeAltar, 0f), (Focused, World.First<HintView>()!._canvasGroup.Opacity));
        Assert.Equal([Cheap, Dearer, Rare], Altar.Powerups.Value);
        Assert.Equal([true, false, false], Enumerable.Range(0, 3).Select(i => Card(i).ShowTutorialClick.Value));
        Assert.Equal([true, false, false], Enumerable.Range(0, 3).Select(i => Card(i).Object.GetBelow<Button>(inactiveToo: false).All(b => b.Interactable)));
        // Neither another card nor closing may end the lesson. Choose passes by the disabled
        // buttons, so the controller itself has to refuse.
        Choose(1);
        View.UI_CloseClick();
        Assert.True(Manager.IsFocusedWindow(Windows.AttributeAltar));
        // Two steps to the right must not lead away from the first card, so Enter still buys it.
        Array.ForEach([Key.D, Key.D, Key.Enter], key => Host.Press(key));
        Assert.Equal((1, 0), (_sold, Bag.CommonProductCount(ProductID.Skull)));
        Assert.Null(Manager.FocusedWindow);

        // what there is to know about altars is told when the lesson is over
        Host.Until(() => World.First<HintView>() is { _canvasGroup.Opacity: 1 });
        Assert.Equal("hints/altar_skulls", World.First<HintView>()!._controller.Title.Value);
    }

    [Fact]
    public void An_advert_brings_other_cards_three_times_in_a_run()
    {
        Visit(skulls: 0);
        var reroll = World.First<RerollView>()!;
        for (var left = 3; left > 0; left--)
        {
            Assert.Equal(left, reroll._rerollController.AvailableCount.Value);
            var offer = Altar.Powerups.Value;
            reroll._price.InvokePayment();
            // Waits until another list of cards has taken the place of the old one, and only then
            // reads the next count: 3, 2, 1.
            Host.Until(() => Altar.Powerups.Value != offer);
            Wait(1);
        }

        Assert.False(reroll.IsShowed);
        // With the three used up, a click on the hidden offer must leave the count at 3.
        reroll.UI_RerollClick();
        Assert.Equal(3, Get<PowerUpModule>().RerollUseCount);
    }

    [Fact]
    public void Back_closes_the_window_over_an_altar_and_then_the_altar()
    {
        Visit(skulls: 0);
        Screen<ShopOfferDetailController>().Open(ShopCatalogue.NoAds);
        Wait(0.7f);
        Back();
        Assert.Equal(Windows.AttributeAltar, Focused);
        Wait(0.7f);
        Back();
        Assert.Null(Focused);
    }

    [Fact]
    public void A_window_that_opens_again_while_it_closes_is_seen()
    {
        Visit(skulls: 0);
        Manager.Open(Windows.AttributeAltar);
        // Thirty steps of a thirtieth make one second, after which the window opened twice must be
        // fully visible.
        Host.Step(30, seconds: 1 / 30f);
        Assert.Equal(1, View.Object.GetBelow<FadeGroup>(inactiveToo: false).First().Opacity);
    }

    [Fact]
    public void Of_a_gift_the_hero_takes_one_card_and_no_more()
    {
        Get<PowerUpModule>().TriggerDrawNewPowerUp(3);
        Wait(0.5f);
        var before = Owned;
        var cards = World.First<PowerUpSelectionView>()!.Object.GetBelow<SelectableController>(inactiveToo: false).ToArray();
        Assert.Equal(3, cards.Length);
        // The same card twice and then another, with no wait between, and still only one new
        // power-up may be owned.
        cards[1].Turn();
        cards[1].Turn();
        cards[2].Turn();
        Assert.Single(Owned.Except(before));
        Wait(0.6f);
        Assert.Null(Manager.FocusedWindow);
    }

    private static IEnumerable<PowerUpID> AllCards =>
        Get<GameDesignDatabase>().AltarPowerUps.Values.SelectMany(card => card.Levels.Select((_, level) => new PowerUpID(card.ID, level)));

    private static int Price(PowerUpID powerUp) => Get<GameDesignDatabase>().AltarPowerUps[powerUp.ID].GetPriceInCoins(powerUp.Level, 0);

    private static PowerUpController Card(int index) =>
        ControllerLocator.Get<PowerUpController>(View._cardsView.GetItemController(index)!)!;

    /// <summary>
    /// Calls the selection directly, without hover, keys or buttons, so it tests what the
    /// controller allows and not what can be clicked.
    /// </summary>
    private static void Choose(int index) => View._cards.OnItemSelect(index);

    private void Visit(int skulls)
    {
        // Adds to what the bag holds, so a second Visit in one test does not reset the skulls.
        Bag.Put(ProductID.Skull, skulls, ItemRarity.Common, ignoreAnalytics: true);
        // Cards and callback are set before the window opens, so it opens with them in place.
        Altar.SetPowerups([Cheap, Dearer, Rare], _altar);
        Altar.SetBuyCallback(() => _sold++);
        Manager.Open(Windows.AttributeAltar);
        Wait(0.5f);
    }
}
