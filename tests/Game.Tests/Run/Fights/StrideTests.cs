/*
 * Checks shots at somebody who walks: those of creatures at the hero, which on higher difficulties
 * are aimed ahead of him, and the hero's own at a passer-by. Walking is done by holding keys or by
 * calling Move at each step, and figures are put back on fixed places before each round so that
 * the rounds are alike. Two further tests look at the foreseen place itself, which must not lie
 * beyond the edge of the floor, and at the direction shown before a shot.
 */
using Game.Tests.Characters;
using Playing;
using Quendal.Abilities;
using Quendal.Characters;
using Quendal.Data;
using static Playing.Creatures;

namespace Game.Tests.Run;

/// <summary>From Medium on it matters where somebody walks, and not only that he does.</summary>
public sealed class StrideTests : QuietRoom
{
    private const int Volleys = 15;

    /// <summary>Of so many volleys, each at a hero who has been walking for a while.</summary>
    [Theory]
    [InlineData(Lampmoth, 2, GameDifficulty.Easy, false, 0)]
    [InlineData(Lampmoth, 2, GameDifficulty.Medium, false, 5)]
    [InlineData(Lampmoth, 2, GameDifficulty.Hard, false, 10)]
    [InlineData(Lampmoth, 2, GameDifficulty.Hard, true, 0)]
    [InlineData(Fusekeeper, 3, GameDifficulty.Hard, false, 10)]
    [InlineData(Fusekeeper, 3, GameDifficulty.Hard, true, 0)]
    [InlineData(SporeJar, 2, GameDifficulty.Hard, false, 10)]
    public void Some_attacks_meet_whoever_goes_straight_on_and_none_who_turns(int kind, int dungeon, GameDifficulty difficulty, bool turns, int struck)
    {
        BeginAlone(new Outing(dungeon, difficulty) { Piece = "Ground 0" });
        LevelFloor();
        LetTheHeroEndureAll();
        Hero.Module<PlayerBehaviourTreeModule>().Current!.Enabled = false;
        Hero.Module<PlayerAbilitiesModule>().Enabled = false;
        var shooter = Tame(Outing.Summon(kind, new Vector3(3, 0, 9)));
        var (weapon, blows, hits) = (shooter.Module<RangedWeaponCombatModule>(), Blows(), 0);
        Wait(2.5f);
        // He walks to the right for 0.8 seconds before the attack, and chooses only when it is
        // over whether to go on or turn off. The aim is therefore taken at a straight walk in both
        // cases.
        for (var i = 0; i < Volleys; i++)
        {
            shooter.At(3, 9);
            Hero.At(-6, 4);
            blows.Clear();
            Devices.Of(Key.D).IsPressed = true;
            Wait(0.8f);
            weapon.Attack(Hero);
            Host.Until(() => !weapon.IsAttacking, limit: 2);
            Devices.Of(Key.D).IsPressed = !turns;
            Devices.Of(Key.S).IsPressed = turns;
            Wait(2); // a bomb is in the air for long
            Devices.Of(Key.D).IsPressed = Devices.Of(Key.S).IsPressed = false;
            Wait(1.2f);
            // A volley counts once, however many of its shots strike him.
            hits += blows.Count > 0 ? 1 : 0;
        }

        // The count is exact: of 15 volleys 5 on Medium and 10 on Hard meet him if he goes
        // straight on, a third and two thirds.
        Assert.Equal(struck, hits);
    }

    /// <summary>The hero aims by himself, and can only stop for it.</summary>
    [Theory]
    [InlineData(1)]
    [InlineData(2)]
    [InlineData(3)]
    public void His_plain_shots_meet_whoever_walks_past(int hero)
    {
        BeginAlone(new Outing(2, GameDifficulty.Medium, hero) { Piece = "Ground 0" });
        LevelFloor();
        Hero.Module<PlayerAbilitiesModule>().Enabled = false;
        Hero.At(0, 2);
        var (walker, shots, hits, leg) = (Tame(Outing.Summon(Lampmoth, new Vector3(-5, 0, 7))), 0, 0, 0f);
        Wait(2.5f);
        // The handler reads leg at the moment of each shot, so it goes by the walk that is under
        // way then.
        Hero.Module<PlayerRangedWeaponCombatModule>().OnShot += shot =>
        {
            // neither before he has seen it walk, nor so late that it turns back meanwhile
            if (Clock.Time - leg is < 0.5f or > 2)
                return;
            // A counted shot leaves at most 2 seconds into a walk of 3, and so has at least a
            // second to land before the creature is moved.
            shots++;
            shot.OnHit += (_, _) => hits++;
        };
        // Two passes, from -4 to the right and from 4 to the left.
        for (var way = 1; way >= -1; way -= 2)
        {
            walker.At(-4 * way, 7);
            for (leg = Clock.Time; Clock.Time < leg + 3; Host.Step())
                walker.Module<MovementModule>().Move(Vector3.UnitX * way);
        }

        // Without a least number, no shots and no hits would be equal and pass.
        Assert.InRange(shots, 4, 100);
        Assert.Equal(shots, hits);
    }

