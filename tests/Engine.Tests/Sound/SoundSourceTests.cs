/*
 * Checks when a SoundSource plays, from which position and how loud, by moving time on with
 * TestHost.Step and asking the source or the shared Mixer.Main. Each test opens its host before it
 * adds anything to World and disposes of it at the end. Sources come from the Source helper, which
 * puts each into a scene object of its own, because the state of that object decides whether the
 * source may play.
 */
namespace Engine.Tests;

public class SoundSourceTests
{
    private static readonly SoundEffect Horn = new("boss_roar"), Coin = new("coin"), Hum = new("charge_hold");
    private static readonly SongClip Castle = new("castle"), CastleFight = new("castle", fight: true), Mine = new("mine");

    [Fact]
    public void A_clip_plays_for_its_length_in_real_time_even_while_the_game_is_paused()
    {
        using var host = new TestHost();
        var source = Source(Horn);
        // Stops game time, so any progress of the source below must come from real time.
        Clock.Scale = 0;

        source.PlayAfter(0.5f);
        host.Step(1, 0.4f);
        Assert.True(source.IsPlaying);
        Assert.Equal(0, source.Position);

        // 0.4 + 0.6 seconds have passed, less the delay of 0.5, which leaves the position at 0.5.
        host.Step(1, 0.6f);
        Assert.Equal(0.5f, source.Position, 0.01f);

        // Brings the clip to 0.5 + (Seconds - 0.6), a tenth of a second before its end; the next
        // 0.2 carry it past.
        host.Step(1, Horn.Seconds - 0.6f);
        Assert.True(source.IsPlaying);
        host.Step(1, 0.2f);
        Assert.False(source.IsPlaying);
    }

    [Fact]
    public void A_song_goes_on_where_it_was_when_a_fight_begins_and_another_song_begins_anew()
    {
        using var host = new TestHost();
        var music = Source(Castle);
        music.Loop = true;
        music.Play();
        // One whole round and 12 seconds more, so the loop stands at 12 again.
        host.Step(1, Castle.Seconds + 12);

        // Both clips are versions of one song, so the swap keeps the position; a clip of another
        // song starts at 0, and null stops the source.
        music.Clip = CastleFight;
        Assert.True(music.IsPlaying);
        Assert.Equal(12, music.Position, 0.01f);

        music.Clip = Mine;
        Assert.True(music.IsPlaying);
        Assert.Equal(0, music.Position);

        music.Clip = null;
        Assert.False(music.IsPlaying);
    }

    [Fact]
    public void A_source_falls_silent_with_its_object_but_what_it_played_once_rings_on()
    {
        using var host = new TestHost();
        var source = Source(Hum);
        source.Loop = true;
        source.Play();
        source.PlayOnce(Horn);
        Assert.Equal(2, Mixer.Main.Playing());

        source.Object.Destroy();
        host.Step();
        Assert.False(source.IsPlaying);
        Assert.Equal(1, Mixer.Main.Playing());

        // The object is gone for good, so even an explicit Play has no effect.
        source.Play();
        Assert.False(source.IsPlaying);
    }

    [Fact]
    public void A_source_that_plays_when_active_starts_again_each_time()
    {
        using var host = new TestHost();
        var saw = Source(Hum, playsWhenActive: true);
        saw.Loop = true;
        Assert.True(saw.IsPlaying);
        // Takes effect at once: no Step lies between the change and the check.
        saw.Object.Active = false;
        Assert.False(saw.IsPlaying);
        saw.Object.Active = true;
        Assert.True(saw.IsPlaying);
    }

    [Fact]
    public void Crowds_of_sounds_are_thinned_out_and_coins_give_way_first()
    {
        using var host = new TestHost();
        var source = Source(null);
        // Two equal sounds with no time between them count as one.
        source.PlayOnce(Coin);
        source.PlayOnce(Coin);
        Assert.Equal(1, Mixer.Main.Playing());

        // Loops are left out, and 24 different names are taken, so that the thinning of equal
        // sounds cannot lower the count.
        var loud = SoundLibrary.Effects.Effects.Where(e => e.Value.Role is "combat" or "big" && e.Value.Loop == 0)
            .Select(e => new SoundEffect(e.Key)).Take(24).ToList();
        Assert.Equal(24, loud.Count);
        foreach (var sound in loud)
            source.PlayOnce(sound);
        Assert.Equal(24, Mixer.Main.Playing());
        Assert.Equal(0, Mixer.Main.Playing("coin"));

        // With 24 louder sounds playing, a new coin is not even started.
        source.PlayOnce(Coin);
        Assert.Equal(0, Mixer.Main.Playing("coin"));
    }

    /// <summary>
    /// The numbers fit a view reaching 6 up and 6 * 800 / 600 = 8 sideways: x 4 is halfway to the
    /// edge and gets pan 0.3, x -16 is twice as far out and gets -0.6 at half gain.
    /// </summary>
    [Theory]
    [InlineData(0, 0, 1, 0)]
    [InlineData(4, 0, 1, 0.3f)]
    [InlineData(-16, 0, 0.5f, -0.6f)]
    [InlineData(0, -12, 0.5f, 0)]
    public void In_a_scene_a_sound_comes_from_where_it_is_seen(float x, float y, float gain, float pan)
    {
        using var host = new TestHost();
        Screen.Size = new Vector2(800, 600);
        World.Add(new SceneObject { LocalPosition = new Vector3(0, 0, -20), Components = { new Camera { OrthographicSize = 6 } } });

        var where = Whereabouts.Of(new Vector3(x, y, 0));
        Assert.Equal(gain, where.Gain, 0.01f);
        Assert.Equal(pan, where.Pan, 0.01f);
    }

    private static SoundSource Source(SoundClip? clip, bool playsWhenActive = false)
    {
        var source = new SoundSource { Clip = clip, PlaysWhenActive = playsWhenActive };
        World.Add(new SceneObject { Components = { source } });
        return source;
    }
}
