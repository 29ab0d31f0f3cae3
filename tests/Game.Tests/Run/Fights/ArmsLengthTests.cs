/*
 * Tests the distance at which those who fight hand to hand strike, in the open and with the hero
 * close to a wall. The creatures of Strikers are summoned one after the other beside a hero who is
 * kept on his spot, and their weapon's OnAttack event does the checking at the moment of each
 * blow. The loop around it moves time on and remembers where the creature stood before it raised
 * its weapon.
 */
using Game.Tests.Characters;
using Playing;
using Quendal.Abilities;
using Quendal.Characters;
using Quendal.Data;
using Quendal.Dungeon;

namespace Game.Tests.Run;

/// <summary>Whoever fights hand to hand leaves the hero so much floor that he is seen, and yet strikes him, and can be struck.</summary>
public sealed class ArmsLengthTests : RealOuting
{
    private static readonly int[] Strikers = [101, 102, 104, 106, 107, 108, 109, 201, 202, 204, 208, 209, 210, 301, 304, 307, 308, 309, 310];

    [Theory]
    [InlineData(CreatureQuality.Common, false)]
    [InlineData(CreatureQuality.Common, true)]
    [InlineData(CreatureQuality.Elite, true)]
    public void Each_strikes_from_a_step_off_and_within_reach_of_the_heros_blade(CreatureQuality quality, bool byTheWall)
    {
        Begin(new Outing(2, GameDifficulty.Medium) { Piece = "Ground 0" });
        ClearRoom();
        LevelFloor();
        LetTheHeroEndureAll();
        Hero.Module<PlayerAbilitiesModule>().Enabled = false;
        Get<MapController>().DeactivateAllTraps();
        var place = new Vector3(0, 0, 5);
        // He is moved by 0.1 as long as the next place still has more than 0.45 of room, so he
        // ends just before the wall. The creature comes from plus X, the open side.
        while (byTheWall && Ground.RoomAt(place - Vector3.UnitX * 0.1f) > 0.45f)
            place.X -= 0.1f;
        foreach (var kind in Strikers)
        {
            var one = Outing.Summon(kind, place + Vector3.UnitX * 3.5f, quality);
            var (blows, raisedAt, weapon) = (0, Vector3.Zero, one.Module<MeleeWeaponCombatModule>());
            weapon.OnAttack += () =>
            {
                blows++;
                // Too near fails as well as too far: below 1.25 it would hide him, and beyond its
                // own range the blow could not land.
                Assert.InRange(Vector3.Distance(one.Object.Position, place), 1.25f, weapon.GetAttackRange);
                Assert.InRange(Vector3.Distance(one.Object.Position, raisedAt), 0, 0.1f);
                Assert.True(Hero.Module<PlayerMeleeWeaponCombatModule>().Reaches(one) || kind == 304, $"{kind} is out of reach"); // a halberd is longer
            };
            for (var end = Clock.Time + 9; Clock.Time < end; Host.Step())
            {
                // This stops being updated once the attack begins, so raisedAt keeps the place
                // where it started. The handler can then demand that it has not slid more than 0.1
                // until the blow.
                if (!weapon.IsAttacking)
                    raisedAt = one.Object.Position;
                Hero.Object.Position = place;
            }

            // Without a blow none of the checks in the handler would have run, and the kind would
            // pass untested.
            Assert.True(blows > 0, $"{kind} has not struck");
            one.Object.Destroy();
        }
    }
}
