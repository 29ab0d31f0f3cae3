/*
 * Builds a popup around a panel and gives it two opposite motions, one for opening and one for
 * closing. Each transition plays its motion and is told through Ended when that is over, so the
 * window learns that it is open or closed. Both motions work on the same panel and the same fade,
 * which is why each stops the other as it starts.
 */
using Quendal.Core;
using Quendal.UI;

namespace Quendal.Content;

/// <summary>A popup that flies out of the place it tells about, and back into it. A press anywhere closes it.</summary>
internal static class FlyingPopup
{
    /// <param name="parts">Its controller and views.</param>
    public static Node Build(string id, Node panel, SoundClip? sound, params Component[] parts)
    {
        var fade = new FadeGroup();
        var source = new SoundSource { Output = Mixer.Main.Sound };
        // A tiny node in the middle of the window, which both transitions take as their centre.
        var middle = Kit.Box().Named("Middle").Sized(1, 1).At(Anchor.Center);
        var flyOut = FlyOut(panel, fade);
        var flyBack = FlyBack(panel, fade);
        var opening = new OpenGainCurseViewTransition { _feedbackPlayer = flyOut, _center = middle };
        var closing = new CloseGainCurseViewTransition { _feedbackPlayer = flyBack, _center = middle };
        flyOut.Ended = opening.InvokeCallback;
        flyBack.Ended = closing.InvokeCallback;

        // it may turn round in the middle of its flight
        flyOut.Effects.Add(new CallEffect { Call = flyBack.Stop });
        // Added only now, since each motion names the other and both must exist first.
        flyBack.Effects.Add(new CallEffect { Call = flyOut.Stop });
        if (sound is not null)
            flyOut.Effects.Add(new CallEffect { Call = () => source.PlayOnce(sound) });

        // Only the parts that are views are listed here; all of them, controllers too, become
        // components of the node below.
        var window = new WindowView { _id = id, Views = [.. parts.OfType<BaseView>()], _openTransition = opening, _closeTransition = closing };
        var shade = Kit.Paint(Kit.Layer(null, Tones.Dark.Fade(0.55f))).Named("Content").With(fade, new ClickArea(), new Button()).ClosesWindow();
        return Kit.Box(shade.Holding(middle, panel.At(Anchor.Center)).Hidden().Over())
            .Named(id).With([window, .. parts, opening, closing, flyOut, flyBack, source]).Over();
    }

    /// <summary>
    /// Input is shut from the start until 0.34 seconds, when the scaling ends, so a press cannot
    /// hit a panel in flight.
    /// </summary>
    private static Feedback FlyOut(Node panel, FadeGroup fade) => new()
    {
        Effects =
        {
            new CallEffect { Call = () => fade.TakesInput = false },
            new FadeEffect { Target = fade, From = 0, To = 1, Length = 0.2f },
            new MoveEffect { Target = panel, Length = 0.3f },
            new ScaleEffect { Target = panel, From = new Vector3(0.1f), Length = 0.34f, Curve = Curve.Back },
            new CallEffect { At = 0.34f, Call = () => fade.TakesInput = true },
        },
    };

    /// <summary>
    /// The fade waits until 0.2 and ends at 0.32, just after the panel has shrunk at 0.3. Input
    /// stays shut at the end; the next flight out opens it again.
    /// </summary>
    private static Feedback FlyBack(Node panel, FadeGroup fade) => new()
    {
        Effects =
        {
            new CallEffect { Call = () => fade.TakesInput = false },
            new MoveEffect { Target = panel, Length = 0.3f },
            new ScaleEffect { Target = panel, To = new Vector3(0.1f), Length = 0.3f },
            new FadeEffect { Target = fade, To = 0, At = 0.2f, Length = 0.12f },
        },
    };
}
