using Game.Tests.Characters;
using Playing;
using Quendal.Abilities;
using Quendal.Characters;
using Quendal.Content;
using Quendal.Data;
using Quendal.Dungeon;

namespace Game.Tests.Run;

/// <summary>How a boss falls.</summary>
public sealed class BossEndTests : BossOuting
{
    /// <summary>The hero stands in his mark, and a moment later it would strike.</summary>
    [Theory]
    [InlineData(OldGate, false)]
    [InlineData(OldGate, true)]
    [InlineData(LowestLamp, false)]
    [InlineData(LowestLamp, true)]
    public void A_blow_that_a_boss_has_announced_does_not_come_once_he_has_fallen(int dungeon, bool falls)
    {
        Begin(new Outing(dungeon, GameDifficulty.Medium, Room: Outing.Arena));
        Hero.Module<PlayerBehaviourTreeModule>().Current!.Enabled = false;
        Get<BonusesModule>(DIConstants.Player).AddMod("Clumsy", BonusType.Dodge, -1);
        Host.Until(() => Heal() && BaseTarget.Shown.Exists(static mark =>
            mark is { IsShowed: true, Remaining: < 0.1f, Striker: EnemyCharacter { Boss: true } } && mark.Covers(Hero.Object.Position, 0)), limit: 30);
        var (life, before) = (Hero.Module<AttributesModule>().Hits, Hero.Module<AttributesModule>().Hits.Value);
        if (falls)
            Kill(Boss);
        Wait(1);
        Assert.Equal(falls, life.Value == before);
    }

    /// <summary>Neither what he was about to do nor what felled him holds him in his last pose, and the loot comes as soon as ever.</summary>
    /// <param name="burns">Fire fells him, whatever he is doing then. Others are felled in the midst of a blow.</param>
    [Theory]
    [InlineData(OldGate, "gate_falls", false)]
    [InlineData(Lanternwood, "holy", true)]
    [InlineData(NearWorkings, "dial_spins", true)]
    [InlineData(DeepWorkings, "drill_sticks", false)]
    [InlineData(Court, "dish_crash", false)]
    [InlineData(LowestLamp, "lamp_goes_out", true)]
    public void Each_boss_does_one_last_thing_that_only_he_does(int dungeon, string sound, bool burns)
    {
        Meet(dungeon);
        var (boss, life) = (Boss, Hero.Module<AttributesModule>().Hits);
        var body = boss.Module<EnemyGraphicsModule>().Body!;
        if (burns)
        {
            boss.Module<FireDOTModule>().Add("Fire", 1e7f, duration: 90);
            Host.Until(() => !boss.IsAlive, limit: 90);
        }
        else
        {
            Host.Until(() => Abilities.IsCasting && BaseTarget.Shown.Exists(mark => mark is { IsShowed: true } && mark.Striker == boss), limit: 20);
            Kill(boss);
        }

        var (ears, fell, before) = (new Ears(), Clock.Time, life.Value);
        Host.Until(() => Clock.Time - fell > 0.4f); // time flows slowly
        var rig = body.Get<Model>()!.Rig!;
        var pose = rig.Pose.ToArray();
        Host.Until(() => Clock.Time - fell > 0.8f);
        Assert.Equal("death", rig.Carrying);
        Assert.NotEqual(pose, rig.Pose.ToArray());
        Assert.InRange(body.LocalPosition.Length(), 0, 0.01f);
        Assert.InRange(Vector3.Transform(Vector3.UnitZ, body.Rotation).Z, -1, -0.9f); // the player sees his face

        Host.Until(() => World.All<Model>().Exists(static model => model.Figure == PropModels.EpicChest && model.Object.ActiveInScene));
        Assert.InRange(Clock.Time - fell, 0.9f, 1.3f);
        Assert.False(body.ActiveInScene);
        Assert.Contains(sound, ears.Heard);
        Assert.Equal(before, life.Value);
    }

    /// <summary>He fell at the edge of the picture, and behind his own door.</summary>
    [Fact]
    public void Weighbridge_comes_out_of_his_door_to_fall_and_it_falls_with_him()
    {
        Meet(NearWorkings);
        Wound(0.49f);
        var (boss, rush) = (Boss, Abilities.Slots[^1]);
        Host.Until(() => rush.InCastingState && boss.Object.Get<GroundAgent>() is { Enabled: false } && IsInDoor(), limit: 20);
        var doors = Doors();
        Assert.NotEmpty(doors);
        Kill(boss);
        Wait(1.5f); // time flows slowly
        Assert.InRange(doors.Min(door => Vector3.Distance(door.Position, boss.Object.Position)), 1.5f, 9);
        Assert.All(doors, static door => Assert.InRange(Vector3.Transform(Vector3.UnitY, door.Rotation).Y, -0.1f, 0.1f));

        bool IsInDoor() => !Ground.Nearest(boss.Object.Position with { Y = 0 }, 0.3f, out _) && Doors().Count > 1;
        static List<SceneObject> Doors() =>
            [.. World.All<Model>().Where(static one => one.Figure == PropModels.MineDoor && one.Object.ActiveInScene).Select(static one => one.Object)];
    }

    /// <summary>Carts, his charge and new doors came at once, and nobody saw what was new.</summary>
    [Fact]
    public void The_carts_rest_while_weighbridge_charges_for_the_first_time()
    {
        Meet(NearWorkings);
        Wait(4);
        Wound(0.49f);
        Host.Until(() => Abilities.TimesRoused == 1, limit: 12);
        var (rush, isOver) = (Abilities.Slots[^1], false);
        Wait(3); // what had set out before
        Host.Until(() =>
        {
            Assert.Empty(TrapMark.Shown);
            isOver |= rush.InCastingState && !rush.Ability.Threatens;
            return isOver;
        }, limit: 15);
        Host.Until(() => TrapMark.Shown.Count > 0, limit: 20);
    }
}
