using System.Collections;
using Quendal.Core;

namespace Quendal.Abilities;

/// <summary>
/// All bonuses of a character, from equipment to curses. Every rule asks for the sum of one kind when it needs it; nothing is cached, so a change
/// counts at once, also for those who hear of it.
/// </summary>
internal sealed class BonusesModule : BaseModule
{
    /// <summary>Maps the summed damage reduction to the share of damage removed, with diminishing returns; it never reaches 1.</summary>
    public static readonly Curve DamageReductionCurve =
        new(new CurveKey(-1, -1, 1, 1), new CurveKey(0, 0, 1, 1), new CurveKey(0.5f, 0.42f, 0.6f, 0.6f), (1.5f, 0.75f));

    internal Curve _damageReductionCurve = DamageReductionCurve;

    internal TestBonusesStorage? _testBonuses;

    private readonly Listeners<Action<BonusType, float>> _bonusListeners = new();
    private readonly List<BonusMod> _mods = [];
    private readonly Dictionary<BonusMod, Routine> _removeRoutines = [];

    /// <summary>Passes the bonus type and its change.</summary>
    public event Action<BonusType, float>? OnBonusChanged
    {
        add => _bonusListeners.Add(value);
        remove => _bonusListeners.Remove(value);
    }

    public IReadOnlyList<BonusMod> Mods => _mods;

    /// <summary>Kinds that the health bar shows.</summary>
    public List<BonusType> HighlightedBonuses { get; } = [];

    /// <summary>
    /// Replaces the modifier with that <paramref name="id"/>; the old one's bonuses are removed first. Null <paramref name="mods"/> only removes it.
    /// </summary>
    public void AddMod(string id, Dictionary<BonusType, float>? mods, float duration = 0, bool cleansable = false, bool adventureOnly = false)
    {
        RemoveMod(id);
        if (mods is null)
            return;

        var mod = new BonusMod(id, mods, duration) { Added = Clock.Time, Cleansable = cleansable, AdventureOnly = adventureOnly };
        _mods.Add(mod);
        Tell(mod, 1);
        if (duration > 0)
            _removeRoutines[mod] = Run(IE_RemoveMod(mod, duration));
    }

    public void AddMod(string id, BonusType bonus, float delta, float duration = 0, bool cleansable = false, bool adventureOnly = false) =>
        AddMod(id, new Dictionary<BonusType, float> { [bonus] = delta }, duration, cleansable, adventureOnly);

    public void RemoveMod(string id) => RemoveAll(id, static (mod, id) => mod.ID == id);

    public void RemoveMod(BonusMod mod)
    {
        if (_removeRoutines.Remove(mod, out var routine))
            routine.Stop();
        if (_mods.Remove(mod))
            Tell(mod, -1);
    }

    public BonusMod? GetMod(string id) => _mods.Find(mod => mod.ID == id);

    /// <summary>
    /// For the other modules of the character: passes the present sum at once, then each change, until the character ends. So it does not matter
    /// whether the bonus or the follower is there first.
    /// </summary>
    public void Follow(BonusType bonusType, Action<float> follower)
    {
        Listen(this, Hear, (it, h) => it.OnBonusChanged += h, (it, h) => it.OnBonusChanged -= h);
        follower(GetBonusValue(bonusType));

        void Hear(BonusType changed, float change)
        {
            if (changed == bonusType)
                follower(change);
        }
    }

    /// <summary>The sum of a bonus type, clamped to its limits.</summary>
    public float GetBonusValue(BonusType bonusType, BonusScope scope = BonusScope.All)
    {
        if (bonusType == BonusType.None)
            return 0;

        var sum = 0f;
        for (var i = _mods.Count - 1; i >= 0; i--)
        {
            var mod = _mods[i];
            if ((scope & (mod.AdventureOnly ? BonusScope.Adventure : BonusScope.Menu)) != 0 && !mod.IsElapsed && mod.Mods.TryGetValue(bonusType, out var value))
                sum += value;
        }

        return Validate(bonusType, sum);
    }

    public float Validate(BonusType bonusType, float value) => bonusType switch
    {
        BonusType.DamagePercent => Math.Max(value, -0.8f),
        BonusType.DamageReduction => _damageReductionCurve.At(value),
        BonusType.CriticalHitChance => Math.Clamp(value, 0, 100),
        _ => value,
    };

    public void Cleanse() => RemoveAll(true, static (mod, cleansable) => mod.Cleansable == cleansable);

    /// <summary>For developers. An empty modifier marks that the test bonuses were applied.</summary>
    public void ApplyTestBonuses()
    {
        foreach (var (id, bonus, value, adventureOnly) in _testBonuses?.Bonuses ?? [])
            AddMod(id, bonus, value, adventureOnly: adventureOnly);
        AddMod("powerup_test", []);
    }

    /// <summary>The kind of bonus that strengthens the damage of an element.</summary>
    public static BonusType GetDamageMultiplierBonusType(DamageType damageType) => damageType switch
    {
        DamageType.Fire => BonusType.AttackBoostFire,
        DamageType.Freeze => BonusType.AttackBoostFreeze,
        DamageType.Lightning => BonusType.AttackBoostLightning,
        DamageType.Poison => BonusType.AttackBoostPoison,
        DamageType.Dark => BonusType.AttackBoostDark,
        DamageType.Holy => BonusType.AttackBoostHoly,
        _ => BonusType.None,
    };

    /// <summary>Removes the newest first. Listeners may add or remove other modifiers meanwhile.</summary>
    private void RemoveAll<T>(T value, Func<BonusMod, T, bool> match)
    {
        for (var i = _mods.Count - 1; i >= 0; i = Math.Min(i, _mods.Count) - 1)
            if (match(_mods[i], value))
                RemoveMod(_mods[i]);
    }

    private void Tell(BonusMod mod, int sign)
    {
        foreach (var (type, value) in mod.Mods)
            foreach (var listener in _bonusListeners.Now)
                listener(type, sign * value);
    }

    private IEnumerator IE_RemoveMod(BonusMod mod, float duration)
    {
        yield return After.Seconds(duration);
        RemoveMod(mod);
    }
}
