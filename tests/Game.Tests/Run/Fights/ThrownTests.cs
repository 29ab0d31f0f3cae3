/*
 * Puts creatures over a chasm, onto obstacles or against them, and checks that they can still walk
 * or strike afterwards. Both tests start in Enter, which clears the traps away and makes the hero
 * endure. The captain is caught in the middle of a leap, while the three others are thrown by
 * Throw over a grid of cramped places and then ordered back to the start.
 */
using Game.Tests.Characters;
using Playing;
using Quendal.Abilities;
using Quendal.Characters;
using Quendal.Data;
using Quendal.Dungeon;
using static Playing.Creatures;

namespace Game.Tests.Run;

/// <summary>Wherever somebody is thrown or comes down, he walks on from there.</summary>
public sealed class ThrownTests : QuietRoom
{
    /// <summary>He hung in the crystal half way, neither took a step nor struck, and was shot there.</summary>
    [Fact]
    public void A_captain_who_is_stopped_as_he_leaps_over_a_chasm_comes_out_of_it_and_fights_on()
    {
        Enter(3, "Landmark");
        Hero.Module<PlayerAbilitiesModule>().Enabled = false;
        var captain = Outing.Summon(Bonewhelp, new Vector3(0, 0, 14), CreatureQuality.Elite);
        Get<MapEnemiesModule>().Meet(captain);
        captain.Grant(BonusType.MovementSpeed, -1); // he does not come round it
        captain.Module<ComebackModule>().Enabled = false;
        Stand(new Vector3(0, 0, 4.5f));
        var feet = captain.Object.Get<GroundAgent>()!;
        // The moment wanted is in mid leap: his agent is off and there is no ground within 1.6 of
        // the point below him.
        Host.Until(() => !feet.Enabled && !Ground.Nearest(captain.Object.Position with { Y = 0 }, 1.6f, out _), limit: 25);
        var health = captain.Module<AttributesModule>().Hits;
        health.Value = 0.4f * health.MaxValue;
        captain.Module<BonusesModule>().RemoveMod($"{BonusType.MovementSpeed}");
        Wait(1);
        Assert.True(feet.OnGround);
        var blows = Blows();
        Host.Until(() => blows.Count > 0, limit: 10);
    }

    /// <summary>Three at a time, each against something else.</summary>
    [Theory]
    [InlineData(3, "Landmark")]
    [InlineData(5, "Ground 0")]
    [InlineData(6, "Landmark")]
    public void Who_is_thrown_against_what_stands_in_a_room_or_comes_down_on_it_walks_on(int dungeon, string ground)
    {
        Enter(dungeon, ground);
        var start = Hero.Object.Position;
        EnemyCharacter[] thrown =
        [
            Tame(Outing.Summon(Picker, start, CreatureQuality.Elite)), Tame(Outing.Summon(Halberd, start, CreatureQuality.Elite)),
            Tame(Outing.Summon(Weighbridge, start)),
        ];
        Wait(2);
        // Eleven columns and ten rows, 1.6 apart: i = 25 gives column 3 and row 2, so x = -3.2 and
        // z = start.Z + 3.2. Places with little room that still have ground within 4 are kept.
        var places = Enumerable.Range(0, 110).Select(i => new Vector3(i % 11 * 1.6f - 8, 0, start.Z + i / 11 * 1.6f))
            .Where(static place => Ground.RoomAt(place) < 0.4f && Ground.Nearest(place, 4, out _)).ToArray();
        // With too few places the loops below would prove little.
        Assert.True(places.Length > 20);
        for (var i = 0; i < places.Length; i++)
            for (var side = 0; side < 5; side++)
            {
                // The three are a third of the list apart: of 30 places, i = 25 gives 25, 5 and
                // 15.
                for (var one = 0; one < thrown.Length; one++)
                    Throw(thrown[one], places[(i + one * places.Length / thrown.Length) % places.Length], side);
                Host.Step(side == 0 ? 40 : 8);
                var from = Array.ConvertAll(thrown, static one => one.Object.Position);
                foreach (var one in thrown)
                    one.Module<MovementModule>().MoveTo(start);
                Host.Step(25);
                // Whoever already stood within 2.5 of the goal need not have moved.
                for (var one = 0; one < thrown.Length; one++)
                    Assert.True(
                        Vector3.Distance(thrown[one].Object.Position, from[one]) > 0.3f || Vector3.Distance(from[one], start) < 2.5f,
                        $"{thrown[one].ID} is stuck at {from[one]}");
            }
    }

    /// <summary>Side 0 is above it.</summary>
    private static void Throw(EnemyCharacter one, Vector3 place, int side)
    {
        // Sides 1 to 4 give 110, 200, 290 and 380 degrees, four ways at right angles. He starts
        // 2.5 before the place, or on it if no ground is near there.
        var way = Vector3.Transform(Vector3.UnitZ, Turn.ByYaw(20 + 90 * side));
        if (side == 0 || !Ground.Nearest(place - 2.5f * way, 1, out var from))
            one.At(place.X, place.Z);
        else
            one.At(from.X, from.Z).Knockback(way, 3, 0.1f);
    }

    private void Enter(int dungeon, string ground)
    {
        BeginAlone(new Outing(dungeon, GameDifficulty.Medium) { Piece = ground });
        LetTheHeroEndureAll();
        World.All<Trap>().ForEach(trap => trap.Object.Destroy());
    }
}
