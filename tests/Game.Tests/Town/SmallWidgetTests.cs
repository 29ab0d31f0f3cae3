/*
 * Puts small UI helpers together by hand and tries them on the world page of the running town.
 * Drop hangs a finished node into that page and lets it live for two frames before the test looks
 * at it. From then on the tests press a button or key, or change a value, and read the outcome
 * from a toast or a colour. The question about reminders needs no Drop, as it is a window of the
 * town.
 */
using Quendal.Content;
using Quendal.Core;
using Quendal.Data;
using Quendal.Online;
using Quendal.UI;

namespace Game.Tests.Town;

/// <summary>The small helpers that any screen may drop in, each put onto the real world page.</summary>
public sealed class SmallWidgetTests : RealTown
{
    [Theory]
    [InlineData("ui/yes", true)]
    [InlineData("ui/no", false)]
    [InlineData(null, false)]
    public void The_question_about_reminders_is_answered_once_however_it_is_left(string? button, bool subscribes)
    {
        List<bool> answers = [];
        // A list and not a flag, so that a second answer would show. Leaving with Back has to
        // count as a no.
        Screen<SubscribeNotificationsController>().OnClosedWithSubscribeResult = answers.Add;
        Open(MainMenuWindows.SubscribeNotifications);
        if (button is null)
            Back();
        else
            Click(button);
        Assert.Equal([subscribes], answers);
        Assert.Null(Focused);
    }

    [Theory]
    [InlineData(true, "Your purchases are back.")]
    [InlineData(false, "There was nothing to restore.")]
    public void A_store_that_can_restore_says_how_it_went(bool works, string toast)
    {
        var store = new StoreIAPController(new RestoringStore(works));
        store.Initialize([]);
        // The store is registered before the section is built, so that a lookup made during
        // building already finds it.
        Workflow.Instance.DIContainer.Set<BaseIAPController>(store);
        Drop((Node)ShopSections.Restore.Content.Build());
        Click("shop/restore_purchase");
        Assert.True(Shows(toast));
    }

    [Fact]
    public void A_key_presses_a_button_only_while_that_can_be_pressed()
    {
        // The text key and the value together read "Left: 7", so that toast is the proof that the
        // press reached the button.
        var message = new InfoMessage { Message = "shop/left", Properties = { ["{value}"] = "7" } };
        var key = InputActions.FromJson(
            """{"Maps":[{"Name":"M","Scope":"Interface","Actions":[{"Name":"A","Kind":"Button","Bindings":["<Keyboard>/q"]}]}]}""")["M"];
        key.Enabled = true;
        var button = Drop(Kit.Button("ui/yes", Tones.Main, message.ShowMessage).With(message, new ButtonInputControl { _clickAction = key["A"] }));
        button.Interactable = false;
        Host.Press(Key.Q);
        Assert.False(Shows("Left: 7"));
        // Nothing but Interactable differs between the two presses of the same key.
        button.Interactable = true;
        Host.Press(Key.Q);
        Assert.True(Shows("Left: 7"));
    }

    [Fact]
    public void An_entry_takes_the_colours_of_being_selected_also_while_hidden()
    {
        var (entry, words) = (new ListItemController(), Kit.Words("", Fonts.Text));
        // The two schemes differ only in their second colour, which is the one the label is
        // expected to take: Faint at first, Gain once selected.
        var colours = new ListItemSelectedDecorator
        {
            _texts = [words.Label],
            _unselectedColorScheme = new(Color.Clear, Tones.Faint),
            _selectedColorScheme = new(Color.Clear, Tones.Gain),
        };
        Drop(Parts.Part("Entry", [entry, colours], words));
        Assert.Equal(Tones.Faint, words.Label.Color);
        // The entry is not shown again before the check, so the colour must change at the moment
        // of selection and not at the next showing.
        colours.Hide();
        entry.Selected.Value = true;
        Assert.Equal(Tones.Gain, words.Label.Color);
    }

    [Fact]
    public void A_plain_price_button_has_one_colour_when_free_one_when_it_costs_and_one_when_that_is_too_much()
    {
        // The one button is shared by the view and the colour scheme, and the ground shows which
        // scheme is in force.
        var (button, price, ground) = (new ExtendedButton(), new PaymentPriceController(), new Image());
        var colours = new ButtonColorSchemeController
        {
            _button = button,
            _normal = new(Tones.Gain, Color.White),
            _free = new(Tones.Gems, Color.White),
            _disabled = new(Tones.Faint, Color.White),
        };
        var view = new PaymentPriceView { _payButton = button, _payButtonColorScheme = colours };
        Drop(Parts.Part("Price", [price, view], Kit.Box().With(ground, button, colours)));
        price.SetPayment(PaymentType.Free);
        Assert.Equal(Tones.Gems, ground.Color);
        // The price is one coin above the purse, say 501 with 500 held. The coin given afterwards
        // makes both equal, which is enough to pay. The price is not set again, so the colours
        // must follow the purse by themselves.
        price.SetProductPayment(new ProductStack(ProductID.Coins, Count(ProductID.Coins) + 1));
        Assert.Equal(Tones.Faint, ground.Color);
        Give(ProductID.Coins, 1);
        Assert.Equal(Tones.Gain, ground.Color);
    }

    /// <summary>
    /// Hands back the node it was given, so that a test can build, place and keep it in one
    /// expression.
    /// </summary>
    private T Drop<T>(T node) where T : Node
    {
        node.At(Anchor.Center).Translated().AttachTo(World.First<WorldPageView>()!.Object, Keep.Local);
        Host.Step(2);
        return node;
    }

    /// <summary>
    /// Answers within the call: Restore passes the given result straight to its callback, so the
    /// toast can be checked right after the press. Delivered and Failed are never raised and
    /// therefore keep no subscribers.
    /// </summary>
    private sealed class RestoringStore(bool works) : IRestoringStore
    {
        public event Action<bool>? Started;

        public event Action<StoreProduct> Delivered { add { } remove { } }

        public event Action<StoreProduct, StoreFailure> Failed { add { } remove { } }

        public void Start(IEnumerable<StoreProduct> products) => Started?.Invoke(true);

        public StoreProduct? Find(string id) => null;

        public void Buy(StoreProduct product) { }

        public void Complete(StoreProduct product) { }

        public void Restore(Action<bool> done) => done(works);
    }
}
