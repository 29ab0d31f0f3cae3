/*
 * Builds traps from single modules at the hero's feet and checks how often they go off, how hard
 * they strike and where they stop. Place puts the parts on one object with a Trap and a
 * ModulesController, and Around prepares a region that notices the hero. As he already stands
 * inside, a region begins to act without his moving.
 */
using Playing;
using Quendal.Abilities;
using Quendal.Content;
using Quendal.Core;
using Quendal.Data;
using Quendal.Dungeon;

namespace Game.Tests.Run;

/// <summary>Single parts of traps, put together by hand.</summary>
public sealed class TrapModuleTests : QuietRoom
{
    [Fact]
    public void Beyond_the_table_its_last_row_counts()
    {
        BeginAlone(new Outing(6) { Piece = "Ground 1" });
        // The rows are out of order on purpose: the last one is that with the highest key, 2,
        // which gives 7, and not the one added last.
        Get<GameDesignDatabase>().TrapDamageOnLevel = new() { [0] = 3, [2] = 7, [1] = 5 };
        Assert.Equal(7, World.First<TrapCombatModule>()!.GetBaseTrapDamage());
    }

    [Fact]
    public void Traps_that_strike_together_take_a_quarter_of_his_health_at_most()
    {
        BeginAlone(new Outing(5, GameDifficulty.Medium));
        var blows = Blows();
        // Together the shares make 0.35. Both blows must still land, but their damage may add up
        // to only 0.25 of his health.
        foreach (var share in (float[])[0.11f, 0.24f])
        {
            var trap = new TrapCombatModule { _share = share };
            Place(trap, Around(new TrapDamageRegion { _traps = [trap], ApplyDamageOnEnter = true }), new SphereCollider { IsTrigger = true });
        }
        Wait(0.3f);
        Assert.Equal(2, blows.Count);
        Assert.Equal(0.25f, blows.Sum(blow => blow.Hit.damage) / Health.MaxValue, 0.01f);
    }

    [Fact]
    public void A_turret_without_a_projectile_says_so_once_and_its_other_modules_go_on()
    {
        BeginAlone(new Outing(1));
        var weapon = new TrapRangedCombatModule { _projectileID = -7, _muzzles = [Hero.Object] };
        var activations = 0;
        Host.ExpectError("no projectile -7");
        // The two actions run in order as one delegate, so an exception in Shot would keep the
        // counter from rising. Three activations with one logged line show that it fails quietly
        // after the first time.
        Place(weapon, TrapParts.Every(1, isLate: false, (Action)weapon.Shot + (() => activations++)));

        Wait(4.5f);
        Assert.Equal(3, activations);
        Assert.Single(Host.Lines, line => line.Contains("no projectile"));
        Assert.Empty(World.All<BaseProjectile>());
    }

    [Theory]
    [InlineData(false, 1)]
    [InlineData(true, 3)]
    public void Standing_in_its_region_sets_a_trap_off_once_a_cooldown_if_it_goes_off_again_at_all(bool reactivable, int expected)
    {
        BeginAlone(new Outing(1));
        var activations = 0;
        var trap = new ActivateTrapModule { Reactivable = reactivable, OnTrapActivated = () => activations++ };
        Place(trap, Around(new ActivateTrapsRegion { _traps = [trap] }), new SphereCollider { IsTrigger = true });
        // He stays inside throughout, so the further activations come from his stay and not from a
        // new entry.
        Wait(2.5f);
        Assert.Equal(expected, activations);
    }

    [Fact]
    public void A_damage_region_strikes_on_entry_and_at_every_stay()
    {
        BeginAlone(new Outing(1));
        var (blow, blows) = (new TrapCombatModule(), Blows());
        var region = new TrapDamageRegion { _traps = [blow], ApplyDamageOnEnter = true, _detectStayStateInterval = 1 };
        Place(blow, Around(region), new SphereCollider { IsTrigger = true });
        Wait(1.5f);
        // One blow for the entry and two for the stay, which at an interval of 1 is the most that
        // 1.5 seconds can hold.
        Assert.Equal(3, blows.Count);
    }

    [Theory]
    [InlineData(0.02f)]
    [InlineData(0.093f)]
    public void A_moving_trap_ends_exactly_at_the_end_of_its_path(float frame)
    {
        BeginAlone(new Outing(1));
        var (block, stops) = (World.Add(new SceneObject()), 0);
        Place(new TrapMovementModule
        {
            _cachedTransform = block,
            _maxPathLength = 4,
            _speedCurve = new Curve((0, 1), (1, 7)),
            _runOnRoundStart = true,
            OnStopped = () => stops++,
        });
        // At speed 7 a frame of 0.093 covers about 0.65, which would carry the block past 4 unless
        // the last step is cut short. The frames go on after the end, so a repeated stop would be
        // counted.
        Host.Step(100, frame);
        Assert.Equal(4, block.Position.Z, 0.0001f);
        Assert.Equal(1, stops);
    }

    /// <summary>
    /// Makes the region notice the player alone, and his staying as well as his entry.
    /// </summary>
    private static BaseRegion Around(BaseRegion region)
    {
        region._validDetectedTags = [Tags.Player];
        region._detectStayState = true;
        return region;
    }

    /// <summary>Where the hero stands.</summary>
    private static void Place(params Component[] parts) =>
        World.Add(new SceneObject { Position = Hero.Object.Position, Components = { new Trap(), new ModulesController(), parts } });
}
