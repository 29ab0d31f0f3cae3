using Quendal.Core;

namespace Quendal.Abilities;

// unfinished
/// <summary>Brings the bonuses of the equipment into the run.</summary>
internal sealed class EquipModule : BaseModule
{
    [Inject] internal EquipService? _equipService;
}

// unfinished
internal sealed class PlayerPerksModule : BaseModule;

// unfinished
internal sealed class HeroesBonusesModule : BaseModule;

// unfinished
internal sealed class BoostersModule : BaseModule;

// unfinished
internal sealed class AdventureBoostersModule : BaseModule;

// unfinished
/// <summary>A bonus from the clearing of a room until the hero leaves it.</summary>
internal sealed class ClearRoomBonusModule : BaseModule
{
    internal List<BonusData> _bonusMods = [];
    internal SceneObject? _effectParent;
}

// unfinished
/// <summary>Bonuses for a while after each kill.</summary>
internal sealed class ApplyModsAfterKillModule : BaseModule
{
    internal OnKillBonus[] _onKillBonuses = [];
}

internal sealed record OnKillBonus(string ID, BonusType RequiredBonusToActivation, BonusData[] BonusMods, float Duration);

// unfinished
/// <summary>Bonuses that grow with the skulls in the bag.</summary>
internal sealed class BonusesBasedOnProductCountModule : BaseModule;
