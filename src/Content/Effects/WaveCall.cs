using Quendal.Core;

namespace Quendal.Content;

/// <summary>Each wave after the first is called out at the upper edge: the last one large and golden, the others for a moment only.</summary>
internal static class WaveCall
{
    private const float Width = 700, Veil = 0.3f;

    /// <param name="number">From 1 on.</param>
    public static void Show(int number, int count)
    {
        var isLast = number == count;
        var (size, seconds) = isLast ? (84, 1.7f) : (50, 0.9f);
        var words = Kit.Words("", Fonts.PageTitle with { Size = size }, isLast ? Tones.Coins : Color.White).Sized(Width, 1.3f * size);
        var text = words.Label.Localized(isLast ? "ui/last_wave" : "ui/waves");
        text.SetParam("current", TextFormat.Number(number));
        text.SetParam("max", TextFormat.Number(count));
        var (call, fade) = (Kit.Box(SeeThrough.On(words, Veil)), new FadeGroup { Opacity = 0, TakesInput = false });
        call.Named("Wave's call").With(fade);

        // in a wide window between the corners, in any other below them
        Gesture.Play(Foreground.Show(call, Screen.Size * new Vector2(0.5f, SideColumn.IsInUse ? 0.88f : 0.74f)), nameof(WaveCall), seconds, share =>
        {
            fade.Opacity = Math.Clamp(Math.Min(share * 10, (1 - share) * 5), 0, 1);
            call.LocalScale = new Vector3(1.3f - 0.3f * Curve.Out.At(Math.Min(share * 5, 1)));
        }, ended: call.Destroy);
    }
}
