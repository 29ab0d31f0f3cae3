using Playing;
using Quendal.Abilities;
using Quendal.Characters;
using Quendal.Data;
using Quendal.Dungeon;
using Quendal.UI;
using static Playing.Creatures;

namespace Game.Tests.Run;

/// <summary>Whoever does what he is told is safe: no two of those who press the hero want opposite things of him.</summary>
public sealed class OneOrderTests : QuietRoom
{
    private const string GoAway = "combat/rooted";

    /// <summary>The boss next door dropped his weights on whoever stood still for the eye.</summary>
    [Theory]
    [InlineData(2)]
    [InlineData(3)]
    [InlineData(4)]
    public void In_a_whole_fight_nothing_strikes_a_hero_who_stands_still_for_the_eye(int run)
    {
        Begin(new Outing(3, GameDifficulty.Hard, Room: 8) { Run = run });
        var (player, times, reaches, blows, isTold) = (new Player(), 0, 0, new List<object?>(), false);
        var words = RunScreens.Get<InjuriesController>()!;
        words.OnShowWord += (_, said) => isTold |= said == "combat/hold_still";
        words.OnOrderEnded += () => isTold = false; // the eye waits until what flies at him has passed
        Get<HitableModule>(DIConstants.Player).OnAnyHit += hit =>
        {
            if (isTold && BiddingAbility.Now is GazeAbility)
                blows.Add(hit.hitter);
        };
        Host.Until(() =>
        {
            var (wasAsked, wasReached) = (BiddingAbility.Now is not null, BossReach.IsStriking);
            player.Turn();
            Host.Step();
            times += !wasAsked && BiddingAbility.Now is not null ? 1 : 0;
            reaches += !wasReached && BossReach.IsStriking ? 1 : 0;
            return Heal() && Get<MapEventsModule>().IsRoomCleared;
        }, limit: 200);
        Assert.Empty(blows);
        Assert.InRange(times, 1, 20);
        Assert.InRange(reaches, 2, 20); // both go on
    }

    /// <summary>"Take two steps!" was followed by "Hold still!" before anybody could take one.</summary>
    [Fact]
    public void Whoever_is_told_to_leave_his_spot_may_do_so_before_he_has_to_stand_still()
    {
        BeginAlone(new Outing(3, GameDifficulty.Medium) { Piece = "Ground 0" });
        LetTheHeroEndureAll();
        LevelFloor();
        Stand(new Vector3(0, 0, 3));
        Dummy(new Vector3(0, 0, 8));
        var captions = Screen<CaptionController>();
        Host.Until(() => captions.Now?.Key == GoAway, limit: 10);
        Outing.Summon(DoorBearer, new Vector3(2, 0, 8));
        for (var end = Clock.Time + 9; Clock.Time < end; Host.Step())
            Assert.Null(BiddingAbility.Now);
        Hold(Key.A, 0.4f);
        var left = Clock.Time;
        Host.Until(() => BiddingAbility.Now is not null, limit: 10);
        Assert.InRange(Clock.Time - left, 0.5f, 4);
    }
}
