/*
 * Checks canvas layout and input by what a player would see: rectangles, corners, values and
 * answers to clicks. Each test opens a TestHost first, takes a screen from SampleScreens, hands it
 * to World on a canvas and only then changes or clicks it. The nodes that come back as out
 * parameters are part of that same screen, so a change to them shows in its layout.
 */
namespace Engine.Tests;

public class ScreenTests
{
    [Fact]
    public void A_counter_grows_with_its_number_and_stays_in_its_corner()
    {
        using var host = new TestHost();
        var counter = SampleScreens.CoinCounter(out var count);
        World.Add(Kit.Canvas(counter));
        var before = counter.Rect.Width;

        count.Text = "52 340";

        Assert.True(counter.Rect.Width > before + 60);
        // The added width has to go to the left, for the upper right corner stays 32 from both
        // edges.
        Assert.Equal(Screen.Size - new Vector2(32), counter.Corners.UpperRight);
        Assert.Equal(80, counter.Rect.Height);
    }

    [Fact]
    public void A_window_is_as_high_as_its_rows_and_its_controls_answer()
    {
        using var host = new TestHost();
        var closed = 0;
        var screen = SampleScreens.Settings(out var sound, out var hints, out var fade, () => closed++);
        World.Add(Kit.Canvas(screen));
        var window = (Node)screen.Children[0];
        var heights = window.Children.Sum(child => ((Node)child).Rect.Height);
        // Four rows have three gaps of 20 between them and a margin of 32 above and below, so 124
        // on top of their own heights.
        Assert.Equal(heights + 3 * 20 + 2 * 32, window.Rect.Height, 2);

        host.Click(hints);
        host.Drag(sound.Handle!, new Vector2(-100, 0));
        host.Click((Node)window.Children[^1]);
        Assert.False(hints.IsOn);
        Assert.False(hints.Mark!.Active);
        Assert.Equal(0.75f, sound.Value, 2);
        Assert.Equal(1, closed);

        // The same button is clicked again, but with input off the count has to stay at 1.
        fade.TakesInput = false;
        host.Click((Node)window.Children[^1]);
        Assert.Equal(1, closed);
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void A_list_filled_and_scrolled_to_the_top_in_one_call_shows_its_first_entry(bool isShown)
    {
        using var host = new TestHost();
        var screen = SampleScreens.Quests(out var list, out var scroller);
        World.Add(Kit.Canvas(screen));
        screen.Active = isShown;
        host.Step();
        for (var i = 0; i < 20; i++)
            list.Children.Add(SampleScreens.Quest($"Defeat {i} creatures without being hit"));

        scroller.VerticalPosition = 0;
        // No step lies between filling and reading, so the layout has to be up to date when asked
        // for, also while the screen is hidden.
        var last = (Node)list.Children[^1];
        Assert.Equal(scroller.Viewport.Corners.LowerLeft.Y, last.Corners.LowerLeft.Y, 2);

        scroller.VerticalPosition = 1;
        var first = (Node)list.Children[0];
        Assert.Equal(scroller.Viewport.Corners.UpperLeft, first.Corners.UpperLeft);
        screen.Active = true;
        host.Step(10);
        Assert.Equal(1, scroller.VerticalPosition, 3);
    }
}
