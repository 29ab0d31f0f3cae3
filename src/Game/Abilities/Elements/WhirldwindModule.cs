using Quendal.Core;

namespace Quendal.Abilities;

// unfinished
/// <summary>Spins the hero, blade out, as long as he holds a full charge.</summary>
internal sealed class WhirldwindModule : BaseModule
{
    internal float _rotationSpeed = 1480;
    internal List<BonusDataWithRequirement> _bonusMods = [];

    public bool IsWhirlwindActive { get; private set; }

    public void DeactivateWhirlwind() => IsWhirlwindActive = false;
}

internal sealed record BonusDataWithRequirement(string ID, BonusType RequiredBonusToActivation, BonusData[] BonusMods, float Duration);
