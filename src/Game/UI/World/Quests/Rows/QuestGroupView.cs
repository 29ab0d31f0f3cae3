/*
 * Shows one group of quests as a heading with rows below it.
 */
using Quendal.Core;

namespace Quendal.UI;

internal sealed class QuestGroupView : BaseView
{
    /// <summary>Null where the tab names the only group already.</summary>
    internal LocalizeText? _title;

    internal required ListController _listController;

    [Controller(localTransform: true)] internal QuestGroupController _controller = null!;

    protected override void Initialize()
    {
        // Comes before the quests are bound, so that the list can fill its rows once it gets
        // items.
        QuestController.FillRowsOf(_listController);
        Bind(_controller.Title, key => _title?.LocID = key);
        Bind(_controller.Quests, _listController.Items.SetValueLaudly);
    }
}
