namespace SoundLab;

/// <summary>What the loudspeakers get while the game is played, and each sound in it.</summary>
internal sealed class Recording : IDisposable
{
    private readonly List<float> _stereo = [];
    private readonly List<(int At, Voice Voice)> _effects = [];

    public Recording() => Mixer.Main.OnPlayed += Note;

    public Samples Samples => new([.. _stereo.Select(Samples.Round)], 2);

    /// <summary>Loops are left out.</summary>
    public IEnumerable<string> Effects => _effects.Select(effect => effect.Voice.Clip.Name);

    public float[] Side(int side) => [.. _stereo.Where((_, i) => i % 2 == side)];

    public void Add(float[] stereo) => _stereo.AddRange(stereo);

    public void Dispose() => Mixer.Main.OnPlayed -= Note;

    /// <summary>How many of the sounds of a name nobody can tell from the others, and how many there are.</summary>
    public (int Covered, int All) Covered(string name)
    {
        var voices = _effects.FindAll(effect => effect.Voice.Clip.Name == name);
        var (all, own) = (Side(0), new float[_stereo.Count / 2]);
        foreach (var (at, voice) in voices)
            AddAlone(voice.Again(), own.AsSpan(at));
        return (voices.Count(voice => Masking.IsCovered(Part(own, voice.At), Part([.. all.Zip(own, (a, b) => a - b)], voice.At))), voices.Count);
    }

    private static float[] Part(float[] samples, int at) => samples[at..Math.Min(samples.Length, at + Synth.Rate / 2)];

    private static void AddAlone(Voice voice, Span<float> to)
    {
        var block = new float[2 * Mixer.Block];
        for (var done = 0; done < to.Length && !voice.HasEnded; done += Mixer.Block)
        {
            Array.Clear(block);
            voice.Mix(block, 1);
            for (var i = 0; i < Math.Min(Mixer.Block, to.Length - done); i++)
                to[done + i] += block[2 * i];
        }
    }

    private void Note(Voice voice)
    {
        if (voice.Clip is SoundEffect && !voice.Loop)
            _effects.Add((_stereo.Count / 2, voice));
    }
}
