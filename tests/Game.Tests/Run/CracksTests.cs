/*
 * Kills the hero at several difficulties and measures what he gets up with, as a share of the
 * health he entered with. Enter starts the run, grants one second life and stores that health in
 * _whole; Left and the blow test depend on it, so it comes first in each test. The first death is
 * therefore answered by the second life without any choice, and later ones need a payment through
 * Offer. Cracks lower the maximum of his health, not just its current value.
 */
using Game.Tests.Characters;
using Playing;
using Quendal.Abilities;
using Quendal.Characters;
using Quendal.Data;
using Quendal.Dungeon;
using Quendal.Meta;
using Quendal.UI;

namespace Game.Tests.Run;

/// <summary>What a fall costs the hero himself.</summary>
public sealed class CracksTests : RealOuting
{
    /// <summary>
    /// Maximum health before any crack, set by Enter. It stays fixed while Health.MaxValue shrinks,
    /// so shares after several falls can be compared.
    /// </summary>
    private float _whole;

    /// <summary>Of all his health, and how much of that he has.</summary>
    private (float Most, float Share) Left => (MathF.Round(Health.MaxValue / _whole, 2), Health.Progress);

    private static Trait Health => Hero.Module<AttributesModule>().Hits;

    private static GameDeathView Offer => World.First<GameDeathView>()!;

    [Theory]
    [InlineData(GameDifficulty.Easy, 1)]
    [InlineData(GameDifficulty.Medium, 0.7f)]
    [InlineData(GameDifficulty.Hard, 0.6f)]
    [InlineData(GameDifficulty.Nightmare1, 0.6f)]
    public void From_medium_on_a_fall_cracks_a_part_of_his_health_and_he_is_told(GameDifficulty difficulty, float left)
    {
        Enter(difficulty);
        Kill(Hero);
        Wait(0.5f);
        // Read while he still lies there, before the maximum drops. On Easy nothing is lost, so
        // the notice must be missing.
        Assert.Equal(left < 1, Tells(left));
        Host.Until(() => Hero.IsAlive, limit: 5);
        Assert.Equal((left, 1), Left);
    }

    /// <summary>A share of all his health would be a greater one of what earlier falls have left.</summary>
    [Fact]
    public void Whoever_has_fallen_before_reads_how_much_of_the_rest_he_gets_up_with()
    {
        Enter(GameDifficulty.Hard);
        // Five cracks leave half of the whole, and the fall leaves 0.6 of that: 0.5 × 0.6 = 0.3.
        // With 100 health at first he would read 30 / 50, not 30 / 100.
        Hero.Module<AttributesModule>().Cracks = 5;
        Kill(Hero);
        Wait(0.5f);
        Assert.True(Tells(0.6f));
        Host.Until(() => Hero.IsAlive, limit: 5);
        Assert.Equal(0.3f, Left.Most);
    }

    /// <summary>
    /// Holds while he is down: both numbers come from the maximum before the new cracks, and left
    /// is a share of that maximum, not of _whole.
    /// </summary>
    private static bool Tells(float left) =>
        Shows($"You get up with {Vital.Whole(left * Health.MaxValue)} / {Vital.Whole(Health.MaxValue)} health, and it mends room by room");

    /// <summary>
    /// Coming in at 8% costs a tenth more than the same fall in good health: 0.6 instead of 0.7 on
    /// Medium, 0.5 instead of 0.6 on Hard. Easy still takes nothing.
    /// </summary>
    [Theory]
    [InlineData(GameDifficulty.Easy, 1)]
    [InlineData(GameDifficulty.Medium, 0.6f)]
    [InlineData(GameDifficulty.Hard, 0.5f)]
    public void No_fall_heals_whoever_came_into_the_room_half_dead(GameDifficulty difficulty, float left)
    {
        Enter(difficulty);
        ClearRoom();
        Hero.Object.Position = World.All<EndPortal>()[0].Object.Position with { Y = 0 };
        Host.Until(() =>
        {
            TakeCards();
            Health.Value = 0.08f * Health.MaxValue; // whatever he finds on the way
            return !MapEventsModule.IsRoomPrepared;
        });
        // The old room counts as prepared until he is through, so the loop above waits for that to
        // end and this one for the new room. Waiting just for a prepared room would end at once,
        // in the old one.
        Host.Until(() => MapEventsModule.IsRoomPrepared);
        Kill(Hero);
        Host.Until(() => Hero.IsAlive, limit: 5);
        Assert.Equal((left, 1), Left);
    }

