using Quendal.Core;

namespace Game.Tests.Core;

public class SoundTests
{
    private static readonly SongClip Town = new("menu"), Fight = new("boss");

    [Fact]
    public void The_last_music_asked_for_wins()
    {
        using var host = new TestHost();
        var source = new SoundSource { Loop = true, Output = Mixer.Main.Music };
        var music = new AmbientMusicPlayer { _audioSource = source };
        World.Add(new SceneObject { Components = { source, music } });

        music.Play(Town);
        host.Step(30);
        Assert.Same(Town, source.Clip);
        Assert.Equal(1, source.Volume, 0.01f);

        Clock.Scale = 0;
        music.Play(Fight);
        host.Step(10);
        Assert.Same(Town, source.Clip);
        music.Play(Town);
        host.Step(60);
        Assert.Same(Town, source.Clip);

        music.Play(Fight);
        music.Play(Fight);
        host.Step(55);
        Assert.Same(Fight, source.Clip);
        Assert.True(source.IsPlaying);

        music.Play(null);
        host.Step(60);
        Assert.Null(source.Clip);
    }

    [Fact]
    public void A_fight_changes_the_song_in_the_middle_without_a_pause()
    {
        using var host = new TestHost();
        var source = new SoundSource { Clip = new SongClip("castle"), Loop = true, Output = Mixer.Main.Music };
        var music = new AmbientMusicPlayer { _audioSource = source };
        World.Add(new SceneObject { Components = { source, music } });
        source.Play();
        host.Step(100);

        var fight = new SongClip("castle", fight: true);
        music.Play(fight);
        for (var i = 0; i < 50; i++)
        {
            host.Step();
            Assert.Equal(1, source.Volume);
        }
        Assert.Same(fight, source.Clip);
        Assert.Equal(3, source.Position, 0.05f);
    }
}
