/*
 * Colours a tab by whether it is chosen and by its control state, and repaints when either is set
 * or changes.
 */
namespace Quendal.Content;

/// <summary>One of several tabs. The chosen one is bright and stands on what it opens.</summary>
internal sealed class TabControl : Button
{
    internal required Image Back { get; init; }

    internal required Label Text { get; init; }

    internal bool IsChosen
    {
        get;
        set
        {
            field = value;
            Paint(State);
        }
    }

    protected override void StateChanged(ControlState state) => Paint(state);

    private void Paint(ControlState state)
    {
        var tone = IsChosen ? new Tone("#a58be0", "#6a52a8") : new Tone("#4a3a6c", "#372a55");
        // A held tab gets less white than one pointed at, so pressing visibly dims it.
        if (state is ControlState.Highlighted or ControlState.Pressed)
            tone = tone.Mix(Color.White, state == ControlState.Pressed ? 0.04f : 0.12f);
        Back.Tint(tone);
        // Interactable is asked first: a chosen tab that is disabled keeps its bright ground but
        // has faded text.
        Text.Color = !Interactable ? Tones.Quiet.Fade(0.45f) : IsChosen ? Color.White : Tones.Quiet;
    }
}
