using Quendal.Core;
using Quendal.Meta;

namespace Quendal.Dungeon;

/// <summary>Puts the boosters of the run on the hero for as long as the map is there.</summary>
internal sealed class MapAdventureBoosterModule : BaseModule
{
    [Inject] internal AdventureBoosterService _adventureBoosterService = null!;
    [Inject] internal AdventureService _adventureService = null!;

    /// <summary>Runs before the first room is built, and so before the hero and anything else reads the boosters.</summary>
    public override void Initialize()
    {
        base.Initialize();
        _adventureBoosterService.DeactivateAllBoosters();
        foreach (var booster in _adventureService.Data?.AdventureBoosters ?? [])
            _adventureBoosterService.ActivateBooster(booster.BoosterID, booster.BoosterLevel);
    }

    public override void Deinitialize()
    {
        base.Deinitialize();
        _adventureBoosterService.DeactivateAllBoosters();
    }

    public bool IsBoosterActive(int id) => _adventureBoosterService.IsActive(id);
}
