using Quendal.Data;
using Quendal.Meta;

namespace Quendal.UI;

/// <summary>What all screens of quests do alike.</summary>
internal static class QuestLists
{
    /// <summary>Quests that wait for their reward first, closed ones last, and each kind by its order.</summary>
    public static List<Quest> InOrderOfNeed(this IEnumerable<Quest> quests) =>
        [.. quests.OrderBy(quest => quest.IsWaitingForReward ? 0 : quest.IsClosed ? 2 : 1).ThenBy(quest => quest.Order)];

    /// <summary>Closes the quests, and gives and shows their rewards in one popup, which names them.</summary>
    public static void ClaimQuests(this RewardsController popup, List<Quest> quests, Action? then = null) =>
        popup.Grant(quests.RollRewards(), mark: quests.Close, then, deeds: quests.ConvertAll(static quest => quest.Title));

    public static List<ProductStack> RollRewards(this List<Quest> quests) => [.. quests.SelectMany(quest => quest.Rewards?.GenerateDrop() ?? [])];

    public static void Close(this List<Quest> quests)
    {
        foreach (var quest in quests)
            quest.QuestSystem.DeactivateQuest(quest, claimed: true, completed: true);
    }
}
