/*
 * Runs damage over time on one character as series of timed ticks, one running series per
 * identifier. The public Add overloads build a DOTData and hand it to the private Add, which
 * refuses it or starts a routine and shows the condition. Each tick lessens the damage by the
 * general bonuses, then for the element, and passes it to Damage, which injures the health. A
 * series ends by running out, by Remove, Clear or PutOut, or with the character's death.
 */
using System.Collections;
using Quendal.Abilities;
using Quendal.Core;

namespace Quendal.Characters;

/// <summary>Damage over time of one element. It goes straight to the health.</summary>
internal abstract class BaseDOTModule : BaseModule
{
    internal int _conditionIconID;

    protected AttributesModule? _attributes;

    /// <summary>
    /// Series with different identifiers tick side by side; the same identifier holds one at most.
    /// </summary>
    private readonly Dictionary<string, Series> _activeDOTs = [];
    private ConditionModule? _conditionModule;
    private BonusesModule? _bonusesModule;
    private InjuryReductionModule? _injuryReductionModule;

    /// <summary>Passes the damage of a tick.</summary>
    public event Action<float>? OnHurted;

    protected abstract DamageType Element { get; }

    /// <summary>
    /// Evaluated lazily over the live dictionary, so start no new series while looping over it.
    /// </summary>
    protected IEnumerable<DOTData> ActiveDOTs => _activeDOTs.Values.Select(active => active.Data);

    public override void Initialize()
    {
        base.Initialize();
        _attributes = Controller.GetModule<AttributesModule>();
        _conditionModule = Controller.GetModule<ConditionModule>();
        _bonusesModule = Controller.GetModule<BonusesModule>();
        _injuryReductionModule = Controller.GetModule<InjuryReductionModule>();
        Listen(_attributes, OnDeath, (it, h) => it.OnDeath += h, (it, h) => it.OnDeath -= h);
    }

    public bool CanApply() => _attributes is { IsAlive: true };

    /// <summary>Starts a series, or starts it anew; one that would hurt less than the running one is refused.</summary>
    public bool Add(string identifier, float damageMin, float damageMax, float duration, float interval = 1) =>
        Add(new RandomDamageEveryHitDOTData { ID = identifier, DamageMin = damageMin, DamageMax = damageMax, Interval = interval, Duration = duration },
            damageMin);

    /// <summary>Spreads the damage evenly over the seconds.</summary>
    public bool Add(string identifier, float totalDamage, float duration)
    {
        // 12 damage over 4 seconds makes 3 a tick. The duration divides, so it must be above zero.
        var perSecond = totalDamage / duration;
        return Add(new DPSDOTData { ID = identifier, DPS = perSecond, Interval = 1, Duration = duration }, perSecond);
    }

    public void Remove(string identifier)
    {
        if (_activeDOTs.Remove(identifier, out var active))
            active.Ticks.Stop();
    }

    /// <summary>
    /// Stops the ticks but leaves the condition showing; PutOut takes that away too.
    /// </summary>
    public void Clear()
    {
        foreach (var active in _activeDOTs.Values)
            active.Ticks.Stop();
        _activeDOTs.Clear();
    }

    /// <summary>Nothing of it is left, nor seen.</summary>
    public void PutOut()
    {
        Clear();
        _conditionModule?.RemoveCondition(new BaseCondition { IconID = _conditionIconID });
    }

    protected virtual void OnDeath() => Clear();

    protected virtual void Damage(float damage)
    {
        // Capped at what is exposed, so listeners of OnHurted hear the capped amount, not the
        // rolled one.
        damage = Math.Min(Controller.GetModule<CrownModule>()?.Endure(damage) ?? damage, _attributes!.Exposed);
        if (_attributes.IsSafe || damage <= 0)
            return;
        _attributes.Injure(damage);
        OnHurted?.Invoke(damage);
    }

    /// <summary>The damage of a tick after the general reductions, before the reduction for its element.</summary>
    protected float GetReducedDamage(DOTData data)
    {
        if (_bonusesModule is null)
            return data.GetDamage();
        // The two reductions add up: 0.3 and 0.2 halve a tick of 10 to 5. From a sum of 1 on
        // nothing is left, and the floor of 0 keeps damage from turning negative.
        var reduction = _bonusesModule.GetBonusValue(BonusType.DamageReduction) + _bonusesModule.GetBonusValue(BonusType.DamageReductionPerSkullsCount);
        return data.GetDamage() * Math.Max(0, 1 - reduction);
    }

    private float GetDamage(DOTData data)
    {
        var damage = GetReducedDamage(data);
        return _injuryReductionModule?.ReduceDamage(damage, Element) ?? damage;
    }

    private bool Add(DOTData data, float damage)
    {
        if (_activeDOTs.TryGetValue(data.ID, out var running))
        {
            // An equally strong series passes, and so renews the duration.
            if (damage < running.Data.GetDamage())
                return false;
            // Without this the old routine would tick on beside the new one, and at its end remove
            // the new one by their shared identifier.
            running.Ticks.Stop();
        }

        _activeDOTs[data.ID] = new Series(data, Run(IE_Tick(data)));
        _conditionModule?.AddCondition(_conditionIconID, data.Duration, cleansable: true);
        return true;
    }

    private IEnumerator IE_Tick(DOTData data)
    {
        var wait = After.Seconds(data.Interval);
        yield return wait;
        // The duration counts from the first tick, which comes one interval after the start.
        for (var start = Clock.Time; Clock.Time - start <= data.Duration;)
        {
            Damage(GetDamage(data));
            yield return wait;
        }

        // Frees the identifier, so that a finished series no longer refuses a weaker one.
        Remove(data.ID);
    }

    /// <summary>A class, though it is small: queries over values are compiled in mid-fight, at the first death.</summary>
    private sealed record Series(DOTData Data, Routine Ticks);
}

internal sealed class FireDOTModule : BaseDOTModule
{
    protected override DamageType Element => DamageType.Fire;
}

internal sealed class PoisonDOTModule : BaseDOTModule
{
    protected override DamageType Element => DamageType.Poison;
}
