/*
 * Checks the scene in which a hero with a full measure of murk gets his curse, and what the game
 * looks like around it. The scene is reached by filling the murk and leaving the room, after which
 * the window of the new curse opens and holds the focus. The tests compare camera, light and
 * display from before with those after, and see that what belongs to the next room waits until the
 * window is closed.
 */
using Playing;
using Quendal.Characters;
using Quendal.Core;
using Quendal.Dungeon;

namespace Game.Tests.Run;

public class CutsceneTests : QuietRoom
{
    /// <summary>Frames from its first one to the one in which it begins to unload by itself.</summary>
    private const int Length = 109;

    /// <summary>
    /// Told by an object that is found in the world while the scene is loaded, and not by a flag of
    /// the controller.
    /// </summary>
    private static bool IsPlaying => World.First<InstantiateCurrentCharacter>() is not null;

    /// <param name="skipAt">The frame of the key press; a second one follows at once.</param>
    [Theory]
    [InlineData(null)]
    [InlineData(1)]
    [InlineData(Length - 2)]
    [InlineData(Length - 1)]
    [InlineData(Length)]
    [InlineData(Length + 1)]
    public void Played_or_skipped_the_room_begins_once_with_its_camera_display_and_light(int? skipAt)
    {
        BeginAlone(new Outing(2));
        // The light is kept from before the scene, to be compared with the one that rules after
        // it.
        var (cutscenes, light) = (Get<CutsceneController>(), Lighting.Current);
        // A full measure makes the curse due, so the portal leads into the scene.
        Hero.CurseModule!.TryCorrupt(100);
        Get<MapEventsModule>().InvokeRoomCleared();
        Get<MapEnemiesModule>().RemainingEnemyCount = 0;
        Wait(0.5f);
        var begun = 0;
        MapEventsModule.OnRoomPrepared += () => begun++;
        Hero.Object.Position = World.First<EndPortal>()!.Object.Position with { Y = 0 };
        Host.Until(() => IsPlaying);
        Assert.NotSame(cutscenes._otherCamera, Camera.Main);
        Assert.DoesNotContain(cutscenes._UI, canvas => canvas.Enabled);

        Host.Step(skipAt ?? Length - 2);
        // With no key press 107 frames have passed and it still plays. It does so up to frame 109
        // too, and at 110 it has ended by itself.
        Assert.Equal(skipAt is not > Length, IsPlaying);
        if (skipAt is not null)
        {
            Host.Hold("Gameplay", "Charge");
            Host.Step();
            Assert.False(IsPlaying);
            // Asked a second time, when the scene is already on its way out. The room may still
            // begin just once and nothing may be unloaded twice, which the count and the log show
            // below.
            cutscenes.Skip();
            Host.LetGo("Gameplay", "Charge");
        }

        Wait(3);
        Assert.Equal((1, false, Windows.GainCurse), (begun, IsPlaying, Focused));
        Assert.Same(cutscenes._otherCamera, Camera.Main);
        Assert.Equal((light.Key, light.Rim, light.ShadowReach), (Lighting.Current.Key, Lighting.Current.Rim, Lighting.Current.ShadowReach));
        Assert.True(cutscenes._UI.TrueForAll(canvas => canvas.Enabled) && !cutscenes._CutsceneUI.Enabled);
        Assert.DoesNotContain(Host.Lines, line => line.Contains("cannot be unloaded"));
    }

    [Fact]
    public void A_boss_is_met_when_the_new_curse_is_read()
    {
        BeginAlone(new Outing(2, Room: 7));
        Hero.CurseModule!.TryCorrupt(100);
        MoveOn();
        Host.Until(() => Focused == Windows.GainCurse);
        // Gives his words a second in which they could wrongly appear behind the open window.
        Wait(1);
        Assert.Null(World.ByName("Boss's words"));
        var (camera, boss) = (World.First<LookAtCameraController>()!, World.All<EnemyCharacter>().Single(one => one.Boss).Object);
        Assert.Same(Hero.Object, camera.LookAtTransform);
        Back();
        Host.Until(() => camera.LookAtTransform == boss, limit: 1);
        Host.Until(() => World.ByName("Boss's words") is not null, limit: 2);
    }

    /// <summary>He waits nearer to the gate than others do: the hero stood half in the picture.</summary>
    [Fact]
    public void As_the_last_lamp_is_met_the_hero_is_seen_whole()
    {
        Begin(new Outing(6, Room: 99));
        var boss = World.All<EnemyCharacter>().Single(one => one.Boss).Object;
        Assert.Same(boss, World.First<LookAtCameraController>()!.LookAtTransform);
        Assert.InRange(Camera.Main!.ToView(Hero.Object.Position).Y, 0.08f, 0.4f);
    }

    [Fact]
    public void From_a_full_measure_of_murk_until_its_curse_the_picture_pulses()
    {
        BeginAlone(new Outing(2));
        var rim = World.First<PostEffects>()!;
        Hero.CurseModule!.TryCorrupt(30);
        Wait(3);
        Assert.False(rim.Curse);
        Hero.CurseModule.TryCorrupt(70);
        // Long enough for the flash of the murk to pass, so that what is seen afterwards is the
        // lasting pulse.
        Wait(10);
        Assert.True(rim.Curse);

        MoveOn();
        Host.Until(() => Focused == Windows.GainCurse);
        Wait(1);
        Back();

        // the flash of the last murk was kept waiting
        Wait(2);
        Assert.False(rim.Curse);
    }
}
