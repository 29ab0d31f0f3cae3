/*
 * Turns hits taken into a ratio from 0 to 1, and the ratio into a damage reduction for the player
 * and a health percentage for creatures. Hits are only counted as they come; ActualizeRatio folds
 * the count into the ratio at later waves, at the round's end and at death, then stores it in
 * DungeonService, from which the next Initialize reads it. Apply recomputes both effects from the
 * ratio, the tuning and the account level.
 */
using Quendal.Characters;
using Quendal.Core;
using Quendal.Data;
using Quendal.Dungeon;
using Quendal.Meta;

namespace Quendal.Abilities;

/// <summary>
/// Adaptive difficulty. Eases the game for players who are hit often: they take less damage, and new creatures have less health. The amount is kept from run to
/// run and fades as the account level rises.
/// </summary>
internal sealed class AddaptiveDifficultyModule : BaseModule
{
    private const string ModID = "AddaptiveDifficulty";

    internal required Curve _rationIncrementPerHits, _damageReductionByRatio, _enemyHealthPercentByRatio, _effectAttenuationByAccountLevel;

    [Inject(DIConstants.Player)] internal LevelSystem? _levelSystem;
    [Inject] internal HitableModule? _hitableModule;
    [Inject] internal ArmorModule? _armorModule;
    [Inject] internal HolyShieldModule? _holyShieldModule;
    [Inject] internal BonusesModule _bonusesModule = null!;
    [Inject] internal AttributesModule? _attributesModule;
    [Inject] internal DungeonService? _dungeonService;
    [Inject] internal QuendalRemoteConfig? _remoteConfig;

    private float _ratio;
    private int _hitsCounter;
    private WaveEnemySpawner? _spawner;

    /// <summary>The health bonus of creatures made from now on.</summary>
    public float EnemyHealthPercent { get; private set; }

    private AdaptiveDifficultyConfigData Tuning => _remoteConfig?.AdaptiveDifficulty.Value ?? Untuned;

    private static AdaptiveDifficultyConfigData Untuned { get; } = new()
    {
        IncrementRatioPerHitsMultiplier = 1,
        DamageReductionMultiplier = 1,
        EnemyHealthPercentMultiplier = 1,
        EffectAttenuationMultiplier = 1,
    };

    public override void Initialize()
    {
        base.Initialize();
        Listen(_hitableModule, CountHit, (it, h) => it.OnHit += h, (it, h) => it.OnHit -= h);
        // Blows that armor or the shield takes count as hits too, so absorbing damage does not
        // hide how often the player is struck.
        foreach (var layer in new HitsLayerModule?[] { _armorModule, _holyShieldModule })
            Listen(layer, CountAbsorbed, (it, h) => it.OnHit += h, (it, h) => it.OnHit -= h);
        Listen(_attributesModule, HandleDeath, (it, h) => it.OnDeath += h, (it, h) => it.OnDeath -= h);
        _ratio = _dungeonService?.AddaptiveDifficultyRatio ?? 0;
        Apply();
    }

    public override void Deinitialize()
    {
        base.Deinitialize();
        ForgetSpawner();
    }

    public override void RoundStarted()
    {
        base.RoundStarted();
        // Lets go of the former spawner first, so that at most one is subscribed to.
        ForgetSpawner();
        _spawner = World.First<WaveEnemySpawner>();
        _spawner?.OnWaveSpawned += HandleWaveSpawned;
    }

    public override void RoundEnded()
    {
        base.RoundEnded();
        ForgetSpawner();
        ActualizeRatio();
    }

    private void CountHit(Hit hit) => _hitsCounter++;

    private void CountAbsorbed(Hit hit, float absorbed) => _hitsCounter++;

    /// <summary>The ratio is updated from the room's second wave on: before that there is nothing to judge by.</summary>
    private void HandleWaveSpawned(int index)
    {
        if (index > 0)
            ActualizeRatio();
    }

    private void HandleDeath()
    {
        // A death lifts the ratio to its upper limit; the clamp in ActualizeRatio keeps added hits
        // from pushing it past 1.
        _ratio = 1;
        ActualizeRatio();
    }

    private void ActualizeRatio()
    {
        // With a ratio of 0.9 and a gain of 0.25 the sum 1.15 is clamped to 1. The counter is
        // cleared afterwards so that no hit is added twice.
        _ratio = Math.Clamp(_ratio + _rationIncrementPerHits.At(_hitsCounter) * Tuning.IncrementRatioPerHitsMultiplier, 0, 1);
        _hitsCounter = 0;
        _dungeonService?.AddaptiveDifficultyRatio = _ratio;
        Apply();
    }

    private void Apply()
    {
        var level = _levelSystem?.CurrentLevel ?? 0;
        // An attenuation of 0.25 leaves a strength of 0.75; from 1 upwards the strength is 0 and
        // both effects vanish.
        var strength = Math.Clamp(1 - _effectAttenuationByAccountLevel.At(Tuning.EffectAttenuationMultiplier * level), 0, 1);
        var reduction = Tuning.DamageReductionMultiplier * _damageReductionByRatio.At(_ratio) * strength;
        // AddMod replaces the modifier with this ID, so repeated calls do not stack.
        _bonusesModule.AddMod(ModID, BonusType.DamageReduction, reduction, adventureOnly: true);
        EnemyHealthPercent = Tuning.EnemyHealthPercentMultiplier * _enemyHealthPercentByRatio.At(_ratio) * strength;
    }

    private void ForgetSpawner()
    {
        _spawner?.OnWaveSpawned -= HandleWaveSpawned;
        _spawner = null;
    }
}
