using Quendal.Abilities;
using Quendal.Core;
using Quendal.Dungeon;
using Quendal.Meta;

namespace Quendal.Data;

/// <summary>
/// What each service hands to the save record. A scene need not have all of them: what a missing one would say stays as it was saved last.
/// Collections are mostly the service's own and are shared from then on, never emptied here.
/// </summary>
internal static class SavedServices
{
    public static void Gather(SaveBinaryData save, DIContainer services)
    {
        From<RandomizeService>(service => save.GuaranteedRandomCounters = service.GetGuaranteedRandomCounters());
        From<ProductService>(service => save.ProductsCount = service.GetAllProductsCount());
        From<UserProfileService>(service => (save.Experiences, save.Level) = (service.LevelSystem.Experiences, service.LevelSystem.CurrentLevel));
        From<InventoryService>(service =>
        {
            save.InventoryItems = service.Equipments.Value.ConvertAll(item => new ItemStack(item));
            save.EquipmentSortType = (int)service.EquipmentSortType.Value;
        });
        From<EquipService>(service =>
            save.EquipItems = service.Slots.Where(slot => slot.Value is not null).ToDictionary(slot => slot.Key, slot => new ItemStack(slot.Value!)));
        From<AdventureService>(service => save.Adventure = service.Data);
        From<DungeonService>(service =>
        {
            save.SelectedDungeonID = service.CurrentDungeon.Value?.ID ?? DungeonService.FirstDungeonID;
            save.SelectedDungeonDifficulty = service.CurrentDifficulty.Value;
            save.DungeonsProgress = service.DungeonsProgress;
            save.SelectedDungeonIDOnDifficulties = service.SelectedDungeonIDOnDifficulties;
            save.AddaptiveDifficultyRatio = service.AddaptiveDifficultyRatio;
        });
        From<HeroService>(service => (save.SelectedHeroID, save.SelectedSkins) = (service.SelectedHeroID, service.SelectedSkins));
        From<HeroTalentsService>(service => save.HeroTalentLevels = service.TalentLevels);
        From<PlayerPerksService>(service => save.PlayerPerkLevels = service.GetPlayerPerkLevels());
        From<BoosterService>(service => save.Boosters = service.GetSaveData());
        From<DropBoostService>(service => save.DropBoosts = service.GetAllDropBoosts());
        From<TutorialService>(service => save.Tutorial = service.Tutorial);
        From<RateAppService>(service =>
        {
            (save.RateAppStatus, save.RateAppLastOffered) = ((int)service.State, service.LastOffered);
            (save.RateAppOffersCount, save.RateAppStars) = (service.OffersCount, service.Stars);
        });

        void From<T>(Action<T> take)
            where T : class
        {
            if (services.Get<T>() is { } service)
                take(service);
        }
    }
}
