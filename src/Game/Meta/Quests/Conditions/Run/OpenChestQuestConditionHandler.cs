/*
 * Adds one for each opening that the chest module's static event reports, whichever chest it is,
 * until the goal is reached.
 */
using Quendal.Core;
using Quendal.Dungeon;
using Quendal.Meta;

namespace Quendal.Quests;

/// <summary>Counts the chests opened in rooms.</summary>
[SheetClass]
internal sealed class OpenChestQuestConditionHandler : BaseQuestConditionHandler
{
    protected override void Subscribe() => ChestModule.OnOpened += Count;

    protected override void Unsubscribe() => ChestModule.OnOpened -= Count;

    private void Count(ChestModule chest) => Add(1);
}
