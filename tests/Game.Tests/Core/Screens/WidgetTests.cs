/*
 * Checks small widgets that pair a controller holding the value with a view showing it: counter,
 * countdown, message, selectable, locked button and translated text. Tests change the controller
 * or click the view, then compare what is displayed. Timed cases count host steps of 0.02 seconds,
 * and Open puts a controller and its view on one node.
 */
using System.Globalization;
using Quendal.Core;

namespace Game.Tests.Core;

public class WidgetTests
{
    [Fact]
    public void A_counter_rolls_when_asked_and_jumps_otherwise()
    {
        using var host = new TestHost();
        var (counter, text) = (new IntValueController(), Kit.Text());
        Open(host, counter, new IntValueView { _value = text });

        (counter.UseTransition, counter.Value.Value) = (true, 20);
        // Tuple assignment stores from left to right, so UseTransition is already true when the
        // new Value is announced. 25 steps are half a second, half of the roll from 0 to 20.
        host.Step(25);
        Assert.Equal("10", text.Text);
        host.Step(30);
        Assert.Equal("20", text.Text);

        (counter.UseTransition, counter.Value.Value) = (true, 10);
        host.Step(1);
        // One step covers 0.02 of the roll from 20 to 10, which gives 19.8; the fraction is cut
        // off, not rounded.
        Assert.Equal("19", text.Text);
        // UseTransition counts for one change only. It is not set again here, so the roll under
        // way is dropped and 30 appears without a step.
        counter.Value.Value = 30;
        Assert.Equal("30", text.Text);

        counter.Object.Active = false; // as in a closed window
        (counter.UseTransition, counter.Value.Value) = (true, 40);
        // The value must be there at once even though a transition was asked for, because no step
        // comes between the change and the check.
        Assert.Equal("40", text.Text);
    }

    [Fact]
    public void A_countdown_shows_its_share_and_number()
    {
        using var host = new TestHost();
        var before = CultureInfo.CurrentCulture;
        // The expected "2.50" needs a culture with a decimal point.
        CultureInfo.CurrentCulture = new CultureInfo("en-GB");
        var (timer, text, fill) = (new TimerController { _maxTime = 10, _roundToInt = true }, Kit.Text(), new Image());
        Open(host, timer, new TimerView { _text = text, _fillImage = fill });

        timer.RemainingTime.Value = 2.5f;
        // The fill is taken from the unrounded time, 2.5 / 10 = 0.25, while the text shows a whole
        // number.
        Assert.Equal(("2", 0.25f), (text.Text, fill.Fill));
        timer.RoundToInt.Value = false;
        // With a maximum of 0 the share must be 0 and not the infinity that 2.5 / 0 would give.
        timer.MaxTime.Value = 0;
        Assert.Equal(("2.50", 0f), (text.Text, fill.Fill));
        CultureInfo.CurrentCulture = before;
    }

    [Fact]
    public void A_message_goes_away_by_itself_even_while_the_game_is_paused()
    {
        using var host = new TestHost();
        var (text, fade) = (Kit.Text(), new FadeGroup());
        var view = new InfoMessageView { _text = text, _canvasGroup = fade };
        var messages = new InfoMessageController { _view = view };
        Stage.Open(host, [new Node { Components = { messages, view, fade }, Children = { new Node { Active = false, Children = { text } } } }]);
        Clock.Scale = 0;

        messages.ShowMessage("Saved");
        host.Step(50);
        Assert.Equal(("Saved", true), (text.Text, view.IsShowed));
        Assert.Equal(1, fade.Opacity, 0.001f);
        // Showing the same text again restarts its time. After 75 more steps the first call is 2.5
        // seconds old and the message still stands; 30 steps later the second call is 2.1 seconds
        // old and it is gone.
        messages.ShowMessage("Saved");
        host.Step(75);
        Assert.True(view.IsShowed);
        host.Step(30);
        Assert.False(view.IsShowed);

        messages.ShowMessage("Again");
        // A null message hides the view at once, with no step needed.
        messages.ShowMessage(null);
        Assert.False(view.IsShowed);
    }

    [Fact]
    public void A_selectable_may_refuse_and_follows_its_list_entry()
    {
        using var host = new TestHost();
        var entry = new ListItemController();
        var element = new SelectableController { _listItemController = entry, ID = 4 };
        Sprite off = NewSprite(), on = NewSprite();
        var image = new Image();
        var view = new SelectableView { _targetImage = image, _notSelectedSprite = off, _selectedSprite = on };
        Open(host, element, view, entry, image);
        List<(int, bool)> heard = [];
        element.SelectedCommand = (id, state) => heard.Add((id, state));

        // A change that comes from the list entry alters the picture but does not reach
        // SelectedCommand, so heard later holds only the click.
        entry.Selected.Value = true;
        Assert.Same(on, image.Sprite);
        element.SelectionValidator = (_, _) => false;
        // The validator refuses, so the click changes neither picture nor entry and is not
        // reported. With a null validator the next click goes through.
        view.UI_Clicked();
        Assert.Same(on, image.Sprite);
        element.SelectionValidator = null;
        view.UI_Clicked();
        Assert.False(entry.Selected.Value);
        Assert.Equal([(4, false)], heard);

        static Sprite NewSprite() => new("", 1, 1, _ => { });
    }

    [Fact]
    public void A_locked_button_can_say_why()
    {
        using var host = new TestHost();
        List<string> heard = [];
        var button = Kit.Button(() => heard.Add("bought"), 0, 0, new DisabledButtonClick { OnDisabledButtonClick = () => heard.Add("locked") });
        Stage.Open(host, [button]);
        host.Click(button);
        button.Get<Button>()!.Interactable = false;
        host.Click(button);
        Assert.Equal(["bought", "locked"], heard);
    }

    [Fact]
    public void A_text_follows_the_language_with_its_parameters()
    {
        using var host = new TestHost();
        var text = new LocalizeText
        {
            _locID = "left",
            _params = [new() { ID = "what", Value = "items/coins" }, new() { ID = "count", Value = "12", Translate = false }],
        };
        var label = Kit.Text();
        Stage.Open(host, [new Node { Components = { label, text } }]);
        // With no language loaded, the label shows the ID.
        Assert.Equal("left", label.Text);

        Localization.AddLanguage("en", new() { ["left"] = "{count} {what} left", ["items/coins"] = "coins" });
        Localization.AddLanguage("cs", new() { ["left"] = "Zbývá {count} {what}", ["items/coins"] = "mincí" });
        Localization.SetLanguage("en");
        Assert.Equal("12 coins left", label.Text);
        text.SetParam("count", "5");
        Localization.SetLanguage("cs");
        Assert.Equal("Zbývá 5 mincí", label.Text);
    }

    private static void Open(TestHost host, params Component[] components) =>
        Stage.Open(host, [new Node { Components = { components }, Children = { Kit.Content() } }]);
}
