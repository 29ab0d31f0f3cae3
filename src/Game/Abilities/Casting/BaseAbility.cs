using System.Collections;
using Quendal.Characters;
using Quendal.Core;
using Quendal.Data;

namespace Quendal.Abilities;

/// <summary>Something that a character can cast. Its values come from its design record by name; the caster is set before <see cref="Initialize"/>.</summary>
internal abstract class BaseAbility
{
    [Inject] internal GameDesignDatabase? _gdd;
    [Inject] internal TargetFactory? _targetFactory;
    [Inject] internal VFXFactory? _vfxFactory;

    /// <summary>These modules are null when the caster is the map.</summary>
    protected MovementModule? _movementModule;

    protected BaseEnemyModule? _enemyModule;
    protected IRangedWeaponCombatModule? _rangedWeaponModule;
    protected CharacterAnimator? _animator;
    protected AttackAreaModule? _attackAreaModule;

    private Routine? _cast;

    public Actor Caster { get; set; } = null!;
    public int ID { get; set; }
    public int IconID { get; set; }

    /// <summary>The key of a text: what it does, or of a creature's what it is called. Empty where its kind says enough.</summary>
    public string Description { get; set; } = "";

    public float Cooldown { get; set; }
    public float MinDistanceForCast { get; set; }
    public float MaxDistanceForCast { get; set; }
    public bool Targetable { get; set; }
    public bool IsTargetShowed { get; private set; }

    /// <summary>The player has asked for the latest cast.</summary>
    public bool IsAsked { get; set; }

    /// <summary>The hero answers somebody's blow with the latest cast.</summary>
    public RetortModule? Retort { get; set; }

    /// <summary>Whom the player means by it, if that is not the one whom its caster fights.</summary>
    public Character? Meant { get; set; }

    /// <summary>Whom it is cast at.</summary>
    protected Character? Enemy => Retort?.Meant ?? Meant.OrNull() ?? _enemyModule?.Enemy;

    public virtual void Initialize()
    {
        _movementModule = Caster.Controller.GetModule<MovementModule>();
        _enemyModule = Caster.Controller.GetModule<BaseEnemyModule>();
        _rangedWeaponModule = Caster.Controller.GetBow() ?? Caster.Controller.GetModule<IRangedWeaponCombatModule>();
        _animator = Caster.Controller.GetModule<CharacterAnimator>();
        _attackAreaModule = Caster.Controller.GetModule<AttackAreaModule>();
    }

    /// <summary>A cast that is still running is dropped, and its callback is never called.</summary>
    public virtual void Cast(Action callback)
    {
        _cast?.Stop();
        _cast = Caster.Run(IE_Cast(callback));
    }

    public virtual void StopCasting()
    {
        _cast?.Stop();
        _animator?.SetCasting(false);
    }

    public virtual void ShowTarget() => IsTargetShowed = true;

    public virtual void HideTarget() => IsTargetShowed = false;

    public virtual void UpdateTarget() { }

    public virtual bool CanCast() => true;

    /// <summary>It is chosen, but this is not the moment: others do the same.</summary>
    public virtual bool HasToWait => false;

    /// <summary>It was chosen, but the moment has passed: something else may be.</summary>
    public virtual bool HasLapsed => false;

    /// <summary>Another has begun it, and this one is part of that: it takes no turn of its own.</summary>
    public virtual bool GoesAlong => false;

    /// <summary>It brings its caster no nearer: others may crowd round the enemy.</summary>
    public virtual bool StaysAway => false;

    /// <summary>While it is cast: whether what it does is still to come.</summary>
    public virtual bool Threatens => true;

    /// <summary>Whether there is anybody to cast it at, for abilities that can be cast without.</summary>
    public virtual bool ReachesSomebody() => _enemyModule is null || (Enemy is { } enemy && WouldStrike(enemy));

    /// <summary>Asked of the hero's: whether it meets that one from here, if he is meant.</summary>
    public virtual bool WouldStrike(Character enemy) => InCastDistance(enemy);

    /// <summary>Asked of what the hero casts by himself, in the moment in which he would. Otherwise it waits for his next stop.</summary>
    /// <param name="walk">The way on which he has come to a stand just now; zero if he has stood for a while.</param>
    public virtual bool SuitsTheMoment(Vector3 walk) => true;

    /// <summary>Asked when the player has pressed its button, and somebody is in reach: he may have reasons that the hero by himself would not have.</summary>
    /// <param name="walk">The way on which the hero is led, or looks.</param>
    public virtual bool Obeys(Vector3 walk) => true;

    /// <summary>To the edge of a large body: its middle is far also from who stands right before it.</summary>
    public bool InCastDistance(Character enemy)
    {
        var distance = Vector3.Distance(Caster.Object.Position, enemy.Object.Position);
        return distance <= MaxDistanceForCast + Math.Max(0, enemy.HitableRadius - BodySize.Common) && distance >= MinDistanceForCast;
    }

    /// <summary>Must end by calling <paramref name="callback"/> and <see cref="StopCasting"/>.</summary>
    protected abstract IEnumerator IE_Cast(Action callback);

    /// <summary>Shows anew each frame what a blow is going to strike: whoever is pushed meanwhile takes his marks along.</summary>
    protected static IEnumerator IE_Announce(float seconds, Action show)
    {
        for (var start = Clock.Time; Clock.Time - start < seconds;)
        {
            show();
            yield return null;
        }
    }

    protected static void Play(BaseVFXController effect)
    {
        effect.Show();
        effect.Play();
    }

    protected void Finish(Action callback)
    {
        callback();
        StopCasting();
    }
}
