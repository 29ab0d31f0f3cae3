/*
 * Builds the daily quests and the chest track from the save and the design database, registers
 * both and returns the service that joins them. Their start is put off until all services exist.
 */
using Quendal.Data;

namespace Quendal.Meta;

internal sealed class PrepareDailyQuestService : PrepareService<DailyQuestService>
{
    /// <summary>The pack of each chest, in the order of the track.</summary>
    internal required List<int> _dailyQuestChestsLootpacks;

    protected override DailyQuestService Create()
    {
        var database = Need<GameDesignDatabase>();
        var login = Need<DailyLoginService>();
        // A record whose version is 0 counts as no save.
        var savedQuests = Saved?.DailyQuestSystem is { Version: not 0 } record ? record : null;
        var rewards = _dailyQuestChestsLootpacks.ConvertAll(id => database.ProductPacks[id]);

        var quests = new DailyQuestSystem("DAILY_QUESTS", database.DailyQuests, savedQuests, login);
        var chests = new DailyQuestChestsSystem(Saved?.DailyQuestChests, rewards, Need<ProductService>(), login, Need<ItemService>());
        Register(quests);
        Register(chests);
        WhenAllServicesExist(() =>
        {
            // This order also decides who hears of a new login date first: the quests close before
            // the chests reset, so late points still count for the old day.
            quests.Initialize();
            chests.Initialize();
        });
        return new DailyQuestService(quests, chests);
    }
}
