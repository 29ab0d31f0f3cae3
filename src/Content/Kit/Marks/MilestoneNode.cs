/*
 * Shows a text on a round face that has no colour until IsReached or Tone is set.
 */
namespace Quendal.Content;

/// <summary>A level on a track, gold once it is reached.</summary>
internal sealed class MilestoneNode : Node
{
    private readonly Image _face = Kit.Layer(Shapes.Pill, default, 5);

    public MilestoneNode(string text)
    {
        var words = Kit.Words(text, Fonts.Outlined(38), Color.White);
        Name = "Milestone";
        Size = new Vector2(76);
        Label = words.Label;
        Components.Add([Kit.Layer(Shapes.Pill, Tones.Edge), _face]);
        Children.Add(words.Over(6));
    }

    public Label Label { get; }

    public bool IsReached
    {
        // Goes through Tone and keeps no state, so whichever of the two is set last decides the
        // colour.
        set => Tone = value ? Tones.Main : Tones.Neutral.Dim(0.7f);
    }

    public Tone Tone
    {
        set => _face.Tint(value);
    }
}
