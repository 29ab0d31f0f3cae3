/*
 * Destroys breakable map objects near the hero with lightning while the LightningStrike bonus is
 * held. HandleBonus and RoundStarted both start a single polling loop, and RoundEnded stops it.
 * The loop reads the object that LightningStrikeMapObjectModule offers and starts a routine for
 * each strike, which draws the bolt, waits and then hits. The module is its own IHitter, so the
 * damage is fixed and does not depend on a weapon.
 */
using System.Collections;
using Quendal.Characters;
using Quendal.Core;
using Quendal.Dungeon;

namespace Quendal.Abilities;

/// <summary>Strikes crates and barrels near the hero, from the start of a room to its end.</summary>
internal sealed class LightningStrikeModule : BaseModule, IHitter
{
    private const float Damage = 1000, StrikeDelay = 0.25f;

    private readonly After _wait = After.Seconds(0.2f);
    private LightningEffectsModule? _lightningEffectsModule;
    private LightningStrikeMapObjectModule? _mapObjectModule;
    private Character? _character;
    private bool _isActive;
    private Routine? _updateRoutine;

    /// <summary>
    /// Reading this throws, so code that is given this module as a hitter must not ask it for a
    /// type.
    /// </summary>
    public DamageType DamageType => throw new NotSupportedException("Each strike names its own");

    public override void Initialize()
    {
        base.Initialize();
        _character = Controller.Object.Get<Character>();
        _lightningEffectsModule = Controller.GetModule<LightningEffectsModule>();
        _mapObjectModule = Controller.GetModule<LightningStrikeMapObjectModule>();
        Controller.GetModule<BonusesModule>()?.Follow(BonusType.LightningStrike, HandleBonus);
    }

    public override void RoundStarted()
    {
        base.RoundStarted();
        if (_isActive)
            StartStriking();
    }

    public override void RoundEnded()
    {
        base.RoundEnded();
        _updateRoutine?.Stop();
    }

    /// <summary>
    /// Accepts everything, even null; the real choice is made by CanStrike, which asks the object
    /// itself.
    /// </summary>
    public bool CanHit(IHitable? hitable) => true;

    public void ComputeDamage(IDamageSource damageSource, out float damage, out bool isCritical, DamageType damageType, bool ignoreCritical = false) =>
        (damage, isCritical) = (Damage, false);

    public void HandleHit(IHitable target, Hit hit) => target.GetHit(hit, out _);

    /// <summary>If the power-up is lost, the strikes go on until the room is over.</summary>
    private void HandleBonus(float change)
    {
        _isActive = change > 0;
        if (_isActive)
            StartStriking();
    }

    private void StartStriking()
    {
        // The bonus may grow during a round, or be there before it starts; this check keeps a
        // second loop from doubling the strikes.
        if (_updateRoutine is not { IsRunning: true })
            _updateRoutine = Run(IE_Update());
    }

    private IEnumerator IE_Update()
    {
        while (true)
        {
            // Run starts the strike without waiting for it. The loop looks again after 0.2 seconds
            // and a strike lands after 0.25, so the same object can have two on their way.
            if (_mapObjectModule?.MapObject is DestructibleMapObject { IgnoreLightningStrikes: false } thing && CanStrike(thing))
                Run(IE_Strike(thing));
            yield return _wait;
        }
    }

    /// <summary>Strikes overlap: the object may be destroyed before this one lands.</summary>
    private IEnumerator IE_Strike(DestructibleMapObject thing)
    {
        // Drawn before the delay, so the bolt is seen first and the object breaks after it.
        if (_character is not null)
            _lightningEffectsModule?.Chainglighting([_character.HitableTransform, thing.Object], showBodyLightning: false);
        yield return After.Seconds(StrikeDelay);
        if (CanStrike(thing))
            HandleHit(thing, new Hit(this, thing.Object.Position, Vector3.UnitY, Damage));
    }

    private bool CanStrike(DestructibleMapObject thing) => thing.Exists() && thing.CanBeHit(this);
}

/// <summary>Finds objects within the range that the bonus gives.</summary>
internal sealed class LightningStrikeMapObjectModule : NearestMapObjectModule
{
    public override void Initialize()
    {
        base.Initialize();
        // The value handed over becomes the radius itself and is not added to the old one; a
        // negative value gives 0.
        Controller.GetModule<BonusesModule>()?.Follow(
            BonusType.LightningStrike, change => Object.Get<SphereCollider>()?.Radius = Math.Max(0, change));
    }
}
