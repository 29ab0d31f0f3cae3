/*
 * Mixes sounds into arrays instead of a device and measures the samples. Hear advances the test's
 * own mixer by a number of seconds, so successive calls listen to successive stretches. Strength
 * gives the loudness and SharpestBend reveals clicks. The static constructor makes the effects
 * once, before any mixer plays them.
 */
using Quendal.Engine.Synthesis;

namespace Engine.Tests;

/// <summary>What the loudspeakers get.</summary>
public class MixerTests
{
    private static readonly SoundEffect Hum = new("charge_hold"), Blast = new("explosion"), Rumble = new("whirlwind");

    private readonly Mixer _mixer = new();

    static MixerTests() => SoundLibrary.MakeEffects();

    public MixerTests() => _mixer.SetHeard(true);

    [Fact]
    public void A_fight_that_adds_up_to_far_more_than_full_scale_stays_below_it()
    {
        foreach (var name in SoundLibrary.Effects.Effects.Where(e => e.Value.Role is "big" or "combat").Select(e => e.Key).Take(20))
            _mixer.Play(new SoundEffect(name), _mixer.Sound, volume: 1.5f);
        // The lower bound matters too: a mix that was merely turned down would miss the narrow
        // band just under the ceiling.
        Assert.InRange(Signal.Peak(Hear(1)), 0.8f, 0.841f);
    }

    [Fact]
    public void Levels_are_decibels_and_the_lowest_is_silence()
    {
        _mixer.Play(Hum, _mixer.Sound, loop: true);
        var full = Strength(Hear(1));

        // -6.02 decibels is a factor of 10^(-6.02 / 20), about 0.5. The other two levels are set
        // to silence to show that they do not touch the sound group.
        _mixer.SetLevel("SoundVolume", -6.02f);
        _mixer.SetLevel("MusicVolume", -100);
        _mixer.SetLevel("Volume", -100);
        // Lets the change of level settle; this stretch is not measured.
        Hear(0.1f);
        Assert.Equal(0.5f, Strength(Hear(1)) / full, 0.01f);

        _mixer.SetLevel("SoundVolume", -100);
        Hear(0.1f);
        Assert.Equal(0, Strength(Hear(1)));
    }

    [Fact]
    public void Music_steps_back_while_something_big_is_heard_and_returns()
    {
        // Silencing the sound group leaves only the music to measure, while the blast still pushes
        // the music down to half.
        _mixer.Sound.Level = Mixer.Silent;
        _mixer.Play(Hum, _mixer.Music, loop: true);
        // Measuring over the full length of the hum compares like with like, wherever in the loop
        // the stretch begins.
        var full = Strength(Hear(Hum.Seconds));

        _mixer.Play(Blast, _mixer.Sound);
        Hear(0.05f);
        Assert.Equal(0.5f, Strength(Hear(Hum.Seconds)) / full, 0.02f);

        Hear(Blast.Seconds + 0.4f);
        Assert.Equal(1, Strength(Hear(Hum.Seconds)) / full, 0.02f);
    }

    [Fact]
    public void Stopping_fades_out_without_a_click()
    {
        var voice = _mixer.Play(Rumble, _mixer.Sound, loop: true)!;
        var before = SharpestBend(Hear(1));
        voice.IsStopping = true;
        var after = Hear(0.1f);
        // The fade may bend at most a tenth more sharply than the rumble itself does. The second
        // half of the 0.1 seconds must be exactly silent.
        Assert.True(SharpestBend(after) <= 1.1f * before);
        Assert.Equal(0, Strength(after[(after.Length / 2)..]));
        Assert.Equal(0, _mixer.Playing());
    }

    [Fact]
    public void A_loop_begins_without_a_click()
    {
        _mixer.Play(Rumble, _mixer.Sound, loop: true);
        var start = Hear(0.1f);
        // The four zeros are two silent stereo frames, which bring the step from silence to the
        // first sample into the measurement.
        Assert.True(SharpestBend([0, 0, 0, 0, .. start]) <= SharpestBend(Hear(1)));
    }

    [Fact]
    public void What_takes_over_in_the_middle_leaves_no_hole()
    {
        var first = _mixer.Play(Hum, _mixer.Sound, loop: true)!;
        var before = Strength(Hear(Hum.Seconds));
        Hear(0.3f);
        first.IsStopping = true;
        // The second voice starts at the first one's position, so the two line up while one fades
        // out and the other in. A hole or a doubling would shift the strength by more than the
        // allowed 1 percent.
        _mixer.Play(Hum, _mixer.Sound, loop: true, position: first.Seconds);
        Assert.Equal(before, Strength(Hear(Hum.Seconds)), 0.01f * before);
        Assert.Equal(1, _mixer.Playing());
    }

