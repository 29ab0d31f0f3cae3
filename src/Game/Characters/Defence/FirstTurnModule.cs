using Quendal.Abilities;
using Quendal.Core;

namespace Quendal.Characters;

/// <summary>
/// Nobody comes only to fall: until a common creature has struck, thrown or leapt once, what the hero does by himself does it little harm. So it does to
/// everybody once he has taken root. What the player does always has its full worth.
/// </summary>
internal sealed class FirstTurnModule : BaseModule, IHitableModuleAddon
{
    /// <summary>The share of its strength that is left to such a blow.</summary>
    private const float Share = 0.25f;

    private AttributesModule? _life;
    private DazeModule? _daze;
    private CreatureAbilitiesModule? _abilities;
    private float _left;
    private bool _casts;

    /// <summary>What it has announced first has struck, or has left its hand.</summary>
    public bool HasActed { get; private set; }

    /// <summary>Seconds for which it was to wait at most.</summary>
    public float Patience { get; private set; }

    /// <summary>After everything that tells whether the blow comes in the right moment.</summary>
    public int Priority => int.MaxValue - 1;

    private bool IsNew => !HasActed && _left > 0;

    public override void Initialize()
    {
        base.Initialize();
        (_life, _daze) = (Controller.GetModule<AttributesModule>(), Controller.GetModule<DazeModule>());
        _abilities = Controller.GetModule<CreatureAbilitiesModule>();
        Action act = () => HasActed = true;
        foreach (var module in Controller.Modules)
            Listen(module as WeaponCombatModule, act, (it, h) => it.OnAttack += h, (it, h) => it.OnAttack -= h);
    }

    /// <summary>It has its turn within so many seconds from the first blow that it feels. Whoever parts into others passes that on.</summary>
    public void Await(float seconds) => Patience = _left = Controller.Object.Get<EnemyCharacter>() is { Quality: < CreatureQuality.Elite } ? seconds : 0;

    public bool CanGetHit(Hit hit) => !hit.IsUnawares
        && IsOfHeroAlone(hit) && (IsNew || RootsModule.Hold((hit.hitter as IOwnable)?.Owner as PlayerCharacter));

    public void GetHit(Hit hit, out float injury)
    {
        var damage = Share * Math.Min(hit.damage, _life!.Hits.MaxValue); // nobody falls to a single one
        hit.Warded += hit.damage - damage;
        (hit.damage, injury) = (damage, 0);
    }

    protected override void EachFrame()
    {
        var casts = _abilities is { Threatens: true };
        HasActed |= _casts && !casts && _daze is { IsDazed: false } or { Stumbles: true };
        _casts = casts;
        if (_life is { Hits.Progress: < 1 })
            _left -= Clock.Delta;
    }

    /// <summary>The player has not asked for it.</summary>
    private static bool IsOfHeroAlone(Hit hit) => !hit.IsAsked && hit.hitter is IOwnable { Owner: PlayerCharacter }
        and not (PlayerChargeRangedWeaponCombatModule or PlayerMeleeWeaponCombatModule { IsAsked: true });
}
