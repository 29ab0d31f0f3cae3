/*
 * Puts the hero and his foes at awkward spots of a room, lets the game run until the camera has
 * had time to follow, and checks where they then stand in the picture. Camera.ToView gives a place
 * as a fraction of the picture, with Y growing from the lower edge to the upper, so the bounds
 * hold for different window sizes. Larger Z lies farther from the player, and the gate is at that
 * end. The window size, the clock and the running outing are shared, so a test sets its window and
 * outing first, places its creatures, lets time pass and measures last.
 */
using Game.Tests.Characters;
using Playing;
using Quendal.Characters;
using Quendal.Content;
using Quendal.Data;
using Quendal.Dungeon;
using Quendal.UI;
using static Playing.Creatures;

namespace Game.Tests.Run;

/// <summary>Whoever matters is in the picture, wherever the room lets him stand.</summary>
public sealed class CameraTests : RealOuting
{
    /// <summary>Nobody announces a blow from behind his own health.</summary>
    [Theory]
    [InlineData(1, 1280, 720)]
    [InlineData(1, 540, 960)]
    [InlineData(3, 1280, 720)]
    [InlineData(4, 1280, 720)]
    [InlineData(6, 1280, 720)]
    public void A_boss_at_the_far_end_of_his_room_is_seen_whole_below_his_bar_and_so_is_the_hero(int dungeon, int width, int height)
    {
        Begin(new Outing(dungeon, Room: Outing.Arena));
        Quendal.Engine.Screen.Size = new Vector2(width, height);
        LetTheHeroEndureAll();
        World.All<Quendal.Dungeon.Trap>().ForEach(trap => trap.Object.Destroy());
        var boss = Tame(Living.Single(one => one.Boss));
        boss.Module<HomeModule>().Enabled = false;
        var size = boss.Module<EnemyGraphicsModule>().Body!.Get<BodySize>()!;
        // The point that has to stay below the bar is the top of his body at its far side: Height
        // up and Reach away from the player.
        var back = new Vector3(0, size.Height, size.Reach);
        // Goes a metre deeper each time, from 12 on, and ends at the first depth for which no
        // ground is found within 0.3.
        for (var z = 12f; Ground.Nearest(new Vector3(0, 0, z), 0.3f, out var far); z++)
            foreach (var away in new[] { 4, 6, 8 })
            {
                // Both are put back in every frame, so that nothing they do in a step carries them
                // off while the camera gets its second and a half to settle.
                for (var end = Clock.Time + 1.5f; Clock.Time < end; Host.Step())
                {
                    boss.At(far.X, far.Z);
                    Hero.At(0, far.Z - away);
                }

                var (camera, bar) = (Camera.Main!, ((Node)World.First<HPBarsManager>()!.BossHpBarView.Object).Corners);
                // The corner of the bar is in pixels and ToView gives a fraction, hence the
                // division: a lower edge at 648 in a window 720 high allows up to 0.9.
                Assert.InRange(camera.ToView(boss.Object.Position + back).Y, 0.3f, bar.LowerLeft.Y / height);
                Assert.InRange(camera.ToView(Hero.Object.Position).Y, 0.12f, 0.8f);
            }
    }

    /// <summary>
    /// Metres along Z from the hero to the leader. Head() holds them this far apart, so it has to
    /// be the distance of the summoning too.
    /// </summary>
    private const float Away = 16;

    /// <summary>He has the same bar. Once he falls the picture is the hero's alone again.</summary>
    [Fact]
    public void The_leader_of_a_room_is_kept_below_his_bar_too()
    {
        EnterAlone(new Outing(2) { Piece = "Ground 0" });
        var place = Hero.Object.Position;
        var leader = Tame(Outing.Summon(Rootboar, place + Away * Vector3.UnitZ, CreatureQuality.Elite));
        // Shows first that his head is too high while he has no bar. Without this the check after
        // the meeting could pass with a camera that did not react.
        Assert.True(Head() > 0.9f, $"{Head()}");
        Get<MapEnemiesModule>().Meet(leader);
        var bar = ((Node)World.First<HPBarsManager>()!.BossHpBarView.Object).Corners.LowerLeft.Y;
        // Head() lets two more seconds go by, in which the camera can answer the meeting.
        Assert.InRange(Head(), 0.3f, bar / Quendal.Engine.Screen.Size.Y);
        Kill(leader);
        Assert.Null(World.First<LookAtCameraController>()!.Companion);

        // More than a reading: it runs the game for two seconds with both held in place, and then
        // measures the top of the leader's body.
        float Head()
        {
            for (var end = Clock.Time + 2; Clock.Time < end; Host.Step())
            {
                Hero.At(place.X, place.Z);
                leader.At(place.X, place.Z + Away);
            }

            return Camera.Main!.ToView(leader.Object.Position + Vector3.UnitY * leader.Module<EnemyGraphicsModule>().Body!.Get<BodySize>()!.Height).Y;
        }
    }

