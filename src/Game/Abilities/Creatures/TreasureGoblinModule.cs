using System.Collections;
using Quendal.Characters;
using Quendal.Core;

namespace Quendal.Abilities;

/// <summary>
/// Showers coins while it is hit, and vanishes through a portal when its time is up. Blows before the open portal make it stay a little longer.
/// </summary>
internal sealed class TreasureGoblinModule : BaseModule, IMovementBlocker
{
    private const float PortalTime = 1.7f, BreakTime = 1, EffectTime = 2;

    /// <summary>The treasure goblin's effects for leaving and for appearing.</summary>
    internal Template? _treatureGoblinPortal, _treatureGoblinSpawnEffect;

    /// <summary>Lies around it, and closes until the portal opens.</summary>
    internal GroundMark? _clock;

    internal float _coinsDropIntervalLimit = 0.1f, _gemsDropIntervalLimit = 1, _duratrionMin = 6, _durationMax = 12;
    internal int _breakLeavingMaxCount = 3;

    /// <summary>The loot scattered while it lives; its real loot drops when it dies.</summary>
    private readonly LootList _scattered = new();

    private EnemyGraphicsModule? _graphics;
    private AttributesModule? _attributes;
    private HitableModule? _hitable;
    private LootModule? _loot;
    private DeathModule? _death;
    private float _lastCoinsDropTime, _lastGemsDropTime, _spawned, _duration, _stay, _leavesAt;
    private Routine? _leavingRoutine;
    private int _breakLeavingCount;
    private bool _canBreakLeaving;

    static TreasureGoblinModule() => Statics.OnReset(() => OnGone = null);

    /// <summary>One that was announced is gone. Passes about how many coins it has got away with, or null if it was beaten.</summary>
    public static event Action<int?>? OnGone;

    public int CoinsMin { get; set; } = 5;

    /// <summary>Exclusive upper bound.</summary>
    public int CoinsMax { get; set; } = 20;

    /// <summary>It has appeared, and has not got away.</summary>
    public bool IsThere { get; private set; }

    /// <summary>False before it appears and once its portal is open.</summary>
    public bool CanMove => IsThere && _leavingRoutine is null;

    private bool IsAlive => _attributes is { IsAlive: true };

    public override void Initialize()
    {
        base.Initialize();
        _graphics = Controller.GetModule<EnemyGraphicsModule>();
        _attributes = Controller.GetModule<AttributesModule>();
        _hitable = Controller.GetModule<HitableModule>();
        _loot = Controller.GetModule<LootModule>();
        _death = Controller.GetModule<DeathModule>();
        Appear(false);
        Listen(_hitable, HandleHit, (it, h) => it.OnHit += h, (it, h) => it.OnHit -= h);
        Listen(_attributes, HandleDeath, (it, h) => it.OnDeath += h, (it, h) => it.OnDeath -= h);
    }

    public override void RoundStarted()
    {
        base.RoundStarted();
        _duration = Dice.Rules.Float(_duratrionMin, _durationMax);
        Run(IE_Spawn());
    }

    public override void RoundEnded()
    {
        base.RoundEnded();
        if (IsAlive)
            Run(IE_Despawn());
    }

    protected override void EachFrame()
    {
        if (_clock is not { } clock)
            return;
        clock.Angle = CanMove && IsAlive ? 360 * Math.Clamp((_leavesAt - Clock.Time) / _stay, 0, 1) : 0;
        clock.Object.Rotation = Quaternion.Identity; // a clock does not turn with whoever carries it
    }

    private void HandleHit(Hit hit)
    {
        if (_leavingRoutine is not null && _canBreakLeaving && _breakLeavingCount < _breakLeavingMaxCount)
            Run(IE_BreakLeaving());
        var now = Clock.Time;
        if (now >= _spawned + _duration)
            return;
        if (now > _lastGemsDropTime + _gemsDropIntervalLimit)
        {
            _loot?.DropGems(1, _scattered);
            _lastGemsDropTime = now;
        }

        if (now > _lastCoinsDropTime + _coinsDropIntervalLimit)
        {
            _loot?.DropCoins(Dice.Rules.Int(CoinsMin, CoinsMax), _scattered);
            _lastCoinsDropTime = now;
        }
    }

    private void HandleDeath()
    {
        StopRoutines();
        Tell(null);
    }

    private void Tell(int? coins)
    {
        if (Controller.Object.Get<EnemyCharacter>() is { IgnoreSpawnCount: true })
            OnGone?.Invoke(coins);
    }

    private IEnumerator IE_Spawn()
    {
        foreach (var pause in (float[])[0.05f, 0.05f, 0.2f])
        {
            Show(_treatureGoblinSpawnEffect);
            yield return After.Seconds(pause);
        }

        Appear(true);
        _lastCoinsDropTime = _lastGemsDropTime = _spawned = Clock.Time;
        Run(IE_Leave(_duration));
    }

    private IEnumerator IE_Leave(float delay)
    {
        (_stay, _leavesAt) = (delay, Clock.Time + delay);
        yield return After.Seconds(delay);
        if (IsAlive)
            _leavingRoutine = Run(IE_Leaving());
    }

    private IEnumerator IE_Leaving()
    {
        _canBreakLeaving = true;
        Show(_treatureGoblinPortal);
        yield return After.Seconds(PortalTime);
        Run(IE_Despawn());
    }

    private IEnumerator IE_BreakLeaving()
    {
        _canBreakLeaving = false;
        _breakLeavingCount++;
        _leavingRoutine?.Stop();
        yield return After.Seconds(BreakTime);
        _leavingRoutine = null;
        if (IsAlive)
            Run(IE_Leave(_duration * 0.5f));
    }

    /// <summary>The goblin escapes without dropping its loot.</summary>
    private IEnumerator IE_Despawn()
    {
        Appear(false);
        Tell(_loot?.UsualCoins ?? 0);
        _hitable?.Collider.Enabled = false;
        Show(_treatureGoblinSpawnEffect);
        yield return After.Seconds(0.05f);
        Show(_treatureGoblinSpawnEffect);
        yield return After.Seconds(0.2f);
        _death?.DestroyCharacter();
    }

    private void Appear(bool isThere)
    {
        IsThere = isThere;
        _graphics?.GraphicsParent.Active = isThere;
    }

    /// <summary>Shows the effect at the goblin's position, but not as a child of its body, which is hidden while the effect plays.</summary>
    private void Show(Template? effect)
    {
        if (effect?.Create(null, Controller.Object.Position, Quaternion.Identity) is { } shown)
            shown.Get<Component>()!.CallLater(EffectTime, shown.Destroy);
    }
}
