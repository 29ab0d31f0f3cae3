namespace Quendal.Content;

/// <summary>Gives the window that it is put into the colour of what that shows now.</summary>
internal sealed class RibbonTone : Component
{
    internal required Tone Tone { get; init; }

    protected override void WhenActive()
    {
        for (var at = Object; at is not null; at = at.Parent)
            if (at is WindowNode { Ribbon: { } ribbon })
                ribbon.Tone = Tone;
    }
}
