/*
 * Stages fights between small creatures and a passive hero, and judges their pattern of attack by
 * sampling positions, module states and blows while the game is stepped. Tests get their creatures
 * from Meet or MeetPack, which go through BeginIdle for a hero who endures everything and casts
 * nothing, and give each creature a million hits so that the pattern can unfold. Host.Until steps
 * the game until a condition holds within its limit. The list from Blows keeps growing during the
 * test, so it is cleared just before a span that is to be judged by itself.
 */
using Game.Tests.Characters;
using Playing;
using Quendal.Abilities;
using Quendal.Characters;
using Quendal.Core;
using Quendal.Data;
using Quendal.Dungeon;
using Quendal.UI;
using static Playing.Creatures;

namespace Game.Tests.Run;

/// <summary>The small creatures of each dungeon fight together, and in each dungeon in another way.</summary>
public class PackTests : QuietRoom
{
    [Fact]
    public void Grits_close_a_ring_out_of_reach_before_they_go_in()
    {
        var pack = MeetPack(Grit, 5);
        // All five start between 5 and 5.4 units away, so three inside 4 units means that the ring
        // is really closing.
        Host.Until(() => pack.Count(one => Distance(one) < 4) >= 3, limit: 8);
        for (var end = Clock.Time + 0.9f; Clock.Time < end; Host.Step())
            Assert.All(pack, one => Assert.InRange(Distance(one), 1.9f, 12));
        // The condition is checked at each step and asks for exactly two, so a third one arriving
        // in the same frame would not satisfy it.
        Host.Until(() => pack.Count(one => Distance(one) < 2) == 2, limit: 3); // two at a time come up to him
    }

    [Fact]
    public void Drillets_come_out_of_the_ground_beside_the_hero()
    {
        var (pack, blows) = (Meet(Drillet, 1), Blows());
        // It has to be seen below the floor first: OnGround could otherwise hold at once, from
        // where it was summoned.
        Host.Until(() => pack[0].Object.Position.Y < -1, limit: 10);
        Host.Until(() => pack[0].Object.Get<GroundAgent>()!.OnGround, limit: 2);
        Assert.InRange(Distance(pack[0]), 0.4f, 1.6f);
        Host.Until(() => blows.Count > 0, limit: 0.3f);
    }

    [Fact]
    public void Pages_rush_side_by_side_behind_their_lids_and_are_open_afterwards()
    {
        var (pack, blows) = (MeetPack(DustPage, 4), Blows());
        // Kept in the order of the pack, so that an index into one list also fits the other.
        var rushes = pack.ConvertAll(one => one.Module<ChargeModule>());
        Host.Until(() => rushes.Count(rush => rush.IsRushing) >= 3, limit: 12);
        var ways = pack.Where((_, i) => rushes[i].IsRushing).Select(one => one.Object.Forward).ToList();
        // The first one rushing gives the direction, and the others may differ from it by 15
        // degrees at most.
        Assert.All(ways, way => Assert.InRange(Turn.Angle(way, ways[0]), 0, 15));
        Assert.DoesNotContain(pack, one => one.Module<ShieldModule>().IsLowered);
        Host.Until(() => pack.Count(one => one.Module<ShieldModule>().IsLowered) >= 3, limit: 2);
        // Blows of the rush are told from others by their hitter, and the whole pack together may
        // land only one.
        Assert.InRange(blows.Count(blow => blow.Hit.hitter is ChargeAbility), 0, 1);
    }

    [Fact]
    public void Where_a_taper_has_run_round_the_hero_the_floor_burns_for_a_while()
    {
        var pack = MeetPack(Taper, 1);
        Host.Until(() => World.All<BaseAOE>().Count(flame => flame.IsComing) >= 4, limit: 10);
        var flames = World.All<BaseAOE>().FindAll(flame => flame.IsComing).ConvertAll(flame => flame.Object.Position);
        // One flame lies under the hero himself. RemoveAll returns how many it took out, so this
        // line both proves that and leaves only the ring for the distance check below.
        Assert.Equal(1, flames.RemoveAll(flame => Vector3.Distance(flame, Hero.Object.Position) < 0.3f));
        Assert.All(flames, flame => Assert.InRange(Vector3.Distance(flame, Hero.Object.Position), 1.2f, 4));
        Wait(0.8f);
        // With the taper dead, whatever strikes the hero from here on comes from the floor.
        Kill(pack[0]);
        var blows = Blows();
        Stand(flames[^1]);
        Host.Until(() => blows.Count > 1, limit: 1.5f);
        Wait(2.5f);
        // He still stands on the same spot, so a silent second after this shows that the fire has
        // gone out.
        blows.Clear();
        Wait(1);
        Assert.Empty(blows);
    }

    [Fact]
    public void Whoever_stays_in_a_taper_s_ring_burns_when_it_closes()
    {
        var (pack, blows) = (MeetPack(Taper, 1), Blows());
        var run = pack[0].Module<CreatureAbilitiesModule>().Slots.First(slot => slot.Ability is FireRunAbility);
        Host.Until(() => run.InCastingState, limit: 10);
        blows.Clear();
        // Together with the limit below, this puts the blow between about 1.3 and 2.1 seconds
        // after the cast began.
        Wait(1.3f);
        Assert.Empty(blows);
        Host.Until(() => blows.Exists(blow => blow.Hit.hitter == run.Ability), limit: 0.8f);
    }

