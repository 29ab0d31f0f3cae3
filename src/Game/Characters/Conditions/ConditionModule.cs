/*
 * Keeps one character's conditions and tells listeners when one comes or goes. AddCondition first
 * drops the held condition of equal ID, then adds the new one. Cleanse and the update routine both
 * remove through RemoveAll, Clear empties the list at once. Expiry works only while the routine
 * started by Initialize runs.
 */
using System.Collections;
using Quendal.Core;

namespace Quendal.Characters;

/// <summary>The conditions of a character, until they run out or the character is dead for good.</summary>
internal sealed class ConditionModule : BaseModule
{
    private const float UpdateInterval = 0.1f;

    private readonly List<BaseCondition> _conditions = [];
    private Routine? _updateRoutine;

    public event Action<BaseCondition>? OnConditionAdded;

    public event Action<BaseCondition>? OnConditionRemoved;

    public IReadOnlyList<BaseCondition> Conditions => _conditions;

    public override void Initialize()
    {
        base.Initialize();
        // With a ReviveModule, death alone clears nothing: only OnNotRevived does.
        if (Controller.GetModule<ReviveModule>() is { } revive)
            Listen(revive, Clear, (it, h) => it.OnNotRevived += h, (it, h) => it.OnNotRevived -= h);
        else if (Controller.GetModule<AttributesModule>() is { } attributes)
            Listen(attributes, Clear, (it, h) => it.OnDeath += h, (it, h) => it.OnDeath -= h);
        _updateRoutine = Run(IE_Update());
    }

    public override void Deinitialize()
    {
        base.Deinitialize();
        _updateRoutine?.Stop();
    }

    public BaseCondition AddCondition(int iconID, float duration, bool cleansable)
    {
        var condition = new BaseCondition { IconID = iconID, Duration = duration, Cleansable = cleansable };
        AddCondition(condition);
        return condition;
    }

    /// <summary>Replaces a condition with the same icon.</summary>
    public void AddCondition(BaseCondition condition)
    {
        RemoveCondition(condition);
        // Set before the event, so listeners already see the new time.
        condition.Created = Clock.Time;
        _conditions.Add(condition);
        OnConditionAdded?.Invoke(condition);
    }

    public void RemoveCondition(BaseCondition condition)
    {
        if (_conditions.Find(held => held.ID == condition.ID) is not { } held)
            return;
        _conditions.Remove(held);
        OnConditionRemoved?.Invoke(held);
    }

    public void Cleanse() => RemoveAll(condition => condition.Cleansable);

    public void Clear()
    {
        // Walks over a copy, as a listener that changes the list would break the loop.
        foreach (var condition in _conditions.ToArray())
            OnConditionRemoved?.Invoke(condition);
        _conditions.Clear();
    }

    private void RemoveAll(Predicate<BaseCondition> which)
    {
        // Goes backwards, so a removal shifts none still to be checked. Listeners may remove more:
        // if the removal at index 2 empties the list, indexes 1 and 0 fail the Count test.
        for (var i = _conditions.Count - 1; i >= 0; i--)
            if (i < _conditions.Count && which(_conditions[i]))
                RemoveCondition(_conditions[i]);
    }

    private IEnumerator IE_Update()
    {
        var wait = After.Seconds(UpdateInterval);
        while (true)
        {
            yield return wait;
            // A condition that has run out can stay listed for about 0.1 seconds more.
            RemoveAll(static condition => !condition.IsAlive);
        }
    }
}
