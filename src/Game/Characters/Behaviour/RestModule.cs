using Quendal.Abilities;
using Quendal.Core;

namespace Quendal.Characters;

/// <summary>
/// It has not noticed the hero, and is seen to doze wherever it stands still. It starts as somebody wakes it, and then it comes. The first blow before that
/// strikes much harder, and a charged shot fells whoever is common; from Medium on only the first. One volley surprises all whom it meets, though its first
/// arrow wakes them.
/// </summary>
internal sealed class RestModule : BaseModule, IMovementBlocker, IHitableModuleAddon
{
    /// <summary>How many times as much the blow does that wakes it.</summary>
    public const float Harm = 3;

    /// <summary>Seconds for which it stands there startled, and for which whoever calls the others points at the hero.</summary>
    private const float Start = 0.35f, Call = 0.7f;

    private BaseEnemyModule? _senses;
    private MovementModule? _feet;
    private CharacterAnimator? _animator;
    private GroundAgent? _body;

    /// <summary>Until then it is too startled to guard itself.</summary>
    private float _startledUntil;

    private bool _wasStruck;

    /// <summary>It has noticed the hero. Passes whether it calls the others.</summary>
    public event Action<bool>? OnStartled;

    /// <summary>The hero has struck it before it noticed him, and not what flies round him.</summary>
    public event Action? OnSurprised;

    public bool IsResting { get; private set; }

    /// <summary>It does not sleep, but has a quarrel with others. So nobody surprises it.</summary>
    public bool IsBusy { get; set; }

    /// <summary>0 to 1: how nearly it has noticed him.</summary>
    public float Alarm { get; set; }

    /// <summary>Metres within which it hears him; 0 as long as he need not know.</summary>
    public float Hears { get; set; }

    public bool Dozes { get; private set; }

    /// <summary>Also those stay who drift about otherwise.</summary>
    public bool CanMove => !IsResting || IsBusy;

    /// <summary>Its eyes follow the room: a truce keeps them shut.</summary>
    public bool MayWake => _senses is { RoundIsActive: true };

    /// <summary>Before anything that lessens the blow.</summary>
    public int Priority => int.MaxValue;

    public override void Initialize()
    {
        base.Initialize();
        _senses = Controller.GetModule<BaseEnemyModule>();
        _feet = Controller.GetModule<MovementModule>();
        _animator = Controller.GetModule<CharacterAnimator>();
        _body = Controller.Object.Get<GroundAgent>();
    }

    /// <summary>Nobody moves it meanwhile: a row of sleepers stays one.</summary>
    public void Rest()
    {
        IsResting = true;
        _body?.StandsFirm = !IsBusy;
        Controller.Object.Get<Character>()?.Aggressive = false;
        if (_senses is not null)
            (_senses.DetectionRange, _senses.Enemy) = (0, null);
        Doze(!IsBusy && _feet is not { InMovement: true });
    }

    public void Wake(bool calls)
    {
        if (!IsResting)
            return;
        IsResting = false;
        _startledUntil = Clock.Time + Start;
        _body?.StandsFirm = false;
        Doze(false);
        Controller.Object.Get<Character>()?.Aggressive = true;
        _senses?.ApplyLongDetectionRange();
        if (Controller.GetModule<AttributesModule>() is not { IsAlive: true })
            return;
        _feet?.Stay();
        if (Controller.GetModule<DazeModule>() is { IsDazed: false } daze)
            daze.Stand(calls ? Call : Start);
        if (World.First<PlayerCharacter>() is { } hero)
            _feet?.LookTo(hero.Object.Position, instant: true);
        OnStartled?.Invoke(calls);
    }

    public bool CanGetHit(Hit hit) => !_wasStruck && !IsBusy && (IsResting || Clock.Time < _startledUntil) && hit.hitter is IOwnable { Owner: PlayerCharacter };

    public void GetHit(Hit hit, out float injury)
    {
        hit.MakeGreat(Harm);
        (hit.IsUnawares, injury, _wasStruck) = (true, 0, true);
        if (hit.hitter is PlayerChargeRangedWeaponCombatModule && Controller.Object.Get<EnemyCharacter>() is { Quality: CreatureQuality.Common })
            hit.damage = Math.Max(hit.damage, Controller.GetModule<AttributesModule>()!.Hits.MaxValue);
        if (hit is { IsAsked: true } or { hitter: WeaponCombatModule })
            OnSurprised?.Invoke();
    }

    private void Doze(bool dozes)
    {
        if (Dozes == dozes)
            return;
        Dozes = dozes;
        _animator?.SetWinded(dozes);
    }
}
