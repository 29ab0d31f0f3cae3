using Quendal.Core;
using Quendal.Meta;
using Quendal.UI;

namespace Quendal.Content;

/// <summary>The rows that every list of quests is made of.</summary>
internal static class QuestRows
{
    /// <summary>The height of a row, and of one that also tells a piece of the story.</summary>
    public const float Height = 150, Telling = 196;

    /// <summary>What title and bar take of a row, and by which share the text between them grows where its letters do: in tall and in small windows.</summary>
    private const float Gap = 14, TitleAndBar = 98, Growth = 0.78f;

    private static readonly Template<ListItemController> Entry = Parts.Entry("Quest", Row);

    /// <param name="columns">In a wide window; a tall one has one.</param>
    public static Node List(ListController list, int columns, float height = Height)
    {
        var cells = Kit.Cells(columns, 1, 0, height, gap: Gap);
        cells.Shaped(_ => Arrange()).InSmall(_ => Arrange());
        return Kit.Column(0, cells.Named("Content")).Named("Quests").With(list, new ListView { _listItem = Entry, _itemsParent = cells });

        void Arrange() =>
            cells.Get<GridLayout>()!.Cell = new Vector2(0, ByShape.IsSmall || !ByShape.IsWide ? height + (height - TitleAndBar) * Growth : height);
    }

    private static Node Row()
    {
        var row = Kit.Quest();
        var rewards = Widgets.Stacks(row.Rewards, row.Rewards, () => Widgets.Loose(86));
        var view = new QuestView
        {
            _title = row.Title.Localized(),
            _description = row.Text.Localized(),
            _counts = row.Bar.Label,
            _progress = row.Bar.Progress,
            _rewards = rewards.Controller,
            _state = state => row.State = state switch
            {
                QuestState.WaitingForReward => ClaimState.Ready,
                QuestState.ClosedWithReward => ClaimState.Taken,
                _ => ClaimState.Locked,
            },
            _claimed = row.Take,
        };
        row.Claim.Control.Clicked = view.UI_ClaimClick;
        row.Holding(rewards.Sized(2 * 86 + 22, 86).At(Anchor.Right, -232));
        return Parts.Part("Quest", [new ListItemController(), new QuestController(), view], row.Over());
    }
}
