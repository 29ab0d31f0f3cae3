namespace Quendal.Content;

/// <summary>What only this boss does as he dies, until he bursts: his body plays its clip "death", and this comes with it.</summary>
internal sealed class LastMoment : Component
{
    /// <summary>In the order in which they come.</summary>
    public required IReadOnlyList<Beat> Beats { get; init; }

    /// <summary>The colour that covers him more and more.</summary>
    public Color Coat { get; init; } = CreaturePaint.Ash.Fade(0.7f);

    /// <summary>One of the <see cref="HitEffects"/>.</summary>
    public int Burst { get; init; } = HitEffects.BossBursts;

    /// <summary>His light was that of the hall: it is dark until he bursts.</summary>
    public bool GoesOut { get; init; }

    /// <summary>Something falls, breaks or leaves him.</summary>
    /// <param name="At">Seconds after the blow that kills him.</param>
    /// <param name="Effect">One of the <see cref="HitEffects"/>, at his feet.</param>
    /// <param name="IsHigh">It comes from his chest instead.</param>
    internal readonly record struct Beat(float At, SoundClip? Sound, int Effect, bool IsHigh = false);
}
