/*
 * Plays the piece "Landmark" of several dungeons and checks that what stands there warns in time,
 * strikes whoever stays and stops when the room is cleared. The tests begin alike: the hero is
 * alone, his abilities are off and he stands at Home. Then Host.Until and Wait move the clock
 * while TrapMark.Shown tells which floor is marked. IsMarked and Place read those marks at the
 * moment of the call, so a spot they gave has to be asked for again once time has gone on.
 */
using Game.Tests.Characters;
using Playing;
using Quendal.Abilities;
using Quendal.Characters;
using Quendal.Dungeon;

namespace Game.Tests.Run;

/// <summary>What stands half way to each boss takes part in the fight there.</summary>
public class HalfWayTests : QuietRoom
{
    private static readonly Vector3 Home = new(0, 0, 5.5f);

    [Theory]
    [InlineData(2, "Lanterns fall where you walk. Lead creatures there.")]
    [InlineData(3, "The crystal throws rays. Stand between them.")]
    [InlineData(4, "It breathes to where you stand. Lead creatures into it.")]
    [InlineData(6, "Keep off the wandering stars. Lead creatures into them!")]
    public void It_warns_and_costs_a_creature_more_than_the_hero_and_nobody_who_steps_aside(int dungeon, string words)
    {
        BeginAlone(new Outing(dungeon) { Piece = "Landmark" });
        // Otherwise an ability of the hero might strike the creature, and its loss of health is to
        // come from the landmark alone.
        Hero.Module<PlayerAbilitiesModule>().Enabled = false;
        Stand(Home);
        var blows = Blows();
        Host.Until(() => Shows(words), limit: 4); // before there is anything to get away from
        Assert.Empty(TrapMark.Shown);
        Host.Until(() => TrapMark.Shown.Count > 0, limit: 8);
        Assert.Empty(blows);
        // The clock is read when the first mark shows, so the check after the blow measures how
        // long the warning was.
        var (place, since) = (Place(isMarked: true), Clock.Time);
        var creature = Dummy(place);
        creature.Module<BaseEnemyModule>().Enemy = Hero;
        var (health, whole) = (creature.Module<AttributesModule>().Hits, Health.Value);
        // Hero and creature are put on the same marked spot in each step, so neither can walk out
        // of it. It ends only when both have been hurt, as the comparison below needs both losses.
        Host.Until(() =>
        {
            if (!IsMarked(place))
                place = Place(isMarked: true); // what moves has gone by before it struck
            creature.Module<KnockbackModule>().Knockback(Vector3.UnitZ, 0.01f, 0.2f); // whoever comes there by himself is harmed less
            Hero.Object.Position = creature.Object.Position = place;
            return blows.Count > 0 && health.Value < health.MaxValue;
        }, limit: 4);
        Assert.True(Clock.Time - since > 0.7f);
        // Compares shares of the full health, not points: a creature that falls from 50 to 30 has
        // lost 0.4, a hero who falls from 100 to 90 only 0.1.
        Assert.True(1 - health.Value / health.MaxValue > (whole - Health.Value) / Health.MaxValue);

        creature.Object.Destroy();
        blows.Clear();
        // For twelve seconds the hero moves only when his spot is marked, and then to the nearest
        // one that is not. A blow in that time would have come without a mark he could heed.
        for (var end = Clock.Time + 12; Clock.Time < end; Host.Step())
            if (IsMarked(Hero.Object.Position))
                Hero.Object.Position = Place(isMarked: false);
        Assert.Empty(blows);

        Host.Until(() => TrapMark.Shown.Count > 0, limit: 9);
        // Waits for a new mark first, so that clearing the room has something to take away.
        Get<MapEventsModule>().InvokeRoomCleared();
        Wait(4);
        Assert.Empty(TrapMark.Shown);
    }

    /// <summary>It was seen to come by a thin line alone, and took a quarter of his health.</summary>
    [Fact]
    public void The_floor_before_a_wandering_star_is_red_a_second_ahead_also_for_who_stands_far_away()
    {
        BeginAlone(new Outing(6) { Piece = "Landmark" });
        Hero.Module<PlayerAbilitiesModule>().Enabled = false;
        Stand(Home);
        Host.Until(() => TrapMark.Shown.Count == 2, limit: 8);
        Wait(2);
        // Works on a copy, since the marks that are shown may change while the clock runs inside
        // the loop.
        foreach (var mark in TrapMark.Shown.ToList())
        {
            var sign = mark.Object.Components.OfType<Polyline>().Single(line => line.On);
            var star = mark.Object.Parent!.Children.Single(part => part.Name == "Body");
            // The middle of the last piece of the line is where the star should arrive. It is read
            // before time moves on, together with the clock.
            var (end, start) = ((sign.Next[^1].From + sign.Next[^1].To) / 2, Clock.Time);
            Assert.True(sign.Enabled);
            // Both heights are set to 0, so only the distance on the floor counts and not how high
            // the star hangs.
            Host.Until(() => Vector3.Distance(star.Position with { Y = 0 }, end with { Y = 0 }) < 0.3f, limit: 2);
            Assert.True(Clock.Time - start > 1);
        }
    }

    /// <summary>Red never lies: a moment in which nothing hurts him is no leave to stay there.</summary>
    [Fact]
    public void Whoever_stays_in_the_breath_is_struck_as_soon_as_he_can_be_hurt_again()
    {
        BeginAlone(new Outing(4) { Piece = "Landmark" });
        Hero.Module<PlayerAbilitiesModule>().Enabled = false;
        Stand(Home);
        var (blows, life) = (Blows(), Hero.Module<AttributesModule>());
        Host.Until(() => TrapMark.Shown.Count > 0, limit: 8);
        var breath = World.All<TrapTriggerModule>().Select(edge => edge.Object.Get<Collider>()!).ToList();
        Host.Until(() =>
        {
            // Renewed in each step until an edge of the breath is on, so the hero is still spared
            // for about 0.2 seconds when it reaches him. After 0.1 seconds there must be no blow,
            // after 0.3 exactly one.
            life.Spare(0.2f);
            return breath.Exists(edge => edge.Enabled);
        }, limit: 3);
        Wait(0.1f);
        Assert.Empty(blows);
        Wait(0.2f);
        Assert.Single(blows);
    }

    private static bool IsMarked(Vector3 place) => TrapMark.Shown.Exists(mark => mark.Covers(place, 0.5f));

    /// <summary>The nearest floor to the room's entrance that is marked, or is not.</summary>
    private static Vector3 Place(bool isMarked)
    {
        // The grid has steps of 0.4: up to 6.4 to either side of Home and up to 9.2 ahead of it.
        // Marked and unmarked use different margins, -0.4 and 0.5, so the two are not plain
        // opposites.
        var places = from x in Enumerable.Range(-16, 33)
                     from z in Enumerable.Range(0, 24)
                     let place = Home + new Vector3(0.4f * x, 0, 0.4f * z)
                     where Ground.Nearest(place, 0.01f, out _) && (isMarked ? TrapMark.Shown.Exists(mark => mark.Covers(place, -0.4f)) : !IsMarked(place))
                     orderby Vector3.Distance(place, Home)
                     select place;
        // Throws if no spot of the grid fits, so Place(isMarked: true) must be called only while a
        // mark lies within it.
        return places.First();
    }
}
