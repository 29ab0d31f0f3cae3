/*
 * Plays one chosen move of a boss against a hero whose position the test dictates, then checks
 * what struck him, where the marks lay or how far the boss went. Every test calls Begin first,
 * which prepares the room, starts the cast and returns a list that a hit handler goes on filling.
 * The test then drives the shared game state with Host.Until, whose condition also moves the hero
 * and gathers samples. Since the list is live, its count means something only after that stepping.
 */
using Game.Tests.Characters;
using Playing;
using Quendal.Abilities;
using Quendal.Characters;
using Quendal.Content;
using Quendal.Data;

namespace Game.Tests.Run;

/// <summary>Single moves of the first three bosses, in their own rooms: each has one idea, and all he does speaks of it.</summary>
public sealed class BossMovesTests : BossOuting
{
    private const int Gatepost = 1, HollowKeeper = 2, Weighbridge = 3, MotherDrill = 4, Steward = 5;
    private const int There = 8, Table = 9, Gate = 14, TwoGates = 51, FromAllSides = 52, FallingGate = 61, TwiceFalling = 83, SwingingGate = 84, Turnstile = 91;
    private const int BelowTheRock = 17, BelowTheRoots = 87;

    /// <summary>
    /// Searched anew at each access, so it holds just the circles shown at that moment; a test that
    /// needs earlier ones has to collect them.
    /// </summary>
    private static List<CircleAreaTarget> Marks => World.All<CircleAreaTarget>().FindAll(circle => circle.IsShowed);

    [Theory]
    [InlineData(Gatepost, SwingingGate, 5, 1)]
    [InlineData(Gatepost, SwingingGate, 7, 1)]
    [InlineData(Gatepost, TwoGates, 5.7f, 1)]
    [InlineData(Gatepost, Gate, 6.65f, 1)]
    [InlineData(Gatepost, SwingingGate, 6.65f, 1)]
    [InlineData(Gatepost, TwoGates, 6.65f, 1)]
    [InlineData(Gatepost, Turnstile, 5, 2)]
    [InlineData(Gatepost, Turnstile, 6.65f, 2)]
    [InlineData(Gatepost, FallingGate, 5, 1)]
    [InlineData(HollowKeeper, FromAllSides, 5, 1)]
    [InlineData(Weighbridge, There, 5, 2)]
    [InlineData(Weighbridge, TwiceFalling, 5, 3)]
    public void Whoever_stands_still_is_struck(int dungeon, int move, float away, int fewest)
    {
        var blows = Begin(dungeon, move, away, out var slot);
        var place = Hero.Object.Position;
        Host.Until(() =>
        {
            // Put back at each check, so that nothing which shifts him during the move can carry
            // him out of its way.
            Hero.At(place.X, place.Z);
            return !slot.InCastingState;
        }, limit: 14);
        Assert.InRange(blows.Count, fewest, 8);
    }

    /// <summary>Half of her health was lost to somebody who went round her, with a stop for each shot.</summary>
    [Theory]
    [InlineData(MotherDrill, BelowTheRock, 90, true)]
    [InlineData(MotherDrill, BelowTheRock, -90, true)]
    [InlineData(MotherDrill, BelowTheRock, 0, false)]
    [InlineData(HollowKeeper, BelowTheRoots, 90, true)]
    [InlineData(HollowKeeper, BelowTheRoots, 0, false)]
    public void Whoever_comes_up_from_below_bars_the_way_round_himself_but_not_the_way_past(int dungeon, int move, float degrees, bool isStruck)
    {
        const float pace = 2.6f; // with his stops
        var blows = Begin(dungeon, move, away: 5, out var slot);
        var (place, boss) = (Hero.Object.Position, Boss.Object.Position);
        Host.Until(() =>
        {
            // Taken afresh from the boss at each step: 0 degrees leads straight away from him,
            // while 90 or -90 stays at right angles to the line between them and so bends into a
            // path round him.
            var way = Vector3.Transform(Turn.Unit((place - boss) with { Y = 0 }), Turn.ByYaw(degrees));
            if (Ground.Nearest(place + way * (pace * Clock.Delta), 0.1f, out var next))
                place = next;
            Hero.At(place.X, place.Z);
            return !slot.InCastingState;
        }, limit: 8);
        Assert.Equal(isStruck, blows.Count > 0);
    }

    /// <summary>Its bars came up on both sides of him, and nothing told why he was spared.</summary>
    [Fact]
    public void Nobody_is_safe_between_two_circles_of_a_row()
    {
        var blows = Begin(Gatepost, TwoGates, 5.7f, out _);
        Host.Until(() => Marks.Count > 3, limit: 4);
        // Pairs every mark with every mark, itself included. Equal remaining time picks one row,
        // and a distance below twice the range picks circles that overlap: with a range of 2,
        // centres 3.9 apart count and 4.1 do not. The widest such pair has the thinnest overlap; a
        // mark paired with itself has distance 0 and wins only if nothing else overlaps.
        var (first, second) = Marks.SelectMany(_ => Marks, static (one, other) => (one, other))
            .Where(static pair => MathF.Abs(pair.one.Remaining - pair.other.Remaining) < 0.01f && Away(pair) < 2 * pair.one.Range).MaxBy(Away);
        var seam = (first.Object.Position + second.Object.Position) / 2;
        // Half the distance is how far the seam lies from either centre, so it must fall within
        // the rim of both circles.
        Assert.InRange(Away((first, second)) / 2, first.Range - Rim.Width, first.Range);
        Host.Until(() =>
        {
            Hero.At(seam.X, seam.Z);
            return !first.IsShowed;
        }, limit: 4);
        Host.Step(2);
        // Exactly one: the overlap must neither spare him nor strike him twice.
        Assert.Single(blows);

        static float Away((CircleAreaTarget One, CircleAreaTarget Other) pair) => Vector3.Distance(pair.One.Object.Position, pair.Other.Object.Position);
    }

