using System.Collections;
using Quendal.Abilities;
using Quendal.Data;

namespace Quendal.Characters;

/// <summary>The wind-up of an announced volley.</summary>
internal partial class RangedWeaponCombatModule
{
    /// <summary>What the lines of aim end or bounce at.</summary>
    internal Layers _aimingLineMask;

    private AimLines? _lines;
    private int _channelingSeed;

    /// <summary>Shows where the shots will fly. Whoever is pushed meanwhile takes his lines along.</summary>
    private IEnumerator IE_Channelling(IHitable? target)
    {
        var start = Clock.Time;
        _channelingSeed = Dice.Rules.Int(int.MinValue, int.MaxValue);
        while (Clock.Time - start < ChannellingTime)
        {
            if (CanTarget)
                Aim(target);
            _movementModule?.LookTo(_attackPosition);
            DrawLines();
            yield return null;
        }

        _lines?.Hide();
    }

    /// <summary>Draws the aim lines from the same random numbers as the volley that follows.</summary>
    private void DrawLines()
    {
        if (ProjectileType is not (ProjectileType.Shot or ProjectileType.ZigZag or ProjectileType.Boomerang))
            return;
        using var dice = new SeededDice(_channelingSeed);
        var (weaves, skin) = (ProjectileType == ProjectileType.ZigZag, Owner is EnemyCharacter shooter ? shooter.Skin : 0);
        var ahead = ProjectileNotAiming ? Unaimed : Turn.Unit((_attackPosition - Muzzle.Position) with { Y = 0 });
        _lines?.Show(
            ChannellingTime, Muzzle.Position + (weaves ? ahead * skin : default), ahead, ProjectileCount,
            ProjectileAngle, ProjectileAngleOffset, ProjectileRandomAngleOffset, ProjectileBounces,
            ProjectileType == ProjectileType.Boomerang ? GetAttackRange : 0, weavingSpeed: weaves ? ProjectileSpeed : 0);
    }
}
