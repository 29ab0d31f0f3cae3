using Quendal.Core;
using Quendal.UI;

namespace Quendal.Content;

/// <summary>A popup that flies out of the place it tells about, and back into it. A press anywhere closes it.</summary>
internal static class FlyingPopup
{
    /// <param name="parts">Its controller and views.</param>
    public static Node Build(string id, Node panel, SoundClip? sound, params Component[] parts)
    {
        var (fade, source, middle) = (new FadeGroup(), new SoundSource { Output = Mixer.Main.Sound }, new Node { Name = "Middle" }.Sized(1, 1).At(Anchor.Center));
        OpenGainCurseViewTransition? opening = null;
        CloseGainCurseViewTransition? closing = null;
        var fly = new Feedback
        {
            Effects =
            {
                new CallEffect { Call = () => fade.TakesInput = false },
                new FadeEffect { Target = fade, From = 0, To = 1, Length = 0.2f },
                new MoveEffect { Target = panel, Length = 0.3f },
                new ScaleEffect { Target = panel, From = new Vector3(0.1f), Length = 0.34f, Curve = Curve.Back },
                new CallEffect { At = 0.34f, Call = () => fade.TakesInput = true },
            },
            Ended = () => opening!.InvokeCallback(),
        };
        if (sound is not null)
            fly.Effects.Add(new CallEffect { Call = () => source.PlayOnce(sound) });
        Feedback? leave = null;
        fly.Effects.Add(new CallEffect { Call = () => leave!.Stop() });
        leave = new Feedback
        {
            Effects =
            {
                new CallEffect
                {
                    Call = () =>
                    {
                        fly.Stop();
                        fade.TakesInput = false;
                    },
                },
                new MoveEffect { Target = panel, Length = 0.3f },
                new ScaleEffect { Target = panel, To = new Vector3(0.1f), Length = 0.3f },
                new FadeEffect { Target = fade, To = 0, At = 0.2f, Length = 0.12f },
            },
            Ended = () => closing!.InvokeCallback(),
        };
        opening = new OpenGainCurseViewTransition { _feedbackPlayer = fly, _center = middle };
        closing = new CloseGainCurseViewTransition { _feedbackPlayer = leave, _center = middle };
        var window = new WindowView { _id = id, Views = [.. parts.OfType<BaseView>()], _openTransition = opening, _closeTransition = closing };
        return new Node
        {
            Name = id,
            Components = { window, parts, opening, closing, fly, leave, source },
            Children =
            {
                new Node
                {
                    Name = "Content",
                    Active = false,
                    Components = { fade, Kit.Layer(null, Tones.Dark.Fade(0.55f)), new ClickArea(), new Button(), new CloseWindowButton() },
                    Children = { middle, panel.At(Anchor.Center) },
                }.Over(),
            },
        }.Over();
    }
}
