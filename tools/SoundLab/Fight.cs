/*
 * Plays a scripted fight into a mixer of its own, without waiting for real time, to show how
 * crowded and loud the mix becomes. Plan yields the sounds with their times in seconds; Run sorts
 * them, starts those that are due before each sixtieth of a second, and mixes that block into one
 * stereo buffer. The buffer is then measured, written as a wave file and drawn.
 */
namespace SoundLab;

/// <summary>Half a minute in the castle: a hero who shoots without a pause, creatures that shoot back, and something big now and then.</summary>
internal static class Fight
{
    private const int Seconds = 30;

    private static readonly (double At, string Name)[] Events =
    [
        (5, "charged_shot"), (6.2, "explosion"), (8, "lightning"), (9.5, "fire"), (11, "meteor_fall"), (11.55, "meteor_hit"), (11.7, "meteor_hit"),
        (14, "boss_roar"), (17, "explosion"), (17.1, "critical"), (17.1, "lightning"), (20, "slash_heavy"), (20.3, "crate_break"), (22, "frost"),
        (24, "level_up"), (26, "room_clear"),
    ];

    public static void Run(string folder)
    {
        SoundLibrary.MakeEffects();
        var song = new SongClip("castle", fight: true);
        SongShelf.Fetch("castle", fight: true);
        // Samples(0) is null until the beginning of the song is there. The mixing below outruns
        // real time, so music that came late could be missing from the result.
        while (song.Samples(0) is null)
            Thread.Sleep(50);

        var mixer = new Mixer();
        mixer.SetHeard(true);
        mixer.Play(song, mixer.Music, loop: true);
        // Plan yields one series after another, each starting again near zero. The single index in
        // the loop below needs them in order of time, or a late sound would hold back earlier
        // ones.
        var plan = Plan().OrderBy(p => p.At).ToList();
        var stereo = new float[2 * Seconds * Synth.Rate];
        int next = 0, refused = 0, most = 0;
        const int frame = Synth.Rate / 60;
        for (var at = 0; at + frame <= Seconds * Synth.Rate; at += frame)
        {
            // A sound starts with the first block at or after its time, so the step at 0.31 s is
            // heard with block 19, at about 0.317 s. A null from Play counts as refused.
            for (; next < plan.Count && plan[next].At * Synth.Rate <= at; next++)
                refused += mixer.Play(new SoundEffect(plan[next].Name), mixer.Sound) is null ? 1 : 0;
            // Counted after the new sounds have started and before the block is mixed, so those
            // that end within the block still count.
            most = Math.Max(most, mixer.Playing());
            mixer.Mix(stereo.AsSpan(2 * at, 2 * frame));
        }

        var mix = new Samples(Array.ConvertAll(stereo, Samples.Round), 2);
        var rounded = stereo.Count(s => Math.Abs(s) > 0.7f) / (double)stereo.Length;
        Console.WriteLine($"{plan.Count} sounds asked for, {refused} refused, at most {most} at once; {SoundCheck.LoudnessOf(mix, Seconds):f1} LUFS, "
            + $"peak {SoundCheck.Decibels(Signal.Peak(stereo)):f1} dB, {rounded:p2} of the samples rounded off");
        WaveFile.Write(Path.Combine(folder, "fight.wav"), mix);
        Picture.Save(Path.Combine(folder, "fight.png"), mix);
    }

    private static IEnumerable<(double At, string Name)> Plan()
    {
        // All series draw from this one source in turn, so an added or removed draw changes the
        // choices in everything after it.
        var noise = new Noise(5);
        // Cuts the draw down to an index, which needs Unit to stay below 1.
        string Any(params string[] names) => names[(int)(noise.Unit() * names.Length)];
        for (var at = 0.0; at < 29; at += 0.31)
            yield return (at, "step_stone");
        for (var at = 1.0; at < 28; at += 0.42 + 0.05 * noise.Unit())
        {
            yield return (at, "staff");
            yield return (at + 0.3, Any("hit_armor", "hit_flesh", "hit_stone", "critical"));
        }
        for (var at = 2.0; at < 28; at += 0.8)
        {
            yield return (at, "throw");
            if (noise.Unit() < 0.25)
                yield return (at + 0.6, "hero_hurt");
        }
        for (var at = 3.0; at < 28; at += 2.1)
        {
            yield return (at, Any("death_small", "death_large"));
            // Six pieces 0.07 s apart, the third and the sixth a skull and the others coins.
            for (var i = 0; i < 6; i++)
                yield return (at + 0.4 + i * 0.07, i % 3 == 2 ? "skull" : "coin");
        }
        foreach (var happening in Events)
            yield return happening;
    }
}
