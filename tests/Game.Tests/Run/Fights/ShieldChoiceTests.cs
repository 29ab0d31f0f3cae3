/*
 * Sets up a hero, a creature with a dish, somebody hidden behind it and others in the open, and
 * checks whom he chooses. One test looks at the enemy picked for his plain shots, the other at the
 * target and line of a charge held with the space key. Both put the figures back on their places
 * at each step, because even a small move would change who covers whom.
 */
using Game.Tests.Characters;
using Playing;
using Quendal.Characters;
using Quendal.Content;
using Quendal.Dungeon;
using static Playing.Creatures;

namespace Game.Tests.Run;

/// <summary>Whom the hero shoots where somebody holds a dish before himself and others.</summary>
public sealed class ShieldChoiceTests : HeroOuting
{
    /// <summary>Arrow after arrow went into the dish, or at a captain whom his guard covered.</summary>
    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void His_shots_go_past_a_dish_and_whoever_stands_behind_it_to_one_in_the_open_and_to_a_covered_captain_last(bool isAnyInTheOpen)
    {
        BeginFight(3, FightShape.Captain);
        LeaveNothingToChance();
        Hero.Harden();
        Host.Until(static () => Living.Exists(static one => one.LeadsTheRoom), limit: 3);
        Wait(1);
        var (captain, way) = (Living.Single(static one => one.LeadsTheRoom), StandBeforeLane());
        // Sends the whole group far away, the captain with it; the loop below brings only him
        // back. The dish bearer is summoned after this line and so isn't sent along.
        Living.ForEach(static one => Tame(one).Object.Position = new Vector3(0, 0, -50));
        var (here, warden) = (Hero.Object.Position, Tame(Outing.Summon(Dishwarden, Hero.Object.Position + way * 3.5f)));
        var (hidden, open) = (Dummy(here), isAnyInTheOpen ? Dummy(here) : null);
        // Distances from the hero are 3 for the captain, 3.5 for the dish and 4.7 for the other
        // two, one of them behind the dish and one 30 degrees beside it. The nearest is thus the
        // one he must not choose.
        for (var end = Clock.Time + 1; Clock.Time < end; Host.Step())
        {
            Hero.At(here.X, here.Z);
            (warden.Object.Position, warden.Object.Rotation) = (here + way * 3.5f, Turn.Along(-way));
            hidden.Object.Position = here + way * 4.7f;
            captain.Object.Position = here + Vector3.Transform(way * 3, Turn.ByYaw(-70));
            open?.Object.Position = here + Vector3.Transform(way * 4.7f, Turn.ByYaw(30));
        }

        // With somebody in the open that one is expected although he stands farther off; without
        // him it is the dish bearer, still before the captain.
        Assert.Equal(open ?? warden, Hero.Module<NearestEnemyModule>().Enemy);
    }

    /// <summary>The line was bright, and all sparks went into the dish of somebody else.</summary>
    [Theory]
    [InlineData(0, true)]
    [InlineData(0.9f, true)]
    [InlineData(0, false)]
    public void A_line_that_ends_at_a_dish_is_grey_if_he_points_at_the_one_behind_it_and_else_it_goes_to_somebody_in_the_open(float aside, bool points)
    {
        EnterAlone(new Outing(2) { Piece = "Ground 0" });
        LeaveNothingToChance();
        var way = StandBeforeLane();
        Hero.Module<PlayerBehaviourTreeModule>().Current!.Enabled = false;
        var (here, beside) = (Hero.Object.Position, Vector3.Transform(way, Turn.ByYaw(90)));
        var (warden, hidden) = (Tame(Outing.Summon(Dishwarden, here + way * 3)), Tame(Outing.Summon(Rootboar, here + way * 6, CreatureQuality.Elite)));
        var open = Dummy(here + beside * 4);
        for (var i = 0; i < SparksModule.Most; i++)
            Hero.Module<SparksModule>().Light(open.Object.Position);
        // Without pointing, the mouse is left alone and the target has to be the one in the open.
        if (points)
            Devices.MousePosition = Project(hidden.Object.Position);
        Devices.Of(Key.Space).IsPressed = true;
        Stay(2.5f);
        var line = Hero.Module<ChargeLine>();
        Assert.Equal((points ? hidden : open, points), (Hero.Module<ChargeAimModule>().Target, line.IsStopped));
        // The dish is 3 units away and the one behind it 6, so a line that ends between 2 and 4
        // has stopped at the dish.
        if (points)
            Assert.InRange(Vector3.Distance(line._line.Points[1], here), 2, 4);
        // The tree was off while he charged and has to run again before the key is let go.
        Hero.Module<PlayerBehaviourTreeModule>().Current!.Enabled = true;
        var whole = hidden.Health();
        Devices.Of(Key.Space).IsPressed = false;
        Stay(0.8f);
        // Whether he pointed or not, nothing may have reached the one behind the dish.
        Assert.Equal(whole, hidden.Health());

        // Does the work of Wait, but holds the three on their line; aside shifts the dish by up to
        // 0.9, which must still cover.
        void Stay(float seconds)
        {
            for (var end = Clock.Time + seconds; Clock.Time < end; Host.Step())
            {
                Hero.At(here.X, here.Z);
                (warden.Object.Position, warden.Object.Rotation) = (here + way * 3 + beside * aside, Turn.Along(-way));
                hidden.Object.Position = here + way * 6;
            }
        }
    }
}
