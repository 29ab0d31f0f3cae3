namespace Quendal.Engine.Synthesis;

/// <summary>How an effect is made. A short crack, a body and a tail are usually enough layers.</summary>
internal sealed record SoundRecipe
{
    public string Role { get; init; } = "world";

    /// <summary>Decibels against the role's loudness.</summary>
    public double Trim { get; init; }

    public int Variations { get; init; } = 1;

    /// <summary>Semitones from the lowest to the highest variation.</summary>
    public double Vary { get; init; }

    /// <summary>Seconds of a sound that repeats; what is longer wraps round, so there is no seam. 0 plays once.</summary>
    public double Loop { get; init; }

    /// <summary>Share of reverberation, 0 to 1.</summary>
    public double Room { get; init; }

    /// <summary>Seconds until the reverb is silent.</summary>
    public double Size { get; init; } = 0.5;

    public bool Stereo { get; init; }

    public SoundLayer[] Layers { get; init; } = [];

    /// <summary>How long it lasts, known without rendering. The samples may fall silent a little sooner.</summary>
    public double Seconds => Loop > 0 ? Loop : Layers.Max(layer => layer.Seconds) + (Room > 0 ? Size : 0);
}
