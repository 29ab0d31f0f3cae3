/*
 * Checks which sounds and songs are played at given moments of a run: blows, heartbeat, waves,
 * doors, bosses, the end of a run and the cursor. Each test brings the game to the moment before
 * the sound, creates Ears there, lets time pass and then counts names or compares their order. The
 * music of a boss is the exception, as it is read from the player's current clip. Exact counts
 * matter, since a sound played twice is as wrong as a missing one.
 */
using Game.Tests.Characters;
using Playing;
using Quendal.Characters;
using Quendal.Content;
using Quendal.Core;
using Quendal.Dungeon;
using Quendal.UI;
using static Playing.Creatures;

namespace Game.Tests.Run;

/// <summary>What a player notices with his eyes closed.</summary>
public sealed class HeardTests : RealOuting
{
    [Theory]
    [InlineData(Rootboar, 1.5f, "bite")]
    [InlineData(Stumpwarden, 1.5f, "blow")]
    [InlineData(Lampmoth, 5, "spit")]
    [InlineData(Rootboar, 5, "warn")]
    [InlineData(Overseer, 5, "screech")]
    public void Creatures_strike_and_shoot_with_sounds_of_their_own(int creature, float distance, string sound)
    {
        Begin(new Outing(2) { Piece = "Ground 0" });
        ClearRoom();
        // Without his behaviour tree the hero does not fight by himself, so the creature lives
        // long enough to be heard twice.
        Hero.Module<PlayerBehaviourTreeModule>().Current!.Enabled = false;
        Outing.Summon(creature, Hero.Object.Position + Vector3.UnitZ * distance);
        var ears = new Ears();
        Host.Until(() => ears.Count(sound) == 2, limit: 20);
    }

    [Fact]
    public void The_heart_beats_once_a_second_while_little_health_is_left()
    {
        Begin(new Outing(2));
        ClearRoom();
        World.All<HealingPotionMapObject>().ForEach(potion => potion.Object.Destroy()); // it waits until he needs it
        Wait(3);
        var (ears, health) = (new Ears(), Hero.Module<AttributesModule>().Hits);
        Wait(2);
        Assert.Equal(0, ears.Count("heartbeat"));

        // A fifth of his health is little enough for the heart to beat; four seconds then have to
        // bring four beats.
        health.Value = 0.2f * health.MaxValue;
        Wait(4);
        Assert.Equal(4, ears.Count("heartbeat"));

        health.Value = health.MaxValue;
        Wait(2);
        // The count includes the four beats from before, so an unchanged four means silence since
        // he was healed.
        Assert.Equal(4, ears.Count("heartbeat"));
    }

    [Fact]
    public void Waves_after_the_first_are_announced()
    {
        Begin(new Outing(2));
        var ears = new Ears();
        Wait(2);
        Assert.Equal(0, ears.Count("new_wave"));
        Host.Until(() =>
        {
            // Killing is repeated at every step, because creatures may still be arriving when the
            // first ones fall.
            Living.ForEach(Kill);
            return ears.Count("new_wave") == 1;
        }, limit: 20);
    }

    [Theory]
    [InlineData("Trainer")]
    [InlineData("Roulette")]
    public void The_door_of_a_bonus_room_is_heard_as_it_opens(string piece)
    {
        Begin(Outing.To(piece));
        var ears = new Ears();
        ClearRoom();
        Wait(1);
        Assert.Equal(1, ears.Count("door_open"));
    }

    [Theory]
    [InlineData(1, "gate_boss")]
    [InlineData(2, "hollow_boss")]
    [InlineData(3, "scales_boss")]
    [InlineData(4, "drill_boss")]
    [InlineData(5, "steward_boss")]
    [InlineData(6, "lamp_boss")]
    public void Each_boss_can_be_told_by_his_music(int dungeon, string song)
    {
        Begin(new Outing(dungeon, Room: Outing.Arena));
        Wait(1);
        Assert.Equal(song, Get<AmbientMusicPlayer>()._audioSource.Clip!.Name);
    }

    [Theory]
    [InlineData(false, "run_won", "cheer")]
    [InlineData(true, "run_lost", "sigh")]
    public void After_the_fanfare_the_hero_has_his_say(bool isLost, string fanfare, string voice)
    {
        Begin(new Outing(2));
        var ears = new Ears();
        Screen<GameResultController>().FinishMap(isLost);
        Wait(4);
        // Other sounds are filtered out, but a repeated fanfare or voice would stay in the list
        // and fail the comparison, as would the wrong order.
        Assert.Equal([fanfare, voice], ears.Heard.FindAll(name => name == fanfare || name == voice));
    }

    [Fact]
    public void The_hero_is_heard_without_the_music()
    {
        Begin(new Outing(2));
        AppSettings.Instance.MusicVolume.Value = 0;
        var ears = new Ears();
        Screen<GameResultController>().FinishMap(gameOver: false);
        Wait(4);
        Assert.Equal((0, 1), (ears.Count("run_won"), ears.Count("cheer")));
    }

    [Fact]
    public void The_cursor_is_heard_when_keys_move_it_but_not_when_they_move_the_hero()
    {
        Past.Beginner.Save(Host);
        Past.StartGame();
        WaitFor(GameScenes.MainMenu);
        Wait(1);
        var ears = new Ears();
        Host.Press(Key.LeftArrow);
        Host.Step(2);
        Assert.Equal(["cursor"], ears.Heard);

        GoOn(new Outing(2));
        Wait(1);
        Host.Press(Key.RightArrow);
        Host.Step(2);
        // The same ears have listened since the menu, so one is the cursor heard there, and the
        // key pressed in the outing has added none.
        Assert.Equal(1, ears.Count("cursor"));
    }
}
