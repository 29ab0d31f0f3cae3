using Quendal.Abilities;

namespace Quendal.Data;

// Design records that the factory does not make at present.

internal sealed class RelicAltarPowerUpData : AltarPowerUpData;

internal sealed class WeaponUpgradeAltarPowerUpData : AltarPowerUpData;

internal sealed class CreaturePackID
{
    public int ID { get; set; }
}

internal sealed class DesignBonusData
{
    public BonusType BonusType { get; set; }
    public float Value { get; set; }
}

/// <summary>A bonus line whose values are written into the screen that holds it.</summary>
internal sealed class BonusProperty : Component
{
    public BonusType Bonus { get; set; }
    public float Value { get; set; }
    public float Upgrade { get; set; }
    public bool Locked { get; set; }
    public string Text { get; set; } = "";
}
