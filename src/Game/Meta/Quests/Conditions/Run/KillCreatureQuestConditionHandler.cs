/*
 * Adds one for each death of an enemy that the static character event reports, whatever its ID and
 * bosses included.
 */
using Quendal.Characters;
using Quendal.Core;
using Quendal.Meta;

namespace Quendal.Quests;

/// <summary>Counts the deaths of creatures.</summary>
[SheetClass]
internal sealed class KillCreatureQuestConditionHandler : BaseQuestConditionHandler
{
    protected override void Subscribe() => Character.OnCharacterDeath += Count;

    /// <summary>
    /// The static event would otherwise keep this handler alive and counting.
    /// </summary>
    protected override void Unsubscribe() => Character.OnCharacterDeath -= Count;

    private void Count(Character dead)
    {
        if (dead is EnemyCharacter)
            Add(1);
    }
}