    [Theory]
    [InlineData(GameDifficulty.Easy, true)]
    [InlineData(GameDifficulty.Medium, false)]
    [InlineData(GameDifficulty.Hard, false)]
    public void From_medium_on_a_second_life_is_the_free_rescue_of_the_run(GameDifficulty difficulty, bool isHelpedTwice)
    {
        Enter(difficulty);
        Get<NoAdsService>().SetActiveState(true);
        Screen<GameDeathController>()._isFreeOfNotices = true;
        Get<DungeonInventory>().Put(ProductID.Skull, 200, ItemRarity.Common, ignoreAnalytics: true);
        // This fall uses up the second life; the offer is looked at after the next one, while he
        // lies dead.
        Kill(Hero);
        Host.Until(() => Hero.IsAlive, limit: 5);
        Wait(2);
        Kill(Hero);
        Wait(2);
        Assert.Equal((isHelpedTwice, true), (Offer._adsRevivePrice.Object.Active, Offer._extraRevivePrice.IsValid.Value));
    }

    [Fact]
    public void Each_way_to_get_up_costs_more_of_it_and_each_fight_that_he_wins_mends_a_piece_also_after_a_crash()
    {
        Enter(GameDifficulty.Hard);
        Get<NoAdsService>().SetActiveState(true);
        Get<DungeonInventory>().Put(ProductID.Skull, 200, ItemRarity.Common, ignoreAnalytics: true);
        List<float> left = [];
        // The empty action stands for the second life, which needs no click. The other two pay
        // directly on the view, so the ad way runs here although Hard doesn't show its price after
        // a second life.
        foreach (var way in (Action[])[() => { }, () => Offer._adsRevivePrice.InvokePayment(), () => Offer._extraRevivePrice.InvokePayment()])
        {
            Kill(Hero);
            Wait(2);
            way();
            Host.Until(() => Hero.IsAlive, limit: 5);
            left.Add(Left.Most);
            Wait(2);
        }

        Assert.Equal([0.6f, 0.4f, 0.3f], left);
        Resume(isKilled: true);
        Assert.Equal((0.3f, 1), Left);
        // A cleared room gives back a tenth of the whole, 0.3 to 0.4. Resuming in the next room
        // must neither lose that piece nor give it twice, and the next fight brings 0.5.
        ClearRoom();
        Assert.Equal(0.4f, Left.Most);
        LeaveRoom();
        Resume(isKilled: true);
        Assert.Equal(0.4f, Left.Most);
        ClearRoom();
        Assert.Equal(0.5f, Left.Most);
    }

    [Theory]
    [InlineData(GameDifficulty.Medium)]
    [InlineData(GameDifficulty.Hard)]
    public void After_a_fall_the_same_blow_costs_as_much_as_before(GameDifficulty difficulty)
    {
        Enter(difficulty);
        ClearRoom();
        var striker = Dummy(Hero.Object.Position + 9 * Vector3.UnitZ).Module<MeleeWeaponCombatModule>();
        var roots = Hero.Module<RootsModule>();
        (roots._harder, roots._hardestBite) = (1, 0); // he stays there
        var before = Strike();
        Hero.Module<AttributesModule>().Cracks = 4;
        // Guards the comparison: a blow as big as all his health must have been cut, but not to
        // nothing, or two equal results would prove little.
        Assert.InRange(before, 0.05f * _whole, 0.5f * _whole);
        Assert.Equal(before, Strike(), 0.01f);

        float Strike()
        {
            Wait(20); // he has had a rest
            // The blow is sized by _whole and not by the current maximum, so both strikes start
            // out equal. GetHit lowers the damage in the hit itself, which is why it is read
            // afterwards.
            var hit = new Hit(striker, default, default, _whole);
            Hero.Module<GraceModule>().GetHit(hit, out _);
            return hit.damage;
        }
    }

    private void Enter(GameDifficulty difficulty)
    {
        Begin(new Outing(2, difficulty) { Piece = "Ground 0" });
        Hero.Grant(BonusType.SecondLife, 1);
        _whole = Health.MaxValue;
    }
}
