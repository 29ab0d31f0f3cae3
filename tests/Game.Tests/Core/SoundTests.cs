/*
 * Checks that music changes follow the latest request and that interface sounds are sent to the
 * right player. The music tests watch clip, volume and position of one SoundSource while stepping
 * time, and the last test replaces the sound controller with a recorder.
 */
using Quendal.Core;

namespace Game.Tests.Core;

public class SoundTests
{
    /// <summary>
    /// These songs have different names, so a change between them fades. The "castle" pair below
    /// shares one name and is swapped in place.
    /// </summary>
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

        // Music must go on changing while the game is paused, so everything below runs at scale 0.
        Clock.Scale = 0;
        music.Play(Fight);
        host.Step(10);
        Assert.Same(Town, source.Clip);
        // The request for Fight is only 0.2 seconds old and Town is still fading. Asking for Town
        // again cancels it, and Fight must not turn up later.
        music.Play(Town);
        host.Step(60);
        Assert.Same(Town, source.Clip);

        music.Play(Fight);
        // Asking twice for the same song must not hold up the change.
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
            // Checked at each step, since even a short fade would break the join.
            Assert.Equal(1, source.Volume);
        }
        Assert.Same(fight, source.Clip);
        // 100 + 50 steps of 0.02 seconds make 3. A clip begun anew would stand at 1 at most.
        Assert.Equal(3, source.Position, 0.05f);
    }

    [Fact]
    public void Buttons_and_closing_windows_are_heard()
    {
        using var host = new TestHost();
        var (sounds, page) = (new Heard { _audioSource = new SoundSource() }, new PlayUISound { Sound = UISoundType.Page });
        var (open, locked) = (Quendal.Content.Kit.Button("Open", Quendal.Content.Tones.Main), Quendal.Content.Kit.Button("Locked", Quendal.Content.Tones.Main));
        (locked.Offset, locked.Interactable) = (new Vector2(0, 300), false);
        var workflow = Stage.Open(host, [open, locked, Stage.Window("Shop", new Page())],
            new Step(services => services.Set<SoundController>(sounds, "UI")), new SetOnClosedWindowAction { _playSound = page });
        host.Click(open);
        host.Click(locked);
        workflow.DIContainer.Get<WindowManager>()!.Open("Shop");
        workflow.DIContainer.Get<WindowManager>()!.CloseFocusedWindow(tryOpenDefault: true, tryOpenClose: true);
        // Neither the locked button nor the opening of the window makes a sound; closing it plays
        // Page once.
        Assert.Equal([UISoundType.Click, UISoundType.Page], sounds.Types);
    }

    private sealed class Heard : SoundController
    {
        public List<UISoundType> Types { get; } = [];

        public override void Play(int type) => Types.Add((UISoundType)type);
    }
}
