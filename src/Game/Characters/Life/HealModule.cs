using Quendal.Abilities;
using Quendal.Core;
using Quendal.Data;
using Quendal.Dungeon;
using Quendal.Meta;

namespace Quendal.Characters;

/// <summary>Everything that gives the hero health back.</summary>
internal sealed class HealModule : BaseModule
{
    private const float PotionStrength = 5;

    /// <summary>With less than this share of his health the hero is in need.</summary>
    private const float Need = 0.35f;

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

    /// <summary>Passes what has really come to his health.</summary>
    public event Action<float>? OnGained;

    public int HealLevelUp { get; set; } = 30;

    /// <summary>From Medium on wounds last as long as the fight: what lies about heals only who is in need. A boss and a night leave no time to wait.</summary>
    public bool SavesPotions =>
        _mapDataModule is { CurrentDifficulty: >= (int)GameDifficulty.Medium, IsChallengeDungeon: false, CurrentRoomIsLast: false }
        && _attributes is { Hits.Progress: > Need };

    /// <summary>He is whole, and nothing takes what is too much.</summary>
    public bool IsPotionWasted => _attributes is { Hits.IsFull: true } && Bonus(BonusType.HealPotionToHolyShield) <= 0;

    /// <summary>Towards the morning of a long night wounds last.</summary>
    private float Share => _mapEnemiesModule?.WaveEnemySpawner?.Healing ?? 1;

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
    }

    /// <summary>Does nothing for the dead. What exceeds the maximum may go into the holy shield.</summary>
    public void Heal(float hits, bool remainingToHolyShield = false)
    {
        if (_attributes is not { IsAlive: true })
            return;
        var amount = hits + Bonus(BonusType.Heal);
        var missing = _attributes.Hits.MaxValue - _attributes.Hits.Value;
        _attributes.Hits.Value += amount;
        OnHealed?.Invoke(amount);
        OnGained?.Invoke(Math.Min(amount, missing));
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

    private float Bonus(BonusType type) => _bonusesModule?.GetBonusValue(type) ?? 0;

    private void HandleLevelUp(int level) => Heal((HealLevelUp + Bonus(BonusType.HealOnLevelUp)) * Share);
}
