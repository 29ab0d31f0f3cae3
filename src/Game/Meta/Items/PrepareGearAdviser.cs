using Quendal.Abilities;

namespace Quendal.Meta;

/// <summary>Comes after everything that makes a hero stronger.</summary>
internal sealed class PrepareGearAdviser : PrepareService<GearAdviser>
{
    protected override GearAdviser Create() => new(
        Need<EquipService>(), Need<InventoryService>(), Need<ItemService>(), Need<HeroService>(), Need<PlayerPerksService>(), Need<HeroTalentsService>(),
        Need<BoosterService>());
}
