using Quendal.Abilities;
using Quendal.Core;
using Quendal.Dungeon;

namespace Quendal.Characters;

/// <summary>Heals its character for kills.</summary>
internal sealed class LifestealModule : BaseModule
{
    [Inject] internal MapEnemiesModule? _mapEnemiesModule;

    private BonusesModule? _bonusesModule;
    private HealModule? _healModule;

    public override void Initialize()
    {
        base.Initialize();
        _bonusesModule = Controller.GetModule<BonusesModule>();
        _healModule = Controller.GetModule<HealModule>();
    }

    public void Lifesteal(IHitable target, IHitter? hitter, float injury)
    {
        if (target is not ILifestealable { LifeCanBeStealed: true } || _bonusesModule is null || _healModule is null)
            return;
        var share = _mapEnemiesModule?.WaveEnemySpawner?.HealingByKills ?? 1;
        if (_bonusesModule.GetBonusValue(BonusType.Lifesteal) is > 0 and var sources)
            _healModule.HealLevelBased(sources * share);
        if (hitter is IMelee && _bonusesModule.GetBonusValue(BonusType.LifestealOnMeleeKill) is > 0 and var multiplier)
            _healModule.HealLevelBased(multiplier * share);
    }
}
