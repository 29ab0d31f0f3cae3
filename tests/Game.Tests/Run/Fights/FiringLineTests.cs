using Game.Tests.Characters;
using Playing;
using Quendal.Abilities;
using Quendal.Characters;
using Quendal.Data;
using static Playing.Creatures;

namespace Game.Tests.Run;

/// <summary>Creatures in a row before a hero who charges. To line them up is a skill, and to wait until they queue is none.</summary>
public sealed class FiringLineTests : RealOuting
{
    /// <summary>Metres from the line within which a shot with all sparks strikes.</summary>
    private const float InReach = 0.8f;

    private List<EnemyCharacter> _row = [];

    private int InLine => _row.Count(one => MathF.Abs(one.Object.Position.X) < InReach);

    /// <summary>The row is held where it is: whoever came up to the hero would draw the line away from the others.</summary>
    [Theory]
    [InlineData(GameDifficulty.Medium, 0.5f, false)]
    [InlineData(GameDifficulty.Medium, 1, true)]
    [InlineData(GameDifficulty.Easy, 1, false)]
    public void The_end_of_a_row_leaves_a_line_that_lies_on_it_for_long(GameDifficulty difficulty, float seconds, bool leaves)
    {
        Enter(difficulty);
        _row.ForEach(static one => one.Module<FlankModule>().Range = 0);
        Devices.Of(Key.Space).IsPressed = true;
        for (var end = Clock.Time + seconds; Clock.Time < end; Host.Step())
            LineUp();
        Assert.Equal(leaves, _row.Exists(static one => MathF.Abs(one.Object.Get<GroundAgent>()!.Destination.X) > 1.2f));
    }

    [Theory]
    [InlineData(GameDifficulty.Medium, 0)]
    [InlineData(GameDifficulty.Easy, 0.7f)]
    public void A_shot_that_is_quick_or_easy_finds_the_end_of_a_row_where_it_was(GameDifficulty difficulty, float waits)
    {
        Enter(difficulty);
        Devices.Of(Key.Space).IsPressed = true;
        Host.Until(() => Hero.Module<ChargeAttackModule>().Progress.Value >= 1, limit: 3);
        Wait(waits);
        Assert.InRange(_row[^1].Object.Position.X, -1.2f, 1.2f);
    }

    [Theory]
    [InlineData(GameDifficulty.Medium, 0, 2)]
    [InlineData(GameDifficulty.Easy, 3, 5)]
    public void Where_a_shot_has_gone_through_several_they_do_not_queue_for_the_next(GameDifficulty difficulty, int least, int most)
    {
        Enter(difficulty);
        var bow = Hero.Module<PlayerChargeRangedWeaponCombatModule>();
        bow.GiveSparks(SparksModule.Most);
        bow.ShotTo(_row[0].Object.Position);
        Wait(0.5f);
        LineUp();
        Wait(0.5f); // later they are all round him
        Assert.InRange(InLine, least, most);
    }

    private void Enter(GameDifficulty difficulty)
    {
        Begin(new Outing(2, difficulty) { Piece = "Ground 0" });
        ClearRoom();
        LevelFloor();
        LetTheHeroEndureAll();
        Hero.Module<PlayerAbilitiesModule>().Enabled = false;
        Hero.Module<SparksModule>().LightAll();
        Hero.At(0, 2);
        _row = [.. Enumerable.Range(0, 5).Select(i => Outing.Summon(Thornling, new Vector3(0, 0, 7 + i)))];
        Wait(1);
        foreach (var health in _row.Select(one => one.Module<AttributesModule>().Hits))
        {
            health.MaxValue = 1e6f;
            health.Value = health.MaxValue;
        }

        LineUp();
    }

    private void LineUp()
    {
        foreach (var (i, one) in _row.Index())
            one.At((i % 2 - 0.5f) * 0.4f, 7 + i);
    }
}
