using Quendal.Core;

namespace Quendal.Characters;

// unfinished
/// <summary>Tells a body what its character does. Names that the body's animator lacks do nothing.</summary>
internal sealed class CharacterAnimator : BaseModule
{
    internal string _inMovementParameter = "IsRunning", _speedMultiplierParameter = "SpeedMultiplier", _whirlwindParameter = "Whirlwind";
    internal string _meleeAttackParameter = "MeleeAttack", _rangedAttackParameter = "MeleeAttack", _castingParameter = "";
    internal string _deathParameter = "Death", _reviveParameter = "Revive";

    public Animator? Animator { get; set; }

    public void MeleeAttack() { }

    public void RangedAttack() { }

    /// <summary>A body that cannot cast makes as if it shot.</summary>
    public void SetCasting(bool state) { }
}
