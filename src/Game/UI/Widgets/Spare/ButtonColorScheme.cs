namespace Quendal.UI;

/// <summary>The colours of a plain button or list entry in one of its states.</summary>
internal sealed record ButtonColorScheme(Color Background, Color Text)
{
    /// <summary>A label that is missing is logged; the others are still coloured.</summary>
    public void ApplyTo(Graphic? background, List<Label?> texts)
    {
        background?.Color = Background;
        foreach (var label in texts)
        {
            if (label is null)
                Log.Warning("ButtonColorSchemeController - Missing text in array");
            else
                label.Color = Text;
        }
    }
}
