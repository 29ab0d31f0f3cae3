using Quendal.Characters;
using Quendal.Core;
using Quendal.Data;

namespace Quendal.Abilities;

/// <summary>The abilities of a character. Those that nobody aims are cast by themselves, one after the other.</summary>
internal abstract class BaseAbilitiesModule : BaseModule
{
    /// <summary>So many seconds after his last deed a boss may do the same again, if there was nothing else that he could do.</summary>
    private const float Tedium = 5;

    /// <summary>While false, cooldowns do not advance.</summary>
    protected bool _isValidToUpdate = true;

    private readonly List<AbilitySlot> _autocastSlots = [];
    private readonly AbilityFactory _factory = new();
    private AbilitySlot? _castingSlot, _waitingToCastSlot, _last;
    private float _idleSince;

    /// <summary>
    /// What it has cast comes after all others from then on, and never twice in a row. Otherwise the first that is ready is cast, again and again.
    /// </summary>
    protected virtual bool TakesTurns => false;

    public Character Caster => Controller.Object.Get<Character>()!;

    public List<AbilitySlot> Slots { get; } = [];

    /// <summary>The slot that the player aims.</summary>
    public int? ActiveSlot { get; protected set; }

    public bool IsCasting => _castingSlot is not null;

    /// <summary>What it casts is still to come.</summary>
    public bool Threatens => _castingSlot is { InCastingState: true, Ability.Threatens: true };

    public void SetAbilities(List<AbilityData?> abilitiesData, int level)
    {
        Slots.Clear();
        foreach (var data in abilitiesData)
            if (AddSlot(data, level) is { Ability.Targetable: false } slot)
                _autocastSlots.Add(slot);
    }

    public override void Initialize()
    {
        base.Initialize();
        foreach (var slot in Slots)
            slot.Ability.Initialize();
        var attributesModule = Controller.GetModule<AttributesModule>();
        Listen(attributesModule, StopCasting, (it, h) => it.OnDeath += h, (it, h) => it.OnDeath -= h);
    }

    public bool CanCast(int slotIndex) =>
        !IsCasting && Slots[slotIndex] is { InCastingState: false } slot && IsReady(slot) && slot.Ability.CanCast();

    public bool CanCast() => Caster.IsAlive && !IsCasting && _waitingToCastSlot is { Ability.HasToWait: false };

    /// <summary>What it is about to cast is part of what others do.</summary>
    public bool GoesAlong => _waitingToCastSlot is { Ability.GoesAlong: true };

    /// <summary>What it is about to cast needs no room beside the enemy.</summary>
    public bool StaysAway => _waitingToCastSlot is { Ability.StaysAway: true };

    public virtual void Cast()
    {
        if (_waitingToCastSlot is not { } slot)
            return;
        _waitingToCastSlot = null;
        if (TakesTurns && _autocastSlots.Remove(slot))
            _autocastSlots.Insert(Math.Min(OthersBefore(slot), _autocastSlots.Count), slot);
        _last = slot;
        slot.Cast();
        if (slot.InCastingState)
            _castingSlot = slot;
    }

    public void StopCasting()
    {
        if (_castingSlot is { InCastingState: true } slot)
            slot.StopCast();
    }

    public float GetCooldownTime(int slotIndex) => Slots[slotIndex].GetCooldownTime();

    /// <summary>1 right after a cast, 0 when the ability is ready.</summary>
    public float GetCooldownProgress(int slotIndex)
    {
        var cooldown = Slots[slotIndex].Ability.Cooldown;
        return cooldown == 0 ? 0 : GetCooldownTime(slotIndex) / cooldown;
    }

    protected override void EachFrame()
    {
        if (!_isValidToUpdate)
            return;
        if (_castingSlot is { InCastingState: false })
            (_castingSlot, _idleSince) = (null, Clock.Time);
        foreach (var slot in Slots)
            slot.ElapsedTimeFromLastCast += Clock.Delta;
        if (_waitingToCastSlot is { Ability.HasLapsed: false })
            return;
        _waitingToCastSlot = null;
        foreach (var slot in _autocastSlots)
            if ((!TakesTurns || slot != _last || Clock.Time > _idleSince + Tedium) && CanCast(slot.ID))
            {
                _waitingToCastSlot = slot;
                return;
            }
    }

    /// <summary>Half of the cooldown has to pass before the first cast, unless that waits for its moment in any case. Null without an ability.</summary>
    protected AbilitySlot? AddSlot(AbilityData? data, int level)
    {
        if (_factory.Create(data, level) is not { } ability)
            return null;
        ability.Caster = Caster;
        var rested = ability is StrikingAbility { IfStays: true } ? ability.Cooldown : ability.Cooldown / 2;
        var slot = new AbilitySlot { Ability = ability, ID = Slots.Count, ElapsedTimeFromLastCast = rested };
        Slots.Add(slot);
        return slot;
    }

    /// <summary>Ready at once, and from now on before all others.</summary>
    protected void PutFirst(AbilitySlot slot)
    {
        slot.ElapsedTimeFromLastCast = slot.Ability.Cooldown;
        _autocastSlots.Remove(slot);
        _autocastSlots.Insert(0, slot);
        _waitingToCastSlot = null;
    }

    /// <summary>It is cast no more.</summary>
    protected void Withdraw(AbilitySlot slot) => _autocastSlots.Remove(slot);

    /// <summary>With turns: how many others are cast before this one comes again, if it is ready by then.</summary>
    protected virtual int OthersBefore(AbilitySlot slot) => int.MaxValue;

    protected bool IsNext(AbilitySlot slot) => _waitingToCastSlot == slot;

    /// <summary>Begins nothing in this frame.</summary>
    protected void PutOff() => _waitingToCastSlot = null;

    /// <summary>Whoever only goes along need not have rested for the whole time.</summary>
    private static bool IsReady(AbilitySlot slot) =>
        slot.GetCooldownTime() <= 0 || slot.Ability.GoesAlong && slot.GetCooldownTime() <= slot.Ability.Cooldown / 2;
}
