using Quendal.Abilities;
using Quendal.Core;
using Quendal.UI;

namespace Quendal.Characters;

/// <summary>
/// Whoever is all thorns or plates sends a careless tap back: the blade glances off, and its own blow throws the hero back and hurts him. It has to be struck
/// as it winds up, dazed or asleep, or be shot at. That is seen for a while before it happens, and told as it does. On Easy nobody does so, nor does a captain
/// whose guard takes the blow. An elite learns it from taps that follow each other.
/// </summary>
internal sealed class RebuffModule : BaseModule, IHitableModuleAddon
{
    /// <summary>What is left of the blow, and how hard it comes back, as a share of a blow of the creature's own.</summary>
    private const float Share = 0.1f, Return = 0.35f;

    /// <summary>How far it throws the hero back, in metres, and for how many seconds.</summary>
    private const float Throw = 1.5f, ThrowTime = 0.15f;

    /// <summary>Metres within which it is seen, and for how many seconds before anything comes back: nobody is caught by what he had no time to see.</summary>
    private const float Near = 4.5f, Told = 0.5f;

    /// <summary>After so many taps in a row an elite expects the next one, for so many seconds.</summary>
    private const int Enough = 2;
    private const float Expects = 2.5f;

    private DazeModule? _daze;
    private RestModule? _rest;
    private BaseEnemyModule? _eyes;
    private MeleeWeaponCombatModule? _weapon;
    private CrownModule? _crown;
    private FinaleModule? _finale;
    private float _warnedFor, _forgetsAt;
    private int _taps;

    public event Action? OnRebuffed;

    /// <summary>Whether the creature sends taps back at all.</summary>
    public bool IsArmed { get; set; }

    /// <summary>It does so at least to whoever does nothing but tap, as long as it minds its guard.</summary>
    public bool LearnsTaps { get; set; }

    /// <summary>The hero is near, and a tap would come back.</summary>
    public bool Warns => WouldRebuff && _rest is not { IsResting: true } && _eyes?.Enemy is PlayerCharacter { IsAlive: true } hero
        && Vector3.Distance(hero.Object.Position, Controller.Object.Position) < Near;

    private bool ExpectsTap => _taps >= Enough && Clock.Time < _forgetsAt && _finale is not { IsOpen: true };

    private bool WouldRebuff => (IsArmed || ExpectsTap) && Controller.Object.Get<Character>() is { IsAlive: true }
        && _daze is not ({ IsDazed: true } or { Threatens: true }) && _crown is not { IsGuarded: true };

    /// <summary>After everything that tells whether the blow comes in the right moment.</summary>
    public int Priority => int.MaxValue - 1;

    public override void Initialize()
    {
        base.Initialize();
        (_daze, _weapon) = (Controller.GetModule<DazeModule>(), Controller.GetModule<MeleeWeaponCombatModule>());
        (_rest, _eyes, _crown) = (Controller.GetModule<RestModule>(), Controller.GetModule<BaseEnemyModule>(), Controller.GetModule<CrownModule>());
        _finale = Controller.GetModule<FinaleModule>();
        Listen(Controller.GetModule<HitableModule>(), Learn, (it, h) => it.OnAnyHit += h, (it, h) => it.OnAnyHit -= h);
    }

    /// <summary>Only the one whom he strikes at, or nobody could be struck beside it; and only the blade itself, not the elements that follow it.</summary>
    public bool CanGetHit(Hit hit) => WouldRebuff && _warnedFor >= Told && IsTap(hit);

    protected override void EachFrame() => _warnedFor = Warns ? _warnedFor + Clock.Delta : 0;

    public void GetHit(Hit hit, out float injury)
    {
        injury = 0;
        hit.Warded += hit.damage * (1 - Share);
        hit.damage *= Share;
        (hit.HasGlancedOff, _taps) = (true, 0);
        OnRebuffed?.Invoke();
        if ((hit.hitter as IOwnable)?.Owner is not Character hero || _weapon is null)
            return;
        var back = new Hit(_weapon, hero.Object.Position, Vector3.UnitY, Return * _weapon.UsualStrength, canBeDodged: false) { IsAnswer = true };
        hero.GetHit(back, out _);
        hero.Knockback(hero.Object.Position - Controller.Object.Position, Throw, ThrowTime);
        if (Controller.GetModule<ShotsTurnedBack>() is null)
            RunScreens.Get<CaptionController>()?.Tell("combat/strikes_back", CaptionWeight.Somebody, Controller.Object.Get<Character>(), holds: 3);
    }

    private bool IsTap(Hit hit) => hit is { IsTimely: false, IsUnawares: false }
        && hit.damageSource is PlayerMeleeWeaponCombatModule { IsAsked: true, IsWhirling: false } blade
        && blade.Means(Controller.Object.Get<Character>());

    private void Learn(Hit hit)
    {
        if (!LearnsTaps || hit.HasGlancedOff || !IsTap(hit))
            return;
        _taps = Clock.Time < _forgetsAt ? _taps + 1 : 1;
        _forgetsAt = Clock.Time + Expects;
    }
}
