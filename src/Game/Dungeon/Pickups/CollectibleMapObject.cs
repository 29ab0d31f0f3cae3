using System.Collections;
using Quendal.Abilities;
using Quendal.Characters;
using Quendal.Core;

namespace Quendal.Dungeon;

/// <summary>
/// Something to pick up. It flies out in an arc, lies there turning, is drawn to the hero, and goes back to its pool once he has it.
/// </summary>
internal abstract class CollectibleMapObject : MapObject
{
    private const float FlightTime = 0.5f, SizeChange = 3;

    internal SoundController? _soundController;
    internal SceneObject? _rotator;

    /// <summary>Degrees a second.</summary>
    internal float _rotationSpeed;

    /// <summary>Seconds that it stays, unseen, after it was collected: sounds and effects end by then.</summary>
    internal float _returnToPoolDelay;

    /// <summary>Whether it can be collected immediately, while the fight still goes on.</summary>
    internal bool _collectImmediatelly;

    /// <summary>Flies to the hero as soon as it has fallen, from wherever that is.</summary>
    internal bool _comesByItself;

    /// <summary>Seconds before it can be attracted, and the most that chance adds to them.</summary>
    internal float _attractDelay = 1.5f, _maxAttractTimeout = 0.25f;

    /// <summary>Its size while it lies in a fight: heaps of small change would hide what is going to strike there.</summary>
    internal float _sizeInFight = 1;

    private float _attractTimeout;
    private bool _attracting;

    static CollectibleMapObject() => Statics.OnReset(() => (OnCreated, OnDestroyed) = (null, null));

    /// <summary>Raised whenever a collectible is taken from its pool.</summary>
    public static event Action<CollectibleMapObject>? OnCreated;

    /// <summary>Raised whenever a collectible returns to its pool.</summary>
    public static event Action<CollectibleMapObject>? OnDestroyed;

    public Action? ReturnToPoolAction { get; set; }

    public bool IsDropped { get; private set; }

    /// <summary>What he has collected is still heard for a moment.</summary>
    public bool IsCollected { get; private set; }

    public bool CollectImmediatelly => _collectImmediatelly;

    /// <summary>It goes into the bag, and does nothing for the hero in the fight.</summary>
    public bool IsTreasure => !_collectImmediatelly;

    /// <summary>Whether it lies there until the fight is over.</summary>
    public bool IsInFight { get; set; }

    public virtual void PrepareFromLimbo()
    {
        IsDropped = IsCollected = _attracting = IsInFight = false;
        Object.LocalScale = Vector3.One;
    }

    /// <summary>It lies there until it is of use to him.</summary>
    public virtual bool IsOfUseTo(Character character) => true;

    public bool CanCollect(Character character) => IsDropped && !IsCollected;

    /// <summary>Without effects it is gone at once.</summary>
    public virtual void Collect(Character character, bool skipEffects = false)
    {
        if (!skipEffects)
            _soundController?.Play(0);
        IsCollected = true;
        Hide();
        if (_returnToPoolDelay > 0 && !skipEffects)
            this.DelayedAction(_returnToPoolDelay, ReturnToPoolAction);
        else
            ReturnToPoolAction?.Invoke();
    }

    /// <summary>Call it in every frame in which the collectible is attracted.</summary>
    public void AttractTo(SceneObject target, float speed, bool ignoreAttractTimeout)
    {
        if (!IsDropped)
            return;
        if (!ignoreAttractTimeout && _attractTimeout > 0)
        {
            _attractTimeout -= Clock.Delta;
            return;
        }

        if (!_attracting)
            StartAttacting();
        _attracting = true;
        Object.Position = Glide.Towards(Object.Position, target.Position, speed * Clock.Delta);
    }

    /// <summary>Flies from <paramref name="from"/> to its current position.</summary>
    public void Drop(Vector3 from)
    {
        _rotator?.LocalRotation = Turn.ByYaw(Dice.Rules.Int(0, 360));
        _attractTimeout = _attractDelay + Dice.Rules.Float(0, _maxAttractTimeout);
        Run(Fly(from, Object.Position));
    }

    protected override void Initialize() => OnCreated?.Invoke(this);

    protected override void Deinitilize()
    {
        base.Deinitilize();
        OnDestroyed?.Invoke(this);
    }

    protected override void EachFrame()
    {
        if (_rotator is { } turning)
            turning.LocalRotation *= Turn.ByYaw(_rotationSpeed * Clock.Delta);
        var size = IsDropped && IsInFight ? _sizeInFight : 1;
        if (Object.LocalScale.X != size)
            Object.LocalScale = Glide.Towards(Object.LocalScale, new Vector3(size), SizeChange * Clock.Delta);
    }

    /// <summary>Called when the hero starts attracting it.</summary>
    protected virtual void StartAttacting() { }

    protected virtual void OnDropped() { }

    private IEnumerator Fly(Vector3 from, Vector3 to)
    {
        var started = Clock.Time;
        float passed;
        do
        {
            passed = Clock.Time - started;
            Object.Position = Arc(from, to, Math.Clamp(passed / FlightTime, 0, 1));
            yield return null;
        }
        while (passed < FlightTime);

        _soundController?.Play(0);
        IsDropped = true;
        OnDropped();
    }

    private static Vector3 Arc(Vector3 from, Vector3 to, float share) =>
        ThrowableProjectile.DeCasteljausAlgorithm(from, from + Vector3.UnitY * 2, to + Vector3.UnitY * 3, to, share);
}
