using Quendal.Characters;
using Quendal.Core;

namespace Quendal.Abilities;

/// <summary>
/// Who knows what a charged shot is expects it behind a raised shield, and loses little to it. The shield comes down as soon as he strikes himself, or anything
/// but a shot meets him: he is fought, and not shot from one spot. One kind of each land knows it from home, and raises it whenever the hero charges. Whoever
/// leads a room learns it from the first one that meets him; once he has broken free he waits for no shot, and raises it after each of his blows. On Easy
/// nobody does.
/// </summary>
internal sealed class BraceModule : BaseModule, IHitableModuleAddon
{
    /// <summary>What such a shot does to him then, as a share of what it would do.</summary>
    private const float Share = 0.3f;

    /// <summary>
    /// Seconds for which a leader holds the shield up at most, and others forget to raise it; those in which all that strikes belongs to one shot; and those
    /// for which it stays up once the hero has let go.
    /// </summary>
    private const float Longest = 6, OneShot = 0.3f, Flight = 1;

    private GuardModule? _guard;
    private DazeModule? _daze;
    private CrownModule? _crown;
    private AttributesModule? _life;
    private BaseEnemyModule? _eyes;
    private float _from, _until, _roarsUntil, _forgetsUntil;
    private bool _wasOpen;

    /// <summary>His shield has stopped most of a shot.</summary>
    public event Action? OnStopped;

    /// <summary>He needs no shot to learn it.</summary>
    public bool IsWise { get; set; }

    public bool IsUp => Clock.Time >= _from && Clock.Time < _until && (IsWise ? _life is { IsAlive: true } : _crown is { MayBrace: true });

    /// <summary>A charged shot will find his shield up, if it is not so already.</summary>
    public bool AwaitsShot => IsWise && (IsUp || !_wasOpen && Clock.Time >= _forgetsUntil);

    /// <summary>After everything that tells whether the blow comes in the right moment.</summary>
    public int Priority => int.MaxValue - 1;

    private bool SeesCharge => _eyes?.Enemy is PlayerCharacter hero && hero.Controller.GetModule<ChargeAttackModule>() is { IsAiming: true };

    public override void Initialize()
    {
        base.Initialize();
        (_guard, _daze, _crown) = (Controller.GetModule<GuardModule>(), Controller.GetModule<DazeModule>(), Controller.GetModule<CrownModule>());
        (_eyes, _life) = (Controller.GetModule<BaseEnemyModule>(), Controller.GetModule<AttributesModule>());
        Listen(_crown, Roar, (it, h) => it.OnBrokeFree += h, (it, h) => it.OnBrokeFree -= h);
    }

    /// <summary>What a leader bears, his crown asks for.</summary>
    public bool CanGetHit(Hit hit) => IsWise;

    public void GetHit(Hit hit, out float injury)
    {
        (injury, var whole) = (0, hit.damage);
        hit.damage *= Bear(hit);
        hit.Warded += whole - hit.damage;
    }

    /// <summary>Which share of a blow is left for him, who learns from it.</summary>
    public float Bear(Hit blow)
    {
        if (blow.hitter is not RangedWeaponCombatModule { Owner: PlayerCharacter })
            (_until, _forgetsUntil) = (0, Clock.Time + Longest);
        if (blow.hitter is not PlayerChargeRangedWeaponCombatModule)
            return 1;
        if (IsUp)
        {
            OnStopped?.Invoke();
            return Share;
        }

        if (!IsWise && Clock.Time >= _until)
            Raise();
        return 1;
    }

    protected override void EachFrame()
    {
        var isOpen = Clock.Time >= _roarsUntil && (_guard is { IsOpen: true } || _daze is { IsDazed: true } or { Threatens: true });
        if (isOpen)
            _until = 0;
        else if (IsWise && Clock.Time >= _forgetsUntil && SeesCharge)
            _until = Clock.Time + Flight;
        else if (_wasOpen && _crown is { MayBrace: true, IsFree: true })
            Raise();
        _wasOpen = isOpen;
    }

    private void Raise() => (_from, _until) = (Clock.Time + OneShot, Clock.Time + Longest);

    /// <summary>Though he stands there meanwhile.</summary>
    private void Roar() => (_roarsUntil, _wasOpen) = (Clock.Time + CreatureAbilitiesModule.RousingTime, true);
}
