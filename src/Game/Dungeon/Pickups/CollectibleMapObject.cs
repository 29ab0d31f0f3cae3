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
    private const float FlightTime = 0.5f;

    /// <summary>How fast it steps back, a second, and comes forward again. So what a creature spills still shines in the air.</summary>
    private const float StepBack = 3;

    /// <summary>What lies over its colours meanwhile.</summary>
    private static readonly Color Dusk = "#1c122cb0";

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

    /// <summary>Its size while it is of no use in the fight: loot would hide what is going to strike there, and be taken for shots.</summary>
    internal float _sizeInFight = 1;

    /// <summary>By so many degrees it lies down then.</summary>
    internal float _liesDown;

    /// <summary>Darkens it while it lies down; null for a thing that keeps its colours.</summary>
    internal Material? _paint;

    private float _attractTimeout, _back, _yaw;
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

    /// <summary>Whether the player has more important things to look at: it is small, dim and still.</summary>
    public bool IsAside { get; set; }

    public virtual void PrepareFromLimbo()
    {
        IsDropped = IsCollected = _attracting = IsInFight = IsAside = false;
        _back = 0;
        Paint();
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
        _yaw = Dice.Rules.Int(0, 360);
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
        if (_back < 1)
            _rotator?.LocalRotation = Turn.ByYaw(_yaw += _rotationSpeed * (1 - _back) * Clock.Delta) * Turn.ByPitch(_liesDown * _back);
        if (_back == (IsAside ? 1 : 0))
            return;
        _back = Math.Clamp(_back + (IsAside ? StepBack : -StepBack) * Clock.Delta, 0, 1);
        Paint();
    }

    private void Paint()
    {
        Object.LocalScale = new Vector3(float.Lerp(1, _sizeInFight, _back));
        _paint?.Tint = Dusk.Fade(_back);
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
