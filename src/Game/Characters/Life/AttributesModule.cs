using Quendal.Abilities;
using Quendal.Core;

namespace Quendal.Characters;

/// <summary>Health, and the one moment of death in each life.</summary>
internal sealed class AttributesModule : BaseModule
{
    /// <summary>All health, for what may crack of it.</summary>
    public const int Parts = 10;

    private readonly Listeners<Action> _deathListeners = new();
    private BonusesModule? _bonusesModule;
    private CreatureAbilitiesModule? _abilities;
    private bool _isDeath;

    /// <summary>Until then nothing hurts him.</summary>
    private float _sparedUntil;

    /// <summary>The maximum of the design data.</summary>
    private float _givenHealth;

    public event Action? OnDeath
    {
        add => _deathListeners.Add(value);
        remove => _deathListeners.Remove(value);
    }

    /// <summary>A shot has broken on him, since he was spared.</summary>
    public event Action? OnWarded;

    /// <summary>Factories set the maximum that the design data gives.</summary>
    public Trait Hits { get; init; } = new();

    /// <summary>Called with every new value of the health.</summary>
    public Action<float>? HitsChangedCommand { get; set; }

    /// <summary>The health that a continued run starts with; null for full.</summary>
    public float? HitsOnStartup { get; set; }

    /// <summary>Called with true while the starting health is set, which counts as neither injury nor healing.</summary>
    public Action<bool>? IgnoreHealthChangesForAnalyticsChanged { get; set; }

    /// <summary>So many parts of the health are missing from the maximum, whatever bonuses it has.</summary>
    public int Cracks
    {
        get;
        set
        {
            field = value;
            if (Controller is { IsPlaying: true })
                UpdateMaximum();
        }
    }

    /// <summary>How many parts are left.</summary>
    public int Whole => Parts - Cracks;

    /// <summary>The share of his health that they take.</summary>
    public float Cracked => (float)Cracks / Parts;

    /// <summary>The maximum without the cracks. What a blow takes is a share of this: after a fall it strikes as hard as before.</summary>
    public float Unbroken => Hits.MaxValue / (1 - Cracked);

    /// <summary>The maximum before the bonuses of the run.</summary>
    public float BaseHealth => (_givenHealth + Bonus(BonusType.HealthIncrement, BonusScope.Menu)) * (1 + Bonus(BonusType.HealthPercent, BonusScope.Menu));

    public bool IsAlive => !Hits.IsEmpty;

    /// <summary>Whoever has won his fight is not hurt by what is left of it.</summary>
    public bool HasWon { get; set; }

    /// <summary>The fight of his room is won: as long as nobody else comes, whatever still hurts him there leaves him the last of his health.</summary>
    public bool IsInWonRoom { get; set; }

    public bool IsSafe => HasWon || IsSpared;

    /// <summary>For a moment nothing hurts him.</summary>
    public bool IsSpared => SparedFor > 0;

    /// <summary>Seconds until he can be hurt again.</summary>
    public float SparedFor => Math.Max(0, _sparedUntil - Clock.Time);

    /// <summary>What can be taken of the health at present. A boss keeps the rest until he has shown more of himself.</summary>
    public float Exposed => Math.Max(0, Hits.Value - Math.Max((_abilities?.Mark ?? 0) * Hits.MaxValue, IsInWonRoom && !IsSomebodyThere() ? 1 : 0));

    public override void Initialize()
    {
        base.Initialize();
        _givenHealth = Hits.MaxValue;
        _bonusesModule = Controller.GetModule<BonusesModule>();
        _abilities = Controller.GetModule<CreatureAbilitiesModule>();
        var reviveModule = Controller.GetModule<ReviveModule>();
        Listen(reviveModule, HandleRevived, (it, h) => it.OnRevived += h, (it, h) => it.OnRevived -= h);
        Listen(Hits, HandleHitsChanged, (it, h) => it.OnValueChanged += h, (it, h) => it.OnValueChanged -= h);
    }

    public override void Play()
    {
        if (_bonusesModule is null)
            return;
        IgnoreHealthChangesForAnalyticsChanged?.Invoke(true);
        base.Play();
        _bonusesModule.Follow(BonusType.HealthPercent, _ => UpdateMaximum());
        _bonusesModule.Follow(BonusType.HealthIncrement, _ => UpdateMaximum());
        Hits.Value = HitsOnStartup ?? Hits.MaxValue;
        IgnoreHealthChangesForAnalyticsChanged?.Invoke(false);
        if (!_isDeath && Hits.IsEmpty)
            Die();
    }

    /// <summary>What a boss loses by a blow: little of what he keeps for this part of his fight (<see cref="CreatureAbilitiesModule.Reserve"/>).</summary>
    public float Weather(float damage) => Weather(damage, _abilities?.Reserve ?? 0);

    /// <param name="reserve">The share of all health that he keeps.</param>
    public float Weather(float damage, float reserve)
    {
        const float felt = 0.2f;
        var free = Math.Max(0, Hits.Value - reserve * Hits.MaxValue);
        return damage <= free ? damage : free + (damage - free) * felt;
    }

    /// <summary>Whatever hurts takes the health by this. Returns how much it has taken.</summary>
    public float Injure(float damage)
    {
        var taken = IsSafe ? 0 : Math.Min(damage, Exposed);
        Hits.Value -= taken;
        return taken;
    }

    /// <summary>Gives him a breath of so many seconds.</summary>
    public void Spare(float seconds) => _sparedUntil = Math.Max(_sparedUntil, Clock.Time + seconds);

    /// <summary>Whether a shot that has met him breaks on him.</summary>
    public bool TryWard()
    {
        if (IsAlive && IsSpared)
            OnWarded?.Invoke();
        return IsAlive && IsSpared;
    }

    private static bool IsSomebodyThere() => World.All<EnemyCharacter>().Exists(static one => one is { IsAlive: true, IsTreasureGoblin: false });

    /// <summary>Keeps the share of health when the maximum changes.</summary>
    private void UpdateMaximum()
    {
        var old = Hits.MaxValue;
        var whole = (1 + Bonus(BonusType.HealthPercent, BonusScope.Adventure)) * (BaseHealth + Bonus(BonusType.HealthIncrement, BonusScope.Adventure));
        Hits.MaxValue = whole * (1 - Cracked);
        if (old > 0)
            Hits.Value = Hits.Value / old * Hits.MaxValue;
    }

    private float Bonus(BonusType bonus, BonusScope scope) => _bonusesModule?.GetBonusValue(bonus, scope) ?? 0;

    private void HandleHitsChanged(Trait hits, TraitValueChangeEventArgs change)
    {
        HitsChangedCommand?.Invoke(change.To);
        if (!_isDeath && change.To <= 0 && change.To < change.From)
            Die();
    }

    private void Die()
    {
        _isDeath = true;
        foreach (var listener in _deathListeners.Now)
            listener();
    }

    private void HandleRevived()
    {
        _isDeath = false;
        Hits.Value = Hits.MaxValue;
    }
}
