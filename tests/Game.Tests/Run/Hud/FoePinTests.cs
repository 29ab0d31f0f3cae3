using Game.Tests.Characters;
using Playing;
using Quendal.Characters;
using Quendal.Core;

namespace Game.Tests.Run;

public sealed class FoePinTests : QuietRoom
{
    private static Node[] Arrows => [.. World.ByName("Foe pins")!.Children.Cast<Node>().Where(arrow => arrow.Active)];

    [Theory]
    [InlineData(1280, 720)]
    [InlineData(720, 1280)]
    public void An_arrow_tells_of_a_creature_that_is_after_the_hero_from_beyond_the_picture(int width, int height)
    {
        BeginAlone(new Outing(3) { Piece = "Ground 0" });
        Quendal.Engine.Screen.Size = new Vector2(width, height);
        LetTheHeroEndureAll();
        var (creature, ground) = (Dummy(Hero.Object.Position + 4 * Vector3.UnitZ), Hero.Object.Position);
        Chase();
        Assert.Empty(Arrows);

        // as if the floor went on behind the entrance
        creature.Object.Position = ground - 12 * Vector3.UnitZ;
        Chase();
        var arrow = Assert.Single(Arrows);
        Assert.InRange(arrow.Offset.Y / ((Node)arrow.Parent!).Rect.Height, -0.5f, -0.4f);
        Assert.True(Vector3.Transform(Vector3.UnitY, arrow.LocalRotation).Y < -0.99f);

        Kill(creature);
        Host.Step();
        Assert.Empty(Arrows);

        void Chase()
        {
            for (var end = Clock.Time + 0.5f; Clock.Time < end; Host.Step())
                creature.Module<BaseEnemyModule>().Enemy = Hero;
        }
    }
}
