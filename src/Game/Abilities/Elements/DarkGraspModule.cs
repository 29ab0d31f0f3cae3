using System.Collections;
using Quendal.Characters;
using Quendal.Core;

namespace Quendal.Abilities;

/// <summary>
/// Binds a character for a while. Both lose a share of their health: the target gets it back at
/// the end, the caster only if the target dies. Both carry this module.
/// </summary>
internal sealed class DarkGraspModule : BaseModule
{
    internal float _targetHurthPercent = 0.2f, _casterHurthPercent = 0.2f, _darkGraspDuration = 3, _effectInterval = 0.5f;

    private AttributesModule? _attributes;
    private BonusesModule? _bonusesModule;
    private DarkGraspLightningEffectsModule? _effects;
    private Character? _character, _currentTarget;
    private Routine? _casterDarkGraspRoutine, _targetDarkGraspRoutine;
    private float _currentCasterHurt, _lastEffect, _ends, _lasts;

    /// <summary>So much health is bound with the target, and so much it gets back.</summary>
    public event Action<float>? OnDrained, OnReturned;

    /// <summary>So much the caster pays for that, and so much he gets back.</summary>
    public event Action<float>? OnPaid, OnRepaid;

    /// <summary>So much health is bound now, and the share of the time until it comes back.</summary>
    public float Lent { get; private set; }

    public float LentTime => Math.Clamp((_ends - Clock.Time) / _lasts, 0, 1);

    public DarkGraspModule() => Hear(StopDarkgrasp, (AttributesModule it, Action h) => it.OnDeath += h, (it, h) => it.OnDeath -= h);

    public override void Initialize()
    {
        base.Initialize();
        _character = Controller.Object.Get<Character>();
        _attributes = Controller.GetModule<AttributesModule>();
        _bonusesModule = Controller.GetModule<BonusesModule>();
        _effects = Controller.GetModule<DarkGraspLightningEffectsModule>();
        Listen(HandleGone, h => Character.OnCharacterDeath += h, h => Character.OnCharacterDeath -= h);
        Listen(HandleGone, h => Character.OnCharacterDestroyed += h, h => Character.OnCharacterDestroyed -= h);
    }

    public bool CanCastDarkGrasp() =>
        _casterDarkGraspRoutine is not { IsRunning: true } && _attributes?.Hits is { } health && health.Value > health.MaxValue * _casterHurthPercent;

    /// <summary>Nobody pays for a boss who is guarded at that moment.</summary>
    public bool CanApplyDarkGrasp() => _targetDarkGraspRoutine is not { IsRunning: true } && _attributes is { IsAlive: true, IsSafe: false, Exposed: > 0 };

    public bool TryCastGraspTo(Character target)
    {
        if (!CanCastDarkGrasp() || target.Controller.GetModule<DarkGraspModule>() is not { } bound || !bound.CanApplyDarkGrasp())
            return false;
        var duration = _darkGraspDuration + (_bonusesModule?.GetBonusValue(BonusType.DarkGraspDurationIncrement) ?? 0);
        _casterDarkGraspRoutine = Run(IE_Hold(target, duration));
        bound.ApplyTargetDarkGras(duration);
        return true;
    }

    public void ApplyTargetDarkGras(float duration)
    {
        if (CanApplyDarkGrasp())
            _targetDarkGraspRoutine = Run(IE_Drain(_attributes!, duration));
    }

    public void RejectCasterHurth()
    {
        _attributes?.Hits.Value += _currentCasterHurt;
        OnRepaid?.Invoke(_currentCasterHurt);
    }

    public void StopDarkgrasp()
    {
        _currentTarget = null;
        _casterDarkGraspRoutine?.Stop();
        _targetDarkGraspRoutine?.Stop();
        Lent = 0;
    }

    private void HandleGone(Character character)
    {
        if (character != _currentTarget)
            return;
        RejectCasterHurth();
        StopDarkgrasp();
    }

    private IEnumerator IE_Hold(Character target, float duration)
    {
        var start = Clock.Time;
        _currentTarget = target;
        _currentCasterHurt = _attributes!.Injure(_attributes.Hits.MaxValue * _casterHurthPercent);
        OnPaid?.Invoke(_currentCasterHurt);
        while (Clock.Time - start < duration)
        {
            if (Clock.Time - _lastEffect > _effectInterval)
            {
                _lastEffect = Clock.Time;
                _effects?.Chainglighting([_character!.HitableTransform, target.HitableTransform], showBodyLightning: true);
            }

            yield return null;
        }

        _currentTarget = null;
    }

    /// <summary>A target that dies of the drain gets nothing back; the check is needed because it may die before this routine can be stopped.</summary>
    private IEnumerator IE_Drain(AttributesModule attributes, float duration)
    {
        var drain = attributes.Injure(attributes.Hits.MaxValue * _targetHurthPercent);
        (Lent, _ends, _lasts) = (drain, Clock.Time + duration, duration);
        OnDrained?.Invoke(drain);
        yield return After.Seconds(duration);
        Lent = 0;
        if (!attributes.IsAlive)
            yield break;
        attributes.Hits.Value += drain;
        OnReturned?.Invoke(drain);
    }
}
