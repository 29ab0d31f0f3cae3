namespace Quendal.Characters;

// unfinished
/// <summary>The hero draws his blade when somebody is too close to shoot at, when told to, and in the whirlwind.</summary>
internal sealed class PlayerMeleeWeaponCombatModule : MeleeWeaponCombatModule
{
    internal float _clickInputPhaseDuration = 0.1f;

    /// <summary>Holding the button this long begins to charge.</summary>
    public float InputPhaseDuration => _clickInputPhaseDuration;

    /// <summary>The charge button is held, or an attack was asked for.</summary>
    public bool InvokingAttack => false;

    /// <summary>Asks for one attack.</summary>
    public void HandleInput() { }
}
