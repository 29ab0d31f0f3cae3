using Quendal.Abilities;
using Quendal.Characters.Tasks;

namespace Quendal.Characters;

// unfinished
/// <summary>Close combat: strikes everything in front of the character at the moment the blow lands, whoever it was meant for.</summary>
internal class MeleeWeaponCombatModule : WeaponCombatModule, IDamageSource, IMelee
{
    internal SceneObject? _slash, _whirlwindSlash;
    internal float _slashDelay, _slashDuration = 0.35f, _hitDelay = 0.2f;
    internal Trail? _trail;

    /// <summary>A circle on the ground of radius 1, scaled to the range.</summary>
    internal SceneObject? _rangeCircle;

    /// <summary>Degrees.</summary>
    public float AttackArea { get; set; } = 120;

    public bool FullCircleArea { get; set; }

    public float GetAttackArea => FullCircleArea ? 360 : AttackArea;

    public virtual float DamageCoeff => 1;

    public virtual Vector3 DamageSourcePosition => CachedTransform.Position;

    public virtual Vector3 DamageDirection => CachedTransform.Forward;

    public override void Attack(IHitable? hitable) { }

    /// <summary>The blow itself.</summary>
    public virtual void Hit() { }
}
