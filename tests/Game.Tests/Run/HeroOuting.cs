using Game.Tests.Characters;
using Playing;
using Quendal.Abilities;
using Quendal.Characters;
using static Playing.Creatures;

namespace Game.Tests.Run;

/// <summary>A hero who fights where no chance is left, and with a clear lane before him.</summary>
public abstract class HeroOuting : RealOuting
{
    private protected const float LaneLength = 10;

    /// <summary>His skills are not measured either: one of them pushes away whoever stands before him.</summary>
    private protected static void LeaveNothingToChance()
    {
        Hero.Module<PlayerAbilitiesModule>().Enabled = false;
        Hero.Grant(BonusType.CriticalHitChance, -1);
        foreach (var weapon in Hero.Controller.Modules.OfType<WeaponCombatModule>())
            weapon.BaseCriticalHitProbability = 0;
    }

    /// <summary>Skills are cast when he stops.</summary>
    private protected void StepAside()
    {
        Hold(Key.D, 0.3f);
        Wait(0.3f);
    }

    /// <summary>Puts him where nothing stands in his way for so many metres, and returns that way.</summary>
    private protected static Vector3 StandBeforeLane()
    {
        var start = Hero.Object.Position;
        var (place, way) = (
            from z in Enumerable.Range(0, 12)
            from x in Enumerable.Range(-6, 13)
            from yaw in Enumerable.Range(0, 24)
            let spot = start + new Vector3(x, 0, z)
            let ahead = Vector3.Transform(Vector3.UnitZ, Turn.ByYaw(yaw * 15))
            where Enumerable.Range(0, (int)(LaneLength * 4)).All(step => Ground.Nearest(spot + ahead * (step / 4f), 0.01f, out _))
            select (spot, ahead)).First();
        Hero.At(place.X, place.Z);
        return way;
    }

    /// <summary>Also where the floor would not let it stand.</summary>
    private protected static EnemyCharacter Fixed(Vector3 place, CreatureQuality quality = CreatureQuality.Common)
    {
        var one = Tame(Outing.Summon(Rootboar, Hero.Object.Position, quality));
        one.Object.Get<GroundAgent>()!.Enabled = false;
        one.Object.Position = place;
        return one;
    }
}