    /// <summary>He looks for it as soon as the first row is shown, and needs no more than three steps.</summary>
    [Theory]
    [InlineData(SwingingGate, 5)]
    [InlineData(SwingingGate, 7)]
    [InlineData(TwoGates, 5.7f)]
    public void Each_gate_is_open_near_the_hero(int move, float away)
    {
        Begin(Gatepost, move, away, out var slot);
        // A set, because the same mark is seen at many steps; by the end it holds the circles of
        // all rows shown during the cast.
        var (place, struck) = (Hero.Object.Position, new HashSet<(float X, float Z, float Radius)>());
        Host.Until(() =>
        {
            Hero.At(place.X, place.Z);
            foreach (var mark in Marks)
                struck.Add((mark.Object.Position.X, mark.Object.Position.Z, mark.Range));
            return !slot.InCastingState;
        }, limit: 14);
        // Starts beyond the accepted 3.2, so finding no free spot fails the test.
        var nearest = 9f;
        for (var x = -4f; x <= 4; x += 0.25f)
            for (var z = -4f; z <= 4; z += 0.25f)
                if (Ground.Nearest(place + new Vector3(x, 0, z), 0.1f, out var free)
                    && struck.All(mark => Vector2.Distance(new(mark.X, mark.Z), new(free.X, free.Z)) > mark.Radius + 0.1f))
                    nearest = Math.Min(nearest, Vector3.Distance(free, place));
        // The lower bound demands that his own place was covered; otherwise the nearest free spot
        // would be at distance 0.
        Assert.InRange(nearest, 0.1f, 3.2f);
    }

    /// <summary>What falls on it has been announced by the table.</summary>
    [Fact]
    public void The_dishes_of_the_steward_s_table_come_down_with_its_blow_and_have_no_marks_of_their_own()
    {
        var blows = Begin(Steward, Table, 5, out _);
        var (place, fell) = (Hero.Object.Position, 0f);
        Host.Until(() =>
        {
            Hero.At(place.X, place.Z);
            Assert.Empty(Marks);
            // Overwritten while any dish is still higher than 1, so it ends as the last moment
            // before they were all down.
            if (Dishes().Exists(static dish => dish.Position.Y > 1))
                fell = Clock.Time;
            return blows.Count > 0;
        }, limit: 6);
        Assert.InRange(Clock.Time - fell, 0, 0.15f);
        Host.Step(2);
        Assert.True(Dishes().Count > 3);

        static List<SceneObject> Dishes() =>
            World.All<Model>().FindAll(static model => model.Figure == PropModels.Dish).ConvertAll(static model => model.Object);
    }

    /// <summary>He comes back on the rails on which he went.</summary>
    [Fact]
    public void Weighbridge_rolls_through_the_hero_and_home_again_on_rails()
    {
        Begin(Weighbridge, There, 5, out var slot);
        var (home, farthest, rails) = (Boss.Object.Position, 0f, 0);
        Host.Until(() =>
        {
            farthest = Math.Max(farthest, Vector3.Distance(home, Boss.Object.Position));
            // Counts the checks at which a rail lane is visible, not the lanes themselves.
            rails += World.All<Polyline>().Exists(line => line is { On: true, Cover: RailLane, Object.ActiveInScene: true }) ? 1 : 0;
            return !slot.InCastingState;
        }, limit: 14);
        // He starts 5 from the hero, so the lower bound means he got at least as far as the hero's
        // distance.
        Assert.InRange(farthest, 5, 12);
        Assert.InRange(Vector3.Distance(home, Boss.Object.Position), 0, 1.5f);
        Assert.InRange(rails, 50, 1000);
    }

    /// <returns>The blows that the hero takes from that move.</returns>
    private List<Hit> Begin(int dungeon, int move, float away, out AbilitySlot slot)
    {
        Begin(new Outing(dungeon, move is FallingGate or TwiceFalling ? GameDifficulty.Hard : GameDifficulty.Medium, Room: Outing.Arena));
        LetTheHeroEndureAll();
        World.All<Quendal.Dungeon.Trap>().ForEach(trap => trap.Object.Destroy());
        Host.Until(() => Boss.Controller.GetModule<BaseEnemyModule>() is { Enemy: not null });
        var (boss, abilities) = (Tame(Boss), Boss.Module<CreatureAbilitiesModule>());
        // Ends whatever he had begun by himself, so that the chosen move is the one that runs.
        abilities.StopCasting();
        // The handler below needs a local copy, since a lambda cannot capture an out parameter.
        var his = slot = abilities.Slots.Find(one => one.Ability.ID == move)!;
        Hero.At(0, boss.Object.Position.Z - away);
        List<Hit> blows = [];
        // Subscribed before the cast, and keeps only hits dealt by this ability, so other damage
        // does not count.
        Hero.Module<HitableModule>().OnHit += hit => blows.AddRange(hit.hitter == his.Ability ? [hit] : []);
        his.Cast();
        return blows;
    }
}
