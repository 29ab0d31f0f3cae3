/*
 * Plays real rooms and checks the marks that lead the player to a creature: an arrow, the caller's
 * horn and the pocketer's coin. Each test begins a room, lets the hero endure all, brings a
 * creature into place and steps the host before it reads a mark. Offsets count from the middle of
 * the parent, so -0.5 of its height is the lower edge. Where a mark hangs over a head, the
 * expected place comes from the camera's view of a point two units above the creature.
 */
using Game.Tests.Characters;
using Playing;
using Quendal.Characters;
using Quendal.Core;
using Quendal.Dungeon;
using Quendal.UI;
using static Playing.Creatures;

namespace Game.Tests.Run;

public sealed class FoePinTests : QuietRoom
{
    /// <summary>
    /// Looked up anew at each use, and only active children count, so an arrow that is merely
    /// switched off passes as gone.
    /// </summary>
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
        creature.Object.Position = ground - 14 * Vector3.UnitZ;
        Chase();
        var arrow = Assert.Single(Arrows);
        // The arrow must lie in the lowest tenth of the parent, as the creature is now behind the
        // hero.
        Assert.InRange(arrow.Offset.Y / ((Node)arrow.Parent!).Rect.Height, -0.5f, -0.4f);
        // The arrow's own up, once turned, must point almost straight down: -0.99 leaves about 8
        // degrees to either side.
        Assert.True(Vector3.Transform(Vector3.UnitY, arrow.LocalRotation).Y < -0.99f);

        Kill(creature);
        Host.Step();
        Assert.Empty(Arrows);

        void Chase()
        {
            // The hero is named as the enemy before every step, for half a second of game time, so
            // the creature is after him throughout.
            for (var end = Clock.Time + 0.5f; Clock.Time < end; Host.Step())
                creature.Module<BaseEnemyModule>().Enemy = Hero;
        }
    }

    /// <summary>The player was told to strike him, and did not see whom that meant.</summary>
    [Fact]
    public void A_horn_hangs_over_the_leader_who_calls_others_and_is_gone_once_he_does_not()
    {
        BeginFight(4, FightShape.Chase);
        LetTheHeroEndureAll();
        Hero.Module<RootsModule>()._long = float.MaxValue; // nobody tells him to move
        var pin = (Node)World.ByName("Caller pin")!.Children[0];
        Host.Until(() => Screen<WavesController>() is { IsShowed.Value: true, Goal.Value: WavesController.Caller }, limit: 12);
        // Single also demands that exactly one of the living leads the room.
        var caller = Living.Single(static one => one.LeadsTheRoom);
        Assert.True(pin.Active);
        var (head, size) = (Camera.Main!.ToView(caller.Object.Position + 2 * Vector3.UnitY), ((Node)pin.Parent!).Rect);
        Assert.InRange(Vector2.Distance(pin.Offset, new Vector2((head.X - 0.5f) * size.Width, (head.Y - 0.5f) * size.Height)), 0, 200);

        // 0.49 of the maximum takes the caller just below half his health; the pin and the goal
        // must then both be gone.
        caller.Module<AttributesModule>().Hits.Value = 0.49f * caller.Module<AttributesModule>().Hits.MaxValue;
        Wait(0.1f);
        Assert.Equal((false, false), (pin.Active, Screen<WavesController>().Goal.Value == WavesController.Caller));
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void A_coin_hangs_over_the_pocketer_that_is_to_be_caught_and_waits_at_the_edge_while_he_is_beyond_it(bool isWanted)
    {
        BeginAlone(new Outing(3) { Piece = "Ground 0" });
        AppSettings.Instance.GoblinAlert.Value = isWanted;
        LetTheHeroEndureAll();
        var pin = (Node)World.ByName("Pocketer pin")!.Children[0];
        var thief = Tame(Outing.Summon(Pocketer, Hero.Object.Position + 4 * Vector3.UnitZ));
        Wait(1);
        Assert.Equal(isWanted, pin.Active);
        if (!isWanted)
            return;
        var head = Camera.Main!.ToView(thief.Object.Position + 2 * Vector3.UnitY);
        var size = ((Node)pin.Parent!).Rect;
        Assert.InRange(Vector2.Distance(pin.Offset, new Vector2((head.X - 0.5f) * size.Width, (head.Y - 0.5f) * size.Height)), 0, 120);

        thief.Object.Position = Hero.Object.Position - 12 * Vector3.UnitZ;
        Host.Step(2);
        Assert.InRange(pin.Offset.Y / size.Height, -0.5f, -0.38f);
        // Beyond the edge the thief is marked by his coin alone, with no arrow beside it.
        Assert.Empty(Arrows);

        Kill(thief);
        Host.Step(2);
        Assert.False(pin.Active);
    }
}