    /// <summary>Behind it he shone through, and seemed to stand on top of it. Where it stands before the doors he has no reason to go there.</summary>
    [Theory]
    [InlineData(2)]
    [InlineData(3)]
    [InlineData(5)]
    public void Nobody_can_stand_behind_a_dead_lamp_at_the_side_of_an_arena(int dungeon)
    {
        const float behind = 1.8f;
        Begin(new Outing(dungeon, Room: Outing.Arena));
        var lamp = World.First<GreatLamp>()!.Object.Position;
        // Tries the middle and half a metre to either side, 1.8 behind the lamp. At all three the
        // room on the ground may be 0.39 at most; the lower bound merely lets negative values
        // pass.
        Assert.All((float[])[-0.5f, 0, 0.5f], aside => Assert.InRange(Ground.RoomAt(lamp + new Vector3(aside, 0, behind)), -3, 0.39f));
    }

    [Fact]
    public void The_hero_stays_in_the_picture_while_a_boss_falls_and_when_the_lamp_lights()
    {
        Quendal.Engine.Screen.Size = new Vector2(1280, 720);
        Begin(new Outing(6, Room: Outing.Arena));
        Wait(1);
        var (boss, lamp) = (Living.Single(), World.First<GreatLamp>()!);
        boss.Object.Position = lamp.Object.Position - Vector3.UnitZ * 3;
        Kill(boss);
        // The check sits inside the condition, so it is made each time the condition is asked
        // while the boss falls, and not just once the lamp is lit.
        Host.Until(() =>
        {
            Assert.InRange(Camera.Main!.ToView(Hero.Object.Position).Y, 0.08f, 0.9f);
            return lamp.IsLit;
        });
        Assert.InRange(Camera.Main!.ToView(lamp.Object.Position + Vector3.UnitY * 2).Y, 0.3f, 0.95f);
    }

    [Fact]
    public void A_boss_who_falls_behind_the_hero_leaves_his_chest_in_the_picture_of_the_lamp()
    {
        Quendal.Engine.Screen.Size = new Vector2(1280, 720);
        Begin(new Outing(1, Room: Outing.Arena));
        Wait(1);
        var (boss, lamp) = (Living.Single(), World.First<GreatLamp>()!.Object.Position);
        // No chest is looked up: this is the spot where the boss dies. With the lamp at 0, he is
        // at -12 and the hero halfway at -6, so the last picture has to span twelve metres.
        var chest = boss.Object.Position = lamp - Vector3.UnitZ * 12;
        Hero.Object.Position = lamp - Vector3.UnitZ * 6;
        Kill(boss);
        Host.Until(() => World.First<GreatLamp>()!.IsLit);
        Wait(1);
        Assert.InRange(Camera.Main!.ToView(chest).Y, 0.08f, 0.9f);
        Assert.InRange(Camera.Main!.ToView(lamp + Vector3.UnitY * 2).Y, 0.3f, 0.97f);
    }