    [Fact]
    public void Of_many_equal_loops_four_are_heard_and_the_next_takes_a_free_place()
    {
        var voices = Enumerable.Range(0, 4).Select(_ => _mixer.Play(Hum, _mixer.Sound, volume: 0.2f, loop: true)!).ToList();
        var four = Strength(Hear(1));
        _mixer.Play(Hum, _mixer.Sound, volume: 0.2f, loop: true);
        Assert.Equal(four, Strength(Hear(1)), 0.05f * four);

        // The fifth loop was silent but not forgotten: when a place comes free it takes over, and
        // the strength returns to that of four.
        voices[0].IsStopping = true;
        Hear(0.1f);
        Assert.Equal(four, Strength(Hear(1)), 0.05f * four);
    }

    [Theory]
    [InlineData(0, 1, 1)]
    [InlineData(1, 0, 1.414f)]
    [InlineData(-0.5f, 1.307f, 0.541f)]
    public void A_sound_from_one_side_is_as_loud_as_one_from_the_middle(float pan, float left, float right)
    {
        _mixer.Play(Hum, _mixer.Sound, loop: true);
        var middle = Hear(Hum.Seconds);
        var other = new Mixer();
        other.SetHeard(true);
        other.Play(Hum, other.Sound, pan: pan, loop: true);
        var heard = new float[middle.Length];
        other.Mix(heard);

        // Both sides are compared with the centred sound. The squares of the expected factors add
        // up to about 2 in each case, as 1.307² + 0.541² does, so the total power stays the same.
        Assert.Equal(left, Strength(Side(heard, 0)) / Strength(Side(middle, 0)), 0.01f);
        Assert.Equal(right, Strength(Side(heard, 1)) / Strength(Side(middle, 1)), 0.01f);
    }

    [Fact]
    public void Variations_never_come_twice_running()
    {
        var limits = new VoiceLimits();
        var click = new SoundEffect("click");
        var played = Enumerable.Range(0, 60).Select(i => limits.NextVariation(click, i)).ToList();
        Assert.All(played.Zip(played.Skip(1)), pair => Assert.NotEqual(pair.First, pair.Second));
        Assert.Equal([0, 1, 2], played.Distinct().Order());
    }

    [Fact]
    public void The_devices_thread_never_makes_garbage()
    {
        _mixer.Play(Blast, _mixer.Sound);
        _mixer.Play(Hum, _mixer.Music, loop: true);
        var buffer = new float[1024];
        // One mix before the count lets first-time allocations happen outside the measurement.
        _mixer.Mix(buffer);
        var before = GC.GetAllocatedBytesForCurrentThread();
        for (var i = 0; i < 500; i++)
            _mixer.Mix(buffer);
        Assert.Equal(before, GC.GetAllocatedBytesForCurrentThread());
    }

    [Fact]
    public void A_fights_sounds_take_no_memory_and_each_is_heard_whole()
    {
        // An effect with one variation and no loop gives the same samples at each play, which the
        // comparisons below depend on.
        var effect = new SoundEffect(SoundLibrary.Effects.Effects.First(e => e.Value is { Variations: 1, Loop: 0 }).Key);
        // The extra 0.1 seconds lets a play end within its own buffer, so that nothing spills into
        // the next one. The buffers are made before memory is counted.
        var heard = Enumerable.Range(0, 3).Select(_ => new float[2 * (int)((effect.Seconds + 0.1f) * Synth.Rate)]).ToList();
        Play(heard[0]);
        var before = GC.GetAllocatedBytesForCurrentThread();
        Play(heard[1]);
        Play(heard[2]);

        Assert.Equal(before, GC.GetAllocatedBytesForCurrentThread());
        Assert.True(Strength(heard[0]) > 0);
        Assert.Equal(heard[0], heard[1]);
        Assert.Equal(heard[0], heard[2]);

        void Play(float[] stereo)
        {
            _mixer.Play(effect, _mixer.Sound, isLoose: true);
            _mixer.Mix(stereo);
        }
    }

    private float[] Hear(float seconds)
    {
        // Stereo samples are interleaved, left then right, hence two floats for each frame.
        var stereo = new float[2 * (int)(seconds * Synth.Rate)];
        _mixer.Mix(stereo);
        return stereo;
    }

    /// <summary>
    /// Root mean square, so halving the samples halves the result.
    /// </summary>
    private static float Strength(float[] samples) => MathF.Sqrt(samples.Sum(s => s * s) / samples.Length);

    private static float[] Side(float[] stereo, int side) => [.. stereo.Where((_, i) => i % 2 == side)];

    /// <summary>
    /// Takes the second difference of three neighbouring left samples: 0.1, 0.2, 0.3 gives 0, while
    /// a jump such as 0, 0, 0.5 gives 0.5. Stopping two frames early keeps the last index inside
    /// the array.
    /// </summary>
    private static float SharpestBend(float[] stereo) =>
        Enumerable.Range(0, stereo.Length / 2 - 2).Max(i => MathF.Abs(stereo[2 * i] - 2 * stereo[2 * i + 2] + stereo[2 * i + 4]));
}
