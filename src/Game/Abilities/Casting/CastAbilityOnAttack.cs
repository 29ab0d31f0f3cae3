/*
 * Turns the hero's melee, ranged and charge attacks into chances to cast extra abilities.
 * Initialize subscribes to the three combat modules and to each bonus that an entry requires. A
 * bonus change rebuilds _active from _data and gives newly valid entries a slot in _slots; an
 * attack then goes through _active and casts from those slots, whose elapsed time advances each
 * frame.
 */
using Quendal.Characters;
using Quendal.Core;
using Quendal.Data;
using Quendal.Meta;

namespace Quendal.Abilities;

/// <summary>Casts the abilities that bonuses add to the hero's attacks.</summary>
internal sealed class CastAbilityOnAttack : BaseModule
{
    internal List<CastAbilityData> _data = [];

    [Inject] internal GameDesignDatabase? _gdd;
    [Inject(DIConstants.Player)] internal LevelSystem? _levelSystem;

    private readonly List<CastAbilityData> _active = [];
    /// <summary>
    /// Slots are never removed, so this can hold entries that are no longer in _active.
    /// </summary>
    private readonly Dictionary<CastAbilityData, AbilitySlot> _slots = [];
    private readonly AbilityFactory _factory = new();
    private BonusesModule? _bonuses;

    private Character Caster => Controller.Object.Get<Character>()!;

    public override void Initialize()
    {
        base.Initialize();
        _bonuses = Controller.GetModule<BonusesModule>();
        var meleeCombatModule = Controller.GetModule<MeleeWeaponCombatModule>();
        var rangedCombatModule = Controller.GetBow();
        var chargeCombatModule = Controller.GetModule<PlayerChargeRangedWeaponCombatModule>();
        Listen(meleeCombatModule, () => HandleAttack(CastType.Melee), (it, h) => it.OnAttack += h, (it, h) => it.OnAttack -= h);
        Listen(rangedCombatModule, () => HandleAttack(CastType.Ranged), (it, h) => it.OnAttack += h, (it, h) => it.OnAttack -= h);
        Listen(chargeCombatModule, () => HandleAttack(CastType.Charge), (it, h) => it.OnAttack += h, (it, h) => it.OnAttack -= h);
        // Distinct gives one subscription per bonus, however many entries need it, since one call
        // of HandleBonus checks them all.
        foreach (var bonus in _data.SelectMany(entry => entry.Requirements).Select(required => required.RequiredBonus).Distinct())
            _bonuses?.Follow(bonus, change => HandleBonus(bonus, change));
    }

    protected override void EachFrame()
    {
        foreach (var slot in _slots.Values)
            slot.ElapsedTimeFromLastCast += Clock.Delta;
    }

    private void HandleAttack(CastType attack)
    {
        if (!Caster.IsAlive)
            return;
        // One attack can cast several abilities. The chance is rolled before the cooldown is
        // checked, and an entry whose ability could not be learnt has no slot and is passed over.
        for (var i = 0; i < _active.Count; i++)
            if (_active[i].CastType.HasFlag(attack) && Chance.Roll(_active[i].Chance) && _slots.GetValueOrDefault(_active[i]) is { } slot && CanCast(slot))
                slot.Cast();
    }

    private static bool CanCast(AbilitySlot slot) => !slot.InCastingState && slot.GetCooldownTime() <= 0 && slot.Ability.CanCast();

    private void HandleBonus(BonusType bonus, float change)
    {
        if (change != 0)
            Log.Info($"Bonuses_OnBonusChanged {bonus}: {change}");
        // The whole list is rebuilt from current values, as an entry may depend on several
        // bonuses; the change itself is only logged.
        _active.Clear();
        _active.AddRange(_data.Where(IsValid));
        foreach (var entry in _active)
            if (!_slots.ContainsKey(entry))
                Learn(entry);
    }

    /// <summary>
    /// All requirements must be met, and the limit counts: a required 2 passes at 2 but not at 1.5.
    /// _bonuses is set here, because only its callbacks lead to this check.
    /// </summary>
    private bool IsValid(CastAbilityData entry) =>
        Array.TrueForAll(entry.Requirements, required => required.RequiredBonusValue <= _bonuses!.GetBonusValue(required.RequiredBonus));

    /// <summary>A learnt ability keeps its level and cooldown, also while the bonus is gone.</summary>
    private void Learn(CastAbilityData entry)
    {
        // Without data the entry stays active but gets no slot, so the next bonus change tries
        // again.
        if (_gdd?.Abilities.GetValueOrDefault(entry.AbilityID) is not { } data)
        {
            Log.Error($"Missing ability data for ID: {entry.AbilityID}");
            return;
        }

        // The level is fixed at learning: an increment of 2 at hero level 5 gives 7.
        if (_factory.Create(data, entry.AbilityLevelIncrement + (_levelSystem?.CurrentLevel ?? 0)) is not { } ability)
            return;
        ability.Caster = Caster;
        ability.Initialize();
        // Half the cooldown counts as elapsed, so 10 seconds start with 5 behind them.
        _slots.Add(entry, new AbilitySlot { Ability = ability, ID = _slots.Count, ElapsedTimeFromLastCast = ability.Cooldown / 2 });
    }
}

/// <summary>
/// Values are separate bits, so an entry can combine them: Melee and Charge make 5, which matches
/// either attack.
/// </summary>
[Flags]
public enum CastType { None = 0, Melee = 1, Ranged = 2, Charge = 4 }

internal sealed record CastAbilityData(
    CastType CastType, Requiremets[] Requirements, int AbilityID, int AbilityLevelIncrement, float Chance, string Description = "");

internal readonly record struct Requiremets(BonusType RequiredBonus, float RequiredBonusValue);