    [Fact]
    public void Nothing_is_thrown_to_where_the_floor_has_ended()
    {
        BeginAlone(new Outing(2, GameDifficulty.Hard) { Piece = "Ground 0" });
        LevelFloor();
        World.Add(new SceneObject { Position = new Vector3(0, -3, 5), Components = { new Obstacle { Size = new Vector2(3, 9), IsOpenAbove = true } } });
        Hero.At(-6, 4);
        Devices.Of(Key.D).IsPressed = true;
        Wait(0.6f);
        // The pit is 3 wide about x = 0 and so begins at -1.5. What is foreseen must lie at least
        // half a unit ahead of him, yet not past -1.2.
        Assert.InRange(StrideModule.Foresee(Hero, 1.5f).X, Hero.Object.Position.X + 0.5f, -1.2f);
        Devices.Of(Key.D).IsPressed = false;
    }

    /// <summary>The line that he has seen is the one on which it flies.</summary>
    [Fact]
    public void A_shot_that_means_where_he_will_be_shows_it_first()
    {
        const float Turning = 0.5f; // seconds until the shooter has turned to a hero who was put elsewhere
        BeginAlone(new Outing(2, GameDifficulty.Hard) { Piece = "Ground 0" });
        LevelFloor();
        LetTheHeroEndureAll();
        Hero.Module<PlayerAbilitiesModule>().Enabled = false;
        var shooter = Outing.Summon(Lampmoth, new Vector3(3, 0, 9));
        shooter.Module<AttributesModule>().Hits.Value = shooter.Module<AttributesModule>().Hits.MaxValue = 1e6f;
        var (weapon, shots, ahead) = (shooter.Module<RangedWeaponCombatModule>(), 0, 0);
        var (shown, before, placedAt) = (Vector3.Zero, new List<BaseProjectile>(), 0f);
        // Keeps the muzzle's direction as the attack begins, and the shots already flying then.
        // Zero marks an attack too soon after he was put back, when the shooter may still be
        // turning; it isn't judged.
        weapon.OnAttack += () => (shown, before) = (Clock.Time > placedAt + Turning ? weapon.Muzzle.Forward : Vector3.Zero, Flying());
        Devices.Of(Key.D).IsPressed = true;
        // Ends after six judged shots if one of them was aimed ahead; otherwise it goes on for up
        // to 60 seconds.
        for (var end = Clock.Time + 60; Clock.Time < end && (shots < 6 || ahead == 0);)
        {
            Hero.At(-6, 4);
            (placedAt, shown) = (Clock.Time, Vector3.Zero);
            for (var leg = Clock.Time + 2.4f; Clock.Time < leg; Host.Step())
            {
                // Waits until a shot appears that wasn't flying when the attack began.
                if (shown == Vector3.Zero || Flying().Except(before).FirstOrDefault() is not { } shot)
                    continue;
                Assert.InRange(Turn.Angle(shown, shot.Object.Forward), 0, 10);
                // He walks towards greater X, so a positive X in this difference means that the
                // line pointed ahead of him. More than 0.1, about 6 degrees, counts.
                var past = Turn.Unit(shown) - Turn.Unit((Hero.Object.Position - shooter.Object.Position) with { Y = 0 });
                ahead += past.X > 0.1f ? 1 : 0;
                (shown, shots) = (Vector3.Zero, shots + 1);
            }
        }

        Devices.Of(Key.D).IsPressed = false;
        // Some shots must be aimed ahead, but not all: of six at least 1 and at most 6 * 2 / 3 + 1
        // = 5.
        Assert.InRange(ahead, 1, shots * 2 / 3 + 1);

        static List<BaseProjectile> Flying() => World.All<BaseProjectile>().FindAll(static one => one.Object.Active && one.Owner is EnemyCharacter);
    }
}
