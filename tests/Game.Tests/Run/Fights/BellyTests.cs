/*
 * Tests how a Gloomwing takes plain and charged shots. Meet gives it much health and switches off
 * its own weapon, so the projectiles it owns can only come from its belly. Hits are handed to it
 * directly, and the hero's weapon module named in the Hit makes them plain or charged. Shoot
 * delivers the plain ones and returns what the first one took, as later ones meet a fuller belly.
 */
using Game.Tests.Characters;
using Playing;
using Quendal.Abilities;
using Quendal.Characters;
using Quendal.Content;
using Quendal.Dungeon;
using static Playing.Creatures;

namespace Game.Tests.Run;

/// <summary>A gloomwing swallows plain shots and lets them out again: whoever holds his fire, or looses a charged one, is spared that.</summary>
public sealed class BellyTests : QuietRoom
{
    [Theory]
    [InlineData(0, false)]
    [InlineData(2, false)]
    [InlineData(4, true)]
    public void It_bursts_once_it_is_full_and_is_open_to_all_blows_after_that(int shots, bool bursts)
    {
        var wing = Meet();
        var slot = wing.Module<CreatureAbilitiesModule>().Slots[0];
        var size = Size(wing);
        var first = Shoot(wing, shots);
        Wait(0.5f);
        Assert.Equal(shots > 0, Size(wing) > 1.2f * size);
        var flying = 0;
        // The highest number seen at one time is kept, as the shots of a burst soon vanish again.
        // A burst is eight at once, and the ability must also have been cast within these four
        // seconds.
        for (var end = Clock.Time + 4; Clock.Time < end; Host.Step())
            flying = Math.Max(flying, ProjectileFactory.Instance.Flying.Count(shot => shot.Owner == wing));
        Assert.Equal((bursts, bursts), (flying == 8, slot.ElapsedTimeFromLastCast < 4));
        // The same shot is given once more after the burst, and it has to take at least twice as
        // much as the very first did.
        if (bursts)
            Assert.InRange(first, 0, 0.5f * Shoot(wing, 1));
    }

    [Fact]
    public void A_charged_shot_pops_it_and_hurts_the_more_the_fuller_it_is()
    {
        var wing = Meet();
        var (bow, before) = (Hero.Module<PlayerChargeRangedWeaponCombatModule>(), wing.Health());
        Loose();
        var plain = before - wing.Health();
        Shoot(wing, 4);
        // Health is read again here, so that what the four plain shots took does not count for the
        // charged one.
        before = wing.Health();
        Loose();
        Assert.InRange(before - wing.Health(), 2 * plain, 4 * plain);
        Wait(3);
        // Here those in the air at this moment are counted and not a maximum, after the three
        // seconds in which a full belly would have burst.
        Assert.InRange(ProjectileFactory.Instance.Flying.Count(shot => shot.Owner == wing), 0, 1);

        void Loose() => wing.GetHit(new Hit(bow, wing.Object.Position, Vector3.UnitY, 100), out _);
    }

    private static float Size(EnemyCharacter wing) => wing.Module<CreaturePaint>()._graphicsParent.LocalScale.X;

    /// <returns>What the first of them takes.</returns>
    private float Shoot(EnemyCharacter wing, int times)
    {
        var (bow, before, first) = (Hero.Module<PlayerRangedWeaponCombatModule>(), wing.Health(), 0f);
        for (var i = 0; i < times; i++)
        {
            wing.GetHit(new Hit(bow, wing.Object.Position, Vector3.UnitY, wing.Module<AttributesModule>().Hits.MaxValue / 6), out _);
            // Only the first pass sets it; with no shots at all the result stays 0.
            first = i == 0 ? before - wing.Health() : first;
            Host.Step();
        }

        return first;
    }

    /// <summary>It does nothing but that.</summary>
    private EnemyCharacter Meet()
    {
        BeginAlone(new Outing(4) { Piece = "Ground 0" });
        Hero.Module<PlayerAbilitiesModule>().Enabled = false;
        Get<MapController>().DeactivateAllTraps();
        LetTheHeroEndureAll();
        Stand(new Vector3(0, 0, 5));
        var wing = Outing.Summon(Gloomwing, Hero.Object.Position + Vector3.UnitZ * 5);
        var health = wing.Module<AttributesModule>().Hits;
        health.Value = health.MaxValue = 1e5f;
        wing.Module<RangedWeaponCombatModule>().Enabled = false;
        return wing;
    }
}
