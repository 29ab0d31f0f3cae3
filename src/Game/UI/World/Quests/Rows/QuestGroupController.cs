/*
 * Holds the heading and the quests of one group for its view.
 */
using Quendal.Core;
using Quendal.Meta;

namespace Quendal.UI;

internal sealed class QuestGroupController : BaseController
{
    /// <summary>A text key.</summary>
    public ObservableProperty<string> Title { get; } = new() { Value = "" };

    public ObservableProperty<List<Quest>> Quests { get; } = new() { Value = [] };

    public void SetData(QuestGroupData data)
    {
        Title.Value = data.Title;
        // Sorting makes a new list, so the group's data keeps its own order.
        Quests.Value = data.Quests.InOrderOfNeed();
    }
}
