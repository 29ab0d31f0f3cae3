namespace Quendal.Engine.Synthesis;

/// <summary>Plays songs into loops without a seam: what rings past the end is heard at the start.</summary>
internal static class Sequencer
{
    public static Samples Render(Score score, Song song, bool fight, SoundRole role)
    {
        var mix = Play(score, song, fight);
        return mix.Level(role.Loudness, role.Peak, (double)mix.Left.Length / Synth.Rate, 2);
    }

    /// <summary>The song before its loudness is set, so that instruments can be measured against each other.</summary>
    public static StrikeMix Play(Score score, Song song, bool fight)
    {
        var notes = Arranger.Notes(score, song, fight);
        var frames = song.Frames;
        var sounds = notes.Select(n => (n.Instrument, n.Midi, n.Beats)).Distinct().AsParallel()
            .ToDictionary(n => n, n => Strikes(score.Instruments[n.Instrument], n.Midi, n.Beats * song.SecondsOfBeat));
        var dry = new StrikeMix(frames, true);
        var wet = new StrikeMix(frames, true);
        Parallel.ForEach(new[] { dry, wet }, mix =>
        {
            var hand = new Noise(7);               // nobody plays like a clock
            foreach (var note in notes)
            {
                var by = score.Instruments[note.Instrument];
                var gain = Signal.Gain(by.Level + note.Level + hand.Spread()) * (mix == dry ? 1 : by.Room);
                var at = (int)((note.Beat * song.SecondsOfBeat + 0.005 * hand.Spread()) * Synth.Rate);
                foreach (var strike in sounds[(note.Instrument, note.Midi, note.Beats)])
                    mix.Add(strike, at, gain, by.Pan);
            }
        });
        dry.Finish(new Reverb(song.Room), 1, wet);
        return dry;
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
