namespace Quendal.Engine.Synthesis;

internal enum Wave
{
    Sine, Triangle, Saw, Square, Fm,
    White, Pink, Brown, Crackle,
    String,
    Bell, Chime, Glass, Wood, Plank, Stone, Metal, Skin,
}

internal enum Filter { None, Low, Band, High }

/// <summary>
/// One source with its envelope, filter and repetitions. Its loudest sample is 1 before <see cref="Level"/>, so levels compare.
/// In an instrument, pitches are multiples of the note and <see cref="Hold"/> is a multiple of its length.
/// </summary>
internal sealed record SoundLayer
{
    public Wave Wave { get; init; }

    /// <summary>Hertz or note names, glided through.</summary>
    public Sweep Pitch { get; init; } = new(1);

    /// <summary>"C5 G5": struck one after the other, <see cref="Gap"/> apart.</summary>
    public string Notes { get; init; } = "";

    /// <summary>Decibels.</summary>
    public double Level { get; init; }

    /// <summary>Seconds after the sound's start.</summary>
    public double At { get; init; }

    public double Attack { get; init; } = 0.001;
    public double Hold { get; init; }
    public double Decay { get; init; } = 0.2;

    /// <summary>Of the decay: 0 rounded, 2 even, 5 like something struck.</summary>
    public double Curve { get; init; } = 5;

    /// <summary>Strings and bodies: seconds to silence; 0 takes <see cref="Decay"/>.</summary>
    public double Ring { get; init; }

    /// <summary>Strings and bodies: dull 0 to bright 1.</summary>
    public double Tone { get; init; } = 0.5;

    /// <summary>FM: the frequency ratio of modulator to carrier.</summary>
    public double Ratio { get; init; } = 1;

    /// <summary>FM: the modulation index.</summary>
    public Sweep Index { get; init; } = new(1);

    public Filter Filter { get; init; }

    /// <summary>Hertz; below 40 a multiple of the pitch.</summary>
    public Sweep Cutoff { get; init; } = new(1000);

    public double Q { get; init; } = 0.7;
    public double Drive { get; init; }

    /// <summary>The vowels that a formant filter glides through: "ao".</summary>
    public string Vowel { get; init; } = "";

    /// <summary>Hertz, semitones, seconds until it is full.</summary>
    public double[] Vibrato { get; init; } = [];

    /// <summary>Hertz, depth.</summary>
    public double[] Tremolo { get; init; } = [];

    public int Voices { get; init; } = 1;

    /// <summary>Cents between the outer voices.</summary>
    public double Detune { get; init; }

    /// <summary>How far the voices stand apart, 0 to 1.</summary>
    public double Width { get; init; }

    public double Pan { get; init; }

    public int Repeat { get; init; } = 1;

    /// <summary>Seconds between strikes.</summary>
    public Sweep Gap { get; init; } = new(0.08);

    /// <summary>How much strikes stray in time, pitch and strength, 0 to 1: rubble, coins.</summary>
    public double Scatter { get; init; }

    /// <summary>Decibels from the first strike to the last.</summary>
    public double Fall { get; init; }

    /// <summary>From the sound's start until the last strike is silent, as written: scattered ones stray a little.</summary>
    public double Seconds
    {
        get
        {
            var count = Math.Max(Repeat, Notes.Split(' ', StringSplitOptions.RemoveEmptyEntries).Length);
            var last = At;
            for (var i = 0; i < count - 1; i++)
                last += Gap.At(i / (count - 1.0));
            return last + Attack + Hold + Decay;
        }
    }
}