    /// <summary>A single bridge leads to where he stands. Where it is too full for them some strike him over the water beside it.</summary>
    [Theory]
    [InlineData(Picker, 2.5f)]
    [InlineData(DustPage, 3.5f)]
    public void Nobody_is_safe_behind_a_bridge(int creature, float x)
    {
        BeginIdle(new Outing(5, GameDifficulty.Medium) { Piece = "Ground 6" }, new Vector3(x, 0, 3));
        // The six stand 0.9 apart from x = -2 to 2.5, each with a seed of its own.
        var (pack, blows) = (Enumerable.Range(0, 6).Select(i => Outing.Summon(creature, new Vector3(i * 0.9f - 2, 0, 14.2f), seed: i)).ToList(), Blows());
        // Doubling the count avoids halves: of six creatures at least three have to be within 4.7
        // units, and somebody must have struck by then.
        Host.Until(() => blows.Count > 0 && 2 * pack.Count(one => Distance(one) < 4.7f) >= pack.Count, limit: 12); // the others wait for their turn
    }

    /// <summary>Each kind does so in a way of its own, and whoever leaves his corner as it is shown is not struck.</summary>
    [Theory]
    [InlineData(Thornling)]
    [InlineData(Puffcap)]
    [InlineData(Grit)]
    [InlineData(Picker)]
    [InlineData(Bonewhelp)]
    [InlineData(DustPage)]
    [InlineData(Taper)]
    public void Whoever_stays_in_one_corner_is_driven_out(int creature)
    {
        var (pack, blows) = (Meet(creature, 1), Blows());
        // Single also demands that the kind has exactly one ability that answers a hero who stays.
        var answer = pack[0].Module<CreatureAbilitiesModule>().Slots.Single(slot => slot.Ability is StrikingAbility { IfStays: true });
        Assert.True(IsStruck(new Vector3(0, 0, 5)));
        Assert.False(IsStruck(new Vector3(3, 0, 5)));

        // Plays one round in the corner and tells whether the answer struck. The hero moves to
        // leavesFor only after the cast has begun; passing the corner itself means that he stays.
        bool IsStruck(Vector3 leavesFor)
        {
            Stand(new Vector3(0, 0, 5));
            Host.Until(() =>
            {
                // Put back at every step, the creature stays five units away however it tries to
                // approach, until its answer begins.
                pack[0].At(0, 10);
                return answer.InCastingState;
            }, limit: 24);
            blows.Clear();
            Wait(0.35f);
            Stand(leavesFor);
            Host.Until(() => !answer.InCastingState, limit: 6);
            return blows.Exists(blow => blow.Hit.hitter == answer.Ability);
        }
    }

    /// <summary>Whoever reads cards in the middle of a fight has lost sight of it.</summary>
    [Fact]
    public void After_a_power_up_is_taken_nobody_strikes_or_begins_a_blow_for_a_second()
    {
        var (pack, blows) = (Meet(Footman, 5), Blows());
        // The cards have to interrupt a fight in full swing, with somebody in the middle of a
        // deed.
        Host.Until(() => blows.Count > 3 && pack.Exists(IsBusy), limit: 20);
        Get<PowerUpModule>().TriggerDrawNewPowerUp(3);
        Wait(1);
        World.First<PowerUpSelectionView>()!.Object.GetBelow<SelectableController>(inactiveToo: false).First().Turn();
        Host.Until(() => Manager.FocusedWindow is null, limit: 2);
        blows.Clear();
        // Whoever was already busy when the window closed may finish; only new deeds are
        // forbidden.
        var busy = pack.FindAll(IsBusy);
        for (var end = Clock.Time + 0.95f; Clock.Time < end; Host.Step())
        {
            // The list can only shrink. If A and B were busy and B finishes, A remains; should C
            // begin, or B begin again, the pack's busy ones no longer equal the list and the test
            // fails.
            busy.RemoveAll(one => !IsBusy(one));
            Assert.Equal(busy, pack.FindAll(IsBusy));
        }

        Assert.Empty(blows);
        // The pause has to end, or creatures that never fight again would pass as well.
        Host.Until(() => blows.Count > 0, limit: 6);

        static bool IsBusy(EnemyCharacter one) => one.Module<CreatureAbilitiesModule>().IsBusy;
    }

    /// <summary>
    /// Height counts too, so a creature deep under the hero's feet is not near him.
    /// </summary>
    private static float Distance(EnemyCharacter one) => Vector3.Distance(one.Object.Position, Hero.Object.Position);

    /// <summary>They stand before a hero who does nothing, and cannot be killed.</summary>
    private List<EnemyCharacter> Meet(int creature, int count)
    {
        BeginIdle(new Outing(2, GameDifficulty.Medium) { Piece = "Ground 0" }, new Vector3(0, 0, 5));
        LevelFloor();
        return [.. Enumerable.Range(0, count).Select(i =>
        {
            // Centred on the hero's x and five units before him: five creatures stand at x = -2 to
            // 2, four at -1.5 to 1.5.
            var one = Outing.Summon(creature, new Vector3(i - (count - 1) / 2f, 0, 10));
            var health = one.Module<AttributesModule>().Hits;
            // The assignment runs from right to left, so the maximum is raised before the value.
            health.Value = health.MaxValue = 1e6f;
            return one;
        })];
    }

    private void BeginIdle(Outing outing, Vector3 place)
    {
        // The outing comes first, since the lines after it change the hero and the map that belong
        // to it. Abilities and traps are turned off so that neither disturbs what the creatures
        // do.
        BeginAlone(outing);
        LetTheHeroEndureAll();
        Hero.Controller.GetModule<PlayerAbilitiesModule>()!.Enabled = false;
        Get<MapController>().DeactivateAllTraps();
        Stand(place);
    }

    /// <summary>None of them opens the fight from afar, nor answers a hero who stays: they show what they do together.</summary>
    private List<EnemyCharacter> MeetPack(int kind, int count)
    {
        var pack = Meet(kind, count);
        pack.ForEach(KeepToItself);
        return pack;
    }
}
