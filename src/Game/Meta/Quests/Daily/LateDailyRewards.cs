using System.Collections;
using Quendal.Core;
using Quendal.Data;

namespace Quendal.Meta;

/// <summary>
/// The step after that of the daily quests, for a game that hurries nobody: what a day has earned and nobody has fetched is handed out as the day ends. In
/// the town the player is shown it, and somebody speaks of it. Whoever has not been shown the day's quests yet gets no points for them: he would not know what
/// to make of those.
/// </summary>
internal sealed class LateDailyRewards : BaseWorkflowComponent
{
    /// <summary>Asked as each day ends: the player may change his mind in between.</summary>
    internal required Func<bool> _isWanted;

    public override IEnumerator IE_Execute()
    {
        var (daily, inventory) = (Workflow.DIContainer.Get<DailyQuestService>()!, Workflow.DIContainer.Get<InventoryService>()!);
        daily.QuestSystem.OnQuestStateChanged += (quest, before, now) =>
        {
            if ((before, now) is (QuestState.WaitingForReward, QuestState.Closed))
                HandOut(quest.Rewards);
        };
        daily.ChestsSystem.OnChestLeft += chest => HandOut(daily.ChestsSystem.GetReward(chest));
        yield break;

        void HandOut(ProductPackData? rewards)
        {
            if (!_isWanted())
                return;
            var pay = rewards?.GenerateDrop(context: LootContext.InTown) ?? [];
            if (Workflow.DIContainer.Get<HintService>()?.VisitedHints.Contains((int)TownPlace.DailyQuests) == false)
                pay.RemoveAll(static stack => stack.ProductID == ProductID.XPQuest);
            pay.ForEach(inventory.Grant);
            if (Workflow.DIContainer.Get<TownTalk>() is not { } talk)
                return;
            talk.HasPaidLate = true;
            talk.LatePay.AddRange(pay);
        }
    }
}
