/*
 * Follows a list from its data to the entries on screen. ListController holds the items, the
 * selection and the filter, and ListView creates or reuses an entry for each item. Open wires the
 * two together with a command that writes the item's text into its entry, so it must run before
 * items are set. Tests then change the controller and compare the text returned by Shown, where
 * brackets mark the selected entry.
 */
using Quendal.Core;

namespace Game.Tests.Core;

public class ListTests
{
    private readonly ListController _list = new();
    private Node _entries = null!;

    [Fact]
    public void Entries_are_filled_selected_and_filtered()
    {
        using var host = new TestHost();
        Open(host);
        List<int> tapped = [];
        _list.OnItemSelectedCommand = tapped.Add;
        _list.Items.Value = new[] { "sword", "bow", "axe" };
        host.Step();
        // Setting the items selects the first one by itself, without running the command for taps.
        Assert.Equal("[sword] bow axe", Shown());

        host.Click(Entry(1));
        host.Click(Entry(1));
        Assert.Equal("sword [bow] axe", Shown());
        // A second tap on the selected entry still runs the command, though the selection does not
        // change.
        Assert.Equal([1, 1], tapped);

        // Hiding the selected entry leaves the selection as it is: bow has its brackets again when
        // the filter lets everything through.
        _list.ApplyFilter(item => item.Index != 1);
        Assert.Equal("sword axe", Shown());
        _list.ApplyFilter(_ => true);
        Assert.Equal("sword [bow] axe", Shown());
    }

    [Fact]
    public void An_element_taken_out_of_the_pool_remembers_nothing()
    {
        using var host = new TestHost();
        Open(host);
        _list.Items.Value = new[] { "sword", "bow", "axe" };
        _list.SelectedIndex.Value = 2;
        // Leaves one entry selected and two hidden, the state that must not cling to them when
        // they are reused.
        _list.ApplyFilter(item => item.Index < 1);
        var made = _entries.Children.ToList();

        // Cleared silently, so nothing is refreshed yet; the next assignment of items already
        // works without the filter.
        _list.FilterFunc.SetValueSilently(null);
        _list.Items.Value = new[] { "sword" };
        _list.SelectedIndex.Value = 0;
        _list.Items.Value = new[] { "dagger", "staff", "whip" };

        Assert.Equal("[dagger] staff whip", Shown());
        // The same three objects in the same order show that the entries were taken from the pool
        // and not made anew.
        Assert.Equal([made[0], made[1], made[2]], _entries.Children);
    }

    [Fact]
    public void A_long_list_grows_one_by_one_and_is_completed_after_hiding()
    {
        using var host = new TestHost();
        var view = Open(host, interval: 0.1f);
        // With the game's clock scaled to 0 the list must still grow, so its interval cannot
        // depend on scaled time.
        Clock.Scale = 0;
        _list.Items.Value = new[] { "a", "b", "c", "d", "e" };
        // The first entry comes at once and only the following ones wait 0.1 seconds each.
        Assert.Equal("[a]", Shown());
        host.Step(6);
        Assert.Equal("[a] b", Shown());

        // Hides the view in the middle of growing. The entries still missing have to appear after
        // Show.
        view.Hide();
        host.Step(10);
        view.Show();
        host.Step(30);
        Assert.Equal("[a] b c d e", Shown());
    }

    [Fact]
    public void A_list_changed_in_place_has_to_be_announced()
    {
        using var host = new TestHost();
        var view = Open(host);
        List<string> items = ["a"];
        _list.Items.Value = items;
        items.Add("b");
        // Assigning the same list instance again counts as no change, even though it has gained an
        // entry, so the view is told only by NotifyChange.
        _list.Items.Value = items;
        Assert.Equal("[a]", Shown());
        _list.Items.NotifyChange();
        Assert.Equal("[a] b", Shown());
    }

    private ListView Open(TestHost host, float interval = 0)
    {
        _entries = new Node { Anchor = Anchor.Fill, Components = { new ColumnLayout() } };
        var view = new ListView { _listItem = new Template<ListItemController>("Entry", NewEntry), _itemsParent = _entries, _instantiateInterval = interval };
        // Runs for each entry that is set up and finds its text by the item's index, so the index
        // must match the position in Items.
        _list.ListItemInitializeCommand = item => item.Object.GetBelow<Label>().Single().Text = (string)_list.Items.Value![item.Index]!;
        Stage.Open(host, [new Node { Size = new Vector2(800), Components = { _list, view }, Children = { Kit.Content(_entries) } }]);
        return view;
    }

    private static Node NewEntry()
    {
        // Created ahead of the node because the button's click has to refer to this same view.
        var view = new ListItemView();
        return new Node
        {
            Components =
            {
                new ListItemController(), view, new LayoutSize { MinWidth = 400, MinHeight = 60 }, new ClickArea(), new Button { Clicked = view.UI_Click },
            },
            Children = { Kit.Text() },
        };
    }

    /// <summary>
    /// Counts every child, including those hidden by a filter, so it matches the position in Shown
    /// only while all are active.
    /// </summary>
    private Node Entry(int index) => (Node)_entries.Children[index];

    /// <summary>
    /// Inactive entries are left out, which covers those the filter has hidden.
    /// </summary>
    private string Shown() => string.Join(' ', _entries.Children.Where(entry => entry.Active).Select(entry =>
    {
        var text = entry.GetBelow<Label>().Single().Text;
        return entry.Get<ListItemController>()!.Selected.Value ? $"[{text}]" : text;
    }));
}
