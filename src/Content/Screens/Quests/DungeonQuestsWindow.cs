/*
 * Builds a window with two quest lists in one scroll: those of other dungeons under a fixed
 * heading, and those of the current one under a heading whose text the view fills in. Each
 * ListController is shared by its list and DungeonQuestsView, which is how the view reaches the
 * rows.
 */
using Quendal.Core;
using Quendal.UI;

namespace Quendal.Content;

/// <summary>What there is to do in the dungeon that Play leads into.</summary>
internal static class DungeonQuestsWindow
{
    public static Node Build()
    {
        var current = new ListController();
        var others = new ListController();
        var claimAll = ClaimAll();
        var claimAllAbove = ClaimAll();
        var dungeon = Kit.Heading("", claimAll);
        var elsewhere = Kit.Column(6, Kit.Heading("quests/other_dungeons", claimAllAbove), QuestRows.List(others, columns: 1, QuestRows.Telling));
        var view = new DungeonQuestsView
        {
            _dungeonName = dungeon.Label.Localized(),
            _currentDungeonlistController = current,
            _otherDungeonslistController = others,
            _otherDungeonsQuestParent = elsewhere,
            _claimAllButton = claimAll,
            _claimAllAbove = claimAllAbove,
            _changed = () => Foreground.Play(Sounds.QuestDone),
        };
        claimAll.Control.Clicked = claimAllAbove.Control.Clicked = view.UI_ClaimAllClick;
        var frame = Kit.Window("ui/dungeon_quests", (Sizes.Window, 1036), 1400,
            Kit.Scroll(elsewhere, Kit.Column(6, dungeon, QuestRows.List(current, columns: 1, QuestRows.Telling))).Over(new Margins(0, -14)));
        return Parts.Window(MainMenuWindows.DungeonQuests, frame, new DungeonQuestsController(), view);
    }

    /// <summary>
    /// Called once for each heading, as each needs a button of its own. The click is null here
    /// because its handler belongs to the view, which Build creates later.
    /// </summary>
    private static ButtonNode ClaimAll() => Kit.Button("ui/claim_all", Tones.Yes, null, 300, 64).AsMain();
}
