namespace Quendal.Content;

/// <summary>The last wave of a room is called out at the upper edge for a moment. Whoever is behind the words is seen through them.</summary>
internal static class LastWaveCall
{
    private const float Width = 700, Size = 84, Seconds = 1.5f, Veil = 0.3f;

    public static void Show()
    {
        var words = Kit.Words("", Fonts.PageTitle with { Size = Size }, Tones.Coins).Sized(Width, 1.3f * Size);
        words.Label.Localized("ui/last_wave");
        var (call, fade) = (Kit.Box(SeeThrough.On(words, Veil)), new FadeGroup { Opacity = 0, TakesInput = false });
        call.Named("Last wave's call").With(fade);

        // in a wide window between the corners, in any other below them
        Gesture.Play(Foreground.Show(call, Screen.Size * new Vector2(0.5f, SideColumn.IsInUse ? 0.88f : 0.74f)), nameof(LastWaveCall), Seconds, share =>
        {
            fade.Opacity = Math.Clamp(Math.Min(share * 10, (1 - share) * 5), 0, 1);
            call.LocalScale = new Vector3(1.3f - 0.3f * Curve.Out.At(Math.Min(share * 5, 1)));
        }, ended: call.Destroy);
    }
}
