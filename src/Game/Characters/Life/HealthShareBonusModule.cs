using Quendal.Abilities;
using Quendal.Core;

namespace Quendal.Characters;

/// <summary>Keeps one bonus in step with the share of health that is left.</summary>
internal abstract class HealthShareBonusModule(string name, BonusType source, BonusType target) : BaseModule
{
    /// <summary>Maps the share of health to the bonus value.</summary>
    internal required Curve _damagePercentBonusValue;

    private AttributesModule? _attributesModule;
    private BonusesModule? _bonusesModule;

    public override void Initialize()
    {
        base.Initialize();
        _attributesModule = Controller.GetModule<AttributesModule>();
        _bonusesModule = Controller.GetModule<BonusesModule>();
        Listen(_attributesModule?.Hits, HandleHitsChanged, (it, h) => it.OnValueChanged += h, (it, h) => it.OnValueChanged -= h);
        _bonusesModule?.Follow(source, _ => UpdateBonus());
    }

    /// <summary>The last value stays when the source bonus is lost.</summary>
    private void UpdateBonus()
    {
        if (_attributesModule is not null && _bonusesModule?.GetBonusValue(source) is > 0 and var sources)
            _bonusesModule.AddMod(name, target, sources * _damagePercentBonusValue.At(_attributesModule.Hits.Progress));
    }

    private void HandleHitsChanged(Trait hits, TraitValueChangeEventArgs change) => UpdateBonus();
}

/// <summary>The less health, the less damage a blow does.</summary>
internal sealed class DamageReductionBasedOnHealthMissingModule()
    : HealthShareBonusModule("DamageReductionBasedOnHealthMissing", BonusType.DamageReductionBasedOnHealthMissing, BonusType.DamageReduction);

/// <summary>The less health, the harder the hero strikes.</summary>
internal sealed class BerserkerRageModule() : HealthShareBonusModule("BersekerRage", BonusType.BerserkerRage, BonusType.DamagePercent);
