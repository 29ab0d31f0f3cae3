namespace Quendal.Content;

/// <summary>An ability's disc: a gold ring when it is ready, a dark sector and the seconds while it is not.</summary>
internal sealed class AbilityNode : Node
{
    private static readonly Tone Ready = ("#fff0b8", "#f0a02c"), Waiting = ("#8f80a8", "#5f5078");

    private readonly Image ring, glow;

    public AbilityNode(Tone tone, Sprite icon, string key, float radius)
    {
        Name = icon.Name;
        Size = new Vector2(radius * 2);
        (ring, glow, Sector) = (Kit.Layer(Shapes.Pill, Ready, 6), Kit.Layer(Shapes.Glow, tone.Upper.Fade(0.55f), -radius * 0.7f),
            Kit.Layer(Shapes.Disc, Tones.Dark.Fade(0.72f), 20));
        Sector.FillFrom = FillFrom.CounterClockwise;
        Picture = new Image { Sprite = icon, KeepsShape = true, Inset = radius * 0.42f, TakesInput = false };
        Seconds = new Label { Font = Fonts.Outlined(MathF.Round(radius * 0.72f)), Color = Color.White, TakesInput = false };
        var control = TouchControl.Over(Shapes.Pill, 21);
        Control = control;
        Components.Add(
        [
            glow, Kit.Drop(radius, 18, 0.55f), Kit.Ground(Shapes.Pill, Tones.Edge), ring, Kit.Layer(Shapes.Pill, Tones.Edge, 17),
            Kit.Layer(Shapes.Pill, tone, 21),
            Kit.Layer(Shapes.Glow, "#ffffff60", new Margins(radius * 0.38f, radius * 0.24f, radius * 0.38f, radius * 1.08f)),
            Picture, Sector, control.Veil, Control,
        ]);
        Children.Add(new Node { Components = { Seconds } }.Over());
        Key = Kit.KeyCap(key).At(Anchor.BottomRight, -radius * 0.12f + 10, radius * 0.02f);
        Key.Active = key != "";
        Children.Add(Key);
        Show(0, 0);
    }

    public Button Control { get; }

    public Image Picture { get; }

    public Label Seconds { get; }

    /// <summary>Dark, over the share of the waiting time that is left.</summary>
    public Image Sector { get; }

    /// <summary>Only for whoever plays with keys.</summary>
    public Node Key { get; }

    /// <param name="share">Of the waiting time that is left, 1 to 0.</param>
    /// <param name="seconds">Shown while there are any.</param>
    public void Show(float share, int seconds)
    {
        Sector.Fill = share;
        ShowReady(share <= 0);
        Seconds.Text = share > 0 && seconds > 0 ? seconds.ToString(System.Globalization.CultureInfo.InvariantCulture) : "";
    }

    public void ShowReady(bool isReady)
    {
        glow.Enabled = isReady;
        var tone = isReady ? Ready : Waiting;
        (ring.Color, ring.LowerColor) = (tone.Upper, tone.Lower);
    }
}
