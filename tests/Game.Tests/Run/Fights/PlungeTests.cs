/*
 * Checks that creatures beside water or a chasm fall in when struck, pulled or felled, and what
 * becomes of them. Each test begins an outing on a piece of ground with deep places, removes the
 * traps, looks for a suitable edge with FindEdge and puts a tamed creature there. Blow, pull and
 * fall all go along +Z, because FindEdge only accepts places with the deep on that side. Falls are
 * recognised by a height below zero, by the event of PlungeModule or by calling it directly.
 */
using Game.Tests.Characters;
using Playing;
using Quendal.Abilities;
using Quendal.Characters;
using Quendal.Data;
using Quendal.Dungeon;
using static Playing.Creatures;

namespace Game.Tests.Run;

/// <summary>Water and chasms take part in a fight: whoever stands before them can be thrown in.</summary>
public sealed class PlungeTests : QuietRoom
{
    [Theory]
    [InlineData(5, "Ground 0", CreatureQuality.Common, true)]
    [InlineData(6, "Ground 2", CreatureQuality.Common, true)]
    [InlineData(5, "Ground 0", CreatureQuality.Elite, false)]
    public void A_tap_throws_a_common_creature_over_the_edge_once_and_it_climbs_out_hurt_and_dizzy(
        int dungeon, string ground, CreatureQuality quality, bool falls)
    {
        BeginAlone(new Outing(dungeon, GameDifficulty.Medium) { Piece = ground });
        LetTheHeroEndureAll();
        Hero.Module<PlayerAbilitiesModule>().Enabled = false;
        Hero.Module<RootsModule>().Enabled = false;
        // With abilities, roots and shots turned off, the tap is all that can move or hurt the
        // creature.
        Hero.Module<PlayerRangedWeaponCombatModule>().Enabled = false;
        World.All<Trap>().ForEach(trap => trap.Object.Destroy());
        var edge = FindEdge();
        var creature = Tame(Outing.Summon(Stumpwarden, edge, quality));
        Wait(2.5f);
        Assert.Equal((falls, falls), Tap());
        Wait(1);
        // The same creature is struck from the same place again and must neither fall nor stumble,
        // since it falls only once.
        Assert.Equal((false, false), Tap());

        (bool Falls, bool IsDizzy) Tap()
        {
            // He stands 1.5 units before the edge and the creature on it, so the blow drives it
            // towards the deep. Both are placed anew for each tap.
            Stand(edge - 1.5f * Vector3.UnitZ);
            creature.At(edge.X, edge.Z);
            // The lowest height starts at zero, so only a creature that really sank below the
            // floor counts as fallen.
            var (health, lowest, isDizzy) = (creature.Health(), 0f, false);
            Host.Press(Key.Space);
            for (var end = Clock.Time + 2.5f; Clock.Time < end; Host.Step())
                (lowest, isDizzy) = (Math.Min(lowest, creature.Object.Position.Y), isDizzy || creature.Module<DazeModule>().Stumbles);
            // The 2.5 seconds of the loop have to be enough for it to fall and climb out again.
            Assert.True(Ground.Nearest(creature.Object.Position, 0.1f, out _));
            // Works both ways: a fall costs more than a fifth of the maximum, and a tap without a
            // fall must cost less.
            Assert.Equal(lowest < 0, health - creature.Health() > 0.2f * creature.Module<AttributesModule>().Hits.MaxValue);
            return (lowest < 0, isDizzy);
        }
    }

    /// <summary>A hook drags it there, and a shot that fells it throws its body over the edge.</summary>
    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void Whoever_is_pulled_or_felled_towards_the_deep_falls_in(bool isPulled)
    {
        BeginAlone(new Outing(6, GameDifficulty.Medium) { Piece = "Ground 2" });
        LetTheHeroEndureAll();
        World.All<Trap>().ForEach(trap => trap.Object.Destroy());
        Hero.Module<PlayerAbilitiesModule>().Enabled = false;
        var edge = FindEdge();
        var creature = Tame(Outing.Summon(Stumpwarden, edge));
        Wait(2.5f);
        creature.At(edge.X, edge.Z);
        var fell = false;
        // Hooked up before the pull or the hit, so that a fall in the very same step is not
        // missed.
        creature.Module<PlungeModule>().OnFallen += place => fell = Ground.IsDeep(place);
        // The pull aims at a point six units beyond the edge. The hit does far more damage than
        // the creature can bear, and its direction comes from Thrust.
        if (isPulled)
            creature.PullToDistance(null, edge + 6 * Vector3.UnitZ, 2.5f, 0.1f);
        else
            creature.GetHit(new Hit(null, edge, Vector3.UnitY, 1e6f, canBeDodged: false, damageSource: new Thrust()), out _);
        Host.Until(() => fell, limit: 4);
        // Both fall, but only the one that was pulled is still alive.
        Assert.Equal((true, isPulled), (fell, creature.IsAlive));
    }

    /// <summary>They stood below the floor, where nobody could reach them, and the room was never cleared.</summary>
    [Fact]
    public void Who_comes_out_of_somebody_who_has_died_in_the_deep_stands_on_the_floor()
    {
        BeginAlone(new Outing(6, GameDifficulty.Medium) { Piece = "Ground 2" });
        LetTheHeroEndureAll();
        World.All<Trap>().ForEach(trap => trap.Object.Destroy());
        Hero.Module<PlayerAbilitiesModule>().Enabled = false;
        var edge = FindEdge();
        var lamp = Tame(Outing.Summon(Lampglass, edge));
        Wait(2.5f);
        lamp.At(edge.X, edge.Z + 0.3f);
        // With a single hit left, the fall itself is what kills it.
        lamp.Module<AttributesModule>().Hits.Value = 1;
        // The fall takes effect within the call, so the creature is dead on the next line without
        // a step between.
        Assert.True(lamp.Module<PlungeModule>().TryFall(Vector3.UnitZ));
        Assert.False(lamp.IsAlive);
        EnemyCharacter? taper = null;
        // Searched anew at each step, because the taper appears only some time after the death.
        Host.Until(() => (taper = Living.Find(static one => one.ID == Taper)) is not null, limit: 3);
        Assert.True(Ground.Nearest(taper!.Object.Position, 0.6f, out _));
    }

    /// <summary>Away from the door.</summary>
    private sealed class Thrust : IDamageSource
    {
        public Actor? Owner => null;
        public float DamageCoeff => 1;
        public Vector3 DamageSourcePosition => default;
        public Vector3 DamageDirection => Vector3.UnitZ;
    }

    /// <summary>The nearest place from which only water or the deep lies farther up.</summary>
    private static Vector3 FindEdge()
    {
        // Rows are searched from near to far, so the first match has the smallest z. The place
        // needs room for the creature, more room 1.5 units before it, where the hero will stand,
        // and the deep at both 0.8 and 1.6 units beyond, so that a mere crack does not count.
        for (var z = 3f; z < 16; z += 0.2f)
            for (var x = -4f; x < 4; x += 0.2f)
                if (new Vector3(x, 0, z) is var at && Ground.RoomAt(at) > 0.5f && Ground.RoomAt(at - 1.5f * Vector3.UnitZ) > 0.8f
                    && Ground.IsDeep(at + 0.8f * Vector3.UnitZ) && Ground.IsDeep(at + 1.6f * Vector3.UnitZ))
                    return at;
        // Ground without an edge ends the test here with a clear reason, instead of letting it go
        // on at a meaningless place.
        throw new InvalidOperationException("There is none.");
    }
}
