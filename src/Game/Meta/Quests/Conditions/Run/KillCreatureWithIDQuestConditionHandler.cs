using Quendal.Characters;
using Quendal.Core;
using Quendal.Data;
using Quendal.Meta;

namespace Quendal.Quests;

/// <summary>Counts the deaths of the requested creature; with a time limit only those that lived no longer.</summary>
[SheetClass]
internal sealed class KillCreatureWithIDQuestConditionHandler : BaseQuestConditionHandler
{
    public override string RequestedObject => Services.Get<GameDesignDatabase>()?.Creatures.GetValueOrDefault(RequestedID)?.Name ?? "";

    protected override void Subscribe() => Character.OnCharacterDeath += Count;

    protected override void Unsubscribe() => Character.OnCharacterDeath -= Count;

    private void Count(Character dead)
    {
        if (dead is EnemyCharacter creature && creature.ID == RequestedID && (TimeLimit == 0 || creature.TimeOfLife <= TimeLimit))
            Add(1);
    }
}
