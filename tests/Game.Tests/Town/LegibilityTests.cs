/*
 * Runs the screen walk at three window sizes, from wide to narrow, and tests the legibility check
 * itself on single texts with a known fault or none.
 */
using Playing;
using Quendal.Content;

namespace Game.Tests.Town;

/// <summary>The walk through all screens that the tour makes, here with the longest numbers that a player can have.</summary>
public sealed class LegibilityTests() : RealTown(Past.Hoarder with { Items = 40 })
{
    [Theory]
    [InlineData(1280, 720)]
    [InlineData(720, 1280)]
    [InlineData(400, 640)]
    public void Every_text_of_the_town_can_be_read_in_every_language(int width, int height)
    {
        Quendal.Engine.Screen.Size = new Vector2(width, height);
        // Turns waiting time into steps of 0.1 seconds: 2 seconds become 20 steps.
        new ScreenWalk(seconds => Host.Step((int)(seconds / 0.1f), 0.1f)).Walk();
    }

    [Theory]
    [InlineData("ui/no_such_text", 400, "Raw key")]
    [InlineData("Level {value}", 400, "Raw key")]
    [InlineData("12 480 000", 120, "Wrapped number")]
    [InlineData("12 480 000", 400, null)]
    public void The_check_finds_what_a_player_would_stumble_over(string text, float width, string? fault)
    {
        World.Add(SceneParts.Screens(new Node { Components = { Kit.Text(text) } }.Sized(width, 300)));
        Host.Step();
        // Compares just the beginning of the message with the expected fault. Without a finding
        // the slice is skipped and null equals null; two findings make SingleOrDefault throw.
        Assert.Equal(fault, Legibility.Faults().SingleOrDefault()?[..fault!.Length]);
    }
}
