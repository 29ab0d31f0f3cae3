using Quendal.Core;
using Quendal.Data;
using Quendal.Dungeon;

namespace Quendal.Meta;

/// <summary>A part is over when its last step is, or when the player has found out by himself. Once done, it stays done.</summary>
internal abstract class BaseTutorialPart
{
    public event Action? OnCompleted;

    public bool Done { get; set; }

    protected static DIContainer Services => Workflow.CurrentServices;

    /// <summary>Also marks the part as done, and saves, when the player's progress shows that he no longer needs it.</summary>
    public bool IsDone()
    {
        if (!Done && IsDoneByProgress())
        {
            Done = true;
            SaveSystem.Save();
        }

        return Done;
    }

    public abstract bool IsAvailable();

    public void Complete()
    {
        Done = true;
        SaveSystem.Save();
        OnCompleted?.Invoke();
    }

    public void BinaryWrite(BinaryWriter writer) => writer.Write(Done);

    public void BinaryRead(BinaryReader reader) => Done = reader.ReadBoolean();

    protected abstract bool IsDoneByProgress();
}

/// <summary>The first run.</summary>
internal sealed class ForestTutorialPart : BaseTutorialPart
{
    public const int TutorialDungeonID = 1, AfterTutorialDunageonID = 2;

    public override bool IsAvailable() => true;

    public static DungeonData? GetDungeon() => Services.Get<GameDesignDatabase>()?.Dungeons.GetValueOrDefault(TutorialDungeonID);

    protected override bool IsDoneByProgress()
    {
        if (Services.Get<AdventureService>()?.Data is { } run)
            return run.DungeonID > TutorialDungeonID;
        return Services.Get<DungeonService>() is { } dungeons
            && (dungeons.IsFinished(TutorialDungeonID, 0) || dungeons.IsVisited(AfterTutorialDunageonID, 0));
    }
}

/// <summary>Putting on the axe that a new player finds in the bag.</summary>
internal sealed class EquipTutorialPart : BaseTutorialPart
{
    public const int ItemID = 1001001;
    public const ItemRarity Rarity = ItemRarity.Uncommon;

    public override bool IsAvailable() => true;

    protected override bool IsDoneByProgress() =>
        Services.Get<DungeonService>() is { } dungeons && dungeons.IsVisited(ForestTutorialPart.AfterTutorialDunageonID, 0)
        || Services.Get<InventoryService>() is { } inventory && !inventory.Equipments.Value.Exists(item => item is { ID: ItemID, Rarity: Rarity });
}

/// <summary>A part about the quest of entering the second dungeon.</summary>
internal abstract class QuestTutorialPart : BaseTutorialPart
{
    public const int EnterForestQuestID = 1002;

    /// <summary>Null while there are no quests.</summary>
    protected static QuestState? Quest => Services.Get<IStoryQuests>()?.GetState(EnterForestQuestID);
}

/// <summary>Claiming the first reward of the story.</summary>
internal sealed class MainStoryTutorialPart : QuestTutorialPart
{
    public override bool IsAvailable() => Quest == QuestState.WaitingForReward;

    protected override bool IsDoneByProgress() => Quest == QuestState.ClosedWithReward;
}

/// <summary>Buying the first perk with that reward.</summary>
internal sealed class PerksTutorialPart : QuestTutorialPart
{
    public const int PerkID = 0;

    public override bool IsAvailable() =>
        !IsDone()
        && Quest is QuestState.Closed or QuestState.ClosedWithReward
        && Services.Get<PlayerPerksService>() is { } perks && perks.GetPerkByID(PerkID) is { } perk && perks.CanUpgrade(perk);

    protected override bool IsDoneByProgress() => Services.Get<PlayerPerksService>() is { } perks && perks.IsAnyPerkUpgraded();
}

/// <summary>Nothing starts it: it is over with the story's first reward.</summary>
internal sealed class MagicChestTutorialPart : QuestTutorialPart
{
    public override bool IsAvailable() => Quest == QuestState.WaitingForReward;

    protected override bool IsDoneByProgress() => Quest == QuestState.ClosedWithReward;
}