    [Theory]
    [InlineData(1, 1280, 720)]
    [InlineData(2, 1280, 720)]
    [InlineData(4, 960, 720)]
    [InlineData(5, 720, 1280)]
    public void With_the_hero_at_the_gate_and_the_boss_at_the_near_end_both_are_seen_whole(int dungeon, int width, int height)
    {
        // A fixed share of the height, used here in place of measuring the bar.
        const float BelowBossBar = 0.84f;
        Quendal.Engine.Screen.Size = new Vector2(width, height);
        Begin(new Outing(dungeon, Room: Outing.Arena));
        Hero.Module<PlayerBehaviourTreeModule>().Current!.Enabled = false;
        var boss = Tame(Living.Single());
        Hero.Object.Position = boss.Object.Position - 5 * Vector3.UnitZ;
        Wait(3);
        // Both points lie far out, so the search within 20 yields the ground nearest to either end
        // of the room. The single & makes both calls run, without which the compiler would not
        // accept the use of end below.
        Assert.True(Ground.Nearest(new Vector3(-3, 0, 30), 20, out var gate) & Ground.Nearest(new Vector3(-3, 0, -10), 20, out var end));
        for (var frame = 0; frame < 80; frame++)
        {
            Hero.At(gate.X, gate.Z);
            boss.Object.Position = end;
            Host.Step();
        }

        // Measured at the side of him that is turned to the player, his radius nearer than his
        // middle, as that part would be cut off first.
        Assert.InRange(Camera.Main!.ToView(boss.Object.Position - boss.HitableRadius * Vector3.UnitZ).Y, 0.01f, 0.5f);
        Assert.InRange(Camera.Main!.ToView(gate + 3 * Vector3.UnitY).Y, 0.5f, BelowBossBar);

        // Now he stands four metres before the hero. The camera has to come back from the wide
        // picture and still keep the space above the gate below the bar.
        boss.Object.Position = gate - 4 * Vector3.UnitZ;
        Wait(1.5f);
        Assert.InRange(Camera.Main!.ToView(gate + 3 * Vector3.UnitY).Y, 0.5f, BelowBossBar);
    }

    [Theory]
    [InlineData(2, 1280, 720)]
    [InlineData(3, 960, 720)]
    [InlineData(5, 720, 1280)]
    [InlineData(6, 1280, 720)]
    public void The_hero_is_seen_whole_with_some_floor_before_him_at_the_near_end_of_a_room(int dungeon, int width, int height)
    {
        Begin(new Outing(dungeon));
        Quendal.Engine.Screen.Size = new Vector2(width, height);
        // He has to outlive the walk through a room with its creatures in it. The limit is
        // assigned before the value, so the value is set under the raised limit.
        var health = Hero.Module<AttributesModule>().Hits;
        (health.MaxValue, health.Value) = (1e6f, 1e6f);
        Devices.Of(Key.S).IsPressed = true;
        Wait(3);
        // Makes sure that the held key has brought him to the near end, or the next check would
        // measure some other place.
        Assert.InRange(Hero.Object.Position.Z, 0, 1.5f);
        Assert.InRange(Camera.Main!.ToView(Hero.Object.Position - Vector3.UnitZ).Y, 0.01f, 0.5f);
    }

    /// <summary>Creatures were a few pixels high there, in the dark, and below the room the picture showed where the land ends.</summary>
    [Theory]
    [InlineData(400, 800, 23)]
    [InlineData(540, 960, 29)]
    [InlineData(720, 1280, 30)]
    [InlineData(720, 1440, 30)]
    public void In_a_tall_window_the_hero_is_near_and_in_the_light_in_every_corner(int width, int height, float leastPixelsOfMetre)
    {
        // The second number is half the length of a line laid through him from side to side; its
        // two ends give the scale of the picture at his place.
        const float builtBefore = 6.4f, besideHim = 0.7f;
        EnterAlone(new Outing(3) { Piece = "Ground 0" });
        Quendal.Engine.Screen.Size = new Vector2(width, height);
        foreach (var (x, z) in ((float, float)[])[(-9, 1), (9, 1), (-9, 14), (9, 14)])
        {
            Assert.True(Ground.Nearest(new Vector3(x, 0, z), 6, out var corner));
            for (var end = Clock.Time + 1.5f; Clock.Time < end; Host.Step())
                Hero.At(corner.X, corner.Z);
            var (camera, place) = (Camera.Main!, Hero.Object.Position);
            var (left, right) = (camera.ToView(place - besideHim * Vector3.UnitX), camera.ToView(place + besideHim * Vector3.UnitX));
            Assert.InRange(left.X, 0, 1);
            Assert.InRange(right.X, 0, 1);
            Assert.InRange(left.Y, 0.16f, 0.75f);
            // Pixels to a metre where he stands. Ends 0.07 apart in a window 720 wide are 50.4
            // pixels for 1.4 metres, which makes 36, between the 30 asked for and 60.
            Assert.InRange((right.X - left.X) * width / (2 * besideHim), leastPixelsOfMetre, 60);
            // What the camera has drawn back is taken off its distance first; the rest may go 3
            // beyond the start of the fog.
            Assert.InRange(Vector3.Distance(camera.Object.Position, place) - camera.DrawnBack, 0, Lighting.Current.FogStart + 3);
            // The floor seen at the middle of the lower edge. If it lay farther out than 6.4
            // before the origin, the picture would show where the land ends.
            Assert.InRange(camera.FloorAt(new Vector2(width / 2, 0), 0)!.Value.Z, -builtBefore, place.Z);
        }
    }

