using Game.Tests.Characters;
using Playing;
using Quendal.Characters;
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
                for (var end = Clock.Time + 1.5f; Clock.Time < end; Host.Step())
                {
                    boss.At(far.X, far.Z);
                    Hero.At(0, far.Z - away);
                }

                var (camera, bar) = (Camera.Main!, ((Node)World.First<HPBarsManager>()!.BossHpBarView.Object).Corners);
                Assert.InRange(camera.ToView(boss.Object.Position + head).Y, 0.3f, bar.LowerLeft.Y / height);
                Assert.InRange(camera.ToView(Hero.Object.Position).Y, 0.12f, 0.8f);
            }
    }
}
