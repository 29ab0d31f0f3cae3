/*
 * Render takes a recipe through all its stages: Play turns each layer into strikes, Sound
 * synthesises the samples of each, and a StrikeMix sums them, adds reverb and sets the level. One
 * Noise runs through all layers, so the order and number of draws are part of the result: a draw
 * added early changes everything after it. Strikes own native memory until they are mixed.
 */
namespace Quendal.Engine.Synthesis;

/// <summary>Turns recipes into samples. The same recipe and variation always give the same ones.</summary>
internal static class Synth
{
    /// <summary>The sample rate of all sound.</summary>
    public const int Rate = 44100;

    /// <summary>Pitch, filter and envelope move in steps of this many samples.</summary>
    public const int Block = 16;

    /// <summary>Effects are as loud as their loudest stretch of this many seconds.</summary>
    public const double EffectWindow = 0.2;

    public static Samples Render(string name, SoundRecipe recipe, SoundRole role, int variation)
    {
        // An FNV-1a hash, since string.GetHashCode differs from one process to the next and would
        // change the sound.
        var seed = name.Aggregate(2166136261, (hash, c) => (hash ^ c) * 16777619);
        var noise = new Noise(seed + (uint)variation * 2654435769);
        // In semitones, spread evenly around 0: with Vary 2 and 4 variations they are -0.75,
        // -0.25, 0.25 and 0.75. A single variation stays at 0.
        var shift = recipe.Vary * ((variation + 0.5) / recipe.Variations - 0.5);
        var strikes = new List<Strike>();
        foreach (var layer in recipe.Layers)
            Play(layer, Math.Pow(2, shift / 12), 1, noise, strikes);

        var echo = recipe.Room > 0 ? (int)(recipe.Size * Rate) : 1;
        var frames = recipe.Loop > 0 ? (int)(recipe.Loop * Rate) : strikes.Max(s => s.End) + echo;
        using var mix = new StrikeMix(frames, recipe.Loop > 0);
        foreach (var strike in strikes)
            using (strike)
                mix.Add(strike, 0, 1, 0);
        mix.Finish(recipe.Room > 0 ? new Reverb(recipe.Size) : null, (float)recipe.Room);
        return mix.Level(role.Loudness + recipe.Trim, role.Peak, EffectWindow, recipe.Stereo ? 2 : 1);
    }

    /// <summary>Adds every strike of a layer. Effects give absolute pitches and times, so they pass a note of 1 Hz and one second.</summary>
    public static void Play(SoundLayer layer, double note, double seconds, Noise noise, List<Strike> strikes)
    {
        var notes = layer.Notes.Split(' ', StringSplitOptions.RemoveEmptyEntries);
        var count = Math.Max(layer.Repeat, notes.Length);
        var at = layer.At;
        for (var i = 0; i < count; i++)
        {
            var place = count > 1 ? i / (count - 1.0) : 0;
            var stray = i == 0 ? 0 : layer.Scatter;
            var pitch = notes.Length > 0 ? Pitch.Hertz(Pitch.Midi(notes[i % notes.Length])) : 1;
            var hertz = pitch * note * Math.Pow(2, stray * noise.Spread() / 3);
            // Voices add up by power, so four of them get half the gain each.
            var gain = Signal.Gain(layer.Level + layer.Fall * place - 8 * stray * noise.Unit()) / Math.Sqrt(layer.Voices);
            for (var voice = 0; voice < layer.Voices; voice++)
            {
                var side = layer.Voices > 1 ? 2.0 * voice / (layer.Voices - 1) - 1 : 0;
                // Detune is the distance between the outermost voices in cents: 24 puts them 12
                // below and 12 above.
                var sound = Sound(layer, hertz * Math.Pow(2, side * layer.Detune / 2400), seconds, voice, noise);
                strikes.Add(new Strike(sound, (int)(at * Rate), gain, layer.Pan + side * layer.Width));
            }
            at += layer.Gap.At(place) * (1 + stray * noise.Spread());
        }
    }

    /// <summary>
    /// The caller owns the buffer. Only the hold scales with the note's seconds; attack and decay
    /// keep their length.
    /// </summary>
    private static SampleBuffer Sound(SoundLayer layer, double note, double seconds, int voice, Noise noise)
    {
        var hold = layer.Hold * seconds;
        var ring = layer.Ring > 0 ? layer.Ring : layer.Decay;
        var sound = new SampleBuffer((int)((layer.Attack + hold + layer.Decay) * Rate) + 1);
        var samples = sound.Span;
        // Relies on the order of Wave: what follows String is struck, and needs an entry in
        // StruckBody.All or the lookup throws.
        var struck = layer.Wave >= Wave.String;
        if (layer.Wave == Wave.String)
            PluckedString.Fill(samples, layer.Pitch.First * note, ring, layer.Tone, noise);
        else if (struck)
            StruckBody.All[layer.Wave].Fill(samples, layer.Pitch.First * note, ring, layer.Tone, noise);
        else
            new Oscillator(layer, noise, voice).Fill(samples, note);

        if (layer.Vowel != "")
            Filters.Speak(layer.Vowel, samples);
        if (layer.Filter != Filter.None)
            Filters.Pass(layer, note, samples);
        // Comes last, so that it also shapes what the filters make of the sound.
        new Envelope(layer, hold, ringsOut: struck && layer.Ring == 0).Shape(samples);
        return sound;
    }
}