    [Fact]
    public void The_camera_leans_back_towards_who_hunts_the_hero_from_behind()
    {
        EnterAlone(new Outing(2) { Piece = "Ground 0" });
        LetTheHeroEndureAll();
        Hero.Object.Position = new Vector3(0, 0, 13);
        var foe = Outing.Summon(DustPage, new Vector3(0, 0, 6.5f));
        // Without a behaviour tree the foe is left where he was put, 6.5 metres behind the hero.
        foe.Module<EnemyBehaviourTreeModule>().Current = null;
        Wait(3);
        Assert.InRange(Camera.Main!.ToView(foe.Object.Position).Y, 0.2f, 0.5f);
        Assert.InRange(Camera.Main.ToView(Hero.Object.Position + 2 * Vector3.UnitY).Y, 0.3f, 0.85f);
    }

    /// <summary>It slid to and fro with those around him, and with it whatever he aimed at.</summary>
    [Fact]
    public void While_the_hero_stands_the_picture_does_too_unless_somebody_would_be_out_of_it()
    {
        EnterAlone(new Outing(2) { Piece = "Ground 0" });
        LetTheHeroEndureAll();
        Hero.Object.Position = new Vector3(0, 0, 13);
        var foe = Outing.Summon(DustPage, new Vector3(0, 0, 17));
        foe.Module<EnemyBehaviourTreeModule>().Current = null;
        Wait(2);
        var before = Seen();
        // All of these are at most four metres from the hero at 13, before or behind him, and he
        // may not shift by more than 0.002 in any frame, not even for a moment.
        foreach (var place in (float[])[9, 17, 9.5f, 14])
        {
            foe.Object.Position = new Vector3(0, 0, place);
            for (var end = Clock.Time + 1.5f; Clock.Time < end; Host.Step())
                Assert.Equal(before, Seen(), 0.002f);
        }

        // At 6.5 metres behind him the foe would be out of the picture, so it has to move now, and
        // the hero rises in it by 0.05 or more.
        foe.Object.Position = new Vector3(0, 0, 6.5f);
        Wait(3);
        Assert.InRange(Seen(), before + 0.05f, 1);

        float Seen() => Camera.Main!.ToView(Hero.Object.Position).Y;
    }

    /// <summary>Who sleeps behind him is seen at once.</summary>
    [Fact]
    public void A_room_is_lit_with_everybody_in_the_picture_and_it_rests_as_long_as_nobody_stirs()
    {
        Quendal.Engine.Screen.Size = new Vector2(1280, 720);
        Begin(new Outing(5, GameDifficulty.Medium, Room: 2) { Piece = "Ground 1" });
        // Measured without any wait after the beginning, so a camera that still had to glide to
        // its place would fail in the frames that follow.
        var before = Camera.Main!.ToView(Hero.Object.Position).Y;
        for (var end = Clock.Time + 4; Clock.Time < end; Host.Step())
            Assert.Equal(before, Camera.Main.ToView(Hero.Object.Position).Y, 0.01f);
        Assert.All(Living, one => Assert.InRange(Camera.Main.ToView(one.Object.Position).Y, 0.05f, 0.95f));
    }

    /// <summary>It would else stand below the edge of the picture, or under the buttons.</summary>
    [Theory]
    [InlineData(0, 0.12f)]
    [InlineData(6.6f, 0.18f)]
    public void Whoever_fights_the_hero_from_nearer_to_the_player_is_seen_too(float aside, float lowest)
    {
        EnterAlone(new Outing(2) { Piece = "Ground 0" });
        LetTheHeroEndureAll();
        var near = World.ByTag(Tags.Spawnpoint)!.Position;
        // The foe comes 1.8 metres nearer to the player than the hero, close to the edge where the
        // room begins. Off to the side the lowest place allowed is higher, 0.18 instead of 0.12.
        Hero.Object.Position = near + new Vector3(aside, 0, 2);
        var foe = Outing.Summon(DustPage, near + new Vector3(aside, 0, 0.2f));
        foe.Module<EnemyBehaviourTreeModule>().Current = null;
        Wait(3);
        Assert.InRange(Camera.Main!.ToView(foe.Object.Position).Y, lowest, 0.6f);
        Assert.InRange(Camera.Main.ToView(Hero.Object.Position + 2 * Vector3.UnitY).Y, 0.2f, 0.85f);
    }
}
