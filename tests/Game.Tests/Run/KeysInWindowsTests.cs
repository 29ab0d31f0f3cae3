/*
 * Walks through the screens of a run, once wide and once upright, and wherever a window has the
 * focus gathers the controls that arrows cannot reach from the hovered one.
 */
using Playing;

namespace Game.Tests.Run;

public sealed class KeysInWindowsTests : RealOuting
{
    [Theory]
    [InlineData(1280, 720)]
    [InlineData(720, 1280)]
    public void Arrows_lead_to_whatever_a_click_reaches_in_every_window_of_a_run(int width, int height)
    {
        Begin(new Outing(3));
        Quendal.Engine.Screen.Size = new Vector2(width, height);
        Host.Press(Key.F1);
        List<string> unreached = [];
        new ScreenWalk(Wait) { Seen = Look }.WalkOnce();
        // Fails after the whole walk, so the message lists them all.
        Assert.True(unreached.Count == 0, string.Join("\n", unreached));

        void Look(string name, string language)
        {
            if (Focused is not null && CanvasInput.Hovered is { } start)
                unreached.AddRange(ArrowWalk.Unreached(start).Select(control => $"{name}: {control.Object.Path}"));
        }
    }
}
