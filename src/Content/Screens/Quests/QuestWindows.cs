/*
 * Gathers the quest windows, building new ones on each call.
 */
namespace Quendal.Content;

internal static class QuestWindows
{
    public static Node[] Build() =>
    [
        DungeonQuestsWindow.Build(),
        QuestsWindow.Build(),
    ];
}
