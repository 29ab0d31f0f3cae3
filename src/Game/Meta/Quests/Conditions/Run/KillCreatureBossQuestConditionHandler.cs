/*
 * Listens to the static death event of characters and adds one when the dead is an enemy marked as
 * a boss, whichever boss it is.
 */
using Quendal.Characters;
using Quendal.Core;
using Quendal.Meta;

namespace Quendal.Quests;

/// <summary>Counts the deaths of bosses.</summary>
[SheetClass]
internal sealed class KillCreatureBossQuestConditionHandler : BaseQuestConditionHandler
{
    protected override void Subscribe() => Character.OnCharacterDeath += Count;

    protected override void Unsubscribe() => Character.OnCharacterDeath -= Count;

    private void Count(Character dead)
    {
        if (dead is EnemyCharacter { Boss: true })
            Add(1);
    }
}
