/*
 * Renders the chosen songs, the calm version and, where there is one, the fight version, and
 * writes each with its picture. Run prints the whole song's measurements, then the loudness of its
 * sections, cut from the finished sound by Sections, then the level of its instruments.
 * Instruments has to play the song once more for each instrument, since they cannot be separated
 * in the finished sound.
 */
namespace SoundLab;

internal static class Songs
{
    public static void Run(string folder, string[] names)
    {
        var score = SoundLibrary.Songs;
        // Unlike effects, a song must be named by its full key.
        foreach (var (name, song) in score.Songs.Where(s => names.Length == 0 || names.Contains(s.Key)))
            foreach (var fight in song.HasFight ? new[] { false, true } : [false])
            {
                var title = fight ? name + "-fight" : name;
                var role = SoundLibrary.Effects.Roles[song.RoleIn(fight)];
                var sound = Sequencer.Render(score, song, fight, role);
                var seconds = sound.Frames / (double)Synth.Rate;
                Console.WriteLine($"{title,-14}{seconds,6:f1} s, peak {SoundCheck.Decibels(SoundCheck.Peak(sound.ToArray())):f1} dB, "
                    + $"{SoundCheck.LoudnessOf(sound, seconds):f1} LUFS, seam {SoundCheck.Seam(sound):f2}");
                Console.WriteLine("    " + string.Join(", ", Sections(song, sound).Select(s => $"{s.Name} {s.Loudness:f0}")));
                Console.WriteLine(
                    "    " + string.Join(", ", Instruments(score, song, fight).OrderByDescending(i => i.Level).Select(i => $"{i.Name} {i.Level:f0}")));
                WaveFile.Write(Path.Combine(folder, title + ".wav"), sound);
                Picture.Save(Path.Combine(folder, title + ".png"), sound);
            }
    }

    private static IEnumerable<(string Name, double Loudness)> Sections(Song song, Samples sound)
    {
        var (beats, all) = (0.0, sound.ToArray());
        // Pairs the section names, split at spaces, with their tracks by position; the shorter of
        // the two ends the walk.
        foreach (var (name, tracks) in song.Order.Split(' ').Zip(song.InOrder()))
        {
            // The start comes from the running count of beats, not from summed frames, so rounding
            // does not add up over the song. Eight bars of chords with 4 beats each are 32 beats,
            // or 16 s at half a second a beat.
            var (from, length) = ((int)(beats * song.SecondsOfBeat * Synth.Rate), Song.Bars(tracks["chords"]).Length * song.Beats);
            // Rounding could carry the last section past the end of the sound, so it is cut there.
            var frames = Math.Min(sound.Frames - from, (int)(length * song.SecondsOfBeat * Synth.Rate));
            yield return (name, SoundCheck.LoudnessOf(new Samples(all.AsSpan((2 * from)..(2 * (from + frames))), 2), frames / (double)Synth.Rate));
            beats += length;
        }
    }

    /// <summary>Each instrument's loudest five seconds by itself, against the whole.</summary>
    private static IEnumerable<(string Name, double Level)> Instruments(Score score, Song song, bool fight)
    {
        var all = Loudest(score, fight);
        foreach (var name in Arranger.Notes(score, song, fight).Select(n => n.Instrument).Distinct())
        {
            // The others stay in the dictionary without layers, so their notes still find an
            // instrument. The copies leave the shared score as it was.
            var others = score.Instruments.ToDictionary(i => i.Key, i => i.Key == name ? i.Value : i.Value with { Layers = [] });
            // A difference in decibels: an instrument at -20 in a song at -14 shows as -6.
            yield return (name, Loudest(score with { Instruments = others }, fight) - all);
        }

        double Loudest(Score played, bool fight)
        {
            using var mix = Sequencer.Play(played, song, fight);
            return Loudness.Of(mix.Left, mix.Right, 5);
        }
    }
}
