namespace Engine.Tests;

public sealed class HostTests : IDisposable
{
    private readonly TestHost host = new();
    private readonly List<string> told = [];

    public HostTests()
    {
        Scenes.Define("Menu", 1, () => [new SceneObject { Components = { new Listener(told) } }]);
        host.Load("Menu");
        host.Step();
    }

    public void Dispose() => host.Dispose();

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void Closing_the_window_tells_all_three_and_then_tears_the_scene_down(bool focused)
    {
        host.Focus(focused);
        told.Clear();

        host.CloseWindow();
        host.Step(2);

        Assert.Equal(["focused False", "paused True", "quitting", "destroyed"], told);
        Assert.Equal((true, 0), (Host.HasEnded, Host.ExitCode));
    }

    [Fact]
    public void No_scene_begins_in_the_frame_in_which_the_program_ends()
    {
        Scenes.Load("Menu");
        host.CloseWindow();

        Assert.Null(World.First<Listener>());
    }

    [Fact]
    public void Minimising_takes_the_focus_first_and_gives_it_back_last()
    {
        host.Pause(true);
        host.Step(2);
        host.Pause(false);

        Assert.Equal(["focused False", "paused True", "paused False", "focused True"], told);
    }

    [Fact]
    public void A_machine_that_slept_was_away_as_if_minimised()
    {
        host.Sleep(TimeSpan.FromSeconds(29));
        Assert.Empty(told);

        host.Sleep(TimeSpan.FromHours(9));
        host.Step(2);

        Assert.Equal(["focused False", "paused True", "paused False", "focused True"], told);
    }

    [Fact]
    public void A_start_that_cannot_go_on_stops_without_saving()
    {
        host.ExpectError("The sheet does not read");
        var frame = Frame.Number;

        Host.Fail("The sheet does not read");
        host.Step(3);

        Assert.Equal((frame, 1, "The sheet does not read"), (Frame.Number, Host.ExitCode, Host.Failure));
        Assert.Empty(told);
    }

    [Fact]
    public void Only_web_pages_are_opened()
    {
        foreach (var address in new[] { "https://example.org/a?b=c", "file:///etc/passwd", "notes.txt", "", null })
            Host.OpenLink(address);

        Assert.Equal(["https://example.org/a?b=c"], host.Links);
    }

    private sealed class Listener(List<string> told) : Component
    {
        protected override void WhenFocused(bool focused) => told.Add($"focused {focused}");

        protected override void WhenPaused(bool paused) => told.Add($"paused {paused}");

        protected override void WhenQuitting() => told.Add("quitting");

        protected override void WhenDestroyed() => told.Add("destroyed");
    }
}
