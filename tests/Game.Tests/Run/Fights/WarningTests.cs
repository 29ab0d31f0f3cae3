using Game.Tests.Characters;
using Playing;
using Quendal.Abilities;
using Quendal.Characters;
using Quendal.Content;
using Quendal.Data;
using Quendal.Dungeon;

namespace Game.Tests.Run;

/// <summary>Whatever is about to strike is announced in one way, by whomever: in time, clearly, and with a way out.</summary>
public sealed class WarningTests : QuietRoom
{
    /// <summary>Chains, parcels and bids have signs of their own, and fire is seen to burn.</summary>
    [Theory]
    [InlineData(2, 104, 105, 107, 108, 109, 112)]
    [InlineData(3, 201, 202, 203, 204, 207)]
    [InlineData(4, 205, 206, 208, 209, 210)]
    [InlineData(5, 301, 302, 303, 304, 307, 313)]
    [InlineData(6, 305, 306, 308, 309, 314)]
    public void Nothing_hurts_the_hero_that_was_not_clearly_marked_and_no_shot_that_no_line_leads(int dungeon, params int[] kinds)
    {
        const float inTime = 0.35f, lately = 2.5f, launch = 0.1f;
        BeginIdle(new Outing(dungeon, GameDifficulty.Medium) { Piece = "Ground 0" });
        Get<MapController>().DeactivateAllTraps();
        var (blows, count, struck) = (Blows(), 0, 0);
        List<string> surprises = [];
        foreach (var kind in kinds)
        {
            Stand(new Vector3(0, 0, 4));
            var creature = Summon(kind, Hero.Object.Position + Vector3.UnitZ * 4);
            Queue<float> marked = [];
            HashSet<IDamageSource> led = [];
            for (var step = 0; step < 500; step++)
            {
                if (IsMarked())
                    marked.Enqueue(Clock.Time);
                while (marked.TryPeek(out var first) && first < Clock.Time - lately)
                    marked.Dequeue();
                led = [.. ProjectileFactory.Instance.Flying.Where(shot => shot.Elapsed < launch || shot.Object.Get<Polyline>() is { On: true })];
                Host.Step();
                for (; count < blows.Count; count++)
                {
                    if (blows[count].Hit is not { IsOfFloor: false, hitter: IOwnable and not (AskingAbility or FireRunAbility) } hit
                        || ((IOwnable)hit.hitter).Owner != creature) // a bomb of the one before him
                        continue;
                    struck++;
                    if (marked.Count * Clock.Delta < inTime)
                        surprises.Add($"{kind} strikes with {hit.hitter} after {marked.Count * Clock.Delta} s");
                    if (hit.damageSource is Projectile or ZigZagProjectile or ReturningProjectile && !led.Contains(hit.damageSource))
                        surprises.Add($"No line leads {hit.damageSource} of {kind}");
                }
            }

            creature.Object.Destroy();
            Host.Step(30);
        }

        Assert.True(surprises.Count == 0, string.Join('\n', surprises));
        Assert.InRange(struck, 2 * kinds.Length, 1000);
    }

    /// <summary>However many there are, the later one waits.</summary>
    [Theory]
    [InlineData(4, 205, 206, 208, 209, 210)]
    [InlineData(5, 301, 302, 303, 304, 307, 313)]
    [InlineData(6, 305, 306, 308, 309, 314)]
    public void In_the_thick_of_a_fight_some_steps_lead_to_free_floor(int dungeon, params int[] kinds)
    {
        const int ways = 8;
        BeginIdle(new Outing(dungeon, GameDifficulty.Hard) { Piece = "Ground 0" });
        LevelFloor();
        for (var i = 0; i < 10; i++)
            Summon(kinds[i % kinds.Length], Hero.Object.Position + new Vector3(i % 4 * 1.5f - 2.2f, 0, 2 + i / 4));
        var (blows, least) = (Blows(), ways);
        for (var frame = 0; frame < 1200; frame++, Host.Step())
        {
            // to and fro: whoever stays takes root, and is spared less
            Devices.Of(Key.A).IsPressed = frame % 200 is > 60 and < 100;
            Devices.Of(Key.D).IsPressed = frame % 200 is > 160;
            least = Math.Min(least, Enumerable.Range(0, ways).Count(IsFree));
        }

        Assert.InRange(least, 2, ways);
        Assert.InRange(blows.Count, 9, 1000); // in 20 seconds: of five kinds some wait, and whoever walks leaves the lines of those who aim

        // a sweep of a halberd is left by three steps
        static bool IsFree(int way) => Array.Exists([2.4f, 3.6f], far =>
        {
            var place = Hero.Object.Position + Vector3.Transform(Vector3.UnitZ * far, Turn.ByYaw(way * 360f / ways));
            return Ground.RoomAt(place) > 0.4f && !BaseTarget.Shown.Exists(mark => mark is { IsShowed: true, IsHeros: false } && mark.Covers(place, 0));
        });
    }

    /// <summary>Also of the calmest, which lies far from the hero and has much time.</summary>
    [Fact]
    public void The_edge_of_a_mark_is_seen_on_any_floor()
    {
        BeginAlone(new Outing(3) { Piece = "Ground 0" });
        Hero.At(0, 3);
        var rim = MarkBeside();
        Wait(0.2f);
        foreach (Color floor in (string[])["#2a1c30", "#6b4436", "#a8503c", "#5a6f8c", "#4e7a5c", "#dce6f2"])
        {
            var (edge, hem) = (floor.Mix(rim.Color, rim.Color.A), floor.Mix(GroundMark.Hem, GroundMark.Hem.A * rim.Color.A));
            Assert.True(edge.R - hem.R > 0.2f, $"{edge} and {hem} on {floor}");
        }
    }

    /// <summary>The hero does nothing by himself, and endures all.</summary>
    private void BeginIdle(Outing outing)
    {
        BeginAlone(outing);
        Hero.Module<PlayerBehaviourTreeModule>().Current!.Enabled = false;
        Hero.Module<PlayerAbilitiesModule>().Enabled = false;
        LetTheHeroEndureAll();
    }

    private static EnemyCharacter Summon(int kind, Vector3 place)
    {
        var creature = Outing.Summon(kind, place);
        var life = creature.Module<AttributesModule>().Hits;
        life.Value = life.MaxValue = 1e6f;
        return creature;
    }

    /// <summary>Clearly, under his feet, or by the line of a shot that meets his body.</summary>
    private static bool IsMarked()
    {
        const float clear = 0.5f, body = 0.5f;
        var here = Hero.Object.Position;
        return World.All<Polyline>().Exists(line => line is { On: true, Flat: true, Strength: >= clear } && line.Covers(here, body))
            || BaseTarget.Shown.Exists(mark =>
                mark is BaseAreaTarget { IsShowed: true, IsHeros: false } area && area.Covers(here, 0) && Edge(area).Color.A >= clear);
    }

    private static GroundMark Edge(BaseAreaTarget mark) =>
        mark is FOVAreaTarget cone ? cone._rangeCircle! : ((CircleAreaTarget)mark)._rangeCircle!.Get<GroundMark>()!;
}
