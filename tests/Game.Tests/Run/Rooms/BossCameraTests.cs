/*
 * Measures where the camera puts an opponent and the hero, as shares of the picture's height. Both
 * tests tame the opponent and set the two figures back on their places before each step, so that
 * the camera has time to settle on a fixed pair. The top of the opponent is found by adding the
 * height of his body to his position. One test goes down the arena at several screen sizes, the
 * other compares a room before and after its leader is met.
 */
using Game.Tests.Characters;
using Playing;
using Quendal.Characters;
using Quendal.Dungeon;
using Quendal.UI;

namespace Game.Tests.Run;

public sealed class BossCameraTests : RealOuting
{
    /// <summary>Nobody announces a blow from behind his own health.</summary>
    [Theory]
    [InlineData(1, 1280, 720)]
    [InlineData(1, 540, 960)]
    [InlineData(3, 1280, 720)]
    [InlineData(6, 1280, 720)]
    public void A_boss_at_the_far_end_of_his_room_is_seen_whole_below_his_bar_and_so_is_the_hero(int dungeon, int width, int height)
    {
        Begin(new Outing(dungeon, Room: Outing.Arena));
        Quendal.Engine.Screen.Size = new Vector2(width, height);
        LetTheHeroEndureAll();
        World.All<Quendal.Dungeon.Trap>().ForEach(trap => trap.Object.Destroy());
        var boss = Tame(Living.Single(one => one.Boss));
        var head = Vector3.UnitY * boss.Module<EnemyGraphicsModule>().Body!.Get<BodySize>()!.Height;
        for (var z = 12f; Ground.Nearest(new Vector3(0, 0, z), 0.3f, out var far); z++)
            foreach (var away in new[] { 4, 6, 8 })
            {
                // Positions are renewed before the step, so what either of them does in a step is
                // undone before the next one.
                for (var end = Clock.Time + 1.5f; Clock.Time < end; Host.Step())
                {
                    boss.At(far.X, far.Z);
                    Hero.At(0, far.Z - away);
                }

                var (camera, bar) = (Camera.Main!, ((Node)World.First<HPBarsManager>()!.BossHpBarView.Object).Corners);
                // The corner of the bar is in pixels, and dividing it by the height gives the same
                // share as ToView.
                Assert.InRange(camera.ToView(boss.Object.Position + head).Y, 0.3f, bar.LowerLeft.Y / height);
                Assert.InRange(camera.ToView(Hero.Object.Position).Y, 0.12f, 0.8f);
            }
    }

    private const float Away = 14;

    /// <summary>He has the same bar. Once he falls the picture is the hero's alone again.</summary>
    [Fact]
    public void The_leader_of_a_room_is_kept_below_his_bar_too()
    {
        EnterAlone(new Outing(2) { Piece = "Ground 0" });
        var place = Hero.Object.Position;
        var leader = Tame(Outing.Summon(102, place + Away * Vector3.UnitZ, CreatureQuality.Elite));
        // Before Meet his head is above 0.9, so the later bound is not met by the distance alone.
        Assert.True(Head() > 0.9f, $"{Head()}");
        Get<MapEnemiesModule>().Meet(leader);
        var bar = ((Node)World.First<HPBarsManager>()!.BossHpBarView.Object).Corners.LowerLeft.Y;
        Assert.InRange(Head(), 0.3f, bar / Quendal.Engine.Screen.Size.Y);
        Kill(leader);
        Assert.Null(World.First<LookAtCameraController>()!.Companion);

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
}
