/*
 * Checks how the host passes window, sleep and failure events on to components, and how the
 * program ends. The constructor brings up a scene with one Listener, whose hooks append words to
 * _told; each test then triggers an event and compares the order of the words.
 */
namespace Engine.Tests;

public sealed class HostTests : IDisposable
{
    private readonly TestHost _host = new();
    private readonly List<string> _told = [];

    public HostTests()
    {
        Scenes.Define("Menu", 1, () => [new SceneObject { Components = { new Listener(_told) } }]);
        _host.Load("Menu");
        _host.Step();
    }

    public void Dispose() => _host.Dispose();

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void Closing_the_window_tells_all_three_and_then_tears_the_scene_down(bool focused)
    {
        // Losing the focus beforehand writes its own line, which is cleared. Closing must tell the
        // loss again, so both cases expect the same four entries.
        _host.Focus(focused);
        _told.Clear();

        _host.CloseWindow();
        _host.Step(2);

        Assert.Equal(["focused False", "paused True", "quitting", "destroyed"], _told);
        Assert.Equal((true, 0), (Host.HasEnded, Host.ExitCode));
    }

    [Fact]
    public void No_scene_begins_in_the_frame_in_which_the_program_ends()
    {
        Scenes.Load("Menu");
        _host.CloseWindow();

        // No step follows, so CloseWindow itself has to finish the frame: the old Listener is gone
        // and the requested scene has not put a new one in its place.
        Assert.Null(World.First<Listener>());
    }

    [Fact]
    public void Minimising_takes_the_focus_first_and_gives_it_back_last()
    {
        _host.Pause(true);
        _host.Step(2);
        _host.Pause(false);

        Assert.Equal(["focused False", "paused True", "paused False", "focused True"], _told);
    }

    [Fact]
    public void A_machine_that_slept_was_away_as_if_minimised()
    {
        // 29 seconds count as a mere delay and tell nothing; nine hours bring the full sequence of
        // a minimised window.
        _host.Sleep(TimeSpan.FromSeconds(29));
        Assert.Empty(_told);

        _host.Sleep(TimeSpan.FromHours(9));
        _host.Step(2);

        Assert.Equal(["focused False", "paused True", "paused False", "focused True"], _told);
    }

    [Fact]
    public void A_start_that_cannot_go_on_stops_without_saving()
    {
        _host.ExpectError("The sheet does not read");
        var frame = Frame.Number;

        Host.Fail("The sheet does not read");
        _host.Step(3);

        // After Fail the frame number stands still through three steps, and the Listener hears
        // neither quitting nor destroyed.
        Assert.Equal((frame, 1, "The sheet does not read"), (Frame.Number, Host.ExitCode, Host.Failure));
        Assert.Empty(_told);
    }

    [Fact]
    public void Only_web_pages_are_opened()
    {
        foreach (var address in new[] { "https://example.org/a?b=c", "file:///etc/passwd", "notes.txt", "", null })
            Host.OpenLink(address);

        Assert.Equal(["https://example.org/a?b=c"], _host.Links);
    }

    private sealed class Listener(List<string> told) : Component
    {
        protected override void WhenFocused(bool focused) => told.Add($"focused {focused}");

        protected override void WhenPaused(bool paused) => told.Add($"paused {paused}");

        protected override void WhenQuitting() => told.Add("quitting");

        protected override void WhenDestroyed() => told.Add("destroyed");
    }
}
