namespace Quendal.Engine.Synthesis;

/// <summary>Plays songs into loops without a seam: what rings past the end is heard at the start.</summary>
internal static class Sequencer
{
    /// <summary>Leaves 13 bits, whose noise is 60 decibels below the softest song. The other three would take half as much memory again.</summary>
    private const int Step = 8;

    public static Samples Render(Score score, Song song, bool fight, SoundRole role, CancellationToken unwanted = default)
    {
        using var mix = Play(score, song, fight, unwanted);
        return mix.Level(role.Loudness, role.Peak, (double)mix.Frames / Synth.Rate, 2, Step);
    }

    /// <summary>The song before its loudness is set, so that instruments can be measured against each other.</summary>
    public static StrikeMix Play(Score score, Song song, bool fight, CancellationToken unwanted = default)
    {
        var dry = new StrikeMix(song.Frames, true);
        using var wet = new StrikeMix(song.Frames, true);
        // One instrument after the other: the sounds of all together would take more memory than the song.
        foreach (var part in Perform(score, song, fight).GroupBy(p => p.Note.Instrument))
        {
            if (unwanted.IsCancellationRequested)
                break;
            var by = score.Instruments[part.Key];
            var sounds = part.Select(p => (p.Note.Midi, p.Note.Beats)).Distinct().AsParallel()
                .ToDictionary(n => n, n => Strikes(by, n.Midi, n.Beats * song.SecondsOfBeat));
            Parallel.ForEach(new[] { (Mix: dry, Share: 1.0), (Mix: wet, Share: by.Room) }, to =>
            {
                foreach (var (note, at, gain) in part)
                    foreach (var strike in sounds[(note.Midi, note.Beats)])
                        to.Mix.Add(strike, at, gain * to.Share, by.Pan);
            });
            foreach (var strike in sounds.Values.SelectMany(s => s))
                strike.Dispose();
        }
        if (unwanted.IsCancellationRequested)
        {
            dry.Dispose();
            throw new OperationCanceledException(unwanted);
        }
        dry.Finish(new Reverb(song.Room), 1, wet);
        return dry;
    }

    /// <summary>When and how strongly each note is played, with small human deviations.</summary>
    private static List<(Note Note, int At, double Gain)> Perform(Score score, Song song, bool fight)
    {
        var hand = new Noise(7);
        return Arranger.Notes(score, song, fight).ConvertAll(note =>
        {
            var gain = Signal.Gain(score.Instruments[note.Instrument].Level + note.Level + hand.Spread());
            return (note, (int)((note.Beat * song.SecondsOfBeat + 0.005 * hand.Spread()) * Synth.Rate), gain);
        });
    }

    private static List<Strike> Strikes(Instrument by, int midi, double seconds)
    {
        var strikes = new List<Strike>();
        var noise = new Noise((uint)midi);
        foreach (var layer in by.Layers)
            Synth.Play(layer, midi == 0 ? 1 : Pitch.Hertz(midi), midi == 0 ? 1 : seconds, noise, strikes);
        return strikes;
    }
}
