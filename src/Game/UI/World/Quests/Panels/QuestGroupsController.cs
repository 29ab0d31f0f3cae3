using Quendal.Core;

namespace Quendal.UI;

/// <summary>What one tab of the quests window lists.</summary>
internal abstract class QuestGroupsController : BaseController
{
    public ObservableProperty<List<QuestGroupData>> QuestGroups { get; } = new() { Value = [] };

    /// <summary>Also called at each showing: the rewards that the rows name grow with the account's level.</summary>
    public void Refresh() => QuestGroups.Value = [.. CreateGroups()];

    protected abstract IEnumerable<QuestGroupData> CreateGroups();
}
