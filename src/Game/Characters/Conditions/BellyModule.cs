using Quendal.Abilities;
using Quendal.Core;

namespace Quendal.Characters;

/// <summary>
/// Swallows the hero's plain shots, and swells until it is full and has to let them out again. Left alone it grows thin, and a charged shot pops it: that hurts
/// the more, the fuller it is.
/// </summary>
internal sealed class BellyModule : BaseModule, IHitableModuleAddon
{
    /// <summary>What is left of a plain shot.</summary>
    private const float Share = 0.4f;

    /// <summary>It is full of shots that would have taken so much of its health, and of no fewer than four: one sees it coming.</summary>
    private const float Capacity = 0.6f, MostAtOnce = 0.25f;

    /// <summary>By so much more a charged shot hurts one that is full.</summary>
    private const float Pop = 1.5f;

    /// <summary>Seconds for which it keeps what it has, and those in which a whole belly is gone then.</summary>
    private const float Keeps = 2, Digests = 5;

    /// <summary>Seconds for which it swallows nothing once it has let all out.</summary>
    private const float Breathes = 3.5f;

    private AttributesModule? _attributes;
    private float _fill, _filledAt, _breathesUntil;

    public event Action? OnSwallowed;

    public event Action? OnPopped;

    public bool Swallows { get; set; }

    public bool IsFull => _fill >= 1;

    /// <summary>0 to 1.</summary>
    public float Fill => IsFull ? 1 : Math.Max(0, _fill - Math.Max(0, Clock.Time - _filledAt - Keeps) / Digests);

    /// <summary>Before anything else that lessens the blow, and once it is known whether that found it asleep.</summary>
    public int Priority => int.MaxValue - 1;

    public override void Initialize()
    {
        base.Initialize();
        _attributes = Controller.GetModule<AttributesModule>();
    }

    /// <summary>Everything hurts it as it hurts others for a while.</summary>
    public void Empty() => (_fill, _breathesUntil) = (0, Clock.Time + Breathes);

    public bool CanGetHit(Hit hit) => Swallows && !hit.IsUnawares && Clock.Time >= _breathesUntil
        && hit.hitter is PlayerRangedWeaponCombatModule or PlayerChargeRangedWeaponCombatModule;

    public void GetHit(Hit hit, out float injury)
    {
        injury = 0;
        if (hit.hitter is PlayerRangedWeaponCombatModule)
        {
            var more = Math.Min(MostAtOnce, hit.damage / (Capacity * _attributes!.Hits.MaxValue));
            (_fill, _filledAt) = (Math.Min(1, Fill + more), Clock.Time);
            hit.damage *= Share;
            OnSwallowed?.Invoke();
        }
        else if (Fill > 0)
        {
            hit.damage *= 1 + Pop * Fill;
            Empty();
            OnPopped?.Invoke();
        }
    }
}
