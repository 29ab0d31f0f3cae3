using Quendal.Characters;
using Quendal.Core;
using Quendal.Data;

namespace Quendal.Abilities;

/// <summary>Charged shots fly in random directions.</summary>
internal sealed class BlindedChargeCurse : BaseCurse
{
    [Inject(DIConstants.Player)] internal PlayerChargeRangedWeaponCombatModule? _chargedWeapon;

    public override void Activate() => _chargedWeapon?.Blinded = true;

    public override void Deactivate() => _chargedWeapon?.Blinded = false;
}

/// <summary>Each charged shot costs something, and no more if it is several bolts.</summary>
internal abstract class ChargePriceCurse : BaseCurse
{
    /// <summary>Whatever leaves so many seconds after the last bolt is the same shot.</summary>
    private const float Volley = 0.25f;

    [Inject(DIConstants.Player)] internal PlayerChargeRangedWeaponCombatModule? _chargedWeapon;
    [Inject(DIConstants.Player)] internal ChargeAttackModule? _chargeAttack;

    private float _lastBolt = float.NegativeInfinity;

    public override void Activate()
    {
        _chargedWeapon?.OnAttack += HandleBolt;
        Mark(true);
    }

    public override void Deactivate()
    {
        _chargedWeapon?.OnAttack -= HandleBolt;
        Mark(false);
    }

    protected abstract void Pay();

    /// <summary>Switches the effect that warns of the price while the charge is full.</summary>
    protected abstract void Mark(bool on);

    private void HandleBolt()
    {
        var isSameShot = Clock.Time - _lastBolt < Volley;
        _lastBolt = Clock.Time;
        if (!isSameShot)
            Pay();
    }
}

internal sealed class CorruptedChargeCurse : ChargePriceCurse
{
    [Inject] internal CurseModule? _curseModule;

    public float Corruption { get; set; }

    protected override void Pay() => _curseModule?.TryCorrupt(Corruption);

    protected override void Mark(bool on) => _chargeAttack?.UseCorruptionEffect = on;
}

internal sealed class ItHurtsCurse : ChargePriceCurse
{
    [Inject(DIConstants.Player)] internal AttributesModule? _attributes;

    /// <summary>A share of the full health.</summary>
    public float Injury { get; set; }

    protected override void Pay() => Hurt(_attributes, Injury);

    protected override void Mark(bool on) => _chargeAttack?.UseBloodEffect = on;
}
