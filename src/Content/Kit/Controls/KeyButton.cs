namespace Quendal.Content;

/// <summary>A chunky key that shows its state: brighter under the pointer, framed when chosen, grey when it is disabled.</summary>
internal sealed class KeyButton : Button
{
    private Tone _tone;

    internal required Image Top { get; init; }

    internal required Image Lip { get; init; }

    internal required Image Frame { get; init; }

    /// <summary>Written on it; takes the button's dark colour for its outline.</summary>
    internal Label? Text { get; init; }

    /// <summary>The colour, which says what the button does; see <see cref="Tones"/>.</summary>
    internal Tone Tone
    {
        get => _tone;
        set
        {
            _tone = value;
            Paint(State);
        }
    }

    protected override void StateChanged(ControlState state) => Paint(state);

    private void Paint(ControlState state)
    {
        var isOff = !Interactable;
        var shown = isOff ? Tones.Locked : _tone;
        if (state == ControlState.Highlighted)
            shown = shown.Mix(Color.White, 0.16f);
        Top.Tint(shown);
        Lip.Tint(shown.Lower.Dim(0.62f));
        var light = isOff ? 0.25f : state is ControlState.Selected or ControlState.Highlighted ? 0.8f : 0.5f;
        Frame.Tint(new Tone(Color.White.Fade(light), Color.White.Fade(state == ControlState.Selected ? 0.4f : 0.05f)));
        if (Text is not { } text)
            return;
        text.Font = Fonts.Button(text.Font.Size, shown);
        text.Color = isOff ? "#e4dcea" : Color.White;
    }
}
