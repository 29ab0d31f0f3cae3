using Quendal.Core;
using Quendal.UI;

namespace Quendal.Content;

/// <summary>The prompt before a locked chest, and the game that opens it.</summary>
internal static class LockWindows
{
    private const float ButtonWidth = 230;

    /// <summary>Real seconds for which the button rests after a miss, so that hammering is slower than looking.</summary>
    private const float Breath = 0.9f;

    public static Node Prompt()
    {
        var view = new OpenLockpickingView { _onShown = () => Foreground.Play(Sounds.ChestLocked) };
        var frame = Kit.Strip(Kit.Medal(Icons.Lock, Tones.Gold, Sizes.StripMedal), "ui/chest_locked", "ui/chest_locked_text",
            Kit.Button("ui/lockpicking", Tones.Main, view.UI_Click, 480, Sizes.LargeButton, Icons.Key).At(Anchor.Right));
        return Parts.Window(Windows.OpenLockpicking, frame, new OpenLockpickingController(), view);
    }

    public static Node Game()
    {
        var pin = Kit.Icon(Icons.Pin, 76).At(Anchor.Center, 0, 30);
        var field = Kit.Paint(Kit.Layer(Shapes.Glow, "#9df27a90", -40), Kit.Layer(Shapes.Box(10), Tones.Experience));
        var slider = new Slider { Handle = pin, Interactable = false, Navigation = Navigation.None };
        var bar = Kit.Bar(Tones.Gold, 904 - ButtonWidth - 24, 64).Holding(Kit.Box(field, pin).With(slider).Over(new Margins(24, 6)));
        var sweep = new UserInteractionView { _slider = slider, _field = field };
        Node[] ticks = [.. Enumerable.Range(0, LockpickingController.PartsOfALock).Select(_ => Tick())];
        Node[] locks = [.. ticks.Select(tick => Kit.Box(Kit.Icon(Icons.Lock, 58), tick).Sized(64, 64))];
        var now = Kit.Button("ui/now", Tones.Main, null, ButtonWidth, Sizes.LargeButton);
        var isResting = false;
        // the marked button keeps the cursor also while it rests: a further Enter must not close the window
        now.With(new PressTrigger { Pressed = Press }, new MainButton());
        var frame = Kit.Strip(Kit.Medal(Icons.Key, Tones.Gold, Sizes.StripMedal), "ui/lockpicking", "ui/lockpicking_text",
            bar.At(Anchor.Left, 0, -8),
            now.At(Anchor.Right));
        frame.Title.Node.Sized(450, 58);
        frame.Get<ClickArea>()!.Enabled = true; // a press that misses the button must not lead the hero away
        frame.ClosedBeside(frame.CloseButton!);
        frame.Panel.Holding(Kit.Row(6, locks).At(Anchor.TopRight, -84, -18));
        var view = new LockpickingView { _parts = locks, _finishedParts = ticks, _onInteracted = Answer };
        return Parts.Window(Windows.Lockpicking, frame, new LockpickingController(), new UserInteractionController(), view, sweep);

        void Press()
        {
            if (!isResting)
                sweep.UI_InteractClick();
        }

        void Answer(bool isHit, int open)
        {
            Foreground.Play(!isHit ? Sounds.ChestLocked : open < ticks.Length ? Sounds.LockTick : Sounds.LockOpen);
            if (!isHit)
            {
                Motions.Shake(bar, Breath / 2);
                Gesture.Play(now, nameof(Breath), Breath, share => (isResting, now.Control.Tone) = (share < 1, share < 1 ? Tones.Neutral : Tones.Main));
                return;
            }

            Motions.Swell(field, 1.15f);
            Motions.Stamp(ticks[open - 1]);
        }
    }

    /// <summary>Covers the padlock of a part that is open.</summary>
    private static Node Tick() => Kit.Paint(Kit.Layer(Shapes.Pill, Tones.Edge)).Sized(68, 68).Holding(Kit.Icon(Icons.Tick, 54));
}
