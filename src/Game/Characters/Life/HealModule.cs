using Quendal.Abilities;
using Quendal.Core;
using Quendal.Data;
using Quendal.Dungeon;
using Quendal.Meta;

namespace Quendal.Characters;

/// <summary>
/// Everything that gives the hero health back. From Medium on wounds last as long as the fight does: little comes back before the room is won, and then the
/// rest does. Whoever falls meanwhile loses it.
/// </summary>
internal sealed class HealModule : BaseModule
{
    private const float PotionStrength = 5;

    /// <summary>The share of what heals him in a fight that has to wait for its end, by difficulty; the last one also stands for those above.</summary>
    private static readonly float[] Later = [0, 0.7f, 0.8f];

    [Inject(DIConstants.Player)] internal LevelSystem? _levelSystem;
    [Inject] internal GameDesignDatabase? _gdd;
    [Inject] internal MapEnemiesModule? _mapEnemiesModule;
    [Inject] internal MapDataModule? _mapDataModule;

    private AttributesModule? _attributes;
    private BonusesModule? _bonusesModule;
    private HolyShieldModule? _holyShieldModule;
    private int _playerLevel;

    /// <summary>Passes the full amount, also when less was missing.</summary>
    public event Action<float>? OnHealed;

    public int HealLevelUp { get; set; } = 30;

    /// <summary>What comes back once the room is won, if it is still missing then.</summary>
    public ObservableProperty<float> Coming { get; } = new();

    /// <summary>He is whole, and nothing takes what is too much.</summary>
    public bool IsPotionWasted => _attributes is { Hits.IsFull: true } && Bonus(BonusType.HealPotionToHolyShield) <= 0;

    /// <summary>Towards the morning of a long night wounds last.</summary>
    private float Share => _mapEnemiesModule?.WaveEnemySpawner?.Healing ?? 1;

    /// <summary>Before a boss there is no later, and a night has its own measure.</summary>
    private float ShareForLater =>
        _mapEnemiesModule is { RemainingEnemyCount: > 0, WaveEnemySpawner: { Night: null, SpawnOnLevelLoad: true } }
        && _mapDataModule is { CurrentRoomIsLast: false } map
            ? Later[Math.Min(map.CurrentDifficulty, Later.Length - 1)]
            : 0;

    private float? LevelHeal => _gdd is not null && _gdd.HealOnLevel.TryGetValue(_playerLevel, out var amount) ? amount : null;

    public override void Initialize()
    {
        base.Initialize();
        _attributes = Controller.GetModule<AttributesModule>();
        var levelUp = Controller.GetModule<PlayerLevelUpModule>();
        _bonusesModule = Controller.GetModule<BonusesModule>();
        _holyShieldModule = Controller.GetModule<HolyShieldModule>();
        _playerLevel = _levelSystem?.CurrentLevel ?? 0;
        Listen(levelUp, HandleLevelUp, (it, h) => it.OnLevelUp += h, (it, h) => it.OnLevelUp -= h);
        Listen(_attributes, LoseComing, (it, h) => it.OnDeath += h, (it, h) => it.OnDeath -= h);
        Listen(BringComing, h => MapEventsModule.OnRoomCleared += h, h => MapEventsModule.OnRoomCleared -= h);
    }

    /// <summary>Does nothing for the dead. What exceeds the maximum may go into the holy shield.</summary>
    public void Heal(float hits, bool remainingToHolyShield = false)
    {
        if (_attributes is not { IsAlive: true })
            return;
        var amount = hits + Bonus(BonusType.Heal);
        var missing = _attributes.Hits.MaxValue - _attributes.Hits.Value;
        var later = Math.Min(amount, missing) * ShareForLater;
        Coming.Value += later;
        _attributes.Hits.Value += Math.Min(amount, missing) - later;
        OnHealed?.Invoke(amount - later);
        if (amount > missing && remainingToHolyShield && _holyShieldModule is not null)
            _holyShieldModule.Hits.Value += amount - missing;
    }

    public void HealPercentOfMax(float percent) => Heal((_attributes?.Hits.MaxValue ?? 0) * percent);

    public void HealFromPotion()
    {
        var amount = Bonus(BonusType.HealPotion) + (LevelHeal ?? 0) * PotionStrength;
        Heal(amount * Share, Bonus(BonusType.HealPotionToHolyShield) > 0);
    }

    /// <summary>Heals the amount that the sheets give for the account's level.</summary>
    public void HealLevelBased(float multiplier = 1)
    {
        if (LevelHeal is { } amount)
            Heal(amount * multiplier);
    }

    private void BringComing()
    {
        if (Coming.Value <= 0 || _attributes is not { IsAlive: true })
            return;
        _attributes.Hits.Value += Coming.Value;
        OnHealed?.Invoke(Coming.Value);
        LoseComing();
    }

    private void LoseComing() => Coming.Value = 0;

    private float Bonus(BonusType type) => _bonusesModule?.GetBonusValue(type) ?? 0;

    private void HandleLevelUp(int level) => Heal((HealLevelUp + Bonus(BonusType.HealOnLevelUp)) * Share);
}
